using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The hull has broken. It ends with its window, whatever the answer sets going.</summary>
public class SequenceTradeBrokenShip : SequenceBase
{
    private TradeShipVoyageEventModel currentEvent = null!;
    private TradeShipRetirePresenter retirePresenter = null!;

    public void Initialize(TradeShipVoyageEventModel currentEvent, TradeShipRetirePresenter retirePresenter) =>
        (this.currentEvent, this.retirePresenter) = (currentEvent, retirePresenter);

    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<TradeVoyageBrokenShipWindow>();
        window.Initialize(Game.User.TradeShip.CaptainAvatar, StartRepairFlow, () => retirePresenter.RetireFromEvent(currentEvent));
        yield return TradeSteps.UntilGone(window);
    }

    private void StartRepairFlow() => UIManager.Instance.PresentUI<TradeVoyageRepairWindow>().Initialize(Game.User.TradeShip, currentEvent);
}

/// <summary>The fuel has run out.</summary>
public class SequenceTradeOutOfFuel : SequenceBase
{
    private TradeShipVoyageEventModel currentEvent = null!;
    private TradeShipRetirePresenter retirePresenter = null!;
    private NavigationController navigation = null!;

    public void Initialize(TradeShipVoyageEventModel currentEvent, TradeShipRetirePresenter retirePresenter, NavigationController navigation) =>
        (this.currentEvent, this.retirePresenter, this.navigation) = (currentEvent, retirePresenter, navigation);

    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<TradeVoyageFuelEmptyWindow>();
        window.Initialize(Game.User.TradeShip.CaptainAvatar, ShowTradeShipViewWithEvent, () => retirePresenter.RetireFromEvent(currentEvent));
        yield return TradeSteps.UntilGone(window);
    }

    private void ShowTradeShipViewWithEvent() => navigation.Push<TradeShipView>().InitializeWithEvent(currentEvent);
}

/// <summary>The crew has helped itself to the coal in the hold.</summary>
public class SequenceTradeAutoFuelCharge : SequenceBase
{
    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<TradeVoyageAutoFuelChargeWindow>();
        window.Initialize(Game.User.TradeShip.CaptainAvatar, null);
        yield return TradeSteps.UntilGone(window);
    }
}

/// <summary>The captain tells that the ship has turned back because no help came. Shown once for each voyage.</summary>
public class SequenceTradeAutoRetire : SequenceBase
{
    protected override IEnumerator Flow()
    {
        var ship = Game.User.TradeShip;
        ship.Voyage.ReadAutoRetire();
        if (ship.CaptainAvatar is { } captain)
        {
            var window = UIManager.Instance.PresentUI<AvatarCommentWindow>();
            window.Initialize(captain, TradeDecorator.Text("Retire.Neglect.Confirm.Balloon"), TradeDecorator.Text("Retire.Neglect.Confirm.Notice"), TradeConfirm.Tired);
            yield return TradeSteps.UntilGone(window);
        }
    }
}

/// <summary>A good wind has risen. Nothing is shown when it has passed before its turn in the queue.</summary>
public class SequenceTradeVoyageFairWind : SequenceBase
{
    private TradeShipVoyageEventModel currentEvent = null!;

    public void Initialize(TradeShipVoyageEventModel currentEvent) => this.currentEvent = currentEvent;

    protected override IEnumerator Flow()
    {
        if (Game.User.TradeShip.Voyage is { CurrentEvent: { } now } voyage && voyage.Latest(currentEvent) == now)
        {
            var window = UIManager.Instance.PresentUI<TradeVoyageHappeningWindow>();
            window.Initialize();
            Accompany(window);
            yield return TradeSteps.UntilGone(window);
        }
    }

    /// <summary>What is heard while the window is open.</summary>
    protected virtual void Accompany(BaseUI window)
    {
    }
}

/// <summary>Bad weather or pirates, with music of their own while the window is open.</summary>
public class SequenceTradeVoyageHappening : SequenceTradeVoyageFairWind
{
    private const int soundPriority = 99;

    private static readonly TimeSpan silenceForTheSound = TimeSpan.FromSeconds(1.2);

    protected override void Accompany(BaseUI window)
    {
        var music = TradeManager.BGM;
        music.Stop();
        SoundManager.Instance.PlaySound("se_trade_happening_encount", soundPriority);
        var threat = Observable.Timer(silenceForTheSound).Subscribe(_ => music.EnterHappning()).AddTo(this);
        window.OnDisappearing = () =>
        {
            threat.Dispose();
            music.ExitHappning();
        };
    }
}
