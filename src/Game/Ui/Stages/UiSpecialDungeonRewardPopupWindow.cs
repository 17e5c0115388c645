/*
 * Shows the reward steps of the defended dungeon, marks the one the player has reached and scrolls
 * to it. Open calls Refresh, which turns the stored score into a step and spawns one slot for each
 * table row; Quit gives the slots back to the pool.
 */
namespace Quellmoor.Game;

/// <summary>What each score in the defended dungeon brings, the highest first.</summary>
public sealed class UiSpecialDungeonRewardPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private const int DefenceGroup = 6005000;

    private ScrollView _scrollRect;
    private SpawnPool _spawnPool;
    private RichText _textMyStep;
    private RichText _textMyScore;
    private Image _imagePortrait;
    private Image _imageBorder;

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    public void Refresh()
    {
        // Refresh is public and may run again while open; without this the rows would pile up.
        _spawnPool.DespawnAll();
        // For this group the stage_idx of the clear data is read as the score, and a player
        // without such data counts as 0.
        var score = UserManager.Instance.FindStageClearData(DefenceGroup)?.stage_idx ?? 0;
        var reached = TableUtil.GetSpecialDungeonRewardStep(DefenceGroup, score);
        _textMyStep.Text = reached.ToCount();
        _textMyScore.Text = score.ToCount();
        if (UserManager.Instance.OverviewData is { } player)
        {
            _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
            _imageBorder.Sprite = UiUtil.FindBorderSprite(player.border_idx);
        }
        SceneObject? mine = null;
        // The table's order is turned round for display. AsEnumerable selects LINQ's Reverse,
        // which yields a reversed copy, where a List's own would turn the shared table itself.
        foreach (var row in TableManager.Instance.SpecialDungeonRewardTableData.Infos.AsEnumerable().Reverse())
        {
            var slot = _spawnPool.Spawn(nameof(UiSpecialDungeonRewardSlot), _scrollRect.Content!.Owner)!;
            slot.Get<UiSpecialDungeonRewardSlot>()!.SetInfo(row, row.step == reached);
            mine = row.step == reached ? slot : mine;
        }
        // When no row equals the reached step, nothing is marked and the list stays where it is.
        if (mine is not null)
            StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRect, mine.Ui));
    }
}

/// <summary>A step of these rewards.</summary>
public sealed class UiSpecialDungeonRewardSlot : Component
{
    private RichText _textStep;
    private RichText _textScore;
    private SceneObject _objectMine;
    private SpawnPool _spawnPool;

    public void SetInfo(SpecialDungeonRewardTable.SpecialDungeonRewardData row, bool isMyStep)
    {
        _textStep.Text = row.step.ToCount();
        _textScore.Text = $"{row.target_score.ToCount()} {StringId.OR_BETTER}";
        _objectMine.SetActive(isMyStep);
        _spawnPool.ShowRewards(row.reward_list);
    }
}
