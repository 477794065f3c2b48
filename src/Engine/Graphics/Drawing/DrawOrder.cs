namespace Marrowby.Engine;

/// <summary>
/// Where something belongs in a camera's picture: sorting layer, order in the layer, render queue, then what lies
/// further away first, then what was made first.
/// </summary>
public readonly struct DrawOrder(int sortingLayer, int orderInLayer, int renderQueue, float z, int serial) : IComparable<DrawOrder>
{
    private static int lastSerial;

    private readonly ulong key = (ulong)(uint)sortingLayer << 56 | (ulong)(uint)(Math.Clamp(orderInLayer, -0x7FFFFF, 0x7FFFFF) + 0x800000) << 32 | (uint)Math.Max(renderQueue, 0);
    private readonly float _z = z;
    private readonly int serial = serial;

    /// <summary>Decides between equals; each drawable takes one when it is made.</summary>
    public static int NextSerial() => Interlocked.Increment(ref lastSerial);

    public int CompareTo(DrawOrder other)
    {
        if (key != other.key)
        {
            return key < other.key ? -1 : 1;
        }

        if (_z != other._z)
        {
            return _z > other._z ? -1 : 1;
        }

        return this.serial.CompareTo(other.serial);
    }
}

/// <summary>The coarsest step of the drawing order. Later names lie above earlier ones.</summary>
public static class SortingLayers
{
    private static string[] names = ["Default"];

    /// <summary>All names from the lowest to the highest; "Default" must be among them.</summary>
    public static void Define(params string[] names)
    {
        if (!names.Contains("Default"))
        {
            throw new ArgumentException("\"Default\" is missing.", nameof(names));
        }

        SortingLayers.names = names;
    }

    public static int Default => Number("Default");

    public static int Number(string name) => Array.IndexOf(names, name) is >= 0 and var number ? number
        : throw new FormatException($"There is no sorting layer '{name}': {string.Join(", ", names)} are.");
}
