/*
 * Drives one text field with simulated clicks, composed and typed text and keys, and checks its
 * text, its focus and the order of its events. The constructor builds the field under Root and
 * lets Change, EndEdit and Submit write to the shared list told, so one comparison proves both
 * which events came and in what order. xUnit makes a new instance for each case, so field and list
 * start fresh.
 */
namespace Quellmoor.Engine.Tests;

public class InputFieldTests : CanvasTest
{
    private readonly List<string> told = [];
    private readonly InputField field;

    public InputFieldTests()
    {
        field = Box<InputField>("field", Root, 400, 80);
        field.Change.Add(text => told.Add($"change {text}"));
        field.EndEdit.Add(text => told.Add($"end {text}"));
        field.Submit.Add(text => told.Add($"submit {text}"));
    }

    [Fact]
    public void A_name_is_composed_typed_and_submitted()
    {
        Pointer.Click("field");
        Pointer.Compose("ㅎ");
        Pointer.Compose("하");
        // Composed text is only a preview: it enters Text, and raises Change, when it is typed.
        Assert.Equal("", field.Text);
        Pointer.Type("한");
        Pointer.Type("글");
        Pointer.Press(Key.Enter);
        Assert.Equal(["change 한", "change 한글", "end 한글", "submit 한글"], told);
        Assert.False(field.IsFocused);
        // Enter has taken the focus away, so this letter reaches no field.
        Pointer.Type("!");
        Assert.Equal("한글", field.Text);
    }

    [Fact]
    public void Accents_that_are_typed_after_their_letter_join_it()
    {
        // Returning '\0' drops a character, here the combining accents U+0300 to U+036F. Joining
        // must therefore come before the filter: a with U+0302 and U+0301 becomes ấ and passes,
        // while x has no joined form with U+0301 and loses the accent.
        field.Validate = static (_, _, character) => character > '\u02FF' && character < '\u0370' ? '\0' : character;
        field.Focus();
        foreach (var key in "Cha\u0300o, a\u0302\u0301x\u0301")
            Pointer.Type($"{key}");
        Assert.Equal("Chào, ấx", field.Text);
    }

    [Fact]
    public void A_half_composed_letter_is_kept_when_the_player_presses_elsewhere()
    {
        field.Focus();
        Pointer.Type("한");
        Pointer.Compose("그");
        var send = Box<Button>("send", Root, 100, 80, y: -200);
        send.Click.Add(() => told.Add($"send {field.Text}"));
        // The press elsewhere first commits the open 그, then ends the editing, and only then
        // clicks, so the button's handler already reads the finished text.
        Pointer.Click("send");
        Assert.Equal(["change 한", "change 한그", "end 한그", "send 한그"], told);
    }

    /// <summary>
    /// A leading + extends the selection and ^ holds control. From "abc|", "Left Left +Right
    /// Delete" goes to "a|bc", selects b and leaves "ac"; in "^A Left Delete" Left drops the
    /// selection to its start, so only a goes.
    /// </summary>
    [Theory]
    [InlineData("Left Backspace", "ac")]
    [InlineData("Home Delete", "bc")]
    [InlineData("Left Left +Right Delete", "ac")]
    [InlineData("^A Backspace", "")]
    [InlineData("^A Left Delete", "bc")]
    [InlineData("^A ^C End ^V", "abcabc")]
    [InlineData("+Left ^X Home ^V", "cab")]
    [InlineData("Home +End +Left Backspace", "c")]
    public void Keys_move_the_pen_select_and_copy(string keys, string text)
    {
        field.Focus();
        Pointer.Type("abc");
        foreach (var word in keys.Split(' '))
            Pointer.Press(Enum.Parse<Key>(word.TrimStart('^', '+')), word[0] == '+', word[0] == '^');
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void What_a_reader_takes_for_one_letter_is_erased_as_one()
    {
        field.Focus();
        // The family is three emoji tied by joiners, eight chars in UTF-16, so erasing char by
        // char would leave broken pieces.
        Pointer.Type("a👨‍👩‍👧e\u0301");
        Pointer.Press(Key.Backspace);
        Assert.Equal("a👨‍👩‍👧", field.Text);
        Pointer.Press(Key.Backspace);
        Assert.Equal("a", field.Text);
    }

    [Fact]
    public void The_last_filter_has_the_word_and_there_is_an_end_to_everything()
    {
        field.Validate = (_, _, _) => '\0';
        // A combined delegate returns the result of its last handler, so the '\0' of the first has
        // no effect.
        field.Validate += (_, _, character) => character == ' ' ? '\0' : char.ToUpperInvariant(character);
        field.Limit = 5;
        field.Focus();
        Pointer.Type("a b");
        // The limit counts chars: A, B, C and the two halves of the emoji make 5, and d finds no
        // room.
        Pointer.Type("c😀d");
        Assert.Equal("ABC😀", field.Text);
        // Setting Text passes by filter and limit but still raises Change, the third after one for
        // each Type call; SetWithoutEvent adds none.
        field.Text = "longer than allowed by hand";
        Assert.Equal("change longer than allowed by hand", told[^1]);
        field.SetWithoutEvent("");
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void Enter_begins_a_new_line_where_there_are_several()
    {
        var notice = Box("notice", Root, 400, 300);
        notice.Add<InputField>().Multiline = true;
        var lines = notice.Get<InputField>()!;
        lines.Focus();
        Pointer.Type("a");
        Pointer.Press(Key.Enter);
        Pointer.Type("b");
        Assert.Equal("a\nb", lines.Text);
        // The pasted line break becomes \n in a field of several lines and a space in one of a
        // single line.
        Clipboard.Text = "c\r\nd";
        Pointer.Press(Key.V, control: true);
        Assert.Equal("a\nbc\nd", lines.Text);
        field.Focus();
        Pointer.Press(Key.V, control: true);
        Assert.Equal("c d", field.Text);
    }

    [Fact]
    public void Escape_ends_the_writing_and_leaves_the_window_open()
    {
        field.Focus();
        Pointer.Press(Key.Escape);
        Assert.False(field.IsFocused);
        Assert.False(Input.BackWentDown);
        // The focused field used up the first Escape; with the focus gone, the second counts as
        // back.
        Pointer.Press(Key.Escape);
        Assert.True(Input.BackWentDown);
    }

    [Fact]
    public void A_field_that_only_shows_is_not_written_in()
    {
        field.IsEditable = false;
        Pointer.Click("field");
        Assert.False(field.IsFocused);
        field.IsEditable = true;
        field.Focus();
        field.Owner.SetActive(false);
        Assert.False(field.IsFocused);
    }
}
