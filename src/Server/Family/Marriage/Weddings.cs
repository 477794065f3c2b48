namespace Marrowby.Server;

/// <summary>What a wedding does to a household, however the two have found each other.</summary>
internal static class Weddings
{
    /// <summary>A stranger without a family marries into the household.</summary>
    public static Avatar TakeIn(Call call, Avatar avatar, Avatar stranger)
    {
        var modifier = Array.Find(call.Master.Mst.ranks, rank => rank.level == stranger.RankLevel).avatarModifier;
        var points = MarriageRules.RankPoints(call.Master.RankOf(call.Home.User).avatarModifier, modifier);
        (stranger.HashCode, stranger.Relationship, stranger.RankLevel, stranger.Rare) = (null, null, null, null);
        (stranger.Id, stranger.Origin) = (call.Home.NewId("avatar"), AvatarOrigin.Npc);
        return Welcome(call, avatar, Settlers.MoveIn(stranger, call.Home.Id), points);
    }

    /// <summary>An avatar of another family marries into the household. It keeps its id, and what the player knows about it.</summary>
    public static void Receive(Call call, Avatar avatar, Avatar other, int points)
    {
        var spouse = Copy(other);
        (spouse.UserId, spouse.Origin, spouse.Work) = (call.Home.Id, AvatarOrigin.Foreign, new Work());
        spouse.Clarified = Party.IsClarifiedFor(call.Home, other.Id);
        spouse.Costume = CostumeRequests.IsGown(call, spouse.Costume) ? CostumeRequests.Plain(call, spouse.Gender) : spouse.Costume;
        Universities.BreakOffStudies(call, spouse);
        spouse.UniversityDegree?.IsBroughtAlong = true;
        ParadeMembers.ReleaseGuest(call.Home, spouse.Id);
        Welcome(call, avatar, spouse, points);
    }

    /// <summary>An avatar of the household goes to live with the other's family.</summary>
    public static void GiveAway(Call call, Avatar avatar, Avatar other, int points)
    {
        (avatar.UserId, avatar.SpouseId, avatar.MarriageActivity, avatar.Work) = (other.UserId, other.Id, false, new Work());

        // The player may have signed the avatar on before the wedding could be shown.
        call.SignOff(avatar);
        Universities.Leave(call, avatar);
        if (CostumeRequests.IsGown(call, avatar.Costume))
        {
            CostumeRequests.PutBack(call, avatar);
            avatar.Costume = CostumeRequests.Plain(call, avatar.Gender);
        }

        call.Home.Avatars.Remove(avatar);
        call.Home.Relatives.Add(avatar);
        EndSearch(call, avatar, points);
    }

    /// <summary>Whether the avatar has a yes, or has given one, and the player has only not seen the wedding yet.</summary>
    public static bool IsEngaged(Household home, Avatar avatar) =>
        home.Books.Courtships.Sent.Exists(proposal => proposal.State == ProposalState.Accepted && proposal.FromAvatarId == avatar.Id)
        || home.Books.Courtships.Received.Exists(proposal => proposal.State == ProposalState.Accepted && proposal.ToAvatarId == avatar.Id);

    /// <summary>A refusal in two parts: what has happened, and what the one whom it concerns says to it.</summary>
    public static Refusal Objection(Call call, string reason) =>
        Refusal.Conflict($"{call.World.Content.Texts[$"Server.Proposal.{reason}"]}|{call.World.Content.Texts[$"Server.Proposal.{reason}.Comment"]}");

    public static Avatar Copy(Avatar avatar) => Json.Read<Avatar>(Json.Write(avatar))!;

    /// <summary>The caller's request as it concerns another household.</summary>
    public static Call At(this Call call, Household home) => home == call.Home ? call : new Call(call.World, home, call.Form, new Dictionary<string, object?>());

    private static Avatar Welcome(Call call, Avatar avatar, Avatar spouse, int points)
    {
        (avatar.SpouseId, spouse.SpouseId, avatar.MarriageActivity, spouse.MarriageActivity) = (spouse.Id, avatar.Id, false, false);
        call.Home.Avatars.Add(spouse);
        EndSearch(call, avatar, points);
        return spouse;
    }

    private static void EndSearch(Call call, Avatar avatar, int points)
    {
        Tutorial.Remember(call, Tutorial.MarriageLesson);
        call.GainRank(points);
        call.Home.Books.FriendVisits.RemoveAll(visit => visit.AvatarId == avatar.Id);
        call.Home.Books.Courtships.Fiances.Remove(avatar.Id);
        Proposals.DropStale(call);
    }
}
