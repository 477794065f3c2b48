namespace Marrowby;

/// <summary>Opens the windows of other features by their names, and tells each whom it is about.</summary>
public static class FeatureScreens
{
    /// <summary>Calls the window's "Initialize", if it has one, with what it is about.</summary>
    public static BaseUI Present(string name, object? subject = null)
    {
        var window = UIManager.Instance.PresentUI(name);
        window.Object.SendMessage("Initialize", subject);
        return window;
    }
}
