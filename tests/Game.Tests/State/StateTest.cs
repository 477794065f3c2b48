/*
 * Gives its subclasses a game with small tables and a player of their own, served by Answer in
 * place of the game's server. A test changes Tables, Operation, Events, Player or Belongings and
 * then calls Load; the answers are made from these at each request, so later changes count from
 * the next load on. Whoever needs other answers overrides Answer or replaces Server.Answer.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>A game whose tables, campaigns, events and player a test writes itself, loaded as any other.</summary>
public abstract class StateTest : NetTest
{
    protected StateTest()
    {
        new SceneObject("Managers").AddComponent<StopWatchController>();
        Tables = EmptyTables();
        // Rank 31 covers up to 99 points and rank 32 goes on from 100 to 299, without a gap; the
        // player below starts in rank 31.
        Tables.ranks =
        [
            new() { id = 31, level = 1, rangeMax = 99, userLevelLimit = 3 },
            new() { id = 32, level = 2, rangeMin = 100, rangeMax = 299, userLevelLimit = 4, category = Model.MstRankEnums.Categories.Middle },
        ];
        Tables.levels = [new() { level = 1, expPoint = 9 }, new() { level = 2, expPoint = 29 }, new() { level = 3, expPoint = 59 }, new() { level = 4, expPoint = 99 }];
        // The route and the player's trade ship both refer to city 1, and a load fails when a city
        // isn't found.
        Tables.cities = [new() { id = 1, keyword = "my_city" }];
        Tables.oceanRoutes = [new() { id = 1, fromMstCityId = 1, toMstCityId = 1 }];
        Server.Answer = Answer;
    }

    /// <summary>
    /// A field and not a property: Data.Mst is a struct, and a property would hand out a copy whose
    /// members couldn't be set.
    /// </summary>
    protected Data.Mst Tables;

    protected JObject Operation { get; } = [];

    protected JObject Events { get; } = [];

    protected JObject Player { get; } = JObject.Parse("""
        {"id":7,"nickname":"Fern","status":{"mstRankId":31,"level":1,"money":100,"crystal":20},"timer":{"lastAdoptedAt":"2025-01-01T00:00:00+09:00"},"garapon":{}}
        """);

    /// <summary>What the player owns, beside the player himself.</summary>
    protected JObject Belongings { get; } = JObject.Parse("""
        {"avatars":[],"facilities":[],"storedFacilities":[],"items":[],"talismans":[],"costumes":[],"proposals":[],"tradeShip":{"tradeShipStatus":{"currentMstCityId":1}}}
        """);

    protected static string Iso(TimeSpan fromNow) => GameTime.Now.Add(fromNow).ToString("yyyy-MM-ddTHH:mm:ss.fffzzz");

    /// <summary>
    /// Only for loads that should succeed, since a failed one never stops loading; tests of
    /// failures call Game.Load themselves.
    /// </summary>
    protected void Load()
    {
        var progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
        Assert.True(Game.IsReady);
    }

    /// <summary>
    /// Belongings is copied before the user is added, so the test's own object stays as it was.
    /// Paths that aren't listed get an empty object and succeed.
    /// </summary>
    protected virtual TrialAnswer Answer(TrialRequest request) => request.Path switch
    {
        "/api/game/environment" => Json(new { serverTime = Host.Time.GetUtcNow().ToOffset(TimeSpan.FromHours(9)).ToString("O"), mstRevision = "1" }),
        "/authenticator/sign_in" => Json(new { access_token = "new", expires_at = "2030-01-01T00:00:00+00:00" }),
        "/api/master_data.mpac" => new TrialAnswer(200, Headers: "Content-Type: application/x-msgpack\r\n") { Bytes = Data.MstDocument.Write(Tables) },
        "/api/operation_data" => Json(Operation),
        "/api/event_data" => Json(Events),
        "/api/automatic_generations" => Json(new { typhoons = Array.Empty<int>() }),
        "/api/user/modernize" => Json(new JObject(Belongings) { ["user"] = Player }),
        _ => Json(new { }),
    };

    protected static TrialAnswer Json(object value) => new(200, JsonConvert.SerializeObject(value), "Content-Type: application/json\r\n");

    private static Data.Mst EmptyTables()
    {
        // Kept boxed as an object, because SetValue on a struct variable would fill a boxed copy
        // and leave the variable unchanged.
        object tables = default(Data.Mst);
        // Every array becomes empty instead of null, since a table that is null counts as lacking
        // and ends the load.
        foreach (var table in typeof(Data.Mst).GetFields().Where(field => field.FieldType.IsArray))
        {
            table.SetValue(tables, Array.CreateInstance(table.FieldType.GetElementType()!, 0));
        }

        var empty = (Data.Mst)tables;
        // The loop sees only arrays that are fields of Data.Mst itself; the config and the arrays
        // inside nested parts have to be set by hand.
        empty.config = new Data.GameConfig();
        empty.shoppingCart.settings = [];
        empty.untappedLandSetting.requiredItems = [];
        return empty;
    }
}
