using System.Collections;

namespace Quellmoor.Game;

/// <summary>Plays the sounds of the game by name.</summary>
public sealed class SoundManager : MonoSingleton<SoundManager>
{
    private const int MostAtOnce = 3;
    private const float LeastDelay = 0.04f;
    private const float MostDelay = 0.08f;

    private readonly Dictionary<string, int> _effectCounts = [];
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

    /// <summary>Equal sounds come one after another, and not too many of them; each counts for the gap, in seconds.</summary>
    public void PlayEffectSoundNotOverlap(string name, float gap)
    {
        if (_effectClips.ContainsKey(name) && _effectCounts.GetValueOrDefault(name) <= MostAtOnce)
            StartRoutine(PlayNotOverlap(name, gap));
    }

    private IEnumerator PlayNotOverlap(string name, float gap)
    {
        var count = _effectCounts[name] = _effectCounts.GetValueOrDefault(name) + 1;
        if (count > 1)
            yield return Wait.Seconds(Dice.Views.Next(LeastDelay, MostDelay) * count);
        PlayEffectSound(name);
        yield return Wait.Seconds(gap);
        _effectCounts[name]--;
    }
}
