/*
 * Shows a city's souvenirs in two tabs, costume patterns and decorations, and sells the chosen one
 * for crystals. Both tabs are the same panel class, told by its `Initialize` overloads which of
 * its two widgets to use. `currentSelect` ties a panel together: cells write it through
 * `OnElementSelected`, while the cells, the widget and the purchase button follow it. A purchase
 * goes through a confirmation window to `CityController`, and on success the panel redraws itself
 * and sends an icon home after the butler's message.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What a city sells for crystals, to remember it by: patterns of clothes, and decorations. They go home by post.</summary>
public class TradeShipSouvenirShopView : NavigationTabUI
{
    public void Initialize(TradeShipCityModel city)
    {
        var (costumes, decorations) = (UIManager.Instance.GenerateUI<TradeShipSouvenirShopPanel>(), UIManager.Instance.GenerateUI<TradeShipSouvenirShopPanel>());
        costumes.InitializeCostume(city, city.MstCity.CostumePatternSouvenirs);
        decorations.InitializeDecoration(city, city.MstCity.DecorationFacilitySouvenirs);
        SetTabUIs([costumes, decorations], 0);
    }
}

/// <summary>The souvenirs of one kind, and the chosen one beside them.</summary>
public class TradeShipSouvenirShopPanel : BaseUI
{
    private readonly ReactiveProperty<MstCitySouvenir?> currentSelect = new();

    [Authored]
    private TradeShipSouvenirShopCostumeWidget costumeWidget = null!;

    [Authored]
    private TradeShipSouvenirShopDecorationWidget decoWidget = null!;

    [Authored]
    private Button purchaseButton = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollVew = null!;

    [Authored("A souvenir.")]
    private Prefab elementPrefab = null!;

    [Authored("Cells that are made.")]
    private int displayCount = 15;

    [Authored("The city has none of this kind.")]
    private SceneObject emptyLabel = null!;

    /// <summary>
    /// Set by the private `Initialize`; `PurchaseAmount` and the confirmation window rely on it.
    /// </summary>
    private TradeShipSouvenirShopWidget widget = null!;
    private CostumeColorPicker? colorPicker;
    private TradeShipSouvenirShopElement? currentElement;

    public int PurchaseAmount => widget.Amount;

    public void InitializeCostume(TradeShipCityModel city, List<MstCitySouvenir> souvenir) => Initialize(city, souvenir, costumeWidget);

    public void InitializeDecoration(TradeShipCityModel city, List<MstCitySouvenir> souvenir) => Initialize(city, souvenir, decoWidget);

    /// <summary>Clothes can be tried on the mannequin while they are chosen.</summary>
    public void OnElementSelected(TradeShipSouvenirShopElement? element, bool isSelected)
    {
        // Only one picker is remembered, so the old one has to be closed before another takes its
        // place in the field.
        CloseColorPicker();
        currentElement = isSelected ? element : null;
        currentSelect.Value = currentElement?.MstCitySouvenir;
        if (currentSelect.Value is { IsCostumePattern: true } pattern)
        {
            OpenColorPicker(element!, pattern);
        }
    }

    public void OpenColorPicker(TradeShipSouvenirShopElement element, MstCitySouvenir pattern)
    {
        colorPicker = LongPressDetailView.FittingRoom(MstCostume.FindByPatternID(pattern.ProductId)!, element.Object);
        colorPicker.Open();
    }

    /// <summary>
    /// May be called with no picker open, and then does nothing. Choosing, buying, leaving and
    /// disabling the panel all come through here.
    /// </summary>
    public void CloseColorPicker() => colorPicker.Alive()?.Close();

    public void OnPurchase()
    {
        if (currentSelect.Value is not { } souvenir)
        {
            return;
        }

        // Fixed before the window opens, so that the price, the request and the icon count the
        // same pieces.
        var amount = PurchaseAmount;
        CloseColorPicker();
        var window = GeneratePurchaseConfirmWindow(amount);
        var price = window.CrystalRequest!;
        window.onOK = _ => TradeManager.CityController.PurchaseSouvenir(souvenir.Id, amount).AddTo(this).ToldIfRefused().Done(_ =>
        {
            price.Execute();
            // The souvenir is still the same one, so assigning it again would notify nobody.
            // Forcing it makes the button check ownership anew, which disables it for a pattern
            // just bought, and refreshes the crystals shown by the widget.
            currentSelect.ForceNotify();
            currentElement?.UpdateView();
            ShowButlerMessage(() => CreateHomingIcon(souvenir, amount));
        });
    }

    /// <summary>
    /// Needs a chosen souvenir, which `OnPurchase` has checked. Three pieces at 20 crystals make a
    /// request for 60.
    /// </summary>
    public CommonIconCrystalRequestConfirmWindow GeneratePurchaseConfirmWindow(int amount)
    {
        var souvenir = currentSelect.Value!;
        var price = new CrystalRequest(Game.User, amount * souvenir.CrystalAmount);
        // When crystals are charged from the window, the balance behind it is redrawn too.
        price.OnChargeObservable.Subscribe(_ => widget.UpdateMaterialCrystalAmountLabel(souvenir)).AddTo(this);
        var window = UIManager.Instance.PresentUI<CommonIconCrystalRequestConfirmWindow>();
        window.Initialize(price, souvenir.ImagePath, Localization.Get("Shop.UseDiamondWindow.Message"));
        if (souvenir.IsDecorationFacility)
        {
            window.SetItemAmountLabel(amount);
        }
        else if (MstCostume.FindByPatternID(souvenir.ProductId) is { } costume)
        {
            // A costume without a recipe gives null and counts as sewable; only a plain false
            // brings the warning. The warning doesn't stop the purchase.
            var canSew = MstItemRecipe.FindByMstCostumeId(costume.Id)?.isSkillOk(Game.User.Avatars) != false;
            window.SetSkillPoorLabel(canSew ? null : Localization.Get("Shop.UseDiamondWindow.SkillPoor.Message"));
            window.SetCostumePatternBgIcon(CostumeItemModel.ExtractGenderIconPath(costume.ThumbnailPath(null)));
        }

        return window;
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        CloseColorPicker();
    }

    protected override void OnDisabled() => CloseColorPicker();

    private void Initialize(TradeShipCityModel city, List<MstCitySouvenir> souvenirs, TradeShipSouvenirShopWidget shown)
    {
        widget = shown;
        costumeWidget.Object.SetActive(shown == costumeWidget);
        decoWidget.Object.SetActive(shown == decoWidget);
        // The subscription fires at once with the present value, so a new panel starts with the
        // widget's invitation and a disabled button.
        currentSelect.Subscribe(chosen =>
        {
            shown.Show(chosen);
            // An owned pattern can still be looked at while chosen, but not bought again.
            purchaseButton.Enabled = chosen is not null && !TradeShipSouvenirShopElement.IsOwned(chosen);
        }).AddTo(this);
        emptyLabel.SetActive(souvenirs.Count == 0);
        // Cells get `currentSelect` itself, so each can follow the choice for as long as it shows
        // its souvenir.
        scrollVew.Initialize<TradeShipSouvenirShopElement>(
            souvenirs.Count, elementPrefab!, displayCount, (index, cell) => cell.Initialize(city, souvenirs[index], currentSelect, OnElementSelected));
        ApparelPressDetector.Below(scrollVew).onPressed = (_, _) => OnElementSelected(null, false);
    }

    private static void ShowButlerMessage(Action then) =>
        ButlerMessagePopup.Generate(TradeDecorator.Text("SouvenirShop.Butler.Message"), then, TradeDecorator.Text("SouvenirShop.Butler.Message.SubText"));

    private void CreateHomingIcon(MstCitySouvenir souvenir, int amount)
    {
        // This runs after the butler's message, and the panel may be gone by then.
        if (AlreadyDestroyed())
        {
            return;
        }

        // Starts at the chosen cell, or at the panel itself when nothing is chosen any more.
        var start = (currentElement?.Object ?? Object).Position;
        _ = souvenir.IsCostumePattern
            ? IconLauncher.Instance.CreateHomingApparelIcon(start, souvenir.CostumePattern!, amount)
            : IconLauncher.Instance.CreateHomingDecorationIcon(start, souvenir.ImagePath, amount);
    }
}
