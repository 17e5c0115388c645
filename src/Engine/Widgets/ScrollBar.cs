using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Shows beside a column how far it is scrolled. Its view hands it the drags that begin on it.</summary>
internal sealed class ScrollBar
{
    private const float Width = 12, Gap = 4;

    /// <summary>From the edge of a view's own picture, and from its round corners.</summary>
    private const float Inset = 9, Corner = 14;

    /// <summary>The padding that a well needs on this side.</summary>
    public const float Room = Gap + Width;

    private const float ShortestThumb = 40;

    private readonly ScrollView view;
    private readonly UiTransform place;
    private readonly Image track;
    private readonly Image thumb;
    private float positionAtStart;

    /// <param name="isWithin">A view with a picture is its own well: the bar stands in it, else in the padding of the well around the view.</param>
    public ScrollBar(ScrollView view, bool isWithin)
    {
        this.view = view;
        place = WidgetParts.AddBox(view.Owner, "bar").Ui;
        place.SetAnchors(new Vector2(1, 0), Vector2.One);
        if (isWithin)
            place.SetOffsets(new Vector2(-Inset - Width, Corner), new Vector2(-Inset, -Corner));
        else
            place.SetOffsets(new Vector2(Gap, 0), new Vector2(Room, 0));
        track = WidgetParts.AddPicture(place.Owner, "track", "scroll_track");
        thumb = WidgetParts.AddPicture(place.Owner, "thumb", "scroll_thumb");
        thumb.Owner.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        thumb.Owner.Ui.Pivot = new Vector2(0.5f, 1);
    }

    public void Show()
    {
        var hidden = view.Hidden.Y;
        track.Enabled = thumb.Enabled = hidden > 1;
        if (hidden <= 1)
            return;
        var length = place.Height;
        var thumbLength = Math.Max(ShortestThumb, length * length / (length + hidden));
        thumb.Owner.Ui.SizeOffset = new Vector2(0, thumbLength);
        thumb.Owner.Ui.AnchoredPosition = new Vector2(0, Math.Clamp(view.ContentPlace.Y / hidden, 0, 1) * (thumbLength - length));
    }

    /// <summary>Whether a drag that begins here is meant for the bar.</summary>
    public bool TryGrab(Vector2 screen)
    {
        positionAtStart = view.NormalizedPosition.Y;
        return thumb.Enabled && place.Contains(screen);
    }

    public void Follow(PointerEvent pointer)
    {
        var way = (pointer.Position.Y - pointer.PressPosition.Y) / place.WorldScale.Y;
        var position = positionAtStart + way / (place.Height - thumb.Owner.Ui.Height);
        view.NormalizedPosition = view.NormalizedPosition with { Y = Math.Clamp(position, 0, 1) };
    }
}
