/*
 * Tests where the pen lands in an InputField when it is pressed, dragged over or moved by keys.
 * Field builds a field under the canvas and At turns a share of the line's width and a line number
 * into a point to press. The tests then type a bar, which enters the text at the pen, so comparing
 * the whole text shows the place of the pen.
 */
using System.Numerics;

namespace Quellmoor.Gallery.Tests;

/// <summary>Fields with real letters: the pen stands where a person puts it.</summary>
public class WritingTests : CanvasTest
{
    public WritingTests() => GalleryFixture.Prepare();

    [Theory]
    [InlineData(false, 0.5f, 0, "wwww|wwww")]
    [InlineData(false, 0, 0, "|wwwwwwww")]
    [InlineData(false, 3, 0, "wwwwwwww|")]
    [InlineData(true, 0.5f, 0, "wwww|wwww\nii")]
    [InlineData(true, 3, 0, "wwwwwwww|\nii")]
    [InlineData(true, 0, 1, "wwwwwwww\n|ii")]
    [InlineData(true, 0, 7, "wwwwwwww\n|ii")]
    public void A_press_puts_the_pen_between_letters(bool multiline, float share, int line, string text)
    {
        // The bar in the expected text marks the pen's place; without it, the same string is what
        // the field starts with.
        var field = Field(multiline, text.Replace("|", ""));
        Pointer.Press(At(field, share, line));
        Pointer.Type("|");
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void Drawing_over_letters_selects_them()
    {
        var field = Field(multiline: false, "wwwwwwww");
        // With eight equal letters, 0.25 lies after the second and 0.75 after the sixth, so the
        // dash replaces the four between them.
        Pointer.Press(At(field, 0.25f, 0));
        Pointer.MoveTo(At(field, 0.75f, 0));
        Pointer.Release();
        Pointer.Type("-");
        Assert.Equal("ww-ww", field.Text);
    }

    [Fact]
    public void The_end_of_a_long_line_can_be_seen_and_pressed()
    {
        var field = Field(multiline: false, new string('w', 100));
        field.Focus();
        Pointer.Press(Key.End);
        // The text is far wider than the field, so a press near the right edge reaches the end
        // only if the view has followed the pen there. Home must bring it back in the same way.
        Pointer.Press(field.Owner.Ui.WorldBounds.Max - new Vector2(32, 40));
        Pointer.Type("|");
        Assert.Equal(new string('w', 100) + "|", field.Text);
        Pointer.Press(Key.Home);
        Pointer.Press(field.Owner.Ui.WorldBounds.Min + new Vector2(28, 40));
        Pointer.Type("|");
        Assert.StartsWith("|w", field.Text);
    }

    [Fact]
    public void The_last_of_many_lines_is_in_sight_while_it_is_written()
    {
        var field = Field(multiline: true, string.Join('\n', Enumerable.Repeat("w", 50)));
        field.Focus();
        // This point is 24 above the lower edge and to the right of the only letter, so the bar
        // comes last only if the last line is in sight there.
        Pointer.Press(field.Owner.Ui.WorldBounds.Min + new Vector2(100, 24));
        Pointer.Type("|");
        Assert.EndsWith("w|", field.Text);
    }

    [Fact]
    public void Up_and_down_go_from_line_to_line()
    {
        var field = Field(multiline: true, "wwww\nwwww\nw");
        field.Focus();
        Pointer.Press(Key.Up);
        Pointer.Press(Key.Up);
        // The pen starts at the end, after one letter, and keeps that column over both steps up.
        // Typing then moves it to column two, which End below makes irrelevant.
        Pointer.Type("|");
        Assert.Equal("w|www\nwwww\nw", field.Text);
        Pointer.Press(Key.Down);
        Pointer.Press(Key.End);
        Pointer.Type("|");
        Assert.Equal("w|www\nwwww|\nw", field.Text);
    }

    /// <summary>At a share of the first line's width.</summary>
    private static Vector2 At(InputField field, float share, int line)
    {
        var text = field.Owner.GetBelow<RichText>()!;
        var box = text.Owner.Ui.WorldBounds;
        var width = text.PreferredWidth * share;
        // World y grows upwards, so lines count down from the top edge, beginning at the middle of
        // the first.
        var y = field.Multiline ? box.Max.Y - text.FontSize / 2 - line * text.FontSize * text.LineSpacing : box.Center.Y;
        return new Vector2(box.Min.X + width, Math.Max(y, field.Owner.Ui.WorldBounds.Min.Y + 1));
    }

    private InputField Field(bool multiline, string text)
    {
        var field = SceneObject.Build(() =>
        {
            var box = Box("field", Root, 600, multiline ? 200 : 80);
            // Other tests rely on these sizes: 40 is half of the single-line height of 80, and
            // fifty lines do not fit into 200.
            box.Add<InputField>().Multiline = multiline;
            return box;
        }).Get<InputField>()!;
        field.Text = text;
        return field;
    }
}
