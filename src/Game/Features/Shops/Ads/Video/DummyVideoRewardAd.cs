/*
 * Takes each call without effect and raises none of its callbacks, so a load started here stays
 * unanswered. Load, Show and CanShow are virtual so that LocalVideoRewardAd can replace them and
 * keep the rest.
 */
namespace Marrowby;

/// <summary>Has no video and never says so: with it no mushroom grows.</summary>
public class DummyVideoRewardAd : IVideoRewardAd
{
    public Action? OnLoad { get; set; }

    public Action? OnFailToLoad { get; set; }

    public Action? OnStart { get; set; }

    public Action? OnComplete { get; set; }

    public Action? OnCancel { get; set; }

    public Action? OnClose { get; set; }

    public void SetMediaUserID(string id) { }

    public string? GetMediaUserID() => null;

    public void Init(string media, int spot) { }

    public void Pause() { }

    public void Resume() { }

    public virtual void Load() { }

    public virtual void Show() { }

    public virtual bool CanShow() => false;
}
