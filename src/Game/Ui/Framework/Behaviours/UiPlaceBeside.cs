using System.Numerics;

namespace Quellmoor.Game;

/// <summary>In a wide window the element stands elsewhere in its parent, and is larger: while the screen is a menu, or while there is none.</summary>
public sealed class UiPlaceBeside : Component
{
    /// <summary>Of the upper left corner, from that of the parent. Without one it stays where it is.</summary>
    private Vector2? _place, _placeAlone;

    private float _scale = 1;

    /// <summary>0 for one that keeps it.</summary>
    private float _width;

    private Vector2? _present;
    private KeptPlace _upright;

    /// <summary>Whoever opens a window finds its parts where they will be seen.</summary>
    protected override void OnEnabled() => FollowShape();

    protected override void OnFrame() => FollowShape();

    private void FollowShape()
    {
        var wanted = Display.IsMenu ? _place : Display.IsWorldAlone ? _placeAlone : null;
        if (wanted == _present)
            return;
        if (_present.HasValue)
            _upright.Restore();
        if (wanted is { } place)
            Move(place);
        _present = wanted;
    }

    private void Move(Vector2 place)
    {
        var ui = Owner.Ui;
        var size = _width > 0 ? ui.Size with { X = _width } : ui.Size;
        _upright = new KeptPlace(ui);
        ui.SetAnchors(Vector2.UnitY, Vector2.UnitY);
        ui.SizeOffset = size;
        ui.AnchoredPosition = new Vector2(place.X, -place.Y) + size * _scale * (ui.Pivot - Vector2.UnitY);
        ui.LocalScale = new Vector3(_scale, _scale, 1);
    }
}
