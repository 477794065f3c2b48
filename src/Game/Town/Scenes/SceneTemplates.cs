using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Builds scenes from templates: "Title" from the template "TitleScene", whose children become the root objects of the scene,
/// and wake one after the other: the interface with its camera first, then the components that show something in it.
/// </summary>
public sealed class SceneTemplates : ISceneSource
{
    public Task Prepare(string scene, IProgress<float> progress) => Task.CompletedTask;

    public void Build(string scene)
    {
        var root = ShippedContent.Templates.Create(scene + "Scene");
        root.DetachChildren();
        root.DestroyNow();
    }
}
