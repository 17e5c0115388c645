namespace Quellmoor.Engine;

/// <summary>Plays one clip, looped or once, and any number of short effects above it.</summary>
public sealed class SoundSource : Component
{
    private readonly SoundControl control = new();
    private readonly List<Voice> oneShots = [];
    private Voice? voice;

    /// <summary>The clip to play; another one ends the present one.</summary>
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            voice?.Stop();
            voice = null;
            field = value;
        }
    }

    /// <summary>How loud it is, from 0 to 1: everything that it plays, effects under way included.</summary>
    public float Volume
    {
        get => control.Volume;
        set => control.Volume = value;
    }

    /// <summary>How high it sounds: 2 is an octave up and twice as fast.</summary>
    public float Pitch
    {
        get => control.Pitch;
        set => control.Pitch = value;
    }

    public bool Loop
    {
        get;
        set
        {
            field = value;
            voice?.IsLooping = value;
        }
    }

    public SoundGroup? Group
    {
        get => control.Group;
        set => control.Group = value;
    }

    /// <summary>Whether it plays its clip whenever it becomes active.</summary>
    public bool PlaysOnEnable { get; set; }

    /// <summary>Whether the clip is under way, or waits for its delay; effects don't count.</summary>
    public bool IsPlaying => voice is { IsOver: false } && !control.IsPaused;

    /// <summary>Plays the clip from its beginning, after some seconds.</summary>
    public void Play(float delay = 0)
    {
        voice?.Stop();
        voice = null;
        control.IsPaused = false;
        if (Clip is null || !Owner.ActiveInHierarchy || !Enabled)
            return;
        voice = new Voice(Clip, control, delay, isLooping: Loop);
        SoundOutput.Add(voice);
    }

    /// <summary>Plays an effect above everything else.</summary>
    public void PlayOneShot(SoundClip effect, float volume = 1)
    {
        if (!Owner.ActiveInHierarchy || !Enabled || SoundOutput.IsSilent)
            return;
        oneShots.RemoveAll(static voice => voice.IsOver);
        if (OneShots.Play(effect, control, volume, oneShots.Count) is { } voice)
            oneShots.Add(voice);
    }

    /// <summary>Ends the clip and all effects.</summary>
    public void Stop()
    {
        voice?.Stop();
        voice = null;
        foreach (var oneShot in oneShots)
            oneShot.Stop();
        oneShots.Clear();
    }

    public void Pause() => control.IsPaused = true;

    /// <summary>Goes on where it was paused.</summary>
    public void Resume() => control.IsPaused = false;

    protected override void OnEnabled()
    {
        if (PlaysOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();
}
