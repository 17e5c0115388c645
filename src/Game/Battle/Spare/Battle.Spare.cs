/*
 * Adds small entrances to the classes of a battle: readers of their state, shorter forms of calls
 * they already have, and ways to take things out again. The lists of area effects, minions and
 * projectiles are handed out as they are, not as copies, so a caller that changes one changes the
 * battle. What is taken out follows an order: a stat modifier or a delayed action must first be
 * found in its list, and only then is it given up. The instance pool can also be emptied as a
 * whole or reported in the log, by kind and in total.
 */
using System.Numerics;
using System.Text;

namespace Quellmoor.Game;

/// <summary>Marks a boss.</summary>
public sealed class BossComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Boss;
}

/// <summary>Marks a hero.</summary>
public sealed class HeroComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hero;
}

public abstract partial class BaseContext
{
    public EcsContexts Contexts => _contexts;
}

public sealed partial class Components
{
    /// <summary>
    /// Takes the group out of the list of every kind that its filter requires; if one were left
    /// out, the group would still be found under that kind. A kind without a list is passed over.
    /// </summary>
    public void RemoveGroup(EntityGroup group)
    {
        foreach (var kind in group.Filter.AllOfComponents)
            _groupLists[(int)kind]?.Remove(group);
    }
}

public sealed partial class AbilityComponent
{
    /// <summary>Rows of the passive ability table, some more than once.</summary>
    public List<int> PassiveAbilities => _passiveAbilities;
}

public sealed partial class BuffComponent
{
    /// <summary>
    /// Adds a buff the usual way and then keeps it in the passive list as well. When AddBuff yields
    /// none, the list stays as it was and the caller gets null.
    /// </summary>
    public BaseBuff? AddPassiveBuff(uint castingGuid, SkillNode skillNode, int buffLevel, uint skillGuid)
    {
        var buff = AddBuff(castingGuid, skillNode, buffLevel, skillGuid, true);
        if (buff is null)
            return null;
        // The setter is virtual, so a kind of buff can do more here than keep the flag; it has run
        // before the buff is listed as passive.
        buff.SetPassive(true);
        _passiveBuffList.Add(buff);
        return buff;
    }

    /// <summary>
    /// The key alone is not enough, because a list without buffs counts as having none.
    /// </summary>
    public bool HasBuff(BUFF_TYPE type) => _buffDictionary.TryGetValue(type, out var buffs) && buffs.Count > 0;
}

public sealed partial class FormationMoveComponent
{
    /// <summary>
    /// Counts the filled places anew at each reading. Places without a member are null and do not
    /// count: three places with one null give 2.
    /// </summary>
    public int MemberCount
    {
        get
        {
            var count = 0;
            foreach (var member in _members)
                count += member is null ? 0 : 1;
            return count;
        }
    }
}

public sealed partial class PetControlComponent
{
    public bool HasPet() => Pets.Count > 0;
}

public sealed partial class RenderComponent
{
    public void SetDeltaTime(int milliseconds) => DeltaTime = milliseconds;
}

public sealed partial class TransformComponent
{
    public void SetPosition(int x, int y) => SetPosition(new Vector2(x, y));
}

public sealed partial class AreaEffectContext
{
    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> AreaEffects => _areaEffects;
}

public sealed partial class MinionContext
{
    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Minions => _minions;
}

public sealed partial class ProjectileContext
{
    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Projectiles => _projectiles;

    /// <summary>Shoots at the target, else at the position, else at that angle. A root brings the others of its fan along.</summary>
    public Entity? CreateProjectile(
        int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, float targetAngle, bool isRoot) =>
        CreateProjectile(new Shot(projectileId, parentGuid, targetGuid, targetPosition, level, skillGuid), targetAngle, isRoot);
}

public abstract partial class EntityComponent
{
    public bool GetEnable() => _enable;
}

public sealed partial class GameEventManager
{
    public void AddObserver<T>(NotifyCallback? callback) where T : GameEvent<T>, new() => Subscribe<T>(callback);

    public void RemoveObserver<T>(NotifyCallback? callback) where T : GameEvent<T> => Unsubscribe<T>(callback);

    /// <summary>Tells the last values again.</summary>
    public void NotifyGameEvent<T>() where T : GameEvent<T> => FindGameEvent<T>()?.Notify();
}

public abstract partial class ReactiveSystem
{
    public int EntityCount => _entities.Count;
}

public sealed partial class UiUpdateBattleHudEvent
{
    public UiUpdateBattleHudEvent Init() => SetEntityGuid(0).SetHp(0).SetMaxHp(0);
}

public sealed partial class ActorStat
{
    /// <summary>
    /// A view of the list itself, not a copy. Take modifiers out by RemoveModifier, which also
    /// marks the stat as dirty and returns the modifier to its pool.
    /// </summary>
    public IReadOnlyList<StatModifier> StatModifiers => _statModifiers;

    /// <summary>
    /// False when this stat does not hold the modifier; then nothing is returned to the pool and
    /// the stat is not marked.
    /// </summary>
    public bool RemoveModifier(StatModifier modifier)
    {
        if (!_statModifiers.Remove(modifier))
            return false;
        // Only a modifier that was just taken out gets here, so one call returns it once. The pool
        // may hand it out again at once: the caller must not use it afterwards.
        InstancePoolManager.Instance.RemoveInstance(modifier);
        return _isDirty = true;
    }
}

public sealed partial class ActorStats
{
    public void AddStat(STAT_TYPE type, StatModifier modifier) => FindStat(type).AddModifier(modifier);

    /// <summary>
    /// Passes through RemoveModifier, so a modifier that the stat held goes back to the pool.
    /// Whether it was held is not passed on to the caller.
    /// </summary>
    public void RemoveStat(STAT_TYPE type, StatModifier modifier) => FindStat(type).RemoveModifier(modifier);
}

public sealed partial class PlayerStatData
{
    /// <summary>
    /// Null when there is no schedule under this index.
    /// </summary>
    public NetBenefitScheduleData? FindBenefitScheduleData(int idx) => BenefitScheduleDatas.GetValueOrDefault(idx);
}

public sealed partial class DelayAction
{
    public Action? GetAction() => _action;

    public uint GetActorGUID() => _actorGUID;
}

public static partial class GM
{
    /// <summary>
    /// Asks whether the instance is alive, not just whether the field is set, so one that has been
    /// destroyed counts as null too.
    /// </summary>
    public static bool IsNull() => !_instance.IsAlive();
}

public sealed partial class GameObjectPoolManager
{
    /// <summary>How many objects of that kind are in use.</summary>
    public int GetPoolCount(GameObjectPoolIds id) => _pools[(int)id]?.Count ?? 0;
}

public sealed partial class InstancePoolManager
{
    /// <summary>
    /// Forgets the free objects and also those handed out, unlike SafeClear. An object that is
    /// still out can't come back afterwards: TryRemoveInstance returns false for it and
    /// RemoveInstance logs an error.
    /// </summary>
    public void Destroy()
    {
        using var _ = _gate.EnterScope();
        // Both tables go together: AddInstance looks only at the empty pools to decide whether it
        // must create the entries of a type in both.
        _usedPools.Clear();
        _emptyPools.Clear();
    }

    /// <summary>
    /// Writes two reports, first the objects handed out and then the free ones.
    /// </summary>
    public void ShowLog()
    {
        Log.Info(Report("used", _usedPools.Select(pool => (pool.Key, pool.Value.Count))));
        Log.Info(Report("empty", _emptyPools.Select(pool => (pool.Key, pool.Value.Count))));
    }

    /// <summary>
    /// The first line counts kinds, the last counts objects: 3 of one type and 2 of another give
    /// "count : 2" and "TOTAL COUNT: 5".
    /// </summary>
    private static string Report(string kind, IEnumerable<(Type Type, int Count)> pools)
    {
        // Made into a list because it is gone through several times below.
        var lines = pools.ToList();
        var text = new StringBuilder($"InstancePoolManager {kind} count : {lines.Count}\n");
        foreach (var (type, count) in lines)
            text.Append($"{type.Name} : {count}\n");
        return text.Append($"TOTAL COUNT: {lines.Sum(line => line.Count)}").ToString();
    }
}

public sealed partial class CameraEffectController
{
    public const int RESULT_EFFECT_IDX = 6;
}

public sealed partial class CostumeLayerHandler
{
    public void UnequipCostume(COSTUME_LAYER_TYPE layer, COSTUME_EQUIP_TYPE slot) => EquipCostume(layer, slot, "", "");
}

public sealed partial class SkeletonController
{
    /// <summary>The way from where the entity is drawn to a bone, in points.</summary>
    public static Point GetBoneOffsetPoint(Entity entity, Bone? bone)
    {
        // Without a bone, or for an entity that is not drawn, the way is zero, which a caller
        // can't tell from a bone that lies exactly there.
        if (bone is null || entity.GetRender()?.ThisTransform is not { } transform)
            return Point.Zero;
        // Bone minus entity, depth left out: a bone at (130, 80) and an entity at (100, 50) give
        // (30, 30).
        return (GetBonePosition(entity, bone) - new Vector2(transform.Position.X, transform.Position.Y)).ToPoint();
    }
}

public sealed partial class PlayerContext
{
    public static void SetGlobalCoolTime(Entity player) => player.GetSkillSlot()?.ApplyGlobalSkillCooldown();
}

public sealed partial class DelayActionManager
{
    /// <summary>Lets nothing come of it any more. Once it was done it belongs to somebody else.</summary>
    public void RemoveDelayAction(DelayAction action)
    {
        // An action that is no longer listed is left alone, since releasing it again would give up
        // something this manager does not hold.
        if (_actions.Remove(action))
            Release(action);
    }
}

public sealed partial class StatModifier
{
    public void Clear() => SetStatModifier(0);
}
