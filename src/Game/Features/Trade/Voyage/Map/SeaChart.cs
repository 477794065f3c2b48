using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Where the cities lie on the painted sea, and how the lanes run. It counts from the upper left corner, downwards.</summary>
public sealed record SeaChart(float[] Size, SeaChart.City[] Cities, SeaChart.Lane[] Curves)
{
    private static SeaChart? current;

    /// <summary>Throws before it has been loaded.</summary>
    public static SeaChart Current => current ?? throw new InvalidOperationException("The sea chart has not been loaded.");

    public Vector2 Extent => new(Size[0], Size[1]);

    /// <summary>Loads the chart's data together with the picture of the sea, once.</summary>
    public static Promise<Unit> Load()
    {
        if (current is not null)
        {
            return Promises.Resolved(Unit.Default);
        }

        var loaded = new Deferred<Unit>();
        AssetBundleLoader.Instance.Load<TextAsset>("Trade/WorldMap", "Chart", data =>
        {
            current = data!.Read<SeaChart>();
            loaded.Resolve(Unit.Default);
        });
        return loaded;
    }

    /// <summary>A point as the things on the chart count: from its middle, upwards.</summary>
    public Vector2 FromCorner(float x, float y) => new(x - (Size[0] / 2), (Size[1] / 2) - y);

    public sealed record City(int Id, float[] At);

    public sealed record Lane(int Id, float[][] Points);
}
