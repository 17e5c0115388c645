namespace Quellmoor.Game;

/// <summary>Somebody's place on the board of raids: the damage done, and by whom.</summary>
public sealed class UiRaidRankListSlotCtrl : UiRankSlot
{
    private RichText _textPower;

    public void Initialize(NetRankInfoData rankData, NetPlayerOverviewData? overviewData, int leaderHeroIdx)
    {
        SetRank(rankData.rank);
        SetOverview(overviewData);
        _textScore.Text = rankData.score.ToPrice();
        _textPower.Text = (overviewData?.total_atk).ToDamageText();
        _imagePortrait.Sprite = UiUtil.FindIconSpriteByHero(leaderHeroIdx);
    }

    /// <summary>The player's own line.</summary>
    public void Initialize(RankInfo? rankData, NetPlayerOverviewData? overviewData, int leaderHeroIdx) =>
        Initialize(new NetRankInfoData { rank = rankData?.rank ?? 0, score = rankData?.score ?? "" }, overviewData, leaderHeroIdx);
}
