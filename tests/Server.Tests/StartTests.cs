using Marrowby.Server;

namespace Marrowby.Tests;

public class StartTests
{
    [Fact]
    public async Task ADeviceSignsInAndFindsItsHouseholdAgain()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var first = await player.Post("/api/user/modernize");
        Assert.Equal(17, (int)first!["user"]!["status"]!["level"]!);

        await town.Restart();
        using var again = await town.Player(player.Device);
        var second = await again.Post("/api/user/modernize");
        Assert.Equal(first["user"]!["userCode"], second!["user"]!["userCode"]);
    }
}
