/*
 * Builds the field that derived tests run on: camera, farm, map and a bundle of blank pictures.
 * The two bundles are made once as bytes and shared, while each test writes them to a temporary
 * folder of its own and opens them from there. The constructor ships them before it creates the
 * templates, and Dispose removes the folder after the base class has finished. Derived tests add
 * objects with Put, which returns a Thing whose size and roles they choose.
 */
using Marrowby.ContentBuilder;
using SkiaSharp;

namespace Marrowby.Tests;

/// <summary>The real field on the real map, with tiny pictures in place of the painted ones.</summary>
public abstract class FieldTest : UiTest
{
    private static readonly Lazy<byte[]> Pictures = new(() => DraftPictures().ToArray());
    /// <summary>
    /// Single throws unless the recipe makes exactly one bundle.
    /// </summary>
    private static readonly Lazy<byte[]> Map = new(() => TownMap.Recipe(BuiltContent.Source).Make().Single().ToArray());

    protected FieldTest(string templates = "")
        : base(templates)
    {
        // Folder is already set here, because property initialisers run before the base
        // constructor.
        Ship(Folder);
        Eye = ShippedContent.Templates.Create("FieldCamera").GetComponent<IngameCamera>()!;
        Farm = ShippedContent.Templates.Create("FarmRoot").GetComponent<FarmRoot>()!;
        OrderInLayerManager.Initialize();
        Host.Step();
    }

    protected FarmRoot Farm { get; }

    protected IngameCamera Eye { get; }

    protected static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    private string Folder { get; } = Directory.CreateTempSubdirectory("marrowby").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Adds the map and the tiny pictures to what ships with the program.</summary>
    internal static void Ship(string folder)
    {
        foreach (var (name, bytes) in new[] { ("pictures.bundle", Pictures.Value), ("map.bundle", Map.Value) })
        {
            var file = Path.Combine(folder, name);
            File.WriteAllBytes(file, bytes);
            Resources.Add(Bundle.Open(file));
        }
    }

    /// <summary>Something on the field that covers some tiles.</summary>
    protected Thing Put(int u, int v, int sizeU = 1, int sizeV = 1, bool caster = false, bool receiver = false)
    {
        var thing = new SceneObject("thing").AddComponent<Thing>();
        (thing.Size, thing.Casts, thing.Receives) = (new GridUV(sizeU, sizeV), caster, receiver);
        // Size has to be set by now, since GetGridSize hands it to the base class.
        thing.SetGridPoint(new GridUV(u, v));
        Farm.Put(thing);
        return thing;
    }

    private static BundleDraft DraftPictures()
    {
        using var surface = SKSurface.Create(new SKImageInfo(4, 4));
        var picture = surface.Snapshot();
        string[] obstacles = ["BroadleafTree", "ConiferousTree", "Stone", "Weed"], bits = ["leaf", "leaf-light", "needle", "chip", "blade", "petal", "snow"];
        // 16 obstacle names and 16 for untapped land are doubled by their shadows to 64; the 7
        // bits are added after that without shadows, which makes 71.
        var names = obstacles.SelectMany(kind => Enumerable.Range(0, 4).Select(look => $"Town/{kind}_{look}"))
            .Concat(Enumerable.Range(0, 8).SelectMany(kind => new[] { $"Town/Untapped0{kind}", $"Town/Untapped0{kind}/floor" }))
            .SelectMany(name => new[] { name, name + "/shadow" }).Concat(bits.Select(bit => "Field/Bit/" + bit));
        var draft = new BundleDraft("pictures.bundle");
        draft.AddAtlas("pictures", [.. names.Select(name => new AtlasPicture(name, picture, 1))]);
        // The looks name Field/Bit/leaf, which the atlas above contains.
        draft.Add("Data", "Looks/test", ".json", """
            {"Prefabs/Decoration/brick_road":{"body":"Field/Bit/leaf","joints":{"LeftTop":"Field/Bit/leaf","RightTop":"Field/Bit/leaf","LeftBottom":"Field/Bit/leaf","RightBottom":"Field/Bit/leaf"}},
            "Prefabs/Event/ParadeGate":{"body":"Field/Bit/leaf"},"Prefabs/Event/ParadeRankingBoard":{"body":"Field/Bit/leaf"},"Prefabs/Event/ParadeFootStool":{"body":"Field/Bit/leaf"}}
            """u8.ToArray());
        // The list of pieces is empty, so the ground names no picture that the atlas would have to
        // hold.
        draft.Add("Data", "Field/Ground", ".json", """{"left":0,"top":0,"width":8,"height":8,"pieceWidth":8,"pieceHeight":8,"pieces":[]}"""u8.ToArray());
        return draft;
    }

    /// <summary>
    /// Turns what TileObject asks of its subclasses into properties that a test can set.
    /// </summary>
    protected sealed class Thing : TileObject
    {
        public GridUV Size { get; set; }

        public bool Casts { get; set; }

        public bool Receives { get; set; }

        public List<GridUV> Walkable => walkableLocalTile;

        public override bool IsCaster => Casts;

        public override bool IsReceiver => Receives;

        public override GridUV GetGridSize() => Size;
    }
}
