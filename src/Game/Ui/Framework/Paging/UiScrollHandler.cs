/*
 * Rests a strip of pages on one chosen page and shows the choice in arrows, dots and pictures.
 * Initialize comes first: it pads the strip and records where each visible page is centred.
 * Dragging calls Scroll, which may choose a neighbour; after release OnFrame keeps calling it
 * while the strip coasts, then MovePage slides to the page and reports it. SetPage changes only
 * the choice and its look, so a click calls SetPage and then MovePage.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Large pages side by side, of which one is always in the middle. While the finger pulls or the strip coasts, the page nearest to it is
/// chosen; then the strip comes to rest there and says so.
/// </summary>
public sealed partial class UiScrollHandler : Component, IBeginDrag, IDrag, IEndDrag
{
    public enum DIRECTION
    {
        LEFT, RIGHT, NONE,
    }

    /// <summary>Units a second: below it the strip goes to its page.</summary>
    private const float RestSpeed = 1500;

    /// <summary>How much of the way to a neighbour chooses it.</summary>
    private const float TurnShare = 0.6f;

    /// <summary>
    /// Measured in the strip's normalized position, not in units.
    /// </summary>
    private const float Still = 0.01f;
    private const float SnapSeconds = 0.3f;
    private const float PageSeconds = 0.2f;
    private const float DotSeconds = 0.3f;
    private const float OtherPageScale = 0.8f;
    private const float ChosenDotScale = 1.2f;
    private const float HighlightScale = 0.6f;
    private const float HighlightSpeed = 1.6f;

    private static readonly Color dimmed = new(0.5f, 0.5f, 0.5f);

    private ScrollView _rect;
    private LayoutGroup _layoutGroup;
    private Button[] _buttons;
    private Button[] _buttonCategory = [];
    private SkeletonView? _spineBg;

    /// <summary>Each stands in a box on its page, which grows and brightens with it.</summary>
    private SkeletonView[] _spineButton = [];

    private SceneObject? _objectPageButton;
    private Button _buttonLeft;
    private Button _buttonRight;
    private Color _colorActiveDot = Color.White;
    private Color _colorInactiveDot = Color.White;
    private Tween _currentTween;
    private int _selectedIndex;
    /// <summary>
    /// Direction is measured from here: the place where the drag began, or the page that Scroll
    /// chose last.
    /// </summary>
    private float _start;
    private float _currentPoint;
    private bool _isScrolling;
    /// <summary>
    /// False means that the strip still has to settle on a page. It starts true so that an
    /// untouched strip reports nothing.
    /// </summary>
    private bool _isMoved = true;
    private Action<int>? _onMovePage;

    /// <summary>Where the strip stands when a page is in the middle.</summary>
    private readonly List<float> _groupScrollPos = [];

    private float Place
    {
        get => _rect.NormalizedPosition.X;
        set => _rect.NormalizedPosition = _rect.NormalizedPosition with { X = value };
    }

    /// <summary>Gives the first and the last page room enough to stand in the middle. Hidden pages are none.</summary>
    public void Initialize(Action<int>? ev)
    {
        // The array itself shrinks, so indexes count visible pages only, and a page shown later is
        // not found by calling this again.
        _buttons = Array.FindAll(_buttons, static page => page.Owner.ActiveSelf);
        _rect.Owner.Ui.RebuildLayoutImmediate();
        // A frame 1000 wide with pages of 600 gives 200 at either end. The widths are read after a
        // rebuild so that they are current.
        var room = (int)((_rect.Owner.Ui.Width - _buttons[0].Owner.Ui.Width) / 2);
        _layoutGroup.Padding = new Edges(room, 0, room, 0);
        // The padding shifts the pages, so the layout must be rebuilt before their centres are
        // measured.
        _rect.Owner.Ui.RebuildLayoutImmediate();
        _groupScrollPos.Clear();
        foreach (var page in _buttons)
            _groupScrollPos.Add(_rect.GetScrollCenterOnItem(page.Owner.Ui).X);
        SetAction(ev);
        Bind(_buttonLeft, OnClickLeftPageButton);
        Bind(_buttonRight, OnClickRightPageButton);
    }

    /// <summary>Who is told where the strip came to rest.</summary>
    public void SetAction(Action<int>? ev) => _onMovePage = ev;

    /// <summary>Shows which page is chosen; <see cref="MovePage"/> goes there.</summary>
    public void SetPage(int index, bool isAnimate)
    {
        // Set before the rest, because PutOn and ShowHighlight read it to find the page.
        _selectedIndex = index;
        _buttonLeft.Owner.SetActive(index > 0);
        _buttonRight.Owner.SetActive(index < _buttons.Length - 1);
        if (_objectPageButton is not null)
            PutOn(_objectPageButton, 1);
        // Pictures and dots belong to the page with the same index, so their arrays must be in the
        // order of the visible pages.
        for (var i = 0; i < _spineButton.Length; i++)
            ShowPage(i, i == index, isAnimate);
        for (var i = 0; i < _buttonCategory.Length; i++)
            ShowDot(_buttonCategory[i], i == index, isAnimate);
        ShowHighlight();
    }

    public void MovePage(bool isAnimate)
    {
        var page = _buttons[_selectedIndex].Owner.Ui;
        if (isAnimate)
            _currentTween = this.Animate(() => Place, value => Place = value, _rect.GetScrollCenterOnItem(page).X, SnapSeconds).SetEase(Ease.OutCubic);
        else
            _rect.ScrollCenterOnItem(page);
        // Runs at once, while an animated strip is still sliding. After a drag that chose no new
        // page it reports the same index again.
        _onMovePage?.Invoke(_selectedIndex);
    }

    public void OnClickCategory(int index)
    {
        if (index == _selectedIndex)
            return;
        SetPage(index, isAnimate: true);
        MovePage(isAnimate: true);
    }

    public void OnClickLeftPageButton()
    {
        if (CheckNextItem(DIRECTION.LEFT))
            OnClickCategory(_selectedIndex - 1);
    }

    public void OnClickRightPageButton()
    {
        if (CheckNextItem(DIRECTION.RIGHT))
            OnClickCategory(_selectedIndex + 1);
    }

    /// <summary>Standing still counts as a move to the left, as long as it is not exactly on the border.</summary>
    public DIRECTION CheckDirection() => (_currentPoint - _start) switch
    {
        > Still => DIRECTION.RIGHT,
        < Still => DIRECTION.LEFT,
        _ => DIRECTION.NONE,
    };

    public bool CheckNextItem(DIRECTION direction) => direction switch
    {
        DIRECTION.RIGHT => _selectedIndex < _buttons.Length - 1,
        DIRECTION.LEFT => _selectedIndex > 0,
        _ => false,
    };

    public void OnBeginDrag(PointerEvent pointer)
    {
        // A ScrollView on another object gets the drag passed on; one on this same object is not
        // called from here.
        if (_rect.Owner != Owner)
            _rect.OnBeginDrag(pointer);
        _isScrolling = true;
        _start = Place;
        // Leftover speed and a running snap would both work against the finger.
        _rect.Velocity = Vector2.Zero;
        _currentTween.Kill();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_rect.Owner != Owner)
            _rect.OnDrag(pointer);
        Scroll();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_rect.Owner != Owner)
            _rect.OnEndDrag(pointer);
        _isScrolling = false;
    }

    protected override void OnFrame()
    {
        // At either end the speed is dropped, so that a strip pushed against its edge does not
        // count as coasting and put off its snap.
        if (Place is <= 0 or >= 1)
            _rect.Velocity = Vector2.Zero;
        if (_isScrolling)
        {
            // A held strip only notes that it must settle later; OnDrag does the choosing
            // meanwhile.
            _isMoved = false;
            return;
        }
        var isCoasting = _rect.Velocity.Length() > RestSpeed;
        if (!isCoasting && _isMoved)
            return;
        // The strip may have moved since the last drag event, so the choice is brought up to date
        // before MovePage uses it.
        Scroll();
        if (isCoasting)
            return;
        // Keeps the slow frames that follow from snapping and reporting again.
        _isMoved = true;
        MovePage(isAnimate: true);
    }

    private static void Bind(Button arrow, Action turn)
    {
        // Without this, a second Initialize would leave two handlers and one click could turn two
        // pages.
        arrow.Click.Clear();
        arrow.Click.Add(turn);
    }

    /// <summary>Chooses the neighbour that the strip has come near enough to.</summary>
    private void Scroll()
    {
        _currentPoint = Place;
        var direction = CheckDirection();
        if (_groupScrollPos.Count == 0 || !CheckNextItem(direction))
            return;
        var next = _selectedIndex + (direction == DIRECTION.RIGHT ? 1 : -1);
        var way = _groupScrollPos[next] - _groupScrollPos[_selectedIndex];
        // Both differences carry a sign, so the share is positive either way. From 0.5 towards a
        // page at 0.25, a place of 0.34 gives -0.16 / -0.25 = 0.64 and turns; 0.36 gives 0.56 and
        // does not. "is not >" also returns on the NaN of 0 / 0.
        if ((_currentPoint - _groupScrollPos[_selectedIndex]) / way is not > TurnShare)
            return;
        SetPage(next, isAnimate: true);
        // Measures the next move from the new page. In the example, 0.34 is now 0.36 of the way
        // back from 0.25 to 0.5, short of TurnShare, so the choice does not flicker.
        _start = _groupScrollPos[next];
    }

    private void PutOn(SceneObject thing, float scale)
    {
        // Keeping the world place changes the local values, so scale and position are set only
        // after the new parent.
        thing.SetParent(_buttons[_selectedIndex].Owner, keepWorldPlace: true);
        thing.Transform.LocalScale = new Vector3(scale);
        thing.Transform.LocalPosition = Vector3.Zero;
    }

    private void ShowPage(int i, bool isChosen, bool isAnimate)
    {
        if (isChosen)
            _spineButton[i].Play("idle0");
        var color = isChosen ? Color.White : dimmed;
        // The view must have a parent: the box is what gets scaled, and the graphics below it are
        // tinted one by one.
        var box = _spineButton[i].Owner.Parent!;
        Change(box.Transform, isChosen ? 1 : OtherPageScale, isAnimate ? PageSeconds : 0);
        foreach (var picture in box.GetAllBelow<Graphic>())
            Change(picture, color, isAnimate ? PageSeconds : 0);
    }

    private void ShowDot(Button dot, bool isChosen, bool isAnimate)
    {
        Change(dot.Owner.Transform, isChosen ? ChosenDotScale : 1, isAnimate ? DotSeconds : 0);
        if (dot.Owner.Get<Image>() is { } image)
            Change(image, isChosen ? _colorActiveDot : _colorInactiveDot, isAnimate ? DotSeconds : 0);
    }

    private void ShowHighlight()
    {
        if (_spineBg is null)
            return;
        PutOn(_spineBg.Owner, HighlightScale);
        _spineBg.Owner.MoveToBack();
        _spineBg.TimeScale = HighlightSpeed;
        // Clears the pose that the last animation left, so that idle1 starts clean; it plays once
        // and idle0 then loops behind it.
        _spineBg.Skeleton?.SetToSetupPose();
        _spineBg.Play("idle1", loops: false);
        _spineBg.State?.Add("idle0", loops: true);
    }

    /// <summary>
    /// Zero seconds writes the value directly and starts no tween, which is how SetPage without
    /// animation takes effect at once.
    /// </summary>
    private static void Change(Transform thing, float scale, float seconds)
    {
        if (seconds > 0)
            thing.Scale(scale, seconds).SetEase(Ease.OutQuad);
        else
            thing.LocalScale = new Vector3(scale, scale, 1);
    }

    private static void Change(Graphic thing, Color color, float seconds)
    {
        if (seconds > 0)
            thing.Tint(color, seconds).SetEase(Ease.OutQuad);
        else
            thing.Color = color;
    }
}
