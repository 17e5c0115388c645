namespace Quellmoor.Game;

/// <summary>The sprite atlases of the windows; a value is the name of its atlas.</summary>
public enum SPRITE_ATLAS_TYPE
{
    NONE = 3, ClassIcon, SkillIcon, Dominion, NONE_02, Lobby, NONE_03, Purchase, Item, DropItems, Battle, BattleHud, NONE_04,
    HeroDeck, Passive, Ingame, Shop, Symbol, ClassCard, StageIcon, Growth, Arena, Contents, Result, NONE_06, NONE_07, NONE_08,
    stage_999, stage_arena, stage_raid, Event, Gacha, Popup, Menu, Guild, MAX,
}
