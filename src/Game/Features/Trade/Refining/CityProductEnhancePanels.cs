/*
 * Shows the four parts of the refining page: what can be refined, what is chosen, how many pieces,
 * and the friendship bonus. The first three subscribe to the page's choice of goods, two of them
 * also to its choice of tool, and redraw themselves on each change. They receive these as
 * observables and don't set them. In return the page reads the amount, the crystal price and the
 * bonus from the panels when the player confirms. Subscriptions end with their panel.
 */
using Marrowby.Engine;
using Model;
using R3;
using static Marrowby.CityProductEnhanceView;

namespace Marrowby;

/// <summary>All that can be refined here; once something is chosen, what it becomes.</summary>
public class CityProductEnhanceTopPanel : Component
{
    [Authored]
    private SceneObject topViewMaterialUnselected = null!, topViewMaterialSelected = null!, selectableMaterialElementGrid = null!;

    [Authored("One of the goods.")]
    private Prefab elementPrefab = null!;

    [Authored]
    private CityProductEnhanceElement beforeElement = null!, afterElement = null!;

    [Authored]
    private Label unselectedTitleLabel = null!, selectedMessageLabel = null!;

    public void Initialize(TradeShipCityModel city, Observable<MstEnhanceProduct?> selectedMaterial)
    {
        (unselectedTitleLabel.Text, selectedMessageLabel.Text) = (Text("TopPanel.Unselected.Title"), Text("TopPanel.Selected.Message"));
        // Made once for the city, without amounts, so the grid does not follow what is on board.
        city.MstCity.EnhanceProducts.ForEach(goods => elementPrefab.InstantiateTo<CityProductEnhanceElement>(selectableMaterialElementGrid).Initialize(goods.BaseMstItem!, false));
        // The page's property passes on its current value on subscribing, so with nothing chosen
        // yet the unselected view appears at once.
        selectedMaterial.Subscribe(material =>
        {
            topViewMaterialUnselected.SetActive(material is null);
            topViewMaterialSelected.SetActive(material is not null);
            if (material is not null)
            {
                beforeElement.Initialize(material.BaseMstItem!, false);
                afterElement.Initialize(material.ResultMstItem!, false);
            }
        }).AddTo(this);
    }
}

/// <summary>The chosen goods and the chosen tool. A tool can only be chosen for goods.</summary>
public class CityProductEnhanceSelectedProductsPanel : Component
{
    [Authored]
    private Label materialTitleLabel = null!, toolTitleLabel = null!;

    [Authored]
    private SceneObject materialEmptyLabel = null!;

    [Authored]
    private CityProductEnhanceElement materialElement = null!, toolElement = null!;

    [Authored]
    private Button toolButton = null!;

    public void Initialize(Observable<MstEnhanceProduct?> selectedMaterial, Observable<ToolSelection> selectedTool, int requireUnitCrystalAmount)
    {
        (materialTitleLabel.Text, toolTitleLabel.Text) = (Text("SelectedProductsPanel.Material.Title"), Text("SelectedProductsPanel.Tool.Title"));
        // The amount handed over is the price of one piece, shown when crystals are chosen; a tool
        // shows how many are on board instead.
        selectedTool.Subscribe(tool => toolElement.Initialize(tool, requireUnitCrystalAmount, true)).AddTo(this);
        selectedMaterial.Subscribe(material =>
        {
            materialEmptyLabel.SetActive(material is null);
            // One assignment both shows the goods and unlocks the tool button. The tool window is
            // opened with the chosen goods and takes them to be non-null, so the button must stay
            // off without them.
            materialElement.Object.SetActive(toolButton.Enabled = material is not null);
            if (material is not null)
            {
                materialElement.Initialize(material.BaseMstItem!, true);
            }
        }).AddTo(this);
    }
}

/// <summary>How many pieces: no more than there are on board, nor than there are tools for.</summary>
public class CityProductEnhanceAmountPanel : Component
{
    [Authored]
    private Label noticeLabel = null!, crystalAmountLabel = null!;

    [Authored]
    private SetAmountView setAmountView = null!;

    [Authored("The price of all; only with crystals.")]
    private SceneObject crystalAmountView = null!;

    private int requireUnitCrystalAmount;

    public int amount => setAmountView.NumCount;

    /// <summary>
    /// For example, 4 pieces at 30 crystals each come to 120. It is worked out even when no
    /// crystals are chosen, so check isSelectedCrystalTool before charging it.
    /// </summary>
    public int totalRequireCrystal => amount * requireUnitCrystalAmount;

    /// <summary>
    /// Having exactly the price is enough. It is worked out on each read, so it follows the
    /// player's balance.
    /// </summary>
    public bool isEnoughCrystal => Game.User.Crystal >= totalRequireCrystal;

    public bool isSelectedCrystalTool { get; private set; }

    public void Initialize(Observable<MstEnhanceProduct?> selectedMaterial, Observable<ToolSelection> selectedTool, int requireUnitCrystalAmount)
    {
        // Set before the subscriptions, since their handlers read totalRequireCrystal and would
        // otherwise work with a price of 0.
        this.requireUnitCrystalAmount = requireUnitCrystalAmount;
        noticeLabel.Text = Text("AmountPanel.Notice");
        // Runs when either choice changes, because both set the limit; the amount is then reset,
        // so one picked under an older limit doesn't stay.
        selectedMaterial.CombineLatest(selectedTool, static (material, tool) => (material, tool)).Subscribe(choice =>
        {
            var ship = Game.User.TradeShip;
            // With 7 goods and 3 tools the most is 3. Without a tool, or with crystals,
            // int.MaxValue drops out of the minimum and the 7 goods decide; the crystal balance
            // plays no part here.
            var most = Math.Min(ship.CountInContainer(choice.material?.BaseMstItem), choice.tool.IsTool ? ship.CountInContainer(choice.tool.tool!.UseMstItem) : int.MaxValue);
            crystalAmountView.SetActive(isSelectedCrystalTool = choice.tool.kind == ToolSelectionKind.Crystal);
            setAmountView.Reset(1, most, most, 1);
        }).AddTo(this);
        // Kept up to date while its view is hidden too. The total doesn't depend on the tool, so
        // it is already right when crystals are chosen without a change in number.
        setAmountView.NumReactive.Subscribe(_ =>
        {
            crystalAmountLabel.Text = $"{totalRequireCrystal}";
            crystalAmountLabel.Warn(!isEnoughCrystal);
        }).AddTo(this);
    }
}

/// <summary>What the friendship with the city adds to the chance.</summary>
public class CityProductEnhanceFriendshipPanel : Component
{
    [Authored]
    private TradeCityFriendshipStepSlider stepSlider = null!;

    [Authored]
    private Label bonusLabel = null!;

    [Authored("Shown in place of the bonus while there is none.")]
    private SceneObject noBonusView = null!;

    /// <summary>
    /// Set once by Initialize and 0 before that. The page hands it to the confirm window, where it
    /// enters the total chance.
    /// </summary>
    public int bonusRate { get; private set; }

    public void Initialize(TradeShipCityModel city)
    {
        bonusRate = Game.Mst.TradeSetting.EnhanceFriendshipProbability(city.FriendshipLevel);
        stepSlider.Initialize(city.FriendshipLevel);
        bonusLabel.Text = $"+{bonusRate}%";
        // The two conditions leave one view visible: at 0 the \"no bonus\" view, above 0 the
        // label, such as +5%.
        bonusLabel.Object.SetActive(bonusRate > 0);
        noBonusView.SetActive(bonusRate == 0);
    }
}
