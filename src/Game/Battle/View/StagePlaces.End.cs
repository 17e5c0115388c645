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
    private List<Vector2> _seats = [];
    private float _middle;

    public bool HasGathered => _party.Count > 0;

    /// <summary>Lets a party gather round its leader, who comes first in the list.</summary>
    public void Gather(List<Entity> party)
    {
        _party = party;
        _seats = FindSeats(party.Count);
        _middle = (party.Min(PlaceOf) + party.Max(PlaceOf)) / 2;

        static float PlaceOf(Entity fighter) => fighter.GetRender()!.ShownPosition.X;
    }

    public void Disperse() => _party = [];

    /// <summary>How wide so many stand then, in world units.</summary>
    public static float WidthOf(int party) => Math.Min((RowsOf(party).Max() - 1) * Beside, WidestRow);

    /// <summary>How many stand in each row: odd and even in turn, so that everybody looks out between two others.</summary>
    private static int[] RowsOf(int party)
    {
        var third = party / 3;
        return (party, party % 3) switch
        {
            (1 or 2, _) => [party],
            (3 or 5, _) => [party / 2, party / 2 + 1],
            (_, 0) => [third - 1, third, third + 1],
            (_, 1) => [third, third + 1, third],
            _ => [third - 1, third + 2, third + 1],
        };
    }

    /// <summary>Where each of so many stands, from the middle of all, in world units.</summary>
    private static List<Vector2> FindSeats(int party)
    {
        var rows = RowsOf(party);
        var apart = new Vector2(WidthOf(party) / Math.Max(rows.Max() - 1, 1), Behind);
        var seats = new List<Vector2>(party);
        for (var row = 0; row < rows.Length; row++)
        {
            for (var i = 0; i < rows[row]; i++)
                seats.Add(new Vector2(i - (rows[row] - 1) / 2f, row - (rows.Length - 1) / 2f) * apart);
        }
        return seats;
    }

    private void ShowParty(StageBg field, List<Entity> pets)
    {
        var middle = new Vector2(_middle, field.FarEdge - field.SeenDepth * LowerHalf);
        for (var i = 0; i < _party.Count; i++)
            Take(_party[i], middle + _seats[i]);
        foreach (var pet in pets)
            Take(pet, middle + _seats[0] - new Vector2(BesideRow, 0));

        static void Take(Entity entity, Vector2 seat)
        {
            if (Fighter.Find(entity) is { } fighter)
                fighter.MoveBy((seat - fighter.Seen) * ApartOfTick);
        }
    }
}
