/*
 * Plays each dig on a fixed pool of tiles that moves down the mine with the player. SetTileClear
 * starts one of the three Dig routines; it clears tiles on _game, shows hits, dust and rewards,
 * then asks StepNextFloor whether to go deeper. _currentFloor is the floor on the screen and
 * catches up in Descend, one floor for each true answer. Every Dig routine must end by lowering
 * _blockInput, or neither touches nor auto mining can go on. ClearEffects puts away what stopped
 * routines leave behind.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What one sees of the mine: 66 tiles that are used again and again, tools at work, and what they find.</summary>
public sealed partial class UiMineMinigame
{
    private const float Fade = 0.15f;
    private const float Moment = 0.1f;
    private const float RockSeconds = 0.4f;
    private const float StepSeconds = 0.2f;
    private const float DustSeconds = 1;
    private const int RelicArc = 200;

    /// <summary>Texts keep so far from the middle, to the sides and up and down.</summary>
    private static readonly Vector2 roomForTexts = new(160, 390);

    private readonly UiMineTile[] _tileInstanceList = new UiMineTile[MineBoard.Rows * MineBoard.Columns];
    private SpawnPool _spawnPool;
    private UiTransform _shakeTransform;
    private UiTransform _surface;   // above the first floor
    private UiTransform _objectFloating;
    private SkeletonView _spinePickaxe;
    private SkeletonView _spineDrill;
    private readonly SkeletonView[] _spineDrillDusts = new SkeletonView[2];
    private SkeletonView _spineBomb;
    /// <summary>
    /// Where the first tile hung before anything moved; null until the first opening.
    /// </summary>
    private Vector2? _firstPlace;
    private float _surfacePlace;

    /// <summary>On the screen; it may be behind while a tool is at work.</summary>
    private int _currentFloor;

    /// <summary>
    /// Null for a floor that the pool doesn't hold just now, since the tiles cover only
    /// MineBoard.Rows floors at a time.
    /// </summary>
    private UiMineTile? GetTile(int floor, int column) => Array.Find(_tileInstanceList, tile => tile.Floor == floor && tile.Column == column);

    private void InitializeObjects()
    {
        // Read only once: RefreshTiles moves both the tiles and the surface, so a later reading
        // would take a shifted place for the starting one.
        if (_firstPlace is null)
        {
            _firstPlace = _tileInstanceList[0].Owner.Ui.AnchoredPosition;
            _surfacePlace = _surface.AnchoredPosition.Y;
        }
        _currentFloor = _game.CurrentFloor;
        for (var i = 0; i < _tileInstanceList.Length; i++)
        {
            var tile = _tileInstanceList[i];
            (tile.Floor, tile.Column) = (_currentFloor - MineBoard.FloorsAbove + i / MineBoard.Columns, i % MineBoard.Columns);
            tile.SetIndicator(false);
        }
        // Forced, because the tiles still remember their shadows from an earlier opening and would
        // otherwise fade or skip the change.
        RefreshTiles(isForced: true);
        _depthText.Text = $"{_currentFloor}m";
        foreach (var figure in (SkeletonView[])[_spinePickaxe, _spineDrill, _spineBomb, .. _spineDrillDusts])
            figure.Owner.SetActive(false);
    }

    private void RefreshTiles(bool isForced = false)
    {
        // The surface rises one tile for each floor of depth: on floor 3 it is 360 above its
        // starting place.
        _surface.AnchoredPosition = new Vector2(_surface.AnchoredPosition.X, _surfacePlace + _currentFloor * TileSize);
        foreach (var tile in _tileInstanceList)
        {
            var (floor, column) = (tile.Floor, tile.Column);
            // Counted from the floor five above the current one, and deeper floors hang lower.
            // With current floor 10, floor 12 in column 2 lies at (2, -7) * 120, so 240 right of
            // and 840 below the first place.
            tile.Owner.Ui.AnchoredPosition = _firstPlace!.Value + new Vector2(column, _currentFloor - FloorsSeenAbove - floor) * TileSize;
            // One bit for each solid neighbour, which picks the picture of the edges. Open above
            // and solid on the other three sides gives 2 + 4 + 8 = 14.
            var solid = (IsSolid(floor - 1, column) ? 1 : 0) | (IsSolid(floor, column + 1) ? 2 : 0) | (IsSolid(floor + 1, column) ? 4 : 0)
                | (IsSolid(floor, column - 1) ? 8 : 0);
            tile.SetTile(_game, _game.GetTileMapData(floor, column), solid);
            tile.SetShadow(!_game.GetCanTileClear(floor, column), isForced);
        }
    }

    /// <summary>
    /// Beyond the sides counts as earth, and that test comes first so the board is never asked for
    /// a column it doesn't have.
    /// </summary>
    private bool IsSolid(int floor, int column) => column is < 0 or >= MineBoard.Columns || !_game.IsSpaceTile(_game.GetTileMapData(floor, column));

    /// <summary>Earth falls at once, and the next touch may follow in the same frame; a rock takes a second blow.</summary>
    private IEnumerator DigWithPickaxe(int floor, int column)
    {
        var tile = GetTile(floor, column)!;
        // Asked before TileClear below digs the tile on the board.
        var isRock = _game.IsRockTile(_game.GetTileMapData(floor, column));
        Swing(tile);
        StartRoutine(Dust(tile, Moment, isRock));
        // TileClear runs right here, as an argument, so board and rewards change at once; only the
        // text waits.
        StartRoutine(ShowItemText(tile, TileClear(tile), Moment));
        if (isRock)
        {
            yield return Wait.Seconds(RockSeconds);
            // The delay was set to 0.3 when the dig began and has run to about -0.1 after these
            // 0.4 seconds; adding 0.3 puts the next dig some 0.6 seconds after the start.
            if (_isAuto)
                _autoDelay += AUTO_ROCK_DELAY_ADD;
            StartRoutine(Dust(tile, Moment));
            Swing(tile);
        }
        if (_game.StepNextFloor())
        {
            yield return Wait.Seconds(Moment);
            yield return Descend();
        }
        else
        {
            // Runs on its own, so input is free again before the tile's picture changes. A touch
            // in between is still judged rightly, because FindObstacle asks the board and not the
            // tile.
            StartRoutine(RefreshSoon());
        }
        _blockInput = false;
    }

    private IEnumerator DigWithDrill(int column)
    {
        var floor = _game.CurrentFloor;
        // Enters five floors above the current one, and needs that tile to be in the pool.
        Show(_spineDrill, GetTile(floor - FloorsSeenAbove, column)!, "animation", loops: true);
        Array.ForEach(_spineDrillDusts, static dust => dust.Play("idle0"));
        SkeletonView[] figures = [_spineDrill, .. _spineDrillDusts];
        foreach (var figure in figures)
        {
            figure.Owner.SetActive(true);
            figure.Color = new Color(1, 1, 1, 0);
            // In during the first 0.15 seconds, out from 0.9 on, then hidden. The digging below
            // doesn't wait for it.
            new Sequence().Append(figure.Fade(1, Fade)).Insert(0.9f, figure.Fade(0, Fade)).Call(() => figure.Owner.SetActive(false)).Play();
        }
        // GroupBy keeps the order in which GetArea names the floors, so the drill visits them in
        // that order. The move takes as long as the wait in Blast, which keeps drill and falling
        // earth together.
        foreach (var row in MineBoard.GetArea(MINE_ITEM.DRILL, floor, column).GroupBy(static tile => tile.Floor))
        {
            _spineDrill.Owner.Transform.Move(PlaceOf(GetTile(row.Key, column)!), Moment);
            yield return Blast(row);
        }
        yield return Arrive();
    }

    /// <summary>Ring by ring.</summary>
    private IEnumerator DigWithBomb(int floor, int column)
    {
        Show(_spineBomb, GetTile(floor, column)!, "idle0", loops: false);
        // A fade left from the bomb before would otherwise dim or hide this one.
        Tweens.Kill(_spineBomb);
        // The fade starts when the animation ends, or at once if none is playing.
        new Sequence().Insert(_spineBomb.State?.Current?.Duration ?? 0, _spineBomb.Fade(0, Fade)).Call(() => _spineBomb.Owner.SetActive(false)).Play();
        // Rings are steps along rows and columns: the tile itself is ring 0, its four neighbours
        // ring 1, a diagonal neighbour ring 2. They must be sorted, as GetArea needn't name them
        // from the middle outwards.
        foreach (var ring in MineBoard.GetArea(MINE_ITEM.BOMB, floor, column)
            .GroupBy(tile => Math.Abs(tile.Floor - floor) + Math.Abs(tile.Column - column)).OrderBy(static ring => ring.Key))
            yield return Blast(ring);
        yield return Arrive();
    }

    private IEnumerator Blast(IEnumerable<(int Floor, int Column)> places)
    {
        // Places outside the pool are dropped here, so they get neither TileClear nor an effect.
        var tiles = places.Select(place => GetTile(place.Floor, place.Column)).OfType<UiMineTile>().ToArray();
        var rewards = new List<MineBoard.GameReward>();
        foreach (var tile in tiles)
        {
            // Only tiles still closed are hit and give dust, but TileClear is called for open ones
            // as well.
            if (!_game.GetTileCleared(tile.Floor, tile.Column))
            {
                StartRoutine(Hit(tile, 0));
                StartRoutine(Dust(tile, 0));
            }
            rewards.AddRange(TileClear(tile));
        }
        // One text for the whole group, over its middle tile: index 2 of 5. The group needs at
        // least one tile on the screen.
        StartRoutine(ShowItemText(tiles[tiles.Length / 2], rewards, 0));
        yield return Wait.Seconds(Moment);
        RefreshTiles();
    }

    /// <summary>
    /// The floor is stepped only after the last Blast, so floor numbers hold still while an area is
    /// dug. Input stays blocked until the descent is over.
    /// </summary>
    private IEnumerator Arrive()
    {
        if (_game.StepNextFloor())
            yield return Descend();
        _blockInput = false;
    }

    /// <summary>What can be seen moves up floor by floor, with a little wobble.</summary>
    private IEnumerator Descend()
    {
        // The caller has already had a true answer from StepNextFloor, which pays for the first
        // round; each further one pays for another.
        do
        {
            foreach (var tile in _tileInstanceList)
            {
                // The row leaving at the top becomes the new one at the bottom. This must come
                // before _currentFloor grows, or the wrong row would be taken.
                if (tile.Floor == _currentFloor - MineBoard.FloorsAbove)
                    tile.Floor += MineBoard.Rows;
            }
            _currentFloor++;
            RefreshTiles();
            _depthText.Text = $"{_currentFloor}m";
            for (var left = StepSeconds; left > 0; left -= Clock.Delta)
            {
                var (sin, cos) = MathF.SinCos(4 * MathF.PI * left / StepSeconds);
                // RefreshTiles has just put everything one tile higher, so the offset starts at
                // -120 to hide the jump and runs to 0, with two turns of wobble on the way. With
                // 0.05 seconds left the angle is pi, which gives x = 0 and y = 12 - 30 = -18.
                _shakeTransform.AnchoredPosition = new Vector2(6 * sin, 6 - 6 * cos - TileSize * left / StepSeconds);
                yield return null;
            }
            // The last frame seldom ends exactly on zero.
            _shakeTransform.AnchoredPosition = Vector2.Zero;
        }
        while (_game.StepNextFloor());
    }

    private IEnumerator RefreshSoon()
    {
        yield return Wait.Seconds(Moment);
        RefreshTiles();
    }

    /// <summary>
    /// Digs on _game alone; the account copy was given to _digger. Each reward gets its own flying
    /// picture here, while the list goes back for the text. The COST event leads to RefreshWindow,
    /// which shows the new tool counts.
    /// </summary>
    private List<MineBoard.GameReward> TileClear(UiMineTile tile)
    {
        var rewards = new List<MineBoard.GameReward>();
        _game.SetTileClear(tile.Floor, tile.Column, rewards);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        rewards.ForEach(reward => StartRoutine(ShowReward(PlaceOf(tile), reward)));
        return rewards;
    }

    private void Swing(UiMineTile tile)
    {
        // The second blow on a rock may come while the first is still fading, and that fade would
        // put out the new pickaxe.
        Tweens.Kill(_spinePickaxe);
        Show(_spinePickaxe, tile, "animation", loops: false);
        var length = _spinePickaxe.State?.Current?.Duration ?? 0;
        _spinePickaxe.Color = new Color(1, 1, 1, 0);
        new Sequence().Append(_spinePickaxe.Fade(1, Fade)).Insert(length + Fade, _spinePickaxe.Fade(0, Fade)).Play();
        StartRoutine(Hit(tile, Moment * 2));
    }

    private void Show(SkeletonView figure, UiMineTile tile, string animation, bool loops)
    {
        figure.Owner.SetActive(true);
        figure.Color = Color.White;
        // Taken once: the figure doesn't follow the tile if the mine moves afterwards.
        figure.Owner.Transform.LocalPosition = new Vector3(PlaceOf(tile), 0);
        figure.Play(animation, loops);
    }

    private IEnumerator Hit(UiMineTile tile, float delay)
    {
        yield return Wait.Seconds(delay);
        SoundManager.Instance.PlayEffectSoundNotOverlap("mine_dig", Moment / 2);
        if (Spawn("mine_hit", tile) is not { } hit)
            yield break;
        var view = hit.GetBelow<SkeletonView>()!;
        yield return Wait.Seconds(view.Play($"idle{Random.Shared.Next(3)}", loops: false)?.Duration ?? 0);
        _spawnPool.Despawn(hit);
    }

    /// <summary>Rock or earth, as the tile is made of; it moves with the tile.</summary>
    private IEnumerator Dust(UiMineTile tile, float delay, bool cracks = false)
    {
        // Kept from what the tile shows, because the board has already dug it and RefreshTiles may
        // change the tile during the wait.
        var token = tile.Token;
        if (_game.IsSpaceTile(token))
            yield break;
        yield return Wait.Seconds(delay);
        if (cracks)
            tile.SetTileBreaking();
        if (Spawn(_game.IsRockTile(token) ? "mine_rock" : "mine_dirt", tile) is not { } dust)
            yield break;
        tile.Owner.MoveToFront();
        // Spawn places it in the floating layer first; hung on the tile afterwards, it rises along
        // when the floors move.
        dust.SetParent(tile.Owner, keepWorldPlace: true);
        yield return Wait.Seconds(DustSeconds);
        _spawnPool.Despawn(dust);
    }

    private IEnumerator ShowItemText(UiMineTile tile, List<MineBoard.GameReward> rewards, float delay)
    {
        if (rewards.Count == 0)
            yield break;
        yield return Wait.Seconds(delay);
        // A tile at (300, -500) has its text at (160, -390), so texts near the edge stay in view.
        var place = Vector2.Clamp(PlaceOf(tile), -roomForTexts, roomForTexts);
        if (_spawnPool.Spawn("mine_text", _objectFloating.Owner) is not { } made)
            yield break;
        var text = made.Get<RichText>()!;
        text.Text = string.Join('\n', rewards.Select(static reward => reward.Type switch
        {
            MineBoard.GameReward.Things => StringId.GAIN(reward.Info.GetAmountText(), reward.Info.ToText(isShowAmount: false)),
            MineBoard.GameReward.Pickaxes => StringId.GAIN(reward.Amount, StringId.PICKAXE),
            MineBoard.GameReward.Drills => StringId.GAIN(reward.Amount, StringId.DRILL),
            _ => StringId.GAIN(reward.Amount, StringId.BOMB),
        }));
        made.Transform.LocalPosition = new Vector3(place, 0);
        text.Color = new Color(1, 1, 1, 0);
        text.Fade(1, 0.3f);
        made.Transform.Move(place + new Vector2(0, 30), 0.5f);
        // Counts from the start of the fade in; with the fade out the text lives 1.2 seconds.
        yield return Wait.Seconds(1);
        text.Fade(0, 0.2f);
        yield return Wait.Seconds(0.2f);
        _spawnPool.Despawn(made);
    }

    /// <summary>Tools fly to their buttons, relics over the mine, anything else just rises.</summary>
    private IEnumerator ShowReward(Vector2 place, MineBoard.GameReward reward)
    {
        if (_spawnPool.Spawn("mine_reward", _objectFloating.Owner) is not { } made)
            yield break;
        var image = made.Get<Image>()!;
        var transform = made.Transform;
        transform.LocalPosition = new Vector3(place, 0);
        // A picture used before comes back from the pool faded out and at half size.
        image.Color = Color.White;
        transform.LocalScale = Vector3.One;
        // Types other than Things must run from 1 to 3, for the icons 0 to 2.
        image.Sprite = reward.Type == MineBoard.GameReward.Things ? reward.Info.FindRewardSprite() : _itemIcons[reward.Type - 1].Sprite;
        if (reward.Type != MineBoard.GameReward.Things)
        {
            transform.Move(ToFloating(_itemIcons[reward.Type - 1].Owner), 1.5f).SetEase(Ease.OutQuad);
            yield return Wait.Seconds(1.5f);
        }
        else if (reward.Info.RewardType == REWARD_TYPE.RELIC)
        {
            Owner.GetAbove<UiRelicPopupWindow>()?.SetReward(reward.Info.Index);
            // Somewhere within a third of the width and half of the height from the middle, to
            // either side.
            var end = new Vector2(Random.Shared.NextSingle() * 2 / 3 - 1 / 3f, Random.Shared.NextSingle() - 0.5f) * _objectFloating.Size;
            // At a steady pace this would take three seconds, but the pace grows 3% a frame; at 60
            // frames a second it is over after about one.
            for (var (time, pace) = (0f, 1f); time < 1; time += Clock.Delta * pace / 3)
            {
                pace *= 1.03f;
                transform.LocalPosition = new Vector3(Parabola.Move(place, end, RelicArc, time), 0);
                yield return null;
            }
        }
        else
        {
            transform.LocalScale = new Vector3(0.5f);
            transform.Scale(1, 0.4f).SetEase(Ease.OutElastic);
            transform.Move(place + new Vector2(0, 80), 0.4f).SetEase(Ease.OutQuad);
            yield return Wait.Seconds(0.4f);
        }
        image.Fade(0, 0.3f).SetEase(Ease.InOutQuad);
        transform.Scale(0.5f, 0.3f);
        yield return Wait.Seconds(0.3f);
        _spawnPool.Despawn(made);
    }

    private SceneObject? Spawn(string effect, UiMineTile tile)
    {
        var made = _spawnPool.Spawn(effect, _objectFloating.Owner);
        made?.Transform.LocalPosition = new Vector3(PlaceOf(tile), 0);
        return made;
    }

    private Vector2 PlaceOf(UiMineTile tile) => ToFloating(tile.Owner);

    /// <summary>Its middle: a tile hangs on its corner.</summary>
    private Vector2 ToFloating(SceneObject there)
    {
        var place = _objectFloating.ToLocal(there.Ui.ToWorld(new Vector3(there.Ui.Rect.Center, 0)));
        return new Vector2(place.X, place.Y);
    }

    /// <summary>Whatever still flew or fell when the window closed.</summary>
    private void ClearEffects()
    {
        // Stopped routines never reach their own Despawn, nor the line in Descend that sets the
        // shake back to zero.
        _spawnPool.DespawnAll();
        Tweens.Kill(_spinePickaxe);
        Tweens.Kill(_spineDrill);
        Tweens.Kill(_spineBomb);
        Array.ForEach(_spineDrillDusts, static dust => Tweens.Kill(dust));
        _shakeTransform.AnchoredPosition = Vector2.Zero;
    }
}
