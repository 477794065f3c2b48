/*
 * Serves the settings: it issues the code pair for moving a town, tells the contact code and
 * stores the choice of notifications. Only the code pair needs the accounts, which Map therefore
 * takes as an argument; the rest works on the caller's own household.
 */
using System.Globalization;
using Data;

namespace Marrowby.Server;

/// <summary>
/// Requests of the settings: notifications, the code that names the player to the support, and the one that moves the town to another
/// device.
/// </summary>
internal static class SettingRequests
{
    public static void Map(Routes routes, Accounts accounts)
    {
        routes.Get("/api/setting/linking_code", call =>
        {
            var (code, pass) = accounts.IssueTransfer(call.Home.Id);
            return new { linkingCode = code, passCode = pass };
        });
        // The household's id, padded with zeros to eight digits: 42 becomes 00000042.
        routes.Get("/api/contacts", call => new Contact { code = call.Home.Id.ToString("D8", CultureInfo.InvariantCulture) });
        routes.Patch("/api/user/notification", Notices);
    }

    private static object? Notices(Call call)
    {
        var form = call.Form;
        var (start, end) = (form.Int("silent_start_hour"), form.Int("silent_end_hour"));
        // Both hours run from 0 to 23. Their order is not checked, so a silence from 22 to 6
        // across midnight is accepted. A refusal here leaves the old settings in place.
        if (start is < 0 or > 23 || end is < 0 or > 23)
        {
            throw new Refusal($"no hours: {start} to {end}");
        }

        // The whole record is replaced, so a new flag must be read here or it falls back to its
        // default. The business flag is not taken from the request but carried over; the
        // initializer runs before the assignment and so still sees the old record.
        call.Home.User.Notification = new Notification
        {
            silentFlg = form.Flag("silent_flg"),
            silentStartHour = start,
            silentEndHour = end,
            information = form.Flag("information"),
            birth = form.Flag("birth"),
            facilityBuilt = form.Flag("facility_built"),
            kingOrder = form.Flag("king_order"),
            princessOrder = form.Flag("princess_order"),
            cart = form.Flag("cart"),
            school = form.Flag("school"),
            voyageEvent = form.Flag("voyage_event"),
            voyageArrival = form.Flag("voyage_arrival"),
            voyageImpossible = form.Flag("voyage_impossible"),
            mine = form.Flag("mine"),
            mountain = form.Flag("mountain"),
            sea = form.Flag("sea"),
            parade = form.Flag("parade"),
            business = call.Home.User.Notification.business,
            ship = form.Flag("ship"),
            exam = form.Flag("exam"),
            graduate = form.Flag("graduate"),
            nursery = form.Flag("nursery"),
            tutor = form.Flag("tutor"),
            treeFacility = form.Flag("tree_facility"),
            crops = form.Flag("crops"),
            egg = form.Flag("egg"),
            milk = form.Flag("milk"),
            wool = form.Flag("wool"),
            manufacturer = form.Flag("manufacturer"),
        };
        return null;
    }
}
