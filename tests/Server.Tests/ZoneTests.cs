using System.Text.RegularExpressions;
using Marrowby.Server;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Tests that turn the offset of all game times, which the whole process shares. They run beside no others.</summary>
[CollectionDefinition("Zones", DisableParallelization = true)]
public class ZoneCollection;

/// <summary>A town stays as it is wherever the player's computer stands.</summary>
[Collection("Zones")]
public sealed class ZoneTests : IDisposable
{
    public void Dispose() => GameTime.BaseTime = default;

    [Fact]
    public async Task ATownOpensAgainInEveryZone()
    {
        await using var town = await Town.Open();
        string? device = null;
        JToken? before = null;
        for (var hours = -12; hours <= 14; hours++)
        {
            town.Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hours), null, null));
            await town.Restart();
            using var player = town.Device(device);
            device = player.Device;

            // As the game does when it loads: in its process the server writes its times at this offset too.
            GameTime.BaseTime = new Clock(town.Time).Now;
            Assert.Equal(hours, GameTime.BaseTime.Offset.TotalHours);
            await player.SignIn();
            var snapshot = (await player.Post("/api/user/modernize"))!;
            before ??= snapshot;
            Assert.Equal(before["avatars"]!.Select(Birth), snapshot["avatars"]!.Select(Birth));
            Assert.NotEmpty((await player.Get("/api/user/visitor_bundle"))!);
        }

        static DateTimeOffset Birth(JToken avatar) => (DateTimeOffset)avatar["birthday"]!;
    }

    /// <summary>
    /// In another time zone a moment may fall on another day, or in the other half of the year, but events keep their days.
    /// </summary>
    [Fact]
    public async Task EventsKeepTheirDays()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        town.Pass(TimeSpan.FromHours(7));
        var before = await Days(player);
        town.Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(-10), null, null));
        await town.Restart();
        GameTime.BaseTime = new Clock(town.Time).Now;
        using var again = await town.Player(player.Device);
        Assert.Equal(before, await Days(again));

        static async Task<string[]> Days(Client player) =>
            [.. Regex.Matches((await player.Send("GET", "/api/event_data", "")).Body, """
                "startAt":"([^T]+)T00:00
                """).Select(static found => found.Groups[1].Value)];
    }
}
