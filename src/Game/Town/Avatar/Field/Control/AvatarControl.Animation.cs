using System.Numerics;

namespace Marrowby;

// How the avatar moves: the actions always ask for the same movements, and a set decides what they look like.
public partial class AvatarControl
{
    /// <summary>
    /// Moves as another set of movements tells. Its name also marks the errand: "Construct", "Voyage", "Shopping". A name
    /// that doesn't exist changes nothing.
    /// </summary>
    public void OverrideAnimation(string name)
    {
        if (AvatarAnimationDB.Find(name) is not { } found)
        {
            return;
        }

        OverrideAnimationName = LastOverrideAnimationName = found.Name;
        animControl.ChangeAnimatorController(found);
    }

    /// <summary>Moves as one decoration wants it, and stays marked as before.</summary>
    public void OverrideAnimation(DynamicAvatarAnimation animation) => animControl.ChangeAnimatorController(animation);

    public void ResetAnimator()
    {
        OverrideAnimationName = null;
        animControl.ResetAnimator();
    }

    /// <summary>Undoes what animations have done to the figure's turn and size.</summary>
    public void CleaningTransform()
    {
        Object.LocalRotation = 0;
        Scale = Vector2.One;
        DirectionUpdate(force: true);
    }
}
