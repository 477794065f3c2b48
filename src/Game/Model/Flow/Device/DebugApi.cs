using Marrowby;
using R3;

namespace Api;

/// <summary>Short cuts for those who try the game out.</summary>
public sealed class DebugApi : ServerApi
{
    private const string path = "/api/debug";

    public static Promise<Unit> SkipTutorial() => Post(path + "/skip_tutorial").AsUnit();

    public static Promise<Unit> RemoveSupplementTutorial() => Delete(path + "/reset_supplemental_tutorials").AsUnit();
}
