/*
 * Covers the battle with a lock screen that mutes the sound, counts the time away and adds up
 * rewards by kind. Open stores the volumes and the start time, and Quit gives the volumes back and
 * empties the slots. In between, OnFrame keeps stage and time up to date and watches the lock,
 * while AddRewards feeds _rewardSlotMap, where each slot also holds the sum so far. Waking is only
 * asked of the sleep controller; this window does not close itself.
 */
namespace Quellmoor.Game;

/// <summary>Lies over the battle while the player is away: dark, silent, with everything that was gained since. A lock wakes the game up.</summary>
public sealed class UiSleepModePopupWindow : UiPopupWindow, IBlockEscape
{
    /// <summary>
    /// While the finger still holds the lock it must be pulled past this; on release PulledFar is
    /// enough. Let go at 0.8 it wakes the game, at 0.5 it springs back.
    /// </summary>
    private const float PulledOpen = 0.95f;
    private const float PulledFar = 0.7f;
    private const int DiamondPlace = 3;

    /// <summary>Orb points that make no whole ticket.</summary>
    private static readonly (REWARD_TYPE, int) ORB_POINT_ALT_KEY = (REWARD_TYPE.ORB_POINT, 1);

    /// <summary>
    /// Key of the slot for whole tickets worked out from orb points.
    /// </summary>
    private static readonly (REWARD_TYPE, int) ORB_TICKET_KEY = (REWARD_TYPE.ORB_TICKET, 0);

    private Slider _sliderLock;
    private SkeletonView _spineHandle;
    private SceneObject _imageSleep;
    private SceneObject _imageAwake;
    private RichText _textStage;
    private RichText _textTime;
    private SpawnPool _spawnPool;
    private readonly Dictionary<(REWARD_TYPE, int), UiRewardSlot> _rewardSlotMap = [];
    private float _bgmVolume;
    private float _effectVolume;
    private int _stageIdx;
    private bool _isBossStage;
    private DateTime _sleepStartTime;
    private int _shownSeconds;

    private static StageInfo Stage => UserManager.Instance.StageInfo;

    public override void Open()
    {
        base.Open();
        _sliderLock.SetWithoutEvent(0);
        var sound = SoundManager.Instance;
        // Both volumes must be read before they are set to 0, or Quit would restore silence.
        _bgmVolume = sound.BGVolume;
        _effectVolume = sound.EffectVolume;
        sound.BGVolume = sound.EffectVolume = 0;
        _spineHandle.Play("idle");
        _sleepStartTime = Clock.UtcNow;
        // No elapsed time matches -1, so the first SetTimeText writes even at 0 seconds.
        _shownSeconds = -1;
        SetStageText();
        SetTimeText();
        ShowAsleep(true);
        Owner.MoveToFront();
    }

    /// <summary>Kinds that came before are added up.</summary>
    public void AddRewards(IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards)
            Add(reward);
    }

    public void SetStageText()
    {
        _stageIdx = Stage.TableId;
        _isBossStage = Stage.BattleType == BATTLE_TYPE.BOSS_CHALLENGE;
        var name = TableUtil.GetStageName(_stageIdx);
        _textStage.Text = _isBossStage ? $"{name} ({StringId.BOSS})" : name;
    }

    public void SetTimeText()
    {
        var time = Clock.UtcNow - _sleepStartTime;
        // Called each frame, but the text is built again only when the whole second changes.
        if ((int)time.TotalSeconds == _shownSeconds)
            return;
        _shownSeconds = (int)time.TotalSeconds;
        _textTime.Text = time.ToFullRemainTime();
    }

    public void OnPointDown()
    {
        _spineHandle.Play("run");
        ShowAsleep(false);
    }

    public void OnPointUp()
    {
        _spineHandle.Play("idle");
        if (_sliderLock.Value > PulledFar)
        {
            WakeUp();
            return;
        }
        _sliderLock.Value = 0;
        ShowAsleep(true);
    }

    public override void Quit()
    {
        // Only an open window holds volumes worth restoring; a Quit without an Open would write
        // stale ones over the player's settings.
        if (IsOpen(isSelf: true))
        {
            SoundManager.Instance.BGVolume = _bgmVolume;
            SoundManager.Instance.EffectVolume = _effectVolume;
        }
        _spawnPool.DespawnAll();
        // The map goes together with the pool's slots, or the next sleep would add to slots
        // already given back.
        _rewardSlotMap.Clear();
        base.Quit();
    }

    protected override void OnFrame()
    {
        if (_sliderLock.Value > PulledOpen)
        {
            WakeUp();
            return;
        }
        // The battle goes on underneath. The boss flag is compared too, because it changes the
        // text even if the stage id stays the same.
        if (_stageIdx != Stage.TableId || _isBossStage != (Stage.BattleType == BATTLE_TYPE.BOSS_CHALLENGE))
            SetStageText();
        SetTimeText();
    }

    private static void WakeUp() => GM.Instance?.GetSleepController()?.WakeUp();

    private void ShowAsleep(bool isAsleep)
    {
        _imageSleep.SetActive(isAsleep && GameOptionUtil.SleepImageOnOff);
        _imageAwake.SetActive(!isAsleep);
    }

    private void Add(Reward reward)
    {
        // Types without an index share key 0, so their rewards add up in one slot whatever index
        // they carry.
        var key = (reward.RewardType, reward.RewardType.IsIndexType() ? reward.Index : 0);
        if (_rewardSlotMap.TryGetValue(key, out var known))
            known.SetRewardSlot(Sum(known.GetReward(), reward));
        else if (CreateRewardSlot(key, reward) is { } slot)
            Place(slot, reward.RewardType);
        // Runs for the first orb points and for later ones, after the sum in the slot is up to
        // date.
        if (reward.RewardType == REWARD_TYPE.ORB_POINT)
            SplitOrbPoints(key);
    }

    private UiRewardSlot? CreateRewardSlot((REWARD_TYPE, int) key, Reward reward)
    {
        if (_spawnPool.CreateSlot<UiRewardSlot>() is not { } slot)
            return null;
        slot.SetRewardSlot(reward);
        return _rewardSlotMap[key] = slot;
    }

    /// <summary>Diamonds stand behind the orb points. Those are shown as whole tickets and what is left over.</summary>
    private void Place(UiRewardSlot slot, REWARD_TYPE type)
    {
        if (type == REWARD_TYPE.DIAMOND)
        {
            slot.Owner.SiblingIndex = _rewardSlotMap.TryGetValue(ORB_POINT_ALT_KEY, out var rest) ? rest.Owner.SiblingIndex + 1 : DiamondPlace;
        }
        else if (type == REWARD_TYPE.ORB_POINT)
        {
            // This slot stays hidden and only keeps the full sum. The two visible ones start at 0
            // and are filled by SplitOrbPoints right after.
            slot.Owner.SetActive(false);
            CreateRewardSlot(ORB_TICKET_KEY, new Reward(REWARD_TYPE.ORB_TICKET, 0, 0));
            CreateRewardSlot(ORB_POINT_ALT_KEY, new Reward(REWARD_TYPE.ORB_POINT, 0, 0));
        }
    }

    private void SplitOrbPoints((REWARD_TYPE, int) key)
    {
        if (!_rewardSlotMap.TryGetValue(key, out var all))
            return;
        var points = all.GetReward().Amount;
        // If a ticket took 10 points, 37 would show as 3 tickets and 7 points. A part that comes
        // to 0 is hidden.
        Show(ORB_TICKET_KEY, REWARD_TYPE.ORB_TICKET, points / GameUtil.ORB_POINT_PER_TICKET);
        Show(ORB_POINT_ALT_KEY, REWARD_TYPE.ORB_POINT, points % GameUtil.ORB_POINT_PER_TICKET);

        void Show((REWARD_TYPE, int) shown, REWARD_TYPE type, long amount)
        {
            if (!_rewardSlotMap.TryGetValue(shown, out var slot))
                return;
            slot.SetRewardSlot(new Reward(type, 0, amount));
            slot.Owner.SetActive(amount > 0);
        }
    }

    /// <summary>
    /// The first reward lends everything but the amount; big amounts are added in their own type
    /// and handed on as text.
    /// </summary>
    private static Reward Sum(Reward one, Reward other) => one.RewardType.IsBigAmount()
        ? new Reward(one, (one.GetBigAmount() + other.GetBigAmount()).ToString())
        : new Reward(one, one.Amount + other.Amount);
}
