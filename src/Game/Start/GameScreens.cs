using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the road to the server, which knows no scenes, restart the scene or return to the title after a failure.</summary>
public sealed class GameScreens : NetworkScreens
{
    public override bool IsAtTitle => Scenes.Current.Name == "Title";

    public override void AbortAll()
    {
        GameController.Instance.AbortAll();
        SceneController.Current.OnError();
    }

    public override void ReturnToTitle() => SceneController.ReturnToTitle();

    public override void LoadTitle() => Scenes.Load("Title");

    public override void Restart() => SceneController.Current.Restart();

    protected override void UnlockInput() => SceneController.Current.UnlockInput();
}
