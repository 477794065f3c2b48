using Marrowby.Engine;

namespace Marrowby;

/// <summary>Moves a button by its animator while it is pressed, and once for each click.</summary>
public class UIButtonAnimation : Component, IPressHandler, IClickHandler
{
    private const string pressFlag = "pressing";
    private const string clickTrigger = "click";

    private Animator? animator;

    public void OnClick()
    {
        if (Object.IsActiveSelf)
        {
            animator?.SetTrigger(clickTrigger);
        }
    }

    public void OnPress(bool isPressed) => animator?.SetBool(pressFlag, isPressed);

    protected override void OnCreated() => animator = Object.GetComponent<Animator>();

    protected override void OnApplicationPause(bool paused)
    {
        // The finger may have been lifted while the application slept.
        if (!paused)
        {
            animator?.SetBool(pressFlag, false);
        }
    }
}
