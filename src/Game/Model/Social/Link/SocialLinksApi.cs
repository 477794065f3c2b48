using Marrowby;

namespace Api;

/// <summary>Which accounts elsewhere belong to the game account.</summary>
public sealed class SocialLinksApi : ServerApi
{
    private const string path = "/api/social_links";

    /// <summary>Refused when the account belongs to another town already.</summary>
    public static Promise<HTTPResponse> Create(Data.SocialLinks.Type category, string accessToken) =>
        Post(path, new HTTPForm { { "category", (int)category }, { "access_token", accessToken } });

    public static Promise<HTTPResponse> Delete(Data.SocialLinks.Type category) => Delete(path + "/unlink", new HTTPForm { { "category", (int)category } });
}
