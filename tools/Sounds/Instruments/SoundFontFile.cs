/*
 * Takes four chunks out of a RIFF file in memory and writes a new file around the decoded samples.
 * Open leads: Find locates the chunks, DecodeAll cuts out each stream by the offsets in the
 * headers, PlaceSamples overwrites those offsets, and Assemble writes the result to a stream.
 * Decoding must come first, since the old offsets are gone once PlaceSamples has run. PlaceSamples
 * and Assemble must space the samples alike, or the headers point at the wrong sound.
 */
using System.Buffers.Binary;
using System.Text;
using MeltySynth;
using NVorbis;

namespace Quellmoor.Sounds;

/// <summary>
/// Opens an SF3 file (a SoundFont whose samples are Ogg Vorbis streams) for a player that only knows SF2:
/// the samples are decoded and the file is put together again in memory.
/// </summary>
public static class SoundFontFile
{
    private const int SampleHeaderSize = 46;
    /// <summary>
    /// Counted in 16-bit samples, so 92 bytes; the header size above is in bytes and has nothing to
    /// do with it.
    /// </summary>
    private const int SilenceBetweenSamples = 46;
    private const ushort VorbisFlag = 0x10;

    public static SoundFont Open(string path)
    {
        byte[] file = File.ReadAllBytes(path);
        Range info = Find(file, "INFO"), samples = Find(file, "smpl"), presets = Find(file, "pdta"), headers = Find(file, "shdr");

        byte[] newHeaders = file[headers];
        short[][] decoded = DecodeAll(file.AsMemory(samples), newHeaders);
        PlaceSamples(newHeaders, decoded);
        // shdr lies inside pdta, so this must happen before file[presets] is cut out below: a
        // range of an array is a copy and would keep the old offsets.
        newHeaders.CopyTo(file.AsSpan(headers));

        return new SoundFont(Assemble(file[info], decoded, file[presets]));
    }

    private static short[][] DecodeAll(ReadOnlyMemory<byte> samples, byte[] headers)
    {
        var decoded = new short[headers.Length / SampleHeaderSize - 1][]; // the last header only marks the end
        // Each stream fills only its own slot, so the threads need no lock and the order of the
        // headers is kept.
        Parallel.For(0, decoded.Length, i =>
        {
            Span<byte> header = headers.AsSpan(i * SampleHeaderSize, SampleHeaderSize);
            int start = BinaryPrimitives.ReadInt32LittleEndian(header[20..]);
            int end = BinaryPrimitives.ReadInt32LittleEndian(header[24..]);
            decoded[i] = DecodeVorbis(samples[start..end]);
        });
        return decoded;
    }

    private static short[] DecodeVorbis(ReadOnlyMemory<byte> stream)
    {
        using var reader = new VorbisReader(new MemoryStream(stream.ToArray()));
        var floats = new float[reader.TotalSamples * reader.Channels];
        int count = 0;
        // A read may bring fewer values than asked for, so each goes on where the last one
        // stopped.
        while (reader.ReadSamples(floats.AsSpan(count)) is > 0 and var read)
            count += read;
        // Decoded peaks can pass full scale: 1.2 would give 39320, which the clamp holds at 32767
        // before the cast.
        return Array.ConvertAll(floats, x => (short)Math.Clamp(MathF.Round(x * 32767), short.MinValue, short.MaxValue));
    }

    /// <summary>SF3 counts loops from the start of their sample; SF2 counts everything from the start of the sample data.</summary>
    private static void PlaceSamples(byte[] headers, short[][] decoded)
    {
        // Counted in samples, not bytes: after a first sample of 1000 the second starts at 1046,
        // and its loop start of 200 becomes 1246.
        int position = 0;
        for (int i = 0; i < decoded.Length; i++)
        {
            Span<byte> header = headers.AsSpan(i * SampleHeaderSize, SampleHeaderSize);
            int loopStart = BinaryPrimitives.ReadInt32LittleEndian(header[28..]);
            int loopEnd = BinaryPrimitives.ReadInt32LittleEndian(header[32..]);
            ushort type = BinaryPrimitives.ReadUInt16LittleEndian(header[44..]);
            BinaryPrimitives.WriteInt32LittleEndian(header[20..], position);
            BinaryPrimitives.WriteInt32LittleEndian(header[24..], position + decoded[i].Length);
            BinaryPrimitives.WriteInt32LittleEndian(header[28..], position + loopStart);
            BinaryPrimitives.WriteInt32LittleEndian(header[32..], position + loopEnd);
            BinaryPrimitives.WriteUInt16LittleEndian(header[44..], (ushort)(type & ~VorbisFlag));
            position += decoded[i].Length + SilenceBetweenSamples;
        }
    }

    private static MemoryStream Assemble(byte[] info, short[][] decoded, byte[] presets)
    {
        int sampleBytes = decoded.Sum(s => (s.Length + SilenceBetweenSamples) * sizeof(short));
        var result = new MemoryStream(info.Length + sampleBytes + presets.Length + 64);
        var writer = new BinaryWriter(result);
        void Tag(string tag) => writer.Write(Encoding.ASCII.GetBytes(tag));

        // A size leaves out its own tag and length. The 12 stands for sdta, smpl and the size of
        // smpl; info and presets already begin with their list type, as Find returns them.
        Tag("RIFF"); writer.Write(4 + 8 + info.Length + 8 + 12 + sampleBytes + 8 + presets.Length); Tag("sfbk");
        Tag("LIST"); writer.Write(info.Length); writer.Write(info);
        Tag("LIST"); writer.Write(12 + sampleBytes); Tag("sdta"); Tag("smpl"); writer.Write(sampleBytes);
        foreach (short[] sample in decoded)
        {
            writer.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes<short>(sample));
            writer.Write(new byte[SilenceBetweenSamples * sizeof(short)]);
        }
        Tag("LIST"); writer.Write(presets.Length); writer.Write(presets);
        result.Position = 0;
        return result;
    }

    /// <summary>Where a chunk's content lies; for a LIST, from its type on.</summary>
    private static Range Find(byte[] file, string wanted)
    {
        int at = 12;
        while (true)
        {
            string id = Encoding.ASCII.GetString(file, at, 4), type = Encoding.ASCII.GetString(file, at + 8, 4);
            int size = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at + 4));
            if (id == wanted || id == "LIST" && type == wanted)
                return (at + 8)..(at + 8 + size);
            // Goes 12 bytes on to enter a list that holds the wanted chunk, otherwise past the
            // whole chunk. There is no result for a chunk that is missing: the walk runs off the
            // end of the array and throws.
            at += id == "LIST" && Holds(type, wanted) ? 12 : 8 + size;
            if (file[at] == 0)
                at++; // chunks of odd length should be padded, but not every writer does it
        }
    }

    private static bool Holds(string list, string chunk) =>
        list == "sdta" && chunk == "smpl" || list == "pdta" && chunk == "shdr";
}
