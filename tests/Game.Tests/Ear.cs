namespace Quellmoor.Game.Tests;

/// <summary>Hears which effects play: silent files bear their names.</summary>
internal sealed class Ear : IDisposable
{
    private readonly SoundClip[] effects;

    /// <param name="names">Those that the test has downloaded.</param>
    public Ear(params string[] names)
    {
        SoundOutput.Mixdown = new SoundMixdown();
        effects = [.. names.Select(static name => ResourceManager.LoadFromFile<SoundClip>($"Sounds/FX/{name}.wav", ABConstants.Sounds)!)];
    }

    /// <summary>Each once, where it was heard last.</summary>
    public IEnumerable<string> Heard =>
        effects.Where(static effect => effect.LastOneShot > 0).OrderBy(static effect => effect.LastOneShot).Select(static effect => effect.Name);

    public void Dispose() => SoundOutput.Mixdown = null;
}
