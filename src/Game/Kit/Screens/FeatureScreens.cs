namespace Marrowby;

/// <summary>Opens the windows of other features by their names, and tells each whom it is about.</summary>
public static class FeatureScreens
{
    /// <summary>Calls a method of the window, if it has it, with what the window is about.</summary>
    public static BaseUI Present(string name, object? subject = null, string method = "Initialize")
    {
        var window = UIManager.Instance.PresentUI(name);
        window.Object.SendMessage(method, subject);
        return window;
    }
}
