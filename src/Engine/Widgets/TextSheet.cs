using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What is seen of a text that is being written: letters, pen, selection, and the window that follows the pen.</summary>
internal sealed class TextSheet
{
    private const float Margin = 28;
    private const float PenWidth = 3;
    private const float PenHeight = 1.3f;   // of the letters

    private static readonly Color ink = new(0.2f, 0.24f, 0.47f);
    private static readonly Color selectionColor = new(0.35f, 0.6f, 1, 0.5f);

    private readonly UiTransform window;
    private readonly UiTransform page;
    private readonly TextMarks marks;
    private readonly RichText letters;
    private readonly RichText hint;
    private readonly List<Rect> stretches = [];
    private int caret;

    public TextSheet(SceneObject owner)
    {
        window = WidgetParts.AddPicture(owner, "window").Owner.Ui;
        window.Owner.Add<Mask>().ShowsPicture = false;
        page = WidgetParts.AddBox(window.Owner, "page").Ui;
        page.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
        page.Pivot = new Vector2(0, 1);
        marks = WidgetParts.AddBox(page.Owner, "marks").Add<TextMarks>();
        marks.Owner.Ui.Pivot = Vector2.Zero;
        marks.TakesHits = false;
        letters = AddText(page.Owner, "text", ink);
        hint = AddText(window.Owner, "placeholder", ink with { A = 0.5f });
        hint.Overflow = TextOverflow.Ellipsis;
    }

    /// <summary>Where the pen stands on the screen.</summary>
    public Rect PenOnScreen
    {
        get
        {
            var pen = PenBox;
            var matrix = marks.Owner.Ui.WorldMatrix;
            var corner = Vector2.Transform(pen.Min, matrix);
            return new Rect(corner, Vector2.Transform(pen.Max, matrix) - corner);
        }
    }

    /// <summary>From the lower left corner of the page.</summary>
    private Vector2 Pen => letters.PenBefore(caret) - letters.Owner.Ui.Rect.Min;

    private Rect PenBox
    {
        get
        {
            var height = letters.FontSize * PenHeight;
            return new Rect(Pen - new Vector2(0, height / 2), new Vector2(PenWidth, height));
        }
    }

    public void SetLook(Font? font, bool isMultiline)
    {
        var above = isMultiline ? Margin / 2 : 0;
        window.SetOffsets(new Vector2(Margin, above), new Vector2(-Margin, -above));
        letters.Font = hint.Font = font;
        letters.Wrap = hint.Wrap = isMultiline;
        letters.VerticalAlign = hint.VerticalAlign = isMultiline ? Align.Start : Align.Center;
    }

    public void Show(string text, string placeholder, int penBefore)
    {
        letters.Text = text;
        hint.Text = text.Length == 0 ? placeholder : "";
        caret = penBefore;
        FollowPen();
    }

    public void ClearMarks() => marks.Clear();

    /// <summary>The selection, or the word that is being composed with a line below it.</summary>
    public void Mark(int start, int end, bool isComposing)
    {
        var corner = letters.Owner.Ui.Rect.Min;
        stretches.Clear();
        letters.FindStretches(start, end, stretches);
        foreach (var line in stretches)
        {
            var height = isComposing ? PenWidth : line.Height;
            marks.Add(new Rect(line.Min - corner, new Vector2(line.Width, height)), isComposing ? ink : selectionColor);
        }
    }

    public void MarkPen() => marks.Add(PenBox, ink);

    /// <summary>The character before which a press puts the pen.</summary>
    public int IndexAt(Vector2 screen)
    {
        var point = letters.Owner.Ui.ToLocal(new Vector3(screen, 0));
        return letters.IndexAt(new Vector2(point.X, point.Y));
    }

    /// <summary>The place so many lines above the pen, or at an end of its line.</summary>
    public int IndexBeside(Vector2 way) =>
        letters.IndexAt(letters.PenBefore(caret) + way * new Vector2(1, letters.FontSize * letters.LineSpacing));

    private static RichText AddText(SceneObject parent, string name, Color color)
    {
        var text = WidgetParts.AddBox(parent, name).Add<RichText>();
        text.Color = color;
        text.IsLiteral = true;
        text.TakesHits = false;
        text.Overflow = TextOverflow.Spill;
        return text;
    }

    /// <summary>The page is as large as the text and moves so that the pen stays in the window.</summary>
    private void FollowPen()
    {
        var room = window.Size;
        var size = letters.Wrap
            ? new Vector2(room.X, Math.Max(room.Y, letters.HeightFor(room.X)))
            : new Vector2(Math.Max(room.X, letters.PreferredWidth + PenWidth), room.Y);
        page.SizeOffset = size;
        // From the upper left corner of the page to the pen.
        var pen = Pen - new Vector2(0, size.Y);
        var half = letters.FontSize * letters.LineSpacing / 2;
        var least = new Vector2(-pen.X, half - room.Y - pen.Y);
        var most = new Vector2(room.X - PenWidth - pen.X, -half - pen.Y);
        var place = Vector2.Clamp(page.AnchoredPosition, least, Vector2.Max(least, most));
        page.AnchoredPosition = Vector2.Clamp(place, new Vector2(room.X - size.X, 0), new Vector2(0, size.Y - room.Y));
    }
}
