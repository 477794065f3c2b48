using Data;

namespace Marrowby.Server;

/// <summary>Another household in a few words, be it a player's or a computer-run one.</summary>
internal sealed record Acquaintance(int Id, string Nickname, int Level, int MstRankId, int RankPoint, int Popularity, GameTime LastAccessedAt, Func<Avatar?> Head)
{
    /// <summary>Whether a child at play can be praised there. Only asked for where it is shown.</summary>
    private Func<UserSubStatus> SubStatus { get; init; } = static () => new UserSubStatus { layoutCapacity = 1, praisable = true };

    /// <summary>The player or neighbour with that id. Throws a <see cref="Refusal"/> if there is none.</summary>
    public static Acquaintance Of(Call call, int id) => Find(call, id) ?? throw new Refusal($"there is no household {id}");

    public static Acquaintance? Find(Call call, int id)
    {
        if (Neighbourhood.IsNeighbour(id))
        {
            return Of(call.World.Neighbours.At(id, call.Now)) with { SubStatus = () => AtNeighbour(call, id) };
        }

        if (call.World.Find(id) is not { } home)
        {
            return null;
        }

        var (status, popularity) = (home.User.Status, home.User.Popularity);
        return new Acquaintance(
            id, home.User.Nickname, status.level, status.mstRankId, status.rankPoint,
            popularity.FriendCount + popularity.BookmarkedCount + popularity.VisitorCount, home.Books.HeardAt ?? call.Now, () => home.Avatars.FirstOrDefault(avatar => avatar.IsHead))
        {
            SubStatus = () => Nursery.Tell(call, home),
        };
    }

    public static Acquaintance Of(Neighbour neighbour) => new(
        neighbour.Id, neighbour.Nickname, neighbour.Level, neighbour.MstRankId, neighbour.RankPoint, neighbour.Popularity, neighbour.LastAccessedAt, () => neighbour.HeadAvatar);

    /// <param name="friendRequest">An offer that waits between the two.</param>
    public object AsFriend(object? friendRequest = null) => new
    {
        id = Id,
        nickname = Nickname,
        lastAccessedAt = LastAccessedAt,
        mstRankId = MstRankId,
        level = Level,
        headAvatar = Head(),
        subStatus = SubStatus(),
        friendRequest,
    };

    private static UserSubStatus AtNeighbour(Call call, int id) => new()
    {
        layoutCapacity = 1,
        praisable = true,
        existChild = NeighbourLessons.AtPlay(call, call.World.Neighbours.FamilyOf(id, call.Now), []).Any(),
    };
}
