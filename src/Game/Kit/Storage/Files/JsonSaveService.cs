using System.Security.Cryptography;
using System.Text;
using Marrowby;
using Marrowby.Engine;
using Newtonsoft.Json;

namespace PennyrootIO;

/// <summary>Objects in enciphered files, written and read at once on the calling thread.</summary>
public static class JsonSaveService
{
    // The cipher takes ASCII only.
    private static readonly JsonSerializerSettings asciiOnly = new() { StringEscapeHandling = StringEscapeHandling.EscapeNonAscii };

    /// <summary>The file name brings its own "/". A failure leaves the former file.</summary>
    public static void WriteFile<T>(string directoryPath, string fileName, T data)
    {
        Directory.CreateDirectory(directoryPath);
        var text = AESEncryption.Encrypt(JsonConvert.SerializeObject(data, asciiOnly));
        AtomicFile.Write(directoryPath + fileName, Encoding.ASCII.GetBytes(text));
    }

    /// <summary>Throws for a missing or damaged file. A damaged one is put aside, so the next read finds none.</summary>
    public static T ReadFile<T>(string directoryPath, string fileName)
    {
        var path = directoryPath + fileName;
        var text = File.ReadAllText(path);
        try
        {
            return JsonConvert.DeserializeObject<T>(AESEncryption.Decrypt(text)) ?? throw new JsonSerializationException("The file is empty.");
        }
        catch (Exception e) when (e is FormatException or CryptographicException or JsonException)
        {
            DamagedFile.PutAside(path, e);
            throw;
        }
    }
}
