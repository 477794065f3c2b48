/*
 * Fills one Mst by reflection: each of its public instance fields takes the table of the same
 * name, read by a RecordReader. All the work happens in the constructor. Missing tables, tables
 * without a field and products that name nothing are noted in the shared Faults, and loading goes
 * on. The reader's used texts and paths are handed on as they stand after the last table.
 */
using System.Reflection;
using Data;

namespace Marrowby.ContentBuilder;

/// <summary>All tables of the master data in one language, and the other documents that the server starts from.</summary>
public sealed class MasterTables
{
    /// <summary>Tables that travel in other answers than the master data.</summary>
    private static readonly HashSet<string> Elsewhere = ["panelMission"];

    public MasterTables(TableFiles files, TextTable texts, Faults faults)
    {
        Files = files;
        var reader = new RecordReader(files, texts, faults);
        // Held as object because SetValue writes into the instance it is given: were Mst a struct,
        // a typed variable would be boxed anew at each call and lose what was written.
        object mst = new Mst();
        foreach (var field in typeof(Mst).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (files.Find(field.Name) is { } table)
            {
                field.SetValue(mst, reader.Read(field.FieldType, table, $"content/master/{field.Name}.json"));
            }
            else
            {
                faults.Add(new($"content/master/{field.Name}.json"), "this table is missing");
            }
        }

        foreach (string table in files.Names.Where(name => typeof(Mst).GetField(name) is null && !Elsewhere.Contains(name)))
        {
            faults.Add(new($"content/master/{table}.json"), "the game knows no such table");
        }

        Mst = (Mst)mst;
        (UsedTexts, UsedPaths) = (reader.UsedTexts, reader.UsedPaths);
        // The reader can't check productId, since its name doesn't fit the pattern in Meaning and
        // productType decides the table: "Mst::Item" with 12 is sought in items, any other type
        // with 12 in costumes.
        foreach (var product in Mst.products.Select(p => (Table: "products", p.id, p.productType, p.productId))
            .Concat(Mst.itemRecipes.Select(r => (Table: "itemRecipes", r.id, r.productType, r.productId))))
        {
            if (!files.Has(product.productType == "Mst::Item" ? "items" : "costumes", product.productId))
            {
                faults.Add(files.PlaceOf(product.Table, product.id), $"productId names {product.productId}, which does not exist");
            }
        }
    }

    public TableFiles Files { get; }

    public Mst Mst { get; }

    public HashSet<string> UsedTexts { get; }

    /// <summary>Pictures and templates that the tables name, and where.</summary>
    public IReadOnlyDictionary<string, Place> UsedPaths { get; }

    public Place PlaceOf(string table, int id) => Files.PlaceOf(table, id);
}
