namespace Quellmoor.Game;

/// <summary>Plays the sounds of the game by name.</summary>
public sealed class SoundManager : MonoSingleton<SoundManager>
{
    private readonly Dictionary<string, SoundClip> _effectClips = [];
    private SoundSource? _effectSource;

    public void AddEffectClip(SoundClip clip) => _effectClips[clip.Name] = clip;

    /// <summary>None when there is no such sound.</summary>
    public SoundClip? PlayEffectSound(string name, bool loop = false, float volume = 1, float pitch = 1)
    {
        if (!_effectClips.TryGetValue(name, out var clip))
            return null;
        _effectSource ??= Owner.Add<SoundSource>();
        if (!loop)
        {
            _effectSource.PlayOneShot(clip, volume);
            return clip;
        }
        _effectSource.Clip = clip;
        _effectSource.Loop = true;
        _effectSource.Pitch = pitch;
        _effectSource.Play();
        return clip;
    }
}
