using Marrowby;

namespace Tutorial.Data;

/// <summary>The whole first-run tutorial, as it was written.</summary>
public sealed class Scenario
{
    /// <summary>In the order in which their states occur first.</summary>
    public List<Scene> scenes = [];

    public Scene GetOrCreateScene(TutorialStates status)
    {
        var scene = scenes.Find(known => known.status == status);
        if (scene is null)
        {
            scenes.Add(scene = new Scene { title = status.ToString(), status = status });
        }

        return scene;
    }
}
