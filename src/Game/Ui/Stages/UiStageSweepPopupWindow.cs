/*
 * Lets the player choose how many times to sweep a stage and sends the request that fits the
 * battle type. SetStageSweepInfo has to come first: it stores the stage and the type, and sets the
 * limit from the tickets in the bag. Slider and buttons both go through OnValueChanged, which
 * stores the count and has RefreshClearCount redraw it. OnClickSweep sends the count and closes
 * the window without waiting for the reply.
 */
namespace Quellmoor.Game;

/// <summary>Asks how often to repeat what was won already: each time costs a ticket and no time.</summary>
public sealed class UiStageSweepPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private readonly SingleRequest _sweep = new();
    private RichText _textStageName;
    private Slider _sliderAmount;
    private RichText _textAmount;
    private UiCostSlot _costSlot;
    private Button[] _changeButtons = new Button[2];   // fewer, more
    private StageTable.StageData? _currentStageTable;
    private BATTLE_TYPE _battleType;
    private int _clearCount;
    private int _maxClearCount;

    /// <summary>Proposes all tickets at once.</summary>
    public void SetStageSweepInfo(BATTLE_TYPE battleType, int stageIdx)
    {
        _currentStageTable = TableManager.Instance.StageTableData.FindData(stageIdx);
        if (_currentStageTable is not { } stage)
        {
            UiUtil.SetSimpleMessage(StringId.WIN_ONCE_YOURSELF);
            Quit();
            return;
        }
        stage.SetNameToText(_textStageName);
        _battleType = battleType;
        if (TableUtil.GetStageClearCost(stageIdx) is { } cost)
        {
            // Without tickets the limit is still 1, so the window shows a count of 1 and the cost
            // it needs.
            _maxClearCount = Math.Max((int)(UserManager.Instance.FindTokenBagData(cost.TableId)?.amount ?? 0), 1);
            // With a single choice the slider is locked and runs from 0 to 1, so the value 1
            // stands at its full end; from 1 to 1 it would have no length.
            _sliderAmount.Interactable = _maxClearCount > 1;
            (_sliderAmount.Min, _sliderAmount.Max) = (_maxClearCount > 1 ? 1 : 0, _maxClearCount);
            _clearCount = _maxClearCount;
            _costSlot.SetCost(cost);
        }
        else
        {
            Log.Error("Cost Slot not set.");
        }
        RefreshClearCount();
    }

    public void RefreshClearCount()
    {
        _sliderAmount.Value = _clearCount;
        _textAmount.Text = StringId.COUNT(_clearCount);
        _changeButtons[0].Interactable = _clearCount > 1;
        _changeButtons[1].Interactable = _clearCount < _maxClearCount;
        // Only the token's id is taken from the slot, so its cost must be set before; the amount
        // becomes the count, one ticket for each run.
        _costSlot.SetCost(new Cost(REWARD_TYPE.TOKEN, _costSlot.GetCost().TableId, amount: _clearCount));
    }

    public void OnValueChanged(float value)
    {
        // Halves go up: 2.5 gives 3, where the default rounding would give 2. Anything below 1
        // becomes 1, which also stops the button for fewer at 1.
        var count = Math.Max((int)MathF.Round(value, MidpointRounding.AwayFromZero), 1);
        // RefreshClearCount writes the slider's value; should that report back here, the equal
        // count ends the round.
        if (count == _clearCount)
            return;
        _clearCount = count;
        RefreshClearCount();
    }

    public void OnClickNextAmount() => OnValueChanged(Math.Min(_clearCount + 1, _maxClearCount));

    public void OnClickPrevAmount() => OnValueChanged(_clearCount - 1);

    public void OnClickSweep()
    {
        if (_currentStageTable is { } stage)
        {
            var online = OnlineManager.Instance;
            // Copied for the callbacks, since _clearCount can change before the reply comes.
            var count = _clearCount;
            // Each battle type has its own request; for a type not listed nothing is sent and the
            // window just closes.
            switch (_battleType)
            {
                case BATTLE_TYPE.GUILD_BOSS:
                    _sweep.Send<NetClearStageGuildSweep>(
                        callback => online.SendClearStageGuildSweep(count, callback), online.OnReceiveClearStageGuildSweep, static _ => { });
                    break;
                case BATTLE_TYPE.DEFENSE:
                    _sweep.Send<NetSweepSpecialDungeon>(
                        callback => online.SendSweepSpecialDungeon(stage.idx, count, callback), online.OnReceiveSweepSpecialDungeon, static _ => { });
                    break;
                case BATTLE_TYPE.DUNGEON:
                    _sweep.Send<NetSweepStageDungeonRewardByIdx>(
                        callback => online.SendSweepStageDungeonRewardByIdx(stage.idx, count, callback),
                        ev => OnSweepStageDungeonRewardByIdx(ev, stage, count), static _ => { });
                    break;
            }
        }
        Quit();
    }

    /// <summary>The window may be open again by then, for another stage.</summary>
    private static void OnSweepStageDungeonRewardByIdx(NetSweepStageDungeonRewardByIdx ev, StageTable.StageData stage, int count)
    {
        OnlineManager.Instance.OnSweepStageDungeonRewardByIdx(ev);
        // A failed sweep must not advance the tutorial.
        if (!ev.IsOk)
            return;
        // Trying a dungeon counts each run, so 5 sweeps add 5, while clearing the stage counts
        // once.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_DUNGEON, 0, count, stage.stage_group_idx);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CLEAR_STAGE, stage.idx, 1);
    }
}
