namespace Quellmoor.Game;

/// <summary>Somebody who belongs to a landscape: no fighter and no player, but alive.</summary>
public sealed class Bystander : SkeletonRenderer
{
    /// <summary>Nobody looks at them so closely that every frame must move them.</summary>
    private const float ShortestStep = 1 / 30f;

    private float _passed;

    public void Begin(SkeletonData figure, string movement)
    {
        Initialize(figure);
        State!.Set(movement, loops: true);
        // Nobody breathes in step with his neighbour.
        _passed = Dice.Views.Next(ShortestStep, 3);
    }

    protected override void OnFrame()
    {
        _passed += Clock.Delta;
        if (_passed < ShortestStep)
            return;
        State?.Advance(_passed);
        _passed = 0;
        Pose();
        RebuildMesh();
    }
}
