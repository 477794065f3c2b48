using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Fetches the pictures of things before they are put on the field, side by side and without holding up the frames. Keep it
/// until the things stand: pictures without a holder are forgotten again.
/// </summary>
public sealed class FieldPictures : IWait
{
    private static FieldPictures? land;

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

    /// <summary>The town stands and holds what it shows.</summary>
    public static void ReleaseLand() => land = null;

    private static IEnumerable<string> Land()
    {
        foreach (var kind in new[] { "BroadleafTree", "ConiferousTree", "Stone", "Weed" })
        {
            yield return $"Prefabs/Obstacle/{kind}_0";
        }

        yield return "Prefabs/UntappedLand/Untapped00";
        // Stands for every facility until that is there itself.
        yield return "Prefabs/Construction/shopMock4x4";
    }
}
