using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A few words about a thing, beside the icon on which the finger rests. They follow their place, so that they stay with the
/// icon while its list scrolls.
/// </summary>
public abstract class DetailUI<T> : BaseUI
{
    private SceneObject? target;
    private Vector3 offset;

    public void Initialize(T mst, SceneObject target, Vector3 offset)
    {
        this.target = target;
        this.offset = offset;
        UpdateView(mst);
        ApplyPosition();
    }

    protected abstract void UpdateView(T mst);

    protected override void OnLateUpdate() => ApplyPosition();

    private void ApplyPosition()
    {
        if (target.IsAlive())
        {
            Object.Position = target.Position;
            Object.LocalPosition += offset;
            WindowEdge.KeepInside(this);
        }
    }
}
