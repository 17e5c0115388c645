/*
 * Turns typed text, keys and pointer presses into an edited string. KeyFocus hands input to
 * Focused, the one field being written in, and Take sorts it into finished text, half-composed
 * text and keys. The text and its selection live in edit and the drawing in sheet; composing is
 * drawn at the pen but joins the text only through Type. What the writer changes passes through
 * Type or Edit to Tell, which redraws and then tells Change if the text differs.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Text to write: one line, or several.</summary>
public class InputField : Selectable, IDrag
{
    private const float BlinkSeconds = 0.5f;

    private readonly TextEdit edit = new();
    private string composing = "";
    private Font? font;
    /// <summary>
    /// Where the pen stood when the system was last told; default while the field is not focused.
    /// </summary>
    private Rect systemPlace;
    private double blinkStart;
    /// <summary>
    /// Whether the pen was drawn last, so that OnFrame redraws only when the blink turns.
    /// </summary>
    private bool isPenSeen;
    /// <summary>
    /// Null until OnCreated; until then Show does nothing, so properties may be set earlier.
    /// </summary>
    private TextSheet? sheet;

    /// <summary>The field that is being written in.</summary>
    internal static InputField? Focused { get; private set; }

    /// <summary>Asked for each typed character, with the text before it. The last one added has the word; character 0 refuses.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public string Text
    {
        get => edit.Text;
        set
        {
            if (value == edit.Text)
                return;
            SetWithoutEvent(value);
            // While objects are being built the text is set silently.
            if (!SceneObject.IsBuilding)
                Change.Invoke(value);
        }
    }

    /// <summary>Seen while nothing is written.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>The most characters; 0 has no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Enter begins a new line instead of ending the writing.</summary>
    public bool Multiline
    {
        get;
        set
        {
            field = value;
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

    /// <summary>
    /// On for the first half of each second since blinkStart: seen at 0.3, hidden at 0.7, seen
    /// again at 1.2.
    /// </summary>
    private bool IsPenDue => IsFocused && (Clock.SinceStart - blinkStart) % (2 * BlinkSeconds) < BlinkSeconds;

    /// <summary>
    /// Neither Limit nor Validate is applied here; they hold for what is typed or pasted.
    /// </summary>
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
        // The other field ends first, so its EndEdit is told before this one takes over.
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
        var kept = composing;
        // Type empties composing, hence the copy. The kept text still passes Limit and Validate,
        // and may tell Change before EndEdit.
        if (kept.Length > 0)
            Type(kept);
        // Cleared before Show, which would otherwise start the system's text input again, and
        // before EndEdit, so that a listener calling Unfocus changes nothing.
        Focused = null;
        systemPlace = default;
        Window.StopText(kept);
        Show();
        EndEdit.Invoke(Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (CanBeUsed)
            Focus();
        // Comes after Focus, which selects everything: a press leaves only the pen where it fell,
        // while a field reached by Tab stays selected.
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
            // While something is being composed, keys such as Enter and Backspace belong to the
            // composition and must not edit the text.
            case InputKind.KeyDown when composing.Length == 0:
                TakeKey(happening);
                break;
        }
    }

    protected override void OnCreated()
    {
        if (Owner.Get<Image>() is null)
            Owner.Add<Image>().Sprite = Sprites.Find("field");
        sheet = new TextSheet(Owner);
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

    private void PutPen(PointerEvent pointer, bool selects)
    {
        if (IsFocused && sheet is not null)
            MoveTo(sheet.IndexAt(pointer.Position), selects);
    }

    private void TakeKey(in InputEvent key)
    {
        switch (key.Key)
        {
            case Key.Enter when Multiline:
                Type("\n");
                break;
            case Key.Enter:
                // Writing ends first, so Submit gets the text with its last changes and comes
                // after EndEdit.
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
                MoveTo(edit.Beside(key.Key == Key.Left ? -1 : 1, key.Shift), key.Shift);
                break;
            case Key.Up or Key.Down when Multiline:
                MoveTo(sheet!.IndexBeside(new Vector2(0, key.Key == Key.Up ? 1 : -1)), key.Shift);
                break;
            case Key.Home or Key.End:
                // The huge distance sideways, with none up or down, is meant to reach the end of
                // the line whatever its length.
                MoveTo(sheet!.IndexBeside(new Vector2(key.Key == Key.Home ? float.MinValue : float.MaxValue, 0)), key.Shift);
                break;
            case Key.A when key.Control:
                edit.SelectAll();
                Show();
                break;
            // A password is never copied or cut. The selection is copied before it is erased, as
            // erasing removes it.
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

    private void MoveTo(int place, bool selects)
    {
        edit.MoveTo(place, selects);
        Show();
    }

    private void Compose(string text)
    {
        // The composition takes the place of the selection, as typing would. An empty one, which
        // ends composing, leaves the selection alone.
        if (text.Length > 0 && edit.Start != edit.End)
            Edit(static edit => edit.Erase(0));
        composing = text;
        Show();
    }

    private void Type(string typed)
    {
        composing = "";
        // Pasted lines are joined in a field of one line: "a", a line break and "b" become "a b".
        if (!Multiline)
            typed = typed.Replace('\n', ' ');
        var before = edit.Text;
        edit.Type(typed, Limit, Ask);
        Tell(before);
    }

    /// <summary>
    /// Called by edit for typed characters. Control characters other than the line break are
    /// refused before Validate is asked, so a pasted tab is dropped.
    /// </summary>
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

    /// <summary>
    /// Compares whole texts, so a paste of many characters tells Change once, and one that was
    /// refused entirely tells nothing. Listeners run after the redraw.
    /// </summary>
    private void Tell(string before)
    {
        Show();
        if (edit.Text != before)
            Change.Invoke(edit.Text);
    }

    private void Show()
    {
        if (sheet is null)
            return;
        // Restarts the blink, so the pen is seen right after each key or move.
        blinkStart = Clock.SinceStart;
        sheet.SetLook(font, Multiline);
        // One dot for each character keeps places in the sheet equal to places in edit.
        var visible = IsPassword ? new string('•', Text.Length) : Text;
        // With "abcd", the caret at 2 and "xy" being composed, "abxycd" is shown with the pen at
        // 4, and ShowMarks marks 2 to 4.
        sheet.Show(visible.Insert(edit.Caret, composing), Placeholder, edit.Caret + composing.Length);
        ShowMarks();
    }

    /// <summary>
    /// Redraws only the selection and the pen, without setting the text again, which is all a blink
    /// needs.
    /// </summary>
    private void ShowMarks()
    {
        isPenSeen = IsPenDue;
        sheet!.ClearMarks();
        if (!IsFocused)
            return;
        if (composing.Length > 0)
            sheet.Mark(edit.Caret, edit.Caret + composing.Length, isComposing: true);
        else
            sheet.Mark(edit.Start, edit.End, isComposing: false);
        if (isPenSeen)
            sheet.MarkPen();
        ShowSystemWindows();
    }

    /// <summary>Those in which one chooses characters stand beside the pen.</summary>
    private void ShowSystemWindows()
    {
        var place = sheet!.PenOnScreen;
        // A blink comes through here too; the system is told only when the pen has moved, or after
        // Unfocus has reset the place.
        if (place == systemPlace)
            return;
        systemPlace = place;
        Window.StartText(place);
    }
}
