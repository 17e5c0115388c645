namespace Quellmoor.Game;

/// <summary>What a wide window shows of a fight, and from where: all its kinds stand here beside each other. Rules never ask for it.</summary>
/// <param name="RoomBelow">From the near edge of the ground to the lower edge of the picture, in points: there lie portraits and buttons, or words.</param>
/// <param name="IsForOneParty">Whether it goes along with one party, which is seen from as near as it has room, may walk in rows and meets a giant.</param>
/// <param name="BelowClock">How much of the picture lies below a clock that hangs so low that nobody may stand far behind; 0 without one.</param>
/// <param name="NearestToFew">How much closer than usually it looks at a few fighters on a large field.</param>
/// <param name="NearestToMany">The same for many.</param>
internal sealed record StageView(
    int RoomBelow, bool IsForOneParty = false, float BelowClock = 0, bool IsDuel = false, bool IsStory = false, float NearestToFew = 1,
    float NearestToMany = 1)
{
    private static readonly StageView
        besideMenu = new(RoomBelow: 130, IsForOneParty: true),   // the road, and wherever a fight has ended
        dungeon = new(RoomBelow: 330, IsForOneParty: true, BelowClock: 0.84f),
        scored = dungeon with { BelowClock = 0.79f },   // the score hangs there, too
        duel = new(RoomBelow: 230, IsDuel: true, NearestToFew: 1.3f, NearestToMany: 1.12f),
        guildWar = new(RoomBelow: 230),
        raid = new(RoomBelow: 330, NearestToFew: 1.3f, NearestToMany: 1.12f),
        others = new(RoomBelow: 330),
        story = new(RoomBelow: 560, IsStory: true);

    /// <summary>What it shows now; nothing where the window is upright.</summary>
    public static StageView? Now => Display.Stage is null ? null
        : StoryManager.IsOnStory ? story
        : Display.Free is not null ? besideMenu
        : GM.GetWorld() switch
        {
            EntityStageWorld { BattleType: BATTLE_TYPE.DEFENSE or BATTLE_TYPE.SURVIVAL } => scored,
            EntityStageWorld => dungeon,
            EntityArenaWorld => duel,
            EntityGuildWarWorld => guildWar,
            EntityRaidWorld => raid,
            _ => others,
        };
}
