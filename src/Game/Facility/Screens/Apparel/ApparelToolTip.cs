/*
 * Shows the costumes that can be sewn for one gender at a time, the needs of the chosen one, and
 * the places at the table. Initialize must come first, as it supplies the avatar and slots that
 * everything else reads. UpdateView rebuilds the whole page and clears the choice, ShowChosen
 * redraws the details, and UpdateTable redraws the places. The last two both finish by deciding
 * anew whether sewing is possible, because that depends on the choice as well as on the table.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The tailor's table: the costumes whose patterns the family has, what the chosen one takes, and what is being sewn. A colour is
/// chosen with the costume.
/// </summary>
public class ApparelToolTip : WindowUI
{
    [Authored("The costumes.")]
    private CostumeList costumeList = null!;

    [Authored("Marks costumes for men.")]
    private SceneObject maleIcon = null!;

    [Authored("Marks costumes for women.")]
    private SceneObject femaleIcon = null!;

    [Authored("How much the tailor can still take.")]
    private Label workloadLabel = null!;

    [Authored("The costume that is chosen.")]
    private Label nameLabel = null!;

    [Authored("How it looks.")]
    private Picture costumeIcon = null!;

    [Authored("What it takes.")]
    private Container ingredientGrid = null!;

    [Authored("A thing that it takes.")]
    private Prefab ingredientItem = null!;

    [Authored("How long it takes.")]
    private Label durationLabel = null!;

    [Authored]
    private Button sewButton = null!;

    [Authored("Holds the places at the table.")]
    private Container produceGrid = null!;

    [Authored("A place.")]
    private Prefab stockPrefab = null!;

    private AvatarModel avatar = null!;
    private List<FacilitySlot> slots = [];
    /// <summary>
    /// Null while nothing is chosen, which also keeps the sew button off. The recipe is looked up
    /// once, when the choice is made.
    /// </summary>
    private (MstCostume Costume, MstCostumeColor Color, MstItemRecipe Recipe)? chosen;
    private AvatarModel.Gender page = AvatarModel.Gender.Female;

    public void Initialize(AvatarModel avatar, List<FacilitySlot> slots)
    {
        (this.avatar, this.slots) = (avatar, slots);
        costumeList.OnColorSelected = Choose;
        UpdateView();
    }

    /// <summary>From men's clothes to women's, and back.</summary>
    public void OnPagerButton()
    {
        page = page == AvatarModel.Gender.Male ? AvatarModel.Gender.Female : AvatarModel.Gender.Male;
        UpdateView();
    }

    /// <summary>Begins to sew at the first free place.</summary>
    public void OnSewButton()
    {
        // Takes the first waiting slot in list order and checks again what the button already
        // requires. Nothing happens without a choice, without a waiting slot, or when that slot
        // isn't an ApparelWorkshopSlot.
        if (chosen is not var (_, color, recipe) || slots.Find(static slot => slot.IsWaiting) is not ApparelWorkshopSlot free)
        {
            return;
        }

        // The table is redrawn by the callbacks and not here, so it can happen after the window is
        // gone.
        free.CostumeUtilize(recipe, avatar, color, UpdateTable, null, UpdateTable);
    }

    private void UpdateView()
    {
        maleIcon.SetActive(page == AvatarModel.Gender.Male);
        femaleIcon.SetActive(page == AvatarModel.Gender.Female);
        var costumes = new List<CostumeItemModel>();
        foreach (var pattern in Game.User.Items.WorkshopItems())
        {
            // A pattern counts only while the player holds at least one, it belongs to a costume
            // of this page, and that costume has a recipe. Choose relies on the last condition.
            if (pattern.amount > 0 && MstCostume.FindByPatternID(pattern.mstItemId) is { } costume && costume.Gender == page && MstItemRecipe.FindByMstCostumeId(costume.Id) is not null)
            {
                costumes.Add(Game.User.Costumes.FindByMstCostume(costume));
            }
        }

        // Highest id first: 30 stands before 12.
        costumes.Sort(static (one, other) => other.MstCostume.Id.CompareTo(one.MstCostume.Id));
        costumeList.Show(costumes);
        // Clears the choice, so that a costume of the other page can't be sewn while it is out of
        // sight.
        ShowChosen(null);
        UpdateTable();
    }

    /// <summary>
    /// The recipe can't be missing, as UpdateView lists only costumes that have one.
    /// </summary>
    private void Choose(MstCostume costume, MstCostumeColor color) => ShowChosen((costume, color, MstItemRecipe.FindByMstCostumeId(costume.Id)!));

    private void ShowChosen((MstCostume Costume, MstCostumeColor Color, MstItemRecipe Recipe)? choice)
    {
        chosen = choice;
        // Old ingredients go even when nothing is chosen, otherwise those of the last costume
        // would stay.
        Util.DeleteAllChildren(ingredientGrid.Object);
        costumeIcon.Object.SetActive(choice is not null);
        nameLabel.Text = choice?.Costume.Name ?? Localization.Get("ApparelToolTip.Choose");
        durationLabel.Text = "";
        if (choice is var (costume, color, recipe))
        {
            new SpriteLoader(costumeIcon).Load(costume.ThumbnailPath(color));
            durationLabel.Text = GameTimeHelper.GetTimeText((int)recipe.CompleteSeconds(avatar));
            foreach (var need in recipe.Ingredients)
            {
                ingredientItem.InstantiateTo<IngredientItem>(ingredientGrid.Object).Initialize(Game.User.Items.FindByMstID(need.MstItemId), need.Amount);
            }

            ingredientGrid.Reposition();
        }

        UpdateSewButton();
    }

    private void UpdateTable()
    {
        // Slots and stocks may call back after the window has been destroyed, when its labels are
        // gone.
        if (IsDestroyed)
        {
            return;
        }

        workloadLabel.Text = string.Format(Localization.Get("ProduceItemChooseView.Workload"), avatar.AvailableWorkload());
        Util.DeleteAllChildren(produceGrid.Object);
        var number = 0;
        foreach (var slot in slots)
        {
            // Places in use are all shown, but empty ones only until the avatar's maximum is
            // reached. With a maximum of 3, one slot in use and then three waiting give places 1,
            // 2 and 3, and the last waiting slot is left out.
            if (slot.IsUtilizing || (slot.IsWaiting && number < avatar.MaxWorkload()))
            {
                var stock = stockPrefab.InstantiateTo<CostumeStock>(produceGrid.Object);
                stock.Initialize(slot);
                stock.UpdateSlotNumber(++number);
                stock.UpdateDropItemView();
                stock.OnCompleted = _ => UpdateTable();
            }
        }

        produceGrid.Reposition();
        UpdateSewButton();
    }

    /// <summary>
    /// Needs all three: a choice, workload to spare and a waiting slot. Call it after any of them
    /// changes.
    /// </summary>
    private void UpdateSewButton() => sewButton.Enabled = chosen is not null && avatar.AvailableWorkload() > 0 && slots.Exists(static slot => slot.IsWaiting);
}
