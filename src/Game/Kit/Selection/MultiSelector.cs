/*
 * Keeps the choices in one list and searches it with Equals, not by reference.
 */
namespace Marrowby;

/// <summary>Any number of things, each once, in the order in which they were chosen.</summary>
public class MultiSelector<T> : Selector<T>
    where T : class
{
    public List<T> Selecteds { get; private set; } = [];

    public bool IsAnySelected => Selecteds.Count > 0;

    public override void Select(T target)
    {
        ArgumentNullException.ThrowIfNull(target);
        // An equal one keeps its place and its older instance; the new instance is dropped.
        if (!IsSelected(target))
        {
            Selecteds.Add(target);
        }
    }

    public void Unselect(T target)
    {
        ArgumentNullException.ThrowIfNull(target);
        // The index is -1 when nothing equal is chosen, and then nothing changes.
        var index = Selecteds.FindIndex(one => one.Equals(target));
        if (index >= 0)
        {
            Selecteds.RemoveAt(index);
        }
    }

    public void UnselectAll() => Selecteds.Clear();

    public override bool IsSelected(T target) => Selecteds.Exists(one => one.Equals(target));
}
