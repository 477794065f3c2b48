using Marrowby.Engine;

namespace Marrowby;

/// <summary>Holds the screen of an event at sea. It can't be closed while a decision plays.</summary>
public class TradeVoyageHappeningWindow : WindowUI
{
    private TradeVoyageEventView? eventView;

    private bool IsClosable => eventView.Alive()?.IsClosable() != false;

    /// <summary>For what is happening now.</summary>
    public void Initialize() => InitializeEventResult(Game.User.TradeShip.Voyage.CurrentEvent!);

    public void InitializeEventResult(TradeShipVoyageEventModel voyageEvent)
    {
        eventView = UIManager.Instance.GenerateUI<TradeVoyageEventView>(voyageEvent.IsFairWind ? "TradeVoyageFairWindView" : "TradeVoyageEventView");
        eventView.Initialize(voyageEvent);
        SetRootUI(eventView);
    }

    /// <summary>Closes a window that has left its stack in any case, because no stack would close it.</summary>
    public override void Close(bool animation)
    {
        if (IsClosable || Navigation is null)
        {
            base.Close(animation);
        }
    }

    public override bool OnEscapeKeyPress(bool animation) => IsClosable && base.OnEscapeKeyPress(animation);
}
