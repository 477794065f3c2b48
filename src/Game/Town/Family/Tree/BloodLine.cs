namespace Marrowby;

/// <summary>A couple's turn among its brothers and sisters: the earlier a head was reached through it, the lower.</summary>
public sealed class BloodLine(BloodLine? parent = null)
{
    private readonly List<BloodLine> prioritizedChildren = [];
    private bool resolved;

    /// <summary>None for the root.</summary>
    public BloodLine? Parent => parent;

    /// <summary>Stays 0 for a couple that leads to no head.</summary>
    public int Priority { get; private set; }

    public BloodLine CreateChild() => new(this);

    public bool IsPriorityResolved() => resolved;

    /// <summary>Takes the next turn among the children of its parent.</summary>
    public void ResolvePriority() => (resolved, Priority) = (true, parent?.PrioritizeChild(this) ?? 0);

    private int PrioritizeChild(BloodLine child)
    {
        prioritizedChildren.Add(child);
        return prioritizedChildren.Count - 1;
    }
}
