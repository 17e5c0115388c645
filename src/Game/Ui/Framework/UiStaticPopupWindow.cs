namespace Quellmoor.Game;

/// <summary>A window that exists once, lies above every scene and outlives them all. It is made when it is first needed.</summary>
public abstract partial class UiStaticPopupWindow<T> : UiPopupWindow, IStaticWindow where T : UiStaticPopupWindow<T>
{
    private static T? _instance;

    /// <summary>None, with a line in the log, when it has no template.</summary>
    public static T? Instance => _instance.IsAlive()
        ? _instance
        : _instance = UIManager.Instance.FindOrCreate(typeof(T).Name, UiUtil.GetUiStaticCanvas()) as T;

    /// <summary>Without making it.</summary>
    public static bool IsOpened => IsInstance() && _instance!.IsOpen(false);

    /// <summary>Whether it was made already.</summary>
    public static bool IsInstance() => _instance.IsAlive();

    /// <summary>Made before it is needed, it opens without a pause.</summary>
    public void Preload() => _instance = IsInstance() ? _instance : (T)this;

    /// <summary>The newest lies on top, whichever was made first.</summary>
    public override void Open()
    {
        base.Open();
        Owner.MoveToFront();
    }
}

/// <summary>Stays when a scene ends.</summary>
public interface IStaticWindow;
