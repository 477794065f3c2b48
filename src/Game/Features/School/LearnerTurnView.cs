using Marrowby.Engine;

namespace Marrowby;

/// <summary>One of those who learn, large, with arrows to the others.</summary>
public class LearnerTurnView : AvatarSwitchBase
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private LearnerMarks marks = null!;

    /// <summary>Called when an avatar is shown: the first one, or another after an arrow.</summary>
    public Action? OnShown { get; set; }

    public AvatarModel Avatar => avatar;

    public LearnerMarks Marks => marks;

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        nameView.Initialize(avatar);
        OnShown?.Invoke();
    }
}
