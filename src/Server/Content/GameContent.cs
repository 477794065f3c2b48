using System.Reflection;
using System.Text.Json;
using Data;

namespace Marrowby.Server;

/// <summary>What the game is made of, as far as the server needs it.</summary>
public sealed class GameContent
{
    private readonly byte[] towns;
    private readonly GameTime townTime;
    private readonly Json.TimeConverter times;
    private readonly JsonSerializerOptions options;

    private GameContent(byte[] document, IReadOnlyList<MstOrder> orders, byte[] towns, JsonSerializerOptions options, Json.TimeConverter times)
    {
        Document = document;
        Revision = MstDocument.RevisionOf(document);
        Master = new MasterData(MstDocument.Read(document));
        Orders = orders;
        this.towns = towns;
        this.options = options;
        this.times = times;
        using var plan = JsonDocument.Parse(towns);
        townTime = GameTime.Parse(plan.RootElement.GetProperty("referenceTime").GetString()!);
    }

    /// <summary>The master data as the client downloads it.</summary>
    public byte[] Document { get; }

    public string Revision { get; }

    public MasterData Master { get; }

    /// <summary>The pool from which the order board is filled.</summary>
    public IReadOnlyList<MstOrder> Orders { get; }

    /// <summary>
    /// Reads master/*.json, texts/*.csv, order-templates.json and new-town.json of a content folder. Texts stand in the place
    /// of their keys afterwards. Throws <see cref="IOException"/> or <see cref="JsonException"/> that names the file.
    /// </summary>
    public static GameContent Read(string folder, string language = "ja")
    {
        var times = new Json.TimeConverter();
        var options = Json.ForContent(TextTable.Read(Path.Combine(folder, "texts", language + ".csv")), times);
        object master = default(Mst);
        foreach (var table in typeof(Mst).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var path = Path.Combine(folder, "master", table.Name + ".json");
            try
            {
                table.SetValue(master, JsonSerializer.Deserialize(File.ReadAllBytes(path), table.FieldType, options));
            }
            catch (JsonException fault)
            {
                throw new JsonException($"{path}: {fault.Message}", fault);
            }
        }

        var orders = JsonSerializer.Deserialize<OrderPool>(File.ReadAllBytes(Path.Combine(folder, "order-templates.json")), options)!.Orders;
        return new GameContent(MstDocument.Write((Mst)master), orders, File.ReadAllBytes(Path.Combine(folder, "new-town.json")), options, times);
    }

    /// <summary>The first towns and families as they are at that moment. Read anew each time: whoever moves in changes them.</summary>
    public TownPlans ReadTowns(GameTime now)
    {
        times.Shift = now - townTime;
        return JsonSerializer.Deserialize<TownPlans>(towns, options)!;
    }

    private sealed record OrderPool(List<MstOrder> Orders);
}
