/*
 * Gives a read-only view of a notice's full text, links and banners, taken from the wrapped data
 * at each access.
 */
using Data;

namespace Marrowby;

/// <summary>What a notice says in full.</summary>
public class AnnouncementDetailModel(AnnouncementDetail data) : BaseModel
{
    public string Description => data.description;

    public string HtmlLink => data.htmlLink;

    public AnnouncementCameraTarget CameraTarget => data.cameraTarget;

    public string EventUrl => data.eventUrl;

    /// <summary>The addresses of its banners, in order.</summary>
    public string[] ImagePaths => Array.ConvertAll(data.imagePaths ?? [], static path => AssetConfig.BaseUrl + "/" + path);

    public bool IsAttachedLink => !string.IsNullOrEmpty(HtmlLink);

    public bool IsAttachedEventLink => !string.IsNullOrEmpty(EventUrl);

    /// <summary>
    /// ImagePaths builds a new array for each call. A missing list counts as empty, which gives
    /// false here.
    /// </summary>
    public bool IsAttachedLeastOneImage => ImagePaths.Length > 0;
}
