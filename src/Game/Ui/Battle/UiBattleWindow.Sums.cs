using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The numbers of a fight on a stage, where a dozen heroes are seen at once: blows that land close together are told as one, and no number lies
/// on another, on a face or on words.
/// </summary>
public sealed partial class UiBattleWindow
{
    private const string UI_DAMAGE_SUM_NAME = "UiDamageSum";

    /// <summary>In points: so near to each other blows on different enemies are told as one.</summary>
    private const float SumReach = 260;

    /// <summary>Half of a face, in points.</summary>
    private const float HalfFaceWidth = 55, HalfBossFaceWidth = 150;

    /// <summary>In points: from the head to the middle of the number, and how much lower a place beside it has to be.</summary>
    private const float AboveHead = 45, Lower = 75;

    /// <summary>From the middle of a number to that of the next one, in halves of its width: it swells with each blow.</summary>
    private const float BesideOther = 2.4f;

    /// <summary>In points: what would have to stand higher above its head is left out, but for a boss.</summary>
    private const float HighestSum = 330;

    /// <summary>In points: what heroes take stands on their clothes.</summary>
    private const float UnderFace = 45;

    /// <summary>The bar alone tells of less than this part of all hit points.</summary>
    private const int SmallPart = 20;

    private readonly List<UiDamageSum> _sums = [];

    private void TellOnStage(UiDamageEvent damage)
    {
        var fighter = GM.FindEntity(damage.EntityGuid);
        var isOfBoss = IsBoss(damage.EntityGuid);
        var head = FindHead(damage, fighter);
        foreach (var present in _sums)
        {
            if (present.IsCounting && present.IsAlike(damage) && (present.Guid == damage.EntityGuid || AreTogether(present, damage, isOfBoss, head)))
            {
                present.Add(damage);
                return;
            }
        }
        var isAlly = damage.TeamType == TEAM_TYPE.A;
        var isHealing = damage.DamageType == DAMAGE_TYPE.HP_RECOVERY;
        if ((isAlly || isHealing) && fighter?.GetHp() is { } hp && damage.Amount * SmallPart < hp.MaxHp)
            return;
        if (Spawn(UI_DAMAGE_SUM_NAME)?.Get<UiDamageSum>() is not { } sum)
            return;
        sum.Owner.SetParent(UiUtil.GroupDamage, keepWorldPlace: false);
        sum.Begin(damage, isOfBoss);
        if ((isAlly ? FindPlaceOnBody(head, sum) : FindPlaceAbove(head, sum)) is not { } place)
        {
            Despawn(sum.Owner);
            return;
        }
        sum.Middle = place;
        sum.Move(0);
        _sums.Add(sum);
    }

    private static bool AreTogether(UiDamageSum sum, UiDamageEvent damage, bool isOfBoss, Vector2 head) =>
        damage.TeamType != TEAM_TYPE.A && !isOfBoss && !sum.IsOfBoss && Math.Abs(sum.Middle.X - head.X) < SumReach;

    private Vector2 FindHead(UiDamageEvent damage, Entity? fighter) => TryGetBattleHud(damage.EntityGuid, out var hud)
        ? hud!.Head
        : new Vector2(damage.Position.X, damage.Position.Y) * GameUtil.UnitToPixel + HeightOf(fighter) * Vector2.UnitY;

    private void MoveSums()
    {
        for (var i = _sums.Count - 1; i >= 0; i--)
        {
            var sum = _sums[i];
            if (sum.IsOfAlly && TryGetBattleHud(sum.Guid, out var hud))
                sum.Middle = FindBody(hud!.Head);
            sum.Move(Clock.Delta);
            if (!sum.IsOver)
                continue;
            _sums.RemoveAt(i);
            Despawn(sum.Owner);
        }
    }

    private void ClearSums()
    {
        foreach (var sum in _sums)
            Despawn(sum.Owner);
        _sums.Clear();
    }

    /// <summary>Above the head or beside it, where the number has to stand least high.</summary>
    private Vector2? FindPlaceAbove(Vector2 head, UiDamageSum sum)
    {
        var ceiling = FindCeiling() - sum.Rise - sum.Half.Y;
        var place = head with { Y = Math.Min(head.Y + AboveHead, ceiling) };
        var best = FindFree(place, sum);
        var beside = sum.Half.X * BesideOther;
        foreach (var side in (ReadOnlySpan<float>)[beside, -beside])
        {
            var other = FindFree(place + side * Vector2.UnitX, sum);
            if (other.Y < best.Y - Lower)
                best = other;
        }
        best.Y = Math.Min(best.Y, ceiling);
        return sum.IsOfBoss || best.Y - place.Y < HighestSum ? best : null;
    }

    private Vector2? FindPlaceOnBody(Vector2 head, UiDamageSum sum)
    {
        var place = FindBody(head);
        return FindFree(place, sum).Y > place.Y + 1 ? null : place;
    }

    private static Vector2 FindBody(Vector2 head) => head with { Y = head.Y - FaceHeight - UnderFace };

    /// <summary>From there upwards, the first place where a number lies on no face, no score, no words and no other number, nor rises into one.</summary>
    private Vector2 FindFree(Vector2 place, UiDamageSum sum)
    {
        var half = sum.Half;
        _taken.Clear();
        foreach (var hud in _battleHudDictionary.Values)
        {
            var (head, words) = (hud.Head, hud.Head + hud.BubbleWay);
            var reach = half.X + (hud is UiBattleBossHud or UiBattleDamageMeterHud ? HalfBossFaceWidth : HalfFaceWidth);
            // A boss who reaches up to the clock bears his numbers on his crown.
            if (hud.IsEnable && !(sum.IsOfBoss && hud.Guid == sum.Guid) && Math.Abs(head.X - place.X) < reach)
                _taken.Add((head.Y, head.Y - FaceHeight));
            if (hud is UiBattleDamageMeterHud { Top: { } top } && Math.Abs(head.X - place.X) < half.X + hud.Owner.Ui.Width / 2)
                _taken.Add((top + NameMargin, head.Y));
            if (hud.IsSpeaking && Math.Abs(words.X - place.X) < half.X + WordsReach / 2)
                _taken.Add((words.Y + BubbleHeight, words.Y));
        }
        foreach (var other in _sums)
        {
            if (Math.Abs(other.Middle.X - place.X) < half.X + other.Half.X)
                _taken.Add((other.Middle.Y + other.Half.Y + other.Rise, other.Middle.Y - other.Half.Y));
        }
        _taken.Sort();
        return place with { Y = Raise(place.Y - half.Y, 2 * half.Y + sum.Rise) + half.Y };
    }
}
