/*
 * Gives the network code its screens: error messages, a busy lock during retries, and the ways
 * back to the title or into the current scene. It keeps no state and passes each request to the
 * current scene or the UI manager.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Shows the troubles of the network, and leads back into the game.</summary>
public sealed class GameScreens : INetworkScreens
{
    public bool IsAtTitle => Scenes.Current.Name == "Title";

    public string TextOf(string key) => Localization.Get(key);

    public void AbortAll()
    {
        GameController.Instance.AbortAll();
        SceneController.Current.OnError();
    }

    public IDisposable ShowError(string window, string message, string detail, int errorCode, Action onDisappear)
    {
        // Locks left from the failed request would keep the player from answering the window.
        SceneController.Current.UnlockInput();
        UIManager.Instance.Unlock();
        var error = ConfirmWindow.GenerateOK(message);
        error.OnDisappeared = onDisappear;
        return Disposable.Empty;
    }

    public IDisposable ShowRetry(Action onDestroy)
    {
        UIManager.Instance.Lock(UIManager.LockType.Icon);
        // The lock lasts until the caller disposes of this handle.
        return Disposable.Create(() => UIManager.Instance.Unlock());
    }

    public void ReturnToTitle() => SceneController.ReturnToTitle();

    public void Restart() => SceneController.Current.Restart();
}
