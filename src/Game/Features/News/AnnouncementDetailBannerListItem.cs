/*
 * Loads one banner's picture and passes press and release on to its owner, which can hold its
 * slide show while a finger is down.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A banner among several that are leafed through.</summary>
public class AnnouncementDetailBannerListItem : Component, IPressHandler
{
    [Authored]
    private BannerLoader banner = null!;

    public Action? onPressed { get; set; }

    public Action? onReleased { get; set; }

    public void Initialize(string path) => banner.LoadImage(path, enableLoadingIcon: true);

    public void OnPress(bool isPressed) => (isPressed ? onPressed : onReleased)?.Invoke();
}
