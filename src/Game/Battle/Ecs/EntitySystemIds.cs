/*
 * Numbers the systems from StateMachine at 0, so that Max, kept last, equals the number of slots.
 * A system names its slot through GetSystemId; StateMachineSystem takes the first, so states
 * change before the other systems work. Moving a name moves its system's turn.
 */
namespace Quellmoor.Game;

/// <summary>The slots of the battle's systems, in the order in which they run within a tick.</summary>
public enum EntitySystemIds
{
    StateMachine, LifeTime, VisualCostumeEquip, Knockback, TargetMove, ControlMove, DashMove, ProjectileMove, PathMove, RushMove,
    HomingMove, PetControl, Grab, BattleTargetSort, Attack, TurretAttack, Stance, SkillTree, SkillCooldown, SkillActive, SkillToggle,
    AutoSkill, ProjectileActive, AreaEffectActive, EffectActive, AbilityActive, SkillAnimation, StatRegenerate, Buff, Box2dCollision,
    Box2dDraw, Damage, Hit, SpineAnimation, EntityFollow, FollowerMove, RoundMove, FormationMove, Appear, Render, BoneFollow, LineDraw,
    StageCamera, StageBg, StageTile, StageScenario, StageDropItem, StageMonster, StageTimeLimit, StageClear, StageFail,
    StageResurrection, SurvivalResurrection, EntityAI, GameOver, ForwardMove, Race, Max,
}
