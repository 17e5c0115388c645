namespace Quellmoor.Game;

/// <summary>A window that exists once, lies above every scene and outlives them all. It is made when it is first needed.</summary>
public abstract class UiStaticPopupWindow<T> : Component where T : UiStaticPopupWindow<T>
{
    private static T? _instance;

    /// <summary>None, with a line in the log, when it has no template.</summary>
    public static T? Instance
    {
        get
        {
            if (_instance.IsAlive())
                return _instance;
            _instance = Templates.Make(typeof(T).Name, UiUtil.GetUiStaticCanvas())?.Get<T>();
            _instance?.Owner.SetActive(false);
            return _instance;
        }
    }

    public static bool IsOpened => _instance.IsAlive() && _instance.IsOpen;

    public bool IsOpen => Owner.ActiveInHierarchy;

    public virtual void Open()
    {
        Owner.SetActive(true);
        Owner.MoveToFront();
    }

    public void OnClickX() => Quit();

    public virtual void Quit() => Owner.SetActive(false);
}
