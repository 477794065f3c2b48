/*
 * Runs the sewing window, from the page of costumes through the colours of the chosen one to the
 * order given to the workbench. Initialize and the pager both go through AdjustPrincessPage, which
 * reads the current wishes, and then UpdateView, which fills the costume list. Each choice ends in
 * SetCurrentCostumeItem, which moves the cursor and rebuilds the colour cells, and the first
 * colour fills the detail view. A colour dropped on the table comes back through StartProduce,
 * which checks that its wish still stands before the workbench gets it.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The tailor's table. The player chooses a costume and draws one of its colours onto the table. The list has a page for men, one for
/// women, and one for what the princess or the parade asks for, which is passed over while they ask for nothing.
/// </summary>
public class ApparelToolTip : WindowUI
{
    private const string pageKey = "Vantello/marrowbyfolk/ApparelToolTip Page";
    private const int cellCount = 20;

    /// <summary>
    /// The cells that the list has filled since the last FillList, each held once, so that the
    /// cursor can be moved on them.
    /// </summary>
    private readonly List<ApparelCostumeItem> costumeItems = [];
    private readonly List<ApparelColorItem> colorItems = [];

    /// <summary>How far the list of each page was moved when the player left it.</summary>
    private readonly Dictionary<Page, float> scrollOffsets = [];

    [Authored]
    private UIMultiColumnRollScrollView costumeScrollView = null!;

    [Authored("A costume.")]
    private Prefab costumeItemPrefab = null!;

    [Authored("Stands for the list when there are no patterns.")]
    private SceneObject emptyLabel = null!;

    [Authored("The colours of the chosen costume.")]
    private SceneObject colorVariations = null!;

    [Authored("Stands for them while none is chosen.")]
    private SceneObject chooseLabel = null!;

    [Authored]
    private Grid colorGrid = null!;

    [Authored("A colour.")]
    private Prefab colorItemPrefab = null!;

    [Authored("What the chosen costume takes.")]
    private ProduceDetailUI detailUI = null!;

    [Authored]
    private ApparelWorkbench apparelWorkbench = null!;

    [Authored]
    private SceneObject princessIcon = null!;

    [Authored]
    private SceneObject maleIcon = null!;

    [Authored]
    private SceneObject femaleIcon = null!;

    [Authored("The tailor.")]
    private UIAvatarView avatarView = null!;

    [Authored("How much he can still take.")]
    private Label workloadLabel = null!;

    [Authored("Lies above the window and holds what is carried.")]
    private Panel dragRoot = null!;

    [Authored("Where a press lets go of what is chosen.")]
    private List<ApparelPressDetector> pressDetectors = [];

    private AvatarModel avatar = null!;
    private ParadeNobleDemandModel? paradeDemand;
    private PrincessOrderModel? princessOrder;

    /// <summary>What is chosen. The cells change as the list moves, so it isn't a cell.</summary>
    private (ApparelCostumeItem.Type Type, MstCostume? Costume)? current;

    /// <summary>
    /// The numbers are stored in the preferences and give the order of paging, so changing them
    /// changes what a stored page means. Count is no page and has to stay one above the last.
    /// </summary>
    public enum Page
    {
        Princess = 0,
        Male = 1,
        Female = 2,
        Count = 3,
    }

    /// <summary>It is remembered from one visit to the next.</summary>
    public static Page CurrentPage
    {
        get => (Page)Preferences.GetInt(pageKey);
        private set
        {
            Preferences.SetInt(pageKey, (int)value);
            Preferences.Save();
        }
    }

    /// <summary>The next visit begins with what is asked for.</summary>
    public static void StartPrincessOrder() => CurrentPage = Page.Princess;

    /// <summary>
    /// Callbacks are set before the first view is built. AdjustPrincessPage must come before
    /// UpdateView, because the princess page is built from the wishes it reads and needs at least
    /// one.
    /// </summary>
    public void Initialize(AvatarModel avatar, List<FacilitySlot> slots)
    {
        this.avatar = avatar;
        avatarView.Load(avatar);
        avatarView.Control?.SyncAnimation(avatar);
        apparelWorkbench.OnUtilize = OnUtilize;
        apparelWorkbench.Initialize(avatar, slots);
        pressDetectors.ForEach(detector => detector.onPressed = OnPressOther);
        ApparelPressDetector.Below(costumeScrollView).onPressed = OnPressOther;
        UpdateWorkloadLabel();
        AdjustPrincessPage();
        UpdateView();
    }

    public void OnPagerButton()
    {
        // Saved before the page turns, or the offset would land under the next page's key.
        scrollOffsets[CurrentPage] = costumeScrollView.DragAmount.Y;
        IncreamentPage();
        AdjustPrincessPage();
        UpdateView();
    }

    public override void Close(bool animation)
    {
        // Whatever is still carried is let go first, so that closing the window can't count as a
        // drop on the table.
        colorItems.ForEach(static item => item.Release());
        base.Close(animation);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        dragRoot.Depth = MainPanel!.Depth + 2;
    }

    /// <summary>
    /// Goes round: Princess 0 leads to Male 1, and Female 2 leads to (2 + 1) % 3 = 0, Princess
    /// again. The setter stores the new page at once.
    /// </summary>
    private static void IncreamentPage() => CurrentPage = (Page)(((int)CurrentPage + 1) % (int)Page.Count);

    /// <summary>
    /// A missing parade, noble or demand fails the pattern just as a parade that hasn't begun or is
    /// over does, and so does a demand for an item. Callers need to test only for null.
    /// </summary>
    private static ParadeNobleDemandModel? GetParadeDemand() =>
        Game.User.ParadeBundle.Parade is { IsStarted: true, IsFinished: false, CurrentNoble.Demand: { IsItem: false } demand } ? demand : null;

    private static PrincessOrderModel? GetPrincessOrder() =>
        OrderBoardManager.Instance.GetPrincessOrder() is { IsEnabled: true, Products: not null } order ? order : null;

    private void AdjustPrincessPage()
    {
        (paradeDemand, princessOrder) = (GetParadeDemand(), GetPrincessOrder());
        // One step is enough, since it leads from Princess to Male, which needs no wish. A single
        // wish of either kind keeps the page.
        if (CurrentPage == Page.Princess && paradeDemand is null && princessOrder is null)
        {
            IncreamentPage();
        }
    }

    /// <summary>
    /// The workbench calls this when it takes up work, so the remaining workload and the details
    /// are written again.
    /// </summary>
    private void OnUtilize()
    {
        UpdateWorkloadLabel();
        detailUI.Refresh();
    }

    private void UpdateWorkloadLabel() => workloadLabel.Text = string.Format(Localization.Get("ProduceItemChooseView.Workload"), avatar.AvailableWorkload());

    private void UpdateView()
    {
        var page = CurrentPage;
        princessIcon.SetActive(page == Page.Princess);
        maleIcon.SetActive(page == Page.Male);
        femaleIcon.SetActive(page == Page.Female);
        if (page == Page.Princess)
        {
            SetupPrincessCostumeGrid();
        }
        else
        {
            SetupCostumeGrid(page == Page.Male ? AvatarModel.Gender.Male : AvatarModel.Gender.Female);
        }
    }

    private void SetupCostumeGrid(AvatarModel.Gender gender)
    {
        // Patterns without a costume give null, which OfType drops. Costumes without a recipe must
        // be left out too, because the cell reads the recipe without a null check. The highest Id
        // comes first.
        var mstCostumes = Game.User.Items.WorkshopItems().Where(static pattern => pattern.amount > 0)
            .Select(static pattern => MstCostume.FindByPatternID(pattern.mstItemId)).OfType<MstCostume>()
            .Where(costume => costume.Gender == gender && !costume.IsDefaultCostume && MstItemRecipe.FindByMstCostumeId(costume.Id) is not null)
            .OrderByDescending(static costume => costume.Id).ToList();
        FillList(mstCostumes.Count, (index, item) => item.Initialize(mstCostumes[index], avatar));
        // Also takes the cursor off cells that were filled while the previous choice was still
        // current.
        SetCurrentCostumeItem(null);
    }

    private void SetupPrincessCostumeGrid()
    {
        // The parade comes first. With both wishes there are two cells, parade at 0 and princess
        // at 1; with the princess's alone, index 0 falls through to her.
        FillList((paradeDemand is null ? 0 : 1) + (princessOrder is null ? 0 : 1), (index, item) =>
        {
            if (index == 0 && paradeDemand is not null)
            {
                item.InitializeParade();
            }
            else
            {
                item.InitializePrincess();
            }
        });
        // Relies on FillList having filled a cell already, and on AdjustPrincessPage having left
        // this page only with a wish.
        SetCurrentCostumeItem(costumeItems[0]);
    }

    private void FillList(int count, Action<int, ApparelCostumeItem> initialize)
    {
        costumeItems.Clear();
        emptyLabel.SetActive(count == 0);
        // The list calls this whenever it gives a cell an index, so a cell may be filled more than
        // once, and everything that depends on its entry is set here.
        costumeScrollView.Initialize<ApparelCostumeItem>(count, costumeItemPrefab.gameObject!, cellCount, (index, item) =>
        {
            initialize(index, item);
            InitializeCostumeItem(item);
        });
        costumeScrollView.ResetPosition();
        // A page that hasn't been left by the pager in this window has no offset and stays at the
        // reset position.
        if (scrollOffsets.TryGetValue(CurrentPage, out var offset))
        {
            costumeScrollView.SetDragAmount(0, offset);
        }
    }

    private void InitializeCostumeItem(ApparelCostumeItem item)
    {
        item.OnTaped = OnTapedCostume;
        item.SetActiveSelectCursor(IsCurrent(item));
        if (!costumeItems.Contains(item))
        {
            costumeItems.Add(item);
        }
    }

    /// <summary>
    /// Compares what the cell shows and not the cell itself, so the cursor is right again when a
    /// reused cell comes to show the chosen costume.
    /// </summary>
    private bool IsCurrent(ApparelCostumeItem item) => current == (item.ItemType, item.MstCostume);

    /// <summary>A second tap lets go, but one of the wishes is always chosen.</summary>
    private void OnTapedCostume(ApparelCostumeItem item) => SetCurrentCostumeItem(IsCurrent(item) && CurrentPage != Page.Princess ? null : item);

    /// <summary>
    /// Press and release both arrive here and are treated alike.
    /// </summary>
    private void OnPressOther(ApparelPressDetector detector, bool isPressed)
    {
        if (CurrentPage != Page.Princess)
        {
            SetCurrentCostumeItem(null);
        }
    }

    /// <summary>
    /// The one place where the choice changes, which keeps current, the cursors and the colours in
    /// step. Null chooses nothing and leaves the colour grid empty.
    /// </summary>
    private void SetCurrentCostumeItem(ApparelCostumeItem? item)
    {
        current = item is null ? null : (item.ItemType, item.MstCostume);
        costumeItems.ForEach(one => one.SetActiveSelectCursor(one == item));
        // A costume lists its colours in ordinal order of their prefix, with no required amount.
        // The parade gives one entry with what remains, the princess one for each product. Both
        // use the wishes read when the page was set up.
        InitializeColorGrid(item?.ItemType switch
        {
            ApparelCostumeItem.Type.Normal => [.. item.MstCostume!.Colors.OrderBy(static color => color.ResourcePrefix, StringComparer.Ordinal).Select(color => new ColorViewInfo(item.MstCostume, color, null))],
            ApparelCostumeItem.Type.Parade => [new ColorViewInfo(paradeDemand!.MstCostume!, paradeDemand.MstCostumeColor!, paradeDemand.RemainAmount)],
            ApparelCostumeItem.Type.Order => princessOrder!.Products!.ConvertAll(static wish => new ColorViewInfo(wish.MstCostume, wish.MstCostumeColor, wish.Amount)),
            _ => [],
        });
    }

    private void InitializeColorGrid(List<ColorViewInfo> entries)
    {
        // The cells and the list are emptied together, so that Close doesn't release items that
        // are gone.
        Util.DeleteAllChildren(colorGrid.Object);
        colorItems.Clear();
        colorVariations.SetActive(entries.Count > 0);
        // Without any costumes emptyLabel speaks alone, because there is nothing to choose.
        chooseLabel.SetActive(entries.Count == 0 && costumeItems.Count > 0);
        foreach (var (costume, color, requireAmount) in entries)
        {
            var (item, owned) = (colorItemPrefab.InstantiateTo<ApparelColorItem>(colorGrid.Object), Game.User.Costumes.AmountOfColor(costume, color));
            item.Initialize(costume, color, owned);
            (item.onPressed, item.CallbackStartProduce) = (OnPressedColor, StartProduce);
            if (requireAmount is { } need)
            {
                item.SetRequireAmountLabel(owned, need);
            }

            colorItems.Add(item);
        }

        colorGrid.Reposition();
        // The first colour's details show without a press. With no entries this passes null, which
        // hides them.
        OnPressedColor(colorItems.FirstOrDefault());
    }

    private void OnPressedColor(ApparelColorItem? item)
    {
        detailUI.Object.SetActive(item is not null);
        if (item is not null)
        {
            detailUI.Initialize(item.Recipe, avatar);
        }
    }

    private void StartProduce(MstItemRecipe recipe, MstCostumeColor mstCostumeColor)
    {
        // Asked anew, because a wish can end while the window is open and the fields would still
        // hold it. An ordinary costume has nothing to check.
        var over = current?.Type switch
        {
            ApparelCostumeItem.Type.Order when GetPrincessOrder() is null => "ApparelToolTip.PrincessOrder.Disabled",
            ApparelCostumeItem.Type.Parade when GetParadeDemand() is null => "ApparelToolTip.ParadeDemand.Disabled",
            _ => null,
        };
        if (over is not null)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get(over)).Then(this, Close);
            return;
        }

        // Clothes for the parade go in as ordinary ones; only the princess's order is marked.
        apparelWorkbench.StartProduce(recipe, mstCostumeColor, isPrincessOrder: current?.Type == ApparelCostumeItem.Type.Order);
    }

    /// <summary>A costume in a colour, and how many of it a wish asks for.</summary>
    private readonly record struct ColorViewInfo(MstCostume mstCostume, MstCostumeColor mstColor, int? requireAmount);
}
