using System.Numerics;

namespace Quellmoor.Game;

/// <summary>On the road a large party stands and walks in the same rows as before a boss, and its enemies come before or behind them.</summary>
internal sealed partial class StagePlaces
{
    /// <summary>So many would hide each other where they fight on the field, and on a narrow stage have no room for that.</summary>
    private const int LargeParty = 7, LargeInNarrow = 4;

    /// <summary>The share of the way back to his place in the rows that everybody goes in each tick, and how fast it grows from nothing.</summary>
    private const float FirmestHold = 0.75f, FirmerOfTick = 0.03f;

    /// <summary>So many rows fill the ground; the heroes of every other one look out between those of the next.</summary>
    private const int MostRows = 4;

    /// <summary>Between two of a row, in world units.</summary>
    private const float BesideOther = 2.6f;

    /// <summary>Rows form calmly, and then they hold while all run to and fro on the field.</summary>
    private float _hold;

    /// <summary>How far the last of such a party stand behind the first, in world units.</summary>
    public static float FindDepth(int party) => ((party - 1) / CountRows(party) + (party > 1 ? 0.5f : 0)) * BesideOther;

    private static int CountRows(int party) => Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(party)), 1, MostRows);

    /// <summary>Finds where somebody of a party is seen in its rows, the first of which stand there.</summary>
    private static Vector2 FindSeat(int place, int party, float first, StageBg field)
    {
        var rows = CountRows(party);
        var (column, row) = Math.DivRem(place, rows);
        var missing = Math.Max(0, (column + 1) * rows - party);
        var fromMiddle = row - (rows - 1 - missing) / 2f;
        return new Vector2(
            first - (column + row % 2 * 0.5f) * BesideOther, field.FarEdge - field.SeenDepth * (0.5f + fromMiddle / (MostRows - 1)));
    }

    private static bool IsLarge(EcsContexts contexts) => contexts.Player.Players.Count + contexts.Hero.Heros.Count
        >= (Display.Stage is { } stage && stage.Width < stage.Height ? LargeInNarrow : LargeParty);

    private void WalkInRows(float middle, EcsContexts contexts, StageBg field)
    {
        _hold += (FirmestHold - _hold) * FirmerOfTick;
        _front += (middle - _front) * (Math.Abs(middle - _front) > WidestRow ? 1 : ApartOfTick);
        AddParty(contexts);
        var party = _fighters.Count;
        Add(contexts.Monster.Monsters);
        var half = FindDepth(party) / 2;
        var isSurrounded = MeetRows(party, half + FaceToFace);
        for (var i = 0; i < party; i++)
        {
            var fighter = _fighters[i];
            if (!fighter.Entity.GetInfo().IsAlive)
                continue;
            fighter.MoveBy((FindSeat(i, party, _front + half, field) - fighter.Seen) * _hold);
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
