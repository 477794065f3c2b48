/*
 * Builds the master data from a copy of the real content, once as it is and once for each fault
 * that is planted in it. The constructor makes the copy, Build runs TableBuild on it and returns
 * the reported faults as texts, and Dispose deletes the copy. Since xUnit creates a new object for
 * each test and each row of a theory, a planted fault never reaches another case or the
 * repository. The other tests of this project find the content by Repository, too.
 */
using Data;
using Marrowby.ContentBuilder;

namespace Marrowby.Tests;

public sealed class TableTests : IDisposable
{
    /// <summary>
    /// Holds the copied content, and the folder "out" once a build has succeeded.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby-tables").FullName;

    /// <summary>
    /// Copies the tables, the texts and the JSON files that lie directly in the content folder.
    /// Folders further down are not copied, so a build that needs more of them needs a new name in
    /// this list.
    /// </summary>
    public TableTests()
    {
        string source = Path.Combine(Repository, "content");
        foreach (string part in new[] { "master", "texts" })
        {
            Directory.CreateDirectory(Path.Combine(folder, part));
            foreach (string file in Directory.GetFiles(Path.Combine(source, part)))
            {
                File.Copy(file, Path.Combine(folder, part, Path.GetFileName(file)));
            }
        }

        foreach (string file in Directory.GetFiles(source, "*.json"))
        {
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }
    }

    /// <summary>
    /// Climbs from the folder of the test program to the one with the solution file. If no folder
    /// above has it, GetDirectoryName ends with null and Path.Combine throws.
    /// </summary>
    internal static string Repository
    {
        get
        {
            string path = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(path, "MarrowbyFolk.slnx")))
            {
                path = Path.GetDirectoryName(path)!;
            }

            return path;
        }
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void TheMasterDataReadsBackInBothLanguages()
    {
        // Has to come first: the build writes the files that Read opens.
        Assert.Empty(Build());
        var ja = Read("ja");
        var zh = Read("zh-tw");
        Assert.Equal("わたしの町", ja.cities[0].name);
        Assert.Equal("我的小鎮", zh.cities[0].name);
        Assert.Equal(ja.items.Length, zh.items.Length);
        // Both ends of each route have to be cities that exist.
        Assert.True(ja.oceanRoutes.All(r => ja.cities.Any(c => c.id == r.fromMstCityId) && ja.cities.Any(c => c.id == r.toMstCityId)));

        Mst Read(string edition) => MstDocument.Read(File.ReadAllBytes(Path.Combine(folder, "out", edition, "master_data.mpac")));
    }

    /// <summary>
    /// Each row names a file, a piece of its text, what replaces it, and a part of the message to
    /// expect. The piece has to be in the file word for word, spaces included, so a change of the
    /// content can call for a change here. Where it occurs more than once, the first place is the
    /// one that is changed. In the row with the broken JSON, the message is only asked for the name
    /// of the file, which leaves the wording to the parser.
    /// </summary>
    [Theory]
    [InlineData("master/levelupRewards.json", "\"mstItemId\": 102,", "\"mstItemId\": 999,", "mstItemId names 999, which is not in items")]
    [InlineData("master/items.json", "\"stored\": \"InSilo\"", "\"stored\": \"InCellar\"", "\"InCellar\" is none of")]
    [InlineData("master/levels.json", "\"level\": 1,", "\"level\": 1, \"points\": 3,", "MstLevel has no field points")]
    [InlineData("master/series.json", "\"Mst.Series.Name.1\"", "\"Mst.Series.Name.99\"", "names the text Mst.Series.Name.99")]
    [InlineData("master/items.json", "\"id\": 102,", "\"id\": 101,", "the id 101 is taken")]
    [InlineData("master/series.json", "\"id\": 1,", "\"id\": 1;", "series.json")]
    [InlineData("master/cityProducts.json", "\"productId\": 176, \"localPrice\": 14,", "\"productId\": 176, \"localPrice\": 5,", "costs 250 coins, and the stall at home pays 700")]
    [InlineData("new-town.json", "\"mstItemId\": 101,", "\"mstItemId\": 998,", "mstItemId names 998")]
    [InlineData("texts/ja.csv", "Mst.Series.Name.1,", "Mst.Series.Name.98,", "Mst.Series.Name.98 has no text in content/texts/zh-tw.csv")]
    [InlineData("master/shops.json", "\"purchasableId\": 25,", "\"purchasableId\": 13,", "sells a place of work where nothing can be made")]
    [InlineData("events.json", "\"costumePatternIds\": \"", "\"costumePatternIds\": \"1024,", "ranger_pattern has no price")]
    [InlineData("master/items.json", "\"id\": 1024, \"type\": \"Evt::", "\"id\": 1024, \"type\": \"Mst::", "ranger_pattern comes by ship and has no price")]
    [InlineData("master/products.json", "\"kioskDefaultMoney\": 87, \"shoppingCartMoney\": 87,", "\"kioskDefaultMoney\": 87, \"shoppingCartMoney\": 100,", "visitors pay 100")]
    [InlineData("master/products.json", "\"kioskDefaultMoney\": 830,", "\"kioskDefaultMoney\": 2380,", "costume 29 costs 2380 and should cost about 83")]
    [InlineData("master/products.json", "\"kioskMinMoney\": 0, \"kioskMaxMoney\": 0,", "\"kioskMinMoney\": 0, \"kioskMaxMoney\": 90,", "the stall lists what it doesn't sell")]
    [InlineData("master/shops.json", "\"requiredLevel\": 10, \"displayLevel\": 4,", "\"requiredLevel\": 10, \"displayLevel\": 5,", "shown closed before it says when the next step opens")]
    [InlineData("order-templates.json", "\"id\": 19, \"category\": \"Normal\", \"lowerLevel\": 9,", "\"id\": 19, \"category\": \"Normal\", \"lowerLevel\": 8,", "order 19 asks for item 211 before level 9")]
    [InlineData("master/facilityExpansions.json", "\"id\": 502, \"mstFacilityId\": 11, \"requiredLevel\": 13,", "\"id\": 502, \"mstFacilityId\": 11, \"requiredLevel\": 12,", "before nails")]
    [InlineData("master/citySouvenirs.json", "\"productId\": 1008,", "\"productId\": 1007,", "can be had at home, too")]
    [InlineData("master/garaponPoints.json", "\"mstDecorationFacilityId\": 208, \"point\": 20", "\"mstDecorationFacilityId\": 208, \"point\": 90", "its points bring prizes worth")]
    [InlineData("events.json", "\"rewardCategory\": \"Item\", \"rewardId\": 521,", "\"rewardCategory\": \"Item\", \"rewardId\": 999,", "rewardId names 999, which is not in items")]
    [InlineData("events.json", "\"rewardId\": 6, \"rewardSubId\": 3,", "\"rewardId\": 6, \"rewardSubId\": 4,", "costume 6 isn't made in colour 4")]
    public void AFaultIsNamedWithItsFileAndLine(string file, string right, string wrong, string expected)
    {
        string path = Path.Combine(folder, file), text = File.ReadAllText(path);
        int at = text.IndexOf(right, StringComparison.Ordinal), line = text[..at].Count(c => c == '\n') + 1;
        File.WriteAllText(path, text[..at] + wrong + text[(at + right.Length)..]);

        // One wrong value can lead to several faults. It is enough that one of them has the right
        // place and wording.
        Assert.Contains(Build(), fault => fault.StartsWith($"content/{file}:{line}: ") && fault.Contains(expected));
        // A build with faults must leave no output behind, not even an empty folder.
        Assert.False(Directory.Exists(Path.Combine(folder, "out")));
    }

    /// <summary>
    /// Runs the build and returns its faults, none if all is well. A ContentException is passed
    /// over because the faults gathered until then are what the tests compare. Any other exception
    /// makes the test fail.
    /// </summary>
    private string[] Build()
    {
        var faults = new Faults();
        try
        {
            TableBuild.Run(new(folder), Path.Combine(folder, "out"), faults);
        }
        catch (ContentException)
        {
        }

        return [.. faults.Report()];
    }
}
