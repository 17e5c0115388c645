using System.Numerics;

namespace Quellmoor.Game;

/// <summary>While the screen is a menu beside the world, the element stands elsewhere in its parent, and is larger.</summary>
public sealed class UiPlaceBeside : Component
{
    /// <summary>Of the upper left corner, from that of the parent.</summary>
    private Vector2 _place;

    private float _scale = 1;

    /// <summary>0 for one that keeps it.</summary>
    private float _width;

    private KeptPlace? _upright;

    /// <summary>Whoever opens a window finds its parts where they will be seen.</summary>
    protected override void OnEnabled() => FollowShape();

    protected override void OnFrame() => FollowShape();

    private void FollowShape()
    {
        if (Display.IsMenu && _upright is null)
            Move();
        else if (!Display.IsMenu && _upright.HasValue)
            Return();
    }

    private void Move()
    {
        var ui = Owner.Ui;
        var size = _width > 0 ? ui.Size with { X = _width } : ui.Size;
        _upright = new KeptPlace(ui);
        ui.SetAnchors(Vector2.UnitY, Vector2.UnitY);
        ui.SizeOffset = size;
        ui.AnchoredPosition = new Vector2(_place.X, -_place.Y) + size * _scale * (ui.Pivot - Vector2.UnitY);
        ui.LocalScale = new Vector3(_scale, _scale, 1);
    }

    private void Return()
    {
        _upright!.Value.Restore();
        _upright = null;
    }
}
