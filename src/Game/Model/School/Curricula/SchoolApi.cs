/*
 * Sends the school's requests and turns the answers into models. The public methods for starting
 * and ending a course only choose an action name; the private Attend and Leave build the form, so
 * a change there affects both the ordinary and the forced variant.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>Courses at school.</summary>
public sealed class SchoolApi : ServerApi
{
    private const string path = "/api/school";

    public static Promise<List<SchoolFacilityStudentModel>> Students() => Get<List<SchoolFacilityStudentModel>>(path);

    public static Promise<SchoolFacilityStudentModel> Attend(AvatarModel avatar, MstSkillCurriculum curriculum) => Attend("attend", avatar, curriculum);

    public static Promise<SchoolFacilityStudentModel> AttendWithCrystal(AvatarModel avatar, MstSkillCurriculum curriculum) =>
        Attend("force_attend", avatar, curriculum);

    public static Promise<Unit> Graduate(SchoolFacilityStudentModel student) => Leave("graduate", student);

    public static Promise<Unit> ForceGraduate(SchoolFacilityStudentModel student) => Leave("force_graduate", student);

    /// <summary>
    /// The avatar must have an id, or reading its value throws before anything is sent.
    /// </summary>
    private static Promise<SchoolFacilityStudentModel> Attend(string action, AvatarModel avatar, MstSkillCurriculum curriculum) =>
        Post<SchoolFacilityStudentModel>(MakePath(path, action), new HTTPForm { { "avatar_id", avatar.id!.Value }, { "mst_skill_curriculum_id", curriculum.Id } });

    /// <summary>
    /// The form names the avatar, not the student record's own id.
    /// </summary>
    private static Promise<Unit> Leave(string action, SchoolFacilityStudentModel student) =>
        Delete(MakePath(path, action), new HTTPForm { { "avatar_id", student.avatarId } }).AsUnit();
}
