using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Something a city offers, with its price and what the player still lacks to get it.</summary>
public class TradeCityProductElement : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored("What it is worth in barter.")]
    private SceneObject valueView = null!;

    [Authored]
    private Label valueLabel = null!;

    [Authored("What it costs in coins.")]
    private SceneObject coinView = null!;

    [Authored]
    private Label coinLabel = null!;

    [Authored]
    private TradeItemRequiredLevelView requiredLevelView = null!;

    [Authored]
    private SelectionMark selection = null!;

    [Authored("People can play with it.")]
    private SceneObject actionDecoration = null!;

    [Authored]
    private LongPressDetailView detailView = null!;

    public MstCityProduct MstCityProduct { get; set; } = null!;

    public SelectionMark SelectIcon => selection;

    public bool IsShowRequiredLevel
    {
        get => requiredLevelView.Object.IsActiveSelf;
        set => requiredLevelView.SetActive(value);
    }

    /// <param name="city">Null where the player isn't known yet.</param>
    /// <param name="onSelect">Null when it is only to be looked at.</param>
    public void Initialize(TradeShipCityModel? city, MstCityProduct product, bool isSelected, Action<MstCityProduct, bool>? onSelect)
    {
        MstCityProduct = product;
        productIcon.ToneUp();
        selection.Initialize(isOn => onSelect?.Invoke(product, isOn));
        selection.Enabled = onSelect is not null;
        selection.Selected = isSelected;
        detailView.Initialize(product);
        UpdateView(city);
    }

    /// <summary>Initializes the cell so that a long press on clothes shows their colours instead of words.</summary>
    public void InitializeWithColorPicker(TradeShipCityModel? city, MstCityProduct product, bool isSelected, Action<MstCityProduct, bool>? onSelect)
    {
        Initialize(city, product, isSelected, onSelect);
        detailView.InitializeWithColorPicker(product);
    }

    public void UpdateView(TradeShipCityModel? city)
    {
        var product = MstCityProduct;
        var isOffered = product.ProductPayment is MstCityProduct.Payment.LocalPrice or MstCityProduct.Payment.Money;
        var canBeHad = city is not null && product.IsExchangable(city) && product.IsExchangableTalk(Game.User.TradeShip.TotalTalkingSkill);
        LoadIcon();
        valueView.SetActive(product.ProductPayment != MstCityProduct.Payment.Money);
        valueLabel.Text = !isOffered ? product.LocalPrice.ToString("N0") : city is null ? "?" : TradeDecorator.LocalPrice(product, city);
        coinView.SetActive(product.ProductPayment == MstCityProduct.Payment.Money && canBeHad);

        // The discount is that of the city which sells it, wherever the ship lies while the player looks.
        var level = city?.FriendshipLevel ?? 0;
        var coins = ShipRules.CoinShopPrice(product.LocalPrice, level).ToString("N0");
        coinLabel.Text = level > 0 ? TradeDecorator.WarningTag(coins) : coins;
        IsShowRequiredLevel = isOffered && !canBeHad;
        requiredLevelView.Initialize(product, Game.User, level);
        if (isOffered && !canBeHad)
        {
            DisableTap();
        }
    }

    public void DisableTap()
    {
        productIcon.ToneDown();
        selection.Enabled = false;
    }

    private void LoadIcon()
    {
        productIcon.Load(MstCityProduct.ImagePath);
        actionDecoration.SetActive(MstCityProduct.IsDecoration && MstShop.FindByFacilityID(MstCityProduct.MstFacility.Id)?.Playable == true);
    }
}
