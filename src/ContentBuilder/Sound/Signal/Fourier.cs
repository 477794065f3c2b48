/*
 * Computes the Fourier transform of complex numbers held as separate real and imaginary arrays,
 * overwriting both. The constructor prepares the sine and cosine tables and the index order, so
 * one instance can serve many transforms of its size. Forward first reorders the input and then
 * joins ever longer blocks. Backward reuses it with the two arrays exchanged, which reverses the
 * direction of rotation.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>In-place fast Fourier transform for one power-of-two size.</summary>
public sealed class Fourier
{
    private readonly float[] cos, sin;
    private readonly int[] mirrored;

    public Fourier(int size)
    {
        Size = size;
        cos = new float[size / 2];
        sin = new float[size / 2];
        for (int i = 0; i < size / 2; i++)
        {
            (double s, double c) = Math.SinCos(2 * Math.PI * i / size);
            (sin[i], cos[i]) = ((float)s, (float)c);
        }

        mirrored = new int[size];
        for (int i = 1; i < size; i++)
        {
            // Reverses the bits of i from the already reversed i / 2. For size 8, index 3 (011)
            // takes 4 >> 1 = 2 and adds 4, giving 6 (110).
            mirrored[i] = (mirrored[i >> 1] >> 1) | ((i & 1) * (size >> 1));
        }
    }

    public int Size { get; }

    public void Forward(float[] real, float[] imaginary)
    {
        for (int i = 0; i < Size; i++)
        {
            int j = mirrored[i];
            // Swaps each pair once; without the test the second visit would undo the first.
            if (j > i)
            {
                (real[i], real[j]) = (real[j], real[i]);
                (imaginary[i], imaginary[j]) = (imaginary[j], imaginary[i]);
            }
        }

        // Blocks double while the step through the tables halves: for size 8, half runs 1, 2, 4
        // and stride 4, 2, 1.
        for (int half = 1, stride = Size / 2; half < Size; half *= 2, stride /= 2)
        {
            for (int start = 0; start < Size; start += 2 * half)
            {
                for (int k = 0, low = start, high = start + half; k < half; k++, low++, high++)
                {
                    float c = cos[k * stride], s = sin[k * stride];
                    float re = (real[high] * c) + (imaginary[high] * s);
                    float im = (imaginary[high] * c) - (real[high] * s);
                    (real[high], imaginary[high]) = (real[low] - re, imaginary[low] - im);
                    (real[low], imaginary[low]) = (real[low] + re, imaginary[low] + im);
                }
            }
        }
    }

    /// <summary>Transforms back, but leaves the result multiplied by the size.</summary>
    public void Backward(float[] real, float[] imaginary) => Forward(imaginary, real);
}
