/*
 * Checks components of an entity by themselves: hit points, transform, movement pauses and skill
 * cooldowns. No systems are created and no ticks pass, so what is asserted follows directly from
 * the calls on the component. Entities come from NewActor of the base class, and their order of
 * calls is part of each case.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class ComponentTests : BattleTest
{
    /// <summary>
    /// Each step is a word and a number, applied in order to a component that starts empty. Raising
    /// the maximum by SetMaxHp from 1000 to 1200 adds the 200 to the hit points too, while
    /// SetUpdateMaxHp leaves them alone unless they exceed the new maximum. Ratios count in
    /// ten-thousandths and drop fractions: 5000 of 999 is 499.
    /// </summary>
    [Theory]
    [InlineData("max 1000, max 800", "800/800")]
    [InlineData("max 1000, hp 500, max 1200", "700/1200")]         // what is added heals
    [InlineData("max 1000, hp 500, update 1200", "500/1200")]
    [InlineData("max 1000, hp 500, update 400", "400/400")]
    [InlineData("max 1000, damage 300, heal 200", "900/1000")]
    [InlineData("max 1000, damage 100, heal 200", "1000/1000")]
    [InlineData("max 1000, damage 1300", "0/1000")]
    [InlineData("max 100, hp 50, percent 1", "51/100")]             // never nothing
    [InlineData("max 999, ratio 5000", "499/999")]
    [InlineData("max 1000, ratio 3333", "333/1000")]
    [InlineData("max 123456789, ratio 5000", "61728400/123456789")]   // seven digits
    [InlineData("max 1000000000000000000000000000000000000000000, ratio 5000",
        "500000000000000000000000000000000000000000/1000000000000000000000000000000000000000000")]
    public void Hit_points_stay_between_nothing_and_all(string steps, string result)
    {
        var hp = NewActor().AddHp();
        foreach (var step in steps.Split(", "))
        {
            // BigInteger, as one case has 43 digits and would overflow the built-in integers.
            var value = BigInteger.Parse(step.Split(' ')[1]);
            switch (step.Split(' ')[0])
            {
                case "max": hp.SetMaxHp(value); break;
                case "update": hp.SetUpdateMaxHp(value); break;
                case "hp": hp.SetHp(value); break;
                case "damage": hp.SetDamage(value, GameUtil.EmptyGuid); break;
                case "heal": hp.RecoveryHp(0, value); break;
                case "percent": hp.RecoveryHpForPercent(0, (int)value); break;
                case "ratio": hp.SetHpRatio((int)value); break;
            }
        }
        Assert.Equal(result, $"{hp.Hp}/{hp.MaxHp}");
    }

    /// <summary>
    /// Of the 500 only the 300 that he had are suffered, the healing takes 100 off again, and the
    /// 50 meet an invincible one: 200 remain. Reading the sum also empties it, so the second call
    /// gives 0.
    /// </summary>
    [Fact]
    public void What_counts_is_the_damage_that_was_suffered()
    {
        var hp = NewActor().AddHp();
        hp.SetMaxHp(300);
        hp.SetDamage(500, GameUtil.EmptyGuid);
        hp.RecoveryHp(0, 100);
        hp.SetInvincible(true);
        hp.SetDamage(50, GameUtil.EmptyGuid);
        Assert.Equal(200, hp.PopAccumDamage());
        Assert.Equal(0, hp.PopAccumDamage());
    }

    /// <summary>
    /// The second SetPosition must not overwrite PrevPosition, which stays at the place before the
    /// first. Fractions are cut towards zero: -0.5 becomes 0 and 40.9 becomes 40. AdjustPosition
    /// with 10 leaves the place as it is here, because the new one is too near.
    /// </summary>
    [Fact]
    public void An_entity_remembers_where_it_was_drawn()
    {
        var transform = NewActor(x: 10, y: 20).GetTransform();
        transform.IsTranslate = false;
        transform.SetPosition(new Vector2(-0.5f, 30.9f));
        transform.SetPosition(new Vector2(-0.5f, 40.9f));
        Assert.Equal(new Point(10, 20), transform.PrevPosition);
        Assert.Equal(new Point(0, 40), transform.Position);
        transform.AdjustPosition(new Vector2(-0.5f, 50.9f), 10);
        Assert.Equal(new Point(0, 40), transform.Position);
        transform.IsTranslate = transform.IsRotate = false;
        transform.Angle = 30;
        transform.UpdateDirection(0);
        Assert.True(transform.IsRotate && !transform.IsTranslate);
        transform.UpdateDirection(-3);
        Assert.True(transform.IsTranslate);
        Assert.Equal(DIRECTION_TYPE.LEFT, transform.Direction);
    }

    /// <summary>
    /// The Play at the start has nothing to release and must not be saved up, or the first Play
    /// after the two pauses would already free him.
    /// </summary>
    [Fact]
    public void Who_was_held_twice_must_be_let_go_twice()
    {
        var move = NewActor().AddTargetMove();
        move.Play(TargetMoveComponent.PAUSE_TYPE.STUN);
        move.Pause(TargetMoveComponent.PAUSE_TYPE.STUN);
        move.Pause(TargetMoveComponent.PAUSE_TYPE.STUN);
        move.Play(TargetMoveComponent.PAUSE_TYPE.STUN);
        Assert.False(move.IsMoveable());
        move.Play(TargetMoveComponent.PAUSE_TYPE.STUN);
        Assert.True(move.IsMoveable());
    }

    /// <summary>
    /// A hero's cooldown is cut to 30 when the skill is removed, and a shorter one of 20 is kept. A
    /// monster keeps its 200.
    /// </summary>
    [Theory]
    [InlineData(ENTITY_TYPE.ACTOR_HERO, 200, 30)]
    [InlineData(ENTITY_TYPE.ACTOR_HERO, 20, 20)]
    [InlineData(ENTITY_TYPE.ACTOR_MONSTER, 200, 200)]
    public void A_skill_that_was_stopped_in_time_is_soon_ready_again(ENTITY_TYPE type, int cooldown, int left)
    {
        var actor = NewActor(type);
        var skill = new SkillTable.SkillData { idx = 1, group_idx = 5 };
        actor.AddSkillSlot().AddSkillCooldown(5, cooldown, SKILL_ACTIVE_TYPE.AUTO);
        // Adding the same group again returns the entry that is there, with its old value, and
        // ignores the 999.
        Assert.Equal(cooldown, actor.GetSkillSlot()!.AddSkillCooldown(5, 999, SKILL_ACTIVE_TYPE.AUTO).CurrentCooldownTick);
        actor.AddSkillActive().SkillData = skill;
        actor.RemoveSkillActive();
        Assert.Equal(left, actor.GetSkillSlot()!.CooldownInfos.Single().CurrentCooldownTick);
    }
}
