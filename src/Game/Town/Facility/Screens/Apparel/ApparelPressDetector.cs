using Marrowby.Engine;

namespace Marrowby;

/// <summary>The ground of a screen, which tells of presses beside its cells.</summary>
public class ApparelPressDetector : Component, IPressHandler
{
    public Action<ApparelPressDetector, bool>? onPressed;

    public void OnPress(bool isPressed) => onPressed?.Invoke(this, isPressed);
}
