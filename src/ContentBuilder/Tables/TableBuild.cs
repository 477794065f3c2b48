/*
 * Loads the tables and the server documents, fills them with the texts of each edition, and holds
 * the finished bytes in memory while the checks run. Run drives it all: the master tables and
 * documents are built once per edition, then the checks on play, trade and campaigns run once, on
 * the tables of the first edition. Every step reports into the same Faults, and ThrowIfAny stands
 * as a gate between stages, so that one run reports as many faults as it can before it stops.
 * Output is touched only after the last gate.
 */
using System.Text;
using Data;
using Newtonsoft.Json;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Proves tables, texts and the documents of the server, and writes for each edition what the server reads: the master data, the
/// texts, the first towns, the pool of orders and the panel missions.
/// </summary>
public static class TableBuild
{
    /// <summary>Keys that the game puts together at run time.</summary>
    private static readonly string[] ComposedKeys = ["Mst.Tutor.", "Mst.Order.Title.First"];

    /// <param name="Texts">In the order of the editions.</param>
    /// <param name="UsedPaths">Pictures and templates that tables and documents name, and where.</param>
    public sealed record Result(MasterTables Master, IReadOnlyList<TextTable> Texts, IReadOnlyList<KeyValuePair<string, Place>> UsedPaths);

    /// <summary>Throws <see cref="ContentException"/> when anything is wrong; nothing is written then.</summary>
    public static Result Run(ContentFolder content, string output, Faults faults)
    {
        var files = new TableFiles(content, faults);
        // What follows looks up tables and rows in files, so a table that could not be parsed has
        // to stop the run here.
        faults.ThrowIfAny();
        var towns = new ServerDocument(content, "new-town.json", faults);
        var orders = new ServerDocument(content, "order-templates.json", faults);
        var panels = new ServerDocument(content, "master/panelMission.json", faults);
        var sea = new ServerDocument(content, "trade-world.json", faults);
        var events = new ServerDocument(content, "events.json", faults);
        var machines = new ServerDocument(content, "draw-machines.json", faults);
        var news = new ServerDocument(content, "announcements.json", faults);
        (string Name, ServerDocument Document)[] documents =
        [
            ("new-town.json", towns), ("order-templates.json", orders), ("panel-mission.json", panels), ("trade-world.json", sea),
            ("events.json", events), ("draw-machines.json", machines), ("announcements.json", news),
        ];
        var written = new List<(string File, byte[] Bytes)>();
        MasterTables? first = null;
        var texts = Edition.All.Select(e => new TextTable(content.PathOf(e.TextFile), $"content/{e.TextFile}", faults)).ToArray();
        foreach (var (edition, table) in Edition.All.Zip(texts))
        {
            var master = new MasterTables(files, table, faults);
            // The checks after the loop need only one set of tables, and the first edition
            // supplies it.
            first ??= master;
            foreach (var (name, document) in documents)
            {
                // In receives master.UsedTexts, which the search for unused texts reads further
                // down, so the documents have to be converted before that search.
                written.Add(($"{edition.Name}/{name}", Encoding.UTF8.GetBytes(document.In(table, files, master.UsedTexts, faults).ToString(Formatting.None))));
            }

            written.Add(($"{edition.Name}/master_data.mpac", MstDocument.Write(master.Mst)));
            written.Add(($"{edition.Name}/Localization.txt", Encoding.UTF8.GetBytes(table.Write(edition.Language))));
            foreach (string key in table.Keys.Where(k => k.StartsWith("Mst.") || k.StartsWith("Opr.")))
            {
                // A composed key counts as used by its beginning alone: Mst.Tutor.Hello passes
                // because it starts with Mst.Tutor., though no table or document names it.
                if (!master.UsedTexts.Contains(key) && !ComposedKeys.Any(key.StartsWith))
                {
                    faults.Add(table.PlaceOf(key), $"nothing uses the text {key}");
                }
            }
        }

        // Comparing in both directions puts the fault at the line where the key does exist, since
        // the other table has no line to point to.
        foreach (var (one, other) in new[] { (texts[0], texts[1]), (texts[1], texts[0]) })
        {
            foreach (string key in one.Keys.Where(k => other.Find(k) is null))
            {
                faults.Add(one.PlaceOf(key), $"{key} has no text in {other.Name}");
            }
        }

        faults.ThrowIfAny();
        // Gifts has a gate of its own on either side, so the checks of play below run only on
        // content whose gifts raised no fault.
        new Gifts(first!, faults).Check(documents.Select(named => named.Document));
        faults.ThrowIfAny();
        CheckPlay(first!, texts[0], towns, orders, panels, events, machines, faults);
        new TradeWorld(first!, sea, faults).Check();
        Campaigns.Check(events, [machines, news], faults);
        faults.ThrowIfAny();
        foreach (var (file, bytes) in written)
        {
            Output.Write(Path.Combine(output, file), bytes);
        }

        return new(first!, texts, [.. first!.UsedPaths, .. documents.SelectMany(named => named.Document.UsedPaths)]);
    }

    /// <summary>
    /// Reads the order pool, the first items and the prizes out of the raw documents and passes
    /// them to the checks that need more than one source. A missing property makes the lookup throw
    /// here instead of adding a fault.
    /// </summary>
    private static void CheckPlay(
        MasterTables tables, TextTable texts, ServerDocument towns, ServerDocument orders, ServerDocument panels, ServerDocument events, ServerDocument machines, Faults faults)
    {
        var pool = orders.Content["orders"]!.ToObject<MstOrder[]>()!;
        var firstItems = towns.Content["brandNew"]!["items"]!.Select(i => (int)i["mstItemId"]!);
        // Costume patterns can be won on the panel boards and in the slot machine, so the economy
        // gets both lists joined.
        var prizes = panels.Content["panelMissionBoards"]!.Concat(events.Content["slotMachine"]!["Prizes"]!).Select(b => (int)b["mstCostumePatternId"]!);
        var economy = new Economy(tables, firstItems, prizes, faults);
        economy.Check(pool);
        Steps.Check(tables, pool, faults);
        Steps.CheckOrders(orders, pool, tables, economy, faults);
        new Promises(tables, economy, texts, events, machines, faults).Check();
        new Towns(towns, tables, faults).Check();
    }
}
