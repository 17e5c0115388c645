namespace Quellmoor.Game;

/// <summary>Locks the screen's rotation, and tells who wants to know when the screen turns or becomes that of another kind of device.</summary>
public sealed class OrientationManager : MonoSingleton<OrientationManager>
{
    /// <summary>What of the rotation is locked.</summary>
    public enum ORIENTATION_STATE
    {
        AUTO, PORTRAIT_LOCK, LANDSCAPE_LOCK, MAX,
    }

    private ScreenOrientation _currentOrientation;
    private bool _isPhone;

    public event Action? OnChangeOrientation;

    public ORIENTATION_STATE State { get; private set; }

    public static bool IsTablet => Display.IsTablet;

    public static bool IsPhone => !IsTablet;

    public static bool IsLandscape => GetOrientation() == ScreenOrientation.Landscape;

    public static bool IsPortrait => !IsLandscape;

    public static ScreenOrientation GetOrientation() => Display.Orientation;

    /// <summary>From any lock to free, from there to a lock of what the screen is now.</summary>
    public void ChangeOrientationState() => Lock(
        State != ORIENTATION_STATE.AUTO ? ORIENTATION_STATE.AUTO
        : IsLandscape ? ORIENTATION_STATE.LANDSCAPE_LOCK
        : ORIENTATION_STATE.PORTRAIT_LOCK);

    protected override void OnCreated()
    {
        Remember();
        Lock(ORIENTATION_STATE.LANDSCAPE_LOCK);
    }

    protected override void OnLateFrame()
    {
        if (GetOrientation() == _currentOrientation && IsPhone == _isPhone)
            return;
        OnChangeOrientation?.Invoke();
        Remember();
    }

    private void Remember() => (_currentOrientation, _isPhone) = (GetOrientation(), IsPhone);

    private void Lock(ORIENTATION_STATE state)
    {
        State = state;
        Device.RotationLock = state switch
        {
            ORIENTATION_STATE.PORTRAIT_LOCK => RotationLock.Portrait,
            ORIENTATION_STATE.LANDSCAPE_LOCK => RotationLock.Landscape,
            _ => RotationLock.Free,
        };
    }
}
