/*
 * Keeps praise from friends in the household of the praised children, as summaries that wait until
 * their player takes them. Nursery calls Add when a friend praises a child in another player's
 * town; Add writes to that player's household, while the routes read and change the calling
 * player's own. A summary is open until it is received or its time runs out. Receive raises the
 * children's abilities and joins several summaries into one answer, which Describe shapes just as
 * it does the entries of the list.
 */
using Data;

namespace Marrowby.Server;

/// <summary>What friends' praise did for the children, to be taken in by the player.</summary>
internal static class Praises
{
    /// <summary>
    /// Counted from the latest praise, since Add sets the end anew each time: praise on day 1 and
    /// again on day 5 can wait until day 12.
    /// </summary>
    private static readonly TimeSpan Lasts = TimeSpan.FromDays(7);

    public static void Map(Routes routes)
    {
        // Received summaries stay listed after their time and come in reverse order; open ones are
        // left out once they expire.
        routes.Get("/api/nursery_praise_summaries", call => call.Page(
            call.Form.Flag("received") ? call.Home.Praises.Where(static praise => praise.Received).Reverse()
                : call.Home.Praises.Where(praise => !praise.Received && praise.ExpiresAt > call.Now),
            praise => Describe(call, praise)));
        routes.Get("/api/nursery_praise_summaries/{id:int}", call => Describe(call, call.Home.Praises.Get(call.Id())));
        routes.Post("/api/nursery_praise_summaries/receive_reward", Receive);
    }

    /// <summary>Leaves praise by the calling player at the board of another player. One summary holds it all until that player takes it.</summary>
    public static void Add(Call call, Household visited, int praises, int exp, NurseryPraiseDetail gain)
    {
        // A received or expired summary isn't reopened, so later praise by the same player starts
        // a new one beside it.
        var praise = visited.Praises.FirstOrDefault(praise => praise.UserId == call.Home.Id && !praise.Received && praise.ExpiresAt > call.Now)
            ?? visited.Praises.Add(new Praise { Id = visited.NewId("praise"), UserId = call.Home.Id });
        praise.PraiseCount += praises;
        praise.ExpPoint += exp;
        // Reckoned before the merge below, while gain still holds this gesture alone; afterwards
        // earlier strokes would count again.
        praise.GiftedPoint += GiftedPoints.ForPraise(call.At(visited), gain.avatarId, gain.intelligence + gain.vitality + gain.charm + exp);
        praise.ExpiresAt = call.Now + Lasts;
        // Each child has one detail: 2 vitality from before and 3 now become 5. The sums are
        // written into the caller's own gain, which replaces the old detail, so a caller must read
        // its numbers beforehand.
        if (praise.Details.FindIndex(detail => detail.avatarId == gain.avatarId) is >= 0 and var index)
        {
            var before = praise.Details[index];
            (gain.intelligence, gain.vitality, gain.charm) = (gain.intelligence + before.intelligence, gain.vitality + before.vitality, gain.charm + before.charm);
            praise.Details.RemoveAt(index);
        }

        praise.Details.Add(gain);
    }

    public static bool Waits(Call call) => call.Home.Praises.Any(praise => !praise.Received && praise.ExpiresAt > call.Now);

    private static object Describe(Call call, Praise praise)
    {
        var who = Acquaintance.Of(call, praise.UserId);
        return new
        {
            id = praise.Id,
            userId = praise.UserId,
            userNickname = who.Nickname,
            praiseCount = praise.PraiseCount,
            giftedPoint = praise.GiftedPoint,
            expPoint = praise.ExpPoint,
            vitality = praise.Details.Sum(detail => detail.vitality),
            intelligence = praise.Details.Sum(detail => detail.intelligence),
            charm = praise.Details.Sum(detail => detail.charm),
            expiresAt = praise.ExpiresAt,
            details = praise.Details,
            headAvatar = who.Head(),
        };
    }

    /// <summary>Answers what the child has really gained: praise lifts no ability beyond its limit.</summary>
    private static NurseryPraiseDetail Apply(Call call, NurseryPraiseDetail detail)
    {
        if (call.Home.Avatars.Find(detail.avatarId)?.Ability is { } ability)
        {
            // The inner assignment replaces the promised gain with the real one: if Raise lets
            // only 2 of 5 points through, the ability grows by 2 and the detail says 2.
            ability.Vitality += detail.vitality = NurseryRules.Raise(ability.Vitality, detail.vitality) - ability.Vitality;
            ability.Intelligence += detail.intelligence = NurseryRules.Raise(ability.Intelligence, detail.intelligence) - ability.Intelligence;
            ability.Charm += detail.charm = NurseryRules.Raise(ability.Charm, detail.charm) - ability.Charm;
        }

        return detail;
    }

    /// <summary>Applies several at once and answers their sum.</summary>
    private static object Receive(Call call)
    {
        // Only carries the answer and isn't stored in the household. If nothing new is received,
        // it names the player and holds zeros.
        var sum = new Praise { UserId = call.Home.Id, ExpiresAt = call.Now };
        foreach (var id in call.Form.Ids("nursery_praise_summary_ids[]").Distinct())
        {
            var praise = call.Home.Praises.Get((int)id);
            if (praise.Received)
            {
                continue;
            }

            // Set so that a repeated request skips this summary and pays nothing twice.
            praise.Received = true;
            // Of several praisers the answer names the last.
            sum.UserId = praise.UserId;
            sum.PraiseCount += praise.PraiseCount;
            sum.ExpPoint += praise.ExpPoint;
            sum.GiftedPoint += praise.GiftedPoint;
            // Details are applied in turn, so a child praised in two summaries starts the second
            // from where the first left it.
            praise.Details = praise.Details.ConvertAll(detail => Apply(call, detail));
            sum.Details.AddRange(praise.Details);
        }

        sum.Details = [.. sum.Details.GroupBy(detail => detail.avatarId).Select(child => new NurseryPraiseDetail
        {
            avatarId = child.Key,
            vitality = child.Sum(detail => detail.vitality),
            intelligence = child.Sum(detail => detail.intelligence),
            charm = child.Sum(detail => detail.charm),
        })];
        call.GainExp(sum.ExpPoint);
        GiftedPoints.Add(call, sum.GiftedPoint);
        return Describe(call, sum);
    }
}
