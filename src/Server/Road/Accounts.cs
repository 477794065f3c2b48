using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Marrowby.Server;

/// <summary>
/// Devices and who lives on them. A device proves itself by a password made of its id, a word of ours and the shared secret;
/// one that the server doesn't know founds a household.
/// </summary>
internal sealed class Accounts(Database database, Signature signature, Clock clock, Texts texts)
{
    private const string Realm = "Marrowby Folk";
    private static readonly TimeSpan SessionSpan = TimeSpan.FromDays(30);
    private static readonly TimeSpan NonceSpan = TimeSpan.FromMinutes(5);

    private readonly Dictionary<string, DateTimeOffset> nonces = [];

    /// <summary>Founds a household for a new device and returns its id; 0 when there is no room for another one.</summary>
    public required Func<int> Found { private get; init; }

    /// <inheritdoc cref="ServerOptions.IsHome"/>
    public bool IsHome { private get; init; }

    /// <summary>Whose token it is, or null when it is unknown or has run out.</summary>
    public int? HouseholdOf(string? token, DateTimeOffset now)
    {
        if (string.IsNullOrEmpty(token))
        {
            return null;
        }

        var household = (int)database.Count("SELECT household FROM session WHERE token = ? AND expires > ?", Hash(token), now.ToUnixTimeSeconds());
        return household > 0 ? household : null;
    }

    /// <summary>
    /// Answers a sign-in: the first time with a challenge, then with a session. Belongs inside a transaction.
    /// </summary>
    public (int Status, object? Answer) SignIn(HttpRequest request, IHeaderDictionary answerHeaders)
    {
        if (DeviceOf(request) is not { } device)
        {
            answerHeaders.WWWAuthenticate = $"Digest realm=\"{Realm}\", nonce=\"{NewNonce()}\", algorithm=MD5, qop=\"auth\"";
            return (StatusCodes.Status401Unauthorized, null);
        }

        var household = (int)database.Count("SELECT household FROM account WHERE device = ?", device);
        if (request.Headers["X-ACTION"] == "link-device")
        {
            household = TakeOver(device, request.Headers["X-LINKING-CODE"].ToString(), request.Headers["X-LINKING-PASS"].ToString());
            if (household == 0)
            {
                return (StatusCodes.Status409Conflict, new { message = texts["Server.WrongTransferCode"] });
            }
        }

        if (request.Headers["X-ACTION"] == "facebook-link-device")
        {
            household = HouseholdOfSocial(request.Headers["X-FACEBOOK-ACCESS-TOKEN"].ToString());
            if (household == 0)
            {
                return (StatusCodes.Status409Conflict, new { message = texts["Server.NoTownOfAccount"] });
            }

            database.Write(Table.Account.Put, device, household);
        }

        if (household == 0 && IsHome)
        {
            household = MoveIn(device);
        }

        // A household whose player's record was lost with a damaged save can't be played any more.
        if (household == 0 || database.Count("SELECT count(*) FROM record WHERE household = ? AND kind = 'user'", household) == 0)
        {
            household = Found();
            if (household == 0)
            {
                return (Refusal.Maintenance, new { message = texts["Server.NoRoom"] });
            }

            database.Write(Table.Account.Put, device, household);
            database.TidySoon();
        }

        var now = clock.Now;
        var expires = now + SessionSpan;
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        database.WritePassing("DELETE FROM session WHERE expires <= ?", now.ToUnixTimeSeconds());
        database.WritePassing("INSERT INTO session VALUES (?, ?, ?)", Hash(token), household, expires.ToUnixTimeSeconds());
        return (StatusCodes.Status200OK, new Dictionary<string, string>
        {
            ["access_token"] = token,
            ["expires_at"] = expires.ToString("yyyy-MM-ddTHH:mm:sszzz", CultureInfo.InvariantCulture),
        });
    }

    /// <summary>Codes with which another device takes the household over, once. They replace those given out before.</summary>
    public (string Code, string Pass) IssueTransfer(int household)
    {
        var (code, pass) = (Letters(10), Letters(8));
        database.Write("DELETE FROM transfer WHERE household = ?", household);
        database.Write(Table.Transfer.Put, Hash(code + pass), "", household);
        return (code, pass);
    }

    /// <summary>Ties a household to an account elsewhere. False when that belongs to another one.</summary>
    public bool Tie(int household, string token)
    {
        var owner = HouseholdOfSocial(token);
        if (owner == 0)
        {
            Untie(household);
            database.Write(Table.Social.Put, Hash(token), household);
        }

        return owner == 0 || owner == household;
    }

    public void Untie(int household) => database.Write("DELETE FROM social WHERE household = ?", household);

    /// <summary>Gives the device the town that owns most; 0 when there is none yet.</summary>
    private int MoveIn(string device)
    {
        var household = (int)database.Count("SELECT household FROM record GROUP BY household HAVING sum(kind = 'user') > 0 ORDER BY count(*) DESC LIMIT 1");
        if (household > 0)
        {
            database.Write(Table.Account.Put, device, household);
        }

        return household;
    }

    private int HouseholdOfSocial(string token) =>
        token.Length == 0 ? 0 : (int)database.Count("SELECT household FROM social WHERE account = ?", Hash(token));

    /// <summary>What the save file holds of a secret, because a reader of the file must not be able to sign in with it.</summary>
    private static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    private int TakeOver(string device, string code, string pass)
    {
        (code, pass) = (code.Trim(), pass.Trim());

        // Codes that an older program gave out lie there as they are.
        var household = (int)database.Count("SELECT household FROM transfer WHERE code = ?1 OR (code = ?2 AND pass = ?3 AND pass <> '')", Hash(code + pass), code, pass);
        if (household > 0)
        {
            database.Write("DELETE FROM transfer WHERE household = ?", household);
            database.Write(Table.Account.Put, device, household);
        }

        return household;
    }

    /// <summary>Without letters that look alike: people copy them by hand.</summary>
    private static string Letters(int count) => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", count);

    /// <summary>The device that has answered a challenge of ours rightly; null sends it one.</summary>
    private string? DeviceOf(HttpRequest request)
    {
        var header = request.Headers.Authorization.ToString();
        if (!header.StartsWith("Digest ", StringComparison.OrdinalIgnoreCase))
        {
            return null;
        }

        var given = Parameters(header["Digest ".Length..]);
        if (!given.TryGetValue("username", out var device) || device.Length is 0 or > 64 ||
            !given.TryGetValue("nonce", out var nonce) || !given.TryGetValue("uri", out var uri) ||
            !given.TryGetValue("response", out var response) || !nonces.TryGetValue(nonce, out var until) || until < clock.Now)
        {
            return null;
        }

        var password = signature.Password(device, nonce);
        var who = Md5($"{device}:{Realm}:{password}");
        var what = Md5($"{request.Method}:{uri}");
        var expected = given.TryGetValue("qop", out var qop)
            ? Md5($"{who}:{nonce}:{given.GetValueOrDefault("nc")}:{given.GetValueOrDefault("cnonce")}:{qop}:{what}")
            : Md5($"{who}:{nonce}:{what}");
        return Signature.Same(expected, response) && nonces.Remove(nonce) ? device : null;
    }

    private static string Md5(string text) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Splits name="value", name=value; commas inside quotes belong to the value.</summary>
    private static Dictionary<string, string> Parameters(string text)
    {
        var parameters = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        for (var at = 0; at < text.Length;)
        {
            var equals = text.IndexOf('=', at);
            if (equals < 0)
            {
                break;
            }

            var name = text[at..equals].Trim(' ', ',');
            var quoted = equals + 1 < text.Length && text[equals + 1] == '"';
            var start = equals + (quoted ? 2 : 1);
            var end = text.IndexOf(quoted ? '"' : ',', Math.Min(start, text.Length));
            end = end < 0 ? text.Length : end;
            parameters[name] = text[Math.Min(start, end)..end].Trim();
            at = end + 1;
        }

        return parameters;
    }

    private string NewNonce()
    {
        var now = clock.Now;
        foreach (var old in nonces.Where(nonce => nonce.Value < now).Select(nonce => nonce.Key).ToList())
        {
            nonces.Remove(old);
        }

        var fresh = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        nonces[fresh] = now + NonceSpan;
        return fresh;
    }
}
