using Data;

namespace Marrowby.Server;

/// <summary>
/// Friends bring people whom unmarried members of the family may marry. They come one after the other. Those who are hard to win
/// often say no, but never to the ring made for them.
/// </summary>
internal static class FriendVisits
{
    /// <summary>The event during which some of them have only just come to live here.</summary>
    public const string Welcome = "newComer";

    private const int Brought = 6, NewInTown = 2;
    private const int Oldest = 30;
    private static readonly TimeSpan BetweenVisits = TimeSpan.FromHours(4);

    public static void Map(Routes routes)
    {
        routes.Get("/api/npc_spouse_schedules", call => Plan(call).Select(Write).ToList());
        routes.Post("/api/npc_spouse_schedules/{id}/visible", Arrive);
        routes.Get("/api/npc_spouse_schedules/{id}/candidates", call => Candidates(call, Present(call)));
        routes.Post("/api/npc_spouse_schedules/{id}/propose", call => Propose(call, static (_, _) => { }, isSure: false));
        routes.Post("/api/npc_spouse_schedules/{id}/propose_with_crystal", call => Propose(call, static (call, ring) => call.PayCrystals(ring.crystal), isSure: true));
        routes.Post("/api/npc_spouse_schedules/{id}/propose_with_ring", call => Propose(call, static (call, ring) => call.Take(ring.id, 1), isSure: true));
        routes.Post("/api/npc_spouse_schedules/{id}/reject_candidates", call =>
        {
            call.Home.Books.FriendVisits.Remove(Present(call));
            return null;
        });
    }

    /// <summary>Each avatar that may marry waits for a friend, or has one here.</summary>
    private static List<FriendVisit> Plan(Call call)
    {
        var visits = call.Home.Books.FriendVisits;
        visits.RemoveAll(visit => visit.VisibleUntil < call.Now
            || (call.Home.Avatars.Find(visit.AvatarId) is var avatar && !(visit.VisibleUntil is null ? MayMarry(call, avatar) : IsThere(call, avatar))));
        foreach (var avatar in call.Home.Avatars.Where(avatar => MayMarry(call, avatar) && !visits.Exists(visit => visit.AvatarId == avatar.Id)))
        {
            var last = visits.Count == 0 ? call.Now - BetweenVisits : visits.Max(static visit => visit.VisibleAt);
            Add(call, avatar.Id, last + BetweenVisits);
        }

        return visits;
    }

    private static bool MayMarry(Call call, Avatar? avatar) => IsThere(call, avatar) && LifeStages.CanHaveFamily(call.AgeOf(avatar!));

    /// <summary>
    /// Sailors have no visitors in town: their friends come when they are ashore again. The gifted child has none before it has come
    /// back to stay. Friends who are here already stay to the end, because a visit lasts two years of the avatar's life.
    /// </summary>
    private static bool IsThere(Call call, Avatar? avatar) =>
        avatar is { SpouseId: null, Retired: false, State: not AvatarState.Voyaging } && !call.Home.InTutorial && !call.IsGifted(avatar.Id);

    private static FriendVisit Add(Call call, int avatarId, GameTime at)
    {
        var visit = new FriendVisit { Id = call.Home.NewId("visit"), AvatarId = avatarId, VisibleAt = at < call.Now ? call.Now : at };
        call.Home.Books.FriendVisits.Add(visit);
        return visit;
    }

    /// <summary>The friend is here for some time; another one will come after that.</summary>
    private static List<NpcSpouseSchedule> Arrive(Call call)
    {
        var visit = Find(call) ?? throw new Refusal("that friend doesn't come");
        if (visit.VisibleUntil is not null || !call.HasCome(visit.VisibleAt))
        {
            throw new Refusal($"visit {visit.Id} can't begin now");
        }

        visit.VisibleUntil = call.Now.AddSeconds(call.Master.Config.npcSpouseSchedule.visibleSpan);
        return [Write(Add(call, visit.AvatarId, visit.VisibleUntil.Value + BetweenVisits))];
    }

    private static List<Avatar> Candidates(Call call, FriendVisit visit)
    {
        if (visit.Candidates.Count == 0)
        {
            visit.Candidates.AddRange(Courtship.Strangers(call, call.Home.Avatars.Get(visit.AvatarId), Brought, LifeStages.FamilyAgeMin, Oldest));
            Courtship.LetSomeBeRare(call, visit.Candidates);
            if (call.World.Events.Running(Welcome, call.Now) is not null)
            {
                visit.Candidates.GetRange(0, NewInTown).ForEach(static other => other.Relationship = Relationship.newComer);
            }
        }

        return visit.Candidates;
    }

    /// <summary>Who accepts is in the family from then on; who doesn't is sent without an id.</summary>
    private static Avatar Propose(Call call, Action<Call, MstItem> pay, bool isSure)
    {
        var visit = Present(call);
        var name = call.Form.Required("hash_code");
        var (avatar, other) = (call.Home.Avatars.Get(visit.AvatarId), visit.Candidates.Find(other => other.HashCode == name));
        if (other is null)
        {
            throw new Refusal($"'{name}' isn't among the candidates for avatar {avatar.Id}");
        }

        if (!IsThere(call, avatar))
        {
            // The avatar has gone to sea while the friend waited.
            throw Refusal.Conflict(call.World.Content.Texts["Server.FriendVisit.Over"]);
        }

        if (!Adoptions.HasBed(call))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Proposal.NoBed"]);
        }

        pay(call, Courtship.RingFor(call, other));
        call.Home.Books.FriendVisits.Remove(visit);
        return Courtship.Propose(call, avatar, other, isSure);
    }

    private static FriendVisit? Find(Call call) => call.Home.Books.FriendVisits.Find(visit => visit.Id == call.Id());

    /// <summary>The friend may leave while the player still looks at the candidates.</summary>
    private static FriendVisit Present(Call call) =>
        Find(call) is { VisibleUntil: { } end } visit && !call.IsOver(end) ? visit : throw Refusal.Conflict(call.World.Content.Texts["Server.FriendVisit.Over"]);

    private static NpcSpouseSchedule Write(FriendVisit visit) => new()
    {
        id = visit.Id,
        avatarId = visit.AvatarId,
        visibleAt = visit.VisibleAt,
        visibleUntil = visit.VisibleUntil,
        candidatesCreated = visit.Candidates.Count > 0,
    };
}
