using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The dungeon of a festival. Some heroes bring more from there, and some floors begin with a story.</summary>
public sealed class UiEventDungeonWindow : UiDungeonWindow
{
    private const string BonusFormat = "+ {0}%";

    private RichText _textExplanation;
    private RichText _textBonusReward;
    private SceneObject _groupBonusReward;
    private SHOP_TYPE _shopIdx;
    private int _tokenIdx;
    private RANK_TYPE _rankType;

    /// <summary>A story leads into another battle: it waits until whoever opens this window has done so, and for the end of the fight behind it.</summary>
    private bool _looksForStory;

    /// <summary>There is room for it beside the words.</summary>
    protected override float MostScale => 0.9f;

    protected override int FloorsBelow => 2;

    /// <param name="index">Of the festival, not of its dungeon.</param>
    public override void SetDungeon(int index)
    {
        var tables = TableManager.Instance;
        if (tables.EventTableData.FindData(index) is not { } row)
            return;
        _shopIdx = row.shop_idx;
        if (tables.DungeonGroupTableData.FindData(row.dungeon_idx) is { } dungeon)
        {
            _tokenIdx = dungeon.token_idx;
            _rankType = dungeon.rank_type;
            _textExplanation.SetLocalizeText(dungeon.explanation_idx);
        }
        base.SetDungeon(row.dungeon_idx);
        _textTitle.SetLocalizeText(row.title_idx);
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        _looksForStory = true;
    }

    /// <summary>What the festival's shop takes, and what its dungeon costs.</summary>
    public override void RefreshCost() => UiShopStoreTabWindow.ShowCosts(_shopIdx, _tokenIdx);

    public override void RefreshNotification()
    {
        var hasTicket = _tokenIdx != 0 && UserManager.Instance.IsRewardRemain(REWARD_TYPE.TOKEN, _tokenIdx);
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.TAB_EVENT_DUNGEON, hasTicket);
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_EVENT_DUNGEON_START, hasTicket);
    }

    public override void UpdateHeroDeck()
    {
        base.UpdateHeroDeck();
        var bonus = _teamDeck.SetBuff(_dungeonGroupIdx);
        _groupBonusReward.SetActive(bonus > 0);
        _textBonusReward.Text = string.Format(BonusFormat, bonus);
    }

    public void OnClickRanking() => UIManager.Instance.OpenWindow<UiRankPopupWindow>()?.Initialize(_rankType);

    protected override void OnFrame()
    {
        if (!_looksForStory || !Battles.IsQuiet)
            return;
        _looksForStory = false;
        if (GetCurrentStepData() is not { } floor || StoryManager.HasStory)
            return;
        var story = TableManager.Instance.StoryEventSequenceTableData.Infos.Find(row => row.step <= 1 && row.idx == floor.stage_idx
            && row.idx > ConfigUtil.GetEventStage() && row.target_step == floor.step.ToString(CultureInfo.InvariantCulture));
        if (story is null)
        {
            Owner.GetAbove<UiEventDungeonPopupWindow>()?.Greet();
            return;
        }
        UIManager.Instance.SetCacheFullScreenWindowFlag();
        StoryManager.Instance.DungeonStepTrigger(story.idx, testMode: false);
    }
}
