/*
 * Runs the login event, whose gifts follow the player's visits and not the date. Ways reports its
 * progress beside the month's calendar; Step gives the next gift through LoginCalendar.Give and
 * then stores the advanced WalkBook. A book holds for one round only, and BookOf begins a new one
 * when the stored book is missing or belongs to another round.
 */
using System.Text.Json.Nodes;
using Data;

namespace Marrowby.Server;

/// <summary>How far a household has come in one round of the login event.</summary>
public sealed record WalkBook(int Round, int Days, GameTime At);

/// <summary>The login event: a row of gifts, of which each day on which the player comes brings the next.</summary>
internal static class LoginWalk
{
    public const string Name = "loginBonus";

    public static void Map(Routes routes)
    {
        routes.Get("/api/login_bonus", call => Ways(call).ToList());
        routes.Post("/api/login_bonus/walk", Step);
    }

    public static void Complete(Call call, EventRound round, JsonObject record) => record["name"] = call.World.Content.Texts["Server.LoginWalk.Name"];

    /// <summary>The month's calendar goes by the date.</summary>
    private static IEnumerable<object> Ways(Call call)
    {
        // Stops at the number of reward rows: with 28 rows, the 31st is reported as day 28.
        var day = Math.Min(call.World.Clock.DayOf(call.Now).Day, call.Master.Mst.loginBonusRewards.Length);
        yield return new { currentDay = day, loginBonusType = "NormalLoginBonus", receivedAt = call.Home.Books.LoginBonusAt ?? call.World.Began };
        if (call.World.Events.Running(Name, call.Now) is { } round)
        {
            yield return Describe(BookOf(call, round));
        }
    }

    /// <summary>
    /// A new book is dated a second before the round, so that a round starting with the day does
    /// not find its first gift already taken.
    /// </summary>
    private static WalkBook BookOf(Call call, EventRound round) =>
        call.Home.Books.Walk is { } book && book.Round == round.Id ? book : new WalkBook(round.Id, 0, round.StartAt.AddSeconds(-1));

    private static object Describe(WalkBook book) => new { currentDay = book.Days, loginBonusType = "SpecialLoginBonus", loginBonusId = book.Round, receivedAt = book.At };

    private static object Step(Call call)
    {
        var (gifts, clock) = (call.World.Content.Events.Record<Plan>(Name).EvtLoginBonusRewards, call.World.Clock);
        if (call.World.Events.Running(Name, call.Now) is not { } round || round.Id != call.Form.Int("login_bonus_id")
            || BookOf(call, round) is not { } book || book.Days >= gifts.Count || clock.DayOf(book.At) == clock.DayOf(call.Now))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.LoginBonusReceived"]);
        }

        // Days counts the gifts taken: after 2 of them the row with dayNumber 3 is due, however
        // long the player stayed away. The rows must be numbered from 1 without a gap, or First
        // throws.
        LoginCalendar.Give(call, gifts.First(gift => gift.dayNumber == book.Days + 1));
        return Describe(call.Home.Books.Walk = book with { Days = book.Days + 1, At = call.Now });
    }

    private sealed record Plan(List<MstLoginBonusReward> EvtLoginBonusRewards);
}
