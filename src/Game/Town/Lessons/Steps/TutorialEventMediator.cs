using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// Tells the components beside it when steps of the tutorial begin and end. They take it with OnEnterTutorial(Event) and
/// OnExitTutorial(Event), or not at all.
/// </summary>
public class TutorialEventMediator : Component
{
    private static readonly List<TutorialEventMediator> listeners = [];

    /// <summary>All that are active now.</summary>
    public static TutorialEventMediator[] Listeners => [.. listeners];

    public void EnterTutorial(Tutorial.Scene scene, StepGroup stepGroup) => Object.SendMessage("OnEnterTutorial", new Event(scene, stepGroup));

    public void ExitTutorial(Tutorial.Scene scene, StepGroup stepGroup) => Object.SendMessage("OnExitTutorial", new Event(scene, stepGroup));

    protected override void OnEnabled() => listeners.Add(this);

    protected override void OnDisabled() => listeners.Remove(this);
}
