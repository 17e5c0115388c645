namespace Quellmoor.Game;

/// <summary>For results that are no damage, and for who stays in the battle.</summary>
public sealed partial class UiGuildBossResultPopupWindow
{
    public void OnClickTouch() => Quit();

    public void SetResultSurvival(string result) => _textReultRank.Text = string.Format(TEXT_FORMAT_GRADE, result);

    public void SetRewards(List<NetRewardInfo> rewards) => _spawnPool.ShowRewards(rewards.ToRewards(isConvertOrbPoint: true));
}
