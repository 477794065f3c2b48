namespace Marrowby;

/// <summary>One figure, which looks to the left unless it is turned round.</summary>
public class UIAvatarView : AbstractAvatarView
{
    protected override void SetFlip(bool isFlip) => Control?.SetDirection(Control.IsFront, !isFlip);
}
