/*
 * Settles, in a single round, the visits due since the owner's last load. Settle checks that a
 * round is due, draws the callers and lets each one first praise the children, then perhaps fell a
 * tree. Both steps write straight into the household, so a later caller finds what an earlier one
 * left.
 */
using Data;

namespace Marrowby.Server;

/// <summary>Friends who come by on their own: they praise the children and fell what is withered. Seen at the next load.</summary>
internal static class Callers
{
    private const int MostCallers = 3;

    /// <summary>Praise that was taken stays on the board until so much newer has followed.</summary>
    private const int MostRemembered = 50;

    private static readonly TimeSpan BetweenCalls = TimeSpan.FromHours(3);
    private static readonly TimeSpan PraiseLasts = TimeSpan.FromDays(7);

    public static void Settle(Call call)
    {
        var books = call.Home.Books;
        var friends = call.Home.Ties.Where(tie => tie is { State: TieState.Settled, Category: not FriendCategory.Bookmark } && Neighbourhood.IsNeighbour(tie.UserId)).ToArray();
        // A round is due again at exactly three hours. Leaving here keeps CalledOnAt as it was, so
        // a home without friends doesn't use up its wait.
        if (call.Home.InTutorial || friends.Length == 0 || books.CalledOnAt is { } last && last + BetweenCalls > call.Now)
        {
            return;
        }

        books.CalledOnAt = call.Now;
        call.Dice.Shuffle(friends);
        // The upper bound is exclusive, hence the + 1: one to three callers, or fewer if there are
        // fewer friends.
        foreach (var friend in friends.Take(call.Dice.Next(1, MostCallers + 1)))
        {
            PraiseChildren(call, friend.UserId);
            FellTree(call, friend.UserId);
        }
    }

    private static void PraiseChildren(Call call, int userId)
    {
        if (!call.Home.User.SubStatus.praisable || call.Home.NurseryStudents.Count == 0)
        {
            return;
        }

        // The list fixes the rolls: a lazy query would roll again on each reading, and GiftedPoint
        // would no longer match Details.
        var details = call.Home.NurseryStudents.Select(student => new NurseryPraiseDetail
        {
            avatarId = student.AvatarId,
            vitality = call.Dice.Next(10) == 0 ? 1 : 0,
            intelligence = call.Dice.Next(10) == 0 ? 1 : 0,
            charm = call.Dice.Next(10) == 0 ? 1 : 0,
        }).ToList();
        var praises = call.Home.Praises;
        // Taken praise goes by position, not by expiry: of 53 taken, the first 3 in the list go.
        // ToList is needed because Remove changes the list being queried.
        praises.Where(praise => !praise.Received && praise.ExpiresAt < call.Now).Concat(praises.Where(static praise => praise.Received).SkipLast(MostRemembered))
            .ToList().ForEach(gone => praises.Remove(gone));
        praises.Add(new Praise
        {
            Id = call.Home.NewId("praise"),
            UserId = userId,
            PraiseCount = 3 * details.Count,
            ExpPoint = 2 * details.Count,
            GiftedPoint = details.Sum(detail => GiftedPoints.ForPraise(call, detail.avatarId, 2 + detail.vitality + detail.intelligence + detail.charm)),
            ExpiresAt = call.Now + PraiseLasts,
            Details = details,
        });
    }

    /// <summary>The wood stays with the owner, who only has to carry it in.</summary>
    private static void FellTree(Call call, int userId)
    {
        // A felled tree is no longer Activated, so the next caller finds another one.
        var tree = call.Home.Facilities.FirstOrDefault(facility => facility is { Activated: true, TotalCollected: >= TownRules.FruitsOfALife, IsPlaced: true } && Trees.IsTree(call.Master.CategoryOf(facility)));
        if (tree is not null && call.Dice.Next(2) == 0)
        {
            tree.Activated = false;
            call.Home.Books.Choppers.Add(new Chopper { facilityId = tree.Id, chopperNickname = call.World.Neighbours.At(userId, call.Now).Nickname });
        }
    }
}
