/*
 * Forward reorders the data by reversed index bits, then joins short transforms into longer ones
 * until one is left; Inverse gets its result by running Forward between two conjugations.
 */
using System.Numerics;

namespace Quellmoor.Sounds;

/// <summary>The fast Fourier transform, in place, for lengths that are powers of two.</summary>
public static class Fourier
{
    public static void Forward(Complex[] data)
    {
        int n = data.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            // Adds one to j from the highest bit down, so j is i with its bits reversed: for n =
            // 8, i = 3 gives j = 6.
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            // Without the test each pair would be swapped twice, back to where it was.
            if (i < j)
                (data[i], data[j]) = (data[j], data[i]);
        }

        var turns = new Complex[n / 2];
        for (int i = 0; i < turns.Length; i++)
            turns[i] = Complex.FromPolarCoordinates(1, -2 * Math.PI * i / n);

        for (int half = 1; half < n; half *= 2)
        {
            int step = n / (2 * half);
            for (int start = 0; start < n; start += 2 * half)
                for (int k = 0; k < half; k++)
                {
                    Complex a = data[start + k], b = data[start + k + half] * turns[k * step];
                    data[start + k] = a + b;
                    data[start + k + half] = a - b;
                }
        }
    }

    public static void Inverse(Complex[] data)
    {
        for (int i = 0; i < data.Length; i++)
            data[i] = Complex.Conjugate(data[i]);
        Forward(data);
        for (int i = 0; i < data.Length; i++)
            data[i] = Complex.Conjugate(data[i]) / data.Length;
    }
}
