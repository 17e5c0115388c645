using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Lies above everything and sparkles where the player touches the screen, and where something was improved. A ring turns where a touch waits for the
/// server.
/// </summary>
public sealed class UiTouchFeedBackWindow : UiStaticPopupWindow<UiTouchFeedBackWindow>, IDontForcedQuit
{
    private const int EFFECT_LIMIT_COUNT = 5;
    private const float RewardRestSeconds = 0.15f;
    private const float SamePlace = 1e-5f;   // in pixels
    private const string RewardAnimation = "idle0";

    /// <summary>Nobody wonders for longer whether a press was felt.</summary>
    private const float QuietSeconds = 2;

    /// <summary>Some windows gather presses before they ask the server.</summary>
    private const float GatherSeconds = 1;

    private SkeletonView _spineTouch;
    private SkeletonView _spineReward;
    private SkeletonView _spineWaiting;
    private List<string> _spineAnimations = [];
    private int _maxEffectCount = 1;
    private readonly List<SkeletonView> _spineEffects = [];
    private int _effectIndex;
    private bool _enabled;
    private double _lastTouch;
    private uint _askedBefore;

    private static NetManager? Net => NetManager.IsNull() ? null : NetManager.Instance;

    /// <summary>The sparkle of touches; that of rewards always plays.</summary>
    public void SetTouchEffectEnabled(bool enabled) => _enabled = enabled;

    /// <summary>At a place on the screen, in pixels. Asked for twice at once it plays once.</summary>
    public void PlayRewardEffect(float x, float y, float scale)
    {
        var place = new Vector3(x, y, 0);
        var isThere = Vector3.Distance(_spineReward.Owner.Transform.Position, place) < SamePlace;
        if (isThere && _spineReward.Owner.ActiveSelf && _spineReward.State?.Current is { Time: < RewardRestSeconds })
            return;
        _spineReward.Owner.Transform.LocalScale = new Vector3(scale, scale, 1);
        Play(_spineReward, RewardAnimation, place);
    }

    protected override void OnCreated()
    {
        _spineEffects.Add(_spineTouch);
        for (var i = 1; i < Math.Min(_maxEffectCount, EFFECT_LIMIT_COUNT); i++)
            _spineEffects.Add(_spineTouch.Owner.Copy(Owner)!.Get<SkeletonView>()!);
        foreach (var effect in _spineEffects)
            effect.Owner.SetActive(false);
        _spineReward.Owner.SetActive(false);
        _spineWaiting.Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        ShowWaiting();
        // A second finger does nothing while the first is down; a quick one begins and ends in one frame.
        if (!_enabled || !Input.PointerWentDown || Input.Touches[0] is not { Phase: TouchPhase.Began or TouchPhase.Ended } touch)
            return;
        _spineWaiting.Owner.Transform.Position = new Vector3(touch.Position, 0);
        (_lastTouch, _askedBefore) = (Clock.SinceStart, Net?.SentCount ?? 0);
        Play(_spineEffects[_effectIndex], Dice.Views.Pick(_spineAnimations), new Vector3(touch.Position, 0));
        _effectIndex = (_effectIndex + 1) % _spineEffects.Count;
    }

    private void ShowWaiting()
    {
        var isWaiting = Net is { Silence: > QuietSeconds } net
            && net.SentCount != _askedBefore && _lastTouch > Clock.SinceStart - net.Silence - GatherSeconds;
        if (isWaiting != _spineWaiting.Owner.ActiveSelf)
            Owner.MoveToFront();
        _spineWaiting.Owner.SetActive(isWaiting);
    }

    private void Play(SkeletonView effect, string animation, Vector3 place)
    {
        Owner.MoveToFront();   // other windows have opened since
        effect.Owner.Transform.Position = place;
        var entry = effect.Play(animation, loops: false);
        effect.Owner.SetActive(entry is not null);
        entry?.Completed += _ => effect.Owner.SetActive(false);
    }
}
