using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the road to the server, which knows no scenes, restart the scene or return to the title after a failure.</summary>
public sealed class GameScreens : NetworkScreens
{
    /// <summary>An error stopped a scene on its way in or out: its cover stays until a scene begins anew.</summary>
    private SceneController? stranded;

    /// <summary>The title needs no new start, unless the error has left it covered.</summary>
    public override bool IsAtTitle => Scenes.Current.Name == "Title" && stranded != SceneController.Current;

    public override void AbortAll()
    {
        if (!SceneController.Current.IsAtRest)
        {
            stranded = SceneController.Current;
        }

        GameController.Instance.AbortAll();
        SceneController.Current.OnError();
    }

    public override void ReturnToTitle() => SceneController.ReturnToTitle();

    public override void LoadTitle() => Scenes.Load("Title");

    /// <summary>
    /// From a neighbour's town or another scene that can't be loaded the player goes home, because it would only fail again. A new
    /// player's first scenes are found anew by the town's load: the server may have got further than the scene that failed.
    /// </summary>
    public override void Restart()
    {
        var failed = !SceneController.Current.Loaded;
        if (failed && !SceneContext.IsHome)
        {
            SceneContext.Reset();
        }

        if (Scenes.Current.Name is "Prologue" or "AvatarCreate" || (failed && Scenes.Current.Name != "Title"))
        {
            SceneController.Current.MoveIngame();
        }
        else
        {
            SceneController.Current.Restart();
        }
    }

    protected override void UnlockInput() => SceneController.Current.UnlockInput();
}
