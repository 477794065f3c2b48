namespace Marrowby;

/// <summary>What the network needs of the game's scenes and windows to tell the player about trouble.</summary>
public interface INetworkScreens
{
    /// <summary>The present scene is the title, where nothing is left to restart.</summary>
    bool IsAtTitle { get; }

    /// <summary>The text of a key in the player's language.</summary>
    string TextOf(string key);

    /// <summary>Stops all running work, the present scene's too, and resets the network.</summary>
    void AbortAll();

    /// <summary>
    /// Unlocks the screen and opens the window of that name ("ErrorWindow", "ReturnToTitleWindow", "UpgradeWindow",
    /// "MaintenanceWindow"). Calls back when it has disappeared. What is returned closes it.
    /// </summary>
    IDisposable ShowError(string window, string message, string detail, int errorCode, Action onDisappear);

    /// <summary>
    /// Opens "RetryWindow", which tells that the server can't be reached and is being asked again. Calls back when the
    /// window is gone, for whatever reason. What is returned closes it.
    /// </summary>
    IDisposable ShowRetry(Action onDestroy);

    void ReturnToTitle();

    /// <summary>Loads the title at once, whatever state the present scene is in.</summary>
    void LoadTitle();

    /// <summary>Loads the present scene anew.</summary>
    void Restart();
}
