using Marrowby.Engine;

namespace Marrowby;

/// <summary>A link waits until the player is free in the own town. While the sign is held, a balloon says so.</summary>
public class URLProposeButton : Component
{
    [Authored]
    private SceneObject balloon = null!;

    public void OnPointerDown() => balloon.SetActive(true);

    public void OnPointerUp() => balloon.SetActive(false);

    public void OnPointerExit() => OnPointerUp();

    protected override void OnStarted() => OnPointerUp();
}
