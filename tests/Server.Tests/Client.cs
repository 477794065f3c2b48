/*
 * Plays one device of the game over HTTP. SignIn draws a nonce from the server, answers it by the
 * Digest scheme and keeps the access token that comes back; Send attaches that token to later
 * requests and signs their forms with it, so signing in comes before anything that needs a
 * session. The verb methods go through Ask, which fails the test unless the status is a 2xx, while
 * Refused demands one exact status. Send itself judges nothing and hands back status and body.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Speaks to a server as the game does: signs in by the challenge, signs its writes, numbers them.</summary>
internal sealed class Client(string address, string secret, IEnumerable<string> log, string? device = null) : IDisposable
{
    private readonly HttpClient http = new() { BaseAddress = new Uri(address) };

    /// <summary>
    /// A device that is passed in lets a second client come back to the same household; without
    /// one, a new GUID makes a stranger.
    /// </summary>
    public string Device { get; } = device ?? Guid.NewGuid().ToString();

    /// <summary>
    /// While it is null, requests go out without Authorization, and signatures cover path and form
    /// alone.
    /// </summary>
    public string? Token { get; set; }

    /// <summary>
    /// Set by SignIn alone; Ask and Refused leave it as it was.
    /// </summary>
    public HttpStatusCode Status { get; private set; }

    /// <param name="headers">Other things that a sign-in can ask for.</param>
    public async Task<Client> SignIn(params (string Name, string Value)[] headers)
    {
        // Sent without credentials on purpose: the 401 carries the nonce and realm that the answer
        // needs.
        using var challenge = await http.SendAsync(new HttpRequestMessage(HttpMethod.Post, "/authenticator/sign_in") { Content = new ByteArrayContent([]) });
        Assert.Equal(HttpStatusCode.Unauthorized, challenge.StatusCode);
        var header = challenge.Headers.WwwAuthenticate.Single();
        Assert.Equal("Digest", header.Scheme);
        var nonce = Part(header.Parameter!, "nonce");
        var realm = Part(header.Parameter!, "realm");
        // The password is derived anew for each nonce, as a keyed hash of device and nonce, so one
        // from an earlier challenge won't fit.
        var password = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(Device + nonce)));
        // Digest with qop=auth hashes user, nonce, count, client nonce and request line together.
        // The count 00000001 and the client nonce abc must stay the same here and in the header
        // below, or the hashes differ.
        var response = Md5($"{Md5($"{Device}:{realm}:{password}")}:{nonce}:00000001:abc:auth:{Md5("POST:/authenticator/sign_in")}");
        using var answer = new HttpRequestMessage(HttpMethod.Post, "/authenticator/sign_in") { Content = new ByteArrayContent([]) };
        answer.Headers.Authorization = new AuthenticationHeaderValue(
            "Digest",
            $"username=\"{Device}\", realm=\"{realm}\", nonce=\"{nonce}\", uri=\"/authenticator/sign_in\", qop=auth, nc=00000001, cnonce=\"abc\", response=\"{response}\"");
        foreach (var (name, value) in headers)
        {
            answer.Headers.Add(name, value);
        }

        using var session = await http.SendAsync(answer);
        Status = session.StatusCode;
        // A conflict is let through for the caller to read from Status; Token then keeps its
        // former value.
        Assert.True(Status == HttpStatusCode.Conflict || session.IsSuccessStatusCode, $"{session.StatusCode} {log.LastOrDefault()}");
        if (session.IsSuccessStatusCode)
        {
            Token = (string?)JObject.Parse(await session.Content.ReadAsStringAsync())["access_token"];
        }

        return this;
    }

    public Task<JToken?> Get(string path, params (string, object)[] fields) => Ask("GET", path, fields);

    public Task<JToken?> Post(string path, params (string, object)[] fields) => Ask("POST", path, fields);

    public Task<JToken?> Put(string path, params (string, object)[] fields) => Ask("PUT", path, fields);

    public Task<JToken?> Patch(string path, params (string, object)[] fields) => Ask("PATCH", path, fields);

    public Task<JToken?> Delete(string path, params (string, object)[] fields) => Ask("DELETE", path, fields);

    /// <summary>The kind of a facility record, as the master data has it.</summary>
    public string KindOf(JToken facility) => BuiltContent.Master.Facility((int)facility["mstFacilityId"]!).category.ToString();

    /// <summary>A request that must be refused with that status.</summary>
    public async Task<string?> Refused(int status, string verb, string path, params (string, object)[] fields)
    {
        // Returns the server's message, or null if the refusal has no body.
        var (given, body) = await Send(verb, path, Encode(fields));
        Assert.True((int)given == status, $"{verb} {path}: {(int)given} {body}");
        return body.Length > 0 ? (string?)JObject.Parse(body)["message"] : null;
    }

    public async Task<(HttpStatusCode Status, string Body)> Send(string verb, string path, string form, string? requestId = null, string? signature = null)
    {
        var body = Encoding.UTF8.GetBytes(form);
        using var request = new HttpRequestMessage(new HttpMethod(verb), path) { Content = new ByteArrayContent(body) };
        if (Token is not null)
        {
            request.Headers.TryAddWithoutValidation("Authorization", $"Token token=\"{Token}\"");
        }

        if (verb != "GET")
        {
            // Sixteen bytes make 24 characters of Base64, the last two of them padding, which the
            // cut to 22 removes. A caller passes its own number to repeat a request.
            request.Headers.TryAddWithoutValidation("Request-Id", requestId ?? Convert.ToBase64String(Guid.NewGuid().ToByteArray())[..22]);
            if (body.Length > 0)
            {
                // The signature is made from the same form that became the body; an empty body
                // gets none.
                request.Content.Headers.TryAddWithoutValidation("Content-MD5", signature ?? Sign(path, form));
            }
        }

        using var response = await http.SendAsync(request);
        return (response.StatusCode, await response.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// Names are escaped too, so slot_ids[] goes out as slot_ids%5B%5D, and a repeated name stays a
    /// repeated pair, which is how lists are sent. The invariant culture keeps numbers alike on all
    /// machines.
    /// </summary>
    public static string Encode(params (string Name, object Value)[] fields) =>
        string.Join('&', fields.Select(field => $"{Uri.EscapeDataString(field.Name)}={Uri.EscapeDataString(Convert.ToString(field.Value, System.Globalization.CultureInfo.InvariantCulture)!)}"));

    public string Sign(string path, string form) =>
        Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(path + form + Token)));

    public void Dispose() => http.Dispose();

    private static string Part(string header, string name)
    {
        // Steps over the name, the equals sign and the opening quote: for nonce="ab" at index 0
        // the value starts at 0 + 5 + 2 = 7.
        var start = header.IndexOf(name + "=\"", StringComparison.Ordinal) + name.Length + 2;
        return header[start..header.IndexOf('"', start)];
    }

    private static string Md5(string text) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// An empty body gives null, so callers that read the reply mark it with an exclamation mark.
    /// </summary>
    private async Task<JToken?> Ask(string verb, string path, (string, object)[] fields)
    {
        var (status, body) = await Send(verb, path, Encode(fields));
        Assert.True((int)status is >= 200 and < 300, $"{verb} {path}: {(int)status} {body}\n{log.LastOrDefault()}");
        return body.Length > 0 ? JToken.Parse(body) : null;
    }
}
