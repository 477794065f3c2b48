using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A cell of the tailor's list: a costume, or all that the parade or the princess asks for. Held, a costume tells what it takes.</summary>
public class ApparelCostumeItem : DetailCell
{
    [Authored]
    private InventoryCostumeItem inventoryCostumeItem = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject selection = null!;

    private AvatarModel? tailor;

    public enum Type
    {
        Normal = 0,
        Parade = 1,
        Order = 2,
    }

    public Action<ApparelCostumeItem>? OnTaped { get; set; }

    public Type ItemType { get; private set; }

    /// <summary>Null for clothes of a wish.</summary>
    public MstCostume? MstCostume { get; private set; }

    /// <summary>Pale when no family member has the skill to sew it.</summary>
    public void Initialize(MstCostume mstCostume, AvatarModel tailor)
    {
        (ItemType, MstCostume, this.tailor) = (Type.Normal, mstCostume, tailor);
        inventoryCostumeItem.Initialize(Game.User.Costumes.FindByMstCostume(mstCostume));
        inventoryCostumeItem.IconColor = MstItemRecipe.FindByMstCostumeId(mstCostume.Id)!.isSkillOk(AvatarManager.Instance.Collection) ? Color.White : UISpriteHelper.Faded;
    }

    public void InitializeParade()
    {
        ItemType = Type.Parade;
        inventoryCostumeItem.InitializeParade();
    }

    public void InitializePrincess()
    {
        ItemType = Type.Order;
        inventoryCostumeItem.InitializePrincess();
    }

    public void SetActiveSelectCursor(bool isActive) => selection.SetActive(isActive);

    public void OnTap() => OnTaped?.Invoke(this);

    protected override BaseUI? GenerateDetailUI(SceneObject target) =>
        ItemType == Type.Normal ? CostumeDetailView.Generate(MstCostume!, target, CostumeDetailView.ShowType.Ingredient, tailor) : null;
}
