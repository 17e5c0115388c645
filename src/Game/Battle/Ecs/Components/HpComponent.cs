using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The hit points of an actor.</summary>
public sealed class HpComponent : EntityComponent
{
    /// <summary>The largest number that a decimal holds; larger ones are counted whole.</summary>
    private const float LargestDecimal = 7e28f;

    /// <summary>What the actor has lost since somebody last asked: damage less healing.</summary>
    private BigInteger _accumDamage;

    /// <summary>What the player at this computer has dealt since somebody last asked.</summary>
    private BigInteger _accumDamageByClient;

    public BigInteger Hp { get; private set; }

    public BigInteger MaxHp { get; private set; }

    public bool IsInvincible { get; private set; }

    /// <summary>The share of its hit points that the actor has left, in ten-thousandths.</summary>
    public int HpRatio => Hp >= 0 && MaxHp > 0 ? (int)(Hp * GameUtil.Ratio / MaxHp) : 0;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hp;

    public override void OnAdd()
    {
        Hp = MaxHp = _accumDamage = _accumDamageByClient = 0;
        IsInvincible = false;
    }

    /// <summary>Sets how many it can have. What is added heals too, so that one call fills a fresh actor.</summary>
    public void SetMaxHp(BigInteger value)
    {
        if (value > MaxHp)
            Hp += value - MaxHp;
        SetUpdateMaxHp(value);
    }

    /// <summary>Sets how many it can have, without healing it.</summary>
    public void SetUpdateMaxHp(BigInteger value)
    {
        MaxHp = value;
        Hp = BigInteger.Min(Hp, value);
    }

    public void SetHp(BigInteger value) => Hp = BigInteger.Max(BigInteger.Min(value, MaxHp), 0);

    /// <summary>Mirrors a share that came from the server, in ten-thousandths. All clients round it alike: to seven digits.</summary>
    public void SetHpRatio(int ratio)
    {
        var share = (float)MaxHp / 10000f * ratio;
        SetHp(MathF.Abs(share) < LargestDecimal ? new BigInteger((decimal)share) : MaxHp * ratio / GameUtil.Ratio);
    }

    public void SetDamage(BigInteger value, uint enemyGuid)
    {
        if (GameUtil.IsDamageByClientEntity(enemyGuid))
            _accumDamageByClient += value;
        if (IsInvincible)
            return;
        var lost = BigInteger.Min(value, Hp);
        Hp -= lost;
        _accumDamage += lost;
    }

    public void RecoveryHp(uint castingEntity, BigInteger value)
    {
        var gain = BigInteger.Min(value, MaxHp - Hp);
        Hp += gain;
        _accumDamage -= gain;
    }

    /// <summary>Heals a share of all hit points, at least one; tells how much it would have been.</summary>
    public BigInteger RecoveryHpForPercent(uint castingEntity, int ratio)
    {
        var heal = BigInteger.Max(MaxHp * ratio / GameUtil.Ratio, 1);
        RecoveryHp(castingEntity, heal);
        return heal;
    }

    public BigInteger PopAccumDamage()
    {
        var damage = _accumDamage;
        _accumDamage = 0;
        return damage;
    }

    public BigInteger PopAccumDamageByClient()
    {
        var damage = _accumDamageByClient;
        _accumDamageByClient = 0;
        return damage;
    }

    public void SetInvincible(bool isInvincible) => IsInvincible = isInvincible;
}
