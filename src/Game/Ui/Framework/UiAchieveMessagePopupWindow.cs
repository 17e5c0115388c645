namespace Quellmoor.Game;

/// <summary>Tells in one line what the player has just reached. During a summon it would tell who comes: then it waits.</summary>
public sealed class UiAchieveMessagePopupWindow : UiBannerPopupWindow
{
    private static readonly List<string> _waiting = [];

    private RichText _textMessage;
    private SceneObject _roomForClock;

    protected override bool HasNext =>
        _waiting.Count > 0 && UIManager.Instance.FindOpenedWindow<UiGachaRewardPopupWindow>() is not { IsShowing: true };

    public static void AddAchieveQueue(string text) => _waiting.Add(text);

    /// <summary>What one player has reached is no news for the next.</summary>
    public static void ForgetQueue() => _waiting.Clear();

    /// <summary>What is being told is told again later, from the beginning.</summary>
    public void PutOff()
    {
        if (!IsOpen(isSelf: true))
            return;
        _waiting.Insert(0, _textMessage.Text);
        Quit();
    }

    /// <summary>It gives way to a clock that comes, and does not leap when one goes.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (UiBattleWindow.Instance is { HasClock: true })
            _roomForClock.SetActive(true);
    }

    protected override void ShowNext()
    {
        _roomForClock.SetActive(UiBattleWindow.Instance is { HasClock: true });
        _textMessage.Text = _waiting[0];
        _waiting.RemoveAt(0);
    }
}
