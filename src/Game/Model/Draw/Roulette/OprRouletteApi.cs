using Marrowby;

namespace Api;

public sealed class OprRouletteApi : ServerApi
{
    /// <summary>At the lower price while the player hasn't used that; only then can it be several turns.</summary>
    public static Promise<List<OprRoulette.Result>> Play(OprRoulette oprRoulette, bool isMultiple)
    {
        var form = new HTTPForm { { "id", oprRoulette.id } };
        if (oprRoulette.IsSaleOpen)
        {
            form.Add("opr_roulette_sale_id", oprRoulette.Sale.id);
            form.AddFlag("is_multiple", isMultiple, "1");
        }

        return Post<List<OprRoulette.Result>>("/api/roulette/play", form);
    }
}
