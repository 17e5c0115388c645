using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The row above the menu at the foot, the menu itself, and where the field of the battle ends.</summary>
public sealed partial class UiBattleWindow
{
    private static readonly Vector2 NonStageAnchorPos = new(0, 35);
    private static readonly Vector2 TeamsAnchorPos = new(0, 200);
    private static readonly Vector2 FoldedAnchorPos = new(0, 260);
    private static readonly Vector2 OpenedAnchorPos = new(0, 605);

    /// <summary>On the road. What longer screens have more belongs to the row and the menu.</summary>
    private const float HighestField = 1440;

    private const float UpperMenuGap = 22;

    /// <summary>What the menu shows beside a fight on a stage.</summary>
    private readonly Canvas[] _menu = new Canvas[5];

    private UiTransform _groupBottom;

    /// <summary>Beside the fight it fills the menu down to the row.</summary>
    private UiTransform _upperMenu;
    private SceneObject _objectDeckGround;
    private SceneObject[] _groupHideEquip;
    private Image _imageFold;
    private SceneObject _buttonZoom;

    /// <summary>Where the field of the running battle ends; none when it fills the screen.</summary>
    private UiTransform? _fieldEdge;

    private UiMainBottomBar? _mainBottomBar;
    private bool _isStoryView;

    private static StageCameraSystem? StageCamera => GM.GetWorld()?.Contexts.GetSystems().GetSystem<StageCameraSystem>();

    /// <summary>Less of the menu, more of the battle; the choice is kept.</summary>
    public void OnClickHideEquipment()
    {
        GameOptionUtil.HideEquipUI = _mainBottomBar?.IsFolded == false;
        PlaceBottom();
    }

    /// <summary>Beside a page that covers the menu, the fight can still be steered.</summary>
    public void ShowMenu(bool isVisible)
    {
        foreach (var part in _menu)
            part.Enabled = isVisible;
    }

    protected override void OnSizeChanged() => PlaceBottom();

    /// <summary>Whoever watches a story on the road sees the field alone, up to the edges of the screen.</summary>
    public void SetStoryView(bool isOn)
    {
        if (_isStoryView == isOn)
            return;
        _isStoryView = isOn;
        _bodyMain.SetActive(!isOn);
        _groupBottom.Owner.SetActive(!isOn);
        _uiFloatingReward.Owner.SetActive(!isOn);
        UiUtil.MainUiController?.SetActiveStableCanvas(!isOn);
        PlaceBottom();
    }

    /// <summary>Off the road there is no menu: the field fills the whole screen, and the row lies on it. Two teams need more than one.</summary>
    public void PlaceBottom()
    {
        var isFolded = IsOnRoad && GameOptionUtil.HideEquipUI;
        var lowest = isFolded && _mainBottomBar?.IsGrowthOpen != true ? FoldedAnchorPos
            : IsOnRoad ? OpenedAnchorPos
            : CreateGameType is GAME_TYPE.ARENA or GAME_TYPE.GUILD_WAR ? TeamsAnchorPos
            : NonStageAnchorPos;
        var spare = IsOnRoad ? Owner.Ui.Height - lowest.Y - _groupBottom.Height - HighestField : 0;
        _groupBottom.AnchoredPosition = lowest + new Vector2(0, Math.Max(0, spare));
        _upperMenu.SetHeight((Owner.Ui.Height + _upperMenu.AnchoredPosition.Y - _groupBottom.AnchoredPosition.Y - _groupBottom.Height - UpperMenuGap)
            / _upperMenu.LocalScale.Y);
        _fieldEdge = IsOnRoad && !_isStoryView ? _groupBottom : null;
        Display.Place = IsOnRoad && !_isStoryView ? ScreenPlace.Menu : ScreenPlace.Middle;
        _objectDeckGround.SetActive(IsOnRoad);
        if (_mainBottomBar is { } bar && bar.IsFolded != isFolded)
            bar.SetFolded(isFolded);
        _imageFold.Owner.Transform.LocalRotation = new Vector3(isFolded ? 180 : 0, 0, 0);
        foreach (var part in _groupHideEquip)
            part.SetActive(IsOnRoad);
        SetChatIgnore(_isIgnore);
    }

    /// <summary>Where the row lies now: after a change of the window it has its new place a little later.</summary>
    private void MeasureField()
    {
        CameraEffectController.Instance.SetCameraBottomByRectTransform(_fieldEdge, 1, noRealCull: false);
        _buttonZoom.SetActive(StageCamera?.CanManualZoom == true);
        FitChatLines();
    }

    /// <summary>The menu belongs to the road. What the player had open there before the last battle comes back with it.</summary>
    private void OpenBottomBar()
    {
        if (_mainBottomBar is null || !IsOnRoad || _mainBottomBar.IsOpen(isSelf: true))
            return;
        _mainBottomBar.Open();
        _mainBottomBar.LoadCurrentWindow();
        // They closed from the top: the one below opens first.
        foreach (var window in UIManager.Instance.PopPrevOpenedWindows().AsEnumerable().Reverse())
            window.Open();
    }

    /// <summary>In place of the one that the menu shows now.</summary>
    private void OpenInBar(string name)
    {
        if (_mainBottomBar is not { } bar || !bar.IsOpen(isSelf: true))
            UIManager.Instance.OpenWindow(name);
        else if (UIManager.Instance.FindToOpen(name) is { } window)
            bar.OpenCurrentWindow(window);
    }
}
