using R3;

namespace Marrowby;

/// <summary>
/// Leads a new trader to the first city and home again, while the ship's screens are open. Each step reads from the ship whether
/// it is done, so the lesson goes on at the right place after any break.
/// </summary>
public sealed class TradeTutorial : IDisposable
{
    private readonly List<TradeTutorialSequence> sequences = [];
    private readonly CompositeDisposable sequencesDisposer = new();
    private readonly CompositeDisposable stateSubscribeDisposer = new();

    public TradeTutorial()
    {
        ForceSelectedTab = null;
        if (Game.User.TradeShip.Tutorial.IsDone)
        {
            return;
        }

        sequences =
        [
            new TradeTutorialRepairShip(), new TradeTutorialRepairComplete(), new TradeTutorialDecideDestination(), new TradeTutorialAvatarContainer(),
            new TradeTutorialProductContainer(), new TradeTutorialChargeFuel(), new TradeTutorialVoyageToCity(), new TradeTutorialCompleteVoyage(),
            new TradeTutorialReceiveReward(), new TradeTutorialReturnMyCity(), new TradeTutorialCompleteReturn(), new TradeTutorialNewOceanRoute(),
        ];
        TradeManager.State.IsTradeMode.Subscribe(isOn =>
        {
            sequencesDisposer.Clear();
            ForceSelectedTab = null;
            Next();
        }).AddTo(stateSubscribeDisposer);
    }

    /// <summary>The tab on which the ship's page must open for the present step.</summary>
    public static TradeShipView.Tab? ForceSelectedTab { get; set; }

    public void Next()
    {
        if (!TradeManager.State.IsTradeMode.CurrentValue)
        {
            return;
        }

        if (sequences.Find(static step => !step.IsCompleted) is { } step)
        {
            Debug.Log("Next is " + step.GetType().Name);
            step.Begin(sequencesDisposer).Done(_ => Next());
        }
        else
        {
            Debug.Log("Trade Tutorial Done");
            stateSubscribeDisposer.Dispose();
        }
    }

    public void Dispose()
    {
        ForceSelectedTab = null;
        stateSubscribeDisposer.Dispose();
        sequencesDisposer.Dispose();
    }
}
