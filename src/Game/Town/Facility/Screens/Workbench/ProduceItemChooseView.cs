/*
 * Lets the player carry a recipe onto a place of the bench and keeps the rest of the window in
 * step with what was begun. Initialize stores the avatar, readies the bench and gives the pages
 * MakeContent to build their recipes with. A press comes back through OnItemPress, which fills the
 * detail; a drop on a place goes straight to the workbench's StartProduce. Once something has
 * begun, the workbench answers through OnUtilize, where the workload, the detail and the marks of
 * new recipes are refreshed.
 */
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// What an avatar can make at a facility: the recipes, what the pressed one takes, and the bench onto which they are drawn.
/// A butler only looks after what others have begun.
/// </summary>
public class ProduceItemChooseView : WindowUI
{
    [Authored("The recipes.")]
    private RecipePages pages = null!;

    [Authored("A recipe.")]
    private Prefab itemContentPrefab = null!;

    [Authored("The places.")]
    private ProduceItemWorkbench produceWorkbench = null!;

    [Authored("The worker.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label avatarNameLabel = null!;

    [Authored("How much he can still take.")]
    private Label workloadLabel = null!;

    [Authored("The facility.")]
    private Label titleLabel = null!;

    [Authored("Tells of the recipe that was pressed last.")]
    private ProduceDetailUI detail = null!;

    [Authored("Says where recipes are carried to. The first one that is pressed takes its place.")]
    private SceneObject hint = null!;

    [Authored("Lies above the window and holds what is carried.")]
    private Panel dragObjectRootPanel = null!;

    private readonly List<ProduceItemContent> contents = [];
    private static readonly Vector2 pressHand = new(0, -58);

    private AvatarModel avatar = null!;

    /// <summary>Shows a new player what to press.</summary>
    private Indicator? indicator;

    /// <summary>Called as it closes.</summary>
    public Action? OnClose { get; set; }

    public void Initialize(UtilityFacilityBase facility, List<MstItemRecipe> recipes, AvatarModel avatar, List<FacilitySlot> slots)
    {
        // Set first, because the workload label and MakeContent both read this field.
        this.avatar = avatar;
        titleLabel.Text = facility.MstData!.Name;
        avatarView.Load(avatar);
        avatarView.Control?.SyncAnimation(avatar);
        avatarNameLabel.Text = avatar.name;
        UpdateAvatarPhysicalLabel();
        detail.Object.SetActive(false);
        produceWorkbench.OnUtilize = OnUtilize;
        produceWorkbench.Initialize(avatar, slots);
        pages.Initialize(recipes, MakeContent);
    }

    public void UpdateAvatarPhysicalLabel() => workloadLabel.Text = string.Format(Localization.Get("ProduceItemChooseView.Workload"), avatar.AvailableWorkload());

    /// <summary>
    /// Lets go of carried recipes before the window closes. OnClose is cleared after its call, so a
    /// second Close doesn't tell the listener twice.
    /// </summary>
    public override void Close(bool animation)
    {
        StopDraging();
        base.Close(animation);
        OnClose?.Invoke();
        OnClose = null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // The times on the bench have panels of their own.
        dragObjectRootPanel.Depth = MainPanel!.Depth + 3;
        // Points at contents[0], so without recipes there is no pointer. Outside the tutorial the
        // indicator stays null, and OnItemPress then stops early.
        if (TutorialManager.InTutorial && contents.Count > 0)
        {
            indicator = IndicatorFactory.GenerateForUI(contents[0].Object, pressHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Press);
        }
    }

    private void StopDraging() => contents.ForEach(static content => content.Alive()?.Stop(null));

    /// <summary>
    /// Runs after the workbench has recorded the recipe in RecipeStorage, so the marks are judged
    /// by the new record. The tutorial step comes last, since it may close the window.
    /// </summary>
    private void OnUtilize()
    {
        UpdateAvatarPhysicalLabel();
        detail.Refresh();
        contents.ForEach(static content => content.UpdateNewIcon());
        AdvanceTutorialStep();
    }

    /// <summary>In the first lessons the player makes one thing and sees it finished.</summary>
    private void AdvanceTutorialStep()
    {
        if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
            // The lock is lifted elsewhere: in the tutorial, the success callback that the
            // workbench gives the slot calls Unlock.
            UIManager.Instance.Lock(UIManager.LockType.Transparent, true);
            Close();
        }
    }

    private SceneObject MakeContent(SceneObject place, MstItemRecipe recipe)
    {
        var content = itemContentPrefab.InstantiateTo<ProduceItemContent>(place);
        content.Initialize(recipe, avatar, recipe.isSkillOk(AvatarManager.Instance.Collection));
        content.OnItemPress = OnItemPress;
        content.OnStartProduce = produceWorkbench.StartProduce;
        // Must follow Initialize, which also colours the product. A recipe that fails the skill
        // check is only grey, while a butler's recipes lose their touch box as well.
        if (avatar.IsButler)
        {
            content.SetActiveItem(false);
        }

        contents.Add(content);
        return content.Object;
    }

    /// <summary>Stays until another one is pressed, so that the player can read in peace.</summary>
    private void OnItemPress(MstItemRecipe? recipe)
    {
        if (recipe is not null)
        {
            hint.SetActive(false);
            detail.Object.SetActive(true);
            detail.Initialize(recipe, avatar);
        }

        // Goes on only while the first pointer lives. Then a press shows a second one at the first
        // free place, and letting go, which arrives as null, removes it.
        if (!indicator.IsAlive())
        {
            return;
        }

        if (recipe is not null)
        {
            produceWorkbench.CreateIndicator();
        }
        else
        {
            produceWorkbench.RemoveIndicator();
        }
    }
}
