/*
 * Checks the ship's numbers through the controllers, without its pages.
 */
namespace Marrowby.Tests;

/// <summary>The ship as client and server keep it.</summary>
public sealed class ShipModelTests : TradeTest
{
    [Fact]
    public void AnUpgradeUsesWhatIsOwnedAndBuysTheRest()
    {
        EnterWithShip(cargo: [Coal]);
        // One coal and two sailors take three of the eight places, which leaves five.
        Assert.Equal((8, 3, 5), (Ship.ContainerCapacity, Ship.ContainerCount, Ship.EmptyContainerCount));
        Assert.True(Ship.CaptainAvatar!.IsVoyaging);
        Assert.False(Ship.IsEnoughMaterialForUpgrade(UpgradeCategory.Durability));
        var nails = Game.User.Items.AmountOfItem(262);
        ComparesBooks = false; // The screen pays.
        Await(TradeManager.ShipController.UpgradeWithCrystal(UpgradeCategory.Durability));
        // The upgrade takes the four nails that are owned and also fills the hull from 10 to 14.
        Assert.Equal((2, 14, 14, nails - 4), (Ship.DurabilityLevel, Ship.MaxDurability, Ship.CurrentDurability, Game.User.Items.AmountOfItem(262)));
        Assert.Empty(Complaints);
    }
}
