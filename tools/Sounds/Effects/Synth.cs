namespace Quellmoor.Sounds;

/// <summary>
/// The raw material of effects. Every sound comes out with its peak at 1, so that the layers of an effect can be
/// weighed against each other in plain decibels.
/// </summary>
public static class Synth
{
    /// <summary>A tone that slides from one pitch to another and dies away.</summary>
    /// <param name="seconds">Until it is 60 dB down.</param>
    /// <param name="bite">How rich it starts; it mellows as it fades, as struck things do.</param>
    /// <param name="wobble">Vibrato in times a second.</param>
    public static Sound Tone(double from, double to, double seconds, double attack = 0.002, double bite = 0, double ratio = 2, double wobble = 0)
    {
        double phase = 0;
        return Make(seconds, t =>
        {
            double way = 1 - Math.Exp(-5 * t / seconds); // most of the slide comes first
            double hertz = from * Math.Pow(to / from, way) * (1 + (wobble > 0 ? 0.06 * Math.Sin(2 * Math.PI * wobble * t) : 0));
            phase += 2 * Math.PI * hertz / Sound.Rate;
            double loud = Fade(t, attack, seconds);
            return loud * Math.Sin(phase + bite * loud * Math.Sin(ratio * phase));
        });
    }

    /// <summary>Noise through a filter that slides: wind, cloth, blades, breath.</summary>
    /// <param name="focus">Higher is closer to a whistle.</param>
    public static Sound Noise(double from, double to, double seconds, double attack = 0.002, double focus = 0.8, int seed = 1)
    {
        var random = new Random(seed);
        double one = 0, two = 0;
        return Make(seconds, t =>
        {
            double hertz = from * Math.Pow(to / from, Math.Min(1, 1.6 * t / seconds));
            double g = Math.Tan(Math.PI * Math.Min(hertz, 16000) / Sound.Rate), k = 1 / focus, a = 1 / (1 + g * (g + k));
            double x = random.NextDouble() * 2 - 1, band = a * one + g * a * (x - two), low = two + g * band;
            one = 2 * band - one;
            two = 2 * low - two;
            return Fade(t, attack, seconds) * band * k;
        });
    }

    /// <summary>Metal or glass: overtones out of tune with each other, the high ones gone first.</summary>
    public static Sound Bell(double hertz, double seconds, params double[] overtones)
    {
        double[] all = overtones.Length > 0 ? overtones : [1, 2.76, 5.4];
        return Make(seconds, t => all.Select((overtone, i) =>
            Math.Sin(2 * Math.PI * hertz * overtone * t) * Fade(t, 0.001, seconds / (1 + 0.9 * i)) / (1 + 1.2 * i)).Sum());
    }

    /// <summary>A plucked string, after Karplus and Strong: the corner into which a finger has pulled it goes round and softens.</summary>
    public static Sound Pluck(double hertz, double seconds, double softness = 0.5)
    {
        const double Finger = 0.2; // of the string's length; noise in its place would hiss
        var wire = new double[(int)(Sound.Rate / hertz)];
        for (int i = 0; i < wire.Length; i++)
            wire[i] = i < Finger * wire.Length ? 1 - Finger : -Finger;
        double loss = Math.Pow(0.001, 1 / (hertz * seconds));
        int at = 0;
        return Make(seconds, _ =>
        {
            double now = wire[at];
            int next = (at + 1) % wire.Length;
            wire[at] = loss * ((1 - softness) * now + softness * wire[next]);
            at = next;
            return now;
        });
    }

    /// <summary>Many small knocks at random, thinning out: embers, splinters, pebbles.</summary>
    public static Sound Crackle(double from, double to, double seconds, double perSecond, int seed = 5)
    {
        var random = new Random(seed);
        var sound = new Sound(Sound.Samples(seconds + 0.05));
        for (double t = 0; t < seconds; t += -Math.Log(1 - random.NextDouble()) / (perSecond * (1.05 - t / seconds)))
        {
            double hertz = from * Math.Pow(to / from, random.NextDouble());
            sound.Add(Tone(hertz, hertz * 0.8, 0.012 + 0.02 * random.NextDouble(), 0.0005, bite: 2, ratio: 1.7), t,
                -24 * t / seconds - 14 * random.NextDouble(), random.NextDouble() - 0.5);
        }
        return Normalise(sound);
    }

    /// <summary>Lays sounds over each other, each with its start in seconds and its level in decibels.</summary>
    public static Sound Mix(params (double At, double Decibels, Sound Sound)[] layers)
    {
        var mix = new Sound(layers.Max(layer => Sound.Samples(layer.At) + layer.Sound.Length));
        foreach (var (at, decibels, sound) in layers)
            mix.Add(sound, at, decibels);
        return Normalise(mix);
    }

    /// <summary>Puts a sound into a room, the echo at a level against the sound.</summary>
    public static Sound InRoom(this Sound dry, double seconds, double decibels)
    {
        Sound wet = new Reverb(seconds).Of(dry);
        return Normalise(new Sound(wet.Length).Add(dry).Add(wet, decibels: decibels));
    }

    /// <summary>Cuts the sound off there, after fading it out.</summary>
    public static Sound Until(this Sound sound, double seconds, double fade)
    {
        var cut = new Sound(Math.Min(sound.Length, Sound.Samples(seconds)));
        for (int i = 0; i < cut.Length; i++)
        {
            float way = Math.Min(1, (float)(cut.Length - i) / Sound.Samples(fade));
            cut.Left[i] = sound.Left[i] * way * way;
            cut.Right[i] = sound.Right[i] * way * way;
        }
        return cut;
    }

    public static Sound Darker(this Sound sound, double hertz) => Normalise(Filter.Apply(sound, () => Filter.LowPass(hertz)));

    public static Sound Normalise(Sound sound) => sound.Amplify(-Sound.Decibels(sound.Peak));

    public static double Hertz(string note) => Pitch.Hertz(Pitch.Key(note));

    private static double Fade(double t, double attack, double seconds) =>
        (t < attack ? 0.5 - 0.5 * Math.Cos(Math.PI * t / attack) : 1) * Math.Exp(-6.9 * Math.Max(0, t - attack) / seconds);

    private static Sound Make(double seconds, Func<double, double> sample)
    {
        var sound = new Sound(Sound.Samples(seconds));
        for (int i = 0; i < sound.Length; i++)
            sound.Left[i] = sound.Right[i] = (float)sample((double)i / Sound.Rate);
        return Normalise(sound);
    }
}
