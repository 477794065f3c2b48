/*
 * Sends the nursery's requests: stays, early returns, reports and praise. Children are named by
 * avatar id, but a report by the id of its stay. Praise is counted on the client first and goes
 * out as totals for each child.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Children at play.</summary>
public sealed class NurseryApi : ServerApi
{
    private const string path = "/api/nursery";

    public static Promise<List<NurseryFacilityStudentModel>> Index() => Get<List<NurseryFacilityStudentModel>>(path);

    public static Promise<NurseryFacilityStudentModel> Play(AvatarModel avatar) =>
        Patch<NurseryFacilityStudentModel>(MakePath(path, "play"), new HTTPForm { { "avatar_id", avatar.id!.Value } });

    /// <summary>
    /// Uses the same address as ForceReturnExistTutor, but sends no crystal flag and drops the
    /// answer.
    /// </summary>
    public static Promise<Unit> ForceReturn(NurseryFacilityStudentModel student) =>
        Patch(MakePath(path, "force_return"), new HTTPForm { { "avatar_id", student.avatarId } }).AsUnit();

    /// <summary>Free for a child that has grown up, or whose time is over.</summary>
    public static Promise<NurseryFacilityStudentModel.ForceReturnSuccess> ForceReturnExistTutor(NurseryFacilityStudentModel student, bool isAdult)
    {
        var form = new HTTPForm { { "avatar_id", student.avatarId } };
        // A stay that ends exactly now already counts as over, so the flag is set.
        form.AddFlag("without_crystal", isAdult || student.returnAt <= GameTime.Now);
        return Patch<NurseryFacilityStudentModel.ForceReturnSuccess>(MakePath(path, "force_return"), form);
    }

    /// <summary>
    /// The field takes a list; here it holds the one report's stay.
    /// </summary>
    public static Promise<Unit> ReceiveReport(NurseryReportModel report) =>
        Patch(path + "/reports/receive", new HTTPForm { { "nursery_facility_student_ids[]", report.nurseryFacilityStudentId } }).AsUnit();

    public static Promise<Unit> SendPraiseResults(int targetUserId, List<NurseryFacilityStudentModel.PraiseResult> results)
    {
        var form = new HTTPForm { { "target_user_id", targetUserId } };
        foreach (var result in results)
        {
            // The avatar id becomes part of the field names: two points of charm for avatar 7 go
            // out as results[7][charm] = 2.
            var child = $"results[{result.avatarId}]";
            form.Add(child + "[intelligence]", result.intelligence);
            form.Add(child + "[vitality]", result.vitality);
            form.Add(child + "[charm]", result.charm);
            form.Add(child + "[exp_point]", result.expPoint);
            // Praises that brought nothing are reported too.
            form.Add(child + "[none]", result.noneCount);
        }

        return Post(MakePath(path, "praise"), form).AsUnit();
    }
}
