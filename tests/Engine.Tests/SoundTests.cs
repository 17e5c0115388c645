/*
 * Plays sounds through the engine and checks the samples that come out of the mixdown, so no audio
 * device is needed. Tone makes a sine wave as a WAV file in memory, a SoundSource plays it, and
 * Hear pulls the next stretch from the mixdown as the left channel. Loudness is then read from the
 * largest sample, pitch from Frequency, and clicks or seams from LargestJump. Two clocks are at
 * work: Hear consumes sound, while Time.Advance moves the engine's time, and a test has to move
 * whichever one its rule depends on.
 */
namespace Quellmoor.Engine.Tests;

/// <summary>Listens to what would go to the loudspeakers.</summary>
public sealed class SoundTests : EngineTest
{
    private const int Rate = SoundMixdown.Rate;
    private const float Amplitude = 0.25f;

    private readonly SoundMixdown mixdown = new();
    /// <summary>
    /// Field initializers run before the constructor's body, so the source is made before the
    /// mixdown is attached.
    /// </summary>
    private readonly SoundSource source = new SceneObject("source").Add<SoundSource>();

    public SoundTests() => SoundOutput.Mixdown = mixdown;

    /// <summary>
    /// The mixdown hangs on a static property, so it has to be taken off again, after the source
    /// that may be playing into it.
    /// </summary>
    public override void Dispose()
    {
        source.Owner.DestroyNow();
        SoundOutput.Mixdown = null;
        base.Dispose();
    }

    [Theory]
    [InlineData(1, 441)]
    [InlineData(2, 882)]
    [InlineData(0.5f, 220.5f)]
    public void Pitch_changes_the_tone_and_the_length(float pitch, float tone)
    {
        source.Clip = Tone(441, 1);
        source.Pitch = pitch;
        source.Play();
        // Leaves the very beginning out of the measurement.
        Hear(0.01f);
        // The clip lasts 1 / pitch seconds. At pitch 2 that is 0.5: after 0.01 and 0.45 it still
        // plays, and another 0.1 takes it past the end.
        var heard = Hear(0.9f / pitch);
        Assert.Equal(tone, Frequency(heard), 2f);
        Assert.True(source.IsPlaying);
        Hear(0.2f / pitch);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData(Rate, 1)]        // as it is
    [InlineData(48000, 1)]       // another rate
    [InlineData(Rate, 1.04f)]    // another pitch
    public void A_loop_has_no_seam(int rate, float pitch)
    {
        source.Clip = Tone(440, 0.1f, rate);
        source.Loop = true;
        source.Pitch = pitch;
        source.Play();
        // The clip holds 44 whole waves, so its end fits its beginning. A sine's steepest step is
        // its amplitude times 2π times frequency over rate, and a seam would show as a larger one
        // than the limit allows.
        Assert.InRange(LargestJump(Hear(2)), 0, Amplitude * 0.07f);
        // Silence would pass the check for jumps as well, so the full loudness is checked too.
        Assert.Equal(Amplitude, Hear(0.1f).Max(), 0.002f);
    }

    [Fact]
    public void Long_music_is_decoded_while_it_plays_and_loops_without_a_seam()
    {
        var clip = Tone(441, 20);
        Assert.True(clip.IsStreamed);
        Assert.Equal(20, clip.Length, 0.001f);
        var stream = new SoundStream(clip) { IsLooping = true };
        // 45 seconds of a clip of 20 cross its end twice.
        var heard = new float[2 * 45 * Rate];
        // Read counts in pairs while the span counts floats, hence the factors of 2. A read may
        // return fewer pairs than asked for, so the loop goes on until the buffer is full.
        for (var got = 0; got < heard.Length / 2;)
            got += stream.Read(heard.AsSpan(2 * got, Math.Min(4096, heard.Length - 2 * got)));
        stream.Close();
        heard = Left(heard);
        Assert.InRange(LargestJump(heard), 0, Amplitude * 0.07f);
        Assert.Equal(441, Frequency(heard), 0.1f);
    }

    [Fact]
    public void Volume_pause_and_stop_never_click()
    {
        source.Clip = Tone(441, 5);
        source.Play();
        var heard = Hear(0.1f).ToList();
        // Each change comes in the middle of a sounding wave, where an abrupt switch would leave a
        // jump well above the limit. Play is called while the clip is already playing, so a
        // restart is covered as well.
        foreach (var change in new Action[]
        {
            () => source.Volume = 0.1f, () => source.Volume = 1, source.Pause, source.Resume, () => source.Play(), source.Stop,
        })
        {
            change();
            heard.AddRange(Hear(0.1f));
        }
        Assert.InRange(LargestJump([.. heard]), 0, Amplitude * 0.1f);
        // After the stop has faded out there must be exact silence, and the mixdown must have let
        // go of the voice.
        Assert.All(Hear(0.1f), sample => Assert.Equal(0, sample));
        Assert.Equal(0, mixdown.Count);
    }

    [Fact]
    public void A_paused_sound_goes_on_where_it_was()
    {
        source.Clip = Tone(441, 1);
        source.Play();
        Hear(0.5f);
        source.Pause();
        // Three seconds are longer than the whole clip, so it would be over if a pause used up any
        // of it. Of its 1 second, 0.5 and 0.4 have been heard after the resume, and the last 0.2
        // go past the end.
        Hear(3);
        Assert.False(source.IsPlaying);
        source.Resume();
        Hear(0.4f);
        Assert.True(source.IsPlaying);
        Hear(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Effects_overlap_and_follow_the_sources_present_volume_and_pitch()
    {
        source.PlayOneShot(Tone(441, 3));
        source.PlayOneShot(Tone(441, 3));
        // Two equal tones begun together run in step, so their peaks add up.
        Assert.Equal(2 * Amplitude, Hear(0.5f).Max(), 0.002f);
        // Set after the effects began: both have to follow, which halves the doubled peak to one
        // amplitude and raises 441 to 882 Hz.
        source.Volume = 0.5f;
        source.Pitch = 2;
        Hear(0.1f);
        var heard = Hear(0.5f);
        Assert.Equal(Amplitude, heard.Max(), 0.002f);
        Assert.Equal(882, Frequency(heard), 2f);
        source.Stop();
        Hear(0.1f);
        Assert.Equal(0, mixdown.Count);
    }

    [Fact]
    public void The_takes_of_an_effect_sound_three_times_at_once_at_most_and_never_hail()
    {
        var hit = Tone(441, 3);
        var otherTake = Tone(500, 3);
        // Makes both clips takes of one effect, so they share the limits on how often and how
        // many.
        otherTake.FirstTake = hit;
        // Moves the engine's clock, asks for one more effect and returns how many are sounding.
        // The tones last 3 seconds and Hear takes 0.01 at a time, so none ends by itself and an
        // unchanged count means a refusal.
        int After(double seconds, SoundClip take)
        {
            Time.Advance(seconds);
            source.PlayOneShot(take);
            Hear(0.01f);
            return mixdown.Count;
        }
        // On the clock the requests fall at 0, 0.04, 0.06, 0.16, 0.23 and 0.43 seconds. The one at
        // 0.04 is too close to the first; the one at 0.06 passes. At 0.16, 0.1 after that, is too
        // soon for a third, but 0.23 is not. The last is refused because three already sound.
        Assert.Equal(1, After(0, hit));
        Assert.Equal(1, After(0.04, otherTake));
        Assert.Equal(2, After(0.02, otherTake));   // two in a row are a double blow
        Assert.Equal(2, After(0.1, hit));          // more are a hail
        Assert.Equal(3, After(0.07, hit));
        Assert.Equal(3, After(0.2, otherTake));
    }

    [Fact]
    public void Many_sounds_together_are_turned_down_without_being_cut()
    {
        for (var i = 0; i < 3; i++)
        {
            var loud = source.Owner.Add<SoundSource>();
            loud.Clip = Tone(441, 5, amplitude: 0.9f);
            loud.Play();
        }
        var heard = Hear(2);
        // Three tones of 0.9 in step would reach 2.7, so they have to be turned down, yet not much
        // below the limit.
        Assert.InRange(heard.Max(), 0.8f * PeakLimiter.Highest, PeakLimiter.Highest);
        // Takes the second half only, when the level has settled. A sine's mean square is half its
        // squared peak; a wave with its tops cut off would have more.
        var wave = heard[Rate..];
        Assert.Equal(wave.Max() * wave.Max() / 2, wave.Average(static sample => sample * sample), 0.01f);   // still a sine
    }

    [Fact]
    public void A_device_that_comes_later_plays_what_has_begun_without_it()
    {
        SoundOutput.Mixdown = null;
        source.Clip = Tone(441, 5);
        // Without the loop the 5 seconds would be over long before the 60 that pass here without a
        // device.
        source.Loop = true;
        source.Play();
        var stopped = source.Owner.Add<SoundSource>();
        stopped.Clip = Tone(300, 5);
        stopped.Loop = true;
        stopped.Play();
        stopped.Stop();
        Time.Advance(60);
        SoundOutput.Begin(mixdown);
        Hear(0.1f);
        // Hearing 441 Hz and a single voice shows that the looping source was taken up and the
        // stopped one, at 300 Hz, was not.
        Assert.Equal(441, Frequency(Hear(1)), 2f);
        Assert.Equal(1, mixdown.Count);
    }

    /// <summary>
    /// A share is 10 to the power of decibels / 20: -6.0206 gives 0.5, and -80 gives 0.0001, which
    /// counts as 0 within the tolerance. The music belongs to BGM and Master, so turning down
    /// Effect must leave it at 1.
    /// </summary>
    [Theory]
    [InlineData("MasterMixerVolume", -6.0206f, 0.5f)]
    [InlineData("BGMMixerVolume", -6.0206f, 0.5f)]
    [InlineData("MasterMixerVolume", -80, 0)]
    [InlineData("EffectMixerVolume", -80, 1)]
    public void Groups_turn_down_what_belongs_to_them(string parameter, float decibels, float share)
    {
        var mixer = Mixer();
        source.Group = mixer.Find("BGM");
        source.Clip = Tone(441, 5);
        source.Play();
        Assert.True(mixer.Set(parameter, decibels));
        Assert.True(mixer.TryGet(parameter, out var set));
        Assert.Equal(decibels, set);
        Hear(0.1f);
        Assert.Equal(share * Amplitude, Hear(0.1f).Max(), 0.002f);
    }

    [Fact]
    public void Music_makes_room_for_a_grand_effect_unless_it_comes_every_few_seconds()
    {
        var mixer = Mixer();
        source.Group = mixer.Find("BGM");
        source.Clip = Tone(441, 9);
        source.Play();
        var effects = source.Owner.Add<SoundSource>();
        effects.Group = mixer.Find("Effect");

        // An effect this quiet must not push the music down.
        effects.PlayOneShot(Tone(441, 0.5f, amplitude: 0.05f));
        Hear(0.6f);
        Assert.Equal(Amplitude, Hear(0.1f).Max(), 0.002f);
        var grand = Tone(441, 0.5f, amplitude: 0.6f);
        effects.PlayOneShot(grand);
        // Ends just after the effect's half second, so what is measured next is the music alone,
        // still at about half its loudness.
        Hear(0.51f);
        Assert.Equal(Amplitude / 2, Hear(0.02f).Max(), 0.015f);
        Hear(3);
        Assert.Equal(Amplitude, Hear(0.1f).Max(), 0.002f);
        // The same grand effect comes again too soon to be worth another dip, so the music stays
        // at full loudness.
        Time.Advance(3);
        effects.PlayOneShot(grand);
        Hear(0.6f);
        Assert.Equal(Amplitude, Hear(0.02f).Max(), 0.002f);
    }

    [Fact]
    public void A_crowd_is_not_much_louder_than_a_few()
    {
        float Power(int effects)
        {
            // The tones lie 50 Hz apart, so over a second their powers simply add up. Twelve would
            // carry 4 times the power of three; the range asks for about half of that.
            for (var i = 0; i < effects; i++)
                source.PlayOneShot(Tone(400 + 50 * i, 3, amplitude: 0.05f));
            var power = Hear(1).Sum(sample => sample * sample);
            // Empties the mixdown, so the second measurement does not include the first one's
            // effects.
            source.Stop();
            Hear(0.1f);
            return power;
        }
        Assert.InRange(Power(12) / Power(3), 1.5f, 2.5f);
    }

    [Fact]
    public void Without_a_device_sounds_last_as_long_as_with_one()
    {
        SoundOutput.Mixdown = null;
        source.Clip = Tone(441, 2);
        // One second of delay and two of sound end at 3: the source still counts as playing at 2.9
        // and no longer at 3.1.
        source.Play(delay: 1);
        Time.Advance(2.9);
        Assert.True(source.IsPlaying);
        Time.Advance(0.2);
        Assert.False(source.IsPlaying);
        // Must not throw although there is nothing to play it on.
        source.PlayOneShot(source.Clip);
    }

    [Fact]
    public void A_file_that_only_claims_to_be_a_sound_stays_silent()
    {
        Assert.Null(SoundClip.Load(new AssetFile("Sounds/FX/text.wav", () => new MemoryStream("no sound"u8.ToArray()))));
        // Begins like an Ogg file, so Load accepts it, and only decoding finds nothing in it. The
        // source then has to finish by itself, with a length of 0.
        var broken = SoundClip.Load(new AssetFile("Sounds/FX/broken.wav", () => new MemoryStream("OggS and nothing more"u8.ToArray())))!;
        Decode(broken);
        source.Clip = broken;
        source.Play();
        Hear(0.1f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, broken.Length);
    }

    private static SoundMixer Mixer() => SoundMixer.Parse("""
        # group, parameter, decibels
        Master MasterMixerVolume 0
        Effect EffectMixerVolume 0
        BGM BGMMixerVolume 0 room Effect
        """);

    /// <summary>The left channel of the next seconds.</summary>
    private float[] Hear(float seconds)
    {
        // The mixdown writes left and right in turn, so the buffer needs two floats for each
        // moment.
        var pairs = new float[2 * (int)(seconds * Rate)];
        mixdown.Mix(pairs);
        return Left(pairs);
    }

    private static float[] Left(float[] pairs) => [.. pairs.Where((_, i) => i % 2 == 0)];

    private static float LargestJump(float[] samples)
    {
        var largest = 0f;
        for (var i = 1; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 1]));
        return largest;
    }

    /// <summary>
    /// Counts the rises through zero, one for each wave, and divides by the time. It can be off by
    /// about one wave: over 0.9 seconds that is 1.1 Hz, which is why the tests allow 2.
    /// </summary>
    private static float Frequency(float[] samples)
    {
        var rises = 0;
        for (var i = 1; i < samples.Length; i++)
            rises += samples[i - 1] < 0 && samples[i] >= 0 ? 1 : 0;
        return (float)rises * Rate / samples.Length;
    }

    /// <summary>
    /// Decoding may finish later than Prepare returns, so this waits up to 5 seconds for it. A
    /// streamed clip is decoded as it plays, so there is nothing to wait for.
    /// </summary>
    private static void Decode(SoundClip clip)
    {
        clip.Prepare();
        Assert.True(clip.IsStreamed || SpinWait.SpinUntil(() => clip.Decoded is not null, 5000));
    }

    /// <summary>A sine wave as a file of 16 bits, both channels alike.</summary>
    private static SoundClip Tone(float frequency, float seconds, int rate = Rate, float amplitude = Amplitude)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        var pairs = (int)(seconds * rate);
        // The WAV header, field by field: a format block of 16 bytes, PCM, two channels, the rate,
        // bytes per second, 4 bytes per pair, 16 bits per sample. The text goes in as u8 bytes,
        // because writing a string would put its length in front. The total size after RIFF stays
        // 0, which the loader has to put up with.
        writer.Write("RIFF\0\0\0\0WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(rate);
        writer.Write(rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(pairs * 4);
        for (var i = 0; i < pairs; i++)
        {
            var sample = (short)(short.MaxValue * amplitude * Math.Sin(2 * Math.PI * frequency * i / rate));
            writer.Write(sample);
            writer.Write(sample);
        }
        // Each opening gets a new stream from the start, so the clip can be read more than once.
        var clip = SoundClip.Load(new AssetFile("Sounds/FX/tone.wav", () => new MemoryStream(file.ToArray())))!;
        Decode(clip);
        return clip;
    }
}
