using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What the value of an effect's parameter is.</summary>
public enum EFFECT_PARAM_TYPE
{
    NONE, DAMAGE, STAT, BUFF, STACK_COUNT, ACTOR, PROJECTILE, AREA_EFFECT, DASH, MAX,
}

/// <summary>The occasion on which an actor uses a skill.</summary>
public enum SKILL_TRIGGER_TYPE
{
    NONE, CREATE, IDLE, DEATH, DASH, HIT, MAX,
}

/// <summary>What a step of a projectile's flight changes.</summary>
public enum PROJECTILE_SCRIPT_TYPE
{
    SPEED, ADD_ANGLE,
}

/// <summary>Curves as tables name them; the numbers are those of <see cref="Ease"/>.</summary>
public enum EASE_TYPE
{
    NONE, LINEAR, INSINE, OUTSINE, INOUTSINE, INQUAD, OUTQUAD, INOUTQUAD, INCUBIC, OUTCUBIC, INOUTCUBIC, INQUART, OUTQUART,
    INOUTQUART, INQUINT, OUTQUINT, INOUTQUINT, INEXPO, OUTEXPO, INOUTEXPO, INCIRC, OUTCIRC, INOUTCIRC, INELASTIC, OUTELASTIC,
    INOUTELASTIC, INBACK, OUTBACK, INOUTBACK, INBOUNCE, OUTBOUNCE, INOUTBOUNCE, FLASH, INFLASH, OUTFLASH, INOUTFLASH,
}

/// <summary>What a skill, a projectile or an area does: effects, each after its own delay.</summary>
public sealed partial class SkillScript(string text)
{
    public string Text = text;

    /// <summary>Built when first asked for.</summary>
    public SkillNode? RootNode;

    public SkillNode GetRootNode() => RootNode ??= CreateRootNode(Text);

    public static SkillNode CreateRootNode(string text) => new(BracketParser.ParseBracketTree(text ?? ""));
}

/// <summary>An entry of a script. The root has no effect of its own; only its children are applied.</summary>
public sealed class SkillNode
{
    public int EffectIdx;

    /// <summary>When it works, in ten-thousandths of a second.</summary>
    public int DelayTimeRatio;

    public List<SkillNode>? ChildNodes;

    public SkillNode(BracketNode node)
    {
        if (node.Texts is [not "", ..])
            EffectIdx = int.Parse(node.Texts[0], CultureInfo.InvariantCulture);
        if (node.Texts is { Length: > 1 })
            DelayTimeRatio = int.Parse(node.Texts[1], CultureInfo.InvariantCulture);
        ChildNodes = node.ChildNodes?.ConvertAll(child => new SkillNode(child));
    }
}

/// <summary>A parameter of an effect that grows with the skill's level.</summary>
public sealed class EffectParam
{
    public EFFECT_PARAM_TYPE Type;

    /// <summary>The stat of which the value is a share.</summary>
    public STAT_TYPE StatType;

    public long ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType = CALCULATE_TYPE.MULTI;

    public EffectParam(string text) => ParseParam(text);

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        Type = Enum.Parse<EFFECT_PARAM_TYPE>(items[0]);
        var at = 1;
        if (Type == EFFECT_PARAM_TYPE.STAT)
            StatType = Enum.Parse<STAT_TYPE>(items[at++]);
        ParamValue = int.Parse(items[at], CultureInfo.InvariantCulture);
        Growth.ReadGrowth(items, at + 1, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public long LevelToValue(int level)
    {
        if (GrowthRatioPerLevel == 0)
            return ParamValue;
        var ratio = Growth.Ratio(GrowthRatioPerLevel);
        return CalculateType switch
        {
            CALCULATE_TYPE.MULTI => Growth.Round((double)(ratio * (level - 1) + 1) * ParamValue),
            CALCULATE_TYPE.ADD => level < 2 ? ParamValue : ParamValue + GrowthRatioPerLevel * (level - 1),
            CALCULATE_TYPE.SEQUENCE => Growth.Round(Growth.Sum(ParamValue, ratio, level)),
            _ => 0,
        };
    }
}

/// <summary>Which skill an actor uses on an occasion.</summary>
public struct SkillTrigger
{
    public SKILL_TRIGGER_TYPE SkillTriggerType;
    public int SkillIdx;

    public SkillTrigger(SKILL_TRIGGER_TYPE skillTriggerType, int skillIdx)
    {
        SkillTriggerType = skillTriggerType;
        SkillIdx = skillIdx;
    }

    public SkillTrigger(string text)
    {
        var items = BracketParser.ParseBracket(text);
        SkillTriggerType = Enum.Parse<SKILL_TRIGGER_TYPE>(items[0]);
        SkillIdx = int.Parse(items[1], CultureInfo.InvariantCulture);
    }
}

/// <summary>A change of a projectile's speed or heading on its way.</summary>
public sealed class ProjectileScript
{
    public PROJECTILE_SCRIPT_TYPE Type;

    /// <summary>When it begins, in ten-thousandths of a second, like the duration.</summary>
    public int StartTimeRatio;

    public int DurationTimeRatio;
    public int Value;
    public EASE_TYPE EaseType = EASE_TYPE.LINEAR;

    public ProjectileScript(string text) => ParseParam(text);

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        Type = Enum.Parse<PROJECTILE_SCRIPT_TYPE>(items[0]);
        StartTimeRatio = int.Parse(items[1], CultureInfo.InvariantCulture);
        DurationTimeRatio = int.Parse(items[2], CultureInfo.InvariantCulture);
        Value = int.Parse(items[3], CultureInfo.InvariantCulture);
        if (items.Count > 4)
            EaseType = Enum.Parse<EASE_TYPE>(items[4]);
    }

    /// <summary>Finds the value at a tick of the flight; false outside the change's time.</summary>
    public bool GetValue(int tick, float startValue, ref float value, ref bool isEnd)
    {
        var start = TickController.SecondRatioToTick(StartTimeRatio);
        var duration = TickController.SecondRatioToTick(DurationTimeRatio);
        isEnd = tick == start + duration;
        if (tick < start || tick > start + duration)
        {
            value = 0;
            return false;
        }
        value = isEnd ? Value : ((Ease)EaseType).Value(startValue, Value, (tick - start) / (float)duration);
        return true;
    }
}

/// <summary>How the camera shakes when a skill is used.</summary>
public struct SkillCameraShakeParam
{
    /// <summary>How long the camera shakes, in seconds.</summary>
    public float ShakeDuration;

    public float ShakeStrength;
    public int DelayTick;

    public SkillCameraShakeParam(string text) => ParseParam(text);

    public readonly bool IsValid() => ShakeDuration > 0;

    public void ParseParam(string text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        var items = BracketParser.ParseBracket(text);
        ShakeDuration = float.Parse(items[0], CultureInfo.InvariantCulture);
        ShakeStrength = float.Parse(items[1], CultureInfo.InvariantCulture);
        if (items.Count > 2)
            DelayTick = int.Parse(items[2], CultureInfo.InvariantCulture);
    }
}

/// <summary>How much of a kind of hits an actor takes, in ten-thousandths.</summary>
public struct DamageModifier
{
    public SKILL_PROPERTY_TYPE SkillPropertyType;
    public long ReceiveDamageRatio;

    public DamageModifier(SKILL_PROPERTY_TYPE property, long ratio) => (SkillPropertyType, ReceiveDamageRatio) = (property, ratio);

    public DamageModifier(string text)
    {
        var items = BracketParser.ParseBracket(text);
        SkillPropertyType = Enum.Parse<SKILL_PROPERTY_TYPE>(items[0]);
        ReceiveDamageRatio = long.Parse(items[1], CultureInfo.InvariantCulture);
    }
}
