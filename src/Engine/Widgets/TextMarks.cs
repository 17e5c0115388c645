namespace Quellmoor.Engine;

/// <summary>The pen, the selection and the line under a word that is still being composed.</summary>
internal sealed class TextMarks : Graphic
{
    private readonly List<(Rect Place, uint Color)> marks = [];

    public void Clear()
    {
        marks.Clear();
        MarkDirty();
    }

    /// <summary>Measured from the lower left corner.</summary>
    public void Add(Rect place, Color color) => marks.Add((place, color.Premultiplied()));

    protected override void Fill(Mesh mesh)
    {
        foreach (var (place, color) in marks)
            mesh.AddQuad(Texture.White, place, default, color);
    }
}
