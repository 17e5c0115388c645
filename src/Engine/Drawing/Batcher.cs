/*
 * Turns meshes into triangles in shared arrays and replays them as OpenGL draw calls. Draw,
 * PushMask and PopMask move corners to pixels straight away and record steps, each with a texture,
 * a mask depth and a range of indices; the card gets nothing before Flush. Flush uploads both
 * arrays, runs the steps in recorded order and empties them, and may come several times a frame.
 * Masks nest by counting in the stencil buffer: PushMask raises the covered pixels by one, and
 * PopMask lowers them with the same mesh. All state is static and without locks, so calls belong
 * on the thread that draws.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Quellmoor.Engine;

/// <summary>
/// Gathers a whole frame: corners are placed here, go to the graphics card in one piece and are drawn in as few calls as textures
/// and masks allow.
/// </summary>
public static unsafe class Batcher
{
    private const string VertexCode = """
        uniform vec4 screen;   // pixels to the range of the card: scale, then offset
        in vec2 position; in vec2 uv; in vec4 light; in vec4 dark;
        out vec2 at; out vec4 bright; out vec4 lift;
        void main() { gl_Position = vec4(position * screen.xy + screen.zw, 0, 1); at = uv; bright = light; lift = dark; }
        """;

    /// <summary>
    /// Texels are premultiplied: an opaque white one gives the light colour, an opaque black one
    /// the dark colour, those between a blend. The alpha of the dark colour isn't opacity but the
    /// share of grey.
    /// </summary>
    private const string FragmentCode = """
        uniform sampler2D picture;
        in vec2 at; in vec4 bright; in vec4 lift;
        out vec4 color;
        void main() {
            vec4 t = texture(picture, at);
            vec3 rgb = t.rgb * bright.rgb + (t.a - t.rgb) * lift.rgb;
            rgb = mix(rgb, vec3(dot(rgb, vec3(.299, .587, .114))), lift.a);
            color = vec4(rgb, t.a * bright.a);
        }
        """;

    /// <summary>
    /// A discarded pixel leaves the stencil as it was, so only the half opaque part of the picture
    /// counts.
    /// </summary>
    private const string MaskCode = """
        uniform sampler2D picture;
        in vec2 at; in vec4 bright; in vec4 lift;
        out vec4 color;
        void main() { if (texture(picture, at).a * bright.a < .5) discard; color = vec4(0); }
        """;

    private enum Kind
    {
        Draw,
        MaskOn,
        MaskOff,
    }

    /// <summary>
    /// Start and Count are in indices, not bytes. For a mask step, Mask is the depth that pixels
    /// must have before it changes them.
    /// </summary>
    private record struct Step(Kind Kind, Texture Texture, int Mask, int Start, int Count);

    private static readonly List<Step> steps = [];
    /// <summary>
    /// PopMask draws the mesh a second time, so its shape must stay the same while the mask is
    /// open.
    /// </summary>
    private static readonly Stack<(Mesh Mesh, Matrix3x2 Place)> masks = new();
    private static Vertex[] vertices = new Vertex[4096];
    private static int[] indices = new int[8192];
    private static int vertexCount;
    private static int indexCount;

    private static Shader? common;
    private static Shader? masking;
    private static uint vertexArray, vertexBuffer, indexBuffer;

    /// <summary>Draw calls of the last frame.</summary>
    public static int DrawCalls { get; private set; }

    /// <summary>Draws a mesh; the tint multiplies its light colours.</summary>
    public static void Draw(Mesh mesh, in Matrix3x2 place, Color tint, Material? material = null)
    {
        if (!Graphics.IsReady || mesh.Runs.Count == 0)
            return;
        if (material is not null)
            tint *= material.Tint;
        if (tint.A <= 0)
            return;
        // Taken before AddVertices moves the count on: the mesh's indices are shifted by it.
        var first = vertexCount;
        AddVertices(mesh.Vertices, place, tint, material);
        // With no mask open both cases give 0, which is drawing without a test.
        AddIndices(mesh, first, Kind.Draw, material is { IsOutsideMask: true } ? -masks.Count : masks.Count);
    }

    /// <summary>Lets what follows be seen only where this mesh is at least half opaque.</summary>
    public static void PushMask(Mesh mesh, in Matrix3x2 place)
    {
        // Recorded before the push, so that masks.Count is still the depth outside the new mask.
        AddMask(mesh, place, Kind.MaskOn);
        masks.Push((mesh, place));
    }

    /// <summary>
    /// Needs a PushMask before it: the stack throws when it is empty.
    /// </summary>
    public static void PopMask()
    {
        var (mesh, place) = masks.Pop();
        AddMask(mesh, place, Kind.MaskOff);
    }

    /// <summary>Sends everything gathered so far to the present target, which shows this part of the plane, in pixels.</summary>
    internal static void Flush(Rect seen)
    {
        if (steps.Count == 0)
            return;
        var start = Stopwatch.GetTimestamp();
        Prepare();
        // Screens are counted from below on the card as here.
        var (scale, corner) = (new Vector2(2) / seen.Size, -Vector2.One - 2 * seen.Min / seen.Size);
        // Maps the seen part to -1 to 1. With 800 pixels from 0 the scale is 0.0025 and the offset
        // -1, so 400 lands at 0 and 800 at 1.
        common!.Set("screen", scale.X, scale.Y, corner.X, corner.Y);
        masking!.Set("screen", scale.X, scale.Y, corner.X, corner.Y);
        // Comes before the uploads, because the binding of the index buffer belongs to the bound
        // vertex array.
        Gl.BindVertexArray(vertexArray);
        Upload(Gl.ArrayBuffer, vertexBuffer, vertices, vertexCount);
        Upload(Gl.ElementArrayBuffer, indexBuffer, indices, indexCount);
        Gl.Enable(Gl.Blend);
        // Fits premultiplied colours; where alpha is 0 the target stays whole and the colour is
        // added to it.
        Gl.BlendFunc(Gl.One, Gl.OneMinusSrcAlpha);
        Gl.ActiveTexture(Gl.Texture0);
        foreach (ref readonly var step in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(steps))
            Run(step);
        Gl.Disable(Gl.StencilTest);
        DrawCalls += steps.Count;
        // The masks stay on their stack, for a later PopMask still needs them.
        steps.Clear();
        vertexCount = 0;
        indexCount = 0;
        Graphics.CountDriverTime(start);
    }

    internal static void BeginFrame() => DrawCalls = 0;

    private static void Run(in Step step)
    {
        // A texture may be destroyed between recording and flushing.
        if (step.Texture.IsDestroyed)
            return;
        step.Texture.Bind();
        if (step.Kind == Kind.Draw)
        {
            // With two masks open, -2 tests for depth 1: inside the outer mask, but not in the
            // inner one, where the depth is 2.
            common!.Use();
            // A negative number: outside the innermost mask, but inside those round it.
            if (step.Mask == 0)
                Gl.Disable(Gl.StencilTest);
            else
                TestStencil(step.Mask < 0 ? -step.Mask - 1 : step.Mask, Gl.Keep);
        }
        else
        {
            masking!.Use();
            TestStencil(step.Mask, step.Kind == Kind.MaskOn ? Gl.Increment : Gl.Decrement);
            // Mask steps change the stencil alone; colours are switched on again after the call.
            Gl.ColorMask(0, 0, 0, 0);
        }
        Gl.DrawElements(Gl.Triangles, step.Count, Gl.UnsignedInt, step.Start * sizeof(int));
        if (step.Kind != Kind.Draw)
            Gl.ColorMask(1, 1, 1, 1);
    }

    private static void TestStencil(int depth, int whenPassed)
    {
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Equal, depth, 0xFF);
        Gl.StencilOp(Gl.Keep, Gl.Keep, whenPassed);
    }

    private static void AddMask(Mesh mesh, in Matrix3x2 place, Kind kind)
    {
        if (!Graphics.IsReady)
            return;
        var first = vertexCount;
        AddVertices(mesh.Vertices, place, Color.White, null);
        // The first mask tests for 0 and raises to 1. Its end comes after the pop, so 0 + 1 tests
        // for 1 and lowers to 0. Overlapping triangles count once, as a changed pixel fails the
        // test.
        AddIndices(mesh, first, kind, kind == Kind.MaskOn ? masks.Count : masks.Count + 1);
    }

    private static void AddVertices(ReadOnlySpan<Vertex> corners, in Matrix3x2 place, Color tint, Material? material)
    {
        Mesh.Grow(ref vertices, vertexCount + corners.Length);
        var offset = material?.TextureOffset ?? default;
        var byX = Vector128.Create(place.M11, place.M12, 0, 0);
        var byY = Vector128.Create(place.M21, place.M22, 0, 0);
        var moved = Vector128.Create(place.M31, place.M32, offset.X, offset.Y);
        // As integers, -1 has all bits set: the mask clears the position and keeps the texture
        // coordinates.
        var uvOnly = Vector128.Create(0, 0, -1, -1).AsSingle();
        fixed (Vertex* source = corners, all = vertices)
        {
            var start = all + vertexCount;
            var target = start;
            for (var corner = source; corner < source + corners.Length; corner++, target++)
            {
                var uv = Vector128.Load((float*)corner) & uvOnly;
                // Position and texture coordinates are done together. With scale 2 and a shift of
                // 10, 20 the corner 3, 4 goes to 16, 28, while the coordinates only get the
                // material's offset.
                var placed = byX * corner->Position.X + byY * corner->Position.Y + moved + uv;
                placed.Store((float*)target);
                *ColorsOf(target) = *ColorsOf(corner);
            }
            if (material is not null || tint != Color.White)
                Colour(start, target, tint, material);
        }
        vertexCount += corners.Length;
    }

    /// <summary>
    /// Gives corners their colours, which are premultiplied: alpha goes into every channel of both, and additive ones have none at the end.
    /// </summary>
    private static void Colour(Vertex* first, Vertex* end, Color tint, Material? material)
    {
        var light = tint.Premultiplied();
        var lift = 0u;
        if (material is not null)
        {
            var dark = material.Dark;
            lift = Color.Pack(dark.R * tint.A, dark.G * tint.A, dark.B * tint.A, material.Greyness);
            if (material.IsAdditive)
                light &= 0xFFFFFF;
        }
        // The low four bytes scale the light colour, the high four the dark one. The last factor
        // is 1, so that fading leaves the greyness alone.
        var factors = Widen(light | (ulong)Color.Pack(tint.A, tint.A, tint.A, 1) << 32);
        var added = Widen((ulong)lift << 32);
        var most = Vector128.Create((ushort)255);
        for (var corner = first; corner < end; corner++)
        {
            // Eight channels at once, each as a share of 255 and rounded.
            var colors = Widen(*ColorsOf(corner)) * factors + Vector128.Create((ushort)128);
            // Divides by 255 without a division: 255 * 128 + 128 is 32768, and (32768 + 128) >> 8
            // is 128. The largest sum, 65407, still fits 16 bits. The limit is needed since Narrow
            // drops the high byte: 260 would become 4.
            colors = Vector128.Min((colors + (colors >> 8) >> 8) + added, most);
            *ColorsOf(corner) = Vector128.Narrow(colors, colors).AsUInt64().ToScalar();
        }
    }

    /// <summary>Light and dark lie side by side behind position and texture.</summary>
    private static ulong* ColorsOf(Vertex* corner) => (ulong*)((float*)corner + 4);

    private static Vector128<ushort> Widen(ulong bytes) => Vector128.WidenLower(Vector128.CreateScalar(bytes).AsByte());

    private static void AddIndices(Mesh mesh, int firstVertex, Kind kind, int mask)
    {
        var source = mesh.Indices;
        Mesh.Grow(ref indices, indexCount + source.Length);
        var target = indices.AsSpan(indexCount, source.Length);
        var i = 0;
        // Four indices at a time; of ten, the last two are left to the loop below.
        for (; i <= source.Length - Vector128<int>.Count; i += Vector128<int>.Count)
            (Vector128.Create(source[i..]) + Vector128.Create(firstVertex)).CopyTo(target[i..]);
        for (; i < source.Length; i++)
            target[i] = firstVertex + source[i];
        for (var run = 0; run < mesh.Runs.Count; run++)
        {
            var (texture, start, count) = mesh.Runs[run];
            AddStep(new Step(kind, texture, mask, indexCount + start, count));
        }
        // Moved on only now, because the runs above count from the mesh's first index.
        indexCount += source.Length;
    }

    private static void AddStep(Step step)
    {
        // Only the last step is looked at, since drawing order decides what covers what. Indices 0
        // to 5 and a following run of 12 from 6 become one call of 18. Mask steps stay single.
        if (steps.Count > 0 && steps[^1] is var last && step.Kind == Kind.Draw && last.Kind == Kind.Draw &&
            last.Texture == step.Texture && last.Mask == step.Mask && last.Start + last.Count == step.Start)
            steps[^1] = last with { Count = last.Count + step.Count };
        else
            steps.Add(step);
    }

    private static void Prepare()
    {
        // The shaders and buffers are made once, at the first Flush that has steps.
        if (common is not null)
            return;
        common = new Shader(VertexCode, FragmentCode);
        masking = new Shader(VertexCode, MaskCode);
        fixed (uint* it = &vertexArray)
            Gl.GenVertexArrays(1, it);
        fixed (uint* it = &vertexBuffer)
            Gl.GenBuffers(1, it);
        fixed (uint* it = &indexBuffer)
            Gl.GenBuffers(1, it);
        Gl.BindVertexArray(vertexArray);
        Gl.BindBuffer(Gl.ArrayBuffer, vertexBuffer);
        // A corner is 24 bytes: two floats, two floats and twice four bytes, which the 1 turns
        // into 0 to 1. The vertex array remembers this layout for later flushes.
        Gl.VertexAttribPointer(0, 2, Gl.Float, 0, sizeof(Vertex), 0);
        Gl.VertexAttribPointer(1, 2, Gl.Float, 0, sizeof(Vertex), 8);
        Gl.VertexAttribPointer(2, 4, Gl.UnsignedByte, 1, sizeof(Vertex), 16);
        Gl.VertexAttribPointer(3, 4, Gl.UnsignedByte, 1, sizeof(Vertex), 20);
        for (var i = 0u; i < 4; i++)
            Gl.EnableVertexAttribArray(i);
    }

    /// <summary>
    /// Sends the filled part of the array only, and replaces what the buffer held.
    /// </summary>
    private static void Upload<T>(int kind, uint buffer, T[] items, int count) where T : unmanaged
    {
        Gl.BindBuffer(kind, buffer);
        fixed (T* first = items)
            Gl.BufferData(kind, count * sizeof(T), first, Gl.StreamDraw);
    }
}
