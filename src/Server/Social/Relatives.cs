namespace Marrowby.Server;

/// <summary>Families that have given each other people, and players whose proposals a household won't hear of.</summary>
internal static class Relatives
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/friends/relation_users", call =>
            call.Page(Families(call).OrderByDescending(id => OfferOf(call, id) is { State: TieState.Received }), id => Describe(call, id)));
        routes.Get("/api/friends/{id:int}/received_avatars", call => call.Page(Received(call, FriendOf(call)), avatar => avatar));
        routes.Get("/api/friends/{id:int}/sent_avatars", call => call.Page(Sent(call, FriendOf(call)), avatar => Party.Write(call, avatar)));
        routes.Get("/api/proposal_block_users", call => call.Page(call.Home.Books.BlockedUsers, id => new
        {
            id,
            category = FriendCategory.Real,
            user = Acquaintance.Of(call, id).AsFriend(),
        }));
        routes.Post("/api/proposal_block_users", call =>
        {
            var id = Acquaintance.Of(call, call.Form.Int("user_id")).Id;
            if (id == call.Home.Id)
            {
                throw new Refusal("nobody refuses himself");
            }

            call.Home.Books.BlockedUsers.Remove(id);
            call.Home.Books.BlockedUsers.Add(id);
            call.Home.Books.Courtships.Received.FindAll(proposal => proposal.Other.UserId == id && proposal.IsOpen())
                .ForEach(proposal => Proposals.Change(call, proposal, ProposalState.Rejected));
            return null;
        });
        routes.Delete("/api/proposal_block_users", call =>
        {
            call.Home.Books.BlockedUsers.Remove(call.Form.Int("user_id"));
            return null;
        });
    }

    /// <summary>Those who live here and come from there, the retired included.</summary>
    public static IEnumerable<Avatar> Received(Call call, int userId) => Inhabitants(call.Home).Where(avatar => avatar.FamilyId == userId);

    /// <summary>Those who live there and come from here.</summary>
    public static IEnumerable<Avatar> Sent(Call call, int userId) =>
        Neighbourhood.IsNeighbour(userId) ? call.Home.Relatives.Where(avatar => avatar.UserId == userId) : Inhabitants(call.World.Household(userId)).Where(avatar => avatar.FamilyId == call.Home.Id);

    public static bool AreRelatives(Call call, int userId) => Received(call, userId).Any() || Sent(call, userId).Any();

    private static IEnumerable<Avatar> Inhabitants(Household home) => home.Avatars.Concat(home.Relatives.Where(avatar => avatar.UserId == home.Id));

    private static int FriendOf(Call call) => Friends.OwnTie(call).UserId;

    /// <summary>Households with which people were exchanged, but for those that are game friends already.</summary>
    public static IEnumerable<int> Families(Call call) =>
        Inhabitants(call.Home).Select(avatar => avatar.FamilyId ?? call.Home.Id).Concat(call.Home.Relatives.Select(avatar => avatar.UserId)).Distinct()
            .Where(id => id != call.Home.Id && Acquaintance.Find(call, id) is not null)
            .Where(id => !Friends.Relationship(call, id).isGameFriend);

    /// <summary>An offer of friendship that waits between the player and a relative. Those that wait for the player come first in the list.</summary>
    private static Tie? OfferOf(Call call, int userId) =>
        call.Home.Ties.FirstOrDefault(tie => tie.UserId == userId && tie.Category == FriendCategory.Game && tie.State != TieState.Settled);

    private static object Describe(Call call, int userId)
    {
        var offer = OfferOf(call, userId);
        return Acquaintance.Of(call, userId).AsFriend(offer is null ? null : Friends.Describe(call, offer, offer.State));
    }
}
