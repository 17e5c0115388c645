/*
 * Fills three sample windows with values that exercise the engine's widgets, its motion and its
 * canvas drawing. The private fields are filled from the templates by name, so OnStarted can use
 * them without creating them. UiWidgetsWindow is also the source of its own list: the list asks it
 * for a count, a size and a filled cell, and UiWidgetsRow shows the number of the cell.
 */
using System.Numerics;
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

public class UiWidgetsWindow : SampleWindow, ICellSource
{
    private InputField _field;
    private Dropdown _choice;
    private RichText _textChoice;
    private Image[] _cooldown = new Image[2];
    private CellList _list;

    public int CountCells(CellList list) => 10000;

    public float SizeOfCell(CellList list, int index) => 90;

    /// <summary>
    /// Called with the index of the row to show. TakeCell may give null, which is passed on to the
    /// list; a cell that was taken must be given its number anew, since it may have shown another.
    /// </summary>
    public Cell? FillCell(CellList list, int index)
    {
        var row = list.TakeCell<UiWidgetsRow>(nameof(UiWidgetsRow));
        row?.Show(index);
        return row;
    }

    protected override void OnStarted()
    {
        _choice.Caption = _textChoice;
        _choice.SetOptions([new("등급순"), new("레벨순"), new("전투력순")]);
        _choice.Open();
        (_cooldown[0].FillMethod, _cooldown[0].FillAmount) = (FillMethod.Radial, 0.7f);
        (_cooldown[1].FillMethod, _cooldown[1].FillAmount) = (FillMethod.Vertical, 0.6f);
        _list.Spacing = 8;
        _list.Source = this;
        // Focus comes first, because the text fed in next goes to the field that is being written
        // in.
        _field.Focus();
        Input.Feed(new InputEvent(InputKind.Text) { Text = "세레나무" });
    }
}

public class UiWidgetsRow : Cell
{
    private RichText _textNumber;

    /// <summary>
    /// Indices start at zero, so index 0 shows 1 and the last, 9999, shows ten thousand.
    /// </summary>
    public void Show(int number) => _textNumber.SetNumber(number + 1, "N0");
}

public class UiMotionWindow : SampleWindow
{
    private Image _mask, _moving;
    private ParticleView _particles;
    private FocusShade _focus;

    protected override void OnStarted()
    {
        _mask.Owner.Transform.LocalRotation = new Vector3(0, 0, 8);
        _moving.Owner.Ui.MoveAnchoredX(860, 1.2f).SetEase(Ease.InOutBack).Repeat(backAndForth: true);
        _particles.Data = new ParticleData
        {
            Sprite = "glow",
            Rate = 60,
            Speed = new Vector2(60, 260),
            Angle = new Vector2(60, 120),
            Size = new Vector2(30, 90),
            Life = new Vector2(0.5f, 1.2f),
            Area = new Vector2(500, 0),
            From = new Color(1, 0.8f, 0.3f),
            To = new Color(1, 0.2f, 0.1f, 0),
            Additive = true,
        };
        // Position and size: the hole reaches from -200 to 200 across and from -60 to 60 in
        // height, so it is centred on the origin.
        _focus.Hole = new Rect(-200, -60, 400, 120);
    }
}

public class UiCanvasWindow : SampleWindow
{
    private Image _turned, _nested, _covers, _outside, _copied;
    /// <summary>
    /// OnStarted uses the indices 0 to 2, so the array must keep at least three places.
    /// </summary>
    private Image[] _filled = new Image[3];
    private SceneObject _circle, _grid;
    private FocusShade _focus;

    protected override void OnStarted()
    {
        _turned.Owner.Transform.LocalRotation = new Vector3(0, 0, 12);
        _nested.Owner.Transform.LocalRotation = new Vector3(0, 0, -12);
        _covers.Color = new Color(1, 1, 1, 0.8f);
        _outside.Material = new Material("outside") { IsOutsideMask = true };
        (_filled[0].FillMethod, _filled[0].FillAmount) = (FillMethod.Horizontal, 0.4f);
        (_filled[1].FillMethod, _filled[1].FillAmount) = (FillMethod.Radial, 0.6f);
        (_filled[2].FillMethod, _filled[2].FillAmount, _filled[2].IsFilledFromEnd) = (FillMethod.Radial, 0.6f, true);
        var circle = _circle.Add<RadialGroup>();
        (circle.Distance, circle.MaxAngle, circle.StartAngle) = (110, 360, 90);
        // Three rows of 90 with two gaps of 14 take 298 in height.
        var grid = _grid.Add<GridGroup>();
        (grid.Rows, grid.CellSize, grid.Spacing, grid.ChildAlignment) = (3, new Vector2(90), new Vector2(14), new Vector2(0.5f));
        _focus.Hole = new Rect(-220, -80, 440, 160);
        _copied.Sprite = CopyOfMiddle(Sprites.Find("title_party")!.Texture, 400);
    }

    /// <summary>A part of a picture on the card, as a picture of its own that was written to a file and read again.</summary>
    private static Sprite CopyOfMiddle(Texture whole, int size)
    {
        var copy = new Texture("copy", size, size);
        // The corner is half of what is left over: a picture 1000 wide, cut to 400, is read from
        // 300. The picture must be at least as large as the piece both ways, or the corner turns
        // negative.
        copy.Write(0, 0, size, size, whole.Read((whole.Width - size) / 2, (whole.Height - size) / 2, size, size));
        var file = PictureData.Decode(copy.ToPng())!.ToTexture("file");
        // The card's copy can go now, since the sprite uses the texture decoded from the PNG
        // bytes.
        copy.Destroy();
        return new Sprite("copy", file, new Rect(0, 0, 1, 1), new Vector2(size));
    }
}
