using SDL;

namespace Marrowby.Engine;

public interface IClipboard
{
    /// <summary>Empty when it holds something else than text.</summary>
    string Text { get; set; }
}

/// <summary>The system's clipboard; without a window one of the game's own.</summary>
public sealed class SystemClipboard : IClipboard
{
    private string own = "";

    public string Text
    {
        get => Host.Current is WindowHost ? SDL3.SDL_GetClipboardText() ?? "" : own;
        set
        {
            own = value;
            if (Host.Current is WindowHost)
            {
                SDL3.SDL_SetClipboardText(value);
            }
        }
    }
}
