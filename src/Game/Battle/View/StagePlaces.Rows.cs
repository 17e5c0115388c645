using System.Numerics;

namespace Quellmoor.Game;

/// <summary>On the road a large party stands and walks in the same rows as before a boss, and its enemies come before or behind them.</summary>
internal sealed partial class StagePlaces
{
    /// <summary>So many would hide each other where they fight on the field, and on a narrow stage have no room for that.</summary>
    private const int LargeParty = 7, LargeInNarrow = 4;

    /// <summary>The share of the way back to his place in the rows that everybody goes in each tick, and how fast it grows from nothing.</summary>
    private const float FirmestHold = 0.75f, FirmerOfTick = 0.03f;

    /// <summary>Rows form calmly, and then they hold while all run to and fro on the field.</summary>
    private float _hold;

    private static bool IsLarge(EcsContexts contexts) => contexts.Player.Players.Count + contexts.Hero.Heros.Count
        >= (Display.Stage is { } stage && stage.Width < stage.Height ? LargeInNarrow : LargeParty);

    private void WalkInRows(float middle, EcsContexts contexts, StageBg field)
    {
        _hold += (FirmestHold - _hold) * FirmerOfTick;
        _front += (middle - _front) * (Math.Abs(middle - _front) > WidestRow ? 1 : ApartOfTick);
        AddParty(contexts);
        var party = _fighters.Count;
        Add(contexts.Monster.Monsters);
        var half = StageGiant.FindWidth(party) / 2;
        var isSurrounded = MeetRows(party, half + FaceToFace);
        var (far, depth) = (field.FarEdge, field.SeenDepth);
        for (var i = 0; i < party; i++)
        {
            var fighter = _fighters[i];
            if (!fighter.Entity.GetInfo().IsAlive)
                continue;
            var seat = StageGiant.FindSeat(i, party);
            fighter.MoveBy((new Vector2(_front + half - seat.X, far - depth * seat.Y) - fighter.Seen) * _hold);
            // Who has run past an enemy on the field still looks at him.
            fighter.Figure.Look.IsTurned = !isSurrounded && fighter.Entity.GetTransform().Direction == DIRECTION_TYPE.LEFT;
        }
    }

    /// <summary>Keeps the enemies out of the rows, each on the side from which he has come.</summary>
    /// <returns>Whether some have come from behind.</returns>
    private bool MeetRows(int party, float nearest)
    {
        var isSurrounded = false;
        for (var i = party; i < _fighters.Count; i++)
        {
            var enemy = _fighters[i];
            for (var j = i + 1; j < _fighters.Count; j++)
                PartInRow(enemy, _fighters[j], roomOfEnemies);
            var way = enemy.Seen.X - _front;
            var side = way < 0 ? -1 : 1;
            isSurrounded |= side < 0;
            var missing = Math.Max(nearest - Math.Abs(way), 0) * side;
            enemy.MoveBy(new Vector2(missing * ApartOfTick - enemy.Figure.Look.Aside.X * BackOfTick, -enemy.Figure.Look.Aside.Y * ApartOfTick));
            enemy.Figure.Look.IsTurned = enemy.Entity.GetTransform().Direction == (side < 0 ? DIRECTION_TYPE.LEFT : DIRECTION_TYPE.RIGHT);
        }
        return isSurrounded;
    }
}
