using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What happens at the ends of scrolled content.</summary>
public enum ScrollMovement
{
    Unrestricted,

    /// <summary>It can be pulled beyond and comes back.</summary>
    Elastic,
    Clamped,
}

/// <summary>A window onto content larger than itself.</summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    private const float Elasticity = 0.1f;        // seconds in which it comes back
    private const float Deceleration = 0.135f;    // what is left of the speed after a second
    private const float WheelStep = 90;
    private const float SmallestSpeed = 1;
    private const float RestDistance = 0.5f;      // so close to its end the content may as well lie on it

    private static readonly List<ScrollView> views = [];

    private Vector2 placeAtStart;
    private Vector2 pointerAtStart;
    private Vector2 lastPlace;
    private Vector2 lastHidden;
    private float lastHeight;
    private bool isNew = true;
    private ScrollWindow? window;
    private ScrollBar? bar;
    private bool isDraggedByBar;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>The first child unless something else is said.</summary>
    public UiTransform? Content { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Whether a column gets a bar beside it.</summary>
    public bool HasBar { get; set; } = true;

    public bool IsDragged { get; private set; }

    /// <summary>Told with the normalized position whenever the content moved or grew, by whatever.</summary>
    public UiEvent<Vector2> Change { get; set; } = new();

    /// <summary>0 is left and below, 1 right and above.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (hidden, place) = (Hidden, ContentPlace);
            return new Vector2(hidden.X > 0 ? -place.X / hidden.X : 0, hidden.Y > 0 ? 1 - place.Y / hidden.Y : 1);
        }
        set => Move(new Vector2(-value.X, 1 - value.Y) * Hidden);
    }

    /// <summary>How far the content stands from its start: to the left below zero, upwards above.</summary>
    public Vector2 ContentPlace
    {
        get
        {
            if (!Content.IsAlive())
                return default;
            var box = Owner.Ui.Rect;
            var (rect, position) = (Content.Rect, Content.LocalPosition);
            return new Vector2(position.X + rect.Min.X - box.Min.X, position.Y + rect.Max.Y - box.Max.Y);
        }
        set
        {
            if (Content.IsAlive())
                Content.LocalPosition += new Vector3(value - ContentPlace, 0);
        }
    }

    /// <summary>How much larger than the window the content is.</summary>
    internal Vector2 Hidden => Content.IsAlive() ? Vector2.Max(Vector2.Zero, Content.Size - Owner.Ui.Size) : default;

    /// <summary>1 on each axis along which it moves.</summary>
    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Stops and stands at the left and upper end.</summary>
    public void ShowStart()
    {
        Velocity = Vector2.Zero;
        Move(Vector2.Zero);
    }

    /// <summary>The normalized position at which something in the content stands in the middle, as far as the ends allow.</summary>
    public Vector2 PositionCentering(UiTransform item)
    {
        var center = Owner.Ui.ToLocal(new Vector3(item.WorldBounds.Center, 0));
        var way = Owner.Ui.Rect.Center - new Vector2(center.X, center.Y);
        var (hidden, position) = (Hidden, NormalizedPosition);
        if (Horizontal && hidden.X > 0)
            position.X -= way.X / hidden.X;
        if (Vertical && hidden.Y > 0)
            position.Y -= way.Y / hidden.Y;
        return Movement == ScrollMovement.Unrestricted ? position : Vector2.Clamp(position, Vector2.Zero, Vector2.One);
    }

    public void Center(UiTransform item)
    {
        Velocity = Vector2.Zero;
        NormalizedPosition = PositionCentering(item);
    }

    /// <summary>A finger on it stops what coasts.</summary>
    public virtual void OnGrabbed(PointerEvent pointer)
    {
        Velocity = Vector2.Zero;
        isDraggedByBar = bar is not null && bar.TryGrab(pointer.Position);
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        IsDragged = true;
        placeAtStart = lastPlace = ContentPlace;
        pointerAtStart = pointer.PressPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (isDraggedByBar)
        {
            bar!.Follow(pointer);
            return;
        }
        var scale = Owner.Transform.WorldScale;
        var place = placeAtStart + (pointer.Position - pointerAtStart) / new Vector2(scale.X, scale.Y);
        var beyond = Beyond(place);
        if (Movement == ScrollMovement.Elastic)
            beyond -= Stretch(beyond);
        Move(place + beyond);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        IsDragged = false;
        if (isDraggedByBar)
            Velocity = Vector2.Zero;
    }

    public virtual void OnScroll(Vector2 turn)
    {
        // A strip inside a page leaves the wheel to the page when everything is seen.
        if (Hidden * Axes == Vector2.Zero)
        {
            Owner.Parent?.GetAbove<ScrollView>()?.OnScroll(turn);
            return;
        }
        Velocity = Vector2.Zero;
        var way = BackAlong(turn);
        var place = ContentPlace + (Vertical ? new Vector2(0, -way) : new Vector2(way, 0)) * WheelStep;
        Move(place + Beyond(place));
    }

    /// <summary>How far towards the start of the content. Rows follow the wheel, and fingers that swipe sideways on a touchpad.</summary>
    internal float BackAlong(Vector2 turn) => Vertical ? turn.Y : turn.Y - turn.X;

    /// <summary>Puts the content back after a layout has put it at its start; what all fits in stays as the layout says.</summary>
    internal void StayAt(Vector2 place)
    {
        if (Hidden * Axes != Vector2.Zero)
            Move(place + Beyond(place));
    }

    internal static void MoveAll()
    {
        foreach (var view in new Snapshot<ScrollView>(views))
        {
            if (view.IsOn && view.Content.IsAlive())
                view.Advance();
        }
    }

    protected override void OnCreated()
    {
        Content ??= FirstChild();
        var hasPicture = Owner.Get<Graphic>() is not null;
        if (!hasPicture)
            window = Owner.Add<ScrollWindow>();
        if (Owner.Get<Mask>() is null)
            Owner.Add<Mask>().ShowsPicture = hasPicture;
        if (HasBar && Vertical)
            bar = new ScrollBar(this, hasPicture);
    }

    protected override void OnEnabled()
    {
        views.Add(this);
        (lastPlace, lastHidden, lastHeight) = (ContentPlace, Hidden, Owner.Ui.Height);
        bar?.Show();
    }

    protected override void OnDisabled()
    {
        views.Remove(this);
        IsDragged = false;
        Velocity = Vector2.Zero;
    }

    private UiTransform? FirstChild()
    {
        foreach (var child in Owner.Children)
        {
            if (child.Transform is UiTransform place)
                return place;
        }
        return null;
    }

    /// <summary>How far a place must be moved to lie within the ends.</summary>
    private Vector2 Beyond(Vector2 place)
    {
        if (Movement == ScrollMovement.Unrestricted)
            return default;
        var hidden = Hidden;
        return new Vector2(Math.Clamp(place.X, -hidden.X, 0) - place.X, Math.Clamp(place.Y, 0, hidden.Y) - place.Y) * Axes;
    }

    /// <summary>The further it is pulled, the less it gives.</summary>
    private Vector2 Stretch(Vector2 beyond)
    {
        var size = Owner.Ui.Size;
        return new Vector2(Stretch(beyond.X, size.X), Stretch(beyond.Y, size.Y));
    }

    private static float Stretch(float beyond, float size) =>
        beyond == 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size * MathF.Sign(beyond);

    private void Move(Vector2 place)
    {
        var present = ContentPlace;
        ContentPlace = new Vector2(Horizontal ? place.X : present.X, Vertical ? place.Y : present.Y);
    }

    private void Advance()
    {
        var delta = Clock.UnscaledDelta;
        KeepEnd();
        if (IsDragged && delta > 0)
            Velocity = Vector2.Lerp(Velocity, (ContentPlace - lastPlace) * Axes / delta, Math.Min(1, delta * 10));
        // Where content lies before its layout is done says nothing: it must not swing back from there.
        else if (!IsDragged && !isNew && (Velocity != default || Hidden == lastHidden))
            Coast(ContentPlace, delta);
        isNew = false;
        var (place, hidden) = (ContentPlace, Hidden);
        if (place == lastPlace && hidden == lastHidden)
            return;
        (lastPlace, lastHidden) = (place, hidden);
        window?.MarkDirty();
        bar?.Show();
        Change.Invoke(NormalizedPosition);
    }

    /// <summary>Whoever has scrolled to the end still sees it when the window becomes lower.</summary>
    private void KeepEnd()
    {
        var isLower = Owner.Ui.Height < lastHeight;
        lastHeight = Owner.Ui.Height;
        if (isLower && !isNew && !IsDragged && lastHidden.Y > 0 && lastPlace.Y >= lastHidden.Y - RestDistance)
            Move(ContentPlace with { Y = Hidden.Y });
    }

    private void Coast(Vector2 place, float delta)
    {
        var beyond = Beyond(place);
        if (beyond != Vector2.Zero && Movement == ScrollMovement.Elastic)
        {
            ComeBack(place, place + beyond, delta);
            return;
        }
        if (Velocity == Vector2.Zero)
            return;
        Velocity *= MathF.Pow(Deceleration, delta);
        if (Velocity.Length() < SmallestSpeed)
            Velocity = Vector2.Zero;
        place += Velocity * delta;
        Move(Movement == ScrollMovement.Clamped ? place + Beyond(place) : place);
    }

    private void ComeBack(Vector2 place, Vector2 end, float delta)
    {
        var velocity = Velocity;
        var next = Easing.Follow(place, end, ref velocity, Elasticity, delta);
        var isThere = Vector2.Distance(next, end) < RestDistance;
        Velocity = isThere ? Vector2.Zero : velocity;
        Move(isThere ? end : next);
    }
}
