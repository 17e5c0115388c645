using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Whoever is hit flinches and flashes for a few ticks. Another hit meanwhile changes only the colour.</summary>
public sealed class HitSystem : ReactiveSystem
{
    private const string RaidBoss = "m_raid";

    /// <summary>How much of the flash a boss shows. He is large and hit all the time: the whole of it would hurt the eyes.</summary>
    private const float BossShare = 0.2f;

    /// <summary>On a stage, where he fills half of the picture, he flinches only once in so many ticks.</summary>
    private const int BossRest = 45;

    /// <summary>With less of his life than this a boss looks beaten, as a ratio.</summary>
    private const int BeatenRatio = 3000;

    /// <summary>How whoever was hit shakes, in world units, one for each tick.</summary>
    private static readonly Vector2[] _damageOffset =
    [
        new(-0.1271f, -0.07626f), new(0.05394f, 0.0527f), new(0.06393f, -0.05163f), new(-0.1059f, 0.07917f), new(-0.00723f, -0.04246f),
        default, default,
    ];

    private Color[] _enemyBaseTint = [];
    private Color[] _enemyHitTint = [];
    private Color[] _enemyCriTint = [];
    private Color[] _playerBaseTint = [];
    private Color[] _playerHitTint = [];
    private HashSet<int> _bossIdx = [];

    /// <summary>Ticks since a boss has flinched.</summary>
    private int _calm = BossRest;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Hit;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Hit];

    public override void Initialize(EcsContexts? contexts)
    {
        _enemyBaseTint = ColorsOf("enemy_base_tint");
        _enemyHitTint = ColorsOf("enemy_hit_tint");
        _enemyCriTint = ColorsOf("enemy_crit_tint");
        _playerBaseTint = ColorsOf("player_base_tint");
        _playerHitTint = ColorsOf("player_hit_tint");
        _bossIdx = TableManager.Instance.ActorTableData?.Infos.Where(static row => row.prefab.Contains(RaidBoss)).Select(static row => row.idx)
            .ToHashSet() ?? [];
        base.Initialize(contexts);
    }

    public override void ExecuteOnce() => _calm++;

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            var hit = entity.GetHit()!;
            if (hit.DeltaTick < _enemyHitTint.Length)
                Play(entity, hit);
        }
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        Tint(entity, Color.White, Color.Black);
        Shake(entity, Vector2.Zero, isSeen: true);
    }

    private void Play(Entity entity, HitComponent hit)
    {
        var tick = hit.DeltaTick++;
        if (tick == 0 && entity.GetInfo().EntityType == ENTITY_TYPE.ACTOR_BOSS && entity.GetHp()?.HpRatio < BeatenRatio)
            entity.GetSpine()?.Skeleton?.LookHurt();
        var isGiant = entity.GetInfo().EntityType == ENTITY_TYPE.ACTOR_BOSS && Display.Stage is not null;
        var isSeen = !isGiant || MayGiantFlinch(tick);
        if (tick < _damageOffset.Length)
            Shake(entity, _damageOffset[tick], isSeen);
        if (isSeen)
            Flash(entity, hit.DamageType, tick, isGiant);
        if (hit.DeltaTick == _enemyHitTint.Length)
            DelayActionManager.Instance.AddDelayAction(static actor => actor.RemoveComponent(EntityComponentIds.Hit), 1, entity.Guid);
    }

    private bool MayGiantFlinch(int tick)
    {
        if (tick == 0 && _calm >= BossRest)
            _calm = 0;
        return _calm == tick;
    }

    /// <summary>Bones always shake: shots begin there, and a fight is the same in windows of any shape.</summary>
    private static void Shake(Entity entity, Vector2 offset, bool isSeen)
    {
        entity.GetTransform()?.RenderOffset = new Vector3(offset, 0);
        entity.GetSpine()?.Skeleton?.Look.UnseenShake = isSeen ? Vector2.Zero : offset;
    }

    private void Flash(Entity entity, DAMAGE_TYPE damage, int tick, bool isGiant)
    {
        var info = entity.GetInfo();
        if (entity.GetTeam()!.Team == TEAM_TYPE.A)
            Tint(entity, _playerBaseTint[tick], _playerHitTint[tick]);
        else if (entity.GetMonster() is null || _bossIdx.Contains(info.TableId))
            return;
        else if (isGiant)
            Tint(entity, _playerBaseTint[tick], Color.Black);   // he blushes like a hero: with bright lines he would look like glass
        else
        {
            var flash = (damage == DAMAGE_TYPE.CRITICAL ? _enemyCriTint : _enemyHitTint)[tick];
            Tint(entity, _enemyBaseTint[tick], info.EntityType == ENTITY_TYPE.ACTOR_BOSS ? Color.Lerp(Color.Black, flash, BossShare) : flash);
        }
    }

    private static void Tint(Entity entity, Color color, Color black)
    {
        if (entity.GetSpine()?.Skeleton is not { } skeleton)
            return;
        skeleton.SetBlackTint(black);
        skeleton.SetColorTint(color);
        skeleton.ApplyTint();
    }

    private static Color[] ColorsOf(string name) => [.. GradientScriptableObject.HitTint?.FindByName(name)?.Colors ?? []];
}
