/*
 * Sends the requests about university intakes, entries, degrees and top graduates. Enter and
 * Updates hold what the paired public methods share. UniversityCollection calls LatestRanks and
 * EntryCounts and writes the partial updates into the intakes it already holds, matching them by
 * id.
 */
using Marrowby;
using Model;

namespace Api;

/// <summary>The intakes of the universities, and those who have studied there.</summary>
public sealed class UniversityApi : ServerApi
{
    private const string path = "/api/universities";

    public static Promise<Data.UniversityCollection> Index() => Get<Data.UniversityCollection>(path);

    /// <summary>
    /// Asks by entry id, whereas EntryCounts asks by intake id; both get updates of intakes back.
    /// </summary>
    public static Promise<List<UniversityModel.PartialUpdate>> LatestRanks(List<UniversityEntryModel> entries) => Updates("/latest_ranks", "entry_ids[]", entries);

    public static Promise<List<UniversityModel.PartialUpdate>> EntryCounts(List<UniversityModel> canEntries) => Updates("/entry_counts", "ids[]", canEntries);

    public static Promise<UniversityEntryModel> Entry(UniversityModel university, AvatarModel avatar) => Enter(university, avatar, "entry");

    public static Promise<UniversityEntryModel> EntryWithCrystal(UniversityModel university, AvatarModel avatar) => Enter(university, avatar, "entry_with_crystal");

    /// <summary>
    /// Here and in Receive the avatar is part of the address, not a form field as in Enter.
    /// </summary>
    public static Promise<UniversityDegreeModel> GraduateWithCrystal(UniversityModel university, AvatarModel avatar) =>
        Patch<UniversityDegreeModel>($"{path}/{university.id}/avatars/{avatar.id}/graduate_with_crystal");

    public static Promise<UniversityReportModel> Receive(UniversityModel university, AvatarModel avatar) =>
        Patch<UniversityReportModel>($"{path}/{university.id}/avatars/{avatar.id}/receive");

    public static Promise<List<UniversityModel.UserUniversity>> TopSummary(UserModel user) =>
        Get<List<UniversityModel.UserUniversity>>(MakePath(path, "/top_summary"), new HTTPForm { { "user_id", user.Id } });

    public static Promise<AvatarCollection> Tops(UserModel user, MstUniversity mstUniversity) =>
        Get<AvatarCollection>(MakePath(path, "/tops"), new HTTPForm { { "user_id", user.Id }, { "mst_university_id", mstUniversity.Id } });

    /// <summary>
    /// The action is the last part of the address and is all that tells a plain entry from one with
    /// crystals.
    /// </summary>
    private static Promise<UniversityEntryModel> Enter(UniversityModel university, AvatarModel avatar, string action) =>
        Post<UniversityEntryModel>($"{path}/{university.id}/{action}", new HTTPForm { { "avatar_id", avatar.id!.Value } });

    /// <summary>
    /// Takes entries and intakes alike, since only the id of the base model is read. The action
    /// needs its leading slash because it is joined straight to the path.
    /// </summary>
    private static Promise<List<UniversityModel.PartialUpdate>> Updates(string action, string field, IEnumerable<BaseModel> models)
    {
        var form = new HTTPForm();
        foreach (var model in models)
        {
            // The same field is added once for each model, so ids 4 and 9 give two "ids[]" values.
            // A model without an id throws here, before the request.
            form.Add(field, model.id!.Value);
        }

        return Get<List<UniversityModel.PartialUpdate>>(path + action, form);
    }
}
