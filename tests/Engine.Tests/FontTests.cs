/*
 * Checks fonts and rich text: the built-in font stands in while a registered file is missing, a
 * mounted folder can supply that file later, and layout and looks stay stable when a text changes.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class FontTests : EngineTest
{
    [Fact]
    public void Latin_letters_can_be_seen_before_any_content()
    {
        // No such file is mounted, so the built-in font answers. That is no error, and it covers
        // Vietnamese letters but not Korean ones.
        var font = Font.Register("Early", "NotThere.ttf");
        var text = SceneObject.ForCanvas("text").Add<RichText>();
        text.Font = font;
        text.Text = "Quellmoor";
        Assert.True(text.PreferredWidth > 50);
        Assert.NotEmpty(text.MeshFor(1).Runs);
        Assert.True(font.Covers('ệ'));
        Assert.False(font.Covers('가'));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_is_written_letter_by_letter_stands_where_it_will_stay()
    {
        var text = SceneObject.ForCanvas("text").Add<RichText>();
        text.Font = Font.Register("Early", "NotThere.ttf");
        text.Wrap = true;
        text.Text = "Until yesterday";
        text.Owner.Ui.SetSize(new Vector2(160, 200));
        // ToArray keeps a copy, so the comparison holds even if the next mesh is built in the same
        // memory.
        var whole = text.MeshFor(1).Vertices.ToArray();
        // "Until " takes 6 of the 8 letters, leaving "ye". Laid out alone, these would still fit
        // in the first line and jump down later, so the layout must follow the whole text. The
        // part must then equal the beginning of the whole.
        text.ShownLetters = 8;   // the second word has just begun: it has no room in the first line
        var part = text.MeshFor(1).Vertices.ToArray();
        Assert.InRange(part.Length, 1, whole.Length - 1);
        Assert.Equal(whole[..part.Length], part);
    }

    [Fact]
    public void A_blank_that_a_font_lacks_is_no_hollow_box()
    {
        var font = Font.Register("Early", "NotThere.ttf");
        Assert.False(font.Covers('\u3000'));
        // The wide blank U+3000 is missing from the font and takes the look of an ordinary space.
        Assert.Equal(font.Look(' '), font.Look('\u3000'));
    }

    [Fact]
    public void A_font_that_comes_with_later_content_is_used_from_then_on()
    {
        var font = Font.Register("Late", "Late.ttf");
        // Looking a letter up before the folder is mounted makes the font settle on the built-in
        // face, which the later file must replace.
        var builtIn = font.Look('A').Face;
        var folder = Directory.CreateTempSubdirectory("fonts-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "fonts"));
        // Both streams close before Mount, so the copy is complete when it is read. The letters
        // are identical; only the face object tells the two apart.
        using (var file = File.Create(Path.Combine(folder, "fonts/Late.ttf")))
        using (var builtInFile = typeof(Font).Assembly.GetManifestResourceStream("fonts/BuiltIn.ttf")!)
            builtInFile.CopyTo(file);
        Assets.Mount(folder);
        Assert.NotSame(builtIn, font.Look('A').Face);
        Assets.Unmount(folder);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_text_changes_its_own_copy_of_a_shared_look()
    {
        var outlined = new FontMaterial("BaseFont_KR - Outline", 0.2f, Color.Black);
        FontMaterial.Register(outlined);
        var text = SceneObject.ForCanvas("text").Add<RichText>();
        text.SharedFontMaterial = FontMaterial.Find(outlined.Name);
        // Setting a color gives the text its own material, marked "(Instance)", which keeps the
        // width of 0.2. The registered one stays black for other texts.
        text.OutlineColor = new Color(1, 0, 0);
        Assert.Equal(new FontMaterial("BaseFont_KR - Outline (Instance)", 0.2f, new Color(1, 0, 0)), text.FontMaterial);
        Assert.Equal(outlined, text.SharedFontMaterial);
    }
}
