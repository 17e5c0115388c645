/*
 * Checks text input, links, dropdown rows and chat messages by using them as a player would. The
 * tests put a widget on the canvas from markup, work it through the pointer or its own methods,
 * and read back its text or what a callback noted. The filter, link and dropdown helpers are
 * components on the same object as the widget, so the tests cover the two working together.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Texts that players write, click and choose.</summary>
public sealed class TextWidgetTests : CanvasTest
{
    public TextWidgetTests() => ComponentTypes.Add(typeof(GameManager).Assembly);

    /// <summary>
    /// Even with the filter "NONE" the joined pictures are left out, together with their invisible
    /// joiners. "WHITESPACE, SYMBOL" also drops the blank, "!" and "?", and _isAllowNextLine makes
    /// an exception for the line break.
    /// </summary>
    [Theory]
    [InlineData("""InputFilter._filterType="NONE" """, "Ann B!?")]
    [InlineData("""InputFilter._filterType="WHITESPACE, SYMBOL" """, "AnnB")]
    [InlineData("""Multiline="true" InputFilter._filterType="WHITESPACE, SYMBOL" InputFilter._isAllowNextLine="true" """, "AnnB\n")]
    public void A_field_takes_only_what_belongs_there(string settings, string written)
    {
        var field = Show($"""<InputField width="400" height="80" {settings}/>""").Get<InputField>()!;
        Pointer.Click(field.Owner);
        Pointer.Type("Ann B!?👨‍👩‍👧");     // three pictures, joined by characters that nobody sees
        if (field.Multiline)
            Pointer.Press(Key.Enter);
        Assert.Equal(written, field.Text);
    }

    [Fact]
    public void Only_the_link_itself_can_be_clicked()
    {
        var text = Show("""<RichText with="Listener" width="600" height="60" TMProHyperLink._onClickHyperLinkEv="Note"/>""").Get<RichText>()!;
        text.Text = "look " + "here".ToLink("shop");
        var bounds = text.Owner.Ui.WorldBounds;
        // The three places lie in "look ", in "here", and in the empty part of the box behind the
        // text. One "shop" in the list means that just the middle one counted.
        foreach (var x in new[] { 5, text.PreferredWidth - 5, 590 })
        {
            Pointer.Press(bounds.Min + new System.Numerics.Vector2(x, 30));
            Pointer.Release();
        }
        Assert.Equal(["shop"], text.Owner.Get<Listener>()!.Heard);
    }

    [Fact]
    public void Every_choice_can_be_decorated_when_the_list_opens()
    {
        WriteTemplate("DropdownItem", """<Toggle height="50"><RichText/></Toggle>""");
        var choice = Show("""<Dropdown width="300" height="60" with="TMPDropdownController"><RichText/></Dropdown>""").Get<Dropdown>()!;
        choice.SetOptions([new("a"), new("b"), new("c")]);
        var told = new List<(string, int)>();
        choice.Owner.Get<TMPDropdownController>()!.OnDropdownItemInitialize = (row, number) => told.Add((row.Owner.GetBelow<RichText>()!.Text, number));
        var controller = choice.Owner.Get<TMPDropdownController>()!;
        // Before the list is opened there is no row to return, hence false, but the option behind
        // it is already handed out.
        Assert.False(controller.TryGetDropdownItemByIndex(2, out _, out var option));
        Assert.Equal("c", option!.Text);
        choice.Open();
        Assert.Equal([("a", 0), ("b", 1), ("c", 2)], told);
        Assert.True(controller.TryGetDropdownItemByIndex(2, out var last, out _));
        Assert.Equal("c", last.Owner.GetBelow<RichText>()!.Text);
        // There are three choices, so index 3 is the first one outside, and neither a row nor an
        // option comes back.
        Assert.False(controller.TryGetDropdownItemByIndex(3, out _, out option));
        Assert.Null(option);
    }

    [Fact]
    public void Tags_that_a_player_writes_are_read_as_they_stand()
    {
        const string Shout = "<size=900>ME</size>";
        var line = new ChatInfo { ChatText = Shout, ChatCategory = CHAT_CHANNEL_CATEGORY.USER, ChatCommunityType = CHAT_COMMUNITY_TYPE.CHATTING };
        var (shown, literal) = (Box<RichText>("shown", Root, 900, 60), Box<RichText>("literal", Root, 900, 60));
        shown.Text = line.GetMessage().ToColor("red");
        (literal.IsLiteral, literal.Text) = (true, Shout);
        // The colour tag adds no width. Equal widths therefore mean that the player's size tag is
        // drawn as plain characters; if it took effect, just a huge "ME" would be measured.
        Assert.Equal(literal.PreferredWidth, shown.PreferredWidth, 0.5f);
    }

    internal sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        public void Note(string link) => Heard.Add(link);
    }
}
