namespace Quellmoor.Game.Tests;

/// <summary>Music and sounds by name, at the volumes that the player chose.</summary>
public sealed class SoundManagerTests : GameTest
{
    private readonly SoundManager sounds;
    private readonly List<SoundSource> sources = [];

    public SoundManagerTests()
    {
        Download(ABConstants.Sounds, ("Sounds/BGM/moor.wav", Wave()), ("Sounds/BGM/castle.mp3", Wave()), ("Sounds/FX/hit.wav", Wave()));
        (GameOptionUtil.BGMVolume, GameOptionUtil.EffectSoundVolume) = (0.8f, 1);
        sounds = SoundManager.Instance;
        sounds.Owner.GetAll(sources);
        Frames(30);   // fades go by smoothed frames, which remember the last test's for a while
    }

    private SoundSource Music => sources.Single(source => source.IsPlaying);

    [Fact]
    public void Music_fades_in_and_comes_back_from_silence()
    {
        sounds.PlayBGSound("moor");
        Frames(15);
        Assert.InRange(Music.Volume, 0.2f, 0.6f);
        Frames(30);
        Assert.Equal(("moor", 0.8f), (Music.Clip!.Name, Music.Volume));
        GameOptionUtil.BGMVolume = 0;
        Assert.DoesNotContain(sources, source => source.IsPlaying);
        sounds.PlayBGSound("castle");
        GameOptionUtil.BGMVolume = 0.5f;
        Frames(60);
        Assert.Equal(("castle", 0.5f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void A_window_in_front_lowers_everything_once()
    {
        sounds.PlayBGSound("moor");
        Frames(60);
        sounds.TemproryHalfMute();
        sounds.TemproryHalfMute();
        Assert.Equal((0.4f, 0.25f), (sounds.BGVolume, sounds.EffectVolume));
        sounds.TemproryHalfMuteRecover();
        Assert.Equal((0.8f, 1f), (sounds.BGVolume, sounds.EffectVolume));
    }

    [Fact]
    public void Unknown_and_unheard_sounds_are_none()
    {
        Assert.Equal("hit", sounds.PlayEffectSound("hit")?.Name);
        Assert.Null(sounds.PlayEffectSound("nothing"));
        sounds.EffectVolume = 0;
        Assert.Null(sounds.PlayEffectSound("hit"));
    }

    /// <summary>Two seconds of silence. No byte is above 127, because the files of tests are texts.</summary>
    private static string Wave()
    {
        const int rate = 8000, samples = 0x3E00;
        var header = new MemoryStream();
        using var writer = new BinaryWriter(header);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("data"u8);
        writer.Write(samples);
        return System.Text.Encoding.Latin1.GetString(header.ToArray()) + new string('\x7F', samples);
    }
}
