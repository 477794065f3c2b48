/*
 * Draws one thing that friendship with a city opens, with a name, amount and marks that depend on
 * the kind of activation. Initialize stores the activation and the level before it calls the base,
 * because the properties and the overridden methods read both. After that it adds the required
 * level for a product and the play mark for a decoration, and greys the icon where needed.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Something that friendship with a city opens. What the player can't have or use yet is grey.</summary>
public class TradeCityFriendshipUnlockIcon : UnlockIcon
{
    [Authored]
    private TradeItemRequiredLevelView requiredLevelView = null!;

    [Authored("People can play with it.")]
    private SceneObject actionDecoration = null!;

    private MstCityFriendshipActivation activation = null!;
    private int newLv;

    /// <summary>
    /// Null for what isn't a product. The checks below then come out as usable and exchangeable,
    /// since a comparison with null is false, and null differs from false.
    /// </summary>
    private MstCityProduct? Product => activation.IsCityProduct ? activation.MstCityProduct : null;

    /// <summary>The town can make it, if it is made at all.</summary>
    private bool IsUsableItem => !(Game.User.Level < Product?.MstItemRecipe?.RequiredLevel);

    private bool IsExchangableProduct => Product?.IsExchangable(activation.MstCity.FriendShipLevel) != false;

    /// <summary>
    /// The enhancement and the party count only at level 1; at level 2 they give false.
    /// </summary>
    private bool IsNewProduct => activation.IsOceanRoute || !IsUsableItem || ((activation.IsCityEnhance || activation.IsCityCityParty) && newLv == 1);

    public void Initialize(MstCityFriendshipActivation activation, int newLv)
    {
        (this.activation, this.newLv) = (activation, newLv);
        Initialize(activation.AssetPath, 0, IsNewProduct);
        requiredLevelView.SetActive(Product is not null);
        if (Product is { } product)
        {
            requiredLevelView.Initialize(product, Game.User, activation.RequiredLevel);
        }

        var decoration = Product is { IsDecoration: true } ? Product.MstFacility
            : activation.IsCitySouvenir && activation.MstCitySouvenir is { IsDecorationFacility: true } souvenir ? souvenir.DecorationFacility
            : null;
        // A decoration without a shop entry counts as not playable, since null == true is false.
        actionDecoration.SetActive(decoration is not null && MstShop.FindByFacilityID(decoration.Id)?.Playable == true);
        if (!IsExchangableProduct || !IsUsableItem)
        {
            UISpriteHelper.ToneDown(Icon);
        }
    }

    /// <summary>The craft gains percent, the party a place.</summary>
    public override void SetAmountLabel(int amount)
    {
        var setting = Game.Mst.TradeSetting;
        // The enhancement shows what this level adds, not the total: if the setting gave 10 at
        // level 3 and 15 at level 4, a newLv of 4 would show 5.
        amount = activation.IsCityEnhance ? setting.EnhanceFriendshipProbability(newLv) - setting.EnhanceFriendshipProbability(newLv - 1) : activation.IsCityCityParty ? 1 : amount;
        base.SetAmountLabel(amount);
        // Set after the base call, so that this wording is the one that stays.
        AmountLabel.Text = TradeDecorator.Text(activation.IsCityEnhance ? "Friendship.UnlockIcon.Enhance" : "Friendship.UnlockIcon.Normal", amount);
    }

    /// <summary>Patterns come from the city itself.</summary>
    protected override string NameOfOpened(string path) => NameFor(path);

    /// <summary>
    /// A route is named after the city to which it leads, so its MstOceanRoute must be there. What
    /// matches none of the four kinds gets the base name.
    /// </summary>
    protected override string NameFor(string path) =>
        activation.IsOceanRoute ? activation.MstOceanRoute!.ToMstCity.Name
        : activation.IsCityEnhance ? TradeDecorator.Text("Friendship.UnlockIcon.Name.Enhance")
        : activation.IsCityCityParty ? TradeDecorator.Text("Friendship.UnlockIcon.Name.Party")
        : activation.IsCityRepair ? TradeDecorator.Text("Friendship.UnlockIcon.Name.Repair")
        : base.NameFor(path);
}
