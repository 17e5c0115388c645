namespace Quellmoor.Game;

/// <summary>Gifts for so many missions done.</summary>
public sealed class UiTutorialCountPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private Slider _slider;
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[6];
    private readonly SceneObject[] _objectRewarded = new SceneObject[6];
    private Button _buttonReceive;

    private static List<TutorialCountRewardTable.TutorialCountRewardData> Rows => TableManager.Instance.TutorialCountRewardTable.Infos;

    private static int ReceivedStep => UserManager.Instance.GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT);

    /// <summary>Missions are numbered in tens. Who has done them all has reached every gift.</summary>
    public static int GetTutorialCount()
    {
        var missions = TutorialManager.Instance;
        if (!missions.IsRemainTutorial() || missions.GetTutorialRepeat() > 0)
            return Rows is [.., var last] ? last.tutorial_count : 0;
        return Math.Max(0, missions.GetTutorialIdx() / GameUtil.NumbersOfMission - 1);
    }

    /// <summary>The highest one that was reached and not yet received: it brings those below it too. 0 when there is none.</summary>
    public static int GetReceiveRewardStep()
    {
        var received = ReceivedStep;
        var count = GetTutorialCount();
        return Rows.FindLast(row => row.step > received && row.tutorial_count <= count)?.step ?? 0;
    }

    public static bool IsExistGetReward() => GetReceiveRewardStep() > 0;

    public override void Open()
    {
        base.Open();
        _slider.Value = GetTutorialCount();
        var received = ReceivedStep;
        for (var i = 0; i < Math.Min(Rows.Count, _rewardSlots.Length); i++)
        {
            _rewardSlots[i].SetRewardSlot(Rows[i].reward_list[0]);
            _objectRewarded[i].SetActive(received >= Rows[i].step);
        }
        _buttonReceive.Interactable = IsExistGetReward();
    }

    public void OnClickReceive()
    {
        OnlineManager.Instance.SendReceiveTutorialCountReward(GetReceiveRewardStep());
        Quit();
    }
}
