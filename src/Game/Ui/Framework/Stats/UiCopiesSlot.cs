namespace Quellmoor.Game;

/// <summary>A line with a thing that copies of itself make better. The level that it shows runs ahead of the server.</summary>
public abstract class UiCopiesSlot : Component
{
    private const float BurstSize = 0.15f;
    private const string Flash = "idle0";
    private const float RewardSpeed = 2.5f;
    private const float SPINE_ENHANCE_ORIGINAL_WIDTH = 360;
    private const float SPINE_REWARD_ORIGINAL_WIDTH = 275;

    private static readonly Color FontColor = new(0.9921f, 0.8235f, 0.345f, 1);

    protected readonly SingleRequest _request = new();
    protected RichText _textName;
    private RichText _textLevel;
    private RichText _textEffect;
    private RichText _textEffectPlus;
    private Button _enhanceButton;
    private Button _maxLevelButtton;
    private UiRequireCostSlot _costEnhance;
    private SceneObject _enhanceNotify;
    private SceneObject _objectAll;
    private SkeletonView _spineReward;
    private SkeletonView _spineEnhance;
    private Sequence _sequenceEnhance;
    private Sequence _sequenceBounce;
    private Cost _cost;

    public abstract int Index { get; }

    public abstract int MaxLevel { get; }

    /// <summary>With what was pressed and not yet answered; 0 before the first copy.</summary>
    public int Level => EnhanceManager.Instance.GetTargetLevel(EnhanceType, Index) is not 0 and var target ? target : Owned?.level ?? 0;

    public bool CanEnhance => Level < MaxLevel && UserManager.Instance.HasCost(_cost);

    /// <summary>Copies that nobody needs any more.</summary>
    public bool CanRefund => Level >= MaxLevel && Copies > 0;

    protected abstract EnhanceManager.TYPE EnhanceType { get; }

    protected abstract REWARD_TYPE RewardType { get; }

    protected abstract REFRESH_EVENT_TYPE ChangeEvent { get; }

    protected abstract StatParam Stat { get; }

    /// <summary>With the level and the last one.</summary>
    protected abstract string LevelFormat { get; }

    /// <summary>For copies that nobody needs any more.</summary>
    protected abstract Button SpareButton { get; }

    protected long Copies => UserManager.Instance.GetRewardAmount(RewardType, Index);

    private NetBagData? Owned => UserManager.Instance.FindBagData(RewardType, Index);

    public virtual void Refresh()
    {
        var level = Level;
        var isComplete = Level >= MaxLevel;
        if (!isComplete)
            _costEnhance.SetCost(_cost = new Cost(RewardType, Index, amount: CopiesFor(level + 1)));
        _textLevel.Text = string.Format(LevelFormat, level, MaxLevel);
        _textEffect.Text = Stat.ToText(level);
        _textEffectPlus.Owner.SetActive(!isComplete);
        _textEffectPlus.Text = Stat.ToOffsetStat(level);
        _enhanceButton.Owner.SetActive(!isComplete);
        _maxLevelButtton.Owner.SetActive(isComplete && !CanRefund);
        _enhanceNotify.SetActive(CanEnhance);
    }

    public void Enhance(int count)
    {
        if (Owned is null)
            return;
        if (Level >= MaxLevel)
        {
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
        }
        else if (!CanEnhance)
        {
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        }
        else
        {
            Raise();
            Burst();
            SoundManager.Instance.PlayLevelUp();
        }
    }

    /// <summary>While the button is held; it ends without a word.</summary>
    public void VirtualEnhance(int count)
    {
        if (!CanEnhance)
            return;
        Raise();
        if (BurstsAt(count))
            Burst();
        SoundManager.Instance.PlayLevelUp(isHeld: true);
    }

    /// <summary>The player has just found a copy, or many have grown at once.</summary>
    public void PlayRewardEffect()
    {
        _spineReward.TimeScale = RewardSpeed;
        _spineReward.Play(Flash, loops: false);
        _sequenceBounce.Kill();
        _sequenceBounce = new Sequence()
            .Append(_objectAll.Transform.Scale(1.03f, 0.3f).SetEase(Ease.OutQuad))
            .Append(_objectAll.Transform.Scale(1, 0.3f).SetEase(Ease.OutElastic))
            .Play();
    }

    /// <summary>The pressed button swells, and the level lights up.</summary>
    public void PlayEnhanceEffect()
    {
        const float Half = 0.2f;
        _spineEnhance.Play(Flash, loops: false);
        var button = (_enhanceButton.Owner.ActiveSelf ? _enhanceButton : SpareButton).Owner.Transform;
        _sequenceEnhance.Kill();
        _sequenceEnhance = new Sequence()
            .Append(button.Scale(1.05f, Half).SetEase(Ease.OutQuad)).Join(_textLevel.Tint(FontColor, Half).SetEase(Ease.InExpo))
            .Append(button.Scale(1, Half).SetEase(Ease.OutElastic)).Join(_textLevel.Tint(Color.White, Half).SetEase(Ease.InExpo))
            .Play();
    }

    /// <summary>Both lights run over the whole line, however wide the screen is.</summary>
    protected override void OnSizeChanged()
    {
        Stretch(_spineEnhance, SPINE_ENHANCE_ORIGINAL_WIDTH);
        Stretch(_spineReward, SPINE_REWARD_ORIGINAL_WIDTH);
    }

    /// <summary>Nothing goes on from its middle when the line is seen again.</summary>
    protected override void OnDisabled()
    {
        foreach (var light in (ReadOnlySpan<SkeletonView>)[_spineEnhance, _spineReward])
        {
            light.State?.Clear();
            light.Skeleton?.SetToSetupPose();
        }
        _sequenceEnhance.Complete();
        _sequenceBounce.Complete();
    }

    /// <summary>Whether this step of a held button shows under the finger, too.</summary>
    protected virtual bool BurstsAt(int count) => true;

    protected abstract int CopiesFor(int targetLevel);

    protected abstract void SendEnhance(int idx, int targetLevel);

    private void Raise()
    {
        EnhanceManager.Instance.Add(EnhanceType, Index, Level + 1, _cost, SendEnhance);
        Refresh();
        UserManager.Instance.SetRefreshEvent(ChangeEvent);
        PlayEnhanceEffect();
    }

    private void Stretch(SkeletonView light, float ownWidth) =>
        light.Owner.Transform.LocalScale = light.Owner.Transform.LocalScale with { X = Owner.Ui.Width / (ownWidth * light.Zoom) };

    private void Burst() => _textLevel.Owner.Ui.Burst(BurstSize);
}
