namespace Marrowby.Server;

/// <summary>Which avatars are free, and what happens when one begins or ends a piece of work.</summary>
internal static class Workers
{
    /// <summary>Stands for the avatar where a butler works. It is nobody's id, so that clients put a butler there.</summary>
    private const int Butler = 0;

    public static int AgeOf(this Call call, Avatar avatar) => LifeStages.Age(avatar.Birthday.DateTimeOffset, call.Now.DateTimeOffset, call.Master.Config.gameYear);

    public static Qualities QualitiesOf(this Call call, Avatar avatar) => new(
        call.AgeOf(avatar), avatar.Gender == AvatarModelEnums.Gender.Female, avatar.SpouseId is not null,
        avatar.Ability.Vitality, avatar.Ability.Charm, avatar.Ability.Intelligence, avatar.Ability.Personality,
        skill => ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, skill, avatar.Skill.Of(skill)));

    /// <summary>An avatar for an outing that takes all of it: building, exploring, school. Refuses anybody who is busy.</summary>
    public static Avatar Idle(this Call call, int avatarId)
    {
        var avatar = call.Home.Avatars.Get(avatarId);
        SlotRequests.FinishDue(call, avatarId);
        return RunningSlots(call, avatarId) == 0 && !IsAway(call, avatar) ? avatar : throw new Refusal($"avatar {avatarId} is busy");
    }

    /// <summary>Whether something keeps an avatar from any other work.</summary>
    public static bool IsAway(this Call call, Avatar avatar)
    {
        if (avatar.Retired || avatar.State == AvatarState.Voyaging || call.IsRepairing(avatar) ||
            call.Home.SchoolStudents.Find(avatar.Id) is { } course && !call.HasCome(course.ReturnAt) ||
            call.Home.NurseryStudents.Find(avatar.Id) is { } stay && (call.Home.Tutor is not null || !call.HasCome(stay.ReturnAt)) ||
            avatar.UniversityDegree is { State: DegreeState.Undergraduate } degree && !call.HasCome(Intake.Find(call, degree.UniversityId).GraduateAt) ||
            call.Home.UniversityEntries.Any(entry => entry.AvatarId == avatar.Id) || call.IsParading(avatar.Id) || Railway.IsRiding(call, avatar) ||
            call.Home.Carts.Any(cart => cart.AvatarId == avatar.Id))
        {
            return true;
        }

        foreach (var facility in call.Home.Facilities)
        {
            if (facility.Builders.Exists(builder => builder.AvatarId == avatar.Id && !builder.Released && !call.HasCome(builder.EndAt)) ||
                facility.Explorers.Exists(explorer => explorer.AvatarId == avatar.Id && !explorer.Released && !call.HasCome(explorer.ReturnAt)))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Pieces of work that an avatar has not finished.</summary>
    public static int RunningSlots(this Call call, int avatarId)
    {
        var running = 0;
        foreach (var facility in call.Home.Facilities)
        {
            foreach (var slot in facility.Slots)
            {
                if (slot.AvatarId == avatarId && !slot.Completed)
                {
                    running++;
                }
            }
        }

        return running;
    }

    /// <summary>
    /// Counts another piece of work. Nothing counts any more of an avatar that has finished all, because the client may tell of an
    /// outing's end later than of the next work.
    /// </summary>
    public static void Employ(this Call call, Avatar avatar) => avatar.Work.Count = RunningSlots(call, avatar.Id) == 0 ? 1 : avatar.Work.Count + 1;

    /// <summary>
    /// Ends an avatar's work at a place, unless it has more in hand. Outings pass no place: they leave an empty entry in the
    /// avatar's memory.
    /// </summary>
    public static void Release(this Call call, int? avatarId, int? mstFacilityId)
    {
        if (avatarId is { } id && call.Home.Avatars.Find(id) is { } avatar && RunningSlots(call, id) == 0)
        {
            avatar.Work.Count = 0;
            avatar.Work.Remember(mstFacilityId);
        }
    }

    /// <summary>
    /// Lets a butler finish what an avatar has begun that leaves the family for a while, so that the avatar is free for other work when it
    /// comes back.
    /// </summary>
    public static void HandOver(this Call call, int avatarId)
    {
        foreach (var facility in call.Home.Facilities)
        {
            facility.AssignedAvatarId = facility.AssignedAvatarId == avatarId ? null : facility.AssignedAvatarId;
            facility.Slots.FindAll(slot => slot.AvatarId == avatarId).ForEach(static slot => slot.AvatarId = Butler);
            facility.Builders.FindAll(builder => builder.AvatarId == avatarId).ForEach(static builder => builder.AvatarId = Butler);
            facility.Explorers.FindAll(explorer => explorer.AvatarId == avatarId).ForEach(static explorer => explorer.AvatarId = Butler);
        }

        foreach (var cart in call.Home.Carts.Where(cart => cart.AvatarId == avatarId))
        {
            cart.AvatarId = Butler;
        }

        call.Home.Books.Business?.Train.Jobs.FindAll(job => job.RiderId == avatarId).ForEach(static job => job.RiderId = Butler);
        if (call.Home.Ships.Find(0)?.Repair is { } repair)
        {
            repair.repairAvatars = repair.repairAvatars.ConvertAll(worker => worker.avatarId == avatarId ? worker with { avatarId = Butler } : worker);
        }
    }

    public static void Learn(this Call call, int? avatarId, SkillEnums.Type skill, int points)
    {
        if (avatarId is { } id && call.Home.Avatars.Find(id) is { } avatar)
        {
            avatar.Skill.Add(skill, WorkRules.GainedSkillPoint(points, avatar.Ability.Intelligence));
        }
    }
}
