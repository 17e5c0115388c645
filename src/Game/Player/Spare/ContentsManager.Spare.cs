/*
 * Compares stages with the best main one, names them, and passes day listeners to a shared
 * delegate.
 */
namespace Quellmoor.Game;

public sealed partial class ContentsManager
{
    public bool IsAvailable(int stageIdx) => _bestMainStageIdx >= stageIdx;

    public static string GetStageName(int stageIdx) => TableManager.Instance.StageTableData.FindData(stageIdx)?.GetStageName() ?? "";

    public void AddPassUserDayEvent(OnPassedUserDay ev) => _passedUserDayEvents += ev;

    /// <summary>
    /// Needs a delegate equal to the one added.
    /// </summary>
    public void RemovePassUserDayEvent(OnPassedUserDay ev) => _passedUserDayEvents -= ev;
}
