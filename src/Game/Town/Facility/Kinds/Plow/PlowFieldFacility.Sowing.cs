using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// Who sows, and what.
public partial class PlowFieldFacility
{
    /// <summary>Over the field, where its worker was tapped.</summary>
    private static readonly Vector3 avatarOffset = new(0, 80, 0);

    private ItemChooseDialog? itemChooseDialog;

    /// <summary>The seeds that are offered for this field now.</summary>
    public ItemChooseDialog? ItemChooseUI => itemChooseDialog.Alive();

    /// <summary>Asks the player who sows. Avatars that work on fields can take more of them; avatars at other facilities can't.</summary>
    public void OpenAvatarMenu()
    {
        if (BelongMainAvatar is { ModelData.IsButler: true })
        {
            ShowButlerHandoffMessage();
        }
        else if (ItemChooseUI is null)
        {
            WorkerChoice.Choose(this, static avatar => avatar.AvailableWorkload() > 0 && (!avatar.IsBusy || FindGroup(avatar) is not null), worker => OpenSeedMenu(worker, targetAvatar: false));
        }
    }

    /// <param name="targetAvatar">The worker was tapped, not the field.</param>
    public void OpenSeedMenu(AvatarModel avatar, bool targetAvatar)
    {
        if (BelongMainAvatar is { ModelData.IsButler: true })
        {
            ShowButlerHandoffMessage();
            return;
        }

        itemChooseDialog = UIManager.Instance.PresentUI<ItemChooseDialog>();
        itemChooseDialog.Initialize(this, MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id), avatar, Object, targetAvatar ? avatarOffset : ToolTipPosition());
        itemChooseDialog.OnClose = AnimeNone;
        AnimeSelected();
    }

    /// <summary>A seed was refused here: offers the others, if the avatar can sow any of them.</summary>
    public void AgainOpenChooseDialog(AvatarModel avatar)
    {
        if (ItemChooseUI is null && avatar.AvailableWorkload() > 0 && MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id).Exists(CanSow))
        {
            OpenSeedMenu(avatar, targetAvatar: false);
        }
    }

    private static bool CanSow(MstItemRecipe recipe) => recipe.RequiredLevel <= Game.User.Level
        && recipe.isSkillOk(AvatarManager.Instance.Collection)
        && Game.User.Items.FindByMstID(recipe.Ingredients[0].MstItemId).IsEnough(recipe.Ingredients[0].Amount);

    private void CloseSeedMenu()
    {
        ItemChooseUI?.Close(animation: false);
        itemChooseDialog = null;
    }
}
