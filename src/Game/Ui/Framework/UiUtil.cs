using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The way to windows and canvases for all other code.</summary>
public static partial class UiUtil
{
    public const int DEFAULT_SCREEN_WIDTH = 1080;
    public const int DEFAULT_SCREEN_HEIGHT = 1920;

    private const int StaticCanvasOrder = 100;

    private static SceneObject? _staticCanvas;

    /// <summary>None outside the main scene.</summary>
    public static MainUiController? MainUiController => SceneController.MainSceneManager?.MainUiController;

    /// <summary>None outside the title.</summary>
    public static TitleUiController? TitleUiController => SceneController.TitleSceneManager?.Owner.Get<TitleUiController>();

    /// <summary>Lies above everything and outlives the scenes.</summary>
    public static SceneObject GetUiStaticCanvas()
    {
        if (_staticCanvas.IsAlive())
            return _staticCanvas;
        _staticCanvas = SceneObject.ForCanvas("StaticCanvas");
        _staticCanvas.SurvivesSceneLoads = true;
        var canvas = _staticCanvas.Add<Canvas>();
        canvas.SortingOrder = StaticCanvasOrder;
        canvas.IsAbovePages = true;
        canvas.ReferenceResolution = new Vector2(DEFAULT_SCREEN_WIDTH, DEFAULT_SCREEN_HEIGHT);
        canvas.Match = 0.5f;
        return _staticCanvas;
    }
}
