/*
 * Sends a pupil to school through the window, restarts the town in the middle of the course and
 * waits for its end. Skill points are noted before the restart and compared after the course, so
 * the test covers both the restored pupil and the gain.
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
        // The result is not needed; the call waits until somebody who may go to school is free, as
        // the window needs a candidate.
        Worker(SchoolFacility.CanGotoSchool);
        school.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<SchoolWindow>() is { IsOpen: true, IsAnimating: false }, "The window");
        Player.Tap("goButton");
        Player.WaitUntil(() => school.Students.Count == 1, "The pupil");
        var student = school.Students[0];
        var avatar = AvatarManager.Instance.Collection.FindByID(student.avatarId)!;
        var (course, points) = (student.Curriculum, avatar.skill.GetSkillPointInType(student.Curriculum.SkillType));
        Assert.True(avatar.IsBusy);

        // He is still there after the player has been away.
        IngameController.Instance!.Restart();
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Player.WaitUntil(static () => Facilities.Find<SchoolFacility>() is { Students.Count: 1, AvatarControls.Count: 1 }, "The pupil at school");
        // School and avatar are looked up again, so that the checks below read the town as it is
        // after the restart.
        school = Facilities.Find<SchoolFacility>()!;
        avatar = AvatarManager.Instance.Collection.FindByID(student.avatarId)!;
        Pass(() => school.Students.Count == 0, "The end of the course", course.RequiredDuration + 60);
        Host.RunFor(1);
        Assert.False(avatar.IsBusy);
        Assert.True(avatar.skill.GetSkillPointInType(course.SkillType) > points);
        Assert.Empty(Complaints);
    }
}
