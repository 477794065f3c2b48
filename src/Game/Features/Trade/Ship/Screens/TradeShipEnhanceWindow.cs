/*
 * Shows what an upgrade of one part brings and costs, and carries it out. Initialize looks up the
 * next upgrade first, because the labels and the material rows are drawn from it. OnEnhance then
 * takes one of two ways: a yes or no question when the materials suffice, or a dialog that makes
 * up the lack with crystals. Both end in OnSuccess, which closes the window and tells the opener.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What the next level of a part gives, and the materials for it. Only the own harbour can build it in.</summary>
public class TradeShipEnhanceWindow : WindowUI
{
    [Authored]
    private Label messageLabel = null!;

    [Authored("Three at least.")]
    private List<TradeShipEnhanceMaterialView> materialViews = [];

    [Authored("Says that the ship must be at home.")]
    private SceneObject lockLabel = null!;

    [Authored]
    private Button enhanceButton = null!;

    private TradeShipModel tradeShip = null!;
    private UpgradeCategory category;
    private MstTradeShipUpgrade nextUpgrade = null!;
    private Action onUpgraded = null!;

    /// <summary>Throws when the part has its highest level.</summary>
    public void Initialize(TradeShipModel tradeShip, UpgradeCategory category, Action onUpgraded)
    {
        (this.tradeShip, this.category, this.onUpgraded) = (tradeShip, category, onUpgraded);
        nextUpgrade = tradeShip.NextMstTradeShipUpgrade(category) ?? throw new InvalidOperationException("このViewはカンストに対応しない");
        UpdateLabels();
        UpdateMaterialViews();
        // Button and label are always opposites: at home the button is enabled and the label
        // hidden, elsewhere the reverse. Following the voyaging state keeps both right if the ship
        // arrives while the window is open.
        TradeManager.ShipController.ReactiveIsVoyaging.Subscribe(_ => lockLabel.SetActive(!(enhanceButton.Enabled = tradeShip.IsHome))).AddTo(this);
    }

    public void UpdateLabels() => messageLabel.Text = Text("MessageLabel", TradeDecorator.UpgradeCategoryToText(category), category switch
    {
        UpgradeCategory.Fuel => TradeDecorator.StatusFuel((int)nextUpgrade.Amount),
        UpgradeCategory.Velocity => TradeDecorator.StatusVelocityLabel((int)nextUpgrade.Amount),
        _ => $"{nextUpgrade.Amount}",
    });

    public void UpdateMaterialViews()
    {
        // Zip stops at the shorter list and leaves the remaining rows untouched, so all are hidden
        // beforehand. With two materials and three rows, the third stays hidden.
        materialViews.ForEach(static view => view.Object.SetActive(false));
        foreach (var (view, (item, amount)) in materialViews.Zip(nextUpgrade.GenerateMaterialItems()))
        {
            view.Object.SetActive(true);
            view.Initialize(Game.User.Items.FindByMstID(item.Id), amount);
        }
    }

    public void OnEnhance()
    {
        if (tradeShip.IsEnoughMaterialForUpgrade(category))
        {
            EnhanceOnEnough();
        }
        else
        {
            EnhanceOnNotEnough();
        }
    }

    public void EnhanceOnEnough() => ConfirmWindow.GenerateYesNo(Text("Enhance", TradeDecorator.UpgradeCategoryToText(category))).onOK =
        _ => TradeManager.ShipController.Upgrade(category).AddTo(this).ToldIfRefused().Done(_ => OnSuccess());

    public void EnhanceOnNotEnough()
    {
        // Only materials in short supply are listed, but each with its full need and not the gap:
        // with 4 of 10 in stock the value is 10.
        var missing = nextUpgrade.GenerateMaterialItems()
            .Where(static material => Game.User.Items.AmountOfItem(material.Key.Id) < material.Value)
            .ToDictionary(static material => Game.User.Items.FindByMstID(material.Key.Id), static material => material.Value);
        var dialog = ShortageItemDialog.Generate(Localization.Get("ShortageItemDialog.Notice"), Text("ShortageItemDialog.OK"), Text("ShortageItemDialog.Cancel"), missing);
        dialog.onUseCrystal = apply => TradeManager.ShipController.UpgradeWithCrystal(category).AddTo(this).Conflict(dialog.CloseRefused).Done(_ =>
        {
            apply(dialog.NeedCrystalAmount, Vector3.Zero);
            OnSuccess();
        });
    }

    public void OnSuccess()
    {
        Close();
        onUpgraded();
    }

    private static string Text(string key, params object[] values) => string.Format(Localization.Get("TradeShipEnhanceWindow." + key), values);
}
