namespace Marrowby;

/// <summary>A service that shows a video for a reward. It answers by its callbacks, later, on the main thread.</summary>
public interface IVideoRewardAd
{
    Action? OnLoad { get; set; }

    Action? OnFailToLoad { get; set; }

    Action? OnStart { get; set; }

    /// <summary>The video was watched to its end.</summary>
    Action? OnComplete { get; set; }

    Action? OnCancel { get; set; }

    /// <summary>The player is back.</summary>
    Action? OnClose { get; set; }

    void SetMediaUserID(string id);

    string? GetMediaUserID();

    void Init(string media, int spot);

    void Pause();

    void Resume();

    void Load();

    void Show();

    bool CanShow();
}
