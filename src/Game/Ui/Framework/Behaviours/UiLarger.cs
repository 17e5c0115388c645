using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Fills its parent, with all that it holds drawn larger.</summary>
public sealed class UiLarger : Component
{
    private float _scale = 1;

    protected override void OnCreated()
    {
        var ui = Owner.Ui;
        ui.Pivot = Vector2.Zero;
        ui.SetAnchors(Vector2.Zero, Vector2.One / _scale);
        ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        ui.LocalScale = new Vector3(_scale, _scale, 1);
    }
}
