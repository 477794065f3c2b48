using Marrowby.Figures;

namespace Marrowby;

/// <summary>A set of movements that replaces some of the usual ones: how people walk with a cart, or work in a smithy.</summary>
public sealed record AvatarAnimation(string Name);

/// <summary>The movements for one decoration or facility alone. They change how an avatar works there, not which errand it is on.</summary>
public sealed record DynamicAvatarAnimation(string Name);

/// <summary>All sets of movements, by name.</summary>
public static class AvatarAnimationDB
{
    private static readonly HashSet<string> names = [.. Animations.All.Select(static clip => clip.Set)];

    /// <summary>The set in which the avatar does what is asked. Those of the parade have movements of their own.</summary>
    public static string SetOf(AvatarModel? model, AnimationRequest request) =>
        model is DummyAvatarModel { IsParade: true } courtier ? CourtManager.GetAnimations(courtier).Name : request.overrideName ?? "";

    /// <summary>Null, with a word in the log, for a name without movements.</summary>
    public static AvatarAnimation? Find(string name)
    {
        if (names.Contains(name))
        {
            return new AvatarAnimation(name);
        }

        Debug.LogError("Not found AvatarAnimation - " + name);
        return null;
    }
}
