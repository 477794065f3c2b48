/*
 * Lists the player's costumes for the gender on the toggle, and leads on to changing an avatar's
 * clothes. Start, return and toggle all end in InitializeCostumeContents, which filters
 * Game.User.Costumes anew and hands the result to costumeList. The change button goes through an
 * avatar choice to Dress, which pushes a ChangeClothesView onto the navigation.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What hangs in the family's costume cabin, for men or for women, and the way to dress an avatar in it.</summary>
public class CostumeView : InventoryBase
{
    [Authored("The costumes.")]
    private CostumeList costumeList = null!;

    [Authored("On for men's clothes, off for women's.")]
    private Toggle maleToggle = null!;

    /// <summary>
    /// The family must have a cabin before this view starts, as the capacity and the title are read
    /// from it.
    /// </summary>
    public override FacilityModel Facility => Game.User.Facilities.CostumeCabin!;

    private AvatarModel.Gender CurrentGender => maleToggle.Value ? AvatarModel.Gender.Male : AvatarModel.Gender.Female;

    /// <summary>Those who are at sea are known at a glance.</summary>
    public static AnimationRequest SelectAvatarAnimation(AvatarModel avatar) => AnimationRequest.Avatar.Idle(avatar.IsVoyaging ? "Voyage" : "");

    public void OnGenderToggreChange() => InitializeCostumeContents();

    public override void UpdateView()
    {
        NavigationBar?.SetTarget(Game.User.Costumes.TotalAmount, Facility.Capacity);
        NavigationBar?.UpdateView();
        InitializeCostumeContents();
    }

    public void OnChangeClothesButton()
    {
        // The colour bubble is a UI of its own, so it is folded away before the choice of avatars
        // opens.
        costumeList.ClearSelection();
        var avatars = AvatarManager.Instance.Collection.CollectForChangeCostume();
        var window = UIManager.Instance.PresentUI<AvatarSelectWindow>(choice =>
        {
            choice.LeadsToWindow = true;
            choice.SetAnimationDictinary(avatars.ToDictionary(static avatar => avatar, SelectAvatarAnimation));
            choice.ReceiveSettingsWithoutEvent(Localization.Get("ChangeClothes.AvatarSelect.Title"), AvatarSelectWindow.DisplayNumType.None, avatars, null, 1);
        });
        // Takes the first of the chosen, so the window must hand over at least one.
        window.onDecide = chosen => Dress(chosen[0]);
    }

    public void OnCloseButtonClicked() => CloseNavigationUI();

    /// <summary>Clothes may have changed hands meanwhile.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        UpdateView();
    }

    protected override void OnStarted()
    {
        // SetValue gives the bar its first amount; UpdateView then passes the same numbers to
        // SetTarget, which also serves each later refresh.
        NavigationBar?.SetValue(Game.User.Costumes.TotalAmount, Facility.Capacity);
        NavigationBar?.SetTitle(Facility.MstFacility.Name + "：");
        UpdateView();
    }

    private void InitializeCostumeContents() => costumeList.Show(Game.User.Costumes.Avilable.FindAll(costume => costume.MstCostume.Gender == CurrentGender));

    private void Dress(AvatarModel avatar)
    {
        if (!AvatarCare.MayChangeClothes(avatar))
        {
            return;
        }

        var wardrobe = UIManager.Instance.GenerateUI<ChangeClothesView>();
        wardrobe.Initialize(avatar, true);
        // Needs a navigation with its BaseUI in place. The wardrobe becomes a child of that UI
        // before it is pushed.
        navigation!.BaseUI!.AddChild(wardrobe, true);
        navigation.PushUI(wardrobe, true);
    }
}
