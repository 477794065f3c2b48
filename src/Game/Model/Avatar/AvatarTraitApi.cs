using Marrowby;

namespace Api;

/// <summary>The looks that run in the player's family.</summary>
public sealed class AvatarTraitApi : ServerApi
{
    public static Promise<AvatarTraitsBundle> UniqueTraits() => Get<AvatarTraitsBundle>("/api/avatars/unique_traits");
}
