using System.Collections;

namespace Quellmoor.Game;

/// <summary>Shows the way to a mission: from the menu through the tabs to the button that it is about.</summary>
public sealed partial class TutorialManager
{
    private const float AppearSeconds = 0.5f;

    private bool _isClickedTarget;
    private bool _isToggleOnTarget;

    private static UiTutorialWindow? Window => UiUtil.MainUiController?.GetWindow<UiTutorialWindow>();

    /// <summary>Who is to send Strays back needs no guide.</summary>
    public void StartTutorialGuide()
    {
        if (_currentTutorialTable is not { tutorial_type: not TUTORIAL_TYPE.KILL_MONSTER } mission)
            return;
        UIManager.Instance.QuitAllPopupWindow();
        StartRoutine(PlayTutorialGuide(mission.target_noti));
    }

    public void SkipTutorialGuide()
    {
        StopRoutines();
        Window?.Quit();
    }

    /// <summary>What can be seen already needs no way there.</summary>
    private IEnumerator PlayTutorialGuide(UI_NOTIFICATION_TYPE goal)
    {
        var ways = TableManager.Instance.NotificationTableData.FindData(goal) is { } row
            ? new[] { row.great_grandparent_type, row.grandparent_type, row.parent_type, goal }
            : [goal];
        var first = Math.Max(0, Array.FindLastIndex(ways, static way => FindVisible(way) is not null));
        foreach (var way in ways[first..])
        {
            if (way == UI_NOTIFICATION_TYPE.NONE)
                continue;
            if (FindVisible(way) is null)
                yield return Wait.Seconds(AppearSeconds);
            if (FindVisible(way) is not { } target)
                continue;
            if (target.NotifyButton is { } button)
                yield return ProcessWaitClick(button);
            if (target.NotifyToggle is { IsOn: false } toggle)
                yield return ProcessWaitOn(toggle);
        }
        Window?.Quit();
    }

    private static UiNotifyTarget? FindVisible(UI_NOTIFICATION_TYPE type) =>
        NotificationManager.Instance.FindTarget(type) is { Owner.ActiveInHierarchy: true } target ? target : null;

    /// <summary>The click does what it always does; the guide only notices it. A button that goes away is waited for no longer.</summary>
    private IEnumerator ProcessWaitClick(Button button)
    {
        _isClickedTarget = false;
        Window?.SetTarget(button.Owner.Ui);
        button.Click.Add(OnClickTarget);
        while (!_isClickedTarget && button.IsAlive() && button.Owner.ActiveInHierarchy)
            yield return Wait.EndOfFrame;
        button.Click.Remove(OnClickTarget);
        Window?.RemoveTarget();
    }

    private IEnumerator ProcessWaitOn(Toggle toggle)
    {
        _isToggleOnTarget = false;
        Window?.SetTarget(toggle.Owner.Ui);
        toggle.Change.Add(OnValueChanged);
        while (!_isToggleOnTarget && toggle.IsAlive() && toggle.Owner.ActiveInHierarchy)
            yield return Wait.EndOfFrame;
        toggle.Change.Remove(OnValueChanged);
        Window?.RemoveTarget();
    }

    private void OnClickTarget() => _isClickedTarget = true;

    private void OnValueChanged(bool value) => _isToggleOnTarget = value;
}
