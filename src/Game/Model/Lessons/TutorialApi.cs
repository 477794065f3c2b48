/*
 * Sends the steps of the first-run tutorial to the server under one path and returns promises that
 * TutorialModel passes on. CreateAvatars and CreateSpouseAvatars send a number that picks from the
 * candidates last offered, so the matching candidates call has to come first.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The first-run tutorial: where the player is in it, and the family that it founds.</summary>
public sealed class TutorialApi : ServerApi
{
    private const string path = "/api/tutorials";

    public static Promise<Unit> NextState() => Post(path + "/next_state").AsUnit();

    /// <summary>
    /// The gender travels as its enum name in lower case, so renaming a member of Gender changes
    /// what the server receives.
    /// </summary>
    public static Promise<AvatarModel[]> HeadAvatarCandidates(AvatarModelEnums.Gender gender) =>
        Post<AvatarModel[]>(path + "/head_avatar_candidates", new HTTPForm { { "gender", gender.ToString().ToLowerInvariant() } });

    public static Promise<AvatarModel[]> CreateAvatars(int index, string userName) =>
        Post<AvatarModel[]>(path + "/create_avatars", new HTTPForm { { "head_avatar_num", index }, { "user_name", userName } });

    public static Promise<Unit> CheckNickname(string nickname) => Get(path + "/check_nickname", new HTTPForm { { "nickname", nickname } }).AsUnit();

    public static Promise<NpcAvatarModel[]> SpouseAvatarCandidates() => Post<NpcAvatarModel[]>(path + "/spouse_avatar_candidates");

    public static Promise<AvatarModel> CreateSpouseAvatars(int num) =>
        Post<AvatarModel>(path + "/create_spouse_avatars", new HTTPForm { { "spouse_avatar_num", num } });

    /// <summary>
    /// The id is read while the form is built, so an avatar without one throws at the call instead
    /// of failing the promise.
    /// </summary>
    public static Promise<Unit> AuntMarriage(AvatarModel avatar) => Post(path + "/aunt_marriage", new HTTPForm { { "avatar_id", avatar.id!.Value } }).AsUnit();

    public static Promise<Unit> Done() => Post(path + "/done").AsUnit();
}
