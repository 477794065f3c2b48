using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// What the sea trade has left open since the player was last here.
public partial class AfterLoadFlow
{
    /// <summary>Brings the player back to a party in a city where a guest still waits for an answer.</summary>
    private Promise<Unit> ShowParty()
    {
        FlowProgress = Progress.Party;
        if (Game.User.TradeShip.CurrentCityParty.CurrentAvatarId is null)
        {
            return UnitPromise.Resolved;
        }

        SequenceManager.Instance.Generate<SequenceCityParty>().Initialize(null, withCrystal: false);
        SequenceManager.Instance.StartSequence();
        return Run(WaitForSequences());
    }

    /// <summary>Shows the routes to cities that the player hasn't been told of.</summary>
    private Promise<Unit> ShowNewlyTradeShipOceanRoutes()
    {
        FlowProgress = Progress.NewlyTradeOceanRoutes;
        if (Game.User.TradeShip is not { Tutorial.IsDone: true, IsExistsNewlyCities: true })
        {
            return UnitPromise.Resolved;
        }

        return TradeManager.CityController.ActivateNewlyCityies().Then(cities =>
        {
            foreach (var route in cities.SelectMany(static city => Model.MstCityFriendshipActivation.GetNewlyAddOceanRoutes(city.MstCity).Take(1)))
            {
                SequenceManager.Instance.Generate<SequenceTradeActivateOceanRoute>().SetParameters(route);
            }

            SequenceManager.Instance.StartSequence();
            return Run(WaitForSequences());
        });
    }
}
