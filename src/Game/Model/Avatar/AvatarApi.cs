using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>The people of all families. What concerns one of them needs an avatar that the server knows.</summary>
public sealed class AvatarApi : ServerApi
{
    private const string path = "/api/avatars";

    public static Promise<List<ProposalModel>> Proposals() => Get<List<ProposalModel>>(MakePath(path, "proposals"));

    /// <summary>Many at once. The answer lacks those who don't exist.</summary>
    public static Promise<List<AvatarModel>> Batch(List<int> ids)
    {
        var form = new HTTPForm();
        ids.ForEach(id => form.Add("ids[]", id));
        return Get<List<AvatarModel>>(MakePath(path, "batch"), form);
    }

    public static Promise<AvatarModel> Show(int avatarId) => Get<AvatarModel>(MakePath(path, avatarId));

    /// <summary>Resolves with the name sent.</summary>
    public static Promise<string> UpdateName(AvatarModel avatar, string name) =>
        Patch(PathOf(avatar), new HTTPForm { { "name", name } }).Select(_ => name);

    public static Promise<Unit> Clarify(AvatarModel avatar, int targetAvatarUserId) =>
        Patch(PathOf(avatar, "clarify"), new HTTPForm { { "target_avatar_user_id", targetAvatarUserId } }).AsUnit();

    public static Promise<Data.AvatarRetireResult> Retire(AvatarModel avatar) => Patch<Data.AvatarRetireResult>(PathOf(avatar, "retire"));

    /// <summary>The avatar follows the head, who retires.</summary>
    public static Promise<Data.AvatarRetireResult> Inherit(AvatarModel avatar) => Put<Data.AvatarRetireResult>(PathOf(avatar, "inherit"));

    /// <summary>Asks for the opposite of what the avatar does now, and resolves with it.</summary>
    public static Promise<bool> ToggleMarriageActivity(AvatarModel avatar)
    {
        var form = new HTTPForm();
        form.AddFlag("deactivation", avatar.marriageActivity);
        return Patch(PathOf(avatar, "marriage_activation"), form).Select(_ => !avatar.marriageActivity);
    }

    /// <summary>Resolves with the rise of what the item strengthens.</summary>
    public static Promise<int> PowerUp(AvatarModel avatar, MstItem mstItem) =>
        Patch<Dictionary<string, int>>(PathOf(avatar, "power_up"), new HTTPForm { { "mst_item_id", mstItem.Id } })
            .SelectWithCatch(static answer => answer["upperValue"]);

    /// <summary>Sends the looks that the avatar has here already.</summary>
    public static Promise<Unit> SaveManipulatedTrait(AvatarModel avatar, int price)
    {
        var form = new HTTPForm();
        avatar.trait.ForEach(id => form.Add("trait[]", id));
        form.Add("crystal", price);
        return Patch(PathOf(avatar, "traits/manipulate"), form).AsUnit();
    }

    /// <summary>Where friends outside the game can propose to the avatar.</summary>
    public static Promise<string> MarriageUrl(AvatarModel avatar) =>
        Get<Dictionary<string, string>>(PathOf(avatar, "marriage_url")).SelectWithCatch(static answer => answer["url"]);

    private static string PathOf(AvatarModel avatar) => MakePath(path, avatar.id!.Value);

    private static string PathOf(AvatarModel avatar, string action) => MakePath(path, avatar.id!.Value, action);
}
