using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A thing to press. Its kind chooses the pieces it is drawn with, its height the larger or the smaller ones.</summary>
public class Button : Selectable, IPointerClick
{
    private const float SmallHeight = 80, LargeHeight = 96;
    private const float PressedScale = 0.97f;
    private const float IconShare = 1.5f;
    private const string Disabled = "disabled";

    // The outline of words takes up the colour of the button.
    private static readonly Dictionary<string, Color> outlines = new()
    {
        ["primary"] = Hex(0x8A3A12),
        ["secondary"] = Hex(0x1D3788),
        ["green"] = Hex(0x17593A),
        ["danger"] = Hex(0x7A1238),
        ["plain"] = Hex(0x2A3070),
        [Disabled] = Hex(0x1F2342),
    };

    private string shownLook = "";
    private Vector3 scaleAtRest;
    private bool givesWay;
    private bool isHeld;
    private Image? glow;

    /// <summary>"primary", "secondary", "green", "danger", "plain" and the like; "none" or nothing draws no piece.</summary>
    public string Kind
    {
        get;
        set
        {
            field = value;
            ShowPiece();
        }
    } = "";

    /// <summary>Looks as if it were switched off, but can be pressed and says why it does nothing.</summary>
    public bool IsIdle
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>What it does, it does the other way round the next time, such as to open and to close: a double click does it once.</summary>
    public bool IsSwitch { get; set; }

    /// <summary>Shines, because it waits to be pressed.</summary>
    public bool Glows
    {
        get => glow is { Enabled: true };
        set
        {
            if (value && glow is null)
            {
                glow = WidgetParts.AddPicture(Owner, "glow", "button_glow");
                glow.Owner.MoveToBack();
            }
            glow?.Enabled = value;
        }
    }

    public UiEvent Click { get; set; } = new();

    public UiEvent Press { get; set; } = new();

    /// <summary>Follows every <see cref="Press"/>, also when the button was switched off in between.</summary>
    public UiEvent Release { get; set; } = new();

    private bool HasPiece => Kind is not ("" or "none");

    private string Look => Interactable && !IsIdle ? Kind : Disabled;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        isHeld = CanBeUsed;
        if (isHeld)
            Press.Invoke();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (!isHeld)
            return;
        isHeld = false;
        Release.Invoke();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed && !(IsSwitch && pointer.IsSecond))
            Click.Invoke();
    }

    protected override void OnStateChanged()
    {
        ShowPiece();
        if (HasPiece && shownLook != Look)
            FitCaptions();
        if (!HasPiece && Owner.Get<Image>() is not null)
            GiveWay();
    }

    protected override void OnSizeChanged()
    {
        ShowPiece();
        FitCaptions();
    }

    protected override void OnStarted() => FitCaptions();

    private static Color Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f);

    /// <summary>What pictures without a pressed look do instead.</summary>
    private void GiveWay()
    {
        if (givesWay == IsPressed)
            return;
        givesWay = IsPressed;
        if (givesWay)
            scaleAtRest = Owner.Transform.LocalScale;
        Owner.Transform.LocalScale = givesWay ? scaleAtRest * new Vector3(PressedScale, PressedScale, 1) : scaleAtRest;
    }

    private void ShowPiece()
    {
        if (!HasPiece || Owner is null)
            return;
        var picture = Owner.Get<Image>() ?? Owner.Add<Image>();
        var face = (Owner.Ui.Height < SmallHeight ? "button_small_" : "button_") + Look;
        var pressed = IsPressed && Look != Disabled ? Sprites.Find(face + "_down") : null;
        // While the page of the pressed face is still read, the other one stays: the words would float without a button.
        picture.Sprite = pressed is not null && pressed.Texture.Prepare() ? pressed : Sprites.Find(face);
    }

    /// <summary>Words are as large as the button is high, and stand on its face, above the edge below.</summary>
    private void FitCaptions()
    {
        shownLook = Look;
        var height = Owner.Ui.Height;
        var size = height >= LargeHeight ? 38 : height >= SmallHeight ? 32 : 27;
        foreach (var text in Owner.GetAllBelow<RichText>())
        {
            if (!text.IsCaption)
                continue;
            text.FontSize = size;
            if (!HasPiece || !outlines.TryGetValue(shownLook, out var outline))
                continue;
            text.OutlineColor = outline;
            text.MarkDirty();
        }
        foreach (var icon in Owner.GetAllBelow<Image>())
        {
            if (!icon.IsCaption)
                continue;
            var element = icon.Owner.Get<LayoutElement>() ?? icon.Owner.Add<LayoutElement>();
            element.MinWidth = element.PreferredWidth = element.MinHeight = element.PreferredHeight = size * IconShare;
        }
    }
}
