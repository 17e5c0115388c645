/*
 * Checks how markup becomes objects: a test writes small templates, has them made below Root, lets
 * frames pass where layout matters, and compares the tree, the filled fields or the messages with
 * what the markup asked for. Town, House and Quarter exist to be filled, and their hooks and event
 * methods leave a trace, in the list created or in Heard, that the tests read back. Make is the
 * short way for correct Town markup and also demands that no error was logged; tests of mistakes
 * call Templates or TemplateChecker themselves.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public sealed class TemplateTests : CanvasTest
{
    /// <summary>
    /// Static, because the components that a template makes have no way to the test instance. It
    /// outlives a test, so the constructor empties it.
    /// </summary>
    private static readonly List<string> created = [];

    /// <summary>A window with all kinds of members that a template fills.</summary>
    private sealed class Town : Component
    {
        public RichText? _title;
        /// <summary>
        /// The length matters: the checker complains of a third house as well as of a place left
        /// empty.
        /// </summary>
        public House[] _houses = new House[2];
        public List<SceneObject> _roads = [];
        /// <summary>
        /// Starts empty and grows by the index in the markup: naming quarters 0 and 1 gives two of
        /// them.
        /// </summary>
        public Quarter[] _quarters = [];
        public UiTransform? _square;
        public AnimationCurve? _growth;
        public PerSide _walls;
        public string Heard { get; private set; } = "";

        /// <summary>
        /// Counts the filled places, not the length, which is 2 from the start; so the text shows
        /// whether the fields were set before this hook ran.
        /// </summary>
        protected override void OnCreated() => created.Add($"town with {_houses.Count(static house => house is not null)} houses");

        private void OnRing() => Heard += "ring ";

        private void OnSwitch(bool isOn) => Heard += $"{isOn} ";

        private void OnChoose(int number, string name) => Heard += $"{number}{name} ";
    }

    private sealed class House : Component
    {
        public Town? _town;
        public Button? _door;
        public UiTransform? _garden;
        public int floors;

        protected override void OnCreated() => created.Add($"house with {floors} floors");

        /// <summary>
        /// The number tells whether the model or its copy was knocked at.
        /// </summary>
        private void OnKnock() => floors++;
    }

    private sealed class Quarter
    {
        public SceneObject? _gate;
        public string name = "";
    }

    private record struct PerSide(int Left, int Right);

    /// <summary>
    /// xUnit builds a new instance for each test case, so this also runs between the rows of a
    /// theory.
    /// </summary>
    public TemplateTests() => created.Clear();

    [Fact]
    public void Fields_get_what_their_type_says()
    {
        // Attributes of Town give values as text, while field on a child hands over that child as
        // the type of the field wants it: a component, its UiTransform or the object itself. Box a
        // names two fields and lands in both.
        var town = Make("""
            <Town _growth="0:0 1:5" _walls="3 4" _quarters.1.name="harbour">
              <RichText field="_title"/>
              <House field="_houses"/><House field="_houses"/>
              <Box name="a" field="_roads _quarters[0]._gate"/><Box name="b" field="_roads"/>
              <Row field="_square"/>
            </Town>
            """);
        // An element without a name is called after its tag.
        Assert.Equal(["RichText", "House", "House", "a", "b", "Row"], town.Owner.Children.Select(child => child.Name));
        Assert.Same(town.Owner.Children[0], town._title!.Owner);
        Assert.Equal([town.Owner.Children[1], town.Owner.Children[2]], town._houses.Select(house => house.Owner));
        Assert.Equal([town.Owner.Children[3], town.Owner.Children[4]], town._roads);
        Assert.Same(town.Owner.Children[5].Ui, town._square);
        Assert.Equal((town.Owner.Children[3], "harbour"), (town._quarters[0]._gate, town._quarters[1].name));
        Assert.Equal((5, new PerSide(3, 4)), (town._growth!.Evaluate(1), town._walls));
    }

    [Fact]
    public void Hooks_find_the_whole_tree_and_parents_come_first()
    {
        Make("""<Town><House field="_houses" floors="2"/><House field="_houses" floors="3"/></Town>""");
        // A hook that ran before the attributes were read would report 0 floors.
        Assert.Equal(["town with 2 houses", "house with 2 floors", "house with 3 floors"], created);
    }

    /// <summary>
    /// Without brackets, a method gets the value of the event if it takes one, as OnSwitch does,
    /// and is called bare otherwise, as OnRing is. With brackets the markup gives the arguments; $i
    /// counts from 0 and $it is the item.
    /// </summary>
    [Theory]
    [InlineData("""<Button click="OnRing"/>""", "ring ")]
    [InlineData("""<Button click="OnSwitch(true)"/>""", "True ")]
    [InlineData("""<Button repeat="x y" click="OnChoose($i, $it)"/>""", "0x 1y ")]
    [InlineData("""<Toggle change="OnSwitch"/>""", "True ")]
    [InlineData("""<Toggle change="OnRing"/>""", "ring ")]
    [InlineData("""<Toggle change="OnChoose(7, a)"/>""", "7a ")]
    public void Events_reach_the_nearest_component_with_such_a_method(string widget, string heard)
    {
        var town = Make($"<Town><Box>{widget}</Box></Town>");
        // A repeat leaves two widgets in the box. Each is a button or a toggle, and the line for
        // the other kind does nothing.
        foreach (var pressed in town.Owner.Children[0].Children)
        {
            pressed.Get<Button>()?.Click.Invoke();
            pressed.Get<Toggle>()?.IsOn = true;
        }
        Assert.Equal(heard, town.Heard);
    }

    [Fact]
    public void Of_several_with_one_name_the_nearest_is_meant()
    {
        var town = Make("""<Town><House field="_houses" _garden="@garden" repeat="2"><Box name="garden"/></House></Town>""");
        Assert.All(town._houses, house => Assert.Same(house.Owner, house._garden!.Owner.Parent));
    }

    [Fact]
    public void A_copy_points_into_itself_and_else_where_its_model_does()
    {
        var town = Make("""
            <Town name="town">
              <House field="_houses" _town="@town" _garden="@garden" floors="1"><Button field="_door" click="OnKnock"/><Box name="garden"/></House>
            </Town>
            """);
        var model = town._houses[0];
        // The listener and the 9 come after the template was read. The copy must start without
        // them, so it reports 1 floor.
        model._door!.Click.Add(() => Assert.Fail("what code listens to stays behind"));
        model.floors = 9;
        created.Clear();
        var house = model.Owner.Copy(Root)!.Get<House>()!;
        Assert.Equal(["house with 1 floors"], created);
        // The town lies outside the copied branch, so the reference stays; door and garden lie
        // inside it and become the copy's own.
        Assert.Same(town, house._town);
        Assert.Same(house.Owner, house._door!.Owner.Parent);
        Assert.Same(house.Owner, house._garden!.Owner.Parent);
        house._door.Click.Invoke();
        // The click took the copy from 1 to 2, so OnKnock was bound to the new house, and the
        // model kept its 9.
        Assert.Equal((2, 9), (house.floors, model.floors));
        Assert.Same(model, town._houses[0]);
        // A copy can be copied too.
        Assert.Same(town, house.Owner.Copy(Root)!.Get<House>()!._town);
    }

    [Theory]
    [InlineData("<ScrollView width='400' height='300'><Column><Box height='250' repeat='4'/></Column></ScrollView>")]
    [InlineData("<Column width='400' height='300' with='ScrollView'><Column><Box height='250' repeat='4'/></Column></Column>")]
    [InlineData("<ScrollView width='400' height='300'><Grid columns='1' cell='400 250'><Box repeat='4'/></Grid></ScrollView>")]
    public void Scrolled_content_is_as_long_as_what_it_holds_and_stays_where_it_is_when_that_changes(string view)
    {
        WriteTemplate("Page", view.Replace('\'', '"'));
        var scroll = Templates.Make("Page", Root)!.Get<ScrollView>()!;
        Frames(2);
        Assert.Equal((1000, 0), (scroll.Content!.Height, scroll.ContentPlace.Y));

        // Zero is the far end, where the content is shifted by 1000 - 300 = 700. A fifth box makes
        // it 1250 long, and the shift stays at 700 instead of following the new end to 950.
        scroll.NormalizedPosition = Vector2.Zero;
        scroll.Content.Owner.Children[0].Copy(scroll.Content.Owner);
        Frames(2);
        Assert.Equal((1250, 700), (scroll.Content.Height, scroll.ContentPlace.Y));
    }

    [Fact]
    public void What_is_scrolled_sideways_is_as_wide_as_what_it_holds()
    {
        WriteTemplate("Strip", """
            <ScrollView width="400" height="300" horizontal="true" vertical="false"><Row><Box width="250" repeat="4"/></Row></ScrollView>
            """);
        var scroll = Templates.Make("Strip", Root)!.Get<ScrollView>()!;
        Frames(2);
        Assert.Equal(new Vector2(1000, 300), scroll.Content!.Size);
    }

    [Fact]
    public void Styles_go_from_left_to_right_and_leave_out_what_nobody_gave()
    {
        WriteTemplate("styles", """
            <Styles>
              <RichText fontSize="20"/>
              <big fontSize="40" align="center"/> <small fontSize="10"/>
              <frame>
                <RichText text="$title"/>
                <Box><Content/></Box>
                <Image if="$title"/>
              </frame>
            </Styles>
            """);
        WriteTemplate("Sign", """<Box style="frame" words="closed"><RichText text="$words"/></Box>""");
        var town = Make("""
            <Town>
              <RichText style="big small" text="a"/>
              <Box style="frame"><RichText text="inside"/></Box>
              <Sign title="inn" words="open"/>
            </Town>
            """);
        var text = town.Owner.Children[0].Get<RichText>()!;
        // The style named last wins, so 10 beats the 40 of big and the 20 for plain RichText. It
        // says nothing of align, so that of big remains.
        Assert.Equal((10, Align.Center), (text.FontSize, text.Align));
        // The Box gives no title, so the frame adds neither label nor image to it. The Sign gives
        // one, and its open replaces the default closed.
        Assert.Equal(["a", "inside", "inn", "open"], town.Owner.GetAllBelow<RichText>().Select(label => label.Text));
        Assert.Single(town.Owner.GetAllBelow<Image>());
    }

    /// <summary>
    /// Both edges count from the left of the column. In the last row the box ends at 400 - 20 = 380
    /// and begins 100 earlier.
    /// </summary>
    [Theory]
    [InlineData("<Box/>", 0, 400)]
    [InlineData("<Box width=\"100\"/>", 0, 100)]
    [InlineData("<Box width=\"100\" right=\"20\"/>", 280, 380)]
    public void A_column_stretches_what_has_no_width(string element, float left, float right)
    {
        var column = Make($"<Town><Column width=\"400\" height=\"300\">{element}</Column></Town>").Owner.Children[0];
        Frames(1);
        var place = column.Children[0].Ui.WorldBounds;
        Assert.Equal((left, right), (place.Min.X - column.Ui.WorldBounds.Min.X, place.Max.X - column.Ui.WorldBounds.Min.X));
    }

    [Fact]
    public void A_mistake_belongs_to_the_file_that_wrote_it()
    {
        // The wrong words pass through $room and $letters but are written in Town.xml, so the
        // messages carry its lines.
        WriteTemplate("styles", """<Styles><wide width="$room"/></Styles>""");
        WriteTemplate("Sign", """<RichText fontSize="$letters" letters="20"/>""");
        WriteTemplate("Town", """
            <Town>
              <Box style="wide" room="much"/>
              <Sign letters="tall"/>
              <House floors="1" flors="2"/>
            </Town>
            """);
        Assert.Equal(
        [
            "ui/Town.xml(2): error: width: \"much\" is not a number",
            "ui/Town.xml(3): error: fontSize: \"tall\" is not a number",
            "ui/Town.xml(4): error: House has no flors",
        ], Templates.Find("Town")!.Errors);
    }

    [Theory]
    [InlineData("<Box><Endless/><Endless/></Box>", "Endless contains itself")]
    [InlineData("<Box", "error")]
    public void A_broken_file_is_named_and_breaks_nothing_else(string markup, string complaint)
    {
        WriteTemplate("Endless", markup);
        _ = Templates.Make("Endless", Root);
        // Single also demands that two Endless elements lead to one message.
        Assert.Contains(complaint, Assert.Single(Errors).Message);
    }

    [Fact]
    public void The_check_counts_what_an_array_has_room_for()
    {
        // _roads is a list without a fixed length, so its two boxes bring no complaint.
        WriteTemplate("Town", """<Town><House repeat="3" field="_houses"/><Box repeat="2" field="_roads"/></Town>""");
        WriteTemplate("Village", """<Town><House field="_houses"/></Town>""");
        Assert.Equal(
            ["ui/Town.xml(1): error: Town._houses has room for 2, not for 3", "ui/Village.xml(1): error: Town._houses is empty"],
            TemplateChecker.CheckAll());
    }

    [Fact]
    public void A_template_is_found_by_its_name_alone_and_nothing_else_may_have_that()
    {
        WriteTemplate("Houses/Mill", """<House floors="3"/>""");
        WriteTemplate("Town", """<Town><Mill repeat="2" field="_houses"/></Town>""");
        Assert.Equal(3, Templates.Make("Town", Root)!.Get<Town>()!._houses[1].floors);
        Assert.Empty(TemplateChecker.CheckAll());
        WriteTemplate("Roads/Mill", "<Box/>");
        Assert.Equal(["ui/Roads/Mill.xml(1): error: ui/Houses/Mill.xml has the same name"], TemplateChecker.CheckAll());
    }

    [Fact]
    public void A_template_of_an_older_version_that_was_left_behind_is_passed_by()
    {
        WriteTemplate("Mill", """<House floors="1"/>""");
        WriteTemplate("Village/Mill", """<House floors="3"/>""");
        // The 3 shows that the file in the folder was taken and not the one directly in ui.
        Assert.Equal(3, Templates.Make("Mill", Root)!.Get<House>()!.floors);
    }

    /// <summary>
    /// The root of the markup must be a Town, since the component is read from the made object
    /// itself. The check for errors makes misspelt markup fail here with its message and not later
    /// at an empty field.
    /// </summary>
    private Town Make(string markup)
    {
        WriteTemplate("Town", markup);
        var made = Templates.Make("Town", Root)!.Get<Town>()!;
        Assert.Empty(Errors);
        return made;
    }
}
