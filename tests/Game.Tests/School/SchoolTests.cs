/*
 * Follows a pupil through a course in two ways: paid and waited for, or paid with crystals and cut
 * short. Both tests start the course through GoToSchool, note the skill points beforehand and
 * compare them once the pupil has left the school. In between, the town is restarted or reloaded,
 * to show that the pupil or the outcome is kept.
 */
namespace Marrowby.Tests;

/// <summary>A course at school, from the choice to the skill that it brings.</summary>
public sealed class SchoolTests : TownFacilityTest
{
    [Fact]
    public void APupilComesHomeWiser()
    {
        EnterTown();
        var school = Facilities.Find<SchoolFacility>()!;
        Worker(SchoolFacility.CanGotoSchool);
        GoToSchool();
        Player.WaitUntil(() => school.Students.Count == 1, "The pupil");
        var student = school.Students[0];
        var avatar = AvatarManager.Instance.Collection.FindByID(student.avatarId)!;
        // Taken before the lesson so that the gain can be seen at the end; the course is kept too,
        // as the student entry will be gone by then.
        var (course, points) = (student.Curriculum, avatar.skill.GetSkillPointInType(student.Curriculum.SkillType));
        Assert.True(avatar.IsBusy);
        Player.WaitUntil(() => school.AvatarControls[0].ComStatus == ComStatus.GotoSchool, "His way over the yard", 90);
        // Alpha 0 means that the pupil is inside and no longer drawn.
        Player.WaitUntil(() => school.AvatarControls[0] is { ComStatus: ComStatus.EnterFacility, Alpha: 0 }, "The door");

        // The pupil is still there after the player has been away.
        IngameController.Instance!.Restart();
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Player.WaitUntil(static () => Facilities.Find<SchoolFacility>() is { Students.Count: 1, AvatarControls.Count: 1 }, "The pupil at school");
        school = Facilities.Find<SchoolFacility>()!;
        Host.RunFor(1);
        // After the restart he must be inside at once, not walk over the yard again.
        Assert.Equal(0, school.AvatarControls[0].Alpha);
        avatar = AvatarManager.Instance.Collection.FindByID(student.avatarId)!;
        // The limit is the course's own duration with 60 seconds to spare.
        Pass(() => school.Students.Count == 0, "The end of the course", course.RequiredDuration + 60);
        Host.RunFor(1);
        Assert.False(avatar.IsBusy);
        Assert.True(avatar.skill.GetSkillPointInType(course.SkillType) > points);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void CrystalsPayForACourseAndEndIt()
    {
        // Without money, the course can only be had for crystals, hence the okButton that follows
        // GoToSchool here and not in the other test. The change has to precede EnterTown.
        ChangeTown(static town => town["user"]!["status"]!["money"] = 0);
        EnterTown();
        var school = Facilities.Find<SchoolFacility>()!;
        Worker(SchoolFacility.CanGotoSchool);
        var crystals = Game.User.Crystal;
        GoToSchool();
        Player.Tap("okButton");
        Player.WaitUntil(() => school.AvatarControls is [{ ComStatus: ComStatus.EnterFacility }], "The pupil at school", 90);
        var (avatar, course) = (school.AvatarControls[0].ModelData, school.Students[0].Curriculum);
        // The expected total is worked out while the pupil is still learning: his present points
        // and the course's gain, weighted by his intelligence.
        var points = avatar.skill.GetSkillPointInType(course.SkillType) + Skill.GainedSkillPoint(course.GainedSkillPoint, avatar.ability.Intelligence);
        Assert.Equal(crystals - course.RequiredCrystal, Game.User.Crystal);

        school.OnTap(isHome: true);
        Player.Tap(Localization.Get("School.Mark.Attending"));
        Look("school-attending");
        Player.Tap("shortenButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => school.Students.Count == 0, "His way home", 30);
        Assert.Equal((points, false), (avatar.skill.GetSkillPointInType(course.SkillType), avatar.IsBusy));

        // Read anew, since ending the course early comes after the check of the first payment.
        crystals = Game.User.Crystal;
        Reload();
        // The avatar is looked up by id in the reloaded user, so this compares what was stored and
        // not the old object.
        Assert.Equal((points, crystals), (Game.User.Avatars.FindByID(avatar.id!.Value)!.skill.GetSkillPointInType(course.SkillType), Game.User.Crystal));
        Assert.Empty(Complaints);
    }

    private void GoToSchool()
    {
        Facilities.Find<SchoolFacility>()!.OnTap(isHome: true);
        Look("school");
        // Takes the first pupil in the list, whoever that is.
        Player.Tap("0000_SchoolAvatarItem");
        Player.Tap(AvatarDecorator.SkillText(Skill.Type.Mining));
        Look("school-course");
        Player.Tap("goSchoolButton");
    }
}
