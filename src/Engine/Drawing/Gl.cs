/*
 * Gives the engine's drawing code direct access to the graphics driver: numeric constants to pass
 * as arguments, and unmanaged function pointers to call. The pointers are looked up by name
 * through SDL while the class is initialised, at the latest when one of them is first used, and
 * stay fixed afterwards. One missing function therefore fails the whole class, not just the call
 * that needs it. The constants are built into their users at compile time and trigger no lookup.
 * Calls act on whatever is bound or enabled at that moment, so callers such as RenderTarget,
 * ScreenPass and Shader must bind first and act second.
 */
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>The functions of OpenGL 3.3 that the engine uses. Touch this class only after a context exists.</summary>
internal static unsafe class Gl
{
    /// <summary>
    /// The two bits can be joined for one Clear: 0x4000 | 0x400 = 0x4400 empties colour and stencil
    /// together.
    /// </summary>
    public const int Triangles = 0x4, ColorBit = 0x4000, StencilBit = 0x400;
    public const int Blend = 0xBE2, StencilTest = 0xB90, ScissorTest = 0xC11;
    /// <summary>
    /// Passed to BlendFunc in this order they suit premultiplied colours: the source is added whole
    /// and the target keeps 1 - alpha, so alpha 0.25 leaves 0.75 of what was there.
    /// </summary>
    public const int One = 1, OneMinusSrcAlpha = 0x303;
    /// <summary>
    /// Rgba8 is how the card stores a texture; Rgba with UnsignedByte describes the caller's
    /// pixels, four bytes each. TexImage2D takes both.
    /// </summary>
    public const int Texture2D = 0xDE1, Texture0 = 0x84C0, Rgba = 0x1908, Rgba8 = 0x8058, UnsignedByte = 0x1401;
    /// <summary>
    /// MinFilter with LinearMipmapLinear needs a full set of smaller versions, otherwise the
    /// texture is incomplete and does not sample properly; RenderTarget generates them straight
    /// after allocating.
    /// </summary>
    public const int MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, MaxLevel = 0x813D;
    public const int Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901;
    public const int ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StreamDraw = 0x88E0, StaticDraw = 0x88E4;
    /// <summary>
    /// UnsignedInt fits the 32-bit indices that Mesh keeps; another index width needs another
    /// constant in DrawElements.
    /// </summary>
    public const int Float = 0x1406, UnsignedInt = 0x1405;
    public const int VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82;
    /// <summary>
    /// Binding to Framebuffer sets both the reading and the drawing side; the Read and Draw
    /// variants set one and leave the other.
    /// </summary>
    public const int Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    public const int ColorAttachment0 = 0x8CE0, DepthStencilAttachment = 0x821A, Depth24Stencil8 = 0x88F0;
    /// <summary>
    /// Increment and Decrement stop at the ends of the range instead of wrapping: with 8 stencil
    /// bits, 255 stays 255 and 0 stays 0.
    /// </summary>
    public const int Equal = 0x202, Always = 0x207, Keep = 0x1E00, Increment = 0x1E02, Decrement = 0x1E03;
    public const int Renderer = 0x1F01, Version = 0x1F02;

    /// <summary>
    /// The compiler cannot check these types against the driver. A parameter of the wrong number,
    /// order or size still compiles and breaks the call at run time, so change a signature only
    /// together with its name in Find.
    /// </summary>
    public static readonly delegate* unmanaged<int, void> Enable = (delegate* unmanaged<int, void>)Find("glEnable");
    public static readonly delegate* unmanaged<int, void> Disable = (delegate* unmanaged<int, void>)Find("glDisable");
    public static readonly delegate* unmanaged<int, int, void> BlendFunc = (delegate* unmanaged<int, int, void>)Find("glBlendFunc");
    public static readonly delegate* unmanaged<int, int, int, int, void> Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
    public static readonly delegate* unmanaged<int, int, int, int, void> Scissor = (delegate* unmanaged<int, int, int, int, void>)Find("glScissor");
    public static readonly delegate* unmanaged<float, float, float, float, void> ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
    /// <summary>
    /// Clearing obeys the scissor rectangle and the colour mask, so leftover state from earlier
    /// drawing can limit what is emptied.
    /// </summary>
    public static readonly delegate* unmanaged<int, void> Clear = (delegate* unmanaged<int, void>)Find("glClear");
    public static readonly delegate* unmanaged<void> Finish = (delegate* unmanaged<void>)Find("glFinish");
    /// <summary>
    /// The result is zero-terminated text owned by the driver; read it, but do not free it.
    /// </summary>
    public static readonly delegate* unmanaged<int, byte*> GetString = (delegate* unmanaged<int, byte*>)Find("glGetString");
    /// <summary>
    /// Rows arrive from the bottom up, and the caller's buffer must hold them all: 4 x 2 pixels of
    /// Rgba and UnsignedByte need 32 bytes.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, byte*, void> ReadPixels = (delegate* unmanaged<int, int, int, int, int, int, byte*, void>)Find("glReadPixels");
    /// <summary>
    /// OpenGL's booleans are one byte wide, hence byte instead of bool; 0 blocks a channel and 1
    /// lets it through.
    /// </summary>
    public static readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask");
    public static readonly delegate* unmanaged<int, int, uint, void> StencilFunc = (delegate* unmanaged<int, int, uint, void>)Find("glStencilFunc");
    /// <summary>
    /// The three actions are for a failed stencil test, a passed stencil but failed depth test, and
    /// both passed, in that order.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, void> StencilOp = (delegate* unmanaged<int, int, int, void>)Find("glStencilOp");

    public static readonly delegate* unmanaged<int, uint*, void> GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
    public static readonly delegate* unmanaged<int, uint, void> BindTexture = (delegate* unmanaged<int, uint, void>)Find("glBindTexture");
    public static readonly delegate* unmanaged<int, void> ActiveTexture = (delegate* unmanaged<int, void>)Find("glActiveTexture");
    public static readonly delegate* unmanaged<int, int, int, void> TexParameter = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
    /// <summary>
    /// The numbers are target, level, stored format, width, height, border (which must be 0), pixel
    /// format and pixel type. Null pixels only reserve the memory, as RenderTarget does, and leave
    /// its contents undefined.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, byte*, void> TexImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, byte*, void>)Find("glTexImage2D");
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, byte*, void> TexSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, byte*, void>)Find("glTexSubImage2D");
    /// <summary>
    /// Works from the base level of the bound texture and must be repeated after that changes; this
    /// is why RenderTarget calls it again before blurred drawing.
    /// </summary>
    public static readonly delegate* unmanaged<int, void> GenerateMipmap = (delegate* unmanaged<int, void>)Find("glGenerateMipmap");

    public static readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
    public static readonly delegate* unmanaged<int, uint, void> BindBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindBuffer");
    /// <summary>
    /// The size is pointer-wide and counts bytes, not elements: six int indices are 24.
    /// </summary>
    public static readonly delegate* unmanaged<int, nint, void*, int, void> BufferData = (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData");
    public static readonly delegate* unmanaged<int, uint*, void> GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
    /// <summary>
    /// The core profile draws nothing without a bound vertex array, even if the shader reads no
    /// vertices; ScreenPass keeps an empty one for this.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
    public static readonly delegate* unmanaged<uint, void> EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
    /// <summary>
    /// Takes location, number of parts, type, whether to normalise, stride and byte offset. It
    /// remembers the buffer bound to ArrayBuffer at the time of the call, so bind that first.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, int, byte, int, nint, void> VertexAttribPointer = (delegate* unmanaged<uint, int, int, byte, int, nint, void>)Find("glVertexAttribPointer");
    /// <summary>
    /// The last argument is a byte offset into the bound index buffer: a run starting at index 6 of
    /// 32-bit indices starts at 24.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, nint, void> DrawElements = (delegate* unmanaged<int, int, int, nint, void>)Find("glDrawElements");
    public static readonly delegate* unmanaged<int, int, int, void> DrawArrays = (delegate* unmanaged<int, int, int, void>)Find("glDrawArrays");

    public static readonly delegate* unmanaged<int, uint> CreateShader = (delegate* unmanaged<int, uint>)Find("glCreateShader");
    public static readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource");
    public static readonly delegate* unmanaged<uint, void> CompileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader");
    public static readonly delegate* unmanaged<uint, int, int*, void> GetShader = (delegate* unmanaged<uint, int, int*, void>)Find("glGetShaderiv");
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog");
    public static readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)Find("glCreateProgram");
    public static readonly delegate* unmanaged<uint, uint, void> AttachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader");
    public static readonly delegate* unmanaged<uint, uint, byte*, void> BindAttribLocation = (delegate* unmanaged<uint, uint, byte*, void>)Find("glBindAttribLocation");
    public static readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram");
    public static readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
    /// <summary>
    /// Returns -1 for a name the linked program does not use; Uniform4 silently ignores that place.
    /// </summary>
    public static readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation");
    public static readonly delegate* unmanaged<int, float, float, float, float, void> Uniform4 = (delegate* unmanaged<int, float, float, float, float, void>)Find("glUniform4f");

    public static readonly delegate* unmanaged<int, uint*, void> GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
    public static readonly delegate* unmanaged<int, uint, void> BindFramebuffer = (delegate* unmanaged<int, uint, void>)Find("glBindFramebuffer");
    public static readonly delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture2D = (delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D");
    public static readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
    public static readonly delegate* unmanaged<int, uint, void> BindRenderbuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
    public static readonly delegate* unmanaged<int, int, int, int, void> RenderbufferStorage = (delegate* unmanaged<int, int, int, int, void>)Find("glRenderbufferStorage");
    public static readonly delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");
    /// <summary>
    /// Takes two opposite corners of the source, two of the target, then mask and filter. These are
    /// corners, not sizes: 10 wide from x = 5 is 5 and 15.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");

    /// <summary>
    /// Turns a missing function into an error that names it, instead of a later call through a null
    /// pointer. As it runs during class initialisation, callers see it wrapped in a
    /// TypeInitializationException, and every later use of the pointers fails again.
    /// </summary>
    private static nint Find(string name)
    {
        var function = SDL_GL_GetProcAddress(name);
        return function != 0 ? function : throw new NotSupportedException($"OpenGL has no {name}");
    }
}
