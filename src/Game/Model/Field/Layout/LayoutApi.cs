/*
 * Reads, saves and manages the town's layouts, which requests pick out by number. The two Form
 * methods build the fields that requests share, and the one with positions serves both Save and
 * ReBuild. Positions and stocks each travel as JSON text inside a single form field, so the names
 * their types serialize to are part of what the server receives.
 */
using Marrowby;
using Newtonsoft.Json;
using R3;

namespace Api;

/// <summary>The saved arrangements of the town.</summary>
public sealed class LayoutApi : ServerApi
{
    private const string path = "/api/layouts";

    public static Promise<List<Data.Layout>> Index() => Get<List<Data.Layout>>(path);

    public static Promise<Data.Layout> Detail(int layoutNumber) => Get<Data.Layout>(path + "/detail", Form(layoutNumber));

    public static Promise<Data.Layout> Save(int layoutNumber, List<LayoutPosition> positions, List<LayoutStock> stocks)
    {
        var form = Form(layoutNumber, positions);
        // Stocks go along only when saving; ReBuild sends the places alone.
        form.Add("stocks", JsonConvert.SerializeObject(stocks));
        return Patch<Data.Layout>(path + "/save", form);
    }

    /// <summary>Completes a layout from its places. Nothing is saved.</summary>
    public static Promise<Data.Layout> ReBuild(int layoutNumber, List<LayoutPosition> positions) => Get<Data.Layout>(path + "/rebuild", Form(layoutNumber, positions));

    /// <summary>
    /// Copy(1, 3) sends 1 as the source and 3 as the destination; both are plain ints, so swapped
    /// arguments would compile and copy the wrong way.
    /// </summary>
    public static Promise<Unit> Copy(int from, int to) =>
        Patch(path + "/copy", new HTTPForm { { "dest_layout_number", to }, { "src_layout_number", from } }).AsUnit();

    public static Promise<Unit> Activate(int layoutNumber) => Patch(path + "/activate", Form(layoutNumber)).AsUnit();

    /// <summary>Buys the place for one more layout.</summary>
    public static Promise<Data.Layout> Expand(int layoutNumber) => Post<Data.Layout>(path + "/expand", Form(layoutNumber));

    public static Promise<Unit> ChangeName(int layoutNumber, string name) =>
        Patch(path + "/change_name", new HTTPForm { { "layout_number", layoutNumber }, { "name", name } }).AsUnit();

    private static HTTPForm Form(int layoutNumber) => new() { { "layout_number", layoutNumber } };

    private static HTTPForm Form(int layoutNumber, List<LayoutPosition> positions) =>
        new() { { "layout_number", layoutNumber }, { "positions", JsonConvert.SerializeObject(positions) } };
}
