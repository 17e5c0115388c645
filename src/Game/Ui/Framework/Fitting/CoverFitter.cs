using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Enlarges a picture that was painted for one shape of screen until it covers any other; its edges are cut.</summary>
public sealed class CoverFitter : Component
{
    private Vector2 _covered;

    protected override void OnStarted() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        if (Owner.Parent is not { Ui: var screen } || screen.Size == _covered)
            return;
        _covered = screen.Size;
        Owner.Ui.LocalScale = new Vector3(Math.Max(_covered.X / Owner.Ui.Width, _covered.Y / Owner.Ui.Height));
    }
}
