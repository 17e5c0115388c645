using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A line of text to write.</summary>
public class InputField : Selectable, IPointerClick
{
    private const float Margin = 28;
    private const float BlinkSeconds = 0.5f;

    private static readonly Color ink = new(0.2f, 0.24f, 0.47f);

    private static InputField? focused;

    private string text = "";
    private string composing = "";
    private string placeholder = "";
    private int caret;
    private int anchor;
    private double blinkStart;
    private RichText? shown;
    private RichText? hint;
    private Image? cursor;
    private Image? selection;

    /// <summary>Asked for each typed character, one after the other; the last answer counts, and character 0 refuses.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public string Text
    {
        get => text;
        set => Set(value, tells: true);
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

    public bool IsEditable { get; set; } = true;

    public bool IsPassword { get; set; }

    public bool IsFocused => focused == this;

    public Font? Font { get; set; }

    public UiEvent<string> Change { get; set; } = new();

    /// <summary>Enter was pressed.</summary>
    public UiEvent<string> Submit { get; set; } = new();

    /// <summary>Somebody stopped writing, by whatever.</summary>
    public UiEvent<string> EndEdit { get; set; } = new();

    private (int Start, int End) Selected => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    public void SetWithoutEvent(string value) => Set(value, tells: false);

    public void Focus()
    {
        if (!IsEditable || !CanBeUsed || focused == this)
            return;
        focused?.Unfocus();
        focused = this;
        caret = text.Length;
        anchor = 0;
        blinkStart = Clock.SinceStart;
        Window.StartText(Owner.Ui.WorldBounds);
        Show();
    }

    public void Unfocus()
    {
        if (focused != this)
            return;
        focused = null;
        composing = "";
        Window.StopText();
        Show();
        EndEdit.Invoke(text);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        Focus();
        if (!IsFocused || shown is null)
            return;
        // A press between two letters puts the pen there.
        var x = shown.Owner.Ui.ToLocal(new Vector3(pointer.Position, 0)).X;
        caret = 0;
        while (caret < text.Length && (shown.PenBefore(caret) + shown.PenBefore(caret + 1)) / 2 < x)
            caret++;
        anchor = caret;
        Show();
    }

    protected override void OnCreated()
    {
        if (Owner.Get<Image>() is null)
            Owner.Add<Image>().Sprite = Sprites.Find("field");
        selection = Picture("selection", new Color(0.35f, 0.6f, 1, 0.5f));
        shown = Line("text", ink);
        hint = Line("placeholder", ink with { A = 0.5f });
        cursor = Picture("caret", ink);
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unfocus();
    }

    protected override void OnFrame()
    {
        if (!IsFocused)
            return;
        foreach (var happening in Input.Events)
            Take(happening);
        if (cursor is not null)
            cursor.Enabled = IsFocused && (Clock.SinceStart - blinkStart) % (2 * BlinkSeconds) < BlinkSeconds;
    }

    protected override void OnSizeChanged() => Show();

    private void Take(in InputEvent happening)
    {
        blinkStart = Clock.SinceStart;
        switch (happening.Kind)
        {
            case InputKind.Text:
                composing = "";
                Type(happening.Text ?? "");
                break;
            case InputKind.Composition:
                composing = happening.Text ?? "";
                Show();
                break;
            case InputKind.KeyDown when composing.Length == 0:
                TakeKey(happening);
                break;
            case InputKind.PointerDown when !Owner.Ui.Contains(happening.Position):
                Unfocus();
                break;
        }
    }

    private void TakeKey(in InputEvent key)
    {
        switch (key.Key)
        {
            case Key.Enter:
                Submit.Invoke(text);
                Unfocus();
                break;
            case Key.Escape:
                Unfocus();
                break;
            case Key.Backspace:
                Erase(-1);
                break;
            case Key.Delete:
                Erase(1);
                break;
            case Key.Left:
                MoveTo(caret - 1, key.Shift);
                break;
            case Key.Right:
                MoveTo(caret + 1, key.Shift);
                break;
            case Key.Home:
                MoveTo(0, key.Shift);
                break;
            case Key.End:
                MoveTo(text.Length, key.Shift);
                break;
            case Key.A when key.Control:
                (anchor, caret) = (0, text.Length);
                Show();
                break;
            case Key.C or Key.X when key.Control && !IsPassword && caret != anchor:
                Clipboard.Text = text[Selected.Start..Selected.End];
                if (key.Key == Key.X)
                    Erase(0);
                break;
            case Key.V when key.Control:
                Type(Clipboard.Text.ReplaceLineEndings(" "));
                break;
        }
    }

    private void Type(string typed)
    {
        var (start, end) = Selected;
        var before = text[..start];
        var after = text[end..];
        foreach (var character in typed)
        {
            var accepted = char.IsControl(character) ? '\0' : Ask(before, character);
            if (accepted != 0 && (Limit <= 0 || before.Length + after.Length < Limit))
                before += accepted;
        }
        caret = anchor = before.Length;
        Set(before + after, tells: true);
        Show();
    }

    private char Ask(string before, char character)
    {
        if (Validate is null)
            return character;
        var answer = character;
        foreach (var validator in Validate.GetInvocationList())
            answer = ((Func<string, int, char, char>)validator)(before, before.Length, character);
        return answer;
    }

    /// <summary>What is selected, else one character before or after the pen.</summary>
    private void Erase(int direction)
    {
        var (start, end) = Selected;
        if (start == end)
            (start, end) = (Math.Max(0, start + Math.Min(0, direction)), Math.Min(text.Length, end + Math.Max(0, direction)));
        caret = anchor = start;
        Set(text.Remove(start, end - start), tells: true);
        Show();
    }

    private void MoveTo(int place, bool selects)
    {
        caret = Math.Clamp(place, 0, text.Length);
        if (!selects)
            anchor = caret;
        Show();
    }

    private void Set(string value, bool tells)
    {
        if (text == value)
            return;
        text = value;
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        Show();
        if (tells)
            Change.Invoke(text);
    }

    private Image Picture(string name, Color color)
    {
        var picture = SceneObject.ForCanvas(name, Owner).Add<Image>();
        picture.Owner.Add<LayoutElement>().IgnoreLayout = true;
        picture.Color = color;
        picture.TakesHits = false;
        picture.Enabled = false;
        return picture;
    }

    private RichText Line(string name, Color color)
    {
        var line = SceneObject.ForCanvas(name, Owner).Add<RichText>();
        line.Owner.Add<LayoutElement>().IgnoreLayout = true;
        line.Owner.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        line.Owner.Ui.SetOffsets(new Vector2(Margin, 0), new Vector2(-Margin, 0));
        line.Color = color;
        line.IsLiteral = true;
        line.TakesHits = false;
        return line;
    }

    private void Show()
    {
        if (shown is null || hint is null || cursor is null || selection is null)
            return;
        var visible = IsPassword ? new string('•', text.Length) : text;
        shown.Font = hint.Font = Font;
        shown.Text = composing.Length == 0 ? visible : visible.Insert(Math.Min(caret, visible.Length), composing);
        hint.Text = shown.Text.Length == 0 && !IsFocused ? placeholder : "";
        cursor.Enabled = IsFocused;
        var offset = shown.Owner.Ui.AnchoredPosition.X;
        Place(cursor, shown.PenBefore(caret + composing.Length) + offset, 3);
        var (start, end) = Selected;
        selection.Enabled = IsFocused && start != end;
        if (!selection.Enabled)
            return;
        var (left, right) = (shown.PenBefore(start) + offset, shown.PenBefore(end) + offset);
        Place(selection, (left + right) / 2, right - left);
    }

    private void Place(Image picture, float x, float width)
    {
        picture.Owner.Ui.SetSize(new Vector2(width, shown!.FontSize * 1.3f));
        picture.Owner.Ui.AnchoredPosition = new Vector2(x, 0);
    }
}
