namespace Marrowby;

/// <summary>Whose town the town scene shows. Lasts over the change of scenes, which reads it.</summary>
public static class SceneContext
{
    public enum Type
    {
        Owner = 0,
        Friend = 1,

        /// <summary>A stranger's town.</summary>
        Guest = 2,
    }

    /// <summary>The player whose town is shown; null until its load has come so far.</summary>
    public static UserModel? User { get; set; }

    /// <summary>None for the player's own town.</summary>
    public static int? userId { get; set; }

    /// <summary>The member of the player's family who is on the visit.</summary>
    public static AvatarModel? visitingAvatar { get; set; }

    public static Type type { get; set; }

    /// <summary>The last change of scenes led to another player's town, or back from it.</summary>
    public static bool isUserChanged { get; set; }

    // While the game is loaded anew there is no player for a moment.
    public static bool IsHome => userId is null || userId == Game.User?.Id;

    public static bool IsWatcher => type == Type.Guest;

    /// <summary>Home again; <see cref="isUserChanged"/> stays.</summary>
    public static void Reset() => (userId, visitingAvatar, type) = (null, null, Type.Owner);
}
