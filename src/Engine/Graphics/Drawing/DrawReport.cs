namespace Marrowby.Engine;

/// <summary>What the last frame's drawing took, for tests and benchmarks.</summary>
public static class DrawReport
{
    /// <summary>Things that some camera saw; counted without graphics too.</summary>
    public static int Items { get; private set; }

    /// <summary>Shapes that could be given to the driver in one go each.</summary>
    public static int Batches { get; private set; }

    /// <summary>Bytes of all textures that the driver holds, without their smaller versions.</summary>
    public static long TextureMemory => Interlocked.Read(ref textureMemory);

    /// <summary>How much of the window had to be drawn anew, from 0 to 1.</summary>
    public static float Redrawn { get; private set; }

    private static int items, batches;
    private static float redrawn;
    private static long textureMemory;

    internal static void AddTexture(long bytes) => Interlocked.Add(ref textureMemory, bytes);

    internal static void BeginFrame()
    {
        (Items, Batches, Redrawn) = (items, batches, redrawn);
        items = batches = 0;
        redrawn = 0;
    }

    internal static void AddRedrawn(float share) => redrawn = MathF.Min(1, redrawn + share);

    internal static void Add(int items, int batches)
    {
        DrawReport.items += items;
        DrawReport.batches += batches;
    }
}
