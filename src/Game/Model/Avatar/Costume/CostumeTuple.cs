/*
 * Pairs a costume with a colour so that pairs can be compared by id and used as keys, and adds an
 * amount to such a pair for display or counting.
 */
using Model;

namespace Marrowby;

/// <summary>A costume in a colour. Equal when both ids are.</summary>
public struct CostumeTuple(MstCostume costume, MstCostumeColor color) : IEquatable<CostumeTuple>
{
    public CostumeTuple(CostumeTuple other)
        : this(other.Costume, other.Color)
    {
    }

    /// <summary>
    /// Changing this or Color changes the hash, so a tuple must not be altered while it serves as a
    /// key.
    /// </summary>
    public MstCostume Costume { get; set; } = costume;

    public MstCostumeColor Color { get; set; } = color;

    public static bool operator ==(CostumeTuple a, CostumeTuple b) => a.Equals(b);

    public static bool operator !=(CostumeTuple a, CostumeTuple b) => !a.Equals(b);

    /// <summary>
    /// A default tuple holds nulls, and comparing it throws.
    /// </summary>
    public readonly bool Equals(CostumeTuple other) => Costume.Id == other.Costume.Id && Color.Id == other.Color.Id;

    public override readonly bool Equals(object? obj) => obj is CostumeTuple other && Equals(other);

    /// <summary>
    /// Costume 18 in colour 1 gives 18 * 65536 + 1 = 1179649. Colour ids from 65536 up can collide
    /// with another costume's; Equals still tells them apart.
    /// </summary>
    public override readonly int GetHashCode() => (Costume.Id << 16) + Color.Id;
}

/// <summary>A costume in a colour, and how many the player had of it.</summary>
public class CostumeItemTuple(CostumeTuple tuple, int amount)
{
    public CostumeItemTuple(MstCostume costume, MstCostumeColor color, int amount)
        : this(new CostumeTuple(costume, color), amount)
    {
    }

    public CostumeItemTuple(CostumeItemTuple other)
        : this(other.Tuple, other.Amount)
    {
    }

    public CostumeTuple Tuple { get; } = tuple;

    public MstCostume Costume => Tuple.Costume;

    public MstCostumeColor Color => Tuple.Color;

    public int Amount { get; } = amount;
}
