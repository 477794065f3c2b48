namespace Marrowby.Engine;

/// <summary>What the last frame's drawing took, for tests and benchmarks.</summary>
public static class DrawReport
{
    /// <summary>Things that some camera saw; counted without graphics too.</summary>
    public static int Items { get; private set; }

    /// <summary>Shapes that could be given to the driver in one go each.</summary>
    public static int Batches { get; private set; }

    /// <summary>Bytes of all textures that the driver holds, without their smaller versions.</summary>
    public static long TextureMemory => Interlocked.Read(ref _textureMemory);

    private static int _items, _batches;
    private static long _textureMemory;

    internal static void AddTexture(long bytes) => Interlocked.Add(ref _textureMemory, bytes);

    internal static void BeginFrame()
    {
        (Items, Batches) = (_items, _batches);
        _items = _batches = 0;
    }

    internal static void Add(int items, int batches)
    {
        _items += items;
        _batches += batches;
    }
}
