/*
 * Records how far the chain in Execute has come; steps that set no value, such as the login walk
 * or the announcements, leave the previous one standing.
 */
namespace Marrowby;

public partial class AfterLoadFlow
{
    /// <summary>The step that is shown now.</summary>
    public Progress FlowProgress { get; private set; }

    public enum Progress
    {
        None = 0,
        LoginBonus = 1,
        TimeSale = 2,
        AssortmentSale = 3,
        FirstCutin = 4,
        Fiance = 5,
        BringFriend = 6,
        Party = 7,
        NewlyTradeOceanRoutes = 8,
        Sequence = 9,
        Supplemental = 10,
        TradeTutorial = 11,
        PendingEvent = 12,
        Done = 13,
    }
}
