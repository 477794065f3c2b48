namespace Marrowby.Server;

/// <summary>The trains of other players, as a player who can help sees them.</summary>
internal static class PlayerTrains
{
    /// <summary>
    /// The jobs of a train that is out with which the player hasn't helped yet, each as a copy for a helper. None where the owner wants
    /// friends only and the player is none.
    /// </summary>
    public static List<Job> OpenTo(Railway railway, int userId) =>
        railway.TrainOf(userId) is { IsOut: true } train && (!train.FriendOnly || Friends.AreFriends(railway.Call, userId))
            ? train.Jobs.FindAll(job => OwnerOf(job.Id) == userId && !job.Helpers.Exists(helper => helper.UserId == railway.Call.Home.Id)).ConvertAll(AsSeen) : [];

    /// <summary>A job with which the player can help; null when there is none with that id.</summary>
    public static Job? FindOpen(Railway railway, int jobId) => Owner(railway, jobId) is { } owner ? OpenTo(railway, owner.Id).Find(job => job.Id == jobId) : null;

    /// <summary>Any job of another player; null when there is none with that id, because the train is back and has new ones.</summary>
    public static Job? Find(Railway railway, int jobId) =>
        Owner(railway, jobId) is { } owner && railway.TrainOf(owner.Id).Jobs.Find(job => job.Id == jobId) is { } job ? AsSeen(job) : null;

    /// <summary>The helper has left home: the owner's job ends sooner, and the owner can say thank you.</summary>
    public static void Help(Railway railway, Job copy)
    {
        var (call, departAt) = (railway.Call, railway.Train.DepartAt);
        if (Owner(railway, copy.Id)?.Books.Business is { Train.IsOut: true } book && book.Train.Jobs.Find(job => job.Id == copy.Id) is { } job && job.EndAt > departAt)
        {
            job.EndAt = Railway.Helped(job.EndAt.Value, departAt, copy.Fit);
            job.Helpers.Insert(job.Helpers.Count(static helper => helper.ComesAt is null), new Helper { UserId = call.Home.Id, AvatarId = copy.RiderId!.Value, Fit = copy.Fit });
            book.HelpedBy[call.Home.Id] = book.HelpedBy.GetValueOrDefault(call.Home.Id) + 1;
            book.Unthanked = [.. book.Unthanked.Union([call.Home.Id])];
        }
    }

    private static int OwnerOf(int jobId) => jobId / NeighbourTrains.IdsOfAHousehold;

    private static Household? Owner(Railway railway, int jobId) =>
        OwnerOf(jobId) is > 0 and var id && id != railway.Call.Home.Id && !Neighbourhood.IsNeighbour(id) ? railway.Call.World.Find(id) : null;

    private static Job AsSeen(Job job) => new()
    {
        Id = job.Id,
        OwnerId = job.OwnerId,
        Kind = job.Kind,
        Star = job.Star,
        EnableAt = job.EnableAt,
        EndAt = job.EndAt,
        WorkerId = job.RiderId,
        Helpers = job.Helpers.FindAll(static helper => helper.ComesAt is null),
    };
}
