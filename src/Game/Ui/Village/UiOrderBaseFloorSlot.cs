/*
 * Shows one floor of the inn and lets its view follow a walking hero. Set loads the floor's table
 * row, makes its room from the pool and calls Refresh, which runs again every five seconds, when
 * the countdown ends and after an unlock is answered. UiOrderBaseFloorScene spreads up to four
 * heroes over the room and moves the first. The slot reads WalkerPosition from it each frame and
 * scrolls there, except for two seconds after a drag.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A floor of the inn: its room, what it gathers, and the way in while it is closed.</summary>
public sealed class UiOrderBaseFloorSlot : Component
{
    private const float UPDATE_SECONDS = 5;
    private const int FLOOR_FIRST = 101;
    private const float RestAfterDrag = 2;
    private const string SceneName = "UiOrderBaseFloor_";

    /// <summary>The second of two clicks would meet the open floor.</summary>
    private readonly SingleRequest _unlock = new(rest: SingleRequest.SecondPress);
    private SpawnPool _spawnPool;
    private Image _imageReward;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textBlocked;
    private RichText _textRewardAmount;
    private Button _buttonThis;
    private Button _buttonRateInfo;
    private ScrollRectDrag _scrollRect;
    private SceneObject _objectGet;
    private SceneObject _groupNext;
    private UiTimer _textNext;
    private SceneObject _objectBlocked;
    private SceneObject _objectButtonUnlock;
    private UiOrderBaseFloorScene? _floorScene;
    private OrderBaseTable.OrderBaseData? _orderBaseTableData;
    private Action<UiOrderBaseFloorSlot>? _onClickSlot;
    /// <summary>
    /// Seconds left in which the view stays where the player dragged it.
    /// </summary>
    private float _blockFollowScrollTime;
    private float _deltaTime = UPDATE_SECONDS;

    public int Index { get; private set; }

    /// <summary>With what was pressed and not yet answered; 1 while the floor is closed.</summary>
    public int Level => EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.ORDER_BASE, Index) is not 0 and var target
        ? target
        : OrderBaseManager.Instance.FindOrderBaseData(Index)?.level ?? 1;

    public void Set(int index, Action<UiOrderBaseFloorSlot>? onClick)
    {
        Index = index;
        _onClickSlot = onClick;
        _orderBaseTableData = TableManager.Instance.OrderBaseTableData.FindData(index);
        // Without a row the slot keeps its old texts and room, and Refresh does nothing either.
        if (_orderBaseTableData is not { } row)
            return;
        _textName.Text = LocalizeUtil.GetText(row.name_idx);
        _textBlocked.Text = StringId.OPENED_BY(TableUtil.GetStageName(row.lock_stage_idx));
        _floorScene = _spawnPool.CreateSlot<UiOrderBaseFloorScene>(_scrollRect.Content!.Owner, SceneName + index);
        _floorScene?.Set(index);
        // Jumps to the walker at once; from then on OnFrame only glides.
        _scrollRect.NormalizedPosition = new Vector2(_floorScene?.WalkerPosition ?? 0, 0);
        _buttonRateInfo.Owner.SetActive(index == FLOOR_FIRST);
        // Comes last because it needs both the row and the room.
        Refresh();
    }

    public void Refresh()
    {
        if (_orderBaseTableData is not { } row)
            return;
        // Any refresh restarts the wait, so the next one by itself comes five seconds after the
        // latest, whoever asked for it.
        _deltaTime = UPDATE_SECONDS;
        var tables = TableManager.Instance;
        var floor = OrderBaseManager.Instance.FindOrderBaseData(Index);
        _objectBlocked.SetActive(floor is null);
        _buttonThis.Interactable = floor is not null;
        var isReady = floor is not null && Inn.GetCanReceiveReward(tables, floor, TimeManager.Instance.UTCNow, out _, out _);
        _objectGet.SetActive(isReady);
        // A closed floor shows neither sign, a ready one the reward, and any other open one the
        // countdown.
        _groupNext.SetActive(floor is not null && !isReady);
        // Last taken at 12:00 with an interval of 10 counts down to 12:10, then refreshes to show
        // the reward.
        if (floor is not null && !isReady)
            _textNext.Set(floor.last_reward_date.AddMinutes(row.reward_interval), Refresh);
        var isStageCleared = UserManager.Instance.GetStageCleared(row.lock_stage_idx);
        // Until the stage is cleared the text tells what is needed; afterwards the unlock button
        // takes its place.
        _textBlocked.Owner.SetActive(!isStageCleared);
        _objectButtonUnlock.SetActive(isStageCleared);
        // Only the first reward is shown. A closed floor has level 1 here unless an upgrade is
        // pending, so the player sees what it would gather.
        if (tables.OrderBaseProductionTableData.FindData(Index, Level) is { production_reward: [var gathered, ..] })
        {
            _imageReward.Sprite = gathered.FindRewardSprite();
            _textRewardAmount.Text = floor is not null && Inn.IsFull(tables, floor, TimeManager.Instance.UTCNow)
                ? StringId.INN_FULL
                : $"+{gathered.GetAmountText().ToPrice()}/{row.reward_interval}{StringId.MIN}";
        }
        _textLevel.Text = $"Lv.{Level}";
        _floorScene?.Refresh();
    }

    public void Clear()
    {
        _spawnPool.DespawnAll();
        // The room is back in the pool, so Refresh and OnFrame must no longer touch it.
        _floorScene = null;
    }

    public void OnClickSlot()
    {
        if (!_unlock.IsBusy())
            _onClickSlot?.Invoke(this);
    }

    public void OnClickGetReward() => OnlineManager.Instance.SendOrderBaseReceiveReward(Index);

    public void OnClickUnlock() => _unlock.Send<NetOrderBaseUnlock>(
        callback => OnlineManager.Instance.SendOrderBaseUnlock(Index, callback), OnlineManager.Instance.OnReceiveOrderBaseUnlock, OnReceiveOrderBaseUnlock);

    public void OnReceiveOrderBaseUnlock(NetOrderBaseUnlock ev)
    {
        // A refusal shows no message, but the floor is refreshed all the same. The answer may come
        // after the slot is gone, hence the test below.
        if (ev.IsOk)
            UiUtil.SetSimpleMessage(StringId.ONE_STEP_FURTHER);
        if (this.IsAlive())
            Refresh();
    }

    /// <summary>Who may be in the boxes that the first floor makes.</summary>
    public void OnClickRateInfo()
    {
        // Asks for the first floor itself and not for Index; while that is closed or gives
        // nothing, no window opens.
        if (OrderBaseManager.Instance.FindOrderBaseData(FLOOR_FIRST) is not { } floor
            || TableManager.Instance.OrderBaseProductionTableData.FindData(FLOOR_FIRST, floor.level) is not { production_reward: [var box, ..] })
            return;
        UIManager.Instance.OpenWindow<UiItemRatioPopupWindow>(window => window.SetType(ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX, box.Index));
    }

    protected override void OnCreated()
    {
        // The start and every move of a drag set the two seconds anew, so they count from the last
        // movement.
        _scrollRect.OnBeginDragAction = OnDragScroll;
        _scrollRect.OnDragAction = OnDragScroll;
    }

    /// <summary>The room follows whoever walks, unless the player looks around.</summary>
    protected override void OnFrame()
    {
        if ((_deltaTime -= Clock.Delta) <= 0)
            Refresh();
        // The subtraction stands first so the time runs down even without a room.
        if ((_blockFollowScrollTime -= Clock.Delta) > 0 || _floorScene is null)
            return;
        var place = _scrollRect.NormalizedPosition.X;
        var target = _floorScene.WalkerPosition;
        // At most the whole scroll range in one second. From 0.2 towards 0.5 with a frame of 0.02
        // it reaches 0.22; closer than one step it lands exactly, without swinging past.
        _scrollRect.NormalizedPosition = new Vector2(place + Math.Clamp(target - place, -Clock.Delta, Clock.Delta), 0);
    }

    private void OnDragScroll() => _blockFollowScrollTime = RestAfterDrag;
}

/// <summary>The room of a floor, with the heroes who are there today. One of them walks up and down.</summary>
public sealed class UiOrderBaseFloorScene : Component
{
    private const int Places = 16;
    private const float Pace = 35;
    private const float EndOfWay = 0.1f;   // of the whole, where the walker turns
    /// <summary>
    /// Keeps the view inside the room. With a way of 2000 and the walker 1000 from the left end,
    /// WalkerPosition is (1000 - 300) / (2000 - 600) = 0.5; within 300 of an end it is 0 or 1.
    /// </summary>
    private const float SeenAtOnce = 300;   // beside the walker
    private const float IdleChance = 0.3f;

    private readonly SkeletonView[] _spineHeroes = new SkeletonView[4];
    private SceneObject _objectHeroes;
    private UiTransform _transLeftEnd;
    private UiTransform _transRightEnd;
    private int _index;
    private float _locationWidth;
    private float _moveTime;
    private int _moveDirection = 1;

    /// <summary>
    /// The first figure is the one that walks; the others stand.
    /// </summary>
    private Transform Walker => _spineHeroes[0].Owner.Transform;

    /// <summary>Where the walker is, from 0 on the left to 1 on the right.</summary>
    public float WalkerPosition => _spineHeroes[0].Owner.ActiveSelf
        ? Math.Clamp((Walker.LocalPosition.X - _transLeftEnd.LocalPosition.X - SeenAtOnce) / (_locationWidth - 2 * SeenAtOnce), 0, 1)
        : 0;

    public void Set(int index)
    {
        _index = index;
        // Must be known before anyone is placed, and WalkerPosition divides by it.
        _locationWidth = _transRightEnd.LocalPosition.X - _transLeftEnd.LocalPosition.X;
        Refresh();
        if (OrderBaseManager.Instance.FindFloor(index) is not { } floor)
            return;
        var places = Enumerable.Range(0, Places).ToArray();
        // The first four of the shuffled places are all different, so no two heroes stand on the
        // same spot.
        Random.Shared.Shuffle(places);
        for (var i = 0; i < _spineHeroes.Length; i++)
            Place(i, floor.heroIndexes[i], places[i]);
    }

    public void Refresh() => _objectHeroes.SetActive(OrderBaseManager.Instance.FindOrderBaseData(_index) is not null);

    protected override void OnFrame()
    {
        // Covers both a missing walker and a closed floor, whose heroes are all hidden.
        if (!_spineHeroes[0].Owner.ActiveInHierarchy)
            return;
        if ((_moveTime -= Clock.Delta) <= 0)
        {
            // 5 to 20 whole seconds, as the upper bound is left out. The line below turns 0 or 1
            // into -1 or 1, which may well be the same direction again.
            _moveTime = Random.Shared.Next(5, 21);
            _moveDirection = Random.Shared.Next(2) * 2 - 1;
        }
        var way = (Walker.LocalPosition.X - _transLeftEnd.LocalPosition.X) / _locationWidth;
        // Stands after the dice so it has the last word: within a tenth of an end the walker
        // always heads inwards.
        if (way is < EndOfWay or > 1 - EndOfWay)
            _moveDirection = way < EndOfWay ? 1 : -1;
        Walker.LocalPosition += new Vector3(Clock.Delta * Pace * _moveDirection, 0, 0);
        // Mirrors the figure to face its way, replacing the random side that Place gave it.
        Walker.LocalScale = new Vector3(_moveDirection, 1, 1);
    }

    private void Place(int i, int heroIdx, int place)
    {
        var figure = _spineHeroes[i];
        // Index 0 means nobody, and the figure is hidden. For the first figure that also leaves
        // the view at the left end.
        figure.Owner.SetActive(heroIdx != 0);
        if (heroIdx == 0)
            return;
        if (TableManager.Instance.ActorTableData.FindData(heroIdx) is { } actor)
        {
            var costume = UserManager.Instance.FindHeroEquipData(heroIdx)?.costume_idx ?? 0;
            // The first must walk, as OnFrame moves it; each of the others has a 30% chance of the
            // idle animation.
            var animation = i == 0 ? "walk1" : Random.Shared.NextSingle() < IdleChance ? "idle1" : "wait";
            figure.SetActor(UiUtil.FindHeroCostumeSpine(costume, actor.prefab), animation);
        }
        var transform = figure.Owner.Transform;
        transform.LocalScale = new Vector3(Random.Shared.Next(2) * 2 - 1, 1, 1);
        // Sixteen places have fifteen gaps, so place 0 is the left end and 15 the right. On a way
        // of 1500, place 4 is 400 from the left.
        transform.LocalPosition = _transLeftEnd.LocalPosition + new Vector3(_locationWidth / (Places - 1) * place, 0, 0);
    }
}
