namespace Marrowby;

/// <summary>What the player has chosen. A fresh model that equals a chosen one counts as chosen.</summary>
public abstract class Selector<T>
    where T : class
{
    /// <summary>Throws for none, and leaves the choice as it is.</summary>
    public abstract void Select(T target);

    public abstract bool IsSelected(T target);
}
