using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace Quorrel;

/// <summary>
/// Enciphers the small text files on the player's device with the <see cref="InstallKey"/>: Rijndael with blocks of 256
/// bits (twice those of AES), chained. Texts are ASCII; any other character becomes "?". This keeps the format of the files
/// and keeps nobody out, because the key lies beside them.
/// </summary>
public static class AESEncryption
{
    /// <summary>Not secret, but equal in all builds, so that they can read each other's files.</summary>
    private const string AesIV = "q7Vd2mXw9TkRz4LhB8sNc3JfY6pGa5Ue";

    /// <summary>Base64 of the cipher text. Makes the installation's key on first use.</summary>
    public static string Encrypt(string text) =>
        Convert.ToBase64String(Run(true, InstallKey.FindOrMake(), Encoding.ASCII.GetBytes(text)));

    /// <summary>
    /// The plain text. Throws <see cref="FormatException"/> for a text that is not Base64 and
    /// <see cref="CryptographicException"/> for one that is damaged, or whose key is lost or another installation's.
    /// </summary>
    public static string Decrypt(string text)
    {
        var cipherText = Convert.FromBase64String(text);
        var key = InstallKey.Find() ?? throw new CryptographicException("The key of this installation is lost.");
        byte[] plain;
        try
        {
            plain = Run(false, key, cipherText);
        }
        catch (CryptoException e)
        {
            throw new CryptographicException("The text is damaged, or enciphered with another key.", e);
        }

        // Only ASCII goes in, and the padding tells damage at the end alone: anything else that comes out is damage.
        return Ascii.IsValid(plain)
            ? Encoding.ASCII.GetString(plain)
            : throw new CryptographicException("The text is damaged.");
    }

    /// <summary>The library's own way to pad prepares random numbers first, which takes longer than all of this.</summary>
    private static byte[] Run(bool forEncryption, string key, byte[] data)
    {
        var cipher = new CbcBlockCipher(new RijndaelEngine(256));
        cipher.Init(forEncryption, new ParametersWithIV(new KeyParameter(Encoding.ASCII.GetBytes(key)), Encoding.ASCII.GetBytes(AesIV)));
        var (size, padding) = (cipher.GetBlockSize(), new Pkcs7Padding());
        if (forEncryption)
        {
            var text = data.Length;
            Array.Resize(ref data, (text / size + 1) * size);
            padding.AddPadding(data, text);
        }
        else if (data.Length == 0 || data.Length % size != 0)
        {
            throw new InvalidCipherTextException("The last block is not whole.");
        }

        var result = new byte[data.Length];
        for (var at = 0; at < data.Length; at += size)
        {
            cipher.ProcessBlock(data, at, result, at);
        }

        return forEncryption ? result : result[..^padding.PadCount(result[^size..])];
    }
}
