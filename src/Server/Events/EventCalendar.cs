using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>Which events are held when. They begin and end at midnight, counted from the day on which the first player came.</summary>
public sealed class EventCalendar(EventPlan plan, GameTime firstMidnight, IReadOnlyCollection<string> paused)
{
    /// <summary>The events that clients hear of, each with what its record needs besides the authored part, its id and its times.</summary>
    private static readonly Dictionary<string, Action<Call, EventRound, JsonObject>?> Served = new()
    {
        [Balloons.Name] = Balloons.Complete,
        ["business"] = static (_, round, record) => record["displayUntil"] = Json.Text(round.DisplayEndAt),
        [TownGuests.Name] = TownGuests.Complete,
        [CostumeRequests.Donation] = null,
        [HarborRequests.Campaign] = null,
        ["expFever"] = null,
        [GiftedChildren.Name] = GiftedChildren.Complete,
        [Invitations.Event] = null,
        ["kingOrderFever"] = null,
        ["luckyBagSale"] = null,
        [LoginWalk.Name] = LoginWalk.Complete,
        [AvatarRequests.FreeLooks] = null,
        [FriendVisits.Welcome] = null,
        ["orderFever"] = null,
        ["parade"] = static (_, round, record) => record["displayUntil"] = Json.Text(round.DisplayEndAt),
        ["slotMachine"] = null,
    };

    /// <summary>
    /// Events that only change what things cost or bring. Clients always know the next one, because they reckon by themselves and a
    /// player may go on over midnight.
    /// </summary>
    private static readonly HashSet<string> Campaigns = ["expFever", "kingOrderFever", AvatarRequests.FreeLooks, "orderFever"];

    internal static void Map(Routes routes) => routes.Get("/api/event_data", call =>
    {
        var events = new JsonObject();
        foreach (var (name, complete) in Served)
        {
            if ((Campaigns.Contains(name) ? call.World.Events.Next(name, call.Now) : call.World.Events.Shown(name, call.Now)) is { } round)
            {
                var record = call.World.Content.Events.Copy(name);
                record["id"] = round.Id;
                record["startAt"] = Json.Text(round.StartAt);
                record["endAt"] = Json.Text(round.EndAt);
                record["displayEndAt"] = Json.Text(round.DisplayEndAt);
                complete?.Invoke(call, round, record);
                events[name] = record;
            }
        }

        return events;
    });

    /// <summary>The round in which points can be won now, if there is one.</summary>
    public EventRound? Running(string name, GameTime now) => Latest(name, now) is { } round && round.IsRunning(now) ? round : null;

    /// <summary>The round that runs or shows its results now, if there is one.</summary>
    public EventRound? Shown(string name, GameTime now) => Latest(name, now) is { } round && round.IsShown(now) ? round : null;

    /// <summary>The round that runs now, or else the one to come; null for an event that isn't held.</summary>
    public EventRound? Next(string name, GameTime now) => Find(name) is null ? null
        : Latest(name, now) is not { } last ? Round(name, 1)
        : last.IsRunning(now) ? last : Round(name, last.Id + 1);

    /// <summary>The round that began last, even if it is long over; null before the first.</summary>
    public EventRound? Latest(string name, GameTime now)
    {
        if (Find(name) is not { } days)
        {
            return null;
        }

        var since = (now - firstMidnight).TotalDays - days.FirstDay;
        return since < 0 ? null : Round(name, 1 + (int)(since / plan.CycleDays));
    }

    /// <summary>A round by its id, past or to come.</summary>
    public EventRound Round(string name, int id)
    {
        var days = plan.Calendar.First(days => days.Event == name);
        var start = firstMidnight + TimeSpan.FromDays(days.FirstDay + ((id - 1) * plan.CycleDays));
        var end = start + (TimeSpan.FromDays(days.Count) - TimeSpan.FromSeconds(1));
        return new EventRound(id, start, end, end + TimeSpan.FromDays(days.DisplayDays));
    }

    /// <summary>When the event is held in each cycle; null if it never is.</summary>
    private EventPlan.Days? Find(string name) => paused.Contains(name) ? null : plan.Calendar.FirstOrDefault(days => days.Event == name);
}
