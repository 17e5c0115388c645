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

    /// <summary>From the upper edge of the picture, as a share of its height.</summary>
    private const float UnderClock = 0.23f;

    private const uint GroupsOfEntity = 100;

    /// <summary>In world units: so far somebody shakes who is hit, while his numbers stay still.</summary>
    private const float Shake = 0.25f;

    private readonly Dictionary<uint, UiDamageGroup> _damageGroups = [];
    private int _damageCount;
    private uint _shownDamages;

    /// <summary>
    /// Too many at once would only hide the fight: they are left out. In the town nobody wants to know who feels better, and nowhere how
    /// other players' ghosts do.
    /// </summary>
    public void OnDamage(UiDamageEvent damage)
    {
        if (!Owner.ActiveInHierarchy || !GameOptionUtil.DamageFontOnOff || StoryManager.IsOnStory || CreateGameType == GAME_TYPE.TOWN
            || _damageCount > MostDamageTexts || GM.FindEntity(damage.EntityGuid)?.GetInfo().IsGhost == true)
            return;
        if (Display.Stage is not null)
        {
            TellOnStage(damage);
            return;
        }
        if (FindDamageGroup(damage) is not { } group || Spawn(UI_DAMAGE_TEXT_NAME)?.Get<UiDamageText>() is not { } text)
            return;
        MoveDamages(group);
        var isAlly = damage.TeamType == TEAM_TYPE.A;
        text.SetDamage(damage.DamageValue, damage.DamageType, isAlly);
        text.Place(_shownDamages++, damage.DamageType, isAlly, IsBoss(damage.EntityGuid));
        text.Owner.Transform.Position = damage.Position;
        _damageCount++;
        group.AddChild(text);
        if (UiDamageText.IsSmall(damage.DamageType))
            text.Owner.MoveToBack();
        else
            group.Owner.MoveToFront();
        StartRoutine(Animate(group, text, damage.DamageType, damage.DirectionType));
    }

    private void MoveDamages()
    {
        foreach (var group in _damageGroups.Values)
            MoveDamages(group);
        MoveSums();
    }

    /// <summary>Heroes and bosses take their numbers along where they walk; those of Strays stay where the blow struck.</summary>
    private void MoveDamages(UiDamageGroup group)
    {
        var place = group.Owner.Transform.Position;
        if (TryGetBattleHud(group.GetId / GroupsOfEntity, out var hud))
        {
            hud!.UpdatePosition();
            var way = hud.Owner.Transform.Position + Vector3.UnitY - place;
            if (way.Length() is > Shake and var length)
                place += way * (1 - Shake / length);
        }
        group.Owner.Transform.Position = place;
    }

    /// <summary>
    /// How high numbers may be, in points. On a stage the clock hangs above the fight, and bosses leap up to it.
    /// </summary>
    private static float FindCeiling() => StageCamera?.View is { Height: > 0 } view ? view.Max.Y - view.Height * UnderClock : float.PositiveInfinity;

    private bool IsBoss(uint guid) => TryGetBattleHud(guid, out var hud) && hud is UiBattleBossHud or UiBattleDamageMeterHud;

    /// <summary>Before the window hides: nothing would move them there.</summary>
    private void ClearDamages()
    {
        foreach (var group in _damageGroups.Values)
        {
            _spawnPool!.DespawnBelow(group.Owner);
            Despawn(group.Owner);
        }
        _damageGroups.Clear();
        ClearSums();
        _damageCount = 0;
    }

    private UiDamageGroup? FindDamageGroup(UiDamageEvent damage)
    {
        var key = unchecked(damage.EntityGuid * GroupsOfEntity);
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
