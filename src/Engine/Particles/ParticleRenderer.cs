namespace Quellmoor.Engine;

/// <summary>Particles in the world; they begin whenever the object is switched on.</summary>
public class ParticleRenderer : WorldRenderer
{
    private ParticleCloud? cloud;

    public ParticleData? Data
    {
        get;
        set
        {
            field = value;
            cloud = value is null ? null : new ParticleCloud(value);
            cloud?.Start();
        }
    }

    /// <summary>Whether new ones still begin, or some are left.</summary>
    public bool IsPlaying => cloud is { IsAlive: true };

    public void Restart() => cloud?.Start();

    public void Stop() => cloud?.Stop();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Restart();
    }

    protected override void OnFrame() => cloud?.Advance(Clock.Delta);

    protected override void Prepare()
    {
        Mesh.Clear();
        cloud?.Fill(Mesh, SpriteRenderer.UnitsPerPoint);
    }
}
