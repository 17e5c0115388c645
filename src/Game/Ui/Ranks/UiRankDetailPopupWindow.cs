namespace Quellmoor.Game;

/// <summary>The heroes with whom a ranked player fights.</summary>
public sealed class UiRankDetailPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private RichText _textName;
    private UiTeamDeck _teamDeck;

    /// <param name="playerName">Shown as it is written.</param>
    /// <param name="heroDeckParams">As the server describes decks.</param>
    public void Initialize(string playerName, string heroDeckParams) =>
        Initialize(playerName, Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(heroDeckParams)));

    public void Initialize(string playerName, NetHeroDeckData? heroDeckData)
    {
        _textName.Text = playerName;
        _teamDeck.SetDeck(heroDeckData);
    }
}
