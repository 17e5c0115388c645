/*
 * Add places a group of boxes one by one: the private Add picks a corner in a free rectangle, and
 * Take cuts the box out of all of them. Free rectangles may overlap each other, but never a placed
 * box.
 */
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Finds room for boxes on one page: keeps all largest free rectangles and takes the one that fits most closely.</summary>
public sealed class Packer(int width, int height)
{
    private List<SKRectI> free = [SKRectI.Create(width, height)];

    /// <summary>Places for all boxes or, if one doesn't fit, none.</summary>
    public SKPointI[]? Add(IReadOnlyList<SKSizeI> boxes)
    {
        // Take replaces the list and doesn't edit it, so this one stays as it was and can undo a
        // group that fits only in part.
        var before = free;
        free = [.. free];
        var places = new SKPointI[boxes.Count];
        // Longest side first, as large boxes hardly find room after small ones. Places still go by
        // the index of the caller.
        foreach (var i in Enumerable.Range(0, boxes.Count).OrderByDescending(i => Math.Max(boxes[i].Width, boxes[i].Height)))
        {
            if (Add(boxes[i]) is not { } place)
            {
                free = before;
                return null;
            }
            places[i] = place;
        }
        return places;
    }

    private SKPointI? Add(SKSizeI box)
    {
        SKRectI? best = null;
        var bestLeft = (int.MaxValue, int.MaxValue);
        foreach (var room in free)
        {
            int x = room.Width - box.Width, y = room.Height - box.Height;
            // Compares the smaller gap first, then the larger: a 100 x 40 box leaves (0, 60) in a
            // 100 x 100 room, which beats (10, 10) in 110 x 50. On a tie the earlier room stays.
            if (x < 0 || y < 0 || (Math.Min(x, y), Math.Max(x, y)).CompareTo(bestLeft) >= 0)
                continue;
            bestLeft = (Math.Min(x, y), Math.Max(x, y));
            best = room;
        }
        if (best is not { } chosen)
            return null;
        Take(SKRectI.Create(chosen.Left, chosen.Top, box.Width, box.Height));
        return chosen.Location;
    }

    /// <summary>
    /// Each room hit leaves up to four full-length strips: 100 x 40 taken from the corner of 1024 x
    /// 1024 leaves 924 x 1024 and 1024 x 984, which overlap.
    /// </summary>
    private void Take(SKRectI taken)
    {
        var left = new List<SKRectI>();
        foreach (var room in free)
        {
            if (!room.IntersectsWith(taken))
            {
                left.Add(room);
                continue;
            }
            if (taken.Left > room.Left)
                left.Add(room with { Right = taken.Left });
            if (taken.Right < room.Right)
                left.Add(room with { Left = taken.Right });
            if (taken.Top > room.Top)
                left.Add(room with { Bottom = taken.Top });
            if (taken.Bottom < room.Bottom)
                left.Add(room with { Top = taken.Bottom });
        }
        // Drops rooms that lie inside another; of equal ones the first stays.
        free = [.. left.Where((room, i) => !left.Where((other, k) => k != i && other.Contains(room) && (other != room || k < i)).Any())];
    }
}
