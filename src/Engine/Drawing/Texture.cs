using System.Diagnostics;
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A picture on the graphics card; without a window only its size.</summary>
public sealed unsafe class Texture : ILiving
{
    /// <summary>What <see cref="Eighths"/> says of a picture that has all its pixels.</summary>
    internal const int Whole = 8;

    /// <summary>Smaller than a quarter of its width, neighbours in an atlas would flow into each other.</summary>
    internal const int FewestEighths = 2;

    /// <summary>Drawn in place of what has no pixels yet.</summary>
    private static readonly Texture clear = new("clear", 1, 1) { Source = new PlainSource([0, 0, 0, 0]) };

    private readonly int wrap;
    private uint handle;
    private bool needsSmallerVersions;

    public Texture(string name, int width, int height, bool repeats = false)
    {
        Name = name;
        Width = width;
        Height = height;
        wrap = repeats ? Gl.Repeat : Gl.ClampToEdge;
    }

    /// <summary>Nothing but white: for boxes without a picture.</summary>
    public static Texture White { get; } = new("white", 1, 1) { Source = new PlainSource([255, 255, 255, 255]) };

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Who is asked for the pixels when the texture is drawn without having any.</summary>
    internal PictureSource? Source { get; set; }

    internal bool HasPixels { get; private set; }

    /// <summary>How finely its pictures are drawn.</summary>
    internal float PixelsPerUnit { get; set; } = float.MaxValue;

    /// <summary>How much larger than drawn something of it was shown at most.</summary>
    internal float Zoom { get; private set; } = 1;

    /// <summary>How many eighths of its width and height the pixels have that it holds.</summary>
    internal int Eighths { get; private set; } = Whole;

    /// <summary>Whether it was drawn when the world was last seen.</summary>
    internal bool IsOfWorld { get; set; }

    /// <summary>When it was last drawn, by <see cref="Clock.Now"/>.</summary>
    internal double LastUse { get; private set; }

    private int StoredWidth => Width * Eighths / Whole;

    private int StoredHeight => Height * Eighths / Whole;

    /// <summary>Writes premultiplied RGBA bytes, rows from the top.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (!Graphics.IsReady || IsDestroyed)
            return;
        // It waits until nothing is drawn with the old ones any more.
        var start = Stopwatch.GetTimestamp();
        Create();
        fixed (byte* first = pixels)
            Gl.TexSubImage2D(Gl.Texture2D, 0, x, y, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        Graphics.CountDriverTime(start);
        HasPixels = true;
        needsSmallerVersions = true;
    }

    /// <summary>Takes all pixels from something of the same size that was just drawn.</summary>
    internal void Copy(RenderTarget drawn)
    {
        Create();
        uint frame;
        Gl.GenFramebuffers(1, &frame);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, handle, 0);
        drawn.ReadFrom();
        // The card counts rows from below.
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, Height, Width, 0, Gl.ColorBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.DeleteFramebuffers(1, &frame);
        HasPixels = true;
        needsSmallerVersions = true;
    }

    /// <summary>Takes all pixels anew, or those of a picture with so many eighths of the width and height.</summary>
    internal void WriteWhole(ReadOnlySpan<byte> pixels, int eighths)
    {
        Forget();
        Eighths = eighths;
        Write(0, 0, StoredWidth, StoredHeight, pixels);
    }

    /// <summary>Reads the pixels of a part as <see cref="Write"/> takes them; without a window they are clear.</summary>
    public byte[] Read(int x, int y, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        if (!Graphics.IsReady || IsDestroyed)
            return pixels;
        var loadsAtOnce = Sprites.LoadAtOnce;
        Sprites.LoadAtOnce = true;
        if (Eighths < Whole)
            Source?.Want(this);
        Bind();
        Sprites.LoadAtOnce = loadsAtOnce;
        if (!HasPixels)
            return pixels;
        uint frame;
        Gl.GenFramebuffers(1, &frame);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);
        Gl.FramebufferTexture2D(Gl.ReadFramebuffer, Gl.ColorAttachment0, Gl.Texture2D, handle, 0);
        fixed (byte* first = pixels)
            Gl.ReadPixels(x, y, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, 0);
        Gl.DeleteFramebuffers(1, &frame);
        return pixels;
    }

    /// <summary>Writes the whole picture as a PNG file.</summary>
    public byte[] ToPng() => PictureData.EncodePng(Width, Height, Read(0, 0, Width, Height));

    public void Destroy()
    {
        Forget();
        IsDestroyed = true;
    }

    /// <summary>Gives the pixels back; the source can bring them again.</summary>
    internal void Forget()
    {
        HasPixels = false;
        Eighths = Whole;
        if (handle == 0)
            return;
        fixed (uint* it = &handle)
            Gl.DeleteTextures(1, it);
        handle = 0;
    }

    /// <summary>Notes how large it is shown: what is larger needs more of the pixels.</summary>
    internal void ShowAt(float zoom)
    {
        if (zoom <= Zoom)
            return;
        Zoom = zoom;
        if (HasPixels)
            Source?.Refine(this);
    }

    /// <summary>Asks for the pixels before it is drawn; false while they are on their way.</summary>
    internal bool Prepare()
    {
        LastUse = Clock.Now;
        if (HasPixels || !Graphics.IsReady || Source is null)
            return true;
        Source.Want(this);
        return HasPixels;
    }

    internal void Bind()
    {
        Prepare();
        if (!HasPixels)
        {
            // A large page takes no memory until it is decoded.
            clear.Bind();
            return;
        }
        Create();
        if (!needsSmallerVersions)
            return;
        Gl.GenerateMipmap(Gl.Texture2D);
        needsSmallerVersions = false;
    }

    private void Create()
    {
        if (handle != 0)
        {
            Gl.BindTexture(Gl.Texture2D, handle);
            return;
        }
        fixed (uint* it = &handle)
            Gl.GenTextures(1, it);
        Gl.BindTexture(Gl.Texture2D, handle);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmapLinear);
        Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, wrap);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, wrap);
        Gl.TexParameter(Gl.Texture2D, Gl.MaxLevel, BitOperations.Log2((uint)(Eighths / FewestEighths)));
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, StoredWidth, StoredHeight, 0, Gl.Rgba, Gl.UnsignedByte, null);
        needsSmallerVersions = true;
    }

    private sealed class PlainSource(byte[] pixel) : PictureSource
    {
        public override void Want(Texture texture) => texture.Write(0, 0, 1, 1, pixel);
    }
}

/// <summary>Brings the pixels of textures that are drawn.</summary>
internal abstract class PictureSource
{
    public abstract void Want(Texture texture);

    /// <summary>Brings more of them where it has fewer than it needs now.</summary>
    public virtual void Refine(Texture texture) { }
}
