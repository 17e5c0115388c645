namespace Quellmoor.Game;

/// <summary>A figure that has stood still for a while strikes a blow. One that was stopped stays as it is.</summary>
public sealed class ShadowBoxing : Component
{
    private const float Rest = 2;   // seconds between blows

    private static readonly string[] Blows = ["attack0", "attack1", "attack2"];

    protected override void OnFrame()
    {
        if (Owner.Get<SkeletonView>() is { State.Current: { Loops: true, Time: > Rest } rest } figure)
            figure.PlayOnce(Dice.Views.Pick(Blows), rest.Name);
    }
}
