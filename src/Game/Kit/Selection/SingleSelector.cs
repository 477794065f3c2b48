/*
 * Holds one reference, null while nothing is chosen.
 */
namespace Marrowby;

/// <summary>One thing at most; another choice takes its place.</summary>
public class SingleSelector<T> : Selector<T>
    where T : class
{
    public T? Selected { get; set; }

    public bool IsAnySelected => Selected is not null;

    public override void Select(T target)
    {
        ArgumentNullException.ThrowIfNull(target);
        // An equal target leaves the older instance in place; assigning Selected directly replaces
        // it even then.
        if (!IsSelected(target))
        {
            Selected = target;
        }
    }

    public void Unselect() => Selected = null;

    public override bool IsSelected(T target) => Selected is not null && Selected.Equals(target);
}
