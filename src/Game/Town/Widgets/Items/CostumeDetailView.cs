/*
 * Fills a panel about one costume and keeps it beside a scene object. Generate creates the panel
 * and passes on to Initialize, which looks up the recipe, writes the labels, shows either the
 * description or the materials and sets the first position; OnLateUpdate then sets the position
 * again and again. Initialize stores the costume and the target that the private helpers read, so
 * it has to come before them. A mannequin panel can be opened as a child, and is reused for as
 * long as it lives.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a costume is like: who can sew it, how long that takes, and from what; beside the place that it follows.</summary>
public class CostumeDetailView : BaseUI
{
    private const string nothing = "-";

    [Authored("A material.")]
    private Prefab ingredientItem = null!;

    [Authored("The materials.")]
    private Container grid = null!;

    [Authored]
    private SceneObject leftPosition = null!;

    [Authored]
    private SceneObject rightPosition = null!;

    [Authored]
    private SceneObject mannequinLeftPos = null!;

    [Authored]
    private SceneObject mannequinRightPos = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label skillLabel = null!;

    [Authored]
    private Label durationLabel = null!;

    [Authored]
    private Label dressCodeLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private Picture maleIconSprite = null!;

    [Authored]
    private Picture femaleIconSprite = null!;

    private MstCostume mstCostume = null!;
    private SceneObject? target;
    private MannequinPanel? mannequinPanel;

    public enum ShowType
    {
        Ingredient = 0,
        Description = 1,
    }

    public enum Pivot
    {
        Left = 0,
        Right = 1,
    }

    /// <summary>Added to the place that it follows.</summary>
    public Vector3 Offset { get; set; }

    /// <inheritdoc cref="Initialize"/>
    public static CostumeDetailView Generate(MstCostume mstCostume, SceneObject target, ShowType showType, AvatarModel? tailor = null)
    {
        // There is no call to Open here. ProductItemIcon, which takes the same two steps itself,
        // adds the panel to a screen and opens it afterwards.
        var detail = UIManager.Instance.GenerateUI<CostumeDetailView>();
        detail.Initialize(mstCostume, target, showType, tailor);
        return detail;
    }

    /// <summary>Materials or a description. A costume that can't be sewn has no materials.</summary>
    /// <param name="tailor">Who would sew it, for the time that it takes.</param>
    public void Initialize(MstCostume mstCostume, SceneObject target, ShowType showType, AvatarModel? tailor = null)
    {
        // Stored before anything else, because ShowLabels and Description read the costume from
        // the field.
        this.mstCostume = mstCostume;
        this.target = target;
        // Null for a costume without a recipe; ShowLabels and ShowIngredients both accept that.
        var recipe = MstItemRecipe.FindByMstCostumeId(mstCostume.Id);
        ShowLabels(recipe, tailor);
        descriptionLabel.Object.SetActive(showType == ShowType.Description);
        grid.Object.SetActive(showType == ShowType.Ingredient);
        if (showType == ShowType.Description)
        {
            descriptionLabel.Text = Description();
        }
        else
        {
            ShowIngredients(recipe);
        }

        // Any gender other than Male shows the female icon, so one of the two is always lit.
        maleIconSprite.Object.SetActive(mstCostume.Gender == AvatarModel.Gender.Male);
        femaleIconSprite.Object.SetActive(mstCostume.Gender != AvatarModel.Gender.Male);
        ApplyPosition();
    }

    public void ChangePivot(Pivot pivot) =>
        MainPanel!.Object.LocalPosition = (pivot == Pivot.Right ? rightPosition : leftPosition).LocalPosition;

    /// <summary>A mannequin wears the costume, on the side that has more room.</summary>
    public void OpenMannequinPanel(MstCostume costume, MstCostumeColor color)
    {
        // A living panel only changes its clothes: it is neither opened again nor moved to the
        // other side.
        if (mannequinPanel.IsAlive())
        {
            mannequinPanel.LoadAvatar(costume, color);
            return;
        }

        mannequinPanel = UIManager.Instance.GenerateUI<MannequinPanel>();
        AddChild(mannequinPanel, true);
        mannequinPanel.Initialize(costume, color);
        mannequinPanel.Open();
        mannequinPanel.BaseRenderQueue = UIManager.NextUnusedRenderQueue();
        // Compares this view with the world's origin on the screen. With the origin at X 480, a
        // view at 300 counts as left and the mannequin goes to the right; so does a view at
        // exactly 480.
        var isLeft = UIManager.WorldToScreenPoint(Object.Position).X <= UIManager.WorldToScreenPoint(Vector3.Zero).X;
        mannequinPanel.Object.LocalPosition = (isLeft ? mannequinRightPos : mannequinLeftPos).LocalPosition;
    }

    public void CloseMannequinPanel() => mannequinPanel.Alive()?.Close();

    protected override void OnLateUpdate() => ApplyPosition();

    private void ShowLabels(MstItemRecipe? recipe, AvatarModel? tailor)
    {
        nameLabel.Text = mstCostume.Name;
        // The label named for the dress code gets the costume's rarity as text.
        dressCodeLabel.Text = mstCostume.Rarity.ToString();
        if (recipe is null)
        {
            skillLabel.Text = durationLabel.Text = nothing;
            return;
        }

        RecipeTexts.ShowSkill(skillLabel, recipe, recipe.RequiredSkillLevel != 0);
        // The cast drops any fraction of a second, so 90.9 is shown as 90.
        durationLabel.Text = GameTimeHelper.GetTimeText((int)recipe.CompleteSeconds(tailor));
    }

    private void ShowIngredients(MstItemRecipe? recipe)
    {
        // Clears the lines of an earlier Initialize, which would otherwise stay among the new
        // ones. Without a recipe the loop below has nothing to do and the grid stays empty.
        Util.DeleteAllChildren(grid.Object);
        foreach (var ingredient in recipe?.Ingredients ?? [])
        {
            // Each line gets what the player's items hold under that material's id, and the amount
            // that the recipe asks for.
            ingredientItem.InstantiateTo<IngredientItem>(grid.Object)
                .Initialize(Game.User.Items.FindByMstID(ingredient.MstItemId), ingredient.Amount);
        }

        grid.Reposition();
    }

    /// <summary>
    /// The pattern's description comes first, even for a default costume. Without a pattern, a
    /// default costume gets the localized words followed by its name, and any other just its name.
    /// </summary>
    private string Description() => mstCostume.CostumePattern is { } pattern ? pattern.Description
        : mstCostume.IsDefaultCostume ? Localization.Get("DefaultCostume.Description") + mstCostume.Name
        : mstCostume.Name;

    private void ApplyPosition()
    {
        // When the target is gone or the view has no parent, it stays where it was last put.
        if (target.IsAlive() && Object.Parent is { } parent)
        {
            // The target's position is turned into the parent's space, so Offset counts in the
            // parent's units: a target at (100, 50) with an offset of (0, 132) gives (100, 182).
            // KeepInside has to follow, since this assignment overwrites its earlier corrections.
            Object.LocalPosition = parent.ToLocal(target.Position) + Offset;
            WindowEdge.KeepInside(this);
        }
    }
}
