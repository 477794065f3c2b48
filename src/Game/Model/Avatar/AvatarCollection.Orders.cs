using Model;

namespace Marrowby;

// The orders in which people are offered. Each rearranges the collection itself.
public partial class AvatarCollection
{
    /// <summary>Avatars in default clothes first; then the younger.</summary>
    public void SortForCostumeChange() => Arrange(this
        .OrderByDescending(static avatar => avatar.costume.Mst.IsDefaultCostume)
        .ThenBy(static avatar => avatar.Age));

    /// <summary>Those who know the place best first; then the busier, then the duller.</summary>
    public void SortForExplore(FacilityCategory category) => Arrange(this
        .OrderByDescending(avatar => category switch
        {
            FacilityCategory.Mountain => avatar.skill.HuntingLevel,
            FacilityCategory.Sea => avatar.skill.FishingLevel,
            FacilityCategory.Mine => avatar.skill.MiningLevel,
            _ => 0,
        })
        .ThenBy(static avatar => avatar.AvailableWorkload())
        .ThenBy(static avatar => avatar.ability.Intelligence));

    /// <summary>By age; those born together by id, those without one first.</summary>
    public void SortBirthday(bool descendOrder) => Arrange(descendOrder
        ? this.OrderByDescending(static avatar => avatar.birthday).ThenByDescending(static avatar => avatar.id ?? int.MaxValue)
        : this.OrderBy(static avatar => avatar.birthday).ThenBy(static avatar => avatar.id ?? 0));

    public void HeadToFirst()
    {
        if (FamilyHead is { } head)
        {
            Remove(head);
            Insert(0, head);
        }
    }

    /// <summary>Takes another order of the people who are in it.</summary>
    public void Arrange(IEnumerable<AvatarModel> order)
    {
        AvatarModel[] arranged = [.. order];
        Clear();
        AddRange(arranged);
    }
}
