using System.Numerics;
using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>The one corner format of characters, panels, glyphs and effects.</summary>
/// <param name="Position">In the space of the mesh.</param>
/// <param name="Uv">0 to 1 over the texture, from its upper left.</param>
/// <param name="Light">Multiplies the picture; premultiplied. Alpha 0 with colour adds light.</param>
/// <param name="Dark">Lifts the dark end of the picture; its alpha is the greyness.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Light, uint Dark = 0);
