namespace Quellmoor.Game;

/// <summary>The rewards of a challenge, the highest step first. The best result climbs it, and a press on any step takes all that was reached.</summary>
public sealed class UiDamageMeterLadder : UiReuseScrollView
{
    private const string None = " - ";
    private const int MillisecondsPerSecond = 1000;

    private readonly SingleRequest _request = new();
    private List<DamageMeterRewardTable.DamageMeterRewardData> _rows = [];
    private DAMAGE_METER_TYPE _type;
    private int _index;

    /// <summary>A step was pressed.</summary>
    public Action<int>? OnClickStep { get; set; }

    /// <summary>In words: damage, or seconds.</summary>
    public string BestResult => _type switch
    {
        DAMAGE_METER_TYPE.SURVIVAL => ToTime(UserManager.Instance.SurvivalTime),
        DAMAGE_METER_TYPE.RACE => ToTime(UserManager.Instance.RaceTime),
        _ => UserManager.Instance.SandbagDamage.ToDamagePrice(),
    };

    /// <summary>The mark of the highest step that was reached.</summary>
    public string Grade => _rows.Find(row => row.step == UserManager.Instance.GetAchieveStep(_type))?.grade ?? None;

    public void Show(int index, DAMAGE_METER_TYPE type)
    {
        _index = index;
        _type = type;
        _rows = TableManager.Instance.DamageMeterRewardTableData.FindGroupData(index) ?? [];
        Fill(_rows.Count);
    }

    /// <param name="then">After the rewards were paid.</param>
    public void Claim(Action? then = null) => _request.Send<NetReceiveAllDamageMeterReward>(
        callback => OnlineManager.Instance.SendReceiveAllDamageMeterReward(_index, callback),
        OnlineManager.Instance.OnReceiveReceiveAllDamageMeterReward, ev =>
        {
            if (!ev.IsOk || !this.IsAlive())
                return;
            RefreshAllActiveSlot();
            then?.Invoke();
        });

    protected override void OnCreated()
    {
        base.OnCreated();
        onInitializeItem = (slot, _, dataIndex) => (slot as UiDamageMeterSlot)?.Show(_type, _rows[^(dataIndex + 1)], step => OnClickStep?.Invoke(step));
    }

    internal static string ToTime(long milliseconds) => milliseconds <= MillisecondsPerSecond ? None : UiUtil.ToRecordText(milliseconds);
}
