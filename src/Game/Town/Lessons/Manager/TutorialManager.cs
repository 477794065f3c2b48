using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// Leads a new player through the first steps. It tells all listeners which step begins; the one that the step is about lets the player do
/// it, and says when it is done. Outlives all scenes.
/// </summary>
public partial class TutorialManager : SingletonBehaviour<TutorialManager>
{
    /// <summary>What the player has done is seen before the butler speaks of it.</summary>
    private const float outcomeSeconds = 1;

    /// <summary>So long at most it waits for somebody on the way to work, who is to be seen at it.</summary>
    private const float mostSecondsToWork = 4;

    [Authored("What is said and done.")]
    private TutorialData data = null!;

    private UserModel? user;
    private Scenario? scenario;

    /// <summary>The camera has been led to a target since the town was loaded.</summary>
    private bool focused;

    /// <summary>The player is still in the first lessons.</summary>
    public static bool InTutorial => Exist && Instance.user?.InTutorial == true;

    public Tutorial.Scene? CurrentScene => scenario?.CurrentScene;

    public StepGroup? CurrentStepGroup => CurrentScene?.CurrentStepGroup;

    /// <summary>The event tag of the present step; empty outside the lessons.</summary>
    public static string EventTag => InTutorial ? Instance.CurrentStepGroup?.EventTag ?? "" : "";

    /// <summary>The player has something to see, which the next words must not cover: a celebration, or the first goods on their way.</summary>
    private static bool IsSomethingPlaying => (SequenceManager.Exist && !SequenceManager.Instance.Empty) || Scenes.FindFirst<Truck>() is { IsSettingOff: true };

    private static bool IsWorkerComing => AvatarManager.Exist && AvatarManager.Avatars.Controllers.Exists(static avatar => avatar.IsComingToWork);

    /// <summary>Begins with the first step of the player's progress. Once for each load of a town.</summary>
    public void Initialize(UserModel user)
    {
        this.user = user;
        scenario = new Scenario(data.scenario, user.TutorialState);
        focused = false;
        InitializeSupplemental(user);
        if (!user.InTutorial)
        {
            ClearTutorialAssetDB();
        }
    }

    /// <summary>The scene that the player's progress belongs to.</summary>
    public string GetTutorialSceneName() => user?.TutorialState switch
    {
        TutorialStates.Prologue => "Prologue",
        TutorialStates.AvatarCreate => "AvatarCreate",
        _ => "Ingame",
    };

    /// <summary>Leads the camera to what the step is about, then begins it. Celebrations come first.</summary>
    public void EnterTutorialStep()
    {
        if (!InTutorial || CurrentStepGroup is not { } group)
        {
            return;
        }

        if (IsSomethingPlaying)
        {
            StartRoutine(EnterLater(0));
            return;
        }

        Debug.Log($"<color=yellow>Tutorial Step Start</color> - [Scene]<color=cyan>{CurrentScene!.Title}</color> [Step]<color=cyan>{group.Topic}</color>");
        FixAvatarAge();
        if (!group.IsIngameRequired || (focused && !group.CameraFocusForce))
        {
            BeginTutorialStep(group);
            return;
        }

        if (group.Target.GetObject() is not { } target)
        {
            Debug.LogError($"The town has nothing that the step '{group.Topic}' could point at.");
            BeginTutorialStep(group);
            return;
        }

        FocusOn(group, target, () => BeginTutorialStep(group));
        focused = true;
    }

    /// <summary>The player has done what the present step asked for.</summary>
    public void CompleteOneStep()
    {
        if (!InTutorial || CurrentStepGroup is not { } group)
        {
            return;
        }

        var scene = CurrentScene!;
        Debug.Log($"<color=yellow>Tutorial Step Complete</color> - [Scene]<color=cyan>{scene.Title}</color> [Step]<color=cyan>{group.Topic}</color>");
        LockAllFieldObject();
        IndicatorFactory.RemoveAll();
        group.HideFieldButler();
        group.Target.Cleanup();
        foreach (var listener in TutorialEventMediator.Listeners)
        {
            listener.ExitTutorial(scene, group);
        }

        NextStep(scene, group);
    }

    /// <summary>A town that is loaded meanwhile enters the step itself.</summary>
    private IEnumerator EnterLater(float seconds)
    {
        var scene = SceneController.Current;
        yield return new WaitForSeconds(seconds);
        if (IsWorkerComing)
        {
            for (var latest = FrameClock.Time + mostSecondsToWork; IsWorkerComing && FrameClock.Time < latest;)
            {
                yield return null;
            }

            yield return new WaitForSeconds(outcomeSeconds);
        }

        while (IsSomethingPlaying)
        {
            yield return null;
        }

        if (SceneController.Current == scene)
        {
            EnterTutorialStep();
        }
    }

    /// <summary>The player can't touch anything on the way.</summary>
    private static void FocusOn(StepGroup group, SceneObject target, Action arrived)
    {
        SceneController.Current.LockInput();
        var follow = new FollowCamera.Target(target, new Vector3(group.CameraOffset, 0));
        if (group.CameraFixZoom)
        {
            IngameCamera.Instance.ToFollowCamera(follow, group.CameraFixZoomSize, arrived);
        }
        else
        {
            IngameCamera.Instance.ToFollowCamera(follow, arrived);
        }
    }

    private void BeginTutorialStep(StepGroup group)
    {
        var target = group.Target.GetObject();
        LockAllFieldObject(group.IsUnlockTarget ? target : null);
        if (group.IsShowPopup)
        {
            group.ShowPopup();
        }

        if (group.IsIngameRequired)
        {
            SceneController.Current.UnlockInput();
            IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
            if (group.IsShowIndicator && target is not null)
            {
                IndicatorFactory.GenerateForField(target, Indicator.Direction.Down, group.LabelType);
            }

            if (group.IsShowFieldButler)
            {
                group.ShowFieldButler();
            }

            if (target is not null)
            {
                StartRoutine(KeepInSight(group, target));
            }
        }

        foreach (var listener in TutorialEventMediator.Listeners)
        {
            listener.EnterTutorial(CurrentScene!, group);
        }
    }

    /// <summary>Goes on at once, or when the town begins anew, as the last step says.</summary>
    private void NextStep(Tutorial.Scene scene, StepGroup completed)
    {
        scene.NextStepGroup();
        if (scene.IsFinished)
        {
            NextScene();
            if (scenario!.IsFinished)
            {
                OnAllTutorialCompleted();
                return;
            }
        }

        if (!completed.IsNextOnComplete)
        {
            return;
        }

        if (completed.IsIngameRequired && CurrentStepGroup is { IsShowPopup: true })
        {
            StartRoutine(EnterLater(outcomeSeconds));
        }
        else
        {
            EnterTutorialStep();
        }
    }

    private void NextScene()
    {
        scenario!.NextScene();
        user!.TutorialCompleteOne();
    }

    /// <summary>Slides and animations of the tutorial aren't needed any more.</summary>
    private static void ClearTutorialAssetDB()
    {
        if (SharedDB.Contains<TutorialAssetDB>())
        {
            SharedDB.Find<TutorialAssetDB>()!.ClearDB();
            SharedDB.Remove<TutorialAssetDB>();
        }
    }
}
