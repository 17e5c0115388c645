using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The numbers above those who are hit.</summary>
public sealed partial class UiBattleWindow
{
    private const string UI_DAMAGE_TEXT_NAME = "UiDamageText";
    private const string UI_DAMAGE_GROUP_NAME = "UiDamageGroup";
    private const int MostDamageTexts = 50;
    private const int MostInGroup = 10;

    /// <summary>From so many on plain hits and misses are smaller, from twice as many on smaller still: faces come before numbers.</summary>
    private const int ManyDamageTexts = 12;

    private const float SizeAmongMany = 0.75f, SizeAmongMost = 0.6f;

    /// <summary>Seconds. What one fighter does in such a moment is one blow: the first whom it hits has the large number.</summary>
    private const float OneBlow = 0.1f;
    private const float SizeOfOthers = 0.65f;
    private const uint GroupsOfEntity = 100;

    /// <summary>In points: nearly two heroes.</summary>
    private const float GiantHeight = 250;

    private readonly Dictionary<uint, UiDamageGroup> _damageGroups = [];
    private int _damageCount;
    private uint _lastAttacker;
    private double _lastBlow;

    /// <summary>Too many at once would only hide the fight: they are left out. In the town nobody wants to know who feels better.</summary>
    public void OnDamage(UiDamageEvent damage)
    {
        if (!Owner.ActiveInHierarchy || !GameOptionUtil.DamageFontOnOff || StoryManager.IsOnStory || CreateGameType == GAME_TYPE.TOWN
            || TryAdd(damage) || _damageCount > MostDamageTexts)
            return;
        if (FindDamageGroup(damage) is not { } group || Spawn(UI_DAMAGE_TEXT_NAME)?.Get<UiDamageText>() is not { } text)
            return;
        text.Begin(damage, FindSize(damage), isOnGiant: TryGetBattleHud(damage.EntityGuid, out var hud) && hud!.Height > GiantHeight);
        text.Owner.Transform.Position = damage.Position;
        _damageCount++;
        group.AddChild(text);
        StartRoutine(Animate(group, text, damage.DamageType, damage.DirectionType));
    }

    /// <summary>Nothing moves them while the window is hidden.</summary>
    private void ClearDamages()
    {
        foreach (var group in _damageGroups.Values)
        {
            _spawnPool!.DespawnBelow(group.Owner);
            Despawn(group.Owner);
        }
        _damageGroups.Clear();
        _damageCount = 0;
    }

    private float FindSize(UiDamageEvent damage)
    {
        var isOfOneBlow = damage.AttackerGuid != 0 && damage.AttackerGuid == _lastAttacker && Clock.Now - _lastBlow < OneBlow;
        (_lastAttacker, _lastBlow) = (damage.AttackerGuid, Clock.Now);
        var size = !UiDamageText.IsSmall(damage.DamageType) || _damageCount < ManyDamageTexts ? 1
            : _damageCount < 2 * ManyDamageTexts ? SizeAmongMany : SizeAmongMost;
        return isOfOneBlow ? Math.Min(size, SizeOfOthers) : size;
    }

    private bool TryAdd(UiDamageEvent damage)
    {
        for (var key = FirstGroupOf(damage); _damageGroups.TryGetValue(key, out var group); key++)
        {
            if (group.TryAdd(damage))
                return true;
        }
        return false;
    }

    private static uint FirstGroupOf(UiDamageEvent damage) => unchecked(damage.EntityGuid * GroupsOfEntity);

    private UiDamageGroup? FindDamageGroup(UiDamageEvent damage)
    {
        var key = FirstGroupOf(damage);
        while (_damageGroups.TryGetValue(key, out var present))
        {
            if (present.GetChildCount < MostInGroup && !present.IsRemovedChild)
                return present;
            key++;
        }
        if (Spawn(UI_DAMAGE_GROUP_NAME)?.Get<UiDamageGroup>() is not { } group)
            return null;
        group.Initialize(key);
        group.Owner.SetParent(UiUtil.GroupDamage, keepWorldPlace: false);
        group.Owner.Transform.LocalScale = Vector3.One;
        group.Owner.Transform.Position = damage.Position + Vector3.UnitY;
        _damageGroups.Add(key, group);
        StartRoutine(WatchDamageGroup(group));
        return group;
    }

    private IEnumerator Animate(UiDamageGroup group, UiDamageText text, DAMAGE_TYPE type, DIRECTION_TYPE direction)
    {
        const float Seconds = 1;
        switch (type)
        {
            case DAMAGE_TYPE.CRITICAL or DAMAGE_TYPE.SUPER_CRITICAL or DAMAGE_TYPE.HYPER_CRITICAL:
                text.Pop(largest: 2.5f, resting: 1.5f, rise: 200, riseSeconds: 1);
                yield return Wait.Seconds(Seconds);
                break;
            case DAMAGE_TYPE.GUARD or DAMAGE_TYPE.MISS or DAMAGE_TYPE.INSTANT_KILL:
                text.Owner.Transform.LocalPosition = Vector3.Zero;
                text.Pop(largest: 1.5f, resting: 1, rise: 100, riseSeconds: 0.85f);
                yield return Wait.Seconds(Seconds);
                break;
            case DAMAGE_TYPE.HP_RECOVERY:
                text.Pop(largest: 1.5f, resting: 1, rise: 100, riseSeconds: 0.85f);
                yield return Wait.Seconds(Seconds);
                break;
            default:
                yield return text.Fly(toLeft: direction == DIRECTION_TYPE.RIGHT);
                break;
        }
        group.RemoveChild(text);
        Despawn(text.Owner);
        _damageCount--;
    }

    private IEnumerator WatchDamageGroup(UiDamageGroup group)
    {
        do
        {
            yield return Wait.EndOfFrame;
        }
        while (group.GetRemainChild > 0);
        _damageGroups.Remove(group.GetId);
        Despawn(group.Owner);
    }
}
