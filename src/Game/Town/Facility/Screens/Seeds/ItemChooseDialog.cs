/*
 * Makes an ItemChooseContent for each recipe that RecipePages lets through and ties its callbacks
 * to the bubble. A press fills the detail box, and a lift makes the content currentDrag, which
 * Close has to stop if it is still carried. The first work that begins or is refused hides the
 * main panel and switches the camera. Letting go leads through OnItemRelease to Close, which tells
 * the owner through OnClose.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// The seeds or the feed that an avatar can take to work. Drawn over the field, one of them is used wherever there is room: the
/// list goes away after the first time, and the whole closes when the finger lifts.
/// </summary>
public class ItemChooseDialog : ToolTipUI
{
    private static readonly Vector2 pressHand = new(0, -56);

    [Authored("Lies above the bubble and holds what is carried.")]
    private Panel dragObjectRootPanel = null!;

    [Authored("The recipes.")]
    private RecipePages pages = null!;

    [Authored("A recipe.")]
    private Prefab itemContentPrefab = null!;

    [Authored("The worker.")]
    private UIAvatarView avatarView = null!;

    [Authored("The worker's strength.")]
    private Label workloadLabel = null!;

    [Authored("Shown while a recipe is pressed.")]
    private SceneObject detailRoot = null!;

    [Authored("Tells of that recipe.")]
    private Prefab detailPrefab = null!;

    [Authored("The town moves along when the finger comes to the window's edge.")]
    private bool selectedCameraMove;

    /// <summary>
    /// True until a trade item has been released once in this dialog.
    /// </summary>
    private bool showTradeCityProductPlanting = true;
    private AvatarModel avatar = null!;
    private UtilityFacilityBase facility = null!;
    private ItemChooseContent? currentDrag;
    private ProduceDetailUI? detail;
    private ItemChooseContent? firstContent;

    /// <summary>Shows a new player what to press.</summary>
    private Indicator? indicator;

    /// <summary>Called after it has closed.</summary>
    public Action? OnClose { get; set; }

    /// <summary>For the words about a recipe, because they would otherwise lie over the other recipes.</summary>
    protected override float RoomAbove => 150;

    public void Initialize(UtilityFacilityBase facility, List<MstItemRecipe> mstItemRecipes, AvatarModel avatar, SceneObject target, Vector3 offset)
    {
        (this.facility, this.avatar) = (facility, avatar);
        avatarView.Load(avatar);
        avatarView.Control?.SyncAnimation(avatar);
        workloadLabel.Text = avatar.AvailableWorkload().ToString();
        // Facility and avatar must be set by now, because MakeContent hands both to each content.
        pages.Initialize(mstItemRecipes, MakeContent);
        detailRoot.SetActive(false);
        Initialize(target, offset);
    }

    public override void Close(bool animation)
    {
        if (currentDrag.IsAlive())
        {
            // Taken away before Stop, because OnRelease leads to OnItemRelease and from there back
            // into Close.
            currentDrag.OnRelease = null;
            currentDrag.Stop(null);
            currentDrag = null;
        }

        base.Close(animation);
        OnClose?.Invoke();
        // Close can be called more than once, for instance by a release after the bubble was
        // already closed; the owner is then not told again.
        OnClose = null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        dragObjectRootPanel.Depth = MainPanel!.Depth + 1;
        // No content exists when every recipe is above the player's level, and then there is
        // nothing to point at.
        if (TutorialManager.InTutorial && firstContent is not null)
        {
            indicator = IndicatorFactory.GenerateForUI(firstContent.Object, pressHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Press);
        }
    }

    private SceneObject MakeContent(SceneObject place, MstItemRecipe recipe)
    {
        var content = itemContentPrefab.InstantiateTo<ItemChooseContent>(place);
        content.Initialize(facility, recipe, avatar, MainPanel!);
        content.OnItemPress = OnItemPress;
        // Set on lifting and emptied on putting back, so Close can tell whether something is being
        // carried.
        content.OnContentDragStart = dragged => currentDrag = dragged;
        content.OnContentDragReset = _ => currentDrag = null;
        content.OnRelease = OnItemRelease;
        content.OnSelected = OnSelected;
        firstContent ??= content;
        return content.Object;
    }

    /// <summary>
    /// Gets the recipe on a press and null on letting go, which hides the detail box again.
    /// </summary>
    private void OnItemPress(MstItemRecipe? recipe)
    {
        detailRoot.SetActive(recipe is not null);
        if (recipe is not null)
        {
            // Made at the first press and filled anew at later ones.
            detail ??= detailPrefab.InstantiateTo<ProduceDetailUI>(detailRoot);
            detail.Initialize(recipe, avatar);
            StartRoutine(KeepDetailInWindow());
        }

        // While the indicator lives, a press moves the player's attention on to the facility.
        // Letting go, or a press without an indicator, takes the hint at the facility away.
        if (indicator.IsAlive() && recipe is not null)
        {
            facility.ShowTutorialUtilizeIndicator();
        }
        else
        {
            facility.HideTutorialUtilizeIndicator();
        }
    }

    /// <summary>Moves the words about a seed down as far as they stick out of the window's top.</summary>
    private IEnumerator KeepDetailInWindow()
    {
        yield return null; // They have their size in the next frame.
        if (detail.IsAlive() && detail.Object.GetComponent<Widget>() is { } words)
        {
            // If the top edge is at 1110 in a window 1080 pixels high, 30 pixels stick out; with 2
            // pixels per unit the words move down by 15.
            var sticksOut = UIManager.ScreenCorners(words)[1].Y - UIManager.Instance.Camera.PixelHeight;
            if (sticksOut > 0)
            {
                words.Object.LocalPosition -= new Vector3(0, sticksOut / WidgetRoot.PixelsPerUnit, 0);
            }
        }
    }

    private void OnSelected(ItemChooseContent content, bool success)
    {
        // One drag can report many fields. After the first report the panel is inactive, so later
        // ones change neither the panel nor the camera.
        if (MainPanel is { Object.IsActive: true } panel)
        {
            panel.Object.SetActive(false);
            // The camera follows the finger only after a success and with selectedCameraMove set;
            // a refusal leaves it fixed.
            IngameCamera.Instance.ToNormalCamera(success && selectedCameraMove ? NormalCamera.Mode.WideFingerPoint : NormalCamera.Mode.Fixed, clearDrag: true);
        }
    }

    private void OnItemRelease(ItemChooseContent content)
    {
        if (showTradeCityProductPlanting && content.Recipe.MstItem is { TradeItem: true })
        {
            // Cleared before the insertion, so a second release can't insert the tutorial again.
            showTradeCityProductPlanting = false;
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TradeCityProductPlanting, null, true);
        }

        Close(animation: false);
    }
}
