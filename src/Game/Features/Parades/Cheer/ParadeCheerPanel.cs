/*
 * Links the hand's gestures to cheers and to the point counter. Initialize gives the hand four
 * callbacks; a drag over a member calls Cheer, a touch calls BonusCheer, and both pass the points
 * to BlowCheerPointIcon, which sends an icon to the counter and adds them. IsClosable holds only
 * while the counter is hidden.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lies over the town while the player cheers.</summary>
public class ParadeCheerPanel : BaseUI
{
    [Authored]
    private ParadeCheerHand hand = null!;

    [Authored]
    private ParadeCheerPointStack pointStack = null!;

    [Authored("Draws the eye to the hand until it is picked up.")]
    private SceneObject background = null!;

    [Authored("What to do.")]
    private SceneObject infoLabel = null!;

    public void Initialize()
    {
        hand.Initialize(OnDragStart, OnDrag, OnDragRelease, OnTouchDown);
        pointStack.Initialize(0);
    }

    public bool IsClosable() => pointStack.IsClosable();

    public override void Close(bool animation)
    {
        hand.Stop();
        base.Close(animation);
    }

    private void OnDragStart()
    {
        background.SetActive(false);
        infoLabel.SetActive(false);
    }

    private void OnDragRelease() => infoLabel.Alive()?.SetActive(true);

    private void OnDrag(ParadeCheerController controller) => BlowCheerPointIcon(controller, controller.Cheer(), bonus: false);

    private void OnTouchDown(ParadeCheerController controller) => BlowCheerPointIcon(controller, controller.BonusCheer(), bonus: true);

    private void BlowCheerPointIcon(ParadeCheerController controller, int point, bool bonus)
    {
        // Cheer and BonusCheer answer 0 when the member can't be cheered just now, which a single
        // drag can meet many times; then neither icon nor counter moves.
        if (point <= 0)
        {
            return;
        }

        // Comes before the icon, which flies to the counter's object, and puts off its hiding.
        pointStack.Show();
        var start = IconLauncher.WorldToUIPoint(controller.Object);
        if (bonus)
        {
            IconLauncher.Instance.CreateHomingParadeBonusCheerPointIcon(start, pointStack.Object, point);
        }
        else
        {
            IconLauncher.Instance.CreateHomingParadeCheerPointIcon(start, pointStack.Object, point);
        }

        pointStack.AddPoint(point);
    }
}
