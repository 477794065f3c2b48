using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tool that the player draws out of its tooltip and over the field.</summary>
public class CollectContent : FieldDragItem
{
    public Action? OnFieldDrop { get; set; }

    /// <summary>The tool was let go away from its tooltip, or what it reached refused it.</summary>
    public Action? OnRelease { get; set; }

    /// <summary>Asked for whatever lies under the finger, every frame; false ends the drag.</summary>
    public Func<SceneObject, bool>? OnSelect { get; set; }

    /// <summary>Nothing lies under the finger.</summary>
    public Action? OnUnSelect { get; set; }

    public Action? OnContentDragStart { get; set; }

    /// <summary>The tool was put back.</summary>
    public Action? OnContentDragReset { get; set; }

    protected override void OnFieldReached() => OnFieldDrop?.Invoke();

    protected override void OnSelection(SceneObject? selection)
    {
        if (selection is null)
        {
            OnUnSelect?.Invoke();
        }
        else if (OnSelect?.Invoke(selection) == false)
        {
            OnRelease?.Invoke();
        }
    }

    protected override void OnLetGo() => OnRelease?.Invoke();

    protected override void OnPutBack() => OnContentDragReset?.Invoke();

    protected override void Lift()
    {
        base.Lift();
        OnContentDragStart?.Invoke();
    }
}
