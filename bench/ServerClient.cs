/*
 * Plays one device against the game server over a single HttpClient. SignIn must come first: it
 * answers the server's digest challenge and keeps the access token, which Send then puts into the
 * headers of its requests. Both methods throw when the server answers with a failure status.
 */
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Marrowby.Bench;

/// <summary>A player's device for measuring: signs in, signs what it sends, reads answers whole.</summary>
internal sealed class ServerClient(string address, string secret)
{
    private readonly HttpClient http = new() { BaseAddress = new Uri(address) };
    private string token = "";

    public async Task SignIn()
    {
        const string path = "/authenticator/sign_in";
        using var challenge = await http.PostAsync(path, null);
        // Splitting at the quotes leaves the values at odd places: realm="a", nonce="b" gives a at
        // 1 and b at 3. The server must therefore name the realm first and the nonce second.
        var terms = challenge.Headers.WwwAuthenticate.Single().Parameter!.Split('"');
        var (realm, nonce, device) = (terms[1], terms[3], Guid.NewGuid().ToString());
        var password = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(device + nonce)));
        var response = Digest($"{Digest($"{device}:{realm}:{password}")}:{nonce}:{Digest($"POST:{path}")}");
        using var request = new HttpRequestMessage(HttpMethod.Post, path);
        request.Headers.Authorization = new AuthenticationHeaderValue("Digest", $"username=\"{device}\", realm=\"{realm}\", nonce=\"{nonce}\", uri=\"{path}\", response=\"{response}\"");
        using var session = await http.SendAsync(request);
        token = (string)JObject.Parse(await session.EnsureSuccessStatusCode().Content.ReadAsStringAsync())["access_token"]!;
    }

    public async Task<string> Send(string verb, string path, string form = "")
    {
        using var request = new HttpRequestMessage(new HttpMethod(verb), path) { Content = new StringContent(form) };
        request.Headers.TryAddWithoutValidation("Authorization", $"Token token=\"{token}\"");
        if (verb != "GET")
        {
            // Sixteen bytes make 24 characters of Base64, of which the last two are padding; the
            // cut leaves 22.
            request.Headers.TryAddWithoutValidation("Request-Id", Convert.ToBase64String(Guid.NewGuid().ToByteArray())[..22]);
            // The sum covers path, form and token in this order, so it must be made from exactly
            // the form that is sent.
            request.Content.Headers.TryAddWithoutValidation("Content-MD5", Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(path + form + token))));
        }

        using var answer = await http.SendAsync(request);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    private static string Digest(string text) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
