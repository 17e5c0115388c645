namespace Quellmoor.Game;

public sealed partial class SoundManager
{
    /// <summary>What can be muted.</summary>
    public enum MuteType
    {
        All, BGM, FXSound,
    }

    public void PlayBeforeBGSound() => PlayBGSound(_beforeBGSoundName);

    public void PlayBgmOneShot(string bgName)
    {
        if (FindBGSound(bgName) is { } clip)
            musicAudioSource.PlayOneShot(clip);
    }

    /// <summary>The loop begins when the intro is over.</summary>
    public void PlayIntroBgm(string intro, string loop)
    {
        if (FindBGSound(intro) is not { } first || FindBGSound(loop) is not { } second)
            return;
        musicAudioSource.PlayOneShot(first);
        PlayClip(second, isLooping: true, first.Length);
    }

    /// <summary>Once, to its end.</summary>
    public void PlayEndBgm(string bgName)
    {
        if (FindBGSound(bgName) is { } clip)
            PlayClip(clip, isLooping: false);
    }

    /// <summary>The first of a name stays; a static one, which lies in no bundle, also when the others go.</summary>
    public void AddEffectSound(string key, SoundClip? clip, bool isStatic)
    {
        if (clip is not null)
            (isStatic ? _staticEffectAudios : _effectAudios).TryAdd(key, clip);
    }

    public void RemoveBG(string key) => _bgAudios.Remove(key);

    public void RemoveEffect(string key) => _effectAudios.Remove(key);

    public void SetMute(bool isMute, MuteType type) =>
        _audioMixer?.Set(muteParameters[(int)type], isMute ? SoundGroup.Silence : _cachedMixerVolume[(int)type]);

    private void PlayClip(SoundClip clip, bool isLooping, float delay = 0)
    {
        StopFadeIn();
        musicAudioSource.Clip = clip;
        musicAudioSource.Volume = _bgVolume;
        musicAudioSource.Loop = isLooping;
        musicAudioSource.Play(delay);
    }

    /// <summary>Everything is loaded anew when it is played the next time.</summary>
    public void Clear()
    {
        _bgAudios.Clear();
        _effectAudios.Clear();
    }
}
