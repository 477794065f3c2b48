/*
 * Turns the step records of one scene into groups once, on construction, and then walks through
 * them with an index that only moves forward. TutorialManager begins CurrentStepGroup, calls
 * NextStepGroup when it is completed, and goes on to the next scene once IsFinished holds. A scene
 * without steps is finished from the start.
 */
using Marrowby;

namespace Tutorial;

/// <summary>The steps of one progress value, in groups that begin and end together.</summary>
public sealed class Scene
{
    private readonly Data.Scene data;
    private readonly List<StepGroup> stepGroups;
    private int currentIndex;

    public Scene(Data.Scene data)
    {
        this.data = data;
        stepGroups = FormStepGroup(data.steps);
    }

    public string Title => data.title;

    public TutorialStates Status => data.status;

    /// <summary>None when all are done.</summary>
    public StepGroup? CurrentStepGroup => IsFinished ? null : stepGroups[currentIndex];

    public bool IsFinished => currentIndex >= stepGroups.Count;

    /// <summary>What the butler says in a row is one window.</summary>
    public static bool IsSameGroup(Step step1, Step step2) =>
        step1.IsShowPopup && step2.IsShowPopup && step1.Popup.type == Popup.Type.Butler && step2.Popup.type == Popup.Type.Butler;

    public void NextStepGroup() => currentIndex++;

    private static List<StepGroup> FormStepGroup(List<Data.Step> steps)
    {
        var groups = new List<StepGroup>();
        var pending = new List<Step>();
        foreach (var record in steps)
        {
            var step = new Step(record);
            // Only neighbours are compared: butler, butler, slides, butler gives three groups.
            if (pending.Count > 0 && !IsSameGroup(pending[^1], step))
            {
                groups.Add(new StepGroup(pending));
                // StepGroup has copied the list, so it can be emptied and filled again.
                pending.Clear();
            }

            pending.Add(step);
        }

        if (pending.Count > 0)
        {
            groups.Add(new StepGroup(pending));
        }

        return groups;
    }
}
