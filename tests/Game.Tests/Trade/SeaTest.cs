/*
 * Gives sea tests a world in which they alone decide what a voyage meets, and the steps they
 * share. EnterSeas rewrites the server's sea content before the town is entered, so a voyage meets
 * one chosen kind of event or none. SetSail then starts a voyage by request, while SailUntil and
 * Arrive move the clock and let the game catch up. Shown, TapIn and Applaud wait for windows to
 * come to rest before they touch them. ServerAgrees reloads the town and compares what the player
 * saw with what the server kept.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>Play on seas that hold only what the test has put there.</summary>
public abstract class SeaTest : TradeTest
{
    protected const string Storm = """{"category": "Storm"}""";
    protected const string FairWind = """{"category": "FairWind"}""";

    protected static TradeShipVoyageModel Voyage => Ship.Voyage;

    public override void Dispose()
    {
        // Read before the base class is disposed, but asserted after it, so that a complaint fails
        // the test without keeping the cleanup from running.
        var complaints = string.Join('\n', Complaints);
        base.Dispose();
        GC.SuppressFinalize(this);
        Assert.True(complaints.Length == 0, complaints);
    }

    /// <summary>
    /// With two dollar signs only doubled braces insert a value, so Pirates(6) gives an object in
    /// which both ids are 6.
    /// </summary>
    protected static string Pirates(int id) => $$"""{"category": "Pirate", "mstVoyageEventId": {{id}}, "mstVoyageEventDetailId": {{id}}}""";

    /// <param name="meets">What every day at sea brings; without it the sea is calm.</param>
    protected void EnterSeas(string? meets = null, int city = Home, int friendship = 0, int[]? cargo = null, Action<JsonNode>? change = null, Action? enter = null) =>
        EnterWithShip(city, friendship, cargo, ship =>
        {
            // This runs while the town is being prepared, before anybody enters it, so the voyage
            // is planned with the changed content.
            var file = Path.Combine(ServerContent, BuiltContent.Edition, "trade-world.json");
            var seas = JsonNode.Parse(File.ReadAllText(file))!;
            // A calm sea still gets a valid kind of event; the encounter percentage of 0 keeps it
            // away.
            var kind = JsonNode.Parse(meets ?? FairWind)!;
            kind["weight"] = 1;
            (seas["voyageEvents"], seas["encounterPercent"]) = (new JsonArray(kind), meets is null ? 0 : 100);
            // Typhoon routes lie outside the list of events, so they are emptied separately.
            foreach (var way in seas["typhoonRoutes"]!.AsArray())
            {
                way!["lanes"] = new JsonArray();
            }

            File.WriteAllText(file, seas.ToJsonString());
            change?.Invoke(ship);
        }, enter);

    /// <summary>
    /// The destination comes first, because the request to sail names no city.
    /// </summary>
    protected void SetSail(int city)
    {
        Await(TradeManager.ShipController.SelectDestination(Game.Mst.Cities.FetchById(city)));
        Await(TradeManager.VoyageController.Voyage());
    }

    protected void OpenTrade()
    {
        TradeManager.LaunchTradeMode();
        Player.WaitUntil(() => TradeManager.State.IsTradeMode.CurrentValue, "The trade window");
        Host.RunFor(0.5);
    }

    protected void SailUntil(GameTime moment)
    {
        // A moment that has already passed skips nothing, so the clock never goes back; the 2.2
        // seconds of play still follow.
        Host.Skip(moment > GameTime.Now ? moment - GameTime.Now : TimeSpan.Zero);
        Host.RunFor(2.2);
    }

    protected void Arrive()
    {
        SailUntil(Voyage.ArrivalAt);
        Player.WaitUntil(() => !Ship.IsVoyaging, "The arrival");
    }

    /// <summary>
    /// The map must be on the screen, and exactly one icon must bear the id, or this throws.
    /// </summary>
    protected void TapCity(int id) => Player.Tap(Scenes.FindFirst<WorldMapView>()!.CityIcons.Single(icon => icon.MstCity.Id == id).Button.Object);

    /// <summary>Taps something in one window, when that has come to rest.</summary>
    protected void TapIn<T>(string part)
        where T : BaseUI => Player.Tap(Shown<T>().Object.FindDeep(part)!);

    protected T Shown<T>()
        where T : BaseUI
    {
        Player.WaitUntil(() => Scenes.FindFirst<T>() is { IsAnimating: false } screen && screen.Object.IsActive, typeof(T).Name);
        Host.RunFor(0.2);
        // Looked up again, because the screen may have changed during the last 0.2 seconds.
        return Scenes.FindFirst<T>()!;
    }

    /// <summary>Closes a celebration once it allows it.</summary>
    protected void Applaud<T>(string picture)
        where T : WindowUI
    {
        var window = Shown<T>();
        Host.RunFor(2.5);
        Look(picture);
        Player.WaitUntil(
            () =>
            {
                // Pressed at every poll, since a celebration may not yet accept its closing.
                window.OnCloseButtonClicked();
                return window.Navigation is null;
            },
            $"The end of {typeof(T).Name}");
    }

    /// <summary>Loads the town anew, and finds that the server has come to the same as the player was shown.</summary>
    protected void ServerAgrees()
    {
        var shown = Standing();
        Reload();
        Assert.Equal(shown, Standing());
    }

    protected void Reload()
    {
        // Without waiting for the end of the old town, WaitForTown could be content with the one
        // that is about to go.
        var before = IngameController.Instance!;
        before.RestartAndReload();
        Player.WaitUntil(() => before.IsDestroyed, "The end of the town");
        WaitForTown();
    }

    private static string Standing() => string.Join(
        "\n",
        [
            $"{Game.User.Crystal} crystals, {Game.User.ExpPoint} exp, {Game.User.RankPoint} rank, {Game.User.Avatars.Count(static one => one.IsMarried)} married",
            $"{Ship.CurrentDurability} hull, {Ship.CurrentMoney} coins, cargo {string.Join(' ', Ship.ProductContainers.Select(static box => box.Id))}",
            .. Ship.Cities.Select(static city => $"{city.MstCity.Id}: {city.FriendshipLevel} {city.FriendshipPoint} {city.TrustPoint} {city.ArrivalCount}"),
            .. Ship.AvatarContainers.Select(static place => place.Avatar!).Select(static one =>
                $"{one.name}: {one.ability.Vitality} {one.ability.Intelligence} {one.ability.Charm} {one.skill.voyagingPoint} {one.skill.talkingPoint}"),
        ]);
}
