using Marrowby.Engine;

namespace Marrowby;

/// <summary>The ground of a screen, which tells of presses beside its cells.</summary>
public class ApparelPressDetector : Component, IPressHandler
{
    public Action<ApparelPressDetector, bool>? onPressed;

    /// <summary>The ground of a list, which takes the presses between its cells and after the last one.</summary>
    public static ApparelPressDetector Below(ScrollView list) => list.Object.Parent!.NeedComponent<ApparelPressDetector>();

    public void OnPress(bool isPressed) => onPressed?.Invoke(this, isPressed);
}
