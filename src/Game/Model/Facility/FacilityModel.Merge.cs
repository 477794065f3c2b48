namespace Marrowby;

// Bringing answers into a facility that others hold already.
public partial class FacilityModel
{
    /// <summary>
    /// Takes over a complete record of the server. Slots, builders and explorers that it still knows keep their objects.
    /// </summary>
    public void Overwrite(FacilityModel other)
    {
        UpdateFacility(other);
        u = other.u;
        v = other.v;
        mstFacilityDropId = other.mstFacilityDropId;
        slots = Merge(slots, other.slots, static (own, newer) => own.id == newer.id, static (own, newer) => own.Overwrite(newer));
        explorers = Merge(explorers, other.explorers, static (own, newer) => own.avatarId == newer.avatarId, static (own, newer) => own.Overwrite(newer));
        builders = MergeBuilders(builders, other.builders);
        mstFacility = null;
        mstFacilityExpansion = null;
    }

    /// <summary>Takes over the answer to a placing. The player may have moved the facility since.</summary>
    public void UpdateFacility(FacilityModel facility)
    {
        id = facility.id;
        mstFacilityId = facility.mstFacilityId;
        assignedAvatarId = facility.assignedAvatarId;
        capacity = facility.capacity;
        activated = facility.activated;
        direction = facility.direction;
        mstFacilityExpansionId = facility.mstFacilityExpansionId;
        totalCollected = facility.totalCollected;
        operationalAt = facility.operationalAt;
    }

    /// <summary>What the server no longer knows goes, what it still knows stays in place, what is new comes last.</summary>
    private static List<T> Merge<T>(List<T>? own, List<T> current, Func<T, T, bool> isSame, Action<T, T> overwrite)
    {
        if (own is null)
        {
            return current;
        }

        own.RemoveAll(known => !current.Exists(newer => isSame(known, newer)));
        foreach (var newer in current)
        {
            if (own.Find(known => isSame(known, newer)) is { } known)
            {
                overwrite(known, newer);
            }
            else
            {
                own.Add(newer);
            }
        }

        return own;
    }

    /// <summary>Merges the builders in the server's order. Each known builder is used for one of the server's only.</summary>
    private static List<Builder> MergeBuilders(List<Builder>? own, List<Builder> current)
    {
        if (own is null)
        {
            return current;
        }

        var merged = new List<Builder>(current.Count);
        foreach (var newer in current)
        {
            var index = own.FindIndex(newer.FuzzyEqual);
            if (index < 0)
            {
                merged.Add(newer);
                continue;
            }

            own[index].Overwrite(newer);
            merged.Add(own[index]);
            own.RemoveAt(index);
        }

        own.Clear();
        own.AddRange(merged);
        return own;
    }
}
