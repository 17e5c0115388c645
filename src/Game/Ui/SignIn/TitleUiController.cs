namespace Quellmoor.Game;

/// <summary>The windows that belong to the title alone, made when they are first needed.</summary>
public sealed class TitleUiController : Component
{
    private UiTitleIntroController? _uiTitleIntroController;

    public UiTitleIntroController? UiTitleIntroController => GetWindow(ref _uiTitleIntroController, Owner);

    private static T? GetWindow<T>(ref T? field, SceneObject parent) where T : UiBaseWindow =>
        field.IsAlive() ? field : field = UIManager.Instance.FindOrCreate(typeof(T).Name, parent) as T;
}
