using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

// A new player learns to sow and to reap. The lesson points at one field after the other, but takes them in any order.
public partial class PlowFieldFacility
{
    private static readonly Color dim = new(0.5f, 0.5f, 0.5f);

    /// <summary>The colours before the field was dimmed.</summary>
    private readonly Dictionary<SpriteRenderer, Color> colorReseter = [];

    public static bool IsTutorialStepSeed() => Game.User.TutorialState is >= TutorialStates.Seed1 and <= TutorialStates.Seed4;

    public static bool IsTutorialStepCollect() => Game.User.TutorialState is >= TutorialStates.Collect1 and <= TutorialStates.Collect4;

    /// <summary>The fields that are left to sow or to reap in the present lesson.</summary>
    public static List<PlowFieldFacility> LessonFields => IsTutorialStepSeed() || IsTutorialStepCollect()
        ? FacilityManager.Instance.FindAll<PlowFieldFacility>(static plow => plow.FacilitySlot.IsWaiting == IsTutorialStepSeed())
        : [];

    /// <summary>What a step points at: the field that it names, or another one that is left when that has been done before its turn.</summary>
    public static SceneObject? FindLessonTarget(SceneObject? named)
    {
        var left = LessonFields;
        return left.Count == 0 || left.Exists(field => field.Object == named) ? named : left[0].Object;
    }

    /// <summary>All fields but the one that the lesson is about are dimmed, and don't glitter.</summary>
    public void OnEnterTutorial(Event e)
    {
        if (!(IsTutorialStepSeed() || IsTutorialStepCollect()) || e.stepGroup.Target.GetObject() is not { } target || target == Object)
        {
            return;
        }

        foreach (var renderer in GetComponentsInChildren<SpriteRenderer>(includeInactive: true))
        {
            if (colorReseter.TryAdd(renderer, renderer.Color))
            {
                renderer.Color *= dim;
            }
        }

        LetGlitter(false);
    }

    public void OnExitTutorial(Event e)
    {
        foreach (var (renderer, color) in colorReseter)
        {
            if (renderer.IsAlive())
            {
                renderer.Color = color;
            }
        }

        colorReseter.Clear();
        LetGlitter(true);
    }

    private void LetGlitter(bool may) => GetComponentsInChildren<PlowFieldSlot>(includeInactive: true).ForEach(slot => slot.LetGlitter(may));

    /// <summary>The seeds come from above.</summary>
    protected override Indicator.Direction UtilizeDirection => Indicator.Direction.Up;
}
