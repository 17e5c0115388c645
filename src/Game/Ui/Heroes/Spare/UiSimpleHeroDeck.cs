namespace Quellmoor.Game;

/// <summary>The heroes of a deck as a row of small faces.</summary>
public sealed class UiSimpleHeroDeck : Component
{
    private readonly List<UiSimpleCharFace> _charFaces = [];

    /// <param name="maxSlot">Places behind that are not shown.</param>
    public void Set(NetHeroDeckData? deck, int maxSlot)
    {
        var heroes = deck.GetHeroIndexes();
        foreach (var (i, face) in _charFaces.Index())
        {
            var idx = i < maxSlot ? heroes[i] : 0;
            face.Owner.SetActive(idx != 0);
            if (idx == 0)
                continue;
            face._imgFace.Sprite = UiUtil.FindIconSpriteByHero(idx);
            if (TableManager.Instance.HeroTableData.FindData(idx) is not { } hero)
                continue;
            face._imageEdge.Sprite = UiUtil.FindHeroEdgeSprite(hero.grade);
            face._imageWeapon.Sprite = UiUtil.FindItemEquipTypeSprite(hero.weapon_slot);
        }
    }
}
