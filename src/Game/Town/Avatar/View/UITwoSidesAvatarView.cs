/*
 * Adds a second figure, seen from behind, to the one that the base class keeps in Control. Looks,
 * direction and animation are passed on to both, so that they stay one person. The back figure
 * belongs to this class, which destroys it when the view is set up anew or its control is removed.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar from the front and from behind at once.</summary>
public class UITwoSidesAvatarView : AbstractAvatarView
{
    [Authored("Where the figure stands that is seen from the front.")]
    private SceneObject front = null!;

    [Authored("Where the one stands that is seen from behind.")]
    private SceneObject back = null!;

    private WidgetAvatarBase? backFigure;

    protected override float LoadingIconPosY => 40;

    /// <summary>Lets the figure stay while its new looks are fetched.</summary>
    /// <param name="onChanged">The new looks are seen.</param>
    public void ChangeLooks(AvatarModel avatar, Action? onChanged = null)
    {
        // With no figure to keep, a full Load is needed, and onChanged waits for the front figure
        // to be ready.
        if (Control is not { } figure)
        {
            Load(avatar);
            if (onChanged is not null)
            {
                Control!.OnReady(onChanged);
            }

            return;
        }

        Avatar = avatar;
        // Only the front figure reports onChanged; the back one fetches its looks on its own.
        figure.ChangeLooks(avatar, onChanged);
        backFigure?.ChangeLooks(avatar);
    }

    protected override void SetupView()
    {
        Control!.Object.LocalPosition = front.LocalPosition;
        backFigure.Alive()?.Object.Destroy();
        backFigure = GenerateWidgetControl(Avatar!, "AvatarBack");
        backFigure.Object.LocalPosition = back.LocalPosition;
        backFigure.SetDirection(isFront: false, isLeft: true);
        // A new figure starts idle, so it takes over the movement that the front one has.
        backFigure.ChangeAnimation(Control.AnimationRequest);
    }

    /// <summary>
    /// Both get the same isLeft, yet are mirrored oppositely: unflipped, the back drawing is
    /// mirrored and the front one isn't.
    /// </summary>
    protected override void SetFlip(bool isFlip)
    {
        Control?.SetDirection(true, !isFlip);
        backFigure?.SetDirection(false, !isFlip);
    }

    protected override void SetAnimation(AnimationRequest animRequest)
    {
        base.SetAnimation(animRequest);
        backFigure.Alive()?.ChangeAnimation(animRequest);
    }

    protected override void RemoveControl()
    {
        base.RemoveControl();
        backFigure.Alive()?.Object.Destroy();
        backFigure = null;
    }
}
