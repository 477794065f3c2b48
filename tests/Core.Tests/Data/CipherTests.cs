/*
 * Tests the encryption of texts and the care for the key behind it, which is kept in a file and in
 * a twin beside it. Every test has a folder of its own, which the constructor sets and Dispose
 * deletes, so the first Encrypt of a test finds no key there unless the test has written one. The
 * later tests damage, delete or swap the two files and then check which texts can still be read,
 * and thereby which key is in use.
 */
using System.Security.Cryptography;
using Quorrel;

namespace Marrowby.Tests;

public sealed class CipherTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;

    /// <summary>
    /// InstallKey.Folder is static, so it has to be set before a test encrypts anything.
    /// </summary>
    public CipherTests() => InstallKey.Folder = folder;

    private string KeyFile => Path.Combine(folder, "install.key");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Characters outside ASCII are lost: each becomes a question mark.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("{\"id\":\"a-1\"}", "{\"id\":\"a-1\"}")]
    [InlineData("町 folk", "? folk")]
    public void TextsComeBackAsAscii(string text, string expected)
    {
        var cipherText = AESEncryption.Encrypt(text);
        // 44 characters of Base64 are 32 bytes, two blocks of AES. This fits these rows because
        // their texts are shorter than one block.
        Assert.Equal(44, cipherText.Length);
        Assert.Equal(expected, AESEncryption.Decrypt(cipherText));
        // Only the owner may read and write the key. Windows has no such file modes, and asking
        // for them there throws.
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(KeyFile));
        }
    }

    /// <summary>Players have files like these.</summary>
    [Theory]
    [InlineData("", "3RcUZE4WQJLTMQIS+Nu/c9Yxv302Je0G7FLk1DEaBvk=")]
    [InlineData("yyyyyyyyyyyyyyyyyyyyyyyyyyyyyyyy", "MwdEpW8zozxa01W37zeyz5gmgmHCFFNUx1VnWb7OK2megEbFoW7WgG3dLjNlzIsgAp3vgxbK9caOqrrWdR3fsg==")]
    [InlineData("zzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzzz", "smMBdNpCowsjEWxtCmXu+W4Xzp/giKLiIEMSomt5FcJFUeVTZcCYD+eCFaKdqV1JMdxmkvbYMte7vtni2xCLJw==")]
    public void FilesOfEarlierProgramsStayReadable(string text, string cipherText)
    {
        // The key is put in place before the first use, and without a twin. With it, Encrypt must
        // give exactly the listed text, so nothing random may enter the result.
        File.WriteAllText(KeyFile, "392ca01f744a4befb14a907a983d52e9");
        Assert.Equal(cipherText, AESEncryption.Encrypt(text));
        Assert.Equal(text, AESEncryption.Decrypt(cipherText));
    }

    [Fact]
    public void DamageAnywhereIsTold()
    {
        var cipherText = Convert.FromBase64String(AESEncryption.Encrypt(new string('x', 200)));
        // Tries one flipped bit in each byte, and each length from 1 to one byte less than the
        // whole.
        for (var i = 0; i < cipherText.Length; i++)
        {
            var damaged = (byte[])cipherText.Clone();
            damaged[i] ^= 4;
            Assert.Throws<CryptographicException>(() => AESEncryption.Decrypt(Convert.ToBase64String(damaged)));
            if (i > 0)
            {
                Assert.Throws<CryptographicException>(() => AESEncryption.Decrypt(Convert.ToBase64String(cipherText[..i])));
            }
        }

        // What isn't Base64 is told by another exception than damage, so a caller has to expect
        // both.
        Assert.Throws<FormatException>(() => AESEncryption.Decrypt("no cipher text!"));
    }

    [Fact]
    public void ALostOrDamagedKeyIsToldAndReplacedByTheNextWriting()
    {
        var old = AESEncryption.Encrypt("old");
        // Both files are hit, once by deleting and once by cutting them short. Reading then fails,
        // and writing makes a new key, under which the old text stays closed. The second round
        // damages that new key.
        foreach (var damage in new Action<string>[] { File.Delete, static file => File.WriteAllText(file, "0123") })
        {
            damage(KeyFile);
            damage(KeyFile + TwinFile.TwinExtension);
            Assert.Throws<CryptographicException>(() => AESEncryption.Decrypt(old));
            Assert.Equal("new", AESEncryption.Decrypt(AESEncryption.Encrypt("new")));
            Assert.Throws<CryptographicException>(() => AESEncryption.Decrypt(old));
        }
    }

    [Fact]
    public void OneDamagedFileOfTwoDoesNoHarm()
    {
        var old = AESEncryption.Encrypt("old");
        // The order matters. Each round ends with one file deleted, and the next one damages the
        // other, so it passes only if Decrypt has restored the deleted file in between.
        foreach (var file in new[] { KeyFile, KeyFile + TwinFile.TwinExtension, KeyFile })
        {
            File.WriteAllText(file, "0123");
            Assert.Equal("old", AESEncryption.Decrypt(old));
            File.Delete(file);
            Assert.Equal("old", AESEncryption.Decrypt(old));
        }
    }

    [Fact]
    public void AKeyCopiedFromAProgramWithoutTwinsIsTheOneThatCounts()
    {
        var old = AESEncryption.Encrypt("old");
        var key = File.ReadAllText(KeyFile);
        File.Delete(KeyFile);
        File.Delete(KeyFile + TwinFile.TwinExtension);
        // Called only for the new key and twin that it creates. The next line replaces the key
        // alone, so that both files are whole but differ.
        AESEncryption.Encrypt("new");
        File.WriteAllText(KeyFile, key);
        Assert.Equal("old", AESEncryption.Decrypt(old));
        File.Delete(KeyFile);
        // The old text can be read without the key file only if the Decrypt before has brought the
        // copied key into the twin.
        Assert.Equal("old", AESEncryption.Decrypt(old));
    }

    /// <summary>A key with one other letter is a key as well, and would open nothing.</summary>
    [Fact]
    public void ASingleWrongBitInTheKeyDoesNoHarm()
    {
        var old = AESEncryption.Encrypt("old");
        foreach (var file in new[] { KeyFile, KeyFile + TwinFile.TwinExtension })
        {
            var sound = File.ReadAllBytes(file);
            for (var bit = 0; bit < sound.Length * 8; bit++)
            {
                var damaged = (byte[])sound.Clone();
                // Flips one bit at a time: bit 10 is in byte 1, with the mask 1 << 2 = 4.
                damaged[bit / 8] ^= (byte)(1 << (bit % 8));
                File.WriteAllBytes(file, damaged);
                Assert.Equal("old", AESEncryption.Decrypt(old));
                // Reading alone has to repair the file, byte for byte.
                Assert.Equal(sound, File.ReadAllBytes(file));
            }
        }
    }
}
