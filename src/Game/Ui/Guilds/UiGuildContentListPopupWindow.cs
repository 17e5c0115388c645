namespace Quellmoor.Game;

/// <summary>What the members of a guild do together.</summary>
public sealed class UiGuildContentListPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private readonly UiGuildContentSlot[] _contentSlots = new UiGuildContentSlot[2];

    public override void Open()
    {
        base.Open();
        for (var i = 0; i < _contentSlots.Length; i++)
            _contentSlots[i].Set(i, OnClickSlot);
    }

    public void OnClickSlot(int index)
    {
        if ((GUILD_CONTENT_TYPE)index is GUILD_CONTENT_TYPE.BOSS or GUILD_CONTENT_TYPE.WAR)
            UIManager.Instance.OpenWindow(index == (int)GUILD_CONTENT_TYPE.BOSS ? nameof(UiGuildBossPopupWindow) : nameof(UiGuildBattlePopupWindow));
    }
}

public enum GUILD_CONTENT_TYPE
{
    BOSS, WAR,
}

/// <summary>The way to the guild's boss or to its war; for the boss it says how often the day allows a fight.</summary>
public sealed class UiGuildContentSlot : Component
{
    public delegate void ClickEvent(int index);

    private const string Idle = "idle";

    private UiCostSlot? _costSlot;
    private SkeletonView? _spineBoss;
    private ClickEvent? _onClickEvent;

    public int Index { get; private set; }

    public void Set(int index, ClickEvent clickEvent)
    {
        Index = index;
        _onClickEvent = clickEvent;
        if (index != (int)GUILD_CONTENT_TYPE.BOSS || FindToday() is not { } today)
            return;
        if (TableManager.Instance.StageTicketTableData.FindData(today.ticket_group_idx) is { } ticket)
            _costSlot?.SetCost(new Cost(REWARD_TYPE.TOKEN, GameUtil.GuildBossTicket, amount: ticket.daily_reward_limit));
        _spineBoss.SetActor(FindFigure(today) ?? "", Idle);
    }

    public void OnClickSlot() => _onClickEvent?.Invoke(Index);

    /// <summary>The boss of the day; days change at midnight UTC.</summary>
    internal static GuildBossScheduleTable.GuildBossScheduleData? FindToday()
    {
        var day = (int)TimeManager.Instance.UTCToday.DayOfWeek;
        return TableManager.Instance.GuildBossScheduleTableData.Infos.Find(row => row.week_day == day);
    }

    /// <summary>It comes in the colours of the day.</summary>
    internal static string? FindFigure(GuildBossScheduleTable.GuildBossScheduleData? day)
    {
        var tables = TableManager.Instance;
        var boss = tables.StageScenarioInfoTableData.FindData(day?.stage_idx ?? 0)?.wave_monsters.FirstOrDefault();
        return tables.ActorTableData.FindData(boss?.Id ?? 0)?.prefab;
    }
}

/// <summary>The shop where members pay with what their guild's boss brings.</summary>
public sealed class UiGuildShopPopupWindow : UiShopStoreTabWindow, IFullScreen, IAddToEscape, IDontForcedQuit;
