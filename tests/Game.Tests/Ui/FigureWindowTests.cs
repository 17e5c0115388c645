/*
 * Checks the places where heroes appear outside the fight: the band of skill cutscenes, the
 * loading window, speech bubbles and the stand viewer. The constructor loads one set of tables for
 * them all, in which heroes 7 and 8 have stands and speeches and heroes 20 to 26 are the party
 * with an actor each. Tests then make or open the window and look at the figures or texts that are
 * active.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Figures that step out of the battle into windows.</summary>
public sealed class FigureWindowTests : GameTest
{
    /// <summary>From the best to the least.</summary>
    private static readonly string[] party = ["knight", "witch", "bard", "foxgirl", "valkyrie", "pirate", "jester"];

    public FigureWindowTests()
    {
        InstallContent();
        LoadTables(
            ("String", Rows("idx|korean|english", "1000|Look!|Look!", "1001|Hello!|Hello!")),
            ("SpeechBubbleHero", Rows("idx|hero_idx|type|speech_idx", "1|7|HERO_DETAIL|1000", "2|8|HERO_DETAIL|1000", "3|8|GACHA|1001")),
            ("Hero", Rows(["idx|stand_prefab|show_stand|displayer_info|actor_idx|grade|show_loading",
                "7|knight|YES|1.5,10,20|20|9|NO", "8|witch|NO|1,0,0|21|9|NO",
                .. party.Select(static (_, i) => $"{20 + i}||NO||{20 + i}|{"5544431"[i]}|YES")])),
            ("Actor", Rows(["idx|prefab", .. party.Select(static (figure, i) => $"{20 + i}|{figure}")])),
            ("Costume", Rows("idx|stand_prefab|displayer_info", "70|knight_feast|2,0,0", "71||2,0,0")));
        LocalizeManager.Instance.SetLoadedBundle();
    }

    [Fact]
    public void Skills_used_at_once_rush_through_the_battle_one_after_the_other()
    {
        var band = Templates.Make(nameof(UiSkillCutscene), UiUtil.GetUiStaticCanvas())!.Get<UiSkillCutscene>()!;
        foreach (var hero in (string[])["knight", "witch", "bard"])
            band.AddCutscene(hero);
        var shown = new List<(int Heroes, bool IsWhole)>();
        // The frame counts are added up: 3, 42, 87, 99, 144 and 183 frames at 60 a second give the
        // times named here.
        foreach (var frames in (int[])[3, 39, 45, 12, 45, 39])     // 0.05, 0.7, 1.45, 1.65, 2.4 and 3.05 s
        {
            Frames(frames);
            shown.Add((Heroes(), Alpha() == 1));
        }
        // The band is half faded in at first, later holds three heroes together, then loses them
        // one by one and fades out behind the last.
        Assert.Equal([(1, false), (1, true), (3, true), (2, true), (1, true), (0, false)], shown);
        Assert.Equal(0, Alpha());
        band.AddCutscene("knight");
        Frames(30);
        band.Clear();
        // No frame passes after Clear, so heroes and band must be gone at once and not fade.
        Assert.Equal((0, 0f), (Heroes(), Alpha()));

        int Heroes() => band.Owner.GetAllBelow<UiSkillCutsceneSlot>().Count(static slot => slot.Owner.ActiveInHierarchy);
        float Alpha() => band.Owner.GetBelow<Image>()!.Color.A;
    }

    [Fact]
    public void The_band_closes_soon_after_the_last_skill_however_many_were_used()
    {
        var band = Templates.Make(nameof(UiSkillCutscene), UiUtil.GetUiStaticCanvas())!.Get<UiSkillCutscene>()!;
        for (var i = 0; i < 30; i++)
            band.AddCutscene("knight");
        // Four seconds are little more than three skills take in the test above, so the time must
        // not grow with their number.
        Frames(240);
        Assert.Equal(0, band.Owner.GetBelow<Image>()!.Color.A);
    }

    [Fact]
    public void The_best_heroes_wait_with_the_player_for_the_next_battle()
    {
        using var figures = new FigureFolder(party);
        // Hero 7 is owned too and would lead by grade, but show_loading keeps it out. Order is
        // applied on both sides because places do not matter.
        Assert.Equal(party.Take(5).Order(), WaitingOf([.. Enumerable.Range(20, party.Length), 7]));
        Assert.Equal(["bard", "jester"], WaitingOf(22, 26));

        // Gives the player these heroes, opens the loading window and returns the names of the
        // active figures in alphabetical order. Figures left from an earlier call are inactive and
        // do not count.
        static IEnumerable<string> WaitingOf(params int[] heroes)
        {
            UserManager.Instance.StatData.SetHeroDatas(
                [.. heroes.Select(static hero => new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = hero, level = 1 })]);
            UiLoadingPopupWindow.Instance!.Open();
            return UiLoadingPopupWindow.Instance.Owner.GetAllBelow<SkeletonView>()
                .Where(static figure => figure.Owner.ActiveInHierarchy).Select(static figure => figure.Data!.Name).Order();
        }
    }

    /// <summary>
    /// Hero 7 has a line, but for HERO_DETAIL; hero 8 has one for each occasion and must choose
    /// that of GACHA; hero 9 has none. Without a fitting line the bubble hides itself, which counts
    /// as null.
    /// </summary>
    [Theory]
    [InlineData(7, null)]
    [InlineData(8, "Hello!")]
    [InlineData(9, null)]
    public void A_hero_says_only_what_suits_the_occasion(int hero, string? said)
    {
        Install("ui/TestBubble.xml", """<Box><UiSpeechBubble _heroSpeechType="GACHA"/></Box>""");
        var bubble = Templates.Make("TestBubble", UiUtil.GetUiStaticCanvas())!.GetBelow<UiSpeechBubble>()!;
        bubble.SetHero(hero);
        Assert.Equal(said, bubble.Owner.ActiveSelf ? bubble.Owner.GetBelow<RichText>()!.Text : null);
    }

    /// <summary>
    /// The scale is the first number of displayer_info. Costume 71 has 2 there but no figure, so
    /// both figure and scale come from the hero. On failure the name is empty and not null, and the
    /// info has no entries.
    /// </summary>
    [Theory]
    [InlineData(7, 0, "knight", 1.5f)]
    [InlineData(7, 70, "knight_feast", 2)]
    [InlineData(7, 71, "knight", 1.5f)]     // clothes without a figure
    [InlineData(8, 0, "", 0)]               // not to be shown yet
    [InlineData(9, 0, "", 0)]
    public void The_viewer_shows_heroes_in_their_clothes(int hero, int costume, string figure, float scale)
    {
        Assert.Equal(figure.Length > 0, SpineUtil.TryGetHeroStandPrefabDisplayerInfo(hero, out var prefab, out var info, costume));
        Assert.Equal((figure, scale), (prefab, info.FirstOrDefault()));
    }
}
