/*
 * Numbers the events for TradeShipVoyageEvent.category; an unset field reads Storm.
 */
namespace Marrowby;

public enum VoyageEventCategory
{
    Storm = 0,
    OutOfFuel = 1,
    Typhoon = 2,
    BrokenShip = 3,
    Retire = 4,
    Pirate = 5,
    Complete = 6,
    AutoFuelCharge = 7,
    FairWind = 8,
}
