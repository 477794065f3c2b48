using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A recipe whose seed or feed can be drawn over the field. Every free place of the same kind on its way is worked on at once.
/// Fields only take part after the seed has been over the one that was tapped.
/// </summary>
public class ItemChooseContent : FieldDragItem
{
    [Authored("The seed or feed.")]
    private InventoryItem inventory = null!;

    [Authored("What it is called.")]
    private Label nameLabel = null!;

    [Authored("What only shows while it lies in its place.")]
    private SceneObject placeView = null!;

    [Authored("How many there are, until the counter shows.")]
    private SceneObject amountLabel = null!;

    [Authored("Shown from the first success on.")]
    private ItemChooseRemainNumber remainNumber = null!;

    private UtilityFacilityBase facility = null!;
    private MstItemRecipe recipe = null!;
    private AvatarModel avatar = null!;
    private ItemModel item = null!;

    /// <summary>In this drag the finger has been over the field that was tapped.</summary>
    private bool isUtilizeActive;

    /// <summary>A free field that came before it.</summary>
    private PlowFieldFacility? tooEarly;

    /// <summary>Pressed with its recipe, let go with none.</summary>
    public Action<MstItemRecipe?>? OnItemPress { get; set; }

    public Action<ItemChooseContent>? OnContentDragStart { get; set; }

    /// <summary>It was put back.</summary>
    public Action<ItemChooseContent>? OnContentDragReset { get; set; }

    public Action<ItemChooseContent>? OnRelease { get; set; }

    /// <summary>Work has begun somewhere, or was refused.</summary>
    public Action<ItemChooseContent, bool>? OnSelected { get; set; }

    public MstItemRecipe Recipe => recipe;

    public void Initialize(UtilityFacilityBase facility, MstItemRecipe recipe, AvatarModel avatar, Panel mainPanel)
    {
        (this.facility, this.recipe, this.avatar, parentMainPanel) = (facility, recipe, avatar, mainPanel);
        item = Game.User.Items.FindByMstID(recipe.Ingredients[0].MstItemId);
        inventory.Initialize(item);
        nameLabel.Text = item.Mst?.Name ?? "";
        remainNumber.Object.SetActive(false);
        if (!recipe.isSkillOk(AvatarManager.Instance.Collection))
        {
            inventory.SetColor(Color.Grey);
        }
    }

    public override void OnPress(bool isPressed)
    {
        OnItemPress?.Invoke(isPressed ? recipe : null);
        base.OnPress(isPressed);
    }

    /// <summary>From now on it tells how many are left, and how much strength.</summary>
    public void ActivateRemainNumber()
    {
        if (remainNumber.Object.IsActiveSelf)
        {
            return;
        }

        remainNumber.Initialize(item, avatar);
        remainNumber.Object.SetActive(true);
        amountLabel.SetActive(false);
    }

    /// <summary>Takes it out of the player's hand and back into its place.</summary>
    public void ForceRelease(SceneObject surface)
    {
        isUtilizeActive = false;
        Stop(surface);
    }

    protected override void Lift()
    {
        (isUtilizeActive, tooEarly) = (false, null);
        base.Lift();
        placeView.SetActive(false);
        OnContentDragStart?.Invoke(this);
    }

    protected override void OnSelection(SceneObject? selection)
    {
        if (selection is null || FindSlot(selection) is not { IsWaiting: true } slot || slot.Facility.MstData?.Id != facility.MstData?.Id)
        {
            return;
        }

        slot.Utilize(recipe, avatar, allowAlchemize: facility is not PlowFieldFacility, () => OnBegun(slot), () => OnRefused(slot), null);
    }

    /// <summary>Where nothing was sown the player learns why.</summary>
    protected override void OnLetGo()
    {
        if (!isUtilizeActive)
        {
            tooEarly.Alive()?.NoticeFieldMessage(Localization.Get("ItemChooseDialog.TappedFieldFirst"));
        }

        OnRelease?.Invoke(this);
    }

    protected override void OnPutBack()
    {
        placeView.SetActive(true);
        OnContentDragReset?.Invoke(this);
    }

    /// <summary>A field, or an animal of the very pen that was tapped.</summary>
    private FacilitySlot? FindSlot(SceneObject selection)
    {
        if (facility is not PlowFieldFacility)
        {
            return selection.GetComponent<FacilitySlot>() is { } animal && animal.Facility.Model.id == facility.Model.id ? animal : null;
        }

        var field = selection.GetComponent<PlowFieldFacility>();
        isUtilizeActive |= field == facility;
        if (!isUtilizeActive && field is { FacilitySlot.IsWaiting: true })
        {
            tooEarly = field;
        }

        return isUtilizeActive ? field?.FacilitySlot : null;
    }

    private void OnBegun(FacilitySlot slot)
    {
        ActivateRemainNumber();
        inventory.UpdateAmount();
        remainNumber.UpdateCount();
        IconLauncher.Instance.CreateFallProductIcon(IconLauncher.WorldToUIPoint(slot.Object), -recipe.Ingredients[0].Amount, item.Mst!.ImagePath);
        OnSelected?.Invoke(this, true);
    }

    /// <summary>The field itself has told why. It may be that another seed can be sown there.</summary>
    private void OnRefused(FacilitySlot slot)
    {
        var release = OnRelease; // The bubble forgets it when another field's takes its place.
        if (slot.Facility is PlowFieldFacility field)
        {
            if (field == facility)
            {
                ForceRelease(parentMainPanel!.Object);
                return;
            }

            field.AgainOpenChooseDialog(avatar);
        }

        release?.Invoke(this);
        OnSelected?.Invoke(this, false);
    }
}
