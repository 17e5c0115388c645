using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the battle's camera does beside looking.</summary>
public sealed class CameraEffectController : MonoSingleton<CameraEffectController>
{
    /// <summary>Swings so many times a second.</summary>
    public void StartShake(float duration, float strength, float frequency, float smoothness, float randomness)
    {
        if (GameUtil.GetCamera() is { } camera && camera.IsAlive())
            camera.Owner.Transform.Shake(new Vector2(strength), duration, (int)(duration * frequency));
    }
}
