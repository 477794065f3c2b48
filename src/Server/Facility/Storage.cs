namespace Marrowby.Server;

/// <summary>What lies in storage, waiting for a place in town.</summary>
internal static class Storage
{
    /// <summary>Puts pieces that were given into storage.</summary>
    public static void Receive(Call call, int mstFacilityId, int amount)
    {
        for (var i = 0; i < amount; i++)
        {
            call.Home.Facilities.Add(new Facility
            {
                Id = call.Home.NewId("facility"),
                MstFacilityId = mstFacilityId,
                Activated = call.Master.Facility(mstFacilityId).preactivated,
                StoredAt = call.Now,
            });
        }
    }

    /// <summary>What stands on the field.</summary>
    public static IEnumerable<Facility> Placed(Household home) => home.Facilities.Where(facility => facility.IsPlaced);

    /// <summary>What does not, by kind and number. A kind is as new as the piece that came last.</summary>
    public static IEnumerable<StoredFacility> Stored(Household home) =>
        home.Facilities.Where(facility => !facility.IsPlaced).GroupBy(facility => facility.MstFacilityId).Select(kind =>
        {
            var last = kind.Max(facility => facility.StoredAt ?? default);
            return new StoredFacility(kind.Key, kind.Key, kind.Count(), last, last);
        });
}
