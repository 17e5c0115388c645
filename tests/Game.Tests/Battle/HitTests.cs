/*
 * Checks the flash, the flinch and the change of face that HitSystem gives to an actor who was
 * hit. Each test writes its own tints into the figure folder, adds the system, calls AddHit and
 * then ticks, because the effects appear and fade with the ticks. The flash is read from the dark
 * colour of the skeleton or its tint, the flinch from the offset at which the actor is drawn.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What is seen of a hit on whom it struck.</summary>
public sealed class HitTests : CrowdTest
{
    /// <summary>
    /// The flash fades with size from 1 to 0.2 to none, yet even the guild boss, who does not
    /// flash, must flinch. Three ticks later both effects are over.
    /// </summary>
    [Theory]
    [InlineData("MONSTER", "beast", 1)]
    [InlineData("BOSS", "beast", 0.2f)]         // large, and hit all the time
    [InlineData("GUILD_BOSS", "m_raid_beast", 0)]
    public void The_larger_somebody_is_the_less_it_flashes(string type, string figure, float brightness)
    {
        Figures.Write("Resources/ScriptableObject/GradientHitTint.gradients", "enemy_base_tint FFFFFF FFFFFF\nenemy_hit_tint FFFFFF 000000");
        Table<ActorTable>("idx actor_type prefab status_idx scale_ratio", $"2 {type} {figure} 2 10000");
        System<HitSystem>();
        var struck = CreateMonster(0);
        struck.AddHit();
        Tick();
        Assert.Equal(brightness, struck.GetSpine()!.Skeleton!.Skeleton!.Dark.R, 2);
        Assert.NotEqual(default, struck.GetTransform().RenderOffset);
        Tick(3);
        Assert.Equal(0, struck.GetSpine()!.Skeleton!.Skeleton!.Dark.R);
        Assert.Equal(default, struck.GetTransform().RenderOffset);
    }

    [Fact]
    public void On_a_stage_a_boss_who_is_hit_all_the_time_stays_as_he_is_but_for_moments() => OnStage(ScreenPlace.Menu, (_, _) =>
    {
        Figures.Write("Resources/ScriptableObject/GradientHitTint.gradients", "enemy_hit_tint FFFFFF FFFFFF\nplayer_base_tint FFC0C0 FFC0C0");
        System<HitSystem>();
        var boss = CreateMonster(0, actorId: Boss);
        var (flashes, flinches) = (0, 0);
        for (var tick = 0; tick < 300; tick++)
        {
            // A new hit is added as soon as the last one has ended, so the boss is under blows
            // nearly without pause. Over 300 ticks a flash or flinch may still show in 30 at most,
            // and in no fewer than 5.
            if (boss.GetHit() is null)
                boss.AddHit();
            Tick();
            flashes += boss.GetSpine()!.Skeleton!.Color.G < 1 ? 1 : 0;
            flinches += Math.Abs(boss.GetRender()!.ShownPosition.X) > 0.01f ? 1 : 0;
            Assert.Equal(0, boss.GetSpine()!.Skeleton!.Skeleton!.Dark.R);
        }
        Assert.InRange(flashes, 5, 30);
        Assert.InRange(flinches, 5, 30);
    });

    [Fact]
    public void A_boss_keeps_the_face_that_he_has_for_blows_when_he_is_nearly_beaten()
    {
        Figures.Write("Resources/ScriptableObject/GradientHitTint.gradients", "enemy_base_tint FFFFFF\nenemy_hit_tint FFFFFF");
        System<HitSystem>();
        var boss = CreateMonster(0, actorId: Boss);
        // The limit for the hurt face lies somewhere between 2000 and 5000. The higher value comes
        // first, so the skin is still unset when its absence is checked.
        Assert.False(IsHurt(5000));
        Assert.True(IsHurt(2000));

        bool IsHurt(int life)
        {
            boss.GetHp()!.SetHpRatio(life);
            boss.AddHit();
            Tick(3);
            return boss.GetSpine()!.Skeleton!.Skeleton!.Skin is not null;
        }
    }
}
