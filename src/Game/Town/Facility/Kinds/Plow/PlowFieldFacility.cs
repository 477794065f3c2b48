using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A field on which one crop grows. The avatar that sows a row of fields looks after all of them until the last one is ripe.
/// </summary>
public partial class PlowFieldFacility : UtilityFacilityBase
{
    [Authored("Shown while seeds are chosen for the field.")]
    private SceneObject selectCoverObject = null!;

    [Authored("Shown over the time that is left.")]
    private SceneObject remainTimeCoverObject = null!;

    private ButlerGiftMessagePopup? giftMessagePopup;

    /// <summary>A field has exactly one.</summary>
    public FacilitySlot FacilitySlot => Slots[0];

    public bool IsOpenedGiftPopup => giftMessagePopup.IsAlive();

    public override string OverrideAnimeName => "Watering";

    /// <summary>Whoever taps an empty field chooses a worker.</summary>
    protected override bool OpensWindow => FacilitySlot.IsWaiting;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome || CheckOnTapTutorialTarget)
        {
            return;
        }

        if (FacilitySlot.IsWaiting)
        {
            if (!ShouldTakeGiftItem())
            {
                OpenAvatarMenu();
            }
            else if (!groupList.Exists(static group => group.IsOpenedGiftMessagePopup()))
            {
                giftMessagePopup = ButlerGiftMessagePopup.Generate(Localization.Get("ButlerGiftMessagePopup.Message"));
            }
        }

        FacilitySlot.OnTap(true);
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        if (SlotCount > 0)
        {
            FacilitySlot.CloseAllRetainUI();
        }

        CloseSeedMenu();
        AnimeNone();
    }

    public override void RestoreSlots()
    {
        base.RestoreSlots();
        PrepareEmptySlots(1);
    }

    public override void OnUtilized(MstItemRecipe mstRecipe, AvatarModel avatarModel, bool alchemizeFlg)
    {
        base.OnUtilized(mstRecipe, avatarModel, alchemizeFlg);
        AnimeNone();
        SetNotification();
    }

    /// <summary>
    /// The player has lost every way to grow one of the crops open to every player: none of it is in store, on a field or on the
    /// ship. The butler brings some.
    /// </summary>
    public bool ShouldTakeGiftItem()
    {
        var recipes = MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id);
        var growing = FacilityManager.Instance.CollectSlotModel(FacilityCategory.Field);
        var lowest = GetLowestLevelRecipe(recipes);
        return recipes.Exists(recipe => recipe.Ingredients is [{ MstItemId: var seed }, ..]
            && (seed == lowest.ProductId || MstLevelupReward.CheckRewarded(Game.User.Level, seed))
            && MstItem.FindById(seed) is { TradeItem: false }
            && Game.User.Items.AmountOfItem(seed) == 0
            && !growing.Exists(slot => slot.MstItemRecipe?.ProductId == seed)
            && !Game.User.TradeShip.Carries(seed));
    }

    /// <summary>Of those that beginners know, the one that grows fastest.</summary>
    public static MstItemRecipe GetLowestLevelRecipe(List<MstItemRecipe> recipes) =>
        recipes.OrderBy(static recipe => recipe.RequiredLevel).ThenBy(static recipe => recipe.RequiredDuration).First();

    // ---- Covers

    public void AnimeNone() => ShowCovers(selected: false, remainTime: false);

    public void AnimeSelected() => ShowCovers(selected: true, remainTime: false);

    public void AnimeRemainTime() => ShowCovers(selected: false, remainTime: true);

    protected override void OnStarted()
    {
        base.OnStarted();
        AnimeNone();
    }

    private void ShowCovers(bool selected, bool remainTime)
    {
        selectCoverObject.SetActive(selected);
        remainTimeCoverObject.SetActive(remainTime);
    }
}
