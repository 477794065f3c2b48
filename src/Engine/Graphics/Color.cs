/*
 * Carries a colour as four floats and converts it to and from bytes and hex text. Multiplying
 * doesn't clamp, so channels may leave 0 to 1 until Packed cuts them off. Parse relies on
 * TryParse, which builds its result through FromBytes.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>Red, green, blue and alpha, each 0 to 1; straight alpha. Written "#RRGGBB" or "#RRGGBBAA".</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Color(float R, float G, float B, float A = 1) : IParsable<Color>
{
    public static readonly Color White = new(1, 1, 1), Grey = new(0.5f, 0.5f, 0.5f), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Color operator *(Color x, Color y) => new(x.R * y.R, x.G * y.G, x.B * y.B, x.A * y.A);
    /// <summary>
    /// Scales alpha too, so halving an opaque colour also makes it half transparent.
    /// </summary>
    public static Color operator *(Color x, float factor) => new(x.R * factor, x.G * factor, x.B * factor, x.A * factor);

    public static Color Lerp(Color from, Color to, float t)
    {
        // Outside 0 to 1, the result stays at the nearer end.
        t = Math.Clamp(t, 0, 1);
        return new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);
    }

    /// <summary>Four bytes as graphics memory wants them: red in the lowest.</summary>
    public readonly uint Packed => Byte(R) | (uint)Byte(G) << 8 | (uint)Byte(B) << 16 | (uint)Byte(A) << 24;

    /// <summary>
    /// The cast truncates, so adding a half rounds to nearest: 0.5 gives 127.5, then 128.
    /// </summary>
    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    public static Color Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var color) ? color : throw new FormatException($"'{text}' is no colour: \"#76B83F\" is.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Color color)
    {
        // Callers get white on failure.
        color = White;
        // Null becomes an empty span, which the length check rejects.
        var digits = text.AsSpan().Trim().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
        {
            return false;
        }

        if (digits.Length == 6)
        {
            // Appends opaque alpha: 76B83F becomes 76B83FFF, so both lengths have red in the top
            // byte.
            value = value << 8 | 0xFF;
        }

        color = FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
