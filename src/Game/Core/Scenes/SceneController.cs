namespace Quellmoor.Game;

/// <summary>Knows which scene runs and which ran before it.</summary>
public static partial class SceneController
{
    /// <summary>The scenes by name.</summary>
    public enum SCENE_TYPE
    {
        IntroScene, TitleScene, MainScene, RefreshScene, MAX,
    }

    public static BaseSceneManager? CurrentScene
    {
        get => field.IsAlive() ? field : null;
        set;
    }

    public static SCENE_TYPE CurrentSceneType { get; private set; } = SCENE_TYPE.MAX;

    public static SCENE_TYPE PreviousSceneType { get; private set; } = SCENE_TYPE.MAX;

    /// <summary>The title, in its own scene.</summary>
    public static TitleSceneManager? TitleSceneManager => CurrentSceneType == SCENE_TYPE.TitleScene ? CurrentScene as TitleSceneManager : null;

    public static MainSceneManager? MainSceneManager => CurrentSceneType == SCENE_TYPE.MainScene ? CurrentScene as MainSceneManager : null;

    public static void SetSceneType(SCENE_TYPE type)
    {
        if (type != CurrentSceneType)
        {
            PreviousSceneType = CurrentSceneType;
            CurrentSceneType = type;
        }
    }

    /// <summary>Popups close, and the windows of this scene are forgotten.</summary>
    public static SceneLoad LoadScene(SCENE_TYPE type)
    {
        UIManager.Instance.QuitAllPopupWindow();
        UIManager.Instance.ClearUIManager();
        return Scenes.Load(type.ToString());
    }

    /// <summary>Says of what the scenes are made; the first one begins at the next frame.</summary>
    public static void Begin(SCENE_TYPE first = SCENE_TYPE.IntroScene)
    {
        // The first windows already hold texts.
        LocalizeManager.CreateInstance();
        Register(SCENE_TYPE.IntroScene, static () => new SceneObject(nameof(IntroSceneManager)).Add<IntroSceneManager>());
        Register(SCENE_TYPE.TitleScene, TitleSceneManager.Make);
        Register(SCENE_TYPE.MainScene, MainSceneManager.Make);
        Register(SCENE_TYPE.RefreshScene, static () => new SceneObject(nameof(RefreshScene)).Add<RefreshScene>());
        LoadScene(first);
    }

    private static void Register(SCENE_TYPE type, Action make) => Scenes.Register(type.ToString(), make);
}
