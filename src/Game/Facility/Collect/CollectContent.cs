using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tool that the player draws out of its tooltip and over the field.</summary>
public class CollectContent : DragItem
{
    [Authored("Holds the recognizer of the drag over the field; it only runs while the tool is carried.")]
    private SceneObject recognizer = null!;

    private System.Numerics.Vector3 startLocalPos;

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

    public Panel? parentMainPanel { get; set; }

    public void OnFingerGestureDrag(DragGesture gesture)
    {
        switch (gesture.Phase)
        {
            case GesturePhase.Started:
                OnFieldDrop?.Invoke();
                break;
            case GesturePhase.Updated when gesture.Selection is { } selection:
                OnSelection(selection);
                break;
            case GesturePhase.Updated:
                OnUnSelect?.Invoke();
                break;
        }
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        base.Lift();
        recognizer.SetActive(true);
        OnContentDragStart?.Invoke();
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        recognizer.SetActive(false);
        if (parentMainPanel is not { } panel || !panel.Object.IsActive || surface?.GetComponentInParent<Panel>() != panel)
        {
            OnRelease?.Invoke();
            return;
        }

        Object.LocalPosition = startLocalPos;
        OnContentDragReset?.Invoke();
    }

    private void OnSelection(SceneObject selection)
    {
        if (OnSelect?.Invoke(selection) == false)
        {
            OnRelease?.Invoke();
        }
    }
}
