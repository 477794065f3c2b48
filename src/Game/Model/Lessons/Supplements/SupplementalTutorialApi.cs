using Marrowby;

namespace Api;

/// <summary>What has been explained to the player.</summary>
public sealed class SupplementalTutorialApi : ServerApi
{
    private const string path = "/api/supplemental_tutorials";

    /// <summary>Sends the mark without waiting for the answer.</summary>
    public static void Complete(SupplementalTutorialModel.Categories category) => Post(path, new HTTPForm { { "category", (int)category } });
}
