using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Something that works on an actor for a while.</summary>
public abstract partial class BaseBuff : IPoolInstance
{
    protected uint _skillGuid;
    protected uint _buffGuid;
    protected uint _targetEntityGuid;
    protected uint _castingEntityGuid;
    protected EffectTable.EffectData _buffTable;
    protected SkillNode _skillNode;
    protected int _buffLevel;
    protected bool _isPassive;
    protected int _durationTick;
    protected int _deltaTick;

    /// <summary>What is seen as long as it lasts.</summary>
    protected uint _idleVisualEffectGroupGuid;

    protected Entity? Target => GM.FindEntity(_targetEntityGuid);

    /// <summary>The value of its row's first parameter.</summary>
    protected long FirstValue => _buffTable.effect_param[0].LevelToValue(_buffLevel);

    public void SetSkillGuid(uint guid) => _skillGuid = guid;

    public uint GetBuffGuid() => _buffGuid;

    public void SetBuffGuid(uint guid) => _buffGuid = guid;

    public EffectTable.EffectData GetBuffTable() => _buffTable;

    public BUFF_TYPE GetBuffType() => _buffTable.buff_type;

    public virtual void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        _targetEntityGuid = targetGuid;
        _castingEntityGuid = castingGuid;
        _skillNode = skillNode;
        _buffTable = TableManager.Instance.EffectTableData.FindData(skillNode.EffectIdx)!;
        _buffLevel = level;
        _isPassive = false;
        ShowEffect(_buffTable.visual_effect_idx);
        _idleVisualEffectGroupGuid = ShowEffect(_buffTable.visual_effect_idle_idx)?.Guid ?? GameUtil.EmptyGuid;
        long duration = _buffTable.duration_ratio;
        duration += duration * FindCasterAbility(ABILITY_TYPE.ADD_DURATION_RATIO) / GameUtil.Ratio;
        _durationTick = TickController.SecondRatioToTick(duration);
        _deltaTick = 0;
    }

    public virtual void Update()
    {
        _deltaTick++;
        // Nobody sees what ails the fallen.
        if (_idleVisualEffectGroupGuid != GameUtil.EmptyGuid && Target?.GetInfo().IsAlive == false)
            EndIdleEffect();
        if (_deltaTick > _durationTick && !_isPassive)
            RemoveAfterTick();
    }

    public virtual void Destroy() => EndIdleEffect();

    /// <summary>Gives again what its actor lost when its stats and abilities were built anew.</summary>
    public virtual void Renew() { }

    /// <summary>What the caster's abilities add to this effect.</summary>
    protected long AddCasterShare(long value) => value + value * FindCasterAbility(ABILITY_TYPE.ADD_DAMAGE_RATIO) / GameUtil.Ratio;

    /// <summary>Tells the player that somebody was healed: in the HUD and by a number above him.</summary>
    protected static void ShowHeal(Entity target, HpComponent hp, BigInteger amount)
    {
        GameUtil.NotifyHp(target.Guid, hp);
        GameUtil.NotifyHeal(target, amount);
    }

    private void EndIdleEffect()
    {
        if (_idleVisualEffectGroupGuid == GameUtil.EmptyGuid)
            return;
        GM.FindEntity(_idleVisualEffectGroupGuid)?.GetState().ChangeState((int)VISUAL_EFFECT_STATE_TYPE.END, true);
        _idleVisualEffectGroupGuid = GameUtil.EmptyGuid;
    }

    // On its own, because what the action remembers would otherwise be made in every tick.
    private void RemoveAfterTick()
    {
        var (target, buff) = (_targetEntityGuid, _buffGuid);
        DelayActionManager.Instance.AddDelayAction(() => GM.FindEntity(target)?.GetBuff()?.RemoveBuff(buff), 1, target);
    }

    private int FindCasterAbility(ABILITY_TYPE type) => GameUtil.GetAbilityParam(
        GameUtil.FindMasterEntity(_castingEntityGuid)?.GetAbility(), ABILITY_TARGET_TYPE.EFFECT, type, _buffTable.idx);

    private Entity? ShowEffect(int effectIdx) => effectIdx == 0
        ? null
        : GM.GetContexts().VisualEffect.CreateEffectItemEntity(effectIdx, _targetEntityGuid, GameUtil.INVALID_POSITION, GameUtil.Ratio);
}

/// <summary>A buff that does all in the moment of its creation.</summary>
public abstract class InstantBuff : BaseBuff;
