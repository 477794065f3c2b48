using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The first thing that a new player sees.</summary>
public class PrologueController : SceneController
{
    [Authored("The pictures.")]
    private SceneObject animationObj = null!;

    [Authored("Takes the taps.")]
    private SceneObject nextObj = null!;

    [Authored]
    private PrologueView currentPrologue = null!;

    public void ShowPrologue()
    {
        nextObj.SetActive(true);
        animationObj.SetActive(true);
        currentPrologue.Object.SetActive(true);
        currentPrologue.OnFinish = PrologueFinish;
    }

    /// <summary>Tells the server that the player has seen the story, and goes on when it has answered.</summary>
    public void PrologueFinish()
    {
        TutorialManager.Instance.CompleteOneStep();
        TutorialModel.NextState().AddTo(this).Done(_ => MoveScene("AvatarCreate"));
    }

    /// <summary>Forgets what this device has kept of an earlier town, because a new one begins.</summary>
    protected override IEnumerator LoadSceneRoutine()
    {
        yield return null;
        LocalStorage.Clear();
        new LayoutLocalDataController().Remove();
        BgmManager.Instance.Play("RYOUKA", true);
    }

    protected override void OnSceneLoaded()
    {
        LocalNotificationManager.CancelAllNotification();
        ShowPrologue();
    }

    protected override void OnEscapeKeyPress() => ApplicationExit.ConfirmExit();
}
