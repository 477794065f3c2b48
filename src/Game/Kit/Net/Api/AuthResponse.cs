using System.Security.Cryptography;
using System.Text;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A refused sign-in, with all that it takes to answer the server's challenge.</summary>
public sealed class AuthResponse(HTTPErrorResponse res) : HTTPErrorResponse(res)
{
    private List<KeyValuePair<string, string>>? authHeader;

    private string ChallengeHeader => FirstHeader("www-authenticate") ?? "";

    public bool CanChallenge => StatusCode == HTTPStatusCodes.Unauthorized && AuthHeader("nonce") is not null;

    /// <summary>Sends the same request again, now with the device's name and the password for this challenge.</summary>
    public void Challenge(string sharedSecret)
    {
        var udid = FindUdid();
        var password = GeneratePassword(udid, sharedSecret);
        Request.SetHeader("Authorization", DigestCredentials.Answer(ChallengeHeader, Request.Method, Request.Url, udid, password));
        Request.Send();
    }

    /// <summary>
    /// The name under which the server knows this installation. It is made once and then only read. To a shared server a new one
    /// would be a new player, so a file that can't be read fails instead; the player's own has only one town to open.
    /// </summary>
    public static string FindUdid()
    {
        var path = Path.Combine(DataPath.InternalFilesPath, "quorrel.dat");
        if (TwinFile.Read(path, Decipher) is { } known)
        {
            return known;
        }

        if (TwinFile.Exists(path))
        {
            var damage = new InvalidDataException("Failed to access unique identifier");
            if (Deployment.IsServerShared)
            {
                throw damage;
            }

            DamagedFile.PutAside(path, damage);
        }

        var udid = Guid.NewGuid().ToString();
        try
        {
            TwinFile.Write(path, AESEncryption.Encrypt(udid));
        }
        catch (IOException e) when (FullDisk.IsCauseOf(e))
        {
            FullDisk.Report();
            throw;
        }

        return udid;
    }

    /// <summary>Null for a text that is no name.</summary>
    private static string? Decipher(string text)
    {
        try
        {
            return AESEncryption.Decrypt(text) is var udid && udid is not ("" or "0") ? udid : null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return null;
        }
    }

    public string GeneratePassword(string udid, string sharedSecret) => Convert.ToHexStringLower(
        HMACSHA256.HashData(Encoding.ASCII.GetBytes(sharedSecret), Encoding.ASCII.GetBytes(udid + AuthHeader("nonce"))));

    public string? AuthHeader(string key) =>
        (authHeader ??= DigestCredentials.Parse(ChallengeHeader)).Find(part => part.Key == key).Value;

    public string? ConflictMessage() => new ApiErrorResponse(this).Message;
}
