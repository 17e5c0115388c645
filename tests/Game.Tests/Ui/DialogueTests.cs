/*
 * Plays three small dialogues from tables and checks how their window shares the screen with
 * others. The constructor installs a bare deck window and the rows; a test then starts a dialogue
 * through StoryManager, lets frames pass and looks at Talk. Small talk may be hidden or passed
 * over, while a story holds up the back key. Layout is tried both upright and wide.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What heroes say beside the fight, and what has to be heard.</summary>
public sealed class DialogueTests : WindowTest
{
    private const int SmallTalk = 1;
    private const int Story = 2;
    private const int Question = 3;

    public DialogueTests()
    {
        // TestDeckWindow belongs to the test assembly, so its type has to be known before the
        // template with its name can be made.
        ComponentTypes.Add(typeof(DialogueTests).Assembly);
        Install($"ui/{nameof(TestDeckWindow)}.xml", $"<{nameof(TestDeckWindow)}/>");
        LoadTables(
            ("Dialogue", Rows(
                "idx|step|type|delay_ms|char_idx|talk_text|effect_type_list", $"{SmallTalk}|1|SMALLTALK|1000|7|Hm|", $"{Story}|1|DIALOGUE|1000|7|Hm|",
                $"{Question}|1|DIALOGUE|1000|7|Hm|", $"{Question}|2|DIALOGUE|1000|7|Hm|CHOICE_BUTTON")),
            ("DialogueChar", Rows("idx|stand_prefab|scale", "7|knight|10000")));
    }

    /// <summary>
    /// Looked up at each use, and null as soon as the dialogue has closed.
    /// </summary>
    private static UiDialogPopupWindow? Talk => UIManager.Instance.FindOpenedWindow<UiDialogPopupWindow>();

    [Fact]
    public void Small_talk_waits_while_a_window_hides_the_road()
    {
        StoryManager.Instance.StartDialogue(SmallTalk);
        Frames(50);
        Assert.NotEmpty(Texts(Talk!.Owner));
        var team = Open<TestDeckWindow>();
        // Two seconds are twice the delay_ms of the line, yet its window is still there
        // afterwards, merely without text.
        Frames(120);
        Assert.Empty(Texts(Talk!.Owner));
        team.Quit();
        Frames(50);
        Assert.NotEmpty(Texts(Talk!.Owner));
        Frames(20);
        Assert.Null(Talk);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    public void Small_talk_leaves_the_ways_to_windows_free(int width, int height)
    {
        var menu = UiUtil.MainUiController!.GetWindow<UiBattleWindow>()!.Owner;
        menu.SetActive(true);
        Resize(width, height);
        StoryManager.Instance.StartDialogue(SmallTalk);
        Frames(5);
        var words = Talk!.Owner.GetAllBelow<Button>().Single(static button => button.Owner.ActiveInHierarchy).Owner.Ui.WorldBounds;
        string[] names = ["quests", "mail", "events", "gift", "ranking", "pass", "wanted", "starter"];
        var ways = menu.GetAllBelow<Button>().FindAll(way => names.Contains(way.Owner.Name));
        // Without this count a renamed button would drop out of the list, and the check below
        // would pass with nothing to compare.
        Assert.Equal(names.Length, ways.Count);
        Assert.DoesNotContain(ways, way => way.Owner.Ui.WorldBounds.Overlaps(words));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    public void Answers_leave_room_for_two_lines(int width, int height)
    {
        const float BelowLetters = 10;   // in a line
        Resize(width, height);
        StoryManager.Instance.StartDialogue(Question);
        Frames(60);
        // The first step has no answers; this click leads on to the second, which has them.
        Talk!.OnClickDialog();
        Frames(2);
        var question = Talk.Owner.GetBelow<UiTypedText>()!.Owner.Get<RichText>()!;
        var answer = Talk.Owner.GetAllBelow<Button>().Find(static button => button.Owner.Name == "answer")!.Owner;
        Assert.True(answer.ActiveInHierarchy);
        var place = question.Owner.Ui.WorldBounds;
        // Measure gives the text's own units and the bounds are in those of the world. If two
        // lines measure 90, 80 count, and a box 200 high that covers 100 in the world makes them
        // 40.
        var lines = (question.Measure("One\nTwo").Y - BelowLetters) * place.Height / question.Owner.Ui.Height;
        Assert.InRange(answer.Ui.WorldBounds.Max.Y, 0, place.Max.Y - lines);
    }

    [Theory]
    [InlineData(SmallTalk, false)]
    [InlineData(Story, true)]
    public void The_back_key_waits_only_for_what_has_to_be_heard(int dialogue, bool isBlocked)
    {
        var team = Open<TestDeckWindow>();
        StoryManager.Instance.StartDialogue(dialogue);
        PressBack();
        // Small talk lets the key through to the deck window, which closes; a story keeps it open.
        Assert.Equal(isBlocked, team.IsOpen(false));
    }

    [Fact]
    public void Who_speaks_stays_in_the_picture_of_a_window_that_changes_its_shape()
    {
        using var figures = new FigureFolder("knight");
        Display.Fit(2560, 900);
        StoryManager.Instance.StartDialogue(Story);
        Frames(60);
        // The picture shrinks to a fifth of its width, so a figure that kept its old place could
        // stand beyond the right edge.
        Display.Fit(506, 900);
        Frames(120);
        Assert.InRange(Talk!.Owner.GetAllBelow<SkeletonView>().First(static figure => figure.Owner.ActiveInHierarchy).Owner.Ui.Position.X, 0, Display.Size.X);
    }

    private static void Resize(int width, int height)
    {
        Display.HasWorld = true;
        Display.Fit(width, height);
    }
}
