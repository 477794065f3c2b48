using Marrowby.Engine;

namespace Marrowby;

/// <summary>Where the player gets crystals.</summary>
public class CrystalChargeWindow : WindowUI
{
    private CrystalChargeView? chargeView;

    /// <summary>Something was bought here.</summary>
    public bool Charged { get; private set; }

    /// <summary>Opens on the short sale, if there is one. Call it right after presenting.</summary>
    public void ForceTimeSale() => chargeView?.ForceSale(isAssortment: false);

    /// <summary>Opens on the bundles, if there are any. Call it right after presenting.</summary>
    public void ForceAssortmentSale() => chargeView?.ForceSale(isAssortment: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Game.IsReady)
        {
            return;
        }

        chargeView = UIManager.Instance.GenerateUI<CrystalChargeView>();
        chargeView.OnPaid = () =>
        {
            Charged = true;
            Close();
        };
        SetRootUI(chargeView);
    }
}
