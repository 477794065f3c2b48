using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What the sea trade has left open since the player was last here.</summary>
public partial class AfterLoadFlow
{
    /// <summary>The people of a party still wait for an answer.</summary>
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

    /// <summary>Cities that the player hasn't been told of.</summary>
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
