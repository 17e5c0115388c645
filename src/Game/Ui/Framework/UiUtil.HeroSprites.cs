/*
 * Turns row numbers from the tables into sprites, and into the names of prefabs for the figures of
 * heroes. The sprite methods read a row and pass its atlas and icon name to FindSprite. They
 * differ in what a missing row gives: null, a default row or a default picture. Where both a hero
 * and a costume are given, FindBetterCostume decides whether the costume replaces the hero's own
 * picture. The methods for figures return strings instead, and those for equipped heroes first ask
 * UserManager what is worn.
 */
namespace Quellmoor.Game;

/// <summary>Faces and figures of heroes in what they wear, and the marks of players and guilds.</summary>
public static partial class UiUtil
{
    /// <summary>
    /// Replaces an unknown portrait and an unknown border alike, so both tables must have a row
    /// with this number.
    /// </summary>
    private const int FirstProfilePicture = 1;

    public static Sprite? FindSkillIcon(int skillIdx) =>
        TableManager.Instance.SkillTableData.FindData(skillIdx) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null;

    /// <summary>
    /// A costume of grade 2 or more gives the picture. One of grade 1, or a number without a row,
    /// falls through to the hero, and an unknown hero then gives null.
    /// </summary>
    public static Sprite? FindHeroBigIcon(int heroIdx, int costumeIdx)
    {
        if (FindBetterCostume(costumeIdx) is { } costume)
            return FindSprite(costume.atlas_name, costume.icon_character_name);
        return TableManager.Instance.HeroTableData.FindData(heroIdx) is { } hero
            ? FindSprite(hero.atlas_name, hero.icon_character_name)
            : null;
    }

    /// <summary>As large as a card; in lists of rewards a pet shows its face.</summary>
    public static Sprite? FindPetBigIcon(int petIdx) =>
        TableManager.Instance.PetTableData.FindData(petIdx) is { } row ? FindSprite(row.atlas_name, $"portrait_{row.prefab_name}") : null;

    public static Sprite? FindHeroSmallIcon(int heroIdx, int costumeIdx)
    {
        if (FindBetterCostume(costumeIdx) is { } costume)
            return FindSprite(costume.atlas_name, costume.icon_name);
        return TableManager.Instance.HeroTableData.FindData(heroIdx) is { } hero ? FindSprite(hero.atlas_name, hero.icon_name) : null;
    }

    public static Sprite? FindHeroCostumeIcon(int costumeIdx) =>
        TableManager.Instance.CostumeTableData.FindData(costumeIdx) is { } row ? FindSprite(row.atlas_name, row.icon_name) : null;

    /// <summary>
    /// Knows nothing of costumes, and an unknown hero shows the main hero's icon, where
    /// FindHeroSmallIcon would give null.
    /// </summary>
    public static Sprite? FindIconSpriteByHero(int heroIndex)
    {
        var hero = FindHeroOrMain(heroIndex);
        return FindSprite(hero.atlas_name, hero.icon_name);
    }

    public static Sprite? FindPortraitSprite(int portraitIdx)
    {
        var portraits = TableManager.Instance.PortraitTableData;
        var row = portraits.FindData(portraitIdx) ?? portraits.FindData(FirstProfilePicture)!;
        return FindSprite(row.atlas_name, row.icon_name);
    }

    public static Sprite? FindBorderSprite(int borderIdx)
    {
        var borders = TableManager.Instance.BorderTableData;
        var row = borders.FindData(borderIdx) ?? borders.FindData(FirstProfilePicture)!;
        return FindSprite(row.atlas_name, row.icon_name);
    }

    public static Sprite? GetGuildMarkSprite(int markIdx) =>
        TableManager.Instance.GuildMarkTableData.FindData(markIdx) is { } row
            ? FindSprite(row.atlas_name, row.icon_name)
            : FindSprite(SPRITE_ATLAS_TYPE.Guild, "01");

    /// <summary>The large figure of a hero in the costume that it wears.</summary>
    public static string FindEquippedHeroCostumeIllustSpine(int heroIdx)
    {
        var tables = TableManager.Instance;
        // A hero without equip data counts as wearing costume 0, which is then looked up like any
        // other.
        var worn = UserManager.Instance.StatData.FindHeroEquipData(heroIdx)?.costume_idx ?? 0;
        // A row alone is not enough: with an empty stand_prefab the pattern fails and the hero's
        // own figure is taken. That last step has no substitute, so heroIdx must be in the hero
        // table.
        return tables.CostumeTableData.FindData(worn) is { stand_prefab.Length: > 0 } costume
            ? costume.stand_prefab
            : tables.HeroTableData.FindData(heroIdx)!.stand_prefab;
    }

    /// <summary>The small figure that fights.</summary>
    public static string FindHeroCostumeSpine(int costumeIdx, string defaultString) =>
        TableManager.Instance.CostumeTableData.FindData(costumeIdx) is { } costume ? TableUtil.GetCostumeFigure(costume, defaultString) : defaultString;

    /// <summary>The same in the costume that the hero wears, as long as it belongs to the player.</summary>
    public static string FindEquippedHeroCostumeSpine(int heroIdx, string defaultString)
    {
        var stats = UserManager.Instance.StatData;
        // Wearing a costume does not suffice; it must also be found in the costume bag, or the
        // default is returned.
        return stats.FindHeroEquipData(heroIdx) is { } equip && stats.FindCostumeBagData(equip.costume_idx) is not null
            ? FindHeroCostumeSpine(equip.costume_idx, defaultString)
            : defaultString;
    }

    /// <summary>
    /// Can promise a row because the table must contain MAIN_HERO_IDX.
    /// </summary>
    private static HeroTable.HeroData FindHeroOrMain(int heroIdx)
    {
        var heroes = TableManager.Instance.HeroTableData;
        return heroes.FindData(heroIdx) ?? heroes.FindData(GameUtil.MAIN_HERO_IDX)!;
    }

    /// <summary>The first costume of a hero is its usual look.</summary>
    private static CostumeTable.CostumeData? FindBetterCostume(int costumeIdx) =>
        TableManager.Instance.CostumeTableData.FindData(costumeIdx) is { grade: > 1 } costume ? costume : null;
}
