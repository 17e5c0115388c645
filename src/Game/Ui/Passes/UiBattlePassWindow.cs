/*
 * Shows one pass, picked from outside through SetBattlePassInfo, and lets the player claim its
 * rewards or buy its paid track. The scroll view calls ShowStep for the rows it needs, and these
 * always draw from _pass. Refresh redraws whatever depends on progress whenever the pass manager
 * reports an update. Both ways of claiming go through Claim, which shows the outcome and scrolls
 * on.
 */
namespace Quellmoor.Game;

/// <summary>The steps of a pass with their two tracks.</summary>
public sealed class UiBattlePassWindow : UiBaseWindow
{
    /// <summary>
    /// Shared by the single claim and the claim of everything, so both are subject to the same
    /// request guard.
    /// </summary>
    private readonly SingleRequest _claim = new();

    /// <summary>While it can be bought, and once it was.</summary>
    private readonly SceneObject[] _objectPaidState = new SceneObject[2];

    private UiReuseScrollView _uiReuseScrollView;
    private Image _bannerImage;
    private Image _imagePassIcons;
    private RichText _textPassName;
    private RichText _textPassPrice;
    private RichText _textProgressValue;
    private RichText _textStepType;
    private Button _buttonClaimAll;
    /// <summary>
    /// Null until a pass is first set, and never set back to null afterwards.
    /// </summary>
    private BattlePassInfo? _pass;

    private static BattlePassManager Passes => BattlePassManager.Instance;

    public override void Open()
    {
        base.Open();
        Passes.Updated += Refresh;
        RefreshOnLoad(TakePass);
    }

    public override void Quit()
    {
        Passes.Updated -= Refresh;
        base.Quit();
    }

    public void SetBattlePassInfo(int battlePassIdx)
    {
        if (Passes.FindBattlePassInfo(battlePassIdx) is not { } pass)
            return;
        _pass = pass;
        _textPassName.Text = pass.GetName();
        _textPassPrice.Text = pass.GetPrice().ToCurrency();
        _bannerImage.Sprite = pass.FindBanner();
        _imagePassIcons.Sprite = pass.FindIcon();
        _textStepType.Text = pass.QuestType switch
        {
            QUEST_TYPE.KILL_MONSTER => StringId.SENT_BACK,
            QUEST_TYPE.PLAYER_LEVEL => StringId.WARDEN_LEVEL,
            QUEST_TYPE.ENTER_STAGE => StringId.SPRINGS_WOKEN,
            QUEST_TYPE.PLAY_TIME => StringId.MINUTES_PLAYED,
            QUEST_TYPE.ORB_GACHA => StringId.ORBS_CRUSHED,
            QUEST_TYPE.LOGIN_DAILY => StringId.ATTENDANCE,
            _ => "?",
        };
        _uiReuseScrollView.Fill(Math.Max(0, pass.StepDatas.Count - 1));
        ShowNext();
        Refresh();
    }

    public void OnClickAllRewardButton()
    {
        if (_pass is not { } pass)
            return;
        if (Passes.IsRemainAnyReward(pass.TableIdx))
            Claim<NetRewardBattlePassFull>(
                callback => OnlineManager.Instance.SendRewardBattlePassFull(pass.TableIdx, callback),
                OnlineManager.Instance.OnReceiveRewardBattlePassFull);
        else
            Say(StringId.NOTHING_TO_CLAIM);
    }

    public void OnClickPurchaseButton()
    {
        // A pass with purchase index 0, or without purchase data, ends here silently; only a known
        // product that cannot be bought now gets a message.
        if (_pass is not { PurchaseTableIdx: not 0 } pass || PurchaseManager.Instance.FindPurchaseData(pass.PurchaseTableIdx) is not { } package)
            return;
        if (package.IsPurchasable)
            PurchaseManager.Instance.BuyProduct(package.Index);
        else
            Say(StringId.NOT_FOR_SALE);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _uiReuseScrollView.onInitializeItem = ShowStep;
    }

    private static void Say(string text) => UiUtil.SetSimpleMessage(text);

    /// <summary>Takes the present record of the pass: all were made anew.</summary>
    private void TakePass()
    {
        // Falls back to the old record if the lookup finds nothing, so the window does not lose
        // its pass after a reload.
        _pass = Passes.FindBattlePassInfo(_pass?.TableIdx ?? 0) ?? _pass;
        Refresh();
    }

    private void Refresh()
    {
        if (_pass is not { } pass)
            return;
        _objectPaidState.ShowOnly(pass.IsPaid ? 1 : 0);
        _uiReuseScrollView.RefreshAllActiveSlot();
        _buttonClaimAll.IsIdle = !Passes.IsRemainAnyReward(pass.TableIdx);
        var points = pass.ClientPoint;
        // A stage pass with no points has no stage to name yet, so it falls through to the plain
        // count.
        _textProgressValue.Text = pass.QuestType switch
        {
            QUEST_TYPE.ENTER_STAGE when points > 0 => TableUtil.GetStageName((int)points),
            QUEST_TYPE.PLAY_TIME => $"{points.ToCount()}{StringId.MIN}",
            _ => points.ToCount(),
        };
    }

    private void ShowStep(UiBaseReuseSlot slot, int scrollIndex, int realIndex)
    {
        if (slot is not UiBattlePassSlot row || _pass is not { } pass || !pass.StepDatas.IsValid(realIndex))
            return;
        var step = pass.StepDatas[realIndex];
        // InitializeSlot goes first because RefreshSlot compares against the step number it
        // stores. The handler is set anew each time, which replaces the earlier one instead of
        // adding to it.
        row.InitializeSlot(step, pass.QuestType);
        row.RefreshSlot(pass);
        row.SetPassButtonEvent(OnClickRewardButton);
    }

    /// <summary>Only the next one of a track can be claimed.</summary>
    private void OnClickRewardButton(int step, bool isPaid)
    {
        // Cannot be null here, since only rows filled by ShowStep lead to this method, and that
        // needs a pass. The checks run from the broadest reason to the narrowest. With 3 claimed
        // and 6 reached, a press on 4 sends the request, while 3 or 5 does nothing and says
        // nothing.
        var pass = _pass!;
        if (isPaid && !pass.IsPaid)
            Say(StringId.PASS_NEEDED);
        else if (!Passes.IsAchieveStep(pass.TableIdx, step))
            Say(StringId.STEP_NOT_REACHED);
        else if (step == (isPaid ? pass.PaidRewardedStep : pass.FreeRewardedStep) + 1)
            Claim<NetRewardBattlePass>(
                callback => OnlineManager.Instance.SendRewardBattlePass(pass.TableIdx, step, isPaid, callback),
                OnlineManager.Instance.OnReceiveRewardBattlePass);
    }

    /// <summary>
    /// The answer is first handed to apply, the manager's own handler, and the last callback deals
    /// with the display. A failure shows the result code, and the list moves to the next step in
    /// either case.
    /// </summary>
    private void Claim<T>(Action<Action<T>> send, Action<T> apply) where T : NetPassAnswer<T>, new() => _claim.Send(send, apply, ev =>
    {
        if (ev.IsOk)
            UiUtil.OpenRewardList(ev.rewardList);
        else
            Say($"{StringId.CLAIM_FAILED} {(RESULT_CODE)ev.resultCode}");
        ShowNext();
    });

    private void ShowNext()
    {
        // Goes one row past the scroll step but stays within the list: of 10 rows, step 4 leads to
        // index 5, and step 9 stays at index 9. The check for rows keeps the upper limit from
        // becoming -1.
        if (_pass is not null && _uiReuseScrollView.DataCount > 0)
            _uiReuseScrollView.SetDataIndexPosition(Math.Min(Passes.GetScrollStep(_pass.TableIdx) + 1, _uiReuseScrollView.DataCount - 1), 0.5f);
    }
}
