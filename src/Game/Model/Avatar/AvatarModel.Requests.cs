using Api;
using R3;

namespace Marrowby;

// What the server must allow. The avatar changes before the caller's promise resolves; a refusal changes nothing.
public partial class AvatarModel
{
    /// <summary>Reveals the exact abilities.</summary>
    public Promise<Unit> Clarify(int targetAvatarUserId) =>
        AvatarApi.Clarify(this, targetAvatarUserId).Done(_ =>
        {
            clarified = true;
            AvatarModelPool.NoteClarified(id!.Value);
        });

    public Promise<string> UpdateName(string newName) => AvatarApi.UpdateName(this, newName).Done(sent => name = sent);

    /// <summary>Resolves with whether the avatar takes part in matchmaking now.</summary>
    public Promise<bool> ToggleMarriageActivity() =>
        AvatarApi.ToggleMarriageActivity(this).Done(active => marriageActivity = active);

    public Promise<string> MarriageUrl() => AvatarApi.MarriageUrl(this);

    /// <summary>Resolves with the rank points and coins gained, which the caller adds.</summary>
    public Promise<Data.AvatarRetireResult> Retire() => AvatarApi.Retire(this).Done(PutBackCostume);

    /// <summary>The avatar becomes the head. Resolves with the rank points and coins gained, which the caller adds.</summary>
    public Promise<Data.AvatarRetireResult> Inherit()
    {
        var old = Game.User.Avatars.FamilyHead;
        return AvatarApi.Inherit(this).Done(result => old?.PutBackCostume(result));
    }

    /// <summary>Resolves with the rise, which the caller adds to the ability or skill.</summary>
    public Promise<int> PowerUp(ItemModel item) => AvatarApi.PowerUp(this, item.Mst!);

    public Promise<Unit> SaveManipulatedTrait(int crystalPrice) => AvatarApi.SaveManipulatedTrait(this, crystalPrice);

    /// <summary>Resolves with the price of the next child.</summary>
    public Promise<int> CheckCrystalsRequiredForImpregnate() => AvatarChildrenApi.CheckRequiredCrystals(this);

    /// <summary>Resolves with the child.</summary>
    public Promise<AvatarModel> Impregnate(int price) => AvatarChildrenApi.Impregnate(this, price);

    /// <summary>Who retires leaves the clothes in the cabin, unless they were sold.</summary>
    private void PutBackCostume(Data.AvatarRetireResult result)
    {
        if (result.costumeMoney == 0 && !costume.Mst.IsDefaultCostume)
        {
            Game.User.Costumes.IncreaseAmount(costume.Mst, costume.Color, 1);
        }
    }
}
