/*
 * Turns a server's challenge and a name with its password into the text of an "Authorization"
 * header. Answer handles Basic directly and treats any other scheme as Digest, taking the realm,
 * nonce and further parts from Parse. AuthResponse also uses Parse, to get the nonce from which it
 * makes the password. Both must therefore work on the same challenge.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Marrowby;

/// <summary>
/// Answers a server's challenge by RFC 2617. The platform would do it too, but with a fresh challenge, and the password
/// belongs to this one.
/// </summary>
internal static partial class DigestCredentials
{
    /// <summary>The named parts of a "WWW-Authenticate" header, quotes removed.</summary>
    public static List<KeyValuePair<string, string>> Parse(string challenge) =>
        [.. Pair().Matches(challenge).Select(m => KeyValuePair.Create(m.Groups[1].Value, m.Groups[2].Success ? m.Groups[2].Value : m.Groups[3].Value))];

    /// <summary>The "Authorization" header in the scheme that the challenge names.</summary>
    public static string Answer(string challenge, HTTPMethods method, Uri url, string user, string password)
    {
        if (challenge.StartsWith("Basic", StringComparison.OrdinalIgnoreCase))
        {
            return "Basic " + Convert.ToBase64String(Encoding.ASCII.GetBytes($"{user}:{password}"));
        }

        var parts = Parse(challenge);
        // Pairs are structs, so a missing name yields a null value, which becomes empty text here.
        // Names are compared with their case.
        string Part(string name) => parts.Find(p => p.Key == name).Value ?? "";
        var (realm, nonce, opaque) = (Part("realm"), Part("nonce"), Part("opaque"));
        var path = url.PathAndQuery;
        var identity = Hash($"{user}:{realm}:{password}");
        // The path with its query goes into this hash and into the header's uri; the two must stay
        // the same text, or the server's own calculation won't match.
        var request = Hash($"{method.ToString().ToUpperInvariant()}:{path}");
        var header = $"Digest username=\"{user}\", realm=\"{realm}\", nonce=\"{nonce}\", uri=\"{path}\", algorithm=MD5";
        // The server may offer several kinds: "auth,auth-int" is split in two and "auth" is taken.
        // Without it the shorter form of the hash applies.
        if (Part("qop").Split(',', StringSplitOptions.TrimEntries).Contains("auth"))
        {
            // The same random text must stand in cnonce and in the hash. The count is fixed at 1,
            // which fits a nonce that is answered once.
            var own = RandomNumberGenerator.GetHexString(16, lowercase: true);
            header += string.Create(CultureInfo.InvariantCulture,
                $", qop=auth, nc=00000001, cnonce=\"{own}\", response=\"{Hash($"{identity}:{nonce}:00000001:{own}:auth:{request}")}\"");
        }
        else
        {
            header += $", response=\"{Hash($"{identity}:{nonce}:{request}")}\"";
        }

        return opaque.Length == 0 ? header : $"{header}, opaque=\"{opaque}\"";
    }

    private static string Hash(string text) => Convert.ToHexStringLower(MD5Hash(text));

    private static byte[] MD5Hash(string text) => System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Group 2 holds a quoted value, group 3 a bare one. Digest realm="a, b", qop=auth gives realm
    /// "a, b" and qop "auth"; the scheme word is skipped because no equals sign follows it.
    /// </summary>
    [GeneratedRegex("""(\w+)\s*=\s*(?:"([^"]*)"|([^\s,]+))""")]
    private static partial Regex Pair();
}
