using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Fetches the pictures of things before they are put on the field, side by side and without holding up the frames. Keep it
/// until the things stand: pictures without a holder are forgotten again.
/// </summary>
public sealed class FieldPictures : IWait
{
    private static FieldPictures? land;
    private static int next;

    private readonly Task<Sprite?[]> loads;

    /// <param name="paths">Of the things, such as "Prefabs/Facility/Bakery". The land's own are always fetched, too.</param>
    public FieldPictures(IEnumerable<string> paths)
    {
        var names = paths.Concat(Land()).Distinct().SelectMany(static path => FieldLook.Find(path)?.Pictures ?? []);
        loads = Task.WhenAll(names.Select(Resources.LoadAsync<Sprite>));
    }

    public bool IsDone => loads.IsCompleted;

    /// <summary>
    /// Begins with what every town shows, while the player still looks at something else. The pictures stay until
    /// <see cref="ReleaseLand"/>.
    /// </summary>
    public static void FetchLand() => land ??= new FieldPictures([]);

    /// <summary>
    /// Takes care that one of these pictures can be drawn at once. Called in each frame, it comes to all of them often enough.
    /// </summary>
    public static void KeepLandReady()
    {
        if (land?.loads is { IsCompletedSuccessfully: true, Result: { Length: > 0 } pictures })
        {
            pictures[next = (next + 1) % pictures.Length]?.KeepReady();
        }
    }

    /// <summary>The town stands and holds what it shows.</summary>
    public static void ReleaseLand() => land = null;

    private static IEnumerable<string> Land()
    {
        foreach (var kind in new[] { "BroadleafTree", "ConiferousTree", "Stone", "Weed" })
        {
            yield return $"Prefabs/Obstacle/{kind}_0";
        }

        // They stand in every town, and most are seen first.
        foreach (var house in new[] { "School", "Church", "Harbor", "Mailbox", "Kiosk", "OrderBoard", "ShoppingCart", "University", "Workshop" })
        {
            yield return $"Prefabs/Facility/{house}";
        }

        yield return "Prefabs/UntappedLand/Untapped00";
        // Stands for every facility until that is there itself.
        yield return "Prefabs/Construction/shopMock4x4";
    }
}
