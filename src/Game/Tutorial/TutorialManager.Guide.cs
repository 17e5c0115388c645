using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Shows the way to a mission: from the menu through the tabs to the button that it is about. Kinds of missions that need more than the
/// buttons above that one have a script.
/// </summary>
public sealed partial class TutorialManager
{
    private const string Scripts = ABConstants.TutorialScriptableObject;
    private const float AppearSeconds = 0.5f;

    /// <summary>So long the guide shows what cannot be pressed yet, or need not be.</summary>
    private const float ClickWaitSeconds = 1.5f;

    private bool _isClickedTarget;
    private bool _isToggleOnTarget;

    /// <summary>The step under way has shown the player something.</summary>
    private bool _hasShown;

    /// <summary>What the hand has pointed at last.</summary>
    private SceneObject? _shown;

    /// <summary>There is no way on, and the player has read why.</summary>
    private bool _isBlocked;

    static TutorialManager() => AssetKinds.Add(TutorialGuideScript.Read, ".asset");

    private static UiTutorialWindow? Window => UiUtil.MainUiController?.GetWindow<UiTutorialWindow>();

    /// <summary>None when there is no such asset, or when it is something else.</summary>
    public static T? GetTutorialByScriptableObject<T>(string name) where T : DataAsset =>
        ResourceManager.LoadFromFile<T>($"{Scripts}/{name}.asset", Scripts);

    /// <summary>Who is to send Strays back needs no guide.</summary>
    public void StartTutorialGuide()
    {
        if (_currentTutorialTable is not { tutorial_type: not TUTORIAL_TYPE.KILL_MONSTER } mission)
            return;
        UIManager.Instance.QuitAllPopupWindow();
        // Growth stays open through everything else, but it lies on the orb.
        if (mission.target_noti == UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_OPENED)
            UiMainBottomBar.Opened?.CloseGrowthWindow();
        StartRoutine(PlayTutorialGuide(mission.tutorial_type));
    }

    public void SkipTutorialGuide()
    {
        StopRoutines();
        Window?.Quit();
    }

    /// <summary>Whoever asks for the way sees it, or reads why there is none.</summary>
    private IEnumerator PlayTutorialGuide(TUTORIAL_TYPE type)
    {
        _isBlocked = false;
        _shown = null;
        if (GetTutorialByScriptableObject<TutorialGuideScript>($"{type}") is { } script)
        {
            script.Initialize();
            foreach (var node in script.Nodes.TakeWhile(_ => !_isBlocked))
            {
                _hasShown = false;
                yield return Process(node);
            }
        }
        else if (type == TUTORIAL_TYPE.PLAYER_LEVEL)
            Block(StringId.STRAYS_BRING_EXPERIENCE);
        else if (_currentTutorialTable is { } mission)
            yield return FollowButtons(mission.target_noti);
        if (!_hasShown && !_isBlocked)
            Block(StringId.NO_WAY_NOW);
        Window?.Quit();
    }

    private void Block(string reason)
    {
        _isBlocked = true;
        UiUtil.SetSimpleMessage(reason);
    }

    /// <summary>What can be seen already needs no way there.</summary>
    private IEnumerator FollowButtons(UI_NOTIFICATION_TYPE goal)
    {
        var ways = TableManager.Instance.NotificationTableData.FindData(goal) is { } row
            ? new[] { row.great_grandparent_type, row.grandparent_type, row.parent_type, goal }
            : [goal];
        var seen = Array.FindLastIndex(ways, static way => FindVisible(way) is not null);
        if (seen < 0 && !UiBattleWindow.IsIdleStage)
        {
            // Some buttons make room for the clock of a fight.
            Block(StringId.AFTER_THE_FIGHT);
            yield break;
        }
        foreach (var way in ways[Math.Max(0, seen)..].Where(way => way != UI_NOTIFICATION_TYPE.NONE && !_isBlocked))
        {
            _hasShown = false;
            yield return Uncover(way);
            if (FindVisible(way) is { } target)
                yield return ProcessWaitNotify(target, 0);
        }
    }

    /// <summary>
    /// What the player has folded away comes back, and a window may open with this very frame. Where it still shows what he looked at last, it
    /// turns to what the mission is about.
    /// </summary>
    private IEnumerator Uncover(UI_NOTIFICATION_TYPE type)
    {
        if (FindVisible(type) is null)
        {
            NotificationManager.Instance.FindTarget(type)?.Owner.GetAbove<UiTweenWindowLoading>()?.Unfold();
            yield return Wait.Seconds(AppearSeconds);
        }
        if (FindVisible(type) is { } seen && CanBePressed(seen))
            yield break;
        if (NotificationManager.Instance.FindTarget(type)?.Owner.GetAbove<ITutorialChangeTabWindow>() is { } window && window.IsOpen(isSelf: false))
            window.TutorialChangeTab(CurrenTargetIdx, 0);
    }

    private static UiNotifyTarget? FindVisible(UI_NOTIFICATION_TYPE type) => FindAllVisible(type).FirstOrDefault();

    /// <summary>In a list each row has such a button: those that can be pressed come first.</summary>
    private static IEnumerable<UiNotifyTarget> FindAllVisible(UI_NOTIFICATION_TYPE type) => (Array.Find(alike, group => group.Contains(type)) ?? [type])
        .SelectMany(static one => NotificationManager.Instance.FindTargetAll(one) ?? []).Where(static target => target.Owner.ActiveInHierarchy)
        .OrderByDescending(CanBePressed);

    private IEnumerator ProcessWaitNotify(UiNotifyTarget notifyTarget, float waitSeconds)
    {
        if (notifyTarget.NotificationType == UI_NOTIFICATION_TYPE.QUICK_SLOT_BOSS && UiBattleWindow.Instance is { IsReadyBoss: false })
        {
            Block(StringId.SEND_BACK_MORE);
            yield break;
        }
        _isClickedTarget = false;
        var isClosed = waitSeconds == 0 && !CanBePressed(notifyTarget);
        if (isClosed)
            waitSeconds = ClickWaitSeconds;
        if (notifyTarget.NotifyButton is { } button)
            yield return ProcessWaitClick(button, waitSeconds);
        if (notifyTarget.NotifyToggle is { } toggle)
            yield return ProcessWaitOn(toggle, waitSeconds);
        if (!isClosed)
            yield break;
        if (!CanBePressed(notifyTarget))
            Block(notifyTarget.IsLocked ? StringId.LOCKED : CanBePaid(notifyTarget) ? StringId.NOT_YET : StringId.NOT_ENOUGH_COST);
        else if (!_isClickedTarget)
            yield return ProcessWaitNotify(notifyTarget, 0);    // it opened while the hand pointed at it
    }

    /// <summary>Some day it can: then the player knows where it is.</summary>
    private static bool CanBePressed(UiNotifyTarget target) =>
        !target.IsLocked && target.NotifyButton is not ({ Interactable: false } or { IsIdle: true }) && CanBePaid(target);

    private static bool CanBePaid(UiNotifyTarget target) =>
        target.Owner.GetAllBelow<UiCostSlot>().TrueForAll(static price => price.GetCost().IsZero || UserManager.Instance.HasCost(price.GetCost()));

    /// <summary>The click does what it always does; the guide only notices it.</summary>
    private IEnumerator ProcessWaitClick(Button? targetButton, float waitSeconds)
    {
        if (targetButton is null)
            yield break;
        yield return WaitUntilShown(targetButton);
        if (!targetButton.Owner.ActiveInHierarchy)
        {
            Log.Info($"TutorialManager.ProcessWaitClick() Inactive: {targetButton.Owner.Name}");
            yield break;
        }
        _isClickedTarget = false;
        var click = targetButton.Click;
        click.Add(OnClickTarget);
        try
        {
            for (var wait = Show(targetButton, waitSeconds); !_isClickedTarget && wait.GoesOn();)
            {
                yield return Wait.EndOfFrame;
                // A lock that comes or goes puts another event in its place.
                if (click == targetButton.Click)
                    continue;
                click.Remove(OnClickTarget);
                click = targetButton.Click;
                click.Add(OnClickTarget);
            }
        }
        finally
        {
            click.Remove(OnClickTarget);
        }
        Window?.RemoveTarget();
    }

    private IEnumerator ProcessWaitOn(Toggle targetToggle, float waitSeconds)
    {
        yield return WaitUntilShown(targetToggle);
        if (!targetToggle.Owner.ActiveInHierarchy)
        {
            Log.Info($"TutorialManager.ProcessWaitOn() Inactive: {targetToggle.Owner.Name}");
            yield break;
        }
        if (targetToggle.IsOn)
        {
            _hasShown = true;
            yield break;
        }
        _isToggleOnTarget = false;
        var change = targetToggle.Change;
        change.Add(OnValueChanged);
        try
        {
            for (var wait = Show(targetToggle, waitSeconds); !_isToggleOnTarget && wait.GoesOn();)
                yield return Wait.EndOfFrame;
        }
        finally
        {
            change.Remove(OnValueChanged);
        }
        Window?.RemoveTarget();
    }

    private static IEnumerator WaitUntilShown(Component control)
    {
        if (!control.Owner.ActiveInHierarchy)
            yield return Wait.Seconds(AppearSeconds);
    }

    private Showing Show(Component control, float seconds)
    {
        _hasShown = true;
        _shown = control.Owner;
        Window?.SetTarget(control.Owner.Ui);
        return new Showing(control, seconds > 0 ? Clock.Now + seconds : double.PositiveInfinity);
    }

    /// <summary>The hand rests on a control until its time is over or the control is gone.</summary>
    private readonly record struct Showing(Component Control, double End)
    {
        public bool GoesOn() => Clock.Now < End && Control.IsAlive() && Control.Owner.ActiveInHierarchy;
    }

    private void OnClickTarget() => _isClickedTarget = true;

    private void OnValueChanged(bool value) => _isToggleOnTarget = value;
}
