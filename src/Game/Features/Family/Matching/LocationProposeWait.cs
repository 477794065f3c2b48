using Marrowby.Engine;

namespace Marrowby;

/// <summary>The line that says that the other player is waited for.</summary>
public class LocationProposeWait : Component
{
    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored]
    private Label label = null!;

    protected override void OnStarted()
    {
        label.Text = Localization.Get("LocationWaitPanel.Matching");
        LoadingIcon.InstantiateTo(loadingIconPos, type: LoadingIcon.Type.Gray);
    }
}
