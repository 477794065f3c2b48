using Marrowby.Engine;

namespace Marrowby;

/// <summary>Moves a thing that can be dragged by its animator while it is held.</summary>
public class UIDragDropAnimation : Component, IPressHandler
{
    private const string pressFlag = "pressing";

    private Animator? animator;

    public void OnPress(bool isPressed) => animator?.SetBool(pressFlag, isPressed);

    /// <summary>Lets it look free though the finger is still down.</summary>
    public void ForceReleaseAnimation() => OnPress(false);

    protected override void OnCreated() => animator = Object.GetComponent<Animator>();
}
