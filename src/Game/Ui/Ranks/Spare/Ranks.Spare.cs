/*
 * Hands the chosen ranking to Initialize, which shows or loads its board.
 */
namespace Quellmoor.Game;

public partial class UiRankPopupWindow
{
    public void OnClickMultipleRank(RANK_TYPE type) => Initialize(type);
}
