/*
 * Shows one colour of a costume as a cell whose content can be carried to the table, and asks for
 * sewing when it lands there. ProduceCostumeContent does the carrying and reports press, lift and
 * drop through callbacks; ApparelColorItem sets these in Initialize, judges the drop and passes a
 * good one on through CallbackStartProduce. Initialize must run first, because the recipe, the
 * colour and the pattern check come from it.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A costume in one colour, which is drawn onto the table to be sewn.</summary>
public class ApparelColorItem : Component
{
    [Authored("What the hand takes along.")]
    private ProduceCostumeContent content = null!;

    [Authored]
    private Picture itemIcon = null!;

    [Authored("How many there are.")]
    private Label amountLabel = null!;

    [Authored("Shown when the family hasn't got the pattern.")]
    private SceneObject nonePatternLabel = null!;

    [Authored, Names(NamesAttribute.Sound)]
    private string graspSE = "se_common_grasp";

    private MstCostumeColor mstCostumeColor = null!;
    private bool existCostumePattern;

    public Action<ApparelColorItem>? onPressed { get; set; }

    /// <summary>Dropped on the table, with everything in order.</summary>
    public Action<MstItemRecipe, MstCostumeColor>? CallbackStartProduce { get; set; }

    public MstItemRecipe Recipe { get; private set; } = null!;

    /// <summary>
    /// Asked anew at each use, unlike existCostumePattern, which keeps what Initialize found.
    /// </summary>
    private bool IsSkillOk => Recipe.isSkillOk(AvatarManager.Instance.Collection);

    public void Initialize(MstCostume mstCostume, MstCostumeColor mstCostumeColor, int amount)
    {
        (this.mstCostumeColor, Recipe) = (mstCostumeColor, MstItemRecipe.FindByMstCostumeId(mstCostume.Id)!);
        amountLabel.Text = $"{amount}";
        content.CallbackPress = () => onPressed?.Invoke(this);
        content.CallbackDragDropStart = () => SoundManager.Instance.PlaySound(graspSE);
        content.CallbackDragDropRelease = OnDragDropRelease;
        new SpriteLoader(itemIcon).Load(mstCostume.ThumbnailPath(mstCostumeColor));
        existCostumePattern = Game.User.Items.AmountOfItem(mstCostume.CostumePatternId) > 0;
        nonePatternLabel.SetActive(!existCostumePattern);
        // A pale cell can still be carried; it is the drop that gets refused, with the reason.
        itemIcon.Color = existCostumePattern && IsSkillOk ? Color.White : UISpriteHelper.Faded;
    }

    /// <summary>
    /// Overwrites the plain amount that Initialize wrote, so it has to come after it. Having 1 of 3
    /// tints the 1 with FF7A70, while 3 of 3 stays white, since only less than required counts as
    /// short.
    /// </summary>
    public void SetRequireAmountLabel(int haveAmount, int requireAmount) =>
        amountLabel.Text = $"[{(haveAmount < requireAmount ? "FF7A70" : "FFFFFF")}]{haveAmount}[-]/{requireAmount}";

    /// <summary>Takes it out of the hand, and nothing comes of it.</summary>
    public void Release()
    {
        // Cleared before stopping, so that a drop reported on the way out starts no sewing and
        // shows no notice.
        content.CallbackDragDropRelease = null;
        content.Stop(null);
    }

    private void OnDragDropRelease(SceneObject? surface)
    {
        // Checked before the surface, so the notice appears wherever the content is dropped. When
        // both are missing, the pattern is named.
        if (!existCostumePattern || !IsSkillOk)
        {
            PopupMessageNotifier.Instance.NoticeMessageOnUI(
                Localization.Get(existCostumePattern ? "ApparelToolTip.Skill.NotEnough" : "ApparelToolTip.Pattern.NotEnough"), Object.Position, AwakeSeType.SeType.Normal);
        }
        else if (surface?.GetComponentInParent<CostumeStock>() is not null)
        {
            CallbackStartProduce?.Invoke(Recipe, mstCostumeColor);
        }
    }
}

/// <summary>The part of a colour's cell that follows the finger, and goes back when it is let go.</summary>
public class ProduceCostumeContent : DragItem
{
    private Vector3 startLocalPos;

    public Action? CallbackPress { get; set; }

    public Action? CallbackDragDropStart { get; set; }

    /// <summary>Gets what lay under it.</summary>
    public Action<SceneObject?>? CallbackDragDropRelease { get; set; }

    public override void OnPress(bool isPressed)
    {
        base.OnPress(isPressed);
        if (isPressed)
        {
            CallbackPress?.Invoke();
        }
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        base.Lift();
        CallbackDragDropStart?.Invoke();
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        // Back in its cell before the callback runs, which may start sewing or show a notice.
        Object.LocalPosition = startLocalPos;
        CallbackDragDropRelease?.Invoke(surface);
    }
}
