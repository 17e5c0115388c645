namespace Quellmoor.Engine;

/// <summary>Particles on a canvas.</summary>
public class ParticleView : Graphic
{
    private ParticleCloud? cloud;

    public ParticleView() => TakesHits = false;

    public ParticleData? Data
    {
        get;
        set
        {
            field = value;
            cloud = value is null ? null : new ParticleCloud(value);
            if (PlaysAtOnce)
                Play();
        }
    }

    /// <summary>Whether they begin whenever the object is switched on.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying => cloud is { IsAlive: true };

    public void Play() => cloud?.Start();

    /// <summary>Brings no new ones; those under way end in their time.</summary>
    public void Stop() => cloud?.Stop();

    public void Clear() => cloud?.Clear();

    protected override void OnEnabled()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected override void OnFrame()
    {
        if (cloud is not { IsAlive: true })
            return;
        cloud.Advance(Clock.Delta);
        MarkDirty();
    }

    protected override void Fill(Mesh mesh) => cloud?.Fill(mesh, 1);
}
