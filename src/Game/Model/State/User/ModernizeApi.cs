/*
 * Loads by POST the record from which UserModel builds the player.
 */
using Marrowby;
using Model;

namespace Api;

public sealed class ModernizeApi : ServerApi
{
    public static Promise<Modernize> Load() => Post<Modernize>("/api/user/modernize");
}
