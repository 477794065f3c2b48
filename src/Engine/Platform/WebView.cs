namespace Marrowby.Engine;

/// <summary>A web page within the screen. Margins are pixels from the sides of the window.</summary>
public interface IWebView : IDisposable
{
    /// <summary>What the page's scripts send.</summary>
    event Action<string>? MessageReceived;
    event Action<string>? Failed;
    event Action<string>? Loaded;

    void SetMargins(int left, int top, int right, int bottom);
    void Load(string address);
    bool IsVisible { get; set; }
}

/// <summary>Opens the page in the player's browser, once, as soon as it is to be shown, because no browser is built in.</summary>
public sealed class BrowserWebView(IBrowser browser) : IWebView
{
    public event Action<string>? MessageReceived { add { } remove { } }
    public event Action<string>? Failed;
    public event Action<string>? Loaded;

    private string? waiting;
    private bool isVisible;

    public bool IsVisible
    {
        get => isVisible;
        set
        {
            isVisible = value;
            Open();
        }
    }

    public void SetMargins(int left, int top, int right, int bottom) { }

    public void Load(string address)
    {
        waiting = address;
        Open();
    }

    private void Open()
    {
        if (!isVisible || waiting is not { } address)
        {
            return;
        }

        waiting = null;
        var isOpen = address.StartsWith("file:", StringComparison.Ordinal) ? browser.OpenOwnPage(address) : browser.Open(address);
        MainThread.Post(() => (isOpen ? Loaded : Failed)?.Invoke(address));
    }

    public void Dispose() => waiting = null;
}
