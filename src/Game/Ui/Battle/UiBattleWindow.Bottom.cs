using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The row above the menu at the foot, the menu itself, and where the field of the battle ends.</summary>
public sealed partial class UiBattleWindow
{
    private static readonly Vector2 NonStageAnchorPos = new(0, 35);
    private static readonly Vector2 FoldedAnchorPos = new(0, 260);
    private static readonly Vector2 OpenedAnchorPos = new(0, 605);

    /// <summary>As high as landscapes are drawn. What longer screens have more belongs to the row and the menu.</summary>
    private const float LowField = 1080;

    private const float HighField = 1440;

    private UiTransform _groupBottom;
    private SceneObject _objectDeckGround;
    private SceneObject _groupOptions;
    private SceneObject[] _groupHideEquip;
    private Image _imageFold;

    /// <summary>On the road and in the town; in all other battles.</summary>
    private readonly SceneObject[] _deckPlaces = new SceneObject[2];

    private readonly SceneObject[] _optionPlaces = new SceneObject[2];
    private UiMainBottomBar? _mainBottomBar;

    private static bool IsOnRoad => IsIdleStage || IsIdleBossStage;

    /// <summary>Less of the menu, more of the battle; the choice is kept.</summary>
    public void OnClickHideEquipment()
    {
        GameOptionUtil.HideEquipUI = _mainBottomBar?.IsFolded == false;
        PlaceBottom();
    }

    protected override void OnSizeChanged() => PlaceBottom();

    /// <summary>Only the town is high enough for the whole screen. Off the road there is no menu: the row lies as low as above a folded one.</summary>
    public void PlaceBottom()
    {
        var isWhole = CreateGameType == GAME_TYPE.TOWN;
        var isFolded = IsOnRoad && GameOptionUtil.HideEquipUI;
        var place = isWhole || IsOnRoad ? 0 : 1;
        var isLow = (isFolded && _mainBottomBar?.IsGrowthOpen != true) || place == 1;
        var lowest = isWhole ? NonStageAnchorPos : isLow ? FoldedAnchorPos : OpenedAnchorPos;
        var spare = isWhole ? 0 : Owner.Ui.Height - lowest.Y - _groupBottom.Height - (isLow ? HighField : LowField);
        _groupBottom.AnchoredPosition = lowest + new Vector2(0, Math.Max(0, spare));
        _objectDeckGround.SetActive(!isWhole);
        if (_mainBottomBar is { } bar && bar.IsFolded != isFolded)
            bar.SetFolded(isFolded);
        _imageFold.Owner.Transform.LocalRotation = new Vector3(isFolded ? 180 : 0, 0, 0);
        foreach (var part in _groupHideEquip)
            part.SetActive(IsOnRoad);
        _canvasGroupDeck.SetParent(_deckPlaces[place], keepWorldPlace: false);
        _groupOptions.SetParent(_optionPlaces[place], keepWorldPlace: false);
        CameraEffectController.Instance.SetCameraBottomByRectTransform(isWhole ? null : _groupBottom, 1, noRealCull: false);
    }

    /// <summary>The menu belongs to the road. What the player had open there before the last battle comes back with it.</summary>
    private void OpenBottomBar()
    {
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
