using System.Collections;

namespace Quellmoor.Game;

/// <summary>Plays music and sounds by name. One piece of music passes into the next; the volumes are those that the player chose.</summary>
public sealed partial class SoundManager : MonoSingleton<SoundManager>
{
    private const string MusicFolder = "Sounds/BGM/";
    private const string EffectFolder = "Sounds/FX/";
    private const string MixerPath = "Sounds/SoundMixer";
    private const float FadeSpeed = 2;        // a fade lasts half a second
    private const int MostInFlight = 4;       // of one sound that must not overlap itself
    private const float ShortestGap = 0.04f;
    private const float LongestGap = 0.08f;
    private const double AwakeningSeconds = 6;

    private static readonly string[] muteParameters = ["MasterMixerVolume", "BGMMixerVolume", "EffectMixerVolume"];

    private readonly Dictionary<string, SoundClip> _bgAudios = [];
    private readonly Dictionary<string, int> _bgTakes = [];   // which piece of a name played last, counted from 1
    private readonly Dictionary<string, SoundClip> _effectAudios = [];
    private readonly Dictionary<string, SoundClip> _staticEffectAudios = [];   // nothing could bring them back
    private readonly Dictionary<string, int> _playEffectSounds = [];
    private readonly float[] _cachedMixerVolume = new float[muteParameters.Length];

    private SoundMixer? _audioMixer;
    private SoundSource backAudioTypeA;
    private SoundSource backAudioTypeB;
    private SoundSource musicAudioSource;
    private SoundSource effectAudioSource;
    private SoundSource _fightAudioSource;   // hushed more than the rest while a window covers it
    private SoundSource _showAudioSource;    // never hushed
    private Routine? _bgmFadeIn;
    private Routine? _bgmFadeOut;
    private string _cachedBgName = "";
    private string _beforeBGSoundName = "";
    private float _bgVolume;
    private float _effectVolume;
    private bool _nowHalfMute;
    private double _lastAwakening = double.NegativeInfinity;
    private float _tempBgVolume;
    private float _tempEffectVolume;

    public float BGVolume { get => _bgVolume; set => SetMusicVolume(value); }

    public float EffectVolume { get => _effectVolume; set => SetEffectVolume(value); }

    /// <summary>Whether music is heard: it is neither over nor paused.</summary>
    public bool IsMusicPlaying => musicAudioSource.IsPlaying;

    private bool IsEffectHeard => !Device.IsSoundMuted && _effectVolume != 0;

    /// <summary>A window's own sounds go down with the music, by half.</summary>
    private float OwnVolume => _nowHalfMute ? 2 * _effectVolume : _effectVolume;

    /// <summary>Sets the volume of the music. At 0 it pauses, and begins anew afterwards. What fades in goes on to the new volume.</summary>
    public void SetMusicVolume(float volume)
    {
        _bgVolume = volume;
        if (volume == 0)
            musicAudioSource.Pause();
        else if (!musicAudioSource.IsPlaying)
            PlayBGSound(_cachedBgName, isCross: false, loop: true, bSameClipPass: true);
        else if (_bgmFadeIn is null)
            musicAudioSource.Volume = volume;
    }

    public void SetEffectVolume(float volume)
    {
        _effectVolume = volume;
        effectAudioSource.Volume = OwnVolume;
        _fightAudioSource.Volume = volume;
        _showAudioSource.Volume = _nowHalfMute ? 4 * volume : volume;
    }

    /// <summary>
    /// Plays music. What plays already goes on, unless it may be the same clip again. Without volume the name waits for better times.
    /// </summary>
    public void PlayBGSound(string bgName, bool isCross = false, bool loop = true, bool bSameClipPass = false)
    {
        if (bgName.Length == 0)
            return;
        _cachedBgName = bgName;
        if (_bgVolume == 0 || FindBGSound(bgName) is not { } clip)
            return;
        var current = musicAudioSource.Clip;
        if (clip != current?.FirstTake)
            clip = FindNextTake(bgName, clip);
        else if (isCross || !bSameClipPass)
            return;
        else
            clip = current;
        _beforeBGSoundName = current?.Name ?? "";
        StopFadeIn();
        if (clip != current && musicAudioSource.IsPlaying)
        {
            StopRoutine(_bgmFadeOut);   // of the source that is wanted again
            _bgmFadeOut = StartRoutine(FadeOut(musicAudioSource));
            musicAudioSource = musicAudioSource == backAudioTypeA ? backAudioTypeB : backAudioTypeA;
        }
        musicAudioSource.Clip = clip;
        musicAudioSource.Volume = 0;
        musicAudioSource.Loop = loop;
        musicAudioSource.Play();
        _bgmFadeIn = StartRoutine(FadeIn(musicAudioSource));
    }

    /// <summary>Plays a row of the music table.</summary>
    public void PlayBGM(int idx)
    {
        if (!TableManager.IsNull() && TableManager.Instance.BgmTableData.FindData(idx) is { } row)
            PlayBGSound(row.bgm_name, loop: row.is_loop);
    }

    public void StopBGSound() => musicAudioSource.Stop();

    /// <summary>Plays a sound. Short ones overlap; a looped one takes the place of the last. None when it is not heard.</summary>
    public SoundClip? PlayEffectSound(string effectName, bool loop = false, float volume = 1, float pitch = 1)
    {
        if (!IsEffectHeard || FindEffectSound(effectName) is not { } clip)
            return null;
        effectAudioSource.Volume = OwnVolume * volume;
        if (!loop)
        {
            effectAudioSource.PlayOneShot(clip);
            return clip;
        }
        effectAudioSource.Pitch = pitch;
        effectAudioSource.Clip = clip;
        effectAudioSource.Loop = true;
        effectAudioSource.Play();
        return clip;
    }

    /// <summary>Plays what is heard when somebody rises above himself. When that comes again within seconds, its short take is enough.</summary>
    public SoundClip? PlayAwakening()
    {
        var isAgain = Clock.SinceStart - _lastAwakening < AwakeningSeconds;
        _lastAwakening = Clock.SinceStart;
        return PlayEffectSound(isAgain ? "awake_2" : "awake");
    }

    /// <summary>Plays what is heard when something of the player's has grown.</summary>
    /// <param name="isHeld">The button is held down, and it grows many times a second.</param>
    public void PlayLevelUp(bool isHeld = false)
    {
        const string Sound = "levelup_button_l";
        const float Gap = 0.02f;
        if (isHeld)
            PlayEffectSoundNotOverlap(Sound, Gap);
        else
            PlayEffectSound(Sound);
    }

    /// <summary>Plays a blow, a spell or a death: a window that covers the fight lowers it more than its own sounds.</summary>
    public void PlayFightSound(string effectName, float volume = 1)
    {
        if (IsEffectHeard && FindEffectSound(effectName) is { } clip)
            _fightAudioSource.PlayOneShot(clip, volume);
    }

    /// <summary>
    /// Plays what the player has waited for, as loud in a window as outside. It cuts the last one short, as the player may have done.
    /// </summary>
    public void PlayShowSound(string effectName, float volume = 1)
    {
        if (!IsEffectHeard || FindEffectSound(effectName) is not { } clip)
            return;
        _showAudioSource.Stop();
        _showAudioSource.PlayOneShot(clip, volume);
    }

    /// <summary>Plays sounds that come in heaps: one after the other, and not too many.</summary>
    /// <param name="crowd">Of those who fight in it only one is heard at a time.</param>
    public void PlayEffectSoundNotOverlap(string effectName, float gap, string? crowd = null)
    {
        if (effectName.Length > 0 && IsEffectHeard && FindEffectSound(effectName) is not null)
            StartRoutine(PlayApart(effectName, gap, crowd));
    }

    public void StopEffectSound() => effectAudioSource.Stop();

    public SoundSource GetEffectSource() => effectAudioSource;

    /// <summary>Halves all volumes while a full-screen window is open.</summary>
    public void TemproryHalfMute()
    {
        if (_nowHalfMute)
            return;
        _nowHalfMute = true;
        (_tempBgVolume, _tempEffectVolume) = (_bgVolume, _effectVolume);
        SetMusicVolume(_bgVolume / 2);
        SetEffectVolume(_effectVolume / 4);
    }

    public void TemproryHalfMuteRecover()
    {
        if (!_nowHalfMute)
            return;
        _nowHalfMute = false;
        SetMusicVolume(_tempBgVolume);
        SetEffectVolume(_tempEffectVolume);
    }

    protected override void OnCreated()
    {
        _bgVolume = GameOptionUtil.BGMVolume;
        _effectVolume = GameOptionUtil.EffectSoundVolume;
        _audioMixer = Resources.Load<SoundMixer>(MixerPath);
        for (var i = 0; i < muteParameters.Length; i++)
            _audioMixer?.TryGet(muteParameters[i], out _cachedMixerVolume[i]);
        backAudioTypeA = AddSource("BGM", _bgVolume);
        backAudioTypeB = AddSource("BGM", _bgVolume);
        effectAudioSource = AddSource("Effect", _effectVolume);
        _fightAudioSource = AddSource("Effect", _effectVolume);
        _showAudioSource = AddSource("Effect", _effectVolume);
        musicAudioSource = backAudioTypeA;
    }

    private SoundSource AddSource(string group, float volume)
    {
        var source = Owner.Add<SoundSource>();
        source.Group = _audioMixer?.Find(group);
        source.Volume = volume;
        return source;
    }

    private void StopFadeIn()
    {
        StopRoutine(_bgmFadeIn);
        _bgmFadeIn = null;
    }

    private IEnumerator FadeIn(SoundSource source)
    {
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(share + Clock.SmoothDelta * FadeSpeed, 1);
            source.Volume = share * _bgVolume;
            yield return null;
        }
        _bgmFadeIn = null;
    }

    private static IEnumerator FadeOut(SoundSource source)
    {
        var start = source.Volume;
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(share + Clock.SmoothDelta * FadeSpeed, 1);
            source.Volume = start * (1 - share);
            yield return null;
        }
        source.Stop();
    }

    private IEnumerator PlayApart(string effectName, float gap, string? crowd)
    {
        var counted = crowd ?? effectName;
        var count = _playEffectSounds.GetValueOrDefault(counted) + 1;
        if (count > (crowd is null ? MostInFlight : 1))
            yield break;
        _playEffectSounds[counted] = count;
        if (count > 1)
            yield return Wait.Seconds(Dice.Views.Next(ShortestGap, LongestGap) * count);
        if (crowd is null)
            PlayEffectSound(effectName);
        else
            PlayFightSound(effectName);
        yield return CoroutineManager.Waitforseconds(gap);
        _playEffectSounds[counted]--;
    }

    private SoundClip? FindBGSound(string key) => Find(_bgAudios, key, MusicFolder, ".ogg", ".wav", ".mp3");

    /// <summary>Finds the next of several pieces of one name, which take turns: boss, boss_take2.</summary>
    private SoundClip FindNextTake(string key, SoundClip first)
    {
        var take = _bgTakes.GetValueOrDefault(key) + 1;
        if (take == 1 || FindBGSound($"{key}_take{take}") is not { } next)
        {
            take = 1;
            next = first;
        }
        _bgTakes[key] = take;
        next.FirstTake = first;
        return next;
    }

    /// <summary>Finds a take of a sound; the others are named after it: hit, hit_2, hit_3.</summary>
    private SoundClip? FindEffectSound(string key)
    {
        if (_effectAudios.TryGetValue(key, out var known) || _staticEffectAudios.TryGetValue(key, out known))
            return known;
        var clip = Find(_effectAudios, key, EffectFolder, ".ogg", ".wav");
        if (clip is not null && key is [.. var name, '_', >= '2' and <= '9'] && FindEffectSound(name) is { } first)
            clip.FirstTake = first;
        return clip;
    }

    /// <summary>Finds a clip; one that is missing is looked for again the next time.</summary>
    private static SoundClip? Find(Dictionary<string, SoundClip> known, string key, string folder, params ReadOnlySpan<string> extensions)
    {
        if (known.TryGetValue(key, out var clip))
            return clip;
        foreach (var extension in extensions)
        {
            if (ResourceManager.LoadFromFile<SoundClip>(folder + key + extension, ABConstants.Sounds) is { } loaded)
                return known[key] = loaded;
        }
        return null;
    }
}
