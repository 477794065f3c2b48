/*
 * Gathers the requests for the player's own town into one loading step. Callers hand in a request,
 * the base class ticks off its tag on success, and the same promise comes back for further use.
 */
namespace Marrowby;

/// <summary>What the player's own town needs besides the player.</summary>
public sealed class UserDataDownloader() : BulkDownloader([.. tags])
{
    /// <summary>
    /// These eleven tags set the total before any request is made, so a method left uncalled keeps
    /// the step unfinished. A new request needs both an entry here and a method that passes the
    /// same string.
    /// </summary>
    private static readonly string[] tags =
    [
        "RemovedObstacles", "TappedLands", "Weeds", "Tutor", "SchoolStudents", "Orders", "ShoppingCarts", "Universities",
        "VisitorBundle", "NurseryStudents", "ParadeBundle",
    ];

    public Promise<T> RemovedObstacles<T>(Promise<T> request) => AddToProgress(request, "RemovedObstacles");

    public Promise<T> TappedLands<T>(Promise<T> request) => AddToProgress(request, "TappedLands");

    public Promise<T> Weeds<T>(Promise<T> request) => AddToProgress(request, "Weeds");

    public Promise<T> Tutor<T>(Promise<T> request) => AddToProgress(request, "Tutor");

    public Promise<T> SchoolStudents<T>(Promise<T> request) => AddToProgress(request, "SchoolStudents");

    public Promise<T> Orders<T>(Promise<T> request) => AddToProgress(request, "Orders");

    public Promise<T> ShoppingCarts<T>(Promise<T> request) => AddToProgress(request, "ShoppingCarts");

    public Promise<T> Universities<T>(Promise<T> request) => AddToProgress(request, "Universities");

    public Promise<T> VisitorBundle<T>(Promise<T> request) => AddToProgress(request, "VisitorBundle");

    public Promise<T> NurseryStudents<T>(Promise<T> request) => AddToProgress(request, "NurseryStudents");

    /// <summary>
    /// The answer's type is left to the caller, since only success matters to the count.
    /// </summary>
    public Promise<T> ParadeBundle<T>(Promise<T> request) => AddToProgress(request, "ParadeBundle");
}
