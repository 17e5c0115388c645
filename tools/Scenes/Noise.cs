namespace Quellmoor.Scenes;

/// <summary>Smooth noise that repeats, so that hills and road edges join at the edges of a layer.</summary>
public sealed class Noise(int seed)
{
    /// <summary>About -1 to 1. <paramref name="u"/> runs from 0 to 1 along the layer, <paramref name="row"/> picks another line.</summary>
    public float At(float u, int cells, float row, int octaves)
    {
        float sum = 0, weight = 1, total = 0;
        for (int i = 0; i < octaves; i++, weight /= 2, cells *= 2)
        {
            sum += weight * Value(u * cells, cells, (int)(row * 1000) + i * 17);
            total += weight;
        }
        return (sum / total - .5f) * 2;
    }

    float Value(float x, int period, int row)
    {
        int cell = (int)MathF.Floor(x);
        float t = x - cell;
        t = t * t * (3 - 2 * t);
        int Wrapped(int i) => (i % period + period) % period;
        float a = Hash(Wrapped(cell), row), b = Hash(Wrapped(cell + 1), row);
        return a + (b - a) * t;
    }

    float Hash(int x, int y)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1442695041);
        h = (h ^ (h >> 13)) * 1274126177;
        return ((h ^ (h >> 16)) & 0xffffff) / (float)0xffffff;
    }
}
