/*
 * Sends avatars to courses and gives them skill points at the end. Attend checks the request,
 * takes the payment and puts a student on the household's list; the student leaves it through
 * Graduate, which Settle calls when the time has passed and Leave at the player's request. Map
 * hands Attend the way to pay, and tells Leave whether the remaining wait is to be paid for.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Courses at school: skill points for coins, or for crystals.</summary>
internal static class School
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/school", call => call.Home.SchoolStudents);
        routes.Post("/api/school/attend", call => Attend(call, row => call.PayMoney(row.requiredMoney)));
        routes.Post("/api/school/force_attend", call => Attend(call, row => call.PayCrystals(row.requiredCrystal)));
        routes.Delete("/api/school/graduate", call => Leave(call, hurry: false));
        routes.Delete("/api/school/force_graduate", call => Leave(call, hurry: true));
    }

    /// <summary>Ends the courses that ran out during an absence.</summary>
    public static void Settle(Call call)
    {
        // Copied first, because Graduate removes students from the list that is being walked.
        foreach (var student in call.Home.SchoolStudents.Where(student => student.ReturnAt <= call.Now).ToList())
        {
            Graduate(call, student);
            PanelMissions.Count(call, PanelMissions.Graduation);
        }
    }

    private static SchoolStudent Attend(Call call, Action<MstSkillCurriculum> pay)
    {
        var avatar = call.Idle(call.Form.Int("avatar_id"));
        var id = call.Form.Int("mst_skill_curriculum_id");
        var course = Array.Find(call.Master.Mst.skillCurriculums, row => row.id == id);
        // An id of 0 means that no course matched. The level must equal the one for the avatar's
        // present skill, so neither an easier nor a harder course is open.
        if (course.id == 0 || !(LifeStages.CanGoToSchool(call.AgeOf(avatar)) || call.IsGiftedPupil(avatar)) ||
            course.skillLevel != ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, course.skillType, avatar.Skill.Of(course.skillType)))
        {
            throw new Refusal($"avatar {avatar.Id} cannot take course {id}");
        }

        // Comes after the checks, so a refusal costs nothing, and before the student is added, so
        // a payment that throws starts no course.
        pay(course);
        call.Achieve(MstAchievementEnums.Categories.AttendSchool);
        return call.Home.SchoolStudents.Add(new SchoolStudent
        {
            Id = call.Home.NewId("school"),
            FacilityId = call.Home.Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.School).Id,
            AvatarId = avatar.Id,
            StartAt = call.Now,
            ReturnAt = call.Now.AddSeconds(course.requiredDuration),
            MstSkillCurriculumId = course.id,
        });
    }

    private static object? Leave(Call call, bool hurry)
    {
        // Settle may have ended the course already; then there is nothing left to pay or to give.
        if (call.Home.SchoolStudents.Find(call.Form.Int("avatar_id")) is not { } student)
        {
            return null;
        }

        if (hurry)
        {
            // Paid before Graduate: if this throws, the student stays at school without the
            // points.
            call.PayForWait(student.ReturnAt);
        }
        else if (!call.HasCome(student.ReturnAt))
        {
            throw new Refusal($"the course of avatar {student.AvatarId} is not over");
        }

        Graduate(call, student);
        return null;
    }

    private static void Graduate(Call call, SchoolStudent student)
    {
        // The student carries only the course's id, so the skill and its points are looked up at
        // the end.
        var course = Array.Find(call.Master.Mst.skillCurriculums, row => row.id == student.MstSkillCurriculumId);
        call.Learn(student.AvatarId, course.skillType, course.gainedSkillPoint);
        call.Home.SchoolStudents.Remove(student);
    }
}
