/*
 * Fetches the typhoon data from the server and wraps it in an Ag.
 */
using Marrowby;
using Model;

namespace Api;

public sealed class AgApi : ServerApi
{
    public static Promise<Ag> Load() =>
        Get<Data.Ag>("/api/automatic_generations").SelectWithCatch(static data => new Ag(data));
}
