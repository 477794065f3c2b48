using Marrowby.Engine;

namespace Marrowby;

/// <summary>Hands links that open the program to those who understand them.</summary>
public sealed class URLScheme : Component
{
    /// <summary>Links of the game begin with this.</summary>
    public const string Scheme = "marrowbyfolk";

    private static URLScheme? instance;
    private Action<Uri>? callback;
    private string? handled;

    /// <summary>Makes the one receiver, which outlives all scenes.</summary>
    public static void Setup()
    {
        if (instance.IsAlive())
        {
            return;
        }

        var holder = new SceneObject(nameof(URLScheme));
        Scenes.Keep(holder);
        instance = holder.AddComponent<URLScheme>();
    }

    /// <summary>Who registers first hears first. Nothing happens without a receiver.</summary>
    public static void Register(Action<Uri> callback)
    {
        if (instance.IsAlive())
        {
            instance.callback += callback;
        }
    }

    public static void Unregister(Action<Uri> callback)
    {
        if (instance.IsAlive())
        {
            instance.callback -= callback;
        }
    }

    /// <summary>Looks for a link that opened the program and hasn't been handed on yet.</summary>
    public void OnLaunch()
    {
        if (AppLinks.Last is { Length: > 0 } link && link != handled)
        {
            handled = link;
            OpenWithURIString(link);
        }
    }

    /// <summary>A text that is no link is passed over.</summary>
    public void OpenWithURIString(string uri)
    {
        if (callback is null)
        {
            return;
        }

        if (Uri.TryCreate(uri, UriKind.Absolute, out var link))
        {
            callback(link);
        }
        else
        {
            Debug.LogWarning("The game was opened with something that is no link.");
        }
    }

    protected override void OnStarted()
    {
        AppLinks.Opened += OnOpened;
        OnLaunch();
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
        {
            OnLaunch();
        }
    }

    protected override void OnDestroyed() => AppLinks.Opened -= OnOpened;

    private void OnOpened(string link)
    {
        handled = link;
        OpenWithURIString(link);
    }
}
