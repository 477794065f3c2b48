/*
 * Sends the drum's calls to the server: lists are read with GET, a draw or a recycling is made
 * with POST, and what it brought is collected by a separate PATCH. Nothing is booked here;
 * GaraponModel changes points, storage and the received flags once a call has succeeded.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class OprGaraponApi : ServerApi
{
    private const string path = "/api/opr/garapon";

    public static Promise<List<Data.OprGaraponPrize>> Prizes() => Get<List<Data.OprGaraponPrize>>(path + "/prizes");

    public static Promise<List<Data.OprGaraponSisterWord>> SisterWords() => Get<List<Data.OprGaraponSisterWord>>(path + "/sister_words");
}

public sealed class GaraponGachaApi : ServerApi
{
    private const string path = "/api/garapon_gachas";

    public static Promise<Data.GaraponGachaResult> Create() => Post<Data.GaraponGachaResult>(path);

    public static Promise<Unit> Receive() => Patch(path + "/receive").AsUnit();
}

public sealed class GaraponRecycleApi : ServerApi
{
    private const string path = "/api/garapon_recycles";

    /// <summary>A decoration that goes twice is named twice.</summary>
    public static Promise<Data.GaraponRecycleResult> Create(List<int> mst_decoration_facility_ids)
    {
        var form = new HTTPForm();
        // One field per id under the same key: [5, 5] adds two, which is how the amount is told.
        mst_decoration_facility_ids.ForEach(id => form.Add("mst_decoration_facility_ids[]", id));
        return Post<Data.GaraponRecycleResult>(path, form);
    }

    public static Promise<Unit> Receive() => Patch(path + "/receive").AsUnit();
}
