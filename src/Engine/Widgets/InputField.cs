using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Text to write: one line, or several.</summary>
public class InputField : Selectable, IDrag
{
    private const float Margin = 28;
    private const float PenWidth = 3;
    private const float BlinkSeconds = 0.5f;

    private static readonly Color ink = new(0.2f, 0.24f, 0.47f);
    private static readonly Color selectionColor = new(0.35f, 0.6f, 1, 0.5f);

    private readonly TextEdit edit = new();
    private readonly List<Rect> stretches = [];
    private string composing = "";
    private string placeholder = "";
    private Font? font;
    private bool isMultiline;
    private Rect systemPlace;
    private double blinkStart;
    private bool isPenSeen;
    private UiTransform? window;
    private UiTransform? page;
    private TextMarks? marks;
    private RichText? shown;
    private RichText? hint;

    /// <summary>The field that is being written in.</summary>
    internal static InputField? Focused { get; private set; }

    /// <summary>Asked for each typed character with the text before it; the answer of the last one added counts, and character 0 refuses.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public string Text
    {
        get => edit.Text;
        set
        {
            if (value == edit.Text)
                return;
            SetWithoutEvent(value);
            if (!SceneObject.IsBuilding)
                Change.Invoke(value);
        }
    }

    /// <summary>Seen while nothing is written.</summary>
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>The most characters; 0 has no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Enter begins a new line instead of ending the writing.</summary>
    public bool Multiline
    {
        get => isMultiline;
        set
        {
            isMultiline = value;
            Show();
        }
    }

    public bool IsEditable { get; set; } = true;

    public bool IsPassword { get; set; }

    public bool IsFocused => Focused == this;

    /// <summary>Follows the language unless something else is said.</summary>
    public Font Font
    {
        get => font ?? Font.Body;
        set
        {
            font = value;
            Show();
        }
    }

    public UiEvent<string> Change { get; set; } = new();

    /// <summary>Enter was pressed; it comes after <see cref="EndEdit"/>.</summary>
    public UiEvent<string> Submit { get; set; } = new();

    /// <summary>Somebody stopped writing, by whatever.</summary>
    public UiEvent<string> EndEdit { get; set; } = new();

    public void SetWithoutEvent(string value)
    {
        edit.Replace(value);
        Show();
    }

    /// <summary>Begins to write, with everything selected.</summary>
    public void Focus()
    {
        if (IsFocused || !IsEditable || !Interactable || !Owner.ActiveInHierarchy)
            return;
        Focused?.Unfocus();
        Focused = this;
        edit.SelectAll();
        Show();
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        // The system forgets what is half composed: keep it, as it stands.
        if (composing.Length > 0)
            Type(composing);
        Focused = null;
        systemPlace = default;
        Window.StopText();
        Show();
        EndEdit.Invoke(Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (CanBeUsed)
            Focus();
        PutPen(pointer, selects: false);
    }

    public void OnDrag(PointerEvent pointer) => PutPen(pointer, selects: true);

    /// <summary>Text and keys of the person who writes.</summary>
    internal void Take(in InputEvent happening)
    {
        switch (happening.Kind)
        {
            case InputKind.Text:
                Type(happening.Text ?? "");
                break;
            case InputKind.Composition:
                Compose(happening.Text ?? "");
                break;
            case InputKind.KeyDown when composing.Length == 0:
                TakeKey(happening);
                break;
        }
    }

    protected override void OnCreated()
    {
        if (Owner.Get<Image>() is null)
            Owner.Add<Image>().Sprite = Sprites.Find("field");
        window = WidgetParts.AddPicture(Owner, "window").Owner.Ui;
        window.Owner.Add<Mask>().ShowsPicture = false;
        page = WidgetParts.AddBox(window.Owner, "page").Ui;
        marks = WidgetParts.AddBox(page.Owner, "marks").Add<TextMarks>();
        marks.Owner.Ui.Pivot = Vector2.Zero;
        marks.TakesHits = false;
        shown = AddText(page.Owner, "text", ink);
        hint = AddText(window.Owner, "placeholder", ink with { A = 0.5f });
        hint.Overflow = TextOverflow.Ellipsis;
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unfocus();
    }

    protected override void OnFrame()
    {
        if (IsFocused && isPenSeen != IsPenDue)
            ShowMarks();
    }

    protected override void OnSizeChanged() => Show();

    private bool IsPenDue => IsFocused && (Clock.SinceStart - blinkStart) % (2 * BlinkSeconds) < BlinkSeconds;

    private RichText AddText(SceneObject parent, string name, Color color)
    {
        var text = WidgetParts.AddBox(parent, name).Add<RichText>();
        text.Color = color;
        text.IsLiteral = true;
        text.TakesHits = false;
        text.Overflow = TextOverflow.Spill;
        return text;
    }

    private void PutPen(PointerEvent pointer, bool selects)
    {
        if (!IsFocused || shown is null)
            return;
        var point = shown.Owner.Ui.ToLocal(new Vector3(pointer.Position, 0));
        MoveTo(shown.IndexAt(new Vector2(point.X, point.Y)), selects);
    }

    private void TakeKey(in InputEvent key)
    {
        switch (key.Key)
        {
            case Key.Enter when Multiline:
                Type("\n");
                break;
            case Key.Enter:
                Unfocus();
                Submit.Invoke(Text);
                break;
            case Key.Escape:
                Unfocus();
                break;
            case Key.Backspace:
                Edit(static edit => edit.Erase(-1));
                break;
            case Key.Delete:
                Edit(static edit => edit.Erase(1));
                break;
            case Key.Left or Key.Right:
                MoveTo(edit.Step(key.Key == Key.Left ? -1 : 1), key.Shift);
                break;
            case Key.Up or Key.Down when Multiline:
                MoveTo(FindBeside(new Vector2(0, key.Key == Key.Up ? 1 : -1)), key.Shift);
                break;
            case Key.Home or Key.End:
                MoveTo(FindBeside(new Vector2(key.Key == Key.Home ? float.MinValue : float.MaxValue, 0)), key.Shift);
                break;
            case Key.A when key.Control:
                edit.SelectAll();
                Show();
                break;
            case Key.C or Key.X when key.Control && !IsPassword && edit.Start != edit.End:
                Clipboard.Text = edit.Selected;
                if (key.Key == Key.X)
                    Edit(static edit => edit.Erase(0));
                break;
            case Key.V when key.Control:
                Type(Clipboard.Text.ReplaceLineEndings("\n"));
                break;
        }
    }

    /// <summary>The place so many lines above the pen, or at an end of its line.</summary>
    private int FindBeside(Vector2 way)
    {
        var pen = shown!.PenBefore(edit.Caret);
        return shown.IndexAt(pen + way * new Vector2(1, shown.FontSize * shown.LineSpacing));
    }

    private void MoveTo(int place, bool selects)
    {
        edit.MoveTo(place, selects);
        Show();
    }

    private void Compose(string text)
    {
        if (text.Length > 0 && edit.Start != edit.End)
            Edit(static edit => edit.Erase(0));
        composing = text;
        Show();
    }

    private void Type(string typed)
    {
        composing = "";
        if (!Multiline)
            typed = typed.Replace('\n', ' ');
        var before = edit.Text;
        edit.Type(typed, Limit, Ask);
        Tell(before);
    }

    private char Ask(string before, int place, char character)
    {
        if (char.IsControl(character) && character != '\n')
            return '\0';
        return Validate?.Invoke(before, place, character) ?? character;
    }

    private void Edit(Action<TextEdit> change)
    {
        var before = edit.Text;
        change(edit);
        Tell(before);
    }

    private void Tell(string before)
    {
        Show();
        if (edit.Text != before)
            Change.Invoke(edit.Text);
    }

    private void Show()
    {
        if (shown is null || hint is null)
            return;
        blinkStart = Clock.SinceStart;
        var above = Multiline ? Margin / 2 : 0;
        window!.SetOffsets(new Vector2(Margin, above), new Vector2(-Margin, -above));
        shown.Font = hint.Font = font;
        shown.Wrap = hint.Wrap = Multiline;
        shown.VerticalAlign = hint.VerticalAlign = Multiline ? Align.Start : Align.Center;
        var visible = IsPassword ? new string('•', Text.Length) : Text;
        shown.Text = visible.Insert(edit.Caret, composing);
        hint.Text = shown.Text.Length == 0 ? placeholder : "";
        FollowPen();
        ShowMarks();
    }

    /// <summary>The page is as large as the text and moves so that the pen stays in the window.</summary>
    private void FollowPen()
    {
        var room = window!.Size;
        var size = Multiline
            ? new Vector2(room.X, Math.Max(room.Y, shown!.HeightFor(room.X)))
            : new Vector2(Math.Max(room.X, shown!.PreferredWidth + PenWidth), room.Y);
        page!.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
        page.Pivot = new Vector2(0, 1);
        page.SizeOffset = size;
        // From the upper left corner of the page to the pen.
        var pen = Pen - new Vector2(0, size.Y);
        var half = shown.FontSize * shown.LineSpacing / 2;
        var least = new Vector2(-pen.X, half - room.Y - pen.Y);
        var most = new Vector2(room.X - PenWidth - pen.X, -half - pen.Y);
        var place = Vector2.Clamp(page.AnchoredPosition, least, Vector2.Max(least, most));
        page.AnchoredPosition = Vector2.Clamp(place, new Vector2(room.X - size.X, 0), new Vector2(0, size.Y - room.Y));
    }

    /// <summary>From the lower left corner of the page.</summary>
    private Vector2 Pen => shown!.PenBefore(edit.Caret + composing.Length) - shown.Owner.Ui.Rect.Min;

    private void ShowMarks()
    {
        isPenSeen = IsPenDue;
        marks!.Clear();
        if (!IsFocused)
            return;
        var height = shown!.FontSize * 1.3f;
        var corner = shown.Owner.Ui.Rect.Min;
        var isComposing = composing.Length > 0;
        var (start, end) = isComposing ? (edit.Caret, edit.Caret + composing.Length) : (edit.Start, edit.End);
        stretches.Clear();
        shown.FindStretches(start, end, stretches);
        foreach (var line in stretches)
            marks.Add(new Rect(line.Min - corner, new Vector2(line.Width, isComposing ? PenWidth : line.Height)), isComposing ? ink : selectionColor);
        var pen = new Rect(Pen - new Vector2(0, height / 2), new Vector2(PenWidth, height));
        if (isPenSeen)
            marks.Add(pen, ink);
        ShowSystemWindows(pen);
    }

    /// <summary>Those of the system for choosing characters stand beside the pen.</summary>
    private void ShowSystemWindows(Rect pen)
    {
        var matrix = marks!.Owner.Ui.WorldMatrix;
        var corner = Vector2.Transform(pen.Min, matrix);
        var place = new Rect(corner, Vector2.Transform(pen.Max, matrix) - corner);
        if (place == systemPlace)
            return;
        systemPlace = place;
        Window.StartText(place);
    }
}
