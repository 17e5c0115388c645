/*
 * Compiles and links a vertex and a fragment source, then sets uniforms by name. Use remembers the
 * active program for all instances, so switching programs anywhere else would make it skip a
 * needed call.
 */
using System.Text;

namespace Quellmoor.Engine;

/// <summary>A compiled program for the graphics card with its four-part numbers by name.</summary>
internal sealed unsafe class Shader
{
    private const string Head = "#version 330 core\n";

    /// <summary>
    /// The index is the attribute location, so this order must match the vertex layout set up for
    /// drawing.
    /// </summary>
    private static readonly string[] inputs = ["position", "uv", "light", "dark"];
    private static Shader? inUse;

    private readonly uint program;
    private readonly Dictionary<string, int> uniforms = [];

    public Shader(string vertex, string fragment)
    {
        program = Gl.CreateProgram();
        Gl.AttachShader(program, Compile(Gl.VertexShader, vertex));
        Gl.AttachShader(program, Compile(Gl.FragmentShader, fragment));
        // Locations take effect only at linking, so they are bound before it; names a shader lacks
        // do no harm.
        for (var i = 0; i < inputs.Length; i++)
        {
            fixed (byte* name = Text(inputs[i]))
                Gl.BindAttribLocation(program, (uint)i, name);
        }
        Gl.LinkProgram(program);
    }

    public void Use()
    {
        if (inUse == this)
            return;
        inUse = this;
        Gl.UseProgram(program);
    }

    public void Set(string name, float x, float y = 0, float z = 0, float w = 0)
    {
        if (!uniforms.TryGetValue(name, out var place))
        {
            fixed (byte* text = Text(name))
                uniforms[name] = place = Gl.GetUniformLocation(program, text);
        }
        // Uniform4 writes to the program in use, so this one must be active first.
        Use();
        Gl.Uniform4(place, x, y, z, w);
    }

    /// <summary>
    /// OpenGL reads up to the zero byte, as no lengths are passed.
    /// </summary>
    private static byte[] Text(string text) => Encoding.ASCII.GetBytes(text + '\0');

    private static uint Compile(int kind, string source)
    {
        var shader = Gl.CreateShader(kind);
        // The version line must come first in the source.
        fixed (byte* text = Text(Head + source))
            Gl.ShaderSource(shader, 1, &text, null);
        Gl.CompileShader(shader);
        int isFine;
        Gl.GetShader(shader, Gl.CompileStatus, &isFine);
        if (isFine == 0)
        {
            var message = stackalloc byte[1024];
            int length;
            Gl.GetShaderInfoLog(shader, 1024, &length, message);
            throw new NotSupportedException(Encoding.ASCII.GetString(message, length));
        }
        return shader;
    }
}
