using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The row above the menu at the foot, and where the field of the battle ends.</summary>
public sealed partial class UiBattleWindow
{
    private static readonly Vector2 NonStageAnchorPos = new(0, 35);
    private static readonly Vector2 OpenedAnchorPos = new(0, 605);

    private UiTransform _groupBottom;
    private SceneObject _objectDeckGround;

    protected override void OnSizeChanged() => PlaceBottom();

    /// <summary>Only the town is high enough for the whole screen.</summary>
    private void PlaceBottom()
    {
        var isWhole = CreateGameType == GAME_TYPE.TOWN;
        // The field is as high as it was drawn; what longer screens have more belongs to the row and the menu.
        var spare = Math.Max(0, Owner.Ui.Height - UiUtil.DEFAULT_SCREEN_HEIGHT);
        _groupBottom.AnchoredPosition = isWhole ? NonStageAnchorPos : OpenedAnchorPos + new Vector2(0, spare);
        _objectDeckGround.SetActive(!isWhole);
        CameraEffectController.Instance.SetCameraBottomByRectTransform(isWhole ? null : _groupBottom, 1, noRealCull: false);
    }

    /// <summary>The menu, with the window that was open in it before this battle.</summary>
    private static void OpenBottomBar()
    {
        if (UiUtil.MainUiController is not { } windows)
            return;
        windows.PreloadWindows();
        if (windows.GetWindow<UiMainBottomBar>() is not { } bar)
            return;
        bar.Open();
        bar.LoadCurrentWindow();
    }
}
