using Marrowby.Engine;

namespace Marrowby;

/// <summary>Draws its renderer, and those of its direct children, above the whole interface.</summary>
public class RenderFrontThanWidgets : Component
{
    [Authored("Render queue; screens stay below 4000.")]
    private int _RenderQueue = 4000;

    protected override void OnStarted()
    {
        Raise(Object);
        foreach (var child in Object.Children)
        {
            Raise(child);
        }
    }

    private void Raise(SceneObject node)
    {
        if (node.GetComponent<Renderer>() is { } renderer)
        {
            renderer.Material.RenderQueue = _RenderQueue;
        }
    }
}
