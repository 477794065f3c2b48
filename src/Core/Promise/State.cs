namespace Vowline;

/// <summary>The state of a promise. Only <see cref="Pending"/> ever changes, and at most once.</summary>
public enum State
{
    Pending = 0,
    Resolved = 1,
    Rejected = 2,
    Disposed = 3,
}
