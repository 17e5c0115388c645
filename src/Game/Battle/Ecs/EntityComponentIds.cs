namespace Quellmoor.Game;

/// <summary>The kinds of components; the number is the slot of an entity that holds it.</summary>
public enum EntityComponentIds
{
    Info, Team, Player, Hero, Monster, Boss, AreaEffect, Projectile, Minion, DropItem, FormationLeader, Stat, Ability, Hp, Score,
    LifeTime, StatRegenerate, State, Box2D, Spine, Knockback, TargetMove, ControlMove, DashMove, ProjectileMove, FollowerMove,
    PetControl, PathMove, RushMove, HomingMove, RoundMove, FormationMove, Grab, EntityFollow, BoneFollow, LineDraw, Appear, Transform,
    Render, Buff, BattleTarget, BattleTargetSearch, Attack, TurretTarget, SkillSlot, FollowerSlot, SkillActive, SkillAnimation,
    AutoSkill, EquipedItem, VisualCostume, CameraTarget, ContactDamage, Hit, EntityAI, ServerCtrl, GamePlay, Resurrection, ForwardMove,
    Race, MAX,
}
