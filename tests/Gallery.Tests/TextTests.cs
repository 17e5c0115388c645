/*
 * Tests how RichText measures, breaks, shrinks, hands on and draws its letters. xUnit makes a new
 * instance for each case, so each begins with a fresh box that holds one text of size 20. Most
 * expected numbers rest on that size: one line is 20 high, a further line adds 29, and a
 * full-width letter counts as 20 wide. Tests that need limited room set the size of the box,
 * because the text is laid out in the object that it was added to.
 */
using System.Numerics;

namespace Quellmoor.Gallery.Tests;

public class TextTests
{
    private readonly SceneObject box;
    private readonly RichText text;

    public TextTests()
    {
        GalleryFixture.Prepare();
        box = SceneObject.ForCanvas("text");
        text = box.Add<RichText>();
        text.FontSize = 20;
    }

    [Fact]
    public void A_line_is_as_high_as_its_letters_and_grows_by_lines()
    {
        text.Text = "길드 전쟁이 곧 시작됩니다";
        Assert.Equal(20, text.PreferredHeight);
        text.Wrap = true;
        // One unit less than the text needs forces a break, and two lines are 20 + 29 = 49 high;
        // the exact width must still hold it in one.
        Assert.Equal(20 + 29, text.HeightFor(text.PreferredWidth - 1));
        Assert.Equal(20, text.HeightFor(text.PreferredWidth));
        text.Text = "하나\n둘\n셋";
        Assert.Equal(20 + 2 * 29, text.PreferredHeight);
    }

    [Theory]
    [InlineData("<color=#FF0000>red</color>", "red")]
    [InlineData("<color=white><b>a</color>b", "ab")]          // tags may close in any order, or never
    [InlineData("<color=black>></color>", ">")]
    [InlineData("a < b", "a < b")]
    [InlineData("<unknown>x", "<unknown>x")]
    [InlineData("<link=shop>go</link>", "go")]
    public void Tags_take_no_room(string tagged, string plain)
    {
        text.Text = tagged;
        // Read before IsLiteral is set, because from then on tags would be measured as letters.
        var width = text.PreferredWidth;
        text.IsLiteral = true;
        text.Text = plain;
        Assert.Equal(text.PreferredWidth, width, 0.01f);
    }

    [Fact]
    public void Sizes_in_tags_count()
    {
        text.Text = "가가";
        var width = text.PreferredWidth;
        // At a base size of 20 the letters become 10 and 30 wide, together the 40 of two plain
        // ones.
        text.Text = "<size=50%>가</size><size=30>가</size>";
        Assert.Equal(width, text.PreferredWidth, 0.01f);
    }

    [Theory]
    [InlineData("魔法使いの夜、", 6, 2)]      // a comma does not begin a line
    [InlineData("가나다 라마바", 4, 2)]       // Korean breaks at blanks
    [InlineData("가나다라마바사", 4, 2)]      // or anywhere in a word that is too long
    public void Lines_break_where_a_reader_expects_it(string words, int letters, int lines)
    {
        text.Text = words;
        text.Wrap = true;
        // The width leaves 1 to spare for rounding: room for 4 letters is 81, where seven letters
        // without a blank fill two lines, 49 high.
        Assert.Equal(20 + (lines - 1) * 29, text.HeightFor(letters * 20 + 1), 0.01f);
    }

    [Theory]
    [InlineData("AVATAR", "A V A T A R")]      // letters that lean to each other move together
    [InlineData("e\u0302\u0323", "ệ e")]       // accents stand on their letter
    [InlineData("\u1112\u1161\u11ab", "한 한")]   // parts make one syllable
    public void Letters_of_a_word_are_set_together(string word, string apart)
    {
        text.Text = apart.Replace(" ", "");
        var single = text.Measure(apart.AsSpan(0, 1)).X;
        var sum = 0f;
        foreach (var letter in apart.Split(' '))
            sum += text.Measure(letter).X;
        // The word must be at least as wide as its first letter and at least 0.5 narrower than its
        // parts measured one by one, so merely adding up widths fails.
        Assert.InRange(text.Measure(word).X, single - 0.01f, sum - 0.5f);
    }

    [Fact]
    public void What_has_no_room_goes_on_in_another_text()
    {
        var next = SceneObject.ForCanvas("next").Add<RichText>();
        next.FontSize = text.FontSize;
        (text.Wrap, text.OverflowText) = (true, next);
        // Four letters of 20 fit into 85, and two lines, 49 high, into 50. The first eight letters
        // stay here and the last two words go on.
        box.Ui.SetSize(new Vector2(85, 50));
        text.Text = "가나다라 <color=red>마바사아 자차카타</color> 파하";
        // The mesh is asked for first, so that the layout has run before next is read.
        text.MeshFor(1);
        Assert.Equal(text.Measure("자차카타 파하").X, next.PreferredWidth, 0.01f);
        text.Text = "가나";
        text.MeshFor(1);
        Assert.Equal(0, next.PreferredWidth);
    }

    [Fact]
    public void Too_long_a_text_shrinks_or_ends_in_dots()
    {
        text.FontSize = 40;
        text.Text = "가나다라마바사아자차";
        box.Ui.SetSize(new Vector2(text.PreferredWidth * 0.75f, 50));
        Assert.Equal(0.75f, text.MeasureShrinkage(), 0.01f);
        // Counted while the text still shrinks and keeps its ten letters. With dots it stays at
        // full size and drops letters, hence fewer vertices.
        var whole = text.MeshFor(1).Vertices.Length;
        text.Overflow = TextOverflow.Ellipsis;
        Assert.Equal(1, text.MeasureShrinkage());
        Assert.True(text.MeshFor(1).Vertices.Length < whole);
    }

    [Theory]
    [InlineData("Attack", 100, null)]
    [InlineData("Attack and defence", 100, "has room for 5* % of its size")]
    [InlineData("Attack, defence, hit points and everything else", 130, "has no room for all its lines", true)]
    [InlineData("Unbreakableness", 100, "tears a word", true)]
    [InlineData("Sword-Moonlight", 100, null, true)]
    public void What_a_reader_does_not_see_whole_is_named(string words, float width, string? fault, bool wraps = false)
    {
        // A height of 54 holds two lines of size 20, which take 49, but not three, which take 78.
        box.Ui.SetSize(new Vector2(width, 54));
        (text.Text, text.Wrap) = (words, wraps);
        // The expected fault is a pattern in which 5* is replaced by \d+, so any percentage
        // passes. A null fault becomes ^$, which matches only the empty string put in place of a
        // null result.
        Assert.Matches(fault?.Replace("5*", @"\d+") ?? "^$", text.FindLackOfRoom() ?? "");
    }

    [Fact]
    public void Letters_are_drawn_anew_seldom_while_they_grow_and_exactly_when_they_rest()
    {
        var redrawn = new HashSet<float>();
        for (var scale = 0.02f; scale < 3; scale += 0.05f)
            redrawn.Add(text.FindSharpness(Matrix3x2.CreateScale(scale), 1));
        Assert.InRange(redrawn.Count, 1, 4);
        // The first call brings a new scale; the second meets the same scale again, which counts
        // as rest and must give exactly 1.7.
        text.FindSharpness(Matrix3x2.CreateScale(1.7f), 1);
        Assert.Equal(1.7f, text.FindSharpness(Matrix3x2.CreateScale(1.7f), 1));
    }

    [Theory]
    [InlineData('가')]
    [InlineData('あ')]
    [InlineData('漢')]
    [InlineData('简')]
    [InlineData('ệ')]
    public void Both_families_cover_the_languages_of_the_game(char character)
    {
        Assert.True(Font.Display.Covers(character));
        Assert.True(Font.Body.Covers(character));
    }

    [Fact]
    public void A_link_is_found_where_it_stands()
    {
        box.Ui.SetSize(new Vector2(400, 40));
        text.Text = "to <link=shop>the shop</link> and back";
        text.Text = "<link=a>가가가가</link><link=b>나나나나</link>";
        var start = box.Ui.WorldBounds.Min.X;
        var middle = box.Ui.WorldBounds.Center.Y;
        // With letters 20 wide, 10 inside either end is the middle of the first or last letter.
        // The point 10 past the end still lies in the box of 400, but on no link.
        Assert.Equal("a", text.LinkAt(new Vector2(start + 10, middle)));
        Assert.Equal("b", text.LinkAt(new Vector2(start + text.PreferredWidth - 10, middle)));
        Assert.Null(text.LinkAt(new Vector2(start + text.PreferredWidth + 10, middle)));
    }

    [Fact]
    public void Numbers_change_without_any_allocation()
    {
        // The first round lets anything kept for these hundred numbers be made; the second repeats
        // the same numbers and must allocate nothing. The counter covers this thread only, so work
        // on other threads does not disturb it.
        for (var i = 0; i < 100; i++)
            Measure(i);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Measure(i);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Measure(int number)
        {
            text.SetNumber(1_000_000 + number, "N0");
            _ = text.PreferredWidth;
            text.MeshFor(1);
        }
    }
}
