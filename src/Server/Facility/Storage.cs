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

    /// <summary>
    /// What does not, by kind and number. A kind is as new as the last piece that was put away, and was used when one was last put away or
    /// taken out.
    /// </summary>
    public static IEnumerable<StoredFacility> Stored(Household home) =>
        from facility in home.Facilities
        group facility by facility.MstFacilityId into kind
        let stored = kind.Where(static facility => !facility.IsPlaced).ToList()
        where stored.Count > 0
        let latest = stored.Max(static facility => facility.StoredAt ?? default)
        let taken = kind.Max(static facility => facility.TakenAt ?? default)
        select new StoredFacility(kind.Key, kind.Key, stored.Count, latest, taken > latest ? taken : latest);
}
