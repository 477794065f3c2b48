using Marrowby;

namespace Api;

public sealed class ChopperApi : ServerApi
{
    /// <summary>Who has felled the player's trees.</summary>
    public static Promise<List<Data.Chopper>> Index() => Get<List<Data.Chopper>>("/api/choppers");
}
