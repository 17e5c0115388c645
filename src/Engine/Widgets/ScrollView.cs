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
public class ScrollView : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag, IScroll
{
    private const float Elasticity = 0.1f;        // seconds in which it comes back
    private const float Deceleration = 0.135f;    // what is left of the speed after a second
    private const float WheelStep = 90;
    private const float SmallestSpeed = 1;
    private const float BarWidth = 12;

    private static readonly List<ScrollView> views = [];

    private Vector2 contentAtStart;
    private Vector2 pointerAtStart;
    private Vector2 lastPosition;
    private Vector2 lastPlace;
    private Image? track;
    private Image? thumb;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>The first child unless something else is said.</summary>
    public UiTransform? Content { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    public bool HasBar { get; set; } = true;

    public bool IsDragged { get; private set; }

    /// <summary>Whenever the content moved, by whatever.</summary>
    public UiEvent<Vector2> Change { get; set; } = new();

    /// <summary>0 is left and below, 1 right and above.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (hidden, place) = (Hidden, ContentPlace);
            return new Vector2(hidden.X > 0 ? -place.X / hidden.X : 0, hidden.Y > 0 ? 1 - place.Y / hidden.Y : 1);
        }
        set
        {
            var hidden = Hidden;
            ContentPlace = new Vector2(
                Horizontal && hidden.X > 0 ? -value.X * hidden.X : ContentPlace.X,
                Vertical && hidden.Y > 0 ? (1 - value.Y) * hidden.Y : ContentPlace.Y);
        }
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
            if (!Content.IsAlive())
                return;
            var way = value - ContentPlace;
            Content.LocalPosition += new Vector3(way, 0);
        }
    }

    /// <summary>How much larger than the window the content is.</summary>
    private Vector2 Hidden => Content.IsAlive() ? Vector2.Max(Vector2.Zero, Content.Size - Owner.Ui.Size) : default;

    public void OnPointerDown(PointerEvent pointer) => Velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        IsDragged = true;
        contentAtStart = ContentPlace;
        pointerAtStart = pointer.PressPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!Content.IsAlive())
            return;
        var scale = Owner.Transform.WorldScale;
        var place = contentAtStart + (pointer.Position - pointerAtStart) / new Vector2(scale.X, scale.Y);
        var beyond = Beyond(place);
        if (Movement == ScrollMovement.Clamped)
            place += beyond;
        else if (Movement == ScrollMovement.Elastic)
            place += beyond - Stretch(beyond);
        Move(place);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => IsDragged = false;

    public void OnScroll(Vector2 turn)
    {
        Velocity = Vector2.Zero;
        var place = ContentPlace + (Vertical ? new Vector2(0, -turn.Y * WheelStep) : new Vector2(turn.Y * WheelStep, 0));
        Move(place + Beyond(place));
    }

    internal static void MoveAll()
    {
        for (var i = 0; i < views.Count; i++)
            views[i].Advance();
    }

    protected override void OnCreated()
    {
        Content ??= FirstChild();
        if (Owner.Get<Graphic>() is null)
            Owner.Add<ScrollWindow>();
        if (Owner.Get<Mask>() is null)
            Owner.Add<Mask>().ShowsPicture = false;
        if (HasBar && Vertical)
            MakeBar();
    }

    protected override void OnEnabled() => views.Add(this);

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

    private void MakeBar()
    {
        track = Bar("scroll_track", Owner);
        track.Owner.Ui.SetAnchors(new Vector2(1, 0), Vector2.One);
        track.Owner.Ui.SizeOffset = new Vector2(BarWidth, 0);
        // Beside the content, in the padding of the well.
        track.Owner.Ui.AnchoredPosition = new Vector2(BarWidth / 2, 0);
        thumb = Bar("scroll_thumb", track.Owner);
    }

    private static Image Bar(string sprite, SceneObject parent)
    {
        var picture = SceneObject.ForCanvas(sprite, parent).Add<Image>();
        picture.Sprite = Sprites.Find(sprite);
        picture.TakesHits = false;
        return picture;
    }

    /// <summary>How far a place must be moved to lie within the ends.</summary>
    private Vector2 Beyond(Vector2 place)
    {
        if (Movement == ScrollMovement.Unrestricted)
            return default;
        var hidden = Hidden;
        return new Vector2(Math.Clamp(place.X, -hidden.X, 0) - place.X, Math.Clamp(place.Y, 0, hidden.Y) - place.Y);
    }

    /// <summary>The further it is pulled, the less it gives.</summary>
    private Vector2 Stretch(Vector2 beyond)
    {
        var size = Owner.Ui.Size;
        return new Vector2(Stretch(beyond.X, size.X), Stretch(beyond.Y, size.Y));
    }

    private static float Stretch(float beyond, float size) =>
        (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size * MathF.Sign(beyond);

    private void Move(Vector2 place)
    {
        var present = ContentPlace;
        ContentPlace = new Vector2(Horizontal ? place.X : present.X, Vertical ? place.Y : present.Y);
    }

    private void Advance()
    {
        if (!Content.IsAlive())
            return;
        var delta = Clock.UnscaledDelta;
        var place = ContentPlace;
        if (IsDragged)
        {
            if (delta > 0)
                Velocity = Vector2.Lerp(Velocity, (place - lastPlace) / delta, Math.Min(1, delta * 10));
        }
        else
        {
            Coast(place, delta);
        }
        lastPlace = ContentPlace;
        ShowBar();
        var position = NormalizedPosition;
        if (position == lastPosition)
            return;
        lastPosition = position;
        Change.Invoke(position);
    }

    private void Coast(Vector2 place, float delta)
    {
        var beyond = Beyond(place);
        if (beyond != Vector2.Zero && Movement == ScrollMovement.Elastic)
        {
            var velocity = Velocity;
            var x = Easing.Follow(place.X, place.X + beyond.X, ref velocity.X, Elasticity, delta);
            var y = Easing.Follow(place.Y, place.Y + beyond.Y, ref velocity.Y, Elasticity, delta);
            Velocity = velocity;
            // Close enough: rest exactly on the end.
            var rest = new Vector2(x, y);
            if (Vector2.Distance(rest, place + beyond) < 0.5f)
                (rest, Velocity) = (place + beyond, Vector2.Zero);
            Move(rest);
            return;
        }
        if (Velocity == Vector2.Zero)
            return;
        Velocity *= MathF.Pow(Deceleration, delta);
        if (Velocity.LengthSquared() < SmallestSpeed)
            Velocity = Vector2.Zero;
        place += Velocity * delta;
        Move(Movement == ScrollMovement.Clamped ? place + Beyond(place) : place);
    }

    private void ShowBar()
    {
        if (track is null || thumb is null || !Content.IsAlive())
            return;
        var hidden = Hidden.Y;
        track.Owner.SetActive(hidden > 1);
        if (hidden <= 1)
            return;
        var height = Owner.Ui.Height;
        var length = Math.Max(40, height * height / Content.Height);
        var at = Math.Clamp(ContentPlace.Y / hidden, 0, 1) * (height - length);
        thumb.Owner.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        thumb.Owner.Ui.SizeOffset = new Vector2(0, length);
        thumb.Owner.Ui.AnchoredPosition = new Vector2(0, -at - length / 2);
    }
}
