using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The town: what stands there, and what lies in storage.</summary>
public partial class UserModel
{
    public bool IsHouseExpanded => GameTime.Now < HouseExpandUntil;

    /// <summary>How many people the house holds now.</summary>
    public int HouseCapacityWithBonus =>
        Facilities.MyHouse!.Capacity + (IsHouseExpanded ? Game.Config.HouseBonusExpansion.amount : 0);

    public void AddFacility(FacilityModel facility) => Facilities.Add(facility);

    /// <summary>Takes a facility out of storage.</summary>
    public void SetFacility(FacilityModel facility)
    {
        Facilities.Add(facility);
        StoredFacilities.DecreaseAmount(facility.mstFacilityId, 1);
    }

    /// <summary>Puts a facility back into storage.</summary>
    public void UnsetFacility(FacilityModel facility)
    {
        Facilities.Remove(facility);
        StoredFacilities.IncreaseAmount(facility.mstFacilityId, 1);
    }

    /// <summary>All that the player owns of a kind, placed or stored.</summary>
    public int AmountOfHavingFacility(int mstFacilityID) =>
        Facilities.AmountOfFacility(mstFacilityID) + StoredFacilities.AmountOfFacility(mstFacilityID);

    /// <summary>
    /// Brings the town in line with the server after it has been rearranged. What stays keeps its object, since screens and
    /// the field hold it. Done when the call returns.
    /// </summary>
    public Promise<Unit> Overwrite(FacilitiesAndStoredFacilities f)
    {
        OverwriteFacilities(f.facilities);
        OverwriteStoredFacilities(f.storedFacilities);
        foreach (var partial in f.avatarPartials)
        {
            if (Avatars.FindByID(partial.avatarId) is { } avatar)
            {
                OverwriteAvatar(avatar, partial);
            }
        }

        return UnitPromise.Resolved;
    }

    private static void OverwriteAvatar(AvatarModel avatar, AvatarPartial partial)
    {
        if (partial.work is null)
        {
            avatar.work?.Clear();
        }
        else
        {
            (avatar.work ??= new()).Overwrite(partial.work);
        }

        if (partial.skill is null)
        {
            avatar.skill?.Clear();
        }
        else
        {
            (avatar.skill ??= new()).Overwrite(partial.skill);
        }
    }

    private void OverwriteFacilities(FacilityCollection current)
    {
        foreach (var vanished in Facilities.FindAll(own => !current.Exists(other => other.id == own.id)))
        {
            Facilities.Remove(vanished);
        }

        foreach (var newer in current)
        {
            if (Facilities.Find(own => own.id == newer.id) is { } own)
            {
                own.Overwrite(newer);
            }
            else
            {
                Facilities.Add(newer);
            }
        }
    }

    private void OverwriteStoredFacilities(StoredFacilityCollection current)
    {
        StoredFacilities.RemoveAll(own => !current.Exists(other => other.mstFacilityId == own.mstFacilityId));
        foreach (var newer in current)
        {
            if (StoredFacilities.Find(own => own.mstFacilityId == newer.mstFacilityId) is { } own)
            {
                own.Overwrite(newer);
            }
            else
            {
                StoredFacilities.Add(newer);
            }
        }
    }
}
