/*
 * Runs a prize wheel from rest through a spin decided by the server and back to rest. A click
 * leads to SpinLoop, which sets _isSpinning, starts motion and sound and sends the request. The
 * reply names a segment, and StopOn waits, plays the matching ending and shows the rewards.
 * InitializeUi is the one place that clears _isSpinning, so the failure path has to pass through
 * it as well as the normal ending. While the flag is set, Quit does nothing and SpinLoop refuses
 * another spin.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A wheel of seven prizes, for a coin or an advertisement. The server knows where it stops.</summary>
public sealed class UiRoulettePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private const int MAX_REWARD_NUM = 7;
    private const int DEFAULT_ROULETTE_INDEX = 100;
    private const int AD_ROULETTE_INDEX = 200;
    private const int DEFAULT_ROULETTE_TOKEN_INDEX = 5000;
    private const float SpinSeconds = 3;
    private const float StartPitch = 0.6f;
    private const float PitchStep = 0.005f;

    private static readonly Vector2 _characterPlace = new(400, -230);
    private static readonly Vector2 _characterAway = new(2250, -1500);

    private readonly SingleRequest _request = new();
    private readonly Image[] _imageSlots = new Image[MAX_REWARD_NUM];
    private readonly Image[] _imagePrizes = new Image[MAX_REWARD_NUM];
    private readonly RichText[] _textReward = new RichText[MAX_REWARD_NUM];
    private Image _imageBg;
    private SkeletonView _spineRoulette;
    private SkeletonView _spineCharacter;
    private SceneObject _groupReward;
    private SceneObject _objectSpinButton;
    private SceneObject _objectSkipButton;
    private SceneObject _objectExitButton;
    private SceneObject _objectDialogPannel;
    private SceneObject _objectTicketImage;
    private RichText _textTicket;
    private Button _buttonAd;
    private RichText _textAd;
    private SceneObject _objectAdNotify;
    /// <summary>
    /// Seconds left before the ending may play. It is a field because StopOn counts it down while
    /// OnClickSkip sets it to zero.
    /// </summary>
    private float _delayTime;
    private EverySecond _everySecond;
    private bool _isSpinning;
    /// <summary>
    /// The routine that raises the pitch, kept so that StopSounds can end it; null before the first
    /// spin.
    /// </summary>
    private Routine? _sound;

    private static SoundManager Sounds => SoundManager.Instance;

    public override void Open()
    {
        base.Open();
        InitializeUi();
        SetReward();
    }

    public override void Quit()
    {
        // A refused close is not remembered; it has to be asked for again once the wheel rests.
        if (!_isSpinning)
            base.Quit();
    }

    public void OnClickSpin()
    {
        // A missing bag entry and an amount of 0 both fail this pattern and lead to the message.
        if (UserManager.Instance.FindTokenBagData(DEFAULT_ROULETTE_TOKEN_INDEX) is { amount: > 0 })
            SpinLoop(DEFAULT_ROULETTE_INDEX);
        else
            UiUtil.SetSimpleMessage(StringId.NO_WHEEL_COIN);
    }

    public void OnClickAdSpin()
    {
        // SpinLoop would return while a request is pending, so no advertisement is offered for a
        // spin that could not start.
        if (_request.IsBusy())
            return;
        if (UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_ROULETTE, out _))
            AdManager.TryShowRewardedAd("AdRoulette", () => SpinLoop(AD_ROULETTE_INDEX));
        else
            UiUtil.SetSimpleMessage(StringId.CANNOT_AFFORD_YET);
    }

    public void OnClickSkip()
    {
        _objectSkipButton.SetActive(false);
        _delayTime = 0;
    }

    public void OnclickRewardRateButton() => _groupReward.SetActive(!_groupReward.ActiveSelf);

    /// <summary>First the list of prizes closes, then the window.</summary>
    protected override void OnBackKey()
    {
        if (_groupReward.ActiveSelf)
            OnclickRewardRateButton();
        else
            base.OnBackKey();
    }

    /// <summary>One sees the time until the next free spin go by, and can take it at once.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        // Elapse is asked first, so the clock keeps ticking during a spin; the button itself waits
        // for InitializeUi to refresh it.
        if (_everySecond.Elapse() && !_isSpinning)
            UpdateAdButton();
    }

    /// <summary>At rest, however the spin ended: it is quiet and bright, and the window can be closed.</summary>
    private void InitializeUi()
    {
        _isSpinning = false;
        StopSounds();
        Tweens.Kill(_imageBg);
        _imageBg.Fade(0, 0.5f);
        _textTicket.Text = UserManager.Instance.GetRewardAmount(REWARD_TYPE.TOKEN, DEFAULT_ROULETTE_TOKEN_INDEX).ToCount();
        SetButtons(isResting: true);
        _groupReward.SetActive(false);
        _spineRoulette.Play("clear", loops: false);
        PlayCharacter();
        var (panel, character, wheel) = (_objectDialogPannel.Ui, _spineCharacter.Owner.Ui, _spineRoulette.Owner.Ui);
        // A spin that fails early leaves its moves unfinished, for instance the character's 1.3 s
        // growth to 1.6, and they would work against the tweens started below.
        KillMoves();
        panel.LocalScale = new Vector3(0, 0, 1);
        new Sequence().Append(panel.Scale(1.1f, 0.2f).SetEase(Ease.InQuad)).Append(panel.Scale(1, 0.04f).SetEase(Ease.InQuad).SetDelay(0.2f)).Play();
        character.Scale(1, 0.3f);
        character.MoveAnchored(_characterPlace, 0.3f).SetEase(Ease.InQuad);
        wheel.MoveAnchored(Vector2.Zero, 0.3f).SetEase(Ease.InQuad);
        wheel.Scale(0.9f, 0.15f).SetEase(Ease.InQuad);
        UpdateAdButton();
        NotificationManager.Instance.RefreshToken(DEFAULT_ROULETTE_TOKEN_INDEX);
    }

    private void SetReward()
    {
        for (var i = 0; i < MAX_REWARD_NUM; i++)
        {
            // Table rows count from 1 and the arrays from 0, so slot 0 shows row 1 and slot 6
            // shows row 7. A missing row leaves its slot as it was.
            if (TableManager.Instance.RouletteRewardTableData.FindData(i + 1) is not { } row)
                continue;
            _imageSlots[i].Sprite = _imagePrizes[i].Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon);
            var reward = row.reward.ToOrbTicketReward();
            _textReward[i].Text = $"-  {UiUtil.ToText(reward.RewardType, reward.Index)}  X{reward.GetAmountText()}";
        }
    }

    private void UpdateAdButton()
    {
        var isReady = UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_ROULETTE, out var next);
        _textAd.Text = isReady ? StringId.SPIN : UiUtil.ToRemainTimeText(next);
        _buttonAd.Interactable = isReady;
        _objectAdNotify.SetActive(isReady);
    }

    private void SpinLoop(int rouletteIdx)
    {
        // Checked again here because the advertisement calls back later, when another spin may
        // have begun.
        if (_isSpinning || _request.IsBusy())
            return;
        _isSpinning = true;
        KillMoves();
        Tweens.Kill(_imageBg);
        _imageBg.Fade(1, 1);
        SetButtons(isResting: false);
        _groupReward.SetActive(false);
        var (character, wheel) = (_spineCharacter.Owner.Ui, _spineRoulette.Owner.Ui);
        _objectDialogPannel.Ui.Scale(0, 0.5f).SetEase(Ease.OutQuad);
        character.Scale(1.6f, 1.3f).SetEase(Ease.OutQuad);
        character.MoveAnchored(_characterAway, 0.8f).SetEase(Ease.InQuad).SetDelay(0.2f);
        wheel.MoveAnchored(new Vector2(0, 10), 1).SetEase(Ease.OutQuad);
        wheel.Scale(1, 1).SetEase(Ease.OutQuad);
        _spineRoulette.Play("start", loops: false);
        // The looping idle fills the time until StopOn plays an ending, however long the reply
        // takes.
        _spineRoulette.State?.Add("idle0", loops: true);
        PlayCharacter();
        Sounds.PlayEffectSound("ui_roulette_start", loop: true);
        _sound = StartRoutine(SpeedUpSound());
        _request.Send<NetRoulette>(
            callback => OnlineManager.Instance.SendRoulette(rouletteIdx, callback),
            OnlineManager.Instance.OnReceiveRoulette,
            OnReceiveRoulette,
            failure =>
            {
                SingleRequest.Tell(failure);
                // Without this a failed request would leave _isSpinning set, and the window could
                // not be closed.
                InitializeUi();
            });
    }

    private void OnReceiveRoulette(NetRoulette ev)
    {
        if (ev.IsOk && _isSpinning)
        {
            // The clamp keeps the animation name between end1 and end7: a 0 would play end1, a 9
            // end7. The spread gives the routine a list of its own, since it runs on after this
            // handler returns.
            StartRoutine(StopOn(Math.Clamp(ev.rouletteRewardIdx, 1, MAX_REWARD_NUM), [.. ev.rewardList]));
            return;
        }
        if (ev.IsOk)
            UiUtil.OpenRewardList([.. ev.rewardList]);   // so late that the wheel rests, and may be closed
        // A closed window is left alone, because InitializeUi would start tweens and switch the
        // main canvas.
        if (IsOpen(true))
            InitializeUi();
    }

    private IEnumerator StopOn(int segment, List<NetRewardInfo> rewards)
    {
        // The three seconds count from the reply and not from the click. A skip sets the time to
        // zero, which ends the loop at its next check.
        for (_delayTime = SpinSeconds; _delayTime > 0; _delayTime -= Clock.Delta)
            yield return Wait.EndOfFrame;
        _objectSkipButton.SetActive(false);
        var ending = _spineRoulette.Play($"end{segment}", loops: false);
        StopSounds();
        // If no animation comes back, the wait is zero seconds and the rewards follow directly.
        yield return Wait.Seconds(ending?.Duration ?? 0);
        UiUtil.OpenRewardList(rewards);
        InitializeUi();
    }

    /// <summary>
    /// The pitch climbs by 0.005 a frame from 0.6 to 1, which takes about 80 frames, so its
    /// duration depends on the frame rate.
    /// </summary>
    private IEnumerator SpeedUpSound()
    {
        Sounds.PlayEffectSound("spin_loop", loop: true, pitch: StartPitch);
        var source = Sounds.GetEffectSource();
        while (source.Pitch < 1)
        {
            yield return Wait.EndOfFrame;
            source.Pitch += PitchStep;
        }
    }

    private void StopSounds()
    {
        // The routine has to end before the pitch is reset; resumed once more, it would lift the
        // source to 1.005. The reset matters because later effects use the same source.
        StopRoutine(_sound);
        Sounds.StopEffectSound();
        Sounds.GetEffectSource().Pitch = 1;
    }

    private void SetButtons(bool isResting)
    {
        _objectSpinButton.SetActive(isResting);
        _objectExitButton.SetActive(isResting);
        _objectTicketImage.SetActive(isResting);
        _objectSkipButton.SetActive(!isResting);
        UiUtil.MainUiController?.SetActiveStableCanvas(isResting);
    }

    private void PlayCharacter()
    {
        _spineCharacter.Play("idle1", loops: false);
        _spineCharacter.State?.Add("idle0", loops: true);
    }

    private void KillMoves()
    {
        Tweens.Kill(_objectDialogPannel.Ui);
        Tweens.Kill(_spineCharacter.Owner.Ui);
        Tweens.Kill(_spineRoulette.Owner.Ui);
    }
}
