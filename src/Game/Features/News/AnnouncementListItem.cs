/*
 * Cards for the list of notices, one kind plain and one with pictures. The base card keeps the
 * notice, shows its title and new mark, and hands the notice to its owner on a tap; the banner
 * card loads two pictures on top of that.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A notice in the list.</summary>
public abstract class AnnouncementListItem : Component
{
    /// <summary>
    /// 48 hours of 3,600 seconds.
    /// </summary>
    public const int NewIconDisplayLimitSeconds = 172800;

    [Authored("As high as the card.")]
    private Widget listItemAreaWidget = null!;

    [Authored("Shown for two days.")]
    private SceneObject newIcon = null!;

    [Authored]
    private Label titleLabel = null!;

    protected AnnouncementModel model = null!;

    public Action<AnnouncementModel>? onDetailButtonClicked { get; set; }

    public float ListItemHeight => listItemAreaWidget.Height;

    public virtual void Initialize(AnnouncementModel model)
    {
        this.model = model;
        // A notice whose start still lies ahead gives a negative age and counts as new.
        newIcon.SetActive((GameTime.Now - model.StartAt).TotalSeconds <= NewIconDisplayLimitSeconds);
        titleLabel.Text = model.Title;
    }

    public void OnDetailButton() => onDetailButtonClicked?.Invoke(model);
}

public class AnnouncementNoBannerListItem : AnnouncementListItem;

public class AnnouncementBannerListItem : AnnouncementListItem
{
    [Authored]
    private BannerLoader banner = null!;

    [Authored]
    private BannerLoader kingTrendBanner = null!;

    public override void Initialize(AnnouncementModel model)
    {
        // Must come first, as LoadImages reads the model that the base stores.
        base.Initialize(model);
        LoadImages();
    }

    public void LoadImages()
    {
        banner.LoadImage(model.ImagePath, enableLoadingIcon: true);
        kingTrendBanner.ShowOrHide(model.KingTrend?.KingTrendBannerForListPath);
    }
}
