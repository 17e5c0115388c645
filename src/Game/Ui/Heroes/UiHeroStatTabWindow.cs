/*
 * Lists a hero's battle stats, with battle power and the hero's own effect above them.
 * RefreshWindow walks through the stat types, GetValue decides which of them are shown and how,
 * and SlotOf finds or makes the line for each. Lines are kept by stat type and reused by later
 * refreshes.
 */
namespace Quellmoor.Game;

/// <summary>How strong a hero is in everything that counts in battle.</summary>
public sealed class UiHeroStatTabWindow : UiHeroTabWindow
{
    private const string NoBattlePoint = "-";

    private readonly Dictionary<STAT_TYPE, UiStatSlot> _statSlots = [];
    private SceneObject _groupStatSlot;
    private SpawnPool _spawnPool;
    private RichText _textBattlePoint;
    private UiStatSlot _effectSlot;

    /// <summary>Levels that wait for the server are sent first.</summary>
    public override void Quit()
    {
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.HERO);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        var heroIdx = HeroIdx;
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is not { } hero)
            return;
        // Only the first stat in the table row counts as the hero's own effect, and an empty list
        // leaves the slot untouched. The level comes from the window, not from the bag.
        if (hero.stat_list is [var own, ..])
            _effectSlot.SetStat(own.StatType, own.LevelToValue(HeroWindow.HeroLevel));
        var user = UserManager.Instance;
        _textBattlePoint.Text = user.FindHeroBagData(heroIdx) is null ? NoBattlePoint : user.StatData.GetBattlePoint(heroIdx).ToStat();
        for (var type = STAT_TYPE.NONE; type < STAT_TYPE.MAX; type++)
        {
            // A null value means that the stat gets no line at all, whereas 0 is shown.
            if (GetValue(HeroWindow.HeroStat, type) is { } value)
                SlotOf(type)?.SetStat(type, value);
        }
    }

    /// <summary>None for what only changes other stats or has nothing to do with one's own strength.</summary>
    private static long? GetValue(ActorStats stats, STAT_TYPE type)
    {
        long Of(STAT_TYPE stat) => stats.FindStat(stat).Value;
        // Int128 keeps the product of two large stats from overflowing before the division. A base
        // of 1000 with a ratio of one and a half times GameUtil.Ratio gives 1500; fractions are
        // cut off.
        long Raised(STAT_TYPE ratio) => (long)((Int128)Of(type) * Of(ratio) / GameUtil.Ratio);
        // Penetration grows with the attack ratio. The damage ratio shows only what exceeds
        // GameUtil.Ratio, so a value at or below it reads 0.
        return type switch
        {
            STAT_TYPE.ATK or STAT_TYPE.PENETRATION => Raised(STAT_TYPE.ATK_RATIO),
            STAT_TYPE.DEF => Raised(STAT_TYPE.DEF_RATIO),
            STAT_TYPE.MAX_HP => Raised(STAT_TYPE.MAX_HP_RATIO),
            STAT_TYPE.DAMAGE_RATIO => Math.Max(0, Of(type) - GameUtil.Ratio),
            STAT_TYPE.HP_REGEN or STAT_TYPE.ATK_SPEED or STAT_TYPE.MOVE_SPEED or STAT_TYPE.CRI_RATIO or STAT_TYPE.CRI_DAMAGE_RATIO
                or STAT_TYPE.CRI_RESIST_RATIO or STAT_TYPE.ACCURACY or STAT_TYPE.EVADE_RATIO or STAT_TYPE.RECEIVE_DAMAGE_RATIO
                or STAT_TYPE.SKILL_COOLDOWN_RATIO or STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO => Of(type),
            _ => null,
        };
    }

    private UiStatSlot? SlotOf(STAT_TYPE type)
    {
        // A line is made when its stat is first asked for. If the pool gives none, nothing is
        // stored and the next refresh tries again.
        if (!_statSlots.TryGetValue(type, out var slot) && _spawnPool.CreateSlot<UiStatSlot>(_groupStatSlot) is { } made)
            _statSlots.Add(type, slot = made);
        return slot;
    }
}
