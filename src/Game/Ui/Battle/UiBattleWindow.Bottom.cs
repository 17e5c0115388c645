using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The row above the menu at the foot, the menu itself, and where the field of the battle ends.</summary>
public sealed partial class UiBattleWindow
{
    private static readonly Vector2 NonStageAnchorPos = new(0, 35);
    private static readonly Vector2 OpenedAnchorPos = new(0, 605);

    private UiTransform _groupBottom;
    private SceneObject _objectDeckGround;
    private SceneObject _groupOptions;

    /// <summary>On the road and in the town; in all other battles.</summary>
    private readonly SceneObject[] _deckPlaces = new SceneObject[2];

    private readonly SceneObject[] _optionPlaces = new SceneObject[2];
    private UiMainBottomBar? _mainBottomBar;

    private static bool IsOnRoad => IsIdleStage || IsIdleBossStage;

    protected override void OnSizeChanged() => PlaceBottom();

    /// <summary>Only the town is high enough for the whole screen.</summary>
    private void PlaceBottom()
    {
        var isWhole = CreateGameType == GAME_TYPE.TOWN;
        // The field is as high as it was drawn; what longer screens have more belongs to the row and the menu.
        var spare = Math.Max(0, Owner.Ui.Height - UiUtil.DEFAULT_SCREEN_HEIGHT);
        _groupBottom.AnchoredPosition = isWhole ? NonStageAnchorPos : OpenedAnchorPos + new Vector2(0, spare);
        _objectDeckGround.SetActive(!isWhole);
        var place = isWhole || IsOnRoad ? 0 : 1;
        _canvasGroupDeck.SetParent(_deckPlaces[place], keepWorldPlace: false);
        _groupOptions.SetParent(_optionPlaces[place], keepWorldPlace: false);
        CameraEffectController.Instance.SetCameraBottomByRectTransform(isWhole ? null : _groupBottom, 1, noRealCull: false);
    }

    /// <summary>The menu belongs to the road. What the player had open there before the last battle comes back with it.</summary>
    private void OpenBottomBar()
    {
        _mainBottomBar = UiUtil.MainUiController?.GetWindow<UiMainBottomBar>();
        if (_mainBottomBar is null || !IsOnRoad || _mainBottomBar.IsOpen(isSelf: true))
            return;
        _mainBottomBar.Open();
        _mainBottomBar.LoadCurrentWindow();
        foreach (var window in UIManager.Instance.PopPrevOpenedWindows())
            window.Open();
    }

    /// <summary>In place of the one that the menu shows now.</summary>
    private void OpenInBar(string name)
    {
        if (_mainBottomBar is not { } bar || !bar.IsOpen(isSelf: true))
            Open(name);
        else if (UIManager.Instance.FindToOpen(name) is { } window)
            bar.OpenCurrentWindow(window);
    }
}
