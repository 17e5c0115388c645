/*
 * Fills one row of a ranking board from a rank record, a player's overview and the build behind
 * the row, each of which may be null. RefreshSlot writes the place, the score, the overview and
 * the detail in turn; RefreshMySlot makes a rank record for the local player and takes the same
 * path. The raw score becomes text by way of the board's type, often as the name of the stage that
 * carries that score. A click on the detail opens a popup with the stored build, whose heroes
 * travel through static fields of UiHeroInfoDisplayer.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Somebody's place on a board: how far they came, and with whom.</summary>
public class UiRankSlot : UiBaseReuseSlot
{
    private const string Stranger = "User";

    /// <summary>
    /// A field and not a constant, so a derived row can put another text id here. Its text stands
    /// for a missing record, a zero score and a score that belongs to no stage.
    /// </summary>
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
        // The type goes into the record because ScoreOf reads it back from there to choose the
        // wording.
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
        // These two lists are filled only for the length of this call: before the popup opens and
        // initializes, and back to null right after, so later readers do not meet another player's
        // heroes.
        UiHeroInfoDisplayer.CurrentBagDatas = Extensions.ToHeroDatas(GameUtil.ParsePlayerParamLists(build.hero_list));
        UiHeroInfoDisplayer.CurrentHeroEquipDatas = Extensions.ToHeroEquipDatas(GameUtil.ParsePlayerParamLists(build.hero_equip_list));
        UIManager.Instance.OpenWindow<UiRankDetailPopupWindow>()?.Initialize(playerName, build.hero_deck);
        UiHeroInfoDisplayer.CurrentBagDatas = null;
        UiHeroInfoDisplayer.CurrentHeroEquipDatas = null;
    }

    protected void SetRank(int rank)
    {
        // The place is drawn only where the row has both the medal and the text; a row that lacks
        // either leaves it out.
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
        // Without an overview the left side is null and does not match the player's id, so the
        // mark for the own row is hidden.
        _objectMine?.SetActive(overviewData?.pid == UserManager.Instance.Pid);
    }

    /// <summary>For whoever is no player.</summary>
    protected void SetName(string name, bool isMine)
    {
        _textName.Text = name;
        // The row is reused, so the level of the player shown before has to be wiped.
        _textLevel.Text = "";
        _objectMine?.SetActive(isMine);
        _objectDetail?.SetActive(false);
    }

    protected void SetDetail(NetRankDetailInfo? detailData)
    {
        _objectDetail?.SetActive(detailData is not null);
        _detailData = detailData ?? _detailData;
    }

    /// <summary>In the words of its board: mostly the stage that somebody has reached.</summary>
    private string ScoreOf(NetRankInfoData rankData)
    {
        var type = (RANK_TYPE)rankData.rank_type;
        var score = RankScore.Read(type, rankData.score);
        // Zero is caught before the type is looked at: a RAID score of 0 gives null and so the
        // default text, not a damage of 0. The time boards cast to long, so their score must fit
        // into it.
        var text = type switch
        {
            _ when score.IsZero => null,
            RANK_TYPE.SP_DEFENCE => score.ToString(CultureInfo.InvariantCulture),
            RANK_TYPE.SANDBAG or RANK_TYPE.RAID => score.ToDamagePrice(),
            RANK_TYPE.RACE or RANK_TYPE.SURVIVAL => UiDamageMeterLadder.ToTime((long)score),
            _ => FindStage(type, score)?.GetStageName(),
        };
        return text ?? LocalizeUtil.GetText(STRING_ID_DEFAULT_SCORE);
    }

    /// <summary>Each dungeon counts its own floors, and the road all stages of its districts.</summary>
    private static StageTable.StageData? FindStage(RANK_TYPE type, BigInteger score)
    {
        // The board's first stage sets the scope. If it is a MAIN stage, the score is sought among
        // all MAIN stages whatever their group; otherwise only in the group of that first stage.
        // An unknown start index or an unmatched score gives null.
        var stages = TableManager.Instance.StageTableData;
        return stages.FindData(UiUtil.GetRankStageStartIndex(type)) is { } first
            ? stages.Infos.Find(stage => stage.rank_score == score && (first.stage_type == STAGE_TYPE.MAIN
                ? stage.stage_type == STAGE_TYPE.MAIN
                : stage.stage_group_idx == first.stage_group_idx))
            : null;
    }
}
