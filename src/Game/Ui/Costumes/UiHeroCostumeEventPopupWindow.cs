/*
 * Runs the prize draw of the costume event that is open now. Open looks the event up, sets the
 * countdown, the background and both figures, and leaves the rest to RefreshWindow, which derives
 * won prizes, the number of the next draw and its price from the player's progress. A draw sends a
 * request and its answer calls RefreshWindow again, so the progress kept by UserManager is the one
 * source of what is shown. Without an event, or when the countdown calls Finish, the window tells
 * the player and closes.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The draw of a costume event: ten prizes, each won once, each draw dearer than the one before.</summary>
public sealed class UiHeroCostumeEventPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const float TapMix = 0.15f;
    private const string Rest = "idle0";
    private const string RestInBattle = "wait";
    private const string Greeting = "idle1";

    private readonly SingleRequest _request = new();
    /// <summary>
    /// The prize slots and the marks for won prizes share their index: mark i belongs to slot i.
    /// </summary>
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[10];
    private readonly SceneObject[] _objectCompleteSlots = new SceneObject[10];
    private Image _imageBg;
    private SceneObject _groupTimeRemain;
    private UiTimer _textTimeRemain;
    private RichText _textMyDiamond;
    private RichText _textCount;
    private SkeletonView _spineIllust;
    private SkeletonView _spineHero;
    private UiRequireCostSlot _costGacha;
    private SceneObject _objectButtonGacha;
    private SceneObject _objectButtonComplete;
    private CostumeGachaTable.CostumeGachaData? _event;
    /// <summary>
    /// True while the greeting plays, so that further taps do not start it over.
    /// </summary>
    private bool _isAnimateIllust;

    /// <summary>
    /// Null without an event or before there is any progress; the readers then take both numbers as
    /// 0.
    /// </summary>
    private NetProgressiveRewardData? Progress => _event is null ? null
        : UserManager.Instance.FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, _event.progressive_reward_idx);

    public override void Open()
    {
        base.Open();
        _event = CostumeLots.FindEvent(TableManager.Instance, DateUtil.GetUTCNow());
        if (_event is null)
        {
            Finish();
            return;
        }
        var end = TableUtil.ParsingDateToDateTime(_event.end_date);
        // An empty text means that no time is left to show, and the whole group is hidden.
        _groupTimeRemain.SetActive(UiUtil.ToTimeLeft(end).Length > 0);
        _textTimeRemain.SetTimeText(UiUtil.ToTimeLeft);
        _textTimeRemain.Set(end, Finish);
        _imageBg.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Gacha, _event.bg_img);
        var costume = TableManager.Instance.CostumeTableData.FindData(_event.costume_idx);
        _spineIllust.SetActor(costume?.stand_prefab ?? "", Rest);
        Place(costume?.event_displayer_info);
        _spineHero.SetActor(costume?.sd_prefab ?? "", RestInBattle);
        // A flag left over from an earlier opening would make OnClickIllust return without playing
        // the greeting.
        _isAnimateIllust = false;
        OnClickIllust();
        RefreshWindow();
    }

    public override void Quit()
    {
        // The timer holds Finish as its callback, so it is cleared before the window closes.
        _textTimeRemain.Clear();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (_event is not { } lottery)
            return;
        var tables = TableManager.Instance;
        // The two numbers serve different ends: reward_step tells which prizes are won, progress
        // how many draws were made.
        var won = Progress?.reward_step ?? 0;
        var draws = (int)(Progress?.progress ?? 0);
        // Take keeps a longer prize list within the ten slots. With a shorter one, the remaining
        // slots are not touched.
        foreach (var (i, prize) in (tables.CostumeGachaRewardTableData.FindGroupData(lottery.idx) ?? []).Index().Take(_rewardSlots.Length))
        {
            _rewardSlots[i].SetRewardSlot(prize.reward_list[0]);
            _objectCompleteSlots[i].SetActive(CostumeLots.IsWon(prize, won));
        }
        // Cost rows are keyed by the number of the draw, counted from 1: after 3 draws row 4 gives
        // the price. When there is no such row, the draw button, count and diamonds give way to
        // the complete mark.
        var next = tables.CostumeGachaCostTableData.FindData(draws + 1);
        _objectButtonGacha.SetActive(next is not null);
        _objectButtonComplete.SetActive(next is null);
        _textMyDiamond.Owner.Parent!.SetActive(next is not null);
        _textCount.Owner.SetActive(next is not null);
        _textCount.Text = StringId.COUNT(draws + 1);
        if (next is null)
            return;
        _textMyDiamond.Text = UserManager.Instance.GetRewardAmount(REWARD_TYPE.DIAMOND, 0).ToCount();
        _costGacha.SetCost(next.cost_list[0]);
    }

    public void OnClickIllust()
    {
        // If the figure cannot play the greeting, Play gives null and the flag stays false, so a
        // later tap may try again.
        if (_isAnimateIllust || _spineIllust.Play(Greeting, loops: false) is not { } entry)
            return;
        _isAnimateIllust = true;
        _spineIllust.Mix = TapMix;
        entry.Completed += _ =>
        {
            _isAnimateIllust = false;
            _spineIllust.Play(Rest);
        };
    }

    public void OnClickRatio()
    {
        // The ratios are offered only while the event still has open prizes for the steps already
        // won.
        if (_event is not { } lottery || CostumeLots.FindOpen(TableManager.Instance, lottery.idx, Progress?.reward_step ?? 0).Count == 0)
        {
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_CLAIM, 1);
            return;
        }
        UIManager.Instance.OpenWindow<UiItemRatioPopupWindow>(window => window.SetType(ITEM_TYPE_DETAIL.LEGENDARY_COSTUME, lottery.costume_idx));
    }

    public void OnClickGacha()
    {
        if (_event is not { } lottery)
            return;
        // The price is the one RefreshWindow last put into the slot, so the check matches what the
        // player sees.
        if (!UserManager.Instance.HasCost(_costGacha.GetCost()))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else
            _request.Send<NetCostumeGacha>(
                heard => OnlineManager.Instance.SendCostumeGacha(lottery.idx, heard), OnlineManager.Instance.OnReceiveCostumeGacha, _ => RefreshWindow());
    }

    /// <summary>Some clothes need more room than others: how large they are shown, and how far from the middle.</summary>
    private void Place(List<float>? display)
    {
        // Three numbers are needed, scale first; otherwise the figure stands in the middle at
        // scale 1. For example, [0.8, 40, -20] shows it at 0.8 of its size and places it at (40,
        // -20).
        var (scale, x, y) = display is [var size, var right, var up, ..] ? (size, right, up) : (1, 0, 0);
        _spineIllust.Owner.Transform.LocalScale = new Vector3(scale, scale, 1);
        _spineIllust.Owner.Ui.AnchoredPosition = new Vector2(x, y);
    }

    private void Finish()
    {
        UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        Quit();
    }
}
