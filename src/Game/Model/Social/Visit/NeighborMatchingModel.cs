namespace Marrowby;

/// <summary>A player who may be a stranger.</summary>
public sealed class NeighborMatchingModel(Data.NeighborMatching data)
{
    public int UserId => data.userId;

    public int MaxVisitPoint => data.maxVisitPoint;

    public int CurrentVisitPoint => data.currentVisitPoint;

    public int RecoverSecond => data.recoverSecond;

    /// <param name="currentUser">The player whose town is shown: it won't be offered again.</param>
    public static Promise<NeighborMatchingModel> Search(UserModel currentUser) =>
        Api.NeighborApi.Matching(currentUser).Select(static data => new NeighborMatchingModel(data));
}
