namespace Quellmoor.Game;

/// <summary>
/// Gathers the presses on an enhance button and asks the server once for the level that they reach. What they cost counts as spent at
/// once.
/// </summary>
public sealed class EnhanceManager : MonoSingleton<EnhanceManager>
{
    private const float MAX_DELAY_TIME = 0.6f;
    private const float CONTINUE_DELAY_TIME = 0.4f;
    private const float REMOVE_DELAY_TIME = 2;

    private readonly List<EnhanceData> _enhanceDatas = [];

    /// <summary>What is enhanced.</summary>
    public enum TYPE
    {
        STAT, TRAINING, RELIC, HERO, EQUIPMENT, PET, MONSTER_CARD, ORDER_BASE,
    }

    /// <summary>Counts one press. While the server has not answered the ones before, it is dropped.</summary>
    public void Add(TYPE type, int index, int targetLevel, Cost cost, Action<int, int> callbackEnhance)
    {
        if (Find(type, index) is not { } data)
        {
            _enhanceDatas.Add(new EnhanceData
            {
                type = type,
                index = index,
                targetLevel = targetLevel,
                virtualUseCost = cost,
                deltaTimeForApply = MAX_DELAY_TIME,
                callbackEnhance = callbackEnhance,
            });
        }
        else if (!data.IsSent)
        {
            data.targetLevel = targetLevel;
            data.deltaTimeForApply = Math.Max(CONTINUE_DELAY_TIME, data.deltaTimeForApply);
            data.virtualUseCost.Add(cost);
        }
    }

    /// <summary>Sends at once what was gathered.</summary>
    public void Execute(TYPE type) => _enhanceDatas.FindAll(data => data.type == type).ForEach(static data => data.Send());

    public void Execute(TYPE type, int index) => Find(type, index)?.Send();

    public void Remove(TYPE type, int index) => _enhanceDatas.RemoveAll(data => data.type == type && data.index == index);

    public void RemoveAll(TYPE type) => _enhanceDatas.RemoveAll(data => data.type == type);

    public bool IsContains(TYPE type) => _enhanceDatas.Exists(data => data.type == type);

    /// <summary>0 when nothing is under way.</summary>
    public int GetTargetLevel(TYPE type, int index) => Find(type, index)?.targetLevel ?? 0;

    public Cost GetVirtualUse(REWARD_TYPE rewardType, int tableId)
    {
        var sum = new Cost(rewardType, tableId, amount: 0);
        foreach (var data in _enhanceDatas)
        {
            if (data.virtualUseCost.RewardType == rewardType && data.virtualUseCost.TableId == tableId)
                sum.Add(data.virtualUseCost);
        }
        return sum;
    }

    protected override void OnFrame()
    {
        for (var i = _enhanceDatas.Count - 1; i >= 0; i--)
        {
            var data = _enhanceDatas[i];
            data.deltaTimeForApply -= Clock.Delta;
            if (data.IsSent && (data.deltaTimeForRemove -= Clock.Delta) <= 0)
            {
                _enhanceDatas.RemoveAt(i);
                ShowLost();
            }
            else if (data.deltaTimeForApply <= 0)
                data.Send();
        }
    }

    /// <summary>Shows what is true again where the server has not granted a level: the window shows it already, and its price is gone.</summary>
    private static void ShowLost()
    {
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        if (UIManager.Instance.CurrentWindow is { } window && UIManager.Instance.ContainsOpenedWindow(window))
            window.RefreshWindow();
    }

    private EnhanceData? Find(TYPE type, int index) => _enhanceDatas.Find(data => data.type == type && data.index == index);

    private sealed class EnhanceData
    {
        public TYPE type;
        public int index;
        public int targetLevel;
        public Cost virtualUseCost;
        public float deltaTimeForApply;

        /// <summary>Above 0 once it was sent: how long its price stays taken without an answer.</summary>
        public float deltaTimeForRemove;

        public Action<int, int>? callbackEnhance;

        public bool IsSent => deltaTimeForRemove > 0;

        public void Send()
        {
            if (callbackEnhance is not { } callback)
                return;
            callbackEnhance = null;
            deltaTimeForRemove = REMOVE_DELAY_TIME;
            callback(index, targetLevel);
        }
    }
}
