using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Somebody's place on a board: how far they came, and with whom.</summary>
public class UiRankSlot : UiBaseReuseSlot
{
    private const string Stranger = "User";

    /// <summary>The end of a score only decides between equals.</summary>
    private const int DigitsBetweenEquals = 9;

    protected int STRING_ID_DEFAULT_SCORE = 11187;

    private Image? _imageMedal;
    private RichText? _textRank;
    protected Image _imagePortrait;
    protected RichText _textScore;
    private Image _imageBorder;
    private RichText _textName;
    private RichText _textLevel;
    private SceneObject? _objectMine;
    private SceneObject? _objectDetail;
    private NetRankDetailInfo? _detailData;

    public void RefreshSlot(NetRankInfoData? rankData, NetPlayerOverviewData? overviewData, NetRankDetailInfo? detailData)
    {
        SetRank(rankData?.rank ?? 0);
        _textScore.Text = rankData is null ? LocalizeUtil.GetText(STRING_ID_DEFAULT_SCORE) : ScoreOf(rankData);
        SetOverview(overviewData);
        SetDetail(detailData);
    }

    /// <summary>The player's own row. Its board does not say with whom they fight.</summary>
    public void RefreshMySlot(RANK_TYPE type, RankInfo info)
    {
        var mine = new NetRankInfoData { pid = UserManager.Instance.Pid, rank = info.rank, score = info.score, rank_type = (int)type };
        RefreshSlot(mine, UserManager.Instance.OverviewData, null);
    }

    public void OnClickDetail()
    {
        if (_detailData is not null)
            ShowDetail(_textName.Text, _detailData);
    }

    /// <summary>The cards show that player's heroes, not those of the one who looks.</summary>
    public static void ShowDetail(string playerName, NetPlayerBuild build)
    {
        UiHeroInfoDisplayer.CurrentBagDatas = Extensions.ToHeroDatas(GameUtil.ParsePlayerParamLists(build.hero_list));
        UiHeroInfoDisplayer.CurrentHeroEquipDatas = Extensions.ToHeroEquipDatas(GameUtil.ParsePlayerParamLists(build.hero_equip_list));
        UIManager.Instance.OpenWindow<UiRankDetailPopupWindow>()?.Initialize(playerName, build.hero_deck);
        UiHeroInfoDisplayer.CurrentBagDatas = null;
        UiHeroInfoDisplayer.CurrentHeroEquipDatas = null;
    }

    protected void SetRank(int rank)
    {
        if (_textRank is not null && _imageMedal is not null)
            UiUtil.ShowPlace(_imageMedal, _textRank, rank);
    }

    protected void SetOverview(NetPlayerOverviewData? overviewData)
    {
        if (overviewData is not null)
        {
            _imagePortrait.Sprite = UiUtil.FindPortraitSprite(overviewData.portrait_idx);
            _imageBorder.Sprite = UiUtil.FindBorderSprite(overviewData.border_idx);
        }
        _textName.Text = overviewData?.name ?? Stranger;
        _textLevel.Text = $"<size=80%>{StringId.LEVEL}</size> {overviewData?.level ?? 0}";
        _objectMine?.SetActive(overviewData?.pid == UserManager.Instance.Pid);
    }

    /// <summary>For whoever is no player.</summary>
    protected void SetName(string name, bool isMine)
    {
        (_textName.Text, _textLevel.Text) = (name, "");
        _objectMine?.SetActive(isMine);
        _objectDetail?.SetActive(false);
    }

    protected void SetDetail(NetRankDetailInfo? detailData)
    {
        _objectDetail?.SetActive(detailData is not null);
        _detailData = detailData ?? _detailData;
    }

    /// <summary>Mostly the stage that somebody has reached.</summary>
    private string ScoreOf(NetRankInfoData rankData)
    {
        var (type, digits) = ((RANK_TYPE)rankData.rank_type, rankData.score);
        if (digits.Length >= DigitsBetweenEquals)
            digits = digits[..^DigitsBetweenEquals];
        if (int.TryParse(digits, CultureInfo.InvariantCulture, out var score) && score != 0)
        {
            if (type == RANK_TYPE.SP_DEFENCE)
                return score.ToString(CultureInfo.InvariantCulture);
            var first = UiUtil.GetRankStageStartIndex(type);
            if (TableManager.Instance.StageTableData.Infos.Find(stage => stage.idx >= first && stage.rank_score == score) is { } reached)
                return reached.GetStageName();
        }
        return LocalizeUtil.GetText(STRING_ID_DEFAULT_SCORE);
    }
}
