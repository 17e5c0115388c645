/*
 * Shows a byte range of an open file as a read-only stream; each stream keeps its own position and
 * reads at an absolute offset, so several over one handle do not disturb each other, and disposing
 * one leaves the handle open.
 */
using Microsoft.Win32.SafeHandles;

namespace Quellmoor.Engine;

/// <summary>A piece of an open file as a stream of its own, so that several can be read at once.</summary>
internal sealed class FilePart(SafeFileHandle file, long start, long length) : Stream
{
    public override bool CanRead => true;

    public override bool CanSeek => true;

    public override bool CanWrite => false;

    public override long Length => length;

    public override long Position { get; set; }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        // The buffer's length as upper bound makes the cast fit; with length 10 and Position 8, a
        // buffer of 16 gets at most 2 bytes.
        var left = (int)Math.Clamp(length - Position, 0, buffer.Length);
        var count = RandomAccess.Read(file, buffer[..left], start + Position);
        Position += count;
        return count;
    }

    public override long Seek(long offset, SeekOrigin origin) => Position = origin switch
    {
        SeekOrigin.Current => Position + offset,
        SeekOrigin.End => length + offset,
        _ => offset,
    };

    public override void Flush() { }

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
