using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;

namespace Marrowby.Engine;

/// <summary>The version of a bundle: the first 128 bits of its file's SHA-256, written as 32 hexadecimal digits.</summary>
public readonly record struct Hash128(UInt128 Value)
{
    /// <summary>Stands for a bundle that is offered before it is finished: it is taken as it comes, and not kept.</summary>
    public static readonly Hash128 Unfinished = new(1);

    public static Hash128 Of(ReadOnlySpan<byte> data)
    {
        Span<byte> hash = stackalloc byte[32];
        SHA256.HashData(data, hash);
        return new(BinaryPrimitives.ReadUInt128BigEndian(hash));
    }

    public static Hash128 Of(Stream data)
    {
        Span<byte> hash = stackalloc byte[32];
        SHA256.HashData(data, hash);
        return new(BinaryPrimitives.ReadUInt128BigEndian(hash));
    }

    public static Hash128 Parse(string text) => TryParse(text, out var hash) ? hash : throw new FormatException($"'{text}' is no 128-bit hash.");

    public static bool TryParse(string? text, out Hash128 hash)
    {
        var isOne = UInt128.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value) && text!.Length == 32;
        hash = new(isOne ? value : 0);
        return isOne;
    }

    public override string ToString() => Value.ToString("x32", CultureInfo.InvariantCulture);
}
