namespace Quellmoor.Game;

/// <summary>The heroes with whom a ranked player fights.</summary>
public sealed class UiRankDetailPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private RichText _textName;
    private Image[] _imageHeroes = new Image[GameUtil.MAX_DECK_SLOT];

    /// <param name="playerName">Shown as it is written.</param>
    /// <param name="heroDeckParams">As the server describes decks.</param>
    public void Initialize(string playerName, string heroDeckParams)
    {
        _textName.Text = playerName;
        var heroes = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(heroDeckParams))?.GetHeroIndexes() ?? [];
        for (var i = 0; i < _imageHeroes.Length; i++)
        {
            var hero = i < heroes.Length ? heroes[i] : 0;
            _imageHeroes[i].Owner.SetActive(hero != 0);
            if (hero != 0)
                _imageHeroes[i].Sprite = UiUtil.FindIconSpriteByHero(hero);
        }
    }
}
