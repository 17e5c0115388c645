using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Light that bursts behind a party that has won, and turns. It is seen beside the menu of a wide window: elsewhere the result lies over the fight.</summary>
public sealed class Triumph : SpriteRenderer
{
    /// <summary>Over the landscape, behind all who stand there.</summary>
    private const int OverGround = 999;

    private const float Size = 14, Height = 1.2f, GrowSeconds = 0.6f, DegreesPerSecond = 9;

    private static readonly Color light = new(1, 0.95f, 0.7f, 0.5f);

    private float _seconds;

    public EcsContexts? Contexts { get; set; }

    protected override void OnCreated()
    {
        Sprite = Sprites.Find("rays");
        SortingLayer = "Background";
        Order = OverGround;
        Color = Color.White.Fade(0);
    }

    protected override void OnFrame()
    {
        if (!Display.IsMenu || Contexts is not { } contexts)
        {
            Color = light.Fade(0);
            return;
        }
        _seconds += Clock.Delta;
        var grown = Ease.OutBack.At(Math.Min(_seconds / GrowSeconds, 1));
        Color = light.Fade(Math.Min(_seconds / GrowSeconds, 1));
        Owner.Transform.Position = FindMiddle(contexts) + new Vector3(0, Height, 0);
        Owner.Transform.LocalScale = new Vector3(Size * grown, Size * grown, 1);
        Owner.Transform.Rotation = new Vector3(0, 0, _seconds * DegreesPerSecond);
    }

    private static Vector3 FindMiddle(EcsContexts contexts)
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var fighter in contexts.Player.Players.Concat(contexts.Hero.Heros))
        {
            if (!fighter.GetInfo().IsAlive || fighter.GetRender() is not { ThisTransform: not null } render)
                continue;
            sum += render.ShownPosition;
            count++;
        }
        return count == 0 ? Vector3.Zero : sum / count;
    }
}
