/*
 * Checks SoundManager with silent clips: fading music, takes that alternate, volumes behind a
 * window, and effects that are held back. The constructor installs the clips, sets the volumes and
 * collects the sources of the manager's owner; the tests then play by name, let frames pass and
 * look at those sources or at the returned clip. Fades move with the frames, so the counts given
 * to Frames decide whether a test sees the middle of a fade or its end.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Music and sounds by name, at the volumes that the player chose.</summary>
public sealed class SoundManagerTests : GameTest
{
    private readonly SoundManager sounds;
    private readonly List<SoundSource> sources = [];

    public SoundManagerTests()
    {
        Download(ABConstants.Sounds, ("Sounds/BGM/moor.wav", Silence()), ("Sounds/BGM/castle.mp3", Silence()), ("Sounds/BGM/castle_take2.wav", Silence()),
            ("Sounds/FX/hit.wav", Silence()), ("Sounds/FX/hit_2.wav", Silence()), ("Sounds/FX/yelp.wav", Silence()), ("Sounds/FX/sigh.wav", Silence()),
            ("Sounds/FX/awake.wav", Silence()), ("Sounds/FX/awake_2.wav", Silence()));
        (GameOptionUtil.BGMVolume, GameOptionUtil.EffectSoundVolume) = (0.8f, 1);
        sounds = SoundManager.Instance;
        sounds.Owner.GetAll(sources);
        Frames(30);   // fades go by smoothed frames, which remember the last test's for a while
    }

    /// <summary>
    /// Throws unless exactly one source plays, so it cannot be used while two pieces overlap.
    /// </summary>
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
        // Asked for while the volume is 0, the piece is remembered and starts once the volume
        // rises.
        sounds.PlayBGSound("castle");
        GameOptionUtil.BGMVolume = 0.5f;
        Frames(60);
        Assert.Equal(("castle", 0.5f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void One_piece_passes_into_the_next_without_a_gap()
    {
        sounds.PlayBGSound("moor");
        Frames(60);
        sounds.PlayBGSound("castle");
        Frames(5);
        // During the change the old piece fades out on one source while the new one fades in on
        // another.
        Assert.Equal(2, sources.Count(static source => source.IsPlaying));
        Frames(60);
        Assert.Equal(("castle", 0.8f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void Pieces_of_one_name_take_turns()
    {
        var heard = new List<string>();
        foreach (var name in new[] { "castle", "castle", "moor", "castle", "moor", "castle" })
        {
            sounds.PlayBGSound(name);
            Frames(60);
            heard.Add(Music.Clip!.Name);
        }
        // The second castle changes nothing, as that piece is already playing. Coming back after
        // moor starts the next take, and after the last take the first one follows again.
        Assert.Equal(["castle", "castle", "moor", "castle_take2", "moor", "castle"], heard);
    }

    [Fact]
    public void A_window_in_front_lowers_everything_once()
    {
        sounds.PlayBGSound("moor");
        Frames(60);
        sounds.TemproryHalfMute();
        sounds.TemproryHalfMute();
        Assert.Equal((0.4f, 0.25f), (sounds.BGVolume, sounds.EffectVolume));
        // One recovery is enough after two calls, so the calls are not counted. Music goes from
        // 0.8 to 0.4 and effects from 1 to 0.25, not lower.
        sounds.TemproryHalfMuteRecover();
        Assert.Equal((0.8f, 1f), (sounds.BGVolume, sounds.EffectVolume));
    }

    /// <summary>Of the fight, of windows, and of great moments.</summary>
    [Fact]
    public void What_the_player_has_waited_for_is_as_loud_in_a_window_as_outside()
    {
        // No music is played here, so its sources stay at exactly 0.8 and can be told apart by
        // that value. The three effect sources must not reach it.
        float[] Volumes() => [.. sources.Where(static source => source.Volume != 0.8f).Select(static source => source.Volume).Order()];   // without music
        Assert.Equal([1, 1, 1], Volumes());
        sounds.TemproryHalfMute();
        Assert.Equal([0.25f, 0.5f, 1], Volumes());
        // A volume of 0 silences the great moments too, though the window leaves them at 1.
        sounds.EffectVolume = 0;
        Assert.Equal([0, 0, 0], Volumes());
    }

    [Fact]
    public void Music_that_fades_in_goes_on_when_a_window_opens()
    {
        sounds.PlayBGSound("moor");
        Frames(10);
        var heard = Music.Volume;
        sounds.TemproryHalfMute();
        Frames(1);
        // The fade keeps its progress while its goal is halved: what was heard drops to about
        // half, plus the gain of one frame.
        Assert.InRange(Music.Volume, heard / 2, heard);   // from its beginning it would be silent now
        Frames(60);
        Assert.Equal(0.4f, Music.Volume);
    }

    [Fact]
    public void Of_a_crowd_that_falls_at_once_one_is_heard()
    {
        using var ear = new Ear("hit", "yelp", "sigh");
        sounds.PlayEffectSoundNotOverlap("yelp", 0.5f, "monsters");
        // Falls into the half second that yelp has taken for the monsters. The heroes are a group
        // of their own, so hit is heard.
        sounds.PlayEffectSoundNotOverlap("sigh", 0.5f, "monsters");
        sounds.PlayEffectSoundNotOverlap("hit", 0.5f, "heroes");
        Frames(20);
        Assert.Equal(["hit", "yelp"], ear.Heard.Order());
        Frames(20);
        sounds.PlayEffectSoundNotOverlap("sigh", 0.5f, "monsters");
        Assert.Contains("sigh", ear.Heard);
    }

    [Fact]
    public void Who_awakes_somebody_again_within_seconds_hears_the_short_take()
    {
        var heard = new List<string>();
        foreach (var seconds in new[] { 0, 1, 5, 5, 10, 1 })
        {
            Time.Advance(seconds);
            heard.Add(sounds.PlayAwakening()!.Name);
        }
        // The pause since the last call counts, not the time since the long take: the fourth call
        // comes 11 seconds after the first, but 5 after the third, and stays short. A pause of 10
        // seconds brings the long take back.
        Assert.Equal(["awake", "awake_2", "awake_2", "awake_2", "awake", "awake_2"], heard);
    }

    [Fact]
    public void Unknown_and_unheard_sounds_are_none()
    {
        Assert.Equal("hit", sounds.PlayEffectSound("hit")?.Name);
        // A take can be asked for by its own name and still knows the first take of its sound.
        Assert.Equal("hit", sounds.PlayEffectSound("hit_2")?.FirstTake.Name);
        Assert.Null(sounds.PlayEffectSound("nothing"));
        sounds.EffectVolume = 0;
        Assert.Null(sounds.PlayEffectSound("hit"));
    }
}
