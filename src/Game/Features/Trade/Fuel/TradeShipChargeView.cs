using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The tab on which the tank is filled.</summary>
public abstract class TradeShipChargeView : NavigationUI
{
    [Authored]
    private TradeShipChargeFuelPanel chargeFuelPanel = null!;

    private TradeShipVoyageEventModel? voyageEvent;

    public TradeShipChargeFuelPanel TradeShipChargeFuelPanel => chargeFuelPanel;

    /// <param name="voyageEvent">What has stopped the ship at sea, if anything has.</param>
    public void InitializeWithEvent(TradeShipVoyageEventModel? voyageEvent)
    {
        this.voyageEvent = voyageEvent;
        Initialize();
    }

    public virtual void Initialize() => chargeFuelPanel.InitializeWithEvent(this, voyageEvent);

    protected override void WillAppear()
    {
        base.WillAppear();
        chargeFuelPanel.Setup();
    }
}

/// <summary>At home coins go on board there, too.</summary>
public class TradeShipHomeChargeView : TradeShipChargeView
{
    [Authored]
    private TradeShipEditMoneyPanel editMoneyPanel = null!;

    /// <summary>An order that runs out takes coins from the ship while the player looks on.</summary>
    public override void Initialize()
    {
        base.Initialize();
        Observable.EveryValueChanged(Game.User.TradeShip, static ship => ship.CurrentMoney).Skip(1).Where(_ => Object.IsActive).Subscribe(_ => editMoneyPanel.Initialize()).AddTo(this);
    }

    /// <summary>A stronger hull holds more coins, and it may have been built meanwhile.</summary>
    protected override void WillAppear()
    {
        base.WillAppear();
        editMoneyPanel.Initialize();
    }
}

/// <summary>Abroad and at sea.</summary>
public class TradeShipCityChargeView : TradeShipChargeView;
