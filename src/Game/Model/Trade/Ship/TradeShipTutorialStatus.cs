namespace Marrowby;

/// <summary>How far the player has come on the first voyage. It reads everything from the ship and remembers nothing.</summary>
public class TradeShipTutorialStatus(TradeShipModel tradeShip, TradeShipStatusModel status)
{
    /// <summary>The largest crew of the first voyage.</summary>
    public const int RestrictAvatarContainers = 3;

    /// <summary>The preference that is 1 once the butler has begun to tell this player of the sea.</summary>
    public static string ShownTutorialKey => ShownTutorialKeyOf(Game.User?.Id ?? 0);

    public bool HasEverVoyaged => status.VoyageCount > 0;

    public bool HasEverArrivedHilminer => tradeShip.Cities.Exists(static city => city.MstCity.IsHilminer && city.ArrivalCount > 0);

    public bool HasEverStartedReturnVoyage =>
        status.VoyageCount > 1 || (status.VoyageCount == 1 && tradeShip.Voyage.VoyageEvents.Exists(static happening => happening.IsRetire));

    public bool HasEverReturnedMyCity => tradeShip.HomeCity?.ArrivalCount > 0;

    public bool IsDone => status.IsTutorialDone;

    public bool RestrictOceanRouteToHilminer => !IsDone;

    public bool RestrictAvatarContainer => !IsDone;

    public static string ShownTutorialKeyOf(int userId) => "Vantello/marrowbyfolk/ShowedTradeTutorial" + userId;

    public void Done() => status.TutorialDone();
}
