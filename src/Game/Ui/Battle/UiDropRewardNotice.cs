/*
 * Queues rewards with a countdown and turns each into a pooled line when its countdown runs out.
 * AddDropReward only appends an entry; OnFrame counts the entries down, shows one at 0 and gives
 * its line back to the pool LIFE_TIME later, so DelayTime carries both the wait and the age.
 * Entries stand in order of DelayTime, which is why the last one alone decides when a newcomer may
 * show.
 */
namespace Quellmoor.Game;

/// <summary>Tells one after the other what the strays have left; each line goes away by itself.</summary>
public sealed class UiDropRewardNotice : Component
{
    private const string UI_DROP_REWARD_SLOT = nameof(UiDropRewardSlot);
    private const string PickUpSound = "item_get";
    private const float DELAY_TIME = 0.6f;
    private const float SPACING_TIME = 0.15f;
    private const float LIFE_TIME = 1.5f;

    private SpawnPool _spawnPool;
    private readonly List<DropRewardInfo> _dropRewardInfos = [];

    private sealed class DropRewardInfo
    {
        /// <summary>Until it shows; below 0 it does.</summary>
        public float DelayTime;

        public Reward Reward;
        public bool IsSound;
        public SceneObject? Instance;
    }

    /// <summary>Only while the notice can be seen.</summary>
    public void AddDropReward(Reward reward)
    {
        if (!Owner.ActiveInHierarchy)
            return;
        if (reward.FindRewardSprite() is { } icon)
            Sprites.Prepare(icon.Name);   // it is there when its line appears
        // Three rewards added at once wait 0.6, 0.75 and 0.9 seconds. Once the last entry is due,
        // the next reward starts a new run at 0.6, and only the first of a run plays the sound.
        var last = _dropRewardInfos.Count > 0 ? Math.Max(_dropRewardInfos[^1].DelayTime, 0) : 0;
        _dropRewardInfos.Add(new DropRewardInfo { DelayTime = last > 0 ? last + SPACING_TIME : DELAY_TIME, Reward = reward, IsSound = last <= 0 });
    }

    public void Clear()
    {
        _spawnPool.DespawnAll();
        _dropRewardInfos.Clear();
    }

    protected override void OnFrame()
    {
        // Backwards, since RemoveAt would otherwise make the loop skip the entry after the removed
        // one.
        for (var i = _dropRewardInfos.Count - 1; i >= 0; i--)
        {
            var info = _dropRewardInfos[i];
            info.DelayTime -= Clock.Delta;
            // Tested before showing: an entry that one long frame carries from above 0 past -1.5
            // is dropped without appearing.
            if (info.DelayTime <= -LIFE_TIME)
            {
                if (info.Instance is { } shown)
                    _spawnPool.Despawn(shown);
                _dropRewardInfos.RemoveAt(i);
            }
            else if (info.DelayTime <= 0 && info.Instance is null)
            {
                Show(info);
            }
        }
    }

    private void Show(DropRewardInfo info)
    {
        info.Instance = _spawnPool.Spawn(UI_DROP_REWARD_SLOT);
        info.Instance?.Get<UiDropRewardSlot>()?.SetDropReward(info.Reward);
        info.Instance?.MoveToFront();
        if (info.IsSound)
            SoundManager.Instance.PlayEffectSound(PickUpSound);
    }
}

/// <summary>One thing that was picked up.</summary>
public sealed class UiDropRewardSlot : Component
{
    private Image _imageIcon;
    private Image _imageGrade;
    private RichText _textName;
    private RichText _textAmount;

    public void SetDropReward(Reward reward)
    {
        _imageIcon.Sprite = reward.FindRewardSprite();
        _imageGrade.Sprite = UiUtil.FindRewardGradeSprite(reward.RewardType, reward.Index);
        _textName.Text = UiUtil.ToText(reward, false);
        var isBig = reward.RewardType.IsBigAmount();
        // Whether the amount is zero must be asked of the form that this type of reward uses.
        _textAmount.Owner.SetActive(isBig ? !reward.GetBigAmount().IsZero : reward.Amount > 0);
        _textAmount.Text = isBig ? reward.GetBigAmount().ToPrice() : reward.Amount.ToPrice();
    }
}
