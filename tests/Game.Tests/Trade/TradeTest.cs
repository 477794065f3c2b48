using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>Play in a town that is great enough for the sea trade.</summary>
public abstract class TradeTest : FlowTest
{
    protected const int Home = 1, Hilminer = 2, Albatross = 3;
    protected const int Wheat = 101, Coal = 172, RefinedCoal = 177;

    protected static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>
    /// Enters a town whose ship has its first voyage behind it: mended, with a full tank and a thousand coins. The third member
    /// of the family is its captain, the fourth sails along.
    /// </summary>
    /// <param name="change">Changes the ship, as the server keeps it.</param>
    protected void EnterWithShip(int city = Home, int friendship = 0, int[]? cargo = null, Action<JsonNode>? change = null, Action? enter = null) => EnterAsTrader(town =>
    {
        var cities = new[] { Home, Hilminer, Albatross, city }.Distinct();
        town["ship"] = System.Text.Json.JsonSerializer.SerializeToNode(new
        {
            status = new
            {
                name = "しおかぜ号",
                grade = 1,
                capacityLevel = 1,
                durabilityLevel = 1,
                velocityLevel = 1,
                fuelLevel = 1,
                fuel = 60,
                durability = 10,
                money = 1000,
                currentMstCityId = city,
                voyageCount = 2,
                tutorialState = true,
                encountHappeningCrystal = 3,
                reduceWaitingTimeCrystal = 2,
            },
            crew = new[] { new { avatarId = 3, isCaptain = true }, new { avatarId = 4, isCaptain = false } },
            cargo = (cargo ?? []).Select(static item => new { category = "Item", productId = item }),
            cities = cities.Select(id => new
            {
                mstCityId = id,
                activated = true,
                arrivalCount = 1,
                friendshipLevel = id == Home ? 0 : friendship,
                friendshipPoint = id == Home ? 0 : new[] { 0, 20, 60, 140, 280, 500 }[friendship],
            }),
        });
        town["user"]!["supplementalTutorials"] = System.Text.Json.JsonSerializer.SerializeToNode(
            Enum.GetValues<SupplementalTutorialModel.Categories>().Select(static lesson => new { category = (int)lesson }));
        change?.Invoke(town["ship"]!);
    }, enter);

    /// <summary>Into a town that has just the rank, and whose people have nothing to do. Its ship is still a wreck.</summary>
    protected void EnterAsTrader(Action<JsonNode>? change = null, Action? enter = null)
    {
        ChangeTown(town =>
        {
            var status = town["user"]!["status"]!;
            (status["mstRankId"], status["rankPoint"]) = (13, 710);
            FreeEverybody(town);
            change?.Invoke(town);
        });
        (enter ?? Enter)();
    }

    /// <summary>Waits for the server to grant something.</summary>
    protected void Await<T>(Promise<T> request)
    {
        Player.WaitUntil(() => request.IsNotPending, "The server's answer");
        Assert.True(request.IsResolved, "The server has refused it.");
    }
}
