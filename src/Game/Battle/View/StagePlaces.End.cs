using System.Numerics;

namespace Quellmoor.Game;

/// <summary>When all is over a party gathers for its picture, the leader in front.</summary>
internal sealed partial class StagePlaces
{
    /// <summary>How far apart it stands for that, in world units; a large one closer, up to this width.</summary>
    private const float Beside = 3, Behind = 1.3f, WidestRow = 10.5f;

    /// <summary>How far beside the first row a pet sits, in world units: there it covers no more than somebody's legs.</summary>
    private const float BesideRow = 1.8f;

    private List<Entity> _party = [];
    private float _middle;

    public bool HasGathered => _party.Count > 0;

    /// <summary>Lets a party gather round its leader, who comes first in the list.</summary>
    public void Gather(List<Entity> party)
    {
        _party = party;
        _middle = (party.Min(PlaceOf) + party.Max(PlaceOf)) / 2;

        static float PlaceOf(Entity fighter) => fighter.GetRender()!.ShownPosition.X;
    }

    public void Disperse() => _party = [];

    /// <summary>How wide so many stand then, in world units.</summary>
    public static float WidthOf(int party) => Math.Min((SizeOfRow(party, RowsOf(party) - 1) - 1) * Beside, WidestRow);

    private static int RowsOf(int party) => party < 3 ? 1 : party < 6 ? 2 : 3;

    /// <summary>Each row has one more than the one before it, so that everybody looks out between two others.</summary>
    private static int SizeOfRow(int party, int row)
    {
        var rows = RowsOf(party);
        var (first, left) = Math.DivRem(party - rows * (rows - 1) / 2, rows);
        return first + row + (row >= rows - left ? 1 : 0);
    }

    private void ShowParty(StageBg field, List<Entity> pets)
    {
        var middle = new Vector2(_middle, field.FarEdge - field.SeenDepth * LowerHalf);
        var (rows, next) = (RowsOf(_party.Count), 0);
        var apart = new Vector2(WidthOf(_party.Count) / Math.Max(SizeOfRow(_party.Count, rows - 1) - 1, 1), Behind);
        for (var row = 0; row < rows; row++)
        {
            var size = SizeOfRow(_party.Count, row);
            for (var i = 0; i < size; i++)
                Take(_party[next++], middle + new Vector2(i - (size - 1) / 2f, row - (rows - 1) / 2f) * apart);
        }
        var firstRow = new Vector2((SizeOfRow(_party.Count, 0) - 1) / 2f, (rows - 1) / 2f) * apart;
        foreach (var pet in pets)
            Take(pet, middle - firstRow - new Vector2(BesideRow, 0));

        static void Take(Entity entity, Vector2 seat)
        {
            if (Fighter.Find(entity) is { } fighter)
                fighter.MoveBy((seat - fighter.Seen) * ApartOfTick);
        }
    }
}
