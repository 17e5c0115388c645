using NVorbis;
using OggVorbisEncoder;

namespace Quellmoor.Sounds;

/// <summary>Ogg Vorbis files that hold exactly the samples they were given, written and read back.</summary>
public static class OggFile
{
    public const int Block = 1024;

    /// <summary>Less saves 15 %, but leaves steps at the seams of loops.</summary>
    public const float Quality = 0.5f;

    /// <summary>The encoder never gives back its first samples, so it gets some to spare.</summary>
    private const int Before = Block;

    /// <summary>It bends the last samples of its input, so it also gets some to spare behind; the file ends before them.</summary>
    private const int After = 8 * Block;

    /// <param name="quality">0 to 1; 0.4 is about 128 kbit/s in stereo.</param>
    /// <param name="loop">The spare samples are the loop's own, from the other side of the seam; else they are silence.</param>
    public static void Write(string path, Sound sound, float quality, bool loop)
    {
        // Always stereo: this encoder's mono files cannot be read, and two equal channels cost next to nothing.
        float[][] channels = [WithSpare(sound.Left, loop), WithSpare(sound.Right, loop)];

        using FileStream file = File.Create(path);
        var info = VorbisInfo.InitVariableBitRate(channels.Length, Sound.Rate, quality);
        var ogg = new OggStream(serialNumber: 1); // fixed, so that the same sound makes the same file
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(ogg, file, force: true);

        ProcessingState encoder = ProcessingState.Create(info);
        for (int at = 0; !ogg.Finished; at += Block)
        {
            encoder.WriteData(channels, Block, at);
            while (!ogg.Finished && encoder.PacketOut(out OggPacket packet))
            {
                bool last = packet.GranulePosition >= sound.Length; // the position says how many samples are out by then
                ogg.PacketIn(last ? new OggPacket(packet.PacketData, true, sound.Length, packet.PacketNumber) : packet);
                Flush(ogg, file, force: last);
            }
        }
    }

    public static Sound Read(string path)
    {
        using var reader = new VorbisReader(path);
        var samples = new float[reader.TotalSamples * reader.Channels];
        int count = 0;
        while (reader.ReadSamples(samples.AsSpan(count)) is > 0 and var read)
            count += read;
        var sound = new Sound(count / reader.Channels);
        for (int i = 0; i < sound.Length; i++)
        {
            sound.Left[i] = samples[i * reader.Channels];
            sound.Right[i] = samples[(i + 1) * reader.Channels - 1];
        }
        return sound;
    }

    private static float[] WithSpare(float[] channel, bool loop)
    {
        var result = new float[Before + channel.Length + After];
        for (int i = 0; i < result.Length; i++)
        {
            int at = i - Before;
            if (loop)
                result[i] = channel[(at + channel.Length) % channel.Length];
            else if (at >= 0 && at < channel.Length)
                result[i] = channel[at];
        }
        return result;
    }

    private static void Flush(OggStream ogg, FileStream file, bool force)
    {
        while (ogg.PageOut(out OggPage page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
