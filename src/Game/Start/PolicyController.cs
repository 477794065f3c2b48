namespace Marrowby;

/// <summary>The player reads the terms and agrees to them; then the game goes on.</summary>
public class PolicyController : SceneController
{
    protected override void OnSceneLoaded() => UIManager.Instance.PresentUI<TOSWindow>().OnDisappeared = OnAgreeTOS;

    protected override void OnEscapeKeyPress() => ApplicationExit.ConfirmExit();

    /// <summary>Tells the server and goes on. The window only closes when the player agrees.</summary>
    private void OnAgreeTOS() => Game.User.AgreeToTerms().WithLock(UIManager.LockType.Transparent, true).Done(
        _ => MoveScene(TutorialManager.InTutorial ? TutorialManager.Instance.GetTutorialSceneName() : "Ingame"));
}
