using Marrowby;

namespace Tutorial.Data;

/// <summary>What happens while the player's progress has one value.</summary>
public sealed class Scene
{
    public string title = "";
    public TutorialStates status;
    public List<Step> steps = [];

    public static TutorialStates ParseTutorialStates(string text) => Cells.ParseEnum<TutorialStates>(text);
}
