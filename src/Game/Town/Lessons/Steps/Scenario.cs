using Marrowby;

namespace Tutorial;

/// <summary>The way through the tutorial, from where the player is.</summary>
public sealed class Scenario
{
    private readonly Data.Scenario data;
    private readonly List<Scene> scenes;
    private int currentIndex;

    public Scenario(Data.Scenario data, TutorialStates status)
    {
        this.data = data;
        scenes = data.scenes.ConvertAll(static scene => new Scene(scene));
        currentIndex = data.scenes.FindIndex(scene => scene.status == status);
    }

    /// <summary>None when there is no scene for the player's progress, or none is left.</summary>
    public Scene? CurrentScene => currentIndex >= 0 && !IsFinished ? scenes[currentIndex] : null;

    public bool IsFinished => currentIndex >= scenes.Count;

    public void NextScene() => currentIndex++;
}
