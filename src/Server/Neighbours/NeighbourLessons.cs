using Model;

namespace Marrowby.Server;

/// <summary>What computer-run families learn, as far as a visitor sees it.</summary>
internal static class NeighbourLessons
{
    /// <summary>Their little ones are always at play, so that visitors find a child to praise.</summary>
    public static IEnumerable<NurseryStudent> AtPlay(Call call, List<Avatar> family, List<Facility> facilities)
    {
        var nursery = facilities.Find(facility => call.Master.CategoryOf(facility) == FacilityCategory.Nursery);
        return family.Where(avatar => !LifeStages.CanWork(call.AgeOf(avatar))).Select(child => new NurseryStudent
        {
            Id = child.Id,
            FacilityId = nursery?.Id,
            AvatarId = child.Id,
            StartAt = call.Now,
            ReturnAt = call.Now.AddHours(1),
        });
    }

    /// <summary>Every second person who is old enough was the best of a year, at a university that is open to the town.</summary>
    public static List<Avatar> Tops(Call call, Neighbour owner)
    {
        var open = Array.FindAll(call.Master.Mst.universities, row => row.enabled && row.requiredLevel <= owner.Level && row.requiredRankLevel <= owner.RankLevel);
        var tops = call.World.Neighbours.FamilyOf(owner.Id, call.Now)
            .FindAll(avatar => open.Length > 0 && call.AgeOf(avatar) > call.Master.Config.university.ageMin && new Chance(avatar.Id).Next(90, 2) == 0);
        foreach (var avatar in tops)
        {
            avatar.UniversityDegree = new UniversityDegree { State = DegreeState.Received, Rank = 1, MstUniversityId = open[new Chance(avatar.Id).Next(91, open.Length)].id };
        }

        return tops;
    }
}
