#nullable disable // What an answer leaves out stays null.

using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>An avatar that takes a course at school.</summary>
public class SchoolFacilityStudentModel : BaseModel
{
    public int? facilityId;
    public int avatarId;
    public GameTime startAt;

    /// <summary>When the course is over.</summary>
    public GameTime returnAt;

    public int mstSkillCurriculumId;

    public MstSkillCurriculum Curriculum => MstSkillCurriculum.FindByID(mstSkillCurriculumId);

    /// <summary>All avatars of the family that are at school.</summary>
    public static Promise<List<SchoolFacilityStudentModel>> All() => SchoolApi.Students();

    /// <summary>For coins, which the caller takes.</summary>
    public static Promise<SchoolFacilityStudentModel> Attend(AvatarModel avatar, MstSkillCurriculum curriculum) => SchoolApi.Attend(avatar, curriculum);

    /// <summary>For crystals.</summary>
    public static Promise<SchoolFacilityStudentModel> AttendWithCrystal(AvatarModel avatar, MstSkillCurriculum curriculum) =>
        SchoolApi.AttendWithCrystal(avatar, curriculum);

    public Promise<Unit> Graduate() => SchoolApi.Graduate(this);

    /// <summary>Before its time, for crystals.</summary>
    public Promise<Unit> ForceGraduate() => SchoolApi.ForceGraduate(this);
}
