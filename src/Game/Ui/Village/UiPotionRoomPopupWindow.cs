/*
 * Shows the teas and plays a brew from the click to its outcome. A click passes the delay and the
 * checks, Brew sends the request, and a good answer starts two routines, one for the potion and
 * one for the figure beside it, tied together by _isNpcPlaying. The slots keep the level they show
 * apart from the user's real one, so that the animation can tell the outcome first. EndScene leads
 * back to rest: on opening, before a new brew and after the last animation.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Teas that make everybody stronger for good. A brew may fail, and its herbs are gone all the same.</summary>
public sealed class UiPotionRoomPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const string Resting = "idle0";
    private const float PauseBetweenClicks = 1.5f;
    private const float EndBegins = 0.3f;   // into the last animation
    private const float PowerShowsAfter = 1;

    /// <summary>Tokens: nettle, forget-me-not, mint and starmoss.</summary>
    private static readonly int[] herbs = [30003, 30001, 30002, 30004];

    private readonly SingleRequest _request = new();
    private readonly List<UiPotionSlot> _slotInstances = [];
    private GridGroup _layoutGroup;
    private SpawnPool _spawnPool;
    private SkeletonView _spineNpc;
    private SkeletonView _spinePotion;

    /// <summary>Whose brewing is shown.</summary>
    private UiPotionSlot? _currentSlot;
    /// <summary>
    /// Set by the potion's routine and read by the other: while it is true the fire is fanned, and
    /// clearing it lets that loop end.
    /// </summary>
    private bool _isNpcPlaying;
    private Delay _buttonClickDelayTime;

    public bool RequireApplyCharacterStat() => true;

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes([.. herbs.Select(static herb => (REWARD_TYPE.TOKEN, herb))]);
        // _currentSlot may still hold a tea from the last visit, so its scene is ended before the
        // slots are refreshed.
        EndScene();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        // The slots are made at the first refresh and kept, so later calls and openings only
        // refresh them and do not double the list.
        if (_slotInstances.Count == 0)
        {
            foreach (var potion in TableManager.Instance.PotionTableData.Infos)
            {
                var slot = _spawnPool.CreateSlot<UiPotionSlot>(_layoutGroup.Owner)!;
                slot.Set(potion, OnClickPotionSlot);
                _slotInstances.Add(slot);
            }
        }
        RefreshAllSlot(skipLevel: false);
        NotificationManager.Instance.RefreshPotion();
    }

    /// <summary>A refused click is one, too: the next has to wait.</summary>
    public void OnClickPotionSlot(UiPotionSlot slot)
    {
        if (_buttonClickDelayTime.IsRunning || _request.IsBusy())
            return;
        _buttonClickDelayTime.Start(PauseBetweenClicks);
        // The first reason that fits is the only one told: a locked tea for which herbs are
        // lacking is refused for the herbs.
        if (!UserManager.Instance.HasCost(slot.CostEnhance))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
        else if (slot.IsLocked)
            UiUtil.SetSimpleMessage(StringId.DOES_NOT_WORK);
        else if (slot.CurrentLevel >= slot.MaxLevel)
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
        else
            Brew(slot);
    }

    protected override void OnFrame() => _buttonClickDelayTime.Elapse();

    private void Brew(UiPotionSlot slot)
    {
        // Ending the old scene comes first because it gives its tea the real level. If a brew that
        // raised it from 4 to 5 is still being shown, the slot says 4 until this call, and the
        // request has to ask for 6, not 5.
        EndScene();
        // Has to be read before the answer changes the level, since the gain is the difference:
        // 1200 afterwards and 1150 here give 50.
        var power = UserManager.Instance.GetBattlePointByIdleDeck();
        _request.Send<NetEnhancePotion>(
            callback => OnlineManager.Instance.SendEnhancePotion(slot.Index, slot.CurrentLevel + 1, callback),
            OnlineManager.Instance.OnReceiveEnhancePotion, ev => OnRecievePotionEnhance(ev, slot, power));
    }

    private void RefreshAllSlot(bool skipLevel) => _slotInstances.ForEach(slot => slot.Refresh(skipLevel));

    private void OnRecievePotionEnhance(NetEnhancePotion ev, UiPotionSlot slot, BigInteger powerBefore)
    {
        if (!ev.IsOk)
            return;
        SoundManager.Instance.PlayEffectSound("potion_enhance");
        // Costs and locks are set again, but the levels stay as they were, or the text would give
        // the result away before the animation does.
        RefreshAllSlot(skipLevel: true);
        _currentSlot = slot;
        StartRoutine(ProcessPotionAnimation(slot, ev.success == 1));
        StartRoutine(ProcessNpcAnimation());
        // Runs on the CoroutineManager and not on this window: EndScene stops the window's own
        // routines, and the message about the gain should outlast a scene cut short.
        if (ev.success == 1)
            CoroutineManager.Instance.StartRoutine(ProcessBattlePoint(UserManager.Instance.GetBattlePointByIdleDeck() - powerBefore));
    }

    /// <summary>A scene that still runs is cut short; its tea shows how it came out.</summary>
    private void EndScene()
    {
        StopRoutines();
        _currentSlot?.Refresh(skipLevel: false);
        _currentSlot = null;
        _isNpcPlaying = false;
        Play(_spinePotion, Resting, 1, loops: true);
        Play(_spineNpc, Resting, 1, loops: true);
    }

    private IEnumerator ProcessPotionAnimation(UiPotionSlot slot, bool hasSucceeded)
    {
        _isNpcPlaying = true;
        yield return Play(_spinePotion, "start", 4, loops: false);
        yield return Play(_spinePotion, slot.AnimationName, 2.5f, loops: false);
        _isNpcPlaying = false;
        // The wait is reckoned from the animation's whole length before Advance skips its
        // beginning, so the skip does not shorten it: 2 seconds stay 2.
        var end = Play(_spinePotion, hasSucceeded ? "success" : "fail", 1, loops: false);
        _spinePotion.Advance(EndBegins);
        SoundManager.Instance.PlayEffectSound(hasSucceeded ? "potion_success_l" : "potion_fail_l");
        if (hasSucceeded)
            slot.PlayRewardEffect();
        yield return end;
        // Has to stay the last step, for it stops the window's routines, and this is one of them.
        EndScene();
    }

    /// <summary>Throws the herbs in and fans the fire until the tea is done.</summary>
    private IEnumerator ProcessNpcAnimation()
    {
        yield return Play(_spineNpc, "idle1", 1.2f, loops: false);
        Play(_spineNpc, "idle2", 1.3f, loops: true);
        // Looks again each frame. If the potion is through before the first animation here has
        // ended, the flag is already false and the loop is skipped.
        while (_isNpcPlaying)
            yield return null;
        Play(_spineNpc, Resting, 1, loops: true);
    }

    private static IEnumerator ProcessBattlePoint(BigInteger gain)
    {
        yield return CoroutineManager.Waitforseconds(PowerShowsAfter);
        UiFullScreenTopBar.Opened?.RefreshBattlePoint();
        UiUtil.ShowUpdatedBattlePoint(gain);
    }

    /// <summary>Lasts as long as the animation.</summary>
    private static Wait Play(SkeletonView figure, string animation, float speed, bool loops)
    {
        // The speed shortens the wait as it does the animation: 2 seconds at speed 4 last 0.5.
        // Where Play gives back nothing, the length counts as 0 and the scene goes on without a
        // pause.
        figure.TimeScale = speed;
        return Wait.Seconds((figure.Play(animation, loops)?.Duration ?? 0) / speed);
    }
}

/// <summary>A tea: what it adds for good, what a brew costs and how likely it is to work.</summary>
public sealed class UiPotionSlot : Component
{
    /// <summary>
    /// The values serve as places in _objectButtons, so their order must match that array, and a
    /// further state needs a further place in it.
    /// </summary>
    public enum SLOT_STATE
    {
        ENHANCE, MAX,
    }

    private const float BurstSize = 0.2f;

    private readonly SceneObject[] _objectButtons = new SceneObject[2];
    private UiRequireCostSlot _costSlot;
    private UiNotifyTarget _notifyTarget;
    private Image _imageIcon;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textStat;
    private RichText _textStatAmount;
    private RichText _textRatio;
    private RichText _textLock;
    private SceneObject _objectLock;
    private Sequence _sequenceEnhance;
    private PotionTable.PotionData _potion;
    private Action<UiPotionSlot> _onClick;

    public int Index => _potion.idx;

    /// <summary>
    /// The level on show, which may lag behind the user's: only Refresh with skipLevel false reads
    /// it anew.
    /// </summary>
    public int CurrentLevel { get; private set; }

    public int MaxLevel => _potion.max_level;

    public string AnimationName => _potion.animation;

    /// <summary>
    /// The first entry is the price at every level, so a tea's cost list must not be empty.
    /// </summary>
    public Cost CostEnhance => _potion.cost_list[0];

    /// <summary>
    /// Asked of the user each time and not kept, so it follows the parent tea's level without being
    /// told. With a parent index of 0 or less there is no parent, and the tea is open.
    /// </summary>
    public bool IsLocked => _potion.parent_idx > 0
        && UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.POTION, _potion.parent_idx) < GameUtil.POTION_MEDIUM_UNLOCK_LEVEL;

    public void Set(PotionTable.PotionData potion, Action<UiPotionSlot> onClick)
    {
        _potion = potion;
        _onClick = onClick;
        _imageIcon.Sprite = AtlasManager.Instance.GetSprite(potion.atlas_name, potion.icon_name);
        _textName.Text = LocalizeUtil.GetText(potion.name_idx);
        if (TableManager.Instance.PotionTableData.FindData(potion.parent_idx) is { } parent)
            _textLock.Text = $"{LocalizeUtil.GetText(parent.name_idx)} Lv.{GameUtil.POTION_MEDIUM_UNLOCK_LEVEL}";
        _notifyTarget.SetNotifyType(potion.noti_type);
    }

    /// <summary>While its brewing is shown a tea keeps its old level.</summary>
    public void Refresh(bool skipLevel)
    {
        if (!skipLevel)
            CurrentLevel = UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.POTION, Index);
        var stat = _potion.stat_list[0];
        _textLevel.Text = $"Lv.{CurrentLevel}";
        _textStat.Text = stat.StatType.ToText();
        _textStatAmount.Text = stat.StatType.ToText((double)stat.LevelToValue(CurrentLevel));
        _objectLock.SetActive(IsLocked);
        var state = CurrentLevel >= MaxLevel ? SLOT_STATE.MAX : SLOT_STATE.ENHANCE;
        _objectButtons.ShowOnly((int)state);
        _textRatio.Owner.SetActive(state == SLOT_STATE.ENHANCE);
        // No brew follows the highest level, so cost and chance are left as they are; the chance
        // has just been hidden.
        if (state == SLOT_STATE.MAX)
            return;
        _costSlot.SetCost(CostEnhance);
        // The chance stands in the row of the level aimed at: a tea at 4 reads row 5. It is kept
        // in hundredths of a percent, so 1250 becomes 12.5%.
        if (TableManager.Instance.PotionEnhanceTableData.FindData(CurrentLevel + 1) is { } next)
            _textRatio.Text = StringId.PAIR(StringId.SUCCESS_CHANCE, $"{(next.success_ratio / 100m).ToString("0.##", LocalizeUtil.Numbers)}%");
    }

    public void PlayRewardEffect()
    {
        // The real level is read here for the first time since the brew, so that the text already
        // shows it when it pulses.
        Refresh(skipLevel: false);
        _sequenceEnhance.Restart();
        _textLevel.Owner.Ui.Burst(BurstSize);
    }

    public void OnClickSlot() => _onClick(this);

    protected override void OnCreated() => _sequenceEnhance = LevelPulse.Make(_textLevel);
}
