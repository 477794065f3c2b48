using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sits on the button that plays, and tells how it is touched.</summary>
public class RouletteButtonDetector : Component, IPressHandler, IClickHandler
{
    public Action? onClick { get; set; }

    public Action<bool>? onPress { get; set; }

    public void OnClick() => onClick?.Invoke();

    public void OnPress(bool isPressed) => onPress?.Invoke(isPressed);

    /// <summary>A release while the window is away is never heard.</summary>
    protected override void OnApplicationPause(bool paused) => onPress?.Invoke(false);
}
