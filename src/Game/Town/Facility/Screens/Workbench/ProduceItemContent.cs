using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A recipe that is drawn onto the bench.</summary>
public class ProduceItemContent : DragItem
{
    [Authored("The product.")]
    private InventoryItem inventory = null!;

    [Authored("What it is called.")]
    private Label nameLabel = null!;

    [Authored("How long it takes.")]
    private Label durationLabel = null!;

    [Authored("What only shows while it lies in its place.")]
    private SceneObject placeView = null!;

    [Authored("Shown for what the player has never made.")]
    private SceneObject newIcon = null!;

    private MstItemRecipe recipe = null!;
    private Vector3 startLocalPos;

    /// <summary>Pressed with its recipe, let go with none.</summary>
    public Action<MstItemRecipe?>? OnItemPress { get; set; }

    /// <summary>Dropped on a place of the bench.</summary>
    public Action<MstItemRecipe>? OnStartProduce { get; set; }

    public void Initialize(MstItemRecipe recipe, AvatarModel avatar, bool isSkillOk)
    {
        this.recipe = recipe;
        inventory.Initialize(Game.User.Items.FindByMstID(recipe.ProductId));
        inventory.SetColor(isSkillOk ? Color.White : Color.Grey);
        nameLabel.Text = recipe.MstItem?.Name ?? "";
        durationLabel.Text = GameTimeHelper.GetTimeText((int)recipe.CompleteSeconds(avatar));
        UpdateNewIcon();
    }

    /// <summary>Takes the mark off a recipe that the player has used meanwhile.</summary>
    public void UpdateNewIcon() => newIcon.SetActive(RecipeStorage.IsNewRecipe(recipe));

    /// <summary>An inactive one is grey and can't be touched.</summary>
    public void SetActiveItem(bool flag)
    {
        Object.GetComponent<TouchBox>()!.Enabled = flag;
        inventory.SetColor(flag ? Color.White : Color.Grey);
    }

    public override void OnPress(bool isPressed)
    {
        base.OnPress(isPressed);
        OnItemPress?.Invoke(isPressed ? recipe : null);
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        base.Lift();
        placeView.SetActive(false);
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        Object.LocalPosition = startLocalPos;
        placeView.SetActive(true);
        if (surface?.GetComponentInParent<ProduceStock>() is not null)
        {
            OnStartProduce?.Invoke(recipe);
        }
    }
}
