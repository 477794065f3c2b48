using Marrowby.Engine;

namespace Marrowby;

/// <summary>The receiver chooses a ring within half a minute, because the sender waits.</summary>
public class LocationAvatarSelectRingWindow : SelectRingWindowBase
{
    [Authored]
    private Label remainTimeLabel = null!;

    private IDisposable? countdown;

    public Action? onCancel { get; set; }

    public override void Initialize(int crystal)
    {
        base.Initialize(crystal);
        countdown = LocationWaitPanel.CountDown(remainTimeLabel, OnCancelButton).AddTo(this);
    }

    /// <summary>The time no longer counts.</summary>
    public void StopCountdown() => countdown?.Dispose();

    public void OnCancelButton()
    {
        StopCountdown();
        onCancel?.Invoke();
        Close();
    }

    public override bool OnEscapeKeyPress(bool animation)
    {
        if (!IsAnimating)
        {
            OnCancelButton();
        }

        return true;
    }
}

/// <summary>The sender's own one hesitates, until the receiver has chosen a ring.</summary>
public class LocationAvatarSelectHesitantWaitWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    public void Initialize(AvatarModel avatar)
    {
        avatarView.Load(avatar);
        (avatarView.Flip, avatarView.AnimationRequest) = (true, Courtship.Hate);
    }
}

/// <summary>The ticket that a first wedding with a family nearby brings.</summary>
public class LocationAvatarSelectTicketPanel : WindowUI;
