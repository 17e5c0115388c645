using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// What somebody, or a few who stand close, take within a moment of a fight on a stage: one number that grows with each blow, then rises and
/// fades.
/// </summary>
public sealed class UiDamageSum : UiDamageText
{
    private const float CountSeconds = 0.45f, LeaveSeconds = 0.5f;
    private const float PopSeconds = 0.2f, BumpSeconds = 0.15f;
    private const float Bump = 0.16f;

    private float _smallSize;   // of what the player's side takes, beside what it deals
    private float _bossSize;    // of what a boss takes
    private float _rise;        // in points

    private BigInteger _amount;
    private DAMAGE_TYPE _type;
    private float _size;
    private float _age;
    private float _lastBlow;

    /// <summary>Whom it tells of, or the first of them.</summary>
    public uint Guid { get; private set; }

    /// <summary>Whether it tells of a boss and of nobody else.</summary>
    public bool IsOfBoss { get; private set; }

    /// <summary>Whether it tells what a hero takes, and goes along with him.</summary>
    public bool IsOfAlly { get; private set; }

    /// <summary>Its middle before it rises, in points.</summary>
    public Vector2 Middle { get; set; }

    public bool IsOver => _age >= CountSeconds + LeaveSeconds;

    /// <summary>Until then further blows join it.</summary>
    public bool IsCounting => _age < CountSeconds;

    /// <summary>How far it reaches to each side of its middle, in points.</summary>
    public Vector2 Half => Owner.Ui.Size * _size / 2;

    /// <summary>How far it rises when it goes, in points. What heroes take stays on their clothes.</summary>
    public float Rise => IsOfAlly ? 0 : _rise;

    public void Begin(UiDamageEvent damage, bool isOfBoss)
    {
        Guid = damage.EntityGuid;
        IsOfBoss = isOfBoss;
        IsOfAlly = damage.TeamType == TEAM_TYPE.A;
        _size = isOfBoss ? _bossSize : IsOfAlly ? _smallSize : 1;
        _type = damage.DamageType;
        _amount = damage.Amount;
        _age = 0;
        _lastBlow = -BumpSeconds;
        SetDamage(damage.DamageValue, _type, IsOfAlly);
    }

    /// <summary>Whether a blow belongs to the same side and is not told in another colour for a reason.</summary>
    public bool IsAlike(UiDamageEvent damage) =>
        IsOfAlly == (damage.TeamType == TEAM_TYPE.A) && (_type == DAMAGE_TYPE.HP_RECOVERY) == (damage.DamageType == DAMAGE_TYPE.HP_RECOVERY);

    /// <summary>The heaviest blow gives the sum its look; a miss adds nothing.</summary>
    public void Add(UiDamageEvent damage)
    {
        if (damage.Amount <= 0 && damage.DamageType != DAMAGE_TYPE.INSTANT_KILL)
            return;
        _amount += damage.Amount;
        if (Weigh(damage.DamageType) > Weigh(_type))
            _type = damage.DamageType;
        _lastBlow = _age;
        SetDamage(_amount.ToDamagePrice(), _type, IsOfAlly);
    }

    /// <summary>Goes on by so many seconds.</summary>
    public void Move(float seconds)
    {
        _age += seconds;
        var leaving = Math.Clamp((_age - CountSeconds) / LeaveSeconds, 0, 1);
        var size = Ease.OutBack.Value(0.3f, 1, _age / PopSeconds) + Bump * Math.Max(0, 1 - (_age - _lastBlow) / BumpSeconds);
        Owner.Transform.LocalScale = new Vector3(new Vector2(_size * size), 1);
        Owner.Transform.Position = new Vector3(Middle.X, Middle.Y + Ease.OutQuad.Value(0, Rise, leaving), 0) * GameUtil.PixelToUnit;
        SetAlpha(Ease.InCubic.Value(1, 0, leaving));
    }

    private static int Weigh(DAMAGE_TYPE type) => type switch
    {
        DAMAGE_TYPE.GUARD or DAMAGE_TYPE.MISS or DAMAGE_TYPE.IMMUNE => -1,
        DAMAGE_TYPE.CRITICAL or DAMAGE_TYPE.SUPER_CRITICAL or DAMAGE_TYPE.HYPER_CRITICAL => (int)type,
        DAMAGE_TYPE.INSTANT_KILL => int.MaxValue,
        _ => 0,
    };
}
