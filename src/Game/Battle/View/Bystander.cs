namespace Quellmoor.Game;

/// <summary>Somebody who belongs to a landscape: no fighter and no player, but alive.</summary>
public sealed class Bystander : SkeletonRenderer
{
    public void Begin(SkeletonData figure, string movement)
    {
        Initialize(figure);
        State!.Set(movement, loops: true);
        // Nobody breathes in step with his neighbour.
        State.Advance(Dice.Views.Next(0f, 3f));
    }

    protected override void OnFrame()
    {
        State?.Advance(Clock.Delta);
        Pose();
        RebuildMesh();
    }
}
