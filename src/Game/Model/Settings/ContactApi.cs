using Marrowby;

namespace Api;

/// <summary>The number under which the support finds a player's question.</summary>
public sealed class ContactApi : ServerApi
{
    private const string path = "/api/contacts";

    public static Promise<string> GetCode() => Get<Data.Contact>(path).Select(static contact => contact.code);
}
