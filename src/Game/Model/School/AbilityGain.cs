namespace Marrowby;

/// <summary>What lessons or praise have done to an avatar's abilities. Studies can lower one, too.</summary>
public readonly record struct AbilityGain(int Vitality, int Intelligence, int Charm)
{
    /// <summary>All points won; losses don't count against them.</summary>
    public int Won => Math.Max(0, Vitality) + Math.Max(0, Intelligence) + Math.Max(0, Charm);

    /// <summary>Always with its sign.</summary>
    public static string Text(int change) => change.ToString("+0;-0");
}
