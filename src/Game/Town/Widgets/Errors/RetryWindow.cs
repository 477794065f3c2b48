using Marrowby.Engine;

namespace Marrowby;

/// <summary>Stands while the server can't be reached and is being asked again. It closes by itself.</summary>
public class RetryWindow : WindowUI
{
    [Authored("The butler at the telephone.")]
    private UIAvatarView uiButlerAvarar = null!;

    [Authored]
    private Label messageLabel = null!;

    public void Initialize()
    {
        uiButlerAvarar.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        uiButlerAvarar.AnimationRequest = AnimationRequest.Avatar.Idle("RetryConnectionButler");
        messageLabel.Text = Localization.Get("RetryWindow.Timeout");
    }
}
