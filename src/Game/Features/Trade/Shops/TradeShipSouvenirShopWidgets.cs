/*
 * Describes the chosen souvenir beside the list and works out what it costs. The base class runs
 * the sequence in `Show`: the invitation, then the subclass's `UpdateView`, then the crystals. The
 * subclasses supply the texts, and the decoration one also a counter, whose number `Amount` hands
 * to the price and to the panel's purchase. The panel calls `Show` whenever its choice changes or
 * is announced again.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The chosen souvenir, and its price beside the player's crystals.</summary>
public abstract class TradeShipSouvenirShopWidget : Component
{
    [Authored]
    protected Label titleLabel = null!;

    [Authored("Everything but the title.")]
    private SceneObject details = null!;

    [Authored]
    private Label paymentCrystalLabel = null!, havingCrystalLabel = null!;

    /// <summary>Pieces that are wanted.</summary>
    public virtual int Amount => 1;

    /// <summary>What the title says while nothing is chosen.</summary>
    protected abstract string Invitation { get; }

    public void Show(MstCitySouvenir? souvenir)
    {
        details.SetActive(souvenir is not null);
        // Stands only while nothing is chosen; otherwise `UpdateView` puts the souvenir's name
        // over it.
        titleLabel.Text = Localization.Get(Invitation);
        if (souvenir is not null)
        {
            // Must come before the price, because the decoration widget sets up its counter here
            // and the price reads `Amount` from it.
            UpdateView(souvenir);
            UpdateMaterialCrystalAmountLabel(souvenir);
        }
    }

    public void UpdateMaterialCrystalAmountLabel(MstCitySouvenir souveir)
    {
        (paymentCrystalLabel.Text, havingCrystalLabel.Text) = ($"{souveir.CrystalAmount * Amount:N0}", $"{Game.User.Crystal:N0}");
        // Compares with the whole order: 3 pieces at 20 need 60 crystals, so 59 warns and 60
        // doesn't.
        havingCrystalLabel.Warn(Game.User.Crystal < souveir.CrystalAmount * Amount);
    }

    protected abstract void UpdateView(MstCitySouvenir souveir);
}

/// <summary>A pattern: who can sew it, and how fine the clothes are.</summary>
public class TradeShipSouvenirShopCostumeWidget : TradeShipSouvenirShopWidget
{
    [Authored]
    private Label requirementSkillLabel = null!, avatarFamilySkillLabel = null!, dressCodeLabel = null!;

    protected override string Invitation => "HarborWindow.Detail.TitleLabel";

    protected override void UpdateView(MstCitySouvenir souveir)
    {
        titleLabel.Text = souveir.CostumePattern!.Name;
        HarborPurchaseDetail.ShowSewing(MstCostume.FindByPatternID(souveir.ProductId)!, requirementSkillLabel, avatarFamilySkillLabel, dressCodeLabel);
    }
}

/// <summary>A decoration: the ground that it takes, and how many are wanted.</summary>
public class TradeShipSouvenirShopDecorationWidget : TradeShipSouvenirShopWidget
{
    private const int most = 99;

    [Authored]
    private Label descriptionLabel = null!, decorationSizeLabel = null!;

    [Authored]
    private SetAmountView amountView = null!;

    /// <summary>
    /// Replaces the fixed 1 of the base class, which patterns keep since they are sold only once.
    /// </summary>
    public override int Amount => amountView.NumCount;

    protected override string Invitation => "TradeShip.SouvenirShop.DecorationDetail.Title";

    protected override void UpdateView(MstCitySouvenir souveir)
    {
        var facility = souveir.DecorationFacility!;
        (titleLabel.Text, descriptionLabel.Text) = (facility.Name, MstShop.FindByFacilityID(facility.Id)?.Description ?? "");
        decorationSizeLabel.Text = TradeDecorator.Text("SouvenirShop.DecorationDetail.Size", facility.SizeU, "x", facility.SizeV);
        // Set up anew for each souvenir shown, so that a change of the counter reprices this one
        // and not the one chosen before.
        amountView.Initialize(1, most, most, 1, () => UpdateMaterialCrystalAmountLabel(souveir));
    }
}
