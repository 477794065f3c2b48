using Marrowby;

namespace Api;

public sealed class BonusExpansionApi : ServerApi
{
    private const string path = "/api/bonus_expansions";

    /// <summary>More room in the house for a while. Resolves with the new end.</summary>
    public static Promise<GameTime> HouseBonusExpand(int category, bool isRenewal)
    {
        var form = new HTTPForm { { "category", category } };
        form.AddFlag("is_renewal", isRenewal);
        return Patch<Dictionary<string, GameTime>>(path + "/house_bonus_expand", form)
            .SelectWithCatch(static answer => answer["houseExpandUntil"]);
    }
}
