/*
 * Runs the mine window: it turns touches into digs, pays for them and keeps two boards in step.
 * Initialize fills _gameInternal from the account and copies it to _game, which the checks, the
 * counts and the screen use. A touch aims at a tile, and lifting it calls SetTileClear, which
 * charges both boards, passes the dig to _digger and starts the routine that plays it. _blockInput
 * is raised there and lowered by that routine. Leave ends the session once, whether the window is
 * closed, destroyed or the app quits.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The mine below the Old Well. Each dig counts at once on a board of its own, from which the server hears; the one on the screen follows
/// the pickaxe.
/// </summary>
public sealed partial class UiMineMinigame : UiBaseWindow, IDontForcedQuit, IPointerDown, IDrag, IPointerUp
{
    /// <summary>
    /// With current floor 10, the floors 5 to 11 can be touched.
    /// </summary>
    private const int FloorsSeen = 7, FloorsSeenAbove = 5;
    private const float TileSize = 120;
    private const float DragThreshold = 30;

    private static readonly Color chosen = new(0, 1, 1, 1);
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>By item.</summary>
    private readonly Image[] _itemObjects = new Image[3];
    private readonly Image[] _itemIcons = new Image[3];
    private readonly RichText[] _itemTexts = new RichText[3];
    private readonly SceneObject[] _groupAuto = new SceneObject[2];
    private RichText _depthText;
    /// <summary>
    /// The account's board, which _digger works on; the tools used are charged here and on _game
    /// alike.
    /// </summary>
    private MineBoard _gameInternal;
    private MineDigger _digger;
    private MineBoard _game;
    private MINE_ITEM _currentItem;
    /// <summary>
    /// The item under the press, until it is lifted; _currentItem is the one that digs.
    /// </summary>
    private MINE_ITEM? _selectingItem;
    private UiMineTile? _target;
    /// <summary>
    /// True once the pressed item has been dragged far enough to leave its button.
    /// </summary>
    private bool _usingItem;

    /// <summary>A press that was refused, or began beside the tiles, digs nowhere.</summary>
    private bool _isTouching;
    private bool _blockInput;
    private bool _isInitialized;

    public int UnconfirmedPickaxes => _game.UnconfirmedPickaxes;

    public override void Open()
    {
        base.Open();
        // Leave lowers the flag, so each opening after a close builds both boards anew from the
        // account.
        if (!_isInitialized)
            Initialize();
        RefreshWindow();
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        // The COST event can still call this after the session has ended.
        if (!_isInitialized)
            return;
        var count = (int)(UserManager.Instance.FindTokenBagData(GameUtil.RELIC_TOKEN)?.amount ?? 0);
        // Both boards get the same count, and none if the account has no such token.
        _gameInternal.SetPickaxeCount(count);
        _game.SetPickaxeCount(count);
        _itemTexts[0].Text = $"{_game.Pickaxe}";
        _itemTexts[1].Text = $"{_game.Drill}";
        _itemTexts[2].Text = $"{_game.Bomb}";
    }

    /// <summary>The server has counted so many: they are in the account now.</summary>
    public void ApplyPickaxeDelta(int delta)
    {
        _gameInternal.ApplyPickaxePendingCount(delta);
        _game.ApplyPickaxePendingCount(delta);
        RefreshWindow();
    }

    public void SetItem(MINE_ITEM item)
    {
        _currentItem = item;
        for (var i = 0; i < _itemObjects.Length; i++)
            _itemObjects[i].Color = i == (int)item ? chosen : Color.White;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (_isAuto)
            return;
        if (_blockInput)
        {
            UiUtil.SetSimpleMessage(StringId.NOT_POSSIBLE);
            return;
        }
        _selectingItem = FindItem(pointer);
        // A press on an item aims at nothing yet; OnDrag does that once it reaches a tile.
        if (_selectingItem is null)
            Aim(FindTile(pointer));
        _isTouching = _selectingItem is not null || _target is not null;
    }

    /// <summary>From tile to tile, or from an item onto a tile.</summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (!_isTouching || _isAuto || _blockInput)
            return;
        var tile = FindTile(pointer);
        if (_selectingItem is { } item)
        {
            // A tile below is enough, or more than 30 of movement, so a slightly shaky tap leaves
            // the icon in place.
            if (!_usingItem && (tile is not null || Vector2.Distance(pointer.Position, pointer.PressPosition) > DragThreshold))
            {
                _usingItem = true;
                // Must come before Aim below, which marks the area of the current item.
                SetItem(item);
            }
            if (_usingItem)
                _itemIcons[(int)item].Owner.Transform.Position = new Vector3(pointer.Position, 0);
        }
        // Only on a change, since Aim goes through all tiles. Off the tiles this is null and takes
        // the marks away.
        if (tile != _target)
            Aim(tile);
    }

    /// <summary>Lifted over a tile, the item digs there.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        // Kept before Aim(null) forgets it; a press that was broken off digs nowhere.
        var target = pointer.IsBrokenOff ? null : _target;
        if (_selectingItem is { } item)
        {
            // A mere tap on an item gets here too and chooses it. It stays chosen, so later
            // touches on tiles dig with it.
            SetItem(item);
            _itemIcons[(int)item].Owner.Ui.AnchoredPosition = Vector2.Zero;
        }
        _selectingItem = null;
        _usingItem = _isTouching = false;
        Aim(null);
        // Asked again, because auto mining or a dig may have begun since the press.
        if (target is not null && !_isAuto && !_blockInput)
            SetTileClear(_currentItem, target.Floor, target.Column);
    }

    public void SetTileClear(MINE_ITEM item, int floor, int column)
    {
        // The first reason found is told: a tile already dug says so even when no pickaxes are
        // left.
        if (FindObstacle(item, floor, column) is { } reason)
        {
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(reason));
            return;
        }
        // Read before the dig changes the tile, and used for both boards; only the pickaxe pays by
        // tile.
        var cost = _game.GetPickaxeTileCost(_game.GetTileMapData(floor, column));
        foreach (var board in new[] { _gameInternal, _game })
        {
            switch (item)
            {
                case MINE_ITEM.DRILL: board.Drill--; break;
                case MINE_ITEM.BOMB: board.Bomb--; break;
                default: board.UsePickaxe(cost); break;
            }
        }
        // A drill starts from the current floor, whichever tile was touched, as DigWithDrill does.
        // It must be told before the routine starts, because that may step to the next floor.
        _digger.Dig(item, item == MINE_ITEM.DRILL ? _game.CurrentFloor : floor, column);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        // Raised before the routine starts: earth can be dug without a wait, and raised afterwards
        // it could undo the routine's own release.
        _blockInput = true;
        StartRoutine(item switch
        {
            MINE_ITEM.DRILL => DigWithDrill(column),
            MINE_ITEM.BOMB => DigWithBomb(floor, column),
            _ => DigWithPickaxe(floor, column),
        });
        if (item == MINE_ITEM.PICKAXE)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.USE_MINE_PICKAXE, 0, 1);
    }

    protected override void OnFrame()
    {
        if (_isInitialized && _isAuto)
            UpdateAuto();
    }

    /// <summary>A scene takes its windows along without closing them.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // When everything is taken down, the manager that Leave needs may be gone before this
        // window.
        if (!PlayHistoryManager.IsNull())
            Leave();
    }

    protected override void OnAppQuit() => Leave();

    /// <summary>The account copy knows how the mine was left, also when the server does not yet.</summary>
    private void Initialize()
    {
        _gameInternal = new MineBoard(UserManager.Instance.Uid, TableManager.Instance);
        // The order matters: the saved words, then the floor, then the pickaxes not yet confirmed.
        // _game is copied only after that, and InitializeObjects reads its current floor.
        _gameInternal.ApplyRawData(MineMinigameData.ReadWords(UserManager.Instance.PlayerData!));
        _gameInternal.InitializeFloor();
        _gameInternal.ApplyPickaxePendingCount(-PlayHistoryManager.Instance.UnconfirmedPickaxes);
        _digger = new MineDigger(_gameInternal, PlayHistoryManager.Instance.SendMineMinigameData);
        _game = new MineBoard(UserManager.Instance.Uid, TableManager.Instance);
        _game.Copy(_gameInternal);
        InitializeObjects();
        SetItem(MINE_ITEM.PICKAXE);
        SetAuto(false);
        RefreshOn(REFRESH_EVENT_TYPE.COST, RefreshWindow);
        PlayHistoryManager.Instance.InitializeMineMinigame(this);
        // A routine stopped by closing never released it.
        _blockInput = false;
        _isInitialized = true;
    }

    private void Clear()
    {
        if (!_isInitialized)
            return;
        // Routines stop first, or one could still spawn something after the effects are cleared.
        StopRoutines();
        ClearEffects();
        Leave();
    }

    private void Leave()
    {
        if (!_isInitialized)
            return;
        // Makes a second call do nothing, so closing and then destroying the window tells the rest
        // only once.
        _isInitialized = false;
        PlayHistoryManager.Instance.InitializeMineMinigame(null);
        _digger.TellRest();
    }

    /// <summary>The text that says why not; drills and bombs need no way.</summary>
    private int? FindObstacle(MINE_ITEM item, int floor, int column) => item switch
    {
        MINE_ITEM.DRILL => _game.Drill < 1 ? TextId.NO_DRILL : null,
        MINE_ITEM.BOMB => _game.Bomb < 1 ? TextId.NO_BOMB : null,
        _ when _game.GetTileCleared(floor, column) => TextId.ALREADY_DUG,
        _ when !_game.GetCanTileClear(floor, column) => TextId.NO_WAY,
        _ => _game.Pickaxe < _game.GetPickaxeTileCost(_game.GetTileMapData(floor, column)) ? TextId.NO_PICKAXE : null,
    };

    private void Aim(UiMineTile? tile)
    {
        _target = tile;
        foreach (var each in _tileInstanceList)
            each.SetIndicator(false);
        if (tile is null)
            return;
        // Only the pickaxe can aim wrongly. Green doesn't promise enough pickaxes: the count is
        // checked in FindObstacle when the tile is dug.
        var isValid = _currentItem != MINE_ITEM.PICKAXE || !_game.GetTileCleared(tile.Floor, tile.Column) && _game.GetCanTileClear(tile.Floor, tile.Column);
        // Parts of the area outside the pool have no tile and are left out.
        foreach (var (floor, column) in MineBoard.GetArea(_currentItem, _currentItem == MINE_ITEM.DRILL ? _game.CurrentFloor : tile.Floor, tile.Column))
            GetTile(floor, column)?.SetIndicator(true, isValid);
    }

    /// <summary>
    /// The pool also holds tiles beyond the visible floors, and those count as no tile.
    /// </summary>
    private UiMineTile? FindTile(PointerEvent pointer) =>
        pointer.Under?.GetAbove<UiMineTile>() is { } tile && tile.Floor - _game.CurrentFloor is >= -FloorsSeenAbove and < FloorsSeen - FloorsSeenAbove
            ? tile
            : null;

    /// <summary>
    /// FindIndex gives -1 when no item lies under the pointer, which becomes null.
    /// </summary>
    private MINE_ITEM? FindItem(PointerEvent pointer) =>
        Array.FindIndex(_itemObjects, item => pointer.AllUnder.Contains(item)) is >= 0 and var index ? (MINE_ITEM)index : null;
}
