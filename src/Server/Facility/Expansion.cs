/*
 * Raises a facility's Capacity by one step of the expansion table at a time.
 * MstFacilityExpansionId names the step to be taken next, and Grow moves it on after taking the
 * ingredients. The two routes differ only in the function that takes these; Expand adds the
 * achievement, which a direct call of Grow doesn't count.
 */
using Model;

namespace Marrowby.Server;

/// <summary>Stores and other places that grow step by step.</summary>
internal static class Expansion
{
    public static void Map(Routes routes)
    {
        routes.Patch("/api/facilities/{id:int}/expand", call => Expand(call, call.Take));
        routes.Patch("/api/facilities/{id:int}/alchemize_expand", call => Expand(call, call.TakeOrBuy));
    }

    /// <summary>Takes the next step: its price, its room, and the step after it.</summary>
    public static void Grow(Call call, Facility facility, Action<int, int> take)
    {
        var steps = call.Master.Mst.facilityExpansions;
        var step = Array.Find(steps, row => row.id == facility.MstFacilityExpansionId);
        // A blank row with id 0 means that no step was found, as when the facility is fully grown
        // and its id is null.
        if (step.id == 0 || step.requiredLevel > call.Home.User.Status.level)
        {
            throw new Refusal($"facility {facility.Id} cannot grow now");
        }

        foreach (var ingredient in step.ingredients)
        {
            take(ingredient.mstItemId, ingredient.amount);
        }

        facility.Capacity = (facility.Capacity ?? 0) + step.sizeIncrease;
        // Takes the first match in table order, so a facility's rows must stand by rising id. With
        // steps 3, 4 and 5, step 3 leads to 4, and 5 to null.
        var next = Array.Find(steps, row => row.mstFacilityId == step.mstFacilityId && row.id > step.id);
        facility.MstFacilityExpansionId = next.id == 0 ? null : next.id;
    }

    private static object? Expand(Call call, Action<int, int> take)
    {
        var facility = call.Home.Facilities.Get(call.Id());
        Grow(call, facility, take);
        call.Achieve(MstAchievementEnums.Categories.ExpandFacility, 1, facility.MstFacilityId);
        return null;
    }
}
