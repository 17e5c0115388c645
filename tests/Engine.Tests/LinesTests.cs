/*
 * Checks where TextLines breaks Japanese, Chinese and English text, by joining the lines it finds
 * with a bar and comparing them with the expected split.
 */
namespace Quellmoor.Engine.Tests;

public class LinesTests : EngineTest
{
    [Theory]
    [InlineData(18, "きみ、だれ？水がきみのこと知らないって。", "きみ、だれ？水がきみのこと|知らないって。")]
    [InlineData(18, "わたし？泉守のリネア。きのうまでは、ね。", "わたし？泉守のリネア。|きのうまでは、ね。")]
    [InlineData(6, "ゴールドラッシュ", "ゴールド|ラッシュ")]
    [InlineData(11, "水の門から出てくるはぐれものを帰します。", "水の門から出てくる|はぐれものを帰します。")]
    [InlineData(8, "每座都有首領守著。", "每座都有首領|守著。")]
    [InlineData(11, "Then wake me", "Then|wake me")]
    public void A_line_ends_after_a_phrase_and_the_last_is_not_a_single_letter(int letters, string text, string lines)
    {
        var font = Font.Register("Early", "NotThere.ttf");
        var read = new TextLines();
        read.Read(text, font, 20, hasTags: false, "");
        // The width is given in letters of the font itself, so the expected breaks do not hang on
        // its size.
        read.Wrap(letters * font.Look('あ').Width);
        Assert.Equal(lines, string.Join('|', read.Lines.Select(line => text[line.Start..line.End])));
    }
}
