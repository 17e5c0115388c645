/*
 * Runs the window of the player's grade, with one tab for the trials and one for the traits, above
 * which the present grade is described. Open and each change of tab end in RefreshWindow, which
 * fills the trial slots from the grade table, takes the deck index from the player's data and has
 * the trait half redraw itself. Changing the tab or closing stops an automatic run; closing also
 * settles what the dirty flags hold. A challenge leaves for battle through Battles.Enter.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The grade of the player: trials lead from one to the next, and each opens a trait that can be rolled anew.</summary>
public sealed partial class UiGrowthRankUpWindow : UiPopupWindow, IFullScreen, IAddToEscape, ITutorialChangeTabWindow, IDontForcedQuit
{
    /// <summary>What the window shows.</summary>
    public enum TAB_TYPE
    {
        RANK, TRAIT, MAX,
    }

    /// <summary>
    /// Grade 1 has no slot, so a grade's slot is the grade minus 2; the trait slots count the same
    /// way.
    /// </summary>
    private const int FirstRank = 2;
    private const float FlagSeconds = 0.8f;
    private const float FlagWay = 0.8f;   // of its height

    private static readonly Vector3 chosenTab = new(1.04f, 1.1f, 1);

    private readonly UiGrowthRankSlot[] _rankSlots = new UiGrowthRankSlot[8];
    private UiBaseMenuTab _menuTab;
    private Image _imageRank;
    private Image _imageIcon;
    private RichText _textDesc;
    private UiTransform _objectFlag;
    private SceneObject _objectRankInfo;
    private SceneObject _objectNoRank;
    private SceneObject _scrollRank;
    private SceneObject _scrollTrait;
    private SceneObject _ratioButton;
    private TAB_TYPE _currentTabType;

    public override void Open()
    {
        base.Open();
        OnClickTab((int)_currentTabType);
        PlayFlagEffect();
        // Finds its slot by the Index that the refresh within OnClickTab has given, so it can't
        // come earlier.
        ShowNextTrial();
    }

    public override void Quit()
    {
        _roller.Stop();
        // Reads the locks from the slots on screen, so it comes before the window is closed.
        CheckDirtyStat();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        // The first row is passed over, as the slots begin at grade 2. Eight slots hold grades 2
        // to 9; a grade of 10 would need slot 8, and the loop ends there, which relies on rows in
        // rising order.
        foreach (var row in TableManager.Instance.PlayerGradeTableData.Infos.Skip(1))
        {
            if (!_rankSlots.IsValid(row.grade - FirstRank))
                break;
            _rankSlots[row.grade - FirstRank].Initialize(row.grade, OnClickChallenge);
        }
        // Decks count from 1, so a stored index below that shows the first. It must be set before
        // UpdateTraits, which fills the slots from this deck.
        _traitDeckIndex = Math.Max(1, player.trait_deck_idx);
        UpdateTraits();
        RefreshRankInfo(player.grade);
        // After UpdateTraits, since the price is worked out from the locks that the slots show.
        UpdateRerollCost();
    }

    public void OnClickTab(int index)
    {
        OpenTabWindow((TAB_TYPE)index);
        for (var i = 0; i < _menuTab.ButtonNum; i++)
            _menuTab.GetButton(i)!.Owner.Transform.LocalScale = i == index ? chosenTab : Vector3.One;
        Layout.RebuildNow(_menuTab.Owner.Ui);
    }

    public void OpenTabWindow(TAB_TYPE tabType)
    {
        _currentTabType = tabType;
        // The run doesn't go on behind another tab; choosing the same tab again stops it too.
        _roller.Stop();
        _scrollRank.SetActive(tabType == TAB_TYPE.RANK);
        _scrollTrait.SetActive(tabType == TAB_TYPE.TRAIT);
        _ratioButton.SetActive(tabType == TAB_TYPE.TRAIT);
        _menuTab.SetMenuTab((int)tabType);
        RefreshWindow();
    }

    /// <summary>To the trials.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx)
    {
        OnClickTab((int)TAB_TYPE.RANK);
        ShowNextTrial();
    }

    /// <summary>The trial of a grade begins at once.</summary>
    public void OnClickChallenge(int grade)
    {
        // From a raid, an arena or an open stage result no trial starts; the player only gets a
        // message.
        if (GM.IsWorld<EntityRaidWorld>() || GM.IsWorld<EntityArenaWorld>() || UiUtil.IsOpenedStageResultWindow())
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
            return;
        }
        if (TableManager.Instance.PlayerGradeTableData.FindData(grade) is { } row)
            Battles.Enter(BATTLE_TYPE.PLAYER_GRADE, row.clear_stage_idx, DECK_TYPE.IDLE);
    }

    private void RefreshRankInfo(int grade)
    {
        _objectRankInfo.SetActive(grade > 1);
        _objectNoRank.SetActive(grade <= 1);
        _imageIcon.Owner.SetActive(grade > 1);
        if (grade <= 1)
            return;
        var row = TableManager.Instance.PlayerGradeTableData.FindData(grade);
        // Only the first stat of the grade is shown; a missing row or an empty list gives a dash.
        _textDesc.Text = row?.stat_list is [var stat, ..] ? stat.ToNoticeableText(1, default, 1) : "-";
        if (row is null)
            return;
        _imageRank.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.text_name);
        _imageIcon.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
    }

    /// <summary>Grades that were reached long ago stand above it.</summary>
    private void ShowNextTrial()
    {
        // Without player data the grade counts as 1, so 2 is next. Past the last slot nothing
        // matches, and the list stays where it is.
        var next = (UserManager.Instance.PlayerData?.grade ?? 1) + 1;
        if (Array.Find(_rankSlots, slot => slot.Index == next) is not { } trial || trial.Owner.GetAbove<ScrollView>() is not { } list)
            return;
        // The layout is brought up to date first, so that centring works with the present places
        // of the slots.
        Layout.RebuildNow(Owner.Ui);
        list.Center(trial.Owner.Ui);
    }

    /// <summary>The banner of the present grade sinks into its place.</summary>
    private void PlayFlagEffect()
    {
        // Ends a movement left from an earlier opening, which would pull at the banner together
        // with the new one.
        Tweens.Kill(_objectFlag);
        // Starts above its place by 0.8 of its height: a banner 200 high sinks from 160 to 0.
        _objectFlag.AnchoredPosition = new(0, _objectFlag.Height * FlagWay);
        _objectFlag.MoveAnchoredY(0, FlagSeconds).SetEase(Ease.OutExpo);
    }
}
