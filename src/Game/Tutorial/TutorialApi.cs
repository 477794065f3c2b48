/*
 * Posts the end of the tutorial and hands back no result.
 */
using Marrowby;

namespace Api;

public sealed class TutorialApi : ServerApi
{
    private const string path = "/api/tutorial";

    public static void Done() => Post(path + "/done");
}
