namespace Quellmoor.Engine;

/// <summary>Draws one picture over a whole area with a shader of its own: effects on the finished scene, blurred sides.</summary>
internal sealed unsafe class ScreenPass(string fragment)
{
    // One large triangle covers the screen without any corners in memory.
    private const string VertexCode = """
        out vec2 at;
        void main() { at = vec2(gl_VertexID == 1 ? 2 : 0, gl_VertexID == 2 ? 2 : 0); gl_Position = vec4(at * 2 - 1, 0, 1); }
        """;

    private const string Head = "uniform sampler2D picture; in vec2 at; out vec4 color;\n";

    private uint nothing;

    public Shader Shader => field ??= new Shader(VertexCode, Head + fragment);

    /// <summary>Draws over the present viewport, from the texture that is bound.</summary>
    public void Draw(bool blends = false)
    {
        if (nothing == 0)
        {
            fixed (uint* it = &nothing)
                Gl.GenVertexArrays(1, it);
        }
        Shader.Use();
        if (blends)
            Gl.Enable(Gl.Blend);
        else
            Gl.Disable(Gl.Blend);
        Gl.BindVertexArray(nothing);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }
}
