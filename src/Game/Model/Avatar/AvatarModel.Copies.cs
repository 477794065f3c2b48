using Model;

namespace Marrowby;

// Copies to show and to try things on.
public partial class AvatarModel
{
    private const int defaultCostumeColorId = 1;

    /// <summary>The person alone: neither whose it is nor what it does, and no head, scholar or bearer of talismans.</summary>
    public AvatarModel Clone()
    {
        var clone = new AvatarModel
        {
            id = id,
            name = name,
            spouseId = spouseId,
            fatherId = fatherId,
            motherId = motherId,
            gender = gender,
            familyId = familyId,
            retired = retired,
            birthday = birthday,
            busyUntil = busyUntil,
            pregnantAt = pregnantAt,
            clarified = clarified,
            ability = ability.Clone(),
            costume = new Costume(costume),
            trait = [.. trait],
        };
        clone.skill.Overwrite(skill);
        clone.traits = new Traits(clone, traits);
        return clone;
    }

    public AvatarModel CloneWithDefaultCostume()
    {
        var clone = Clone();
        clone.costume = new Costume { Mst = MstCostume.FindDefaultCostume(gender), mstCostumeColorId = defaultCostumeColorId };
        return clone;
    }

    /// <summary>Puts on what a copy has tried on, and takes over the pictures that show it.</summary>
    public void ChangeCostume(Costume costume, Resource resource)
    {
        this.costume.mstCostumeId = costume.mstCostumeId;
        this.costume.mstCostumeColorId = costume.mstCostumeColorId;
        this.resource = resource;
    }
}
