/*
 * Runs the refining page of one city, from the choice of goods to the result. The choices live in
 * two reactive properties: the select windows set them through callbacks, and the panels follow
 * them. OnEnhanceButton gathers the choices, the amount and the price, asks for confirmation and
 * sends the request. Crystals are taken and the result is shown once the request is done, and
 * closing the result leaves the page.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A city's craftsmen make better goods of those on board. Tools and friendship raise the chance; crystals make it sure.</summary>
public class CityProductEnhanceView : NavigationUI
{
    private readonly ReactiveProperty<MstEnhanceProduct?> selectedMaterial = new();
    private readonly ReactiveProperty<ToolSelection> selectedTool = new();

    [Authored]
    private Label pageTitle = null!, enhanceButtonLabel = null!;

    [Authored]
    private CityProductEnhanceTopPanel topPanel = null!;

    [Authored]
    private CityProductEnhanceSelectedProductsPanel selectedProductsPanel = null!;

    [Authored]
    private CityProductEnhanceAmountPanel amountPanel = null!;

    [Authored]
    private CityProductEnhanceFriendshipPanel friendshipPanel = null!;

    [Authored]
    private Button enhanceButton = null!;

    private TradeShipCityModel city = null!;
    private int requireUnitCrystalAmount;

    public enum ToolSelectionKind
    {
        /// <summary>
        /// Must stay 0: default(ToolSelection) is used throughout to mean that no tool is chosen.
        /// </summary>
        None = 0,
        Tool = 1,
        Crystal = 2,
    }

    /// <summary>Throws for a city without craftsmen.</summary>
    public void Initialize(TradeShipCityModel city)
    {
        this.city = city;
        // Comes before the panels because it also sets requireUnitCrystalAmount, which two of them
        // are given by value.
        ApplyLabels();
        selectedMaterial.Subscribe(material =>
        {
            enhanceButton.Enabled = material is not null;
            // Tools belong to the goods they were offered for, so new goods start without one.
            selectedTool.Value = default;
        }).AddTo(this);
        topPanel.Initialize(city, selectedMaterial);
        selectedProductsPanel.Initialize(selectedMaterial, selectedTool, requireUnitCrystalAmount);
        amountPanel.Initialize(selectedMaterial, selectedTool, requireUnitCrystalAmount);
        friendshipPanel.Initialize(city);
    }

    public void OnMaterialSelectButton()
    {
        if (city.HasAnyEnhancableProduct)
        {
            // The window lists all the city's products, also those not on board; their buttons are
            // off there.
            UIManager.Instance.PresentUI<CityProductEnhanceMaterialSelectWindow>().Initialize(city.MstCity.EnhanceProducts, material => selectedMaterial.Value = material);
        }
        else
        {
            TradeConfirm.GenerateOK(Text("NoMaterialsInContainer"));
        }
    }

    /// <summary>
    /// Needs chosen goods. The selected products panel keeps the tool button off until there are
    /// some.
    /// </summary>
    public void OnToolSelectButton() =>
        UIManager.Instance.PresentUI<CityProductEnhanceToolSelectWindow>().Initialize(selectedMaterial.Value!, requireUnitCrystalAmount, tool => selectedTool.Value = tool);

    public void OnEnhanceButton()
    {
        // Read once, so that the window shows and the request sends the same goods, tool and
        // number. The button is off without goods, hence the non-null material.
        var (material, tool, amount) = (selectedMaterial.Value!, selectedTool.Value, amountPanel.amount);
        // The price is 0 unless crystals are chosen; with 5 pieces at 20 crystals it is 100.
        var price = new CrystalRequest(Game.User, amountPanel.isSelectedCrystalTool ? amountPanel.totalRequireCrystal : 0);
        var window = UIManager.Instance.PresentUI<CityProductEnhanceConfirmWindow>();
        window.Initialize(material, tool, friendshipPanel.bonusRate, amount, price);
        // toolId is null for crystals as well as for no tool, so the flag beside it is what tells
        // the two apart.
        window.onOK = _ => TradeManager.CityController.Enhance(material.Id, tool.toolId, amountPanel.isSelectedCrystalTool, amount).AddTo(this)
            .Conflict(message => TradeConfirm.LeaveAfter(message, this))
            .Done(result =>
            {
                // Runs in Done and not on the OK tap, so a conflict costs no crystals.
                price.Execute();
                ShowResult(material, result);
                // Counts successful pieces, not requests: true, false, true adds 2.
                IngameController.Achieve(MstAchievement.Categories.TradeEnhanceSuccess, result.SuccessResults.Count(static success => success));
            });
    }

    /// <summary>A text of these screens, with the word for what is done in the city where the ship lies.</summary>
    internal static string Text(string key) => TradeDecorator.Text("CityEnhance." + key, TradeDecorator.EnhanceGroupToText(Game.User.TradeShip.CurrentCity));

    /// <summary>
    /// Sets the price of a piece along with the title, since both depend on the city's
    /// EnhanceGroup. A new group needs its own case here, or the page throws on opening.
    /// </summary>
    private void ApplyLabels()
    {
        var rules = Game.Mst.TradeSetting;
        (pageTitle.Text, requireUnitCrystalAmount) = city.MstCity.EnhanceGroup switch
        {
            CityEnhanceGroup.Process => (TradeDecorator.Text("CityEnhance.Title", TradeDecorator.EnhanceCategoryToText(city.MstCity.EnhanceCategory)), rules.EnhanceProcessCrystalAmount),
            CityEnhanceGroup.Advance => (Text("Group.Field.Advance"), rules.EnhanceAdvanceCrystalAmount),
            var other => throw new NotSupportedException(other.ToString()),
        };
        enhanceButtonLabel.Text = Text("Button.Title");
    }

    /// <summary>The next goods are chosen on a fresh page.</summary>
    private void ShowResult(MstEnhanceProduct material, TradeEnhanceResultModel result)
    {
        var window = UIManager.Instance.PresentUI<CityProductEnhanceResultWindow>();
        window.Initialize(material, result, Game.User.TradeShip.CaptainAvatar);
        // Set on the window's disappearing, so the page goes back however the result window is
        // closed.
        window.OnDisappearing = () => Navigation?.Back(true);
    }

    /// <summary>What raises the chance.</summary>
    public readonly record struct ToolSelection(ToolSelectionKind kind, MstEnhanceTool? tool = null)
    {
        /// <summary>
        /// Sets kind and tool together. Code that finds IsTool true reads tool as non-null, so
        /// don't pass the kind Tool without one.
        /// </summary>
        public ToolSelection(MstEnhanceTool tool)
            : this(ToolSelectionKind.Tool, tool)
        {
        }

        public bool IsTool => kind == ToolSelectionKind.Tool;

        public int? toolId => tool?.Id;

        /// <summary>
        /// Crystals give 100, a tool with a bonus of 15 gives 15, and no tool gives 0. Friendship
        /// is not in it; the confirm window adds that to the reckoning.
        /// </summary>
        public int Percentage => kind == ToolSelectionKind.Crystal ? 100 : tool?.BonusSuccessProbability ?? 0;
    }
}
