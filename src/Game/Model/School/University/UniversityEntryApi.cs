/*
 * Sends the requests about examinees to the server and leaves the models as they are;
 * UniversityEntryModel applies the answers. Gift, GiftWithCrystal and ChangeGift share one PATCH
 * and bring back a GiftUpdate with fresh data for both entry and gift. ActivateGift and Cancel
 * yield only a Unit.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>What can be done for an examinee.</summary>
public sealed class UniversityEntryApi : ServerApi
{
    private const string path = "/api/university_entries";

    /// <summary>The wishes of all examinees of the town.</summary>
    public static Promise<List<UniversityGiftModel>> Gifts() => Get<List<UniversityGiftModel>>(path + "/gifts");

    public static Promise<Unit> Cancel(UniversityEntryModel entry) => Delete($"{path}/{entry.id}/cancel").AsUnit();

    public static Promise<UniversityEntryModel.GiftUpdate> Gift(UniversityEntryModel entry, UniversityGiftModel gift) => Act(entry, gift, "gift");

    public static Promise<UniversityEntryModel.GiftUpdate> GiftWithCrystal(UniversityEntryModel entry, UniversityGiftModel gift) => Act(entry, gift, "gift_with_crystal");

    public static Promise<UniversityEntryModel.GiftUpdate> ChangeGift(UniversityEntryModel entry, UniversityGiftModel gift) => Act(entry, gift, "change_gift");

    public static Promise<Unit> ActivateGift(UniversityEntryModel entry, UniversityGiftModel gift) => Patch($"{path}/{entry.id}/activate_gift", Of(gift)).AsUnit();

    /// <summary>
    /// Like Cancel this is a DELETE, but its answer is read, as it carries the EntryResult.
    /// </summary>
    public static Promise<UniversityEntryModel.EntryResult> Confirm(UniversityEntryModel entry) => Delete<UniversityEntryModel.EntryResult>($"{path}/{entry.id}/confirm");

    private static Promise<UniversityEntryModel.GiftUpdate> Act(UniversityEntryModel entry, UniversityGiftModel gift, string action) =>
        Patch<UniversityEntryModel.GiftUpdate>($"{path}/{entry.id}/{action}", Of(gift));

    /// <summary>
    /// The gift must have an id: Value throws on null, before any request goes out.
    /// </summary>
    private static HTTPForm Of(UniversityGiftModel gift) => new() { { "gift_id", gift.id!.Value } };
}
