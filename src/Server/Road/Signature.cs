using System.Security.Cryptography;
using System.Text;

namespace Marrowby.Server;

/// <summary>The keyed digests that client and server both know how to make.</summary>
internal sealed class Signature(string sharedSecret)
{
    private readonly byte[] key = Encoding.UTF8.GetBytes(sharedSecret);

    /// <summary>Whether a write comes unchanged from a client of this game.</summary>
    public bool Fits(string? signature, string path, ReadOnlySpan<byte> body, string? accessToken)
    {
        if (signature is not { Length: 32 })
        {
            return false;
        }

        using var digest = IncrementalHash.CreateHMAC(HashAlgorithmName.MD5, key);
        digest.AppendData(Encoding.UTF8.GetBytes(path));
        digest.AppendData(body);
        digest.AppendData(Encoding.UTF8.GetBytes(accessToken ?? ""));
        return Same(Convert.ToHexStringLower(digest.GetHashAndReset()), signature);
    }

    /// <summary>The password by which a device answers the challenge <paramref name="nonce"/>.</summary>
    public string Password(string device, string nonce) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.ASCII.GetBytes(device + nonce)));

    /// <summary>Compares without telling by its duration how much fits.</summary>
    public static bool Same(string expected, string given) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(given));
}
