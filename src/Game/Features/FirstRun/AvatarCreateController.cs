using System.Collections;

namespace Marrowby;

/// <summary>A new player chooses a name and the head of the family.</summary>
public class AvatarCreateController : SceneController
{
    /// <summary>None in other scenes.</summary>
    public static AvatarCreateController? Instance => Current as AvatarCreateController;

    /// <summary>The name that the server has accepted.</summary>
    public string userName { get; set; } = "";

    public void OnAvatarCreateEnd()
    {
        TutorialManager.Instance.CompleteOneStep();
        MoveIngame();
    }

    protected override IEnumerator LoadSceneRoutine()
    {
        yield return null;
        BgmManager.Instance.Play("RYOUKA", true);
    }

    protected override void OnSceneLoaded() => UIManager.Instance.GenerateUI<AvatarCreateWindow>("AvatarCreate_Base").Open();

    protected override void OnEscapeKeyPress() => ApplicationExit.ConfirmExit();
}
