/*
 * Checks what the battle window shows above fighters: damage numbers, health bars, names, speech
 * bubbles and boss life. The constructor makes the window and plays an empty world, and the tests
 * then call the window's event handlers directly, mostly through Add and Hit. Frames lets time
 * pass between an event and its result, which is read from the scene tree below the window and
 * below the groups of UiUtil. OnStage runs a test body with a wide display beside a world and puts
 * the shared Display settings back afterwards.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Quellmoor.Game.Tests;

public sealed class BattleHudTests : GameTest
{
    private readonly UiBattleWindow window;
    /// <summary>
    /// Field initialisers run before the base constructor, so this manager exists before GameTest's
    /// constructor has done anything.
    /// </summary>
    private readonly GameManager manager = new SceneObject("battle").Add<GameManager>();

    public BattleHudTests()
    {
        InstallContent();
        LoadTables();
        // The window comes from its template, so content and tables are put in place first.
        window = Templates.Make(nameof(UiBattleWindow))!.Get<UiBattleWindow>()!;
        manager.PlayWorld<EmptyWorld>(false);
    }

    /// <summary>
    /// Searches the tree again at each read, so two reads around a Frames call can differ. Keep the
    /// list if both must speak of the same moment.
    /// </summary>
    private static List<UiDamageGroup> Stacks
    {
        get
        {
            var stacks = new List<UiDamageGroup>();
            UiUtil.GroupDamage.GetAllBelow(stacks);
            return stacks;
        }
    }

    /// <summary>As they are read, without colours and sizes.</summary>
    private static IEnumerable<string> Numbers => Stacks.SelectMany(static stack => stack.Owner.GetAllBelow<RichText>())
        .Select(static text => Regex.Replace(text.Text, "<.*?>", ""));

    public override void Dispose()
    {
        // The world goes first, while what the base class tears down is still there.
        manager.DestroyWorld();
        base.Dispose();
    }

    [Fact]
    public void Ten_hits_share_a_stack_and_later_ones_begin_another()
    {
        // Ten hits fill the first stack and the eleventh starts a second, which gives 10 and 1.
        // For entity 3 these stacks carry the ids 300 and 301.
        for (var i = 0; i < 11; i++)
            Hit(entity: 3, "120", DAMAGE_TYPE.CRITICAL);
        Assert.Equal([10, 1], Stacks.Select(stack => stack.GetRemainChild));
        Assert.Equal([300u, 301u], Stacks.Select(stack => stack.GetId));
        // Nothing hits any more, so after 70 frames both stacks must have removed themselves.
        Frames(70);
        Assert.Empty(Stacks);
    }

    [Fact]
    public void Each_blow_has_its_own_number()
    {
        for (var i = 0; i < 3; i++)
            Hit(entity: 3, "120", DAMAGE_TYPE.NORMAL);
        Hit(entity: 3, "7", DAMAGE_TYPE.CRITICAL);
        // Equal values in a row stay three texts and are not added up to 360; the critical hit
        // joins them as a fourth, in the order of the hits.
        Assert.Equal(["120", "120", "120", "7"], Numbers);
    }

    [Theory]
    [InlineData(ACTOR_TYPE.BOSS)]
    [InlineData(ACTOR_TYPE.SANDBAG)]    // its rank and score hang above its head
    public void On_a_stage_blows_of_a_moment_are_one_number_and_none_lies_on_another_or_on_a_score(ACTOR_TYPE type)
    {
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.SANDBAG, 10001, DECK_TYPE.IDLE);
        OnStage(() =>
        {
            Add(type);
            window.TryGetBattleHud(5, out var boss);
            window.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(5).SetHp(700).SetMaxHp(700));
            // Each round deals 5 x 120 = 600 to the boss, the critical hit included, and 40 each
            // to entities 7 and 8, which have no hud here. The boss gets a sum of his own, while
            // the other two share one of 80.
            for (var i = 0; i < 12; i++)
            {
                for (var hit = 0; hit < 5; hit++)
                    Hit(entity: 5, "120", hit == 3 ? DAMAGE_TYPE.CRITICAL : DAMAGE_TYPE.NORMAL);
                Hit(entity: 7, "40", DAMAGE_TYPE.NORMAL);
                Hit(entity: 8, "40", DAMAGE_TYPE.NORMAL);
                Frames(10);
                var sums = UiUtil.GroupDamage.GetAllBelow<UiDamageSum>().ToList();
                // Only the first round is compared by text, because later rounds still have older
                // sums on the screen beside the new ones.
                if (i == 0)
                    Assert.Equal(["600", "80"], sums.Select(sum => Regex.Replace(sum.Owner.GetBelow<RichText>()!.Text, "<.*?>", "")));
                // A round adds two sums and lasts ten frames, so 2 to 6 means that at most three
                // rounds are seen together and that old sums leave in time.
                Assert.InRange(sums.Count, 2, 6);
                // Head is given in pixels and WorldBounds in world units, hence the factor. The
                // lower edge of the words is compared, so the whole number must be above the head.
                Assert.All(sums.Where(static sum => sum.Guid == 5), sum => Assert.True(Words(sum).Min.Y > boss!.Head.Y * GameUtil.PixelToUnit));
                Assert.All(sums, sum => Assert.DoesNotContain(sums, other => other != sum && Words(other).Overlaps(Words(sum))));
                // Inactive texts are left out, since a hidden score cannot be covered. A sandbag
                // shows two texts, rank and score, and a boss shows none.
                var score = boss!.Owner.GetAllBelow<RichText>().Where(static text => text.Owner.ActiveInHierarchy).ToList();
                Assert.Equal(type == ACTOR_TYPE.SANDBAG ? 2 : 0, score.Count);
                Assert.All(sums, sum => Assert.DoesNotContain(score, text => text.Owner.Ui.WorldBounds.Overlaps(Words(sum))));
            }
            Frames(70);
            Assert.Empty(UiUtil.GroupDamage.GetAllBelow<UiDamageSum>());
        });
        static Rect Words(UiDamageSum sum) => sum.Owner.GetBelow<RichText>()!.Owner.Ui.WorldBounds;
    }

    [Fact]
    public void On_a_stage_only_who_is_hurt_has_a_bar()
    {
        OnStage(() =>
        {
            Add(ACTOR_TYPE.HERO);
            window.TryGetBattleHud(5, out var hud);
            var bar = hud!.Owner.GetBelow<CanvasGroup>()!;
            Assert.Equal(0, bar.Alpha);
            // The order matters, as both steps use the same hud: at 40 of 100 the bar must fade
            // in, and at 100 of 100 it must fade out again. The 150 frames give each fade time to
            // reach exactly 1 or 0.
            foreach (var (hp, alpha) in new[] { (40, 1), (100, 0) })
            {
                window.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(5).SetHp(hp).SetMaxHp(100));
                Frames(150);
                Assert.Equal(alpha, bar.Alpha);
            }
        });
    }

    [Fact]
    public void Who_speaks_at_the_same_time_speaks_above_the_others()
    {
        Add(ACTOR_TYPE.HERO);
        Add(ACTOR_TYPE.HERO, guid: 6);
        window.TryGetBattleHud(5, out var first);
        window.TryGetBattleHud(6, out var second);
        window.Speak(first!, "Gate is open!", 2);
        window.Speak(second!, "Make way!", 2);
        Assert.Equal((true, true), (first!.IsSpeaking, second!.IsSpeaking));
        // Both huds are at the same spot, so without a shift the second bubble would lie on the
        // first.
        Assert.True(second.BubbleWay.Y > first.BubbleWay.Y);
    }

    [Fact]
    public void No_more_than_fifty_one_numbers_rise_at_once()
    {
        // Each hit goes to another entity, so the limit must hold over all stacks together and not
        // just within one. Of 80 numbers 51 remain.
        for (var i = 0; i < 80; i++)
            Hit(entity: (uint)i, "7", DAMAGE_TYPE.NORMAL);
        Assert.Equal(51, Stacks.Sum(stack => stack.GetRemainChild));
        Frames(100);
        // A hit after the crowd has gone must still show, so numbers that have left may not go on
        // counting towards the limit.
        Hit(entity: 1, "7", DAMAGE_TYPE.NORMAL);
        Assert.Single(Stacks);
    }

    [Fact]
    public void Numbers_go_with_the_battle_that_they_belong_to()
    {
        Hit(entity: 1, "7", DAMAGE_TYPE.NORMAL);
        // Hiding the window clears the number that is already there, and the hit that follows
        // leaves nothing. The single stack at the end shows that the hidden hit was not kept for
        // later either.
        window.SetDisplay(false);
        Hit(entity: 2, "7", DAMAGE_TYPE.NORMAL);
        Assert.Empty(Stacks);
        window.SetDisplay(true);
        Hit(entity: 1, "7", DAMAGE_TYPE.NORMAL);
        Assert.Single(Stacks);
    }

    [Fact]
    public void Numbers_go_with_who_walks_on_and_do_not_shake_with_who_is_hit()
    {
        float Move(float x, RenderComponent figure)
        {
            figure.SetPosition(x * Vector3.UnitX);
            Frames(1);
            // Single throws unless there is exactly one stack, so the number must also outlive all
            // three moves.
            return Stacks.Single().Owner.Transform.Position.X;
        }
        var hero = GM.GetEntities().CreateEntity(5)!;
        hero.AddInfo();
        var figure = hero.AddRender();
        figure.ThisTransform = new SceneObject("hero").Transform;
        Add(ACTOR_TYPE.HERO);
        Hit(entity: 5, "7", DAMAGE_TYPE.HP_RECOVERY);
        // Arguments are evaluated from left to right: the figure stands at 0 first and then at
        // 0.1, and the number must not move at all between the two. A step to 3 is a real walk,
        // which the number follows to within 0.3.
        Assert.Equal(Move(0, figure), Move(0.1f, figure));
        Assert.InRange(Move(3, figure), 2.7f, 3.3f);
        // The figure lets go of this test's transform before the test ends.
        figure.ThisTransform = null!;
    }

    [Fact]
    public void A_boss_says_how_much_is_left()
    {
        Add(ACTOR_TYPE.BOSS);
        // 333 of 1000 is 33.3%, so the text must keep one decimal.
        window.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(5).SetHp(333).SetMaxHp(1000));
        Assert.True(window.TryGetBattleHud(5, out var hud));
        Assert.Contains("33.3%", Texts(hud!.Owner));
        window.OnRemoveHud(new UiRemoveHudEvent().SetGuid(5));
        Assert.False(window.TryGetBattleHud(5, out _));
    }

    [Fact]
    public void How_much_life_a_giant_has_left_stands_right_below_the_band_of_the_skills()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        GameUtil.SetCamera(camera);
        Add(ACTOR_TYPE.BOSS);
        window.TryGetBattleHud(5, out var hud);
        // A height of 5000 would carry the bar far beyond the top of the screen, so what is
        // measured is where the hud stops it.
        hud!.SetHeight(5000);
        Frames(2);
        // The bar is in world units and has to pass through the camera before its upper edge can
        // be compared with the band, whose lower edge it may miss by 40 at most.
        var top = Vector2.Transform(hud.Owner.GetBelow<Slider>()!.Owner.Ui.WorldBounds.Max, camera.ToScreen).Y;
        var band = window.Owner.GetBelow<UiSkillCutscene>()!.Owner.Ui.WorldBounds.Min.Y;
        // The camera is shared by all tests, so it is taken back before the assertion, which may
        // throw.
        GameUtil.SetCamera(null);
        Assert.InRange(top, band - 40, band);
    }

    [Theory]
    [InlineData(-200)]
    [InlineData(150)]
    public void Words_beside_a_boss_and_his_life_can_both_be_read(int place)
    {
        Add(ACTOR_TYPE.BOSS);
        Add(ACTOR_TYPE.HERO, guid: 6);
        window.TryGetBattleHud(5, out var boss);
        window.TryGetBattleHud(6, out var hero);
        // The place is in pixels, to the left of the boss at -200 and to the right at 150. Both
        // are near enough for the bubble to reach his bar unless it gives way.
        hero!.Owner.Transform.Position = new Vector3(place * GameUtil.PixelToUnit, 0, 0);
        window.Speak(hero, "Pancakes, now!", 2);
        Frames(40);
        var words = hero.Owner.GetAllBelow<RichText>().Single(static text => text.Text == "Pancakes, now!").Owner.Ui.WorldBounds;
        Assert.False(words.Overlaps(boss!.Owner.GetBelow<Slider>()!.Owner.Ui.WorldBounds));
        Assert.InRange(Math.Abs(words.Center.X), 0, 4.5f);   // whoever hears them knows whose they are
    }

    [Fact]
    public void Long_words_take_two_lines_and_their_time()
    {
        Add(ACTOR_TYPE.HERO);
        Add(ACTOR_TYPE.MONSTER, guid: 6);
        // A monster gets no hud, so the lookup must fail although the event was handled.
        Assert.False(window.TryGetBattleHud(6, out _));
        window.TryGetBattleHud(5, out var hud);
        // Twenty characters break after the fourteenth, which leaves six for the second line. The
        // 0 does not end the bubble at once: it is still there after 64 x 0.1 = 6.4 seconds and
        // gone after 6.6.
        hud!.SetChatBubble("12345678901234567890", 0);
        Assert.Contains("12345678901234\n567890", Texts(hud.Owner));
        Frames(64, 0.1f);
        Assert.NotEmpty(Texts(hud.Owner));
        Frames(2, 0.1f);
        Assert.DoesNotContain("12345678901234\n567890", Texts(hud.Owner));
    }

    [Fact]
    public void Names_of_fighters_who_stand_close_can_all_be_read()
    {
        string[] names = ["Ada", "Cleo", "Dorian"];
        foreach (var (i, name) in names.Index())
        {
            Add(ACTOR_TYPE.HERO, guid: 5 + (uint)i);
            window.TryGetBattleHud(5 + (uint)i, out var hud);
            hud!.SetName(name);
        }
        Frames(1);
        var places = UiUtil.GroupHpBar.GetAllBelow<RichText>().Where(text => names.Contains(text.Text)).Select(static text => text.Owner.Ui.WorldBounds);
        // All three stand on one spot, so their names need three different heights. A name that is
        // missing altogether would lower the count and fail here too.
        Assert.Equal(names.Length, places.Select(static place => place.Min.Y).Distinct().Count());
    }

    [Theory]
    [InlineData(ScreenPlace.Menu)]
    [InlineData(ScreenPlace.Middle)]
    public void On_a_stage_the_life_of_a_boss_is_told_once_above_the_fight(ScreenPlace place)
    {
        Add(ACTOR_TYPE.BOSS);
        window.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(5).SetHp(25).SetMaxHp(100));
        Frames(2);
        // The first value is the small bar above the head, the second the window itself. Here 25
        // of 100 reads 25.0%, and off the stage it stands above the head only.
        Assert.Equal([true, false], Told());
        OnStage(place, () =>
        {
            Frames(2);
            Assert.Equal([false, true], Told());
            Frames(30);
            Assert.Equal(0, UiUtil.GroupHpBar.GetBelow<CanvasGroup>()!.Alpha);   // nor has he a small bar
            window.OnRemoveHud(new UiRemoveHudEvent().SetGuid(5));
            Frames(2);
            Assert.Equal([false, false], Told());
        });

        bool[] Told() => [IsTold(UiUtil.GroupHpBar, "25.0%"), IsTold(window.Owner, "25.0%")];
    }

    [Fact]
    public void A_boss_who_comes_to_a_stage_brings_no_small_bar_along() => OnStage(() =>
    {
        Add(ACTOR_TYPE.BOSS);
        // No frame passes after the boss is added, so the bar has to start unseen and may not fade
        // out first.
        Assert.Equal(0, UiUtil.GroupHpBar.GetBelow<CanvasGroup>()!.Alpha);
    });

    [Fact]
    public void Above_a_boss_who_cannot_be_killed_a_stage_counts_what_he_has_taken() => OnStage(ScreenPlace.Middle, () =>
    {
        Add(ACTOR_TYPE.GUILD_BOSS);
        // The second pair is an ordinary life of 20 out of 100 and must not replace the score, so
        // 700 still stands after it.
        foreach (var (hp, most) in new[] { (700, 700), (20, 100) })   // only a score comes as both values
            window.OnUpdateBattleHud(new UiUpdateBattleHudEvent().SetEntityGuid(5).SetHp(hp).SetMaxHp(most));
        Frames(2);
        Assert.Equal([false, true], [IsTold(UiUtil.GroupHpBar, "700"), IsTold(window.Owner, "700")]);
    });

    [Fact]
    public void The_boss_waits_until_enough_strays_are_sent_back()
    {
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.STAGE, 10001, DECK_TYPE.IDLE);
        // The gauge has not been filled yet, so this click must change nothing. Only at 128 of 128
        // does the same click start the challenge.
        window.OnClickBossChallenge();
        Assert.Equal(BATTLE_TYPE.STAGE, UserManager.Instance.StageInfo.BattleType);
        window.Owner.GetBelow<UiStageTopInfo>()!.SetBossChallengeGauge(128, 128);
        window.OnClickBossChallenge();
        Assert.Equal(BATTLE_TYPE.BOSS_CHALLENGE, UserManager.Instance.StageInfo.BattleType);
    }

    /// <summary>
    /// The value goes in both as text and as a number, so it must consist of digits. All hits share
    /// one position, which is why numbers would overlap if the window did not spread them.
    /// </summary>
    private void Hit(uint entity, string value, DAMAGE_TYPE type) => window.OnDamage(
        new UiDamageEvent().SetEntityGuid(entity).SetDamageValue(value).SetAmount(value.ToBigInteger()).SetDamageType(type).SetTeamType(TEAM_TYPE.B).SetPosition(Vector3.One));

    /// <summary>
    /// A text counts when it is active and no canvas found above it is switched off, neither its
    /// own nor the one on the UiBesideWorld that holds it. The patterns accept null, so a text
    /// without such a canvas counts as seen.
    /// </summary>
    private static bool IsTold(SceneObject place, string words) => place.GetAllBelow<RichText>().Exists(text => text.Text == words
        && text.Owner.ActiveInHierarchy && text.Owner.GetAbove<Canvas>() is not { Enabled: false }
        && text.Owner.GetAbove<UiBesideWorld>()?.Owner.Get<Canvas>() is not { Enabled: false });

    private static void OnStage(Action happening) => OnStage(ScreenPlace.Menu, happening);

    private static void OnStage(ScreenPlace place, Action happening)
    {
        (Display.HasWorld, Display.Place) = (true, place);
        Display.Fit(1600, 900);
        // Display is static and outlives the test, so the upright size and the menu come back even
        // when an assertion throws.
        try
        {
            happening();
        }
        finally
        {
            (Display.HasWorld, Display.Place) = (false, ScreenPlace.Menu);
            Display.Fake(new Vector2(1080, 1920));
        }
    }

    /// <summary>
    /// The guid is 5 unless given, and the tests look for their hud under that number. A second
    /// fighter needs a guid of his own.
    /// </summary>
    private void Add(ACTOR_TYPE type, uint guid = 5) => window.OnAddHud(new UiAddHudEvent().SetGuid(guid).SetActorType(type).SetName(""));

    /// <summary>
    /// Creates neither actors nor systems, so a hud changes only through what a test sends.
    /// </summary>
    internal sealed class EmptyWorld : EntityWorld
    {
        public override void CreateActor() { }

        public override void CreateSystem() { }
    }
}
