/*
 * Shows the mushroom's state and passes its taps on to the action given to Setup. The touch
 * shape's Enabled flag is the state itself: Grow, Hide and Recede go through Change, which
 * switches the flag and starts the matching animation together.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Grows at the shore while there is a video to watch.</summary>
public class VideoRewardMushroom : FairStall
{
    [Authored]
    private SceneObject crystalSprite = null!;

    [Authored]
    private SceneObject normalSprite = null!;

    [Authored]
    private Animator mushroomAnimator = null!;

    private Action? onTap;

    /// <summary>It stands there and can be tapped.</summary>
    public bool Active
    {
        get => Object.GetComponent<TouchShape>()!.Enabled;
        private set => Object.GetComponent<TouchShape>()!.Enabled = value;
    }

    public void Setup(Action onTap) => this.onTap = onTap;

    public void Grow(VideoRewardModel model)
    {
        // The sprite is chosen before the growing starts, so the right kind is seen from the first
        // frame.
        crystalSprite.SetActive(model.IsCrystalMushroomType);
        normalSprite.SetActive(!model.IsCrystalMushroomType);
        Change("grow", isThere: true);
    }

    /// <summary>It is gone at once.</summary>
    public void Hide() => Change("hide", isThere: false);

    /// <summary>It shrinks away.</summary>
    public void Recede() => Change("recede", isThere: false);

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        onTap?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Active = false;
    }

    private void Change(string trigger, bool isThere)
    {
        // A trigger is sent on a real change of state. After Recede, a Hide does nothing, and the
        // shrinking isn't cut short.
        if (Active != isThere)
        {
            Active = isThere;
            mushroomAnimator.SetTrigger(trigger);
        }
    }
}
