/*
 * Drives visual effects against one knight, to whom the constructor gives a figure, a skeleton and
 * a middle. Each test first fills the effect table, then creates effects by row number or through
 * a buff, and lets ticks pass where time matters. What is checked is the place of an effect, how
 * many are left in Effects, or how many of those are shown. Ratios are ten-thousandths, so 10000
 * stands for one, and thirty ticks make a second.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Where effects are seen, how many of them and for how long.</summary>
public sealed class VisualEffectTests : BattleTest
{
    /// <summary>
    /// Cells are parted by single spaces, so two spaces in a row below leave socket_to_attach
    /// empty.
    /// </summary>
    private const string Columns =
        "idx play_type file_name animation_names coordinate_type socket_to_attach offset_x scale_ratio event_ratio duration_ratio";

    /// <summary>
    /// Field initialisers run before the base constructor, so these figures exist before the battle
    /// is set up.
    /// </summary>
    private readonly FigureFolder figures = new("knight", "star");
    private readonly Entity knight;

    public VisualEffectTests()
    {
        System<StateMachineSystem>();
        knight = NewActor(x: 300, y: 100);
        // The figure stands at a hundredth of the actor's position: (300, 100) becomes (3, 1).
        var figure = GameObjectPoolManager.Instance.SpawnGameObject(GameObjectPoolIds.Actor, "knight", new(3, 1, 0))!;
        knight.AddRender().ThisTransform = figure.Transform;
        knight.AddSpine().Skeleton = figure.Get<SkeletonController>();
        knight.GetSpine()!.Skeleton!.Pose();
        knight.GetTransform().CenterOffset = new Point(0, 45);
    }

    public override void Dispose()
    {
        base.Dispose();
        figures.Dispose();
    }

    /// <summary>
    /// For the hand, 300 + 20 + twice 20 gives 360; head, crown and tail add the offset once to the
    /// knight's 300. The head is also 45 higher, by the CenterOffset. Only without a socket does
    /// the point handed over count: 700 + 20 = 720.
    /// </summary>
    [Theory]
    [InlineData("hand", 360, 110)]   // the hand is 20 to the right; its offset counts twice
    [InlineData("head", 320, 145)]   // a figure without a head has it above its middle
    [InlineData("crown", 320, 100)]  // the place above all that is drawn, whatever bone is called so
    [InlineData("tail", 320, 100)]
    [InlineData("", 720, 100)]
    public void An_effect_sits_where_its_row_says(string socket, int x, int y)
    {
        Table<VisualEffectItemTable>(Columns, $"1 CLAMP star [idle] WORLD {socket} 20 10000 0 0");
        var effect = Contexts.VisualEffect.CreateEffectItemEntity(1, knight.Guid, new Point(700, 100), 20000)!;
        Assert.Equal(new Point(x, y), effect.GetTransform().Position);
        // The ratio of 20000 handed over doubles the speed; it does not stretch the offset, which
        // stays 20 in the rows that add it once.
        Assert.Equal(2, effect.GetSpine()!.Skeleton!.AnimationSpeed);
    }

    [Fact]
    public void An_effect_goes_when_it_has_played()
    {
        Table<VisualEffectItemTable>(
            Columns, "1 CLAMP star [appear] LOCAL  0 10000 0 0", "2 LOOP star [idle] LOCAL  0 10000 0 20000", "3 CLAMP nothing [] LOCAL  0 10000 0 0");
        foreach (var idx in new[] { 1, 2, 3 })
            Contexts.VisualEffect.CreateEffectItemEntity(idx, knight.Guid, GameUtil.INVALID_POSITION, 10000);
        // Counted from the start, one is gone at tick 2, one at 17 and the last at 62. Row 2 has a
        // duration_ratio of 20000, which is two seconds or 60 ticks.
        foreach (var (ticks, left) in new[] { (1, 3), (1, 2), (14, 2), (1, 1), (44, 1), (1, 0) })
        {
            Tick(ticks);
            Assert.Equal(left, Contexts.VisualEffect.Effects.Count);
        }
    }

    [Fact]
    public void What_ails_somebody_is_seen_as_long_as_it_lasts()
    {
        Table<VisualEffectItemTable>(Columns, "9 LOOP star [idle] LOCAL crown 0 10000 0 300000");
        Table<EffectTable>("idx effect_type buff_type effect_param duration_ratio visual_effect_idle_idx", "1 BUFF ACCURACY_DOWN [BUFF,1] 20000 9");
        System<BuffSystem>();
        knight.AddStat().InitializeActorStats();
        knight.AddBuff().AddBuff(knight.Guid, new SkillNode(new BracketNode { Texts = ["1"] }), 1, 0, isPassive: false);
        // The row of the effect would let it last 30 seconds. It is the buff's 20000, or 60 ticks,
        // that takes it away within four ticks more.
        foreach (var (ticks, left) in new[] { (60, 1), (4, 0) })
        {
            Tick(ticks);
            Assert.Equal(left, Contexts.VisualEffect.Effects.Count);
        }
    }

    [Fact]
    public void Signs_beside_the_life_of_a_boss_hang_as_low_as_that()
    {
        Table<VisualEffectItemTable>(Columns, "1 LOOP star [idle] LOCAL crown 0 10000 0 20000", "2 LOOP star [idle] LOCAL head 0 10000 0 20000");
        System<EntityFollowSystem>();
        System<RenderSystem>();
        var effects = new[] { 1, 2 }.Select(idx => Contexts.VisualEffect.CreateEffectItemEntity(idx, knight.Guid, GameUtil.INVALID_POSITION, 10000)!).ToList();
        Tick(3);
        var before = effects.ConvertAll(static effect => effect.GetRender()!.ShownPosition.Y);
        Contexts.VisualEffect.LowerSigns(knight.Guid, 80);
        Tick(3);
        // Lowering by 80 is 0.8 in the scene, and only the sign at the crown moves; the one at the
        // head stays where it was.
        Assert.Equal([-0.8f, 0], effects.Zip(before, static (effect, y) => MathF.Round(effect.GetRender()!.ShownPosition.Y - y, 3)));
    }

    [Fact]
    public void Prints_follow_their_maker_until_it_is_gone()
    {
        Table<VisualEffectItemTable>(Columns, "1 STAMP star [appear] WORLD  0 10000 3333 0");
        Contexts.VisualEffect.CreateEffectItemEntity(1, knight.Guid, GameUtil.INVALID_POSITION, 10000);
        Tick(9);
        Assert.Equal(2, Contexts.VisualEffect.Effects.Count);
        // With an event_ratio of 3333, a third, nine ticks more add just one effect.
        Tick(9);
        Assert.Equal(3, Contexts.VisualEffect.Effects.Count);
        Contexts.GetEntities().DestroyEntity(knight.Guid);
        // The row sets no duration of its own, yet nothing is left 30 ticks after the knight is
        // destroyed.
        Tick(30);
        Assert.Empty(Contexts.VisualEffect.Effects);
    }

    [Fact]
    public void A_crowded_screen_shows_only_some()
    {
        Table<VisualEffectItemTable>(Columns, "1 CLAMP star [idle] LOCAL  0 10000 0 0");
        // The first 50 are all shown, but of the next ten only five. The calls run from left to
        // right and no tick passes, so effects add up over the test until Clear.
        Assert.Equal((50, 55), (Shown(50), Shown(10)));
        GameOptionUtil.ForceEffectAndDamageOff = true;
        // The switch hides the newcomer but not those already shown.
        Assert.Equal(55, Shown(1));
        GameOptionUtil.ForceEffectAndDamageOff = false;
        // A hundred more bring only 15 into sight. The hidden ones are in Effects too, which is
        // why Shown has to filter.
        Assert.Equal(70, Shown(100));
        Contexts.VisualEffect.Clear();
        Assert.Equal(50, Shown(50));

        int Shown(int more)
        {
            for (; more > 0; more--)
                Contexts.VisualEffect.CreateEffectItemEntity(1, knight.Guid, GameUtil.INVALID_POSITION, 10000);
            return Contexts.VisualEffect.Effects.Count(effect => !effect.GetRender()!.IsHiddenEffect);
        }
    }
}
