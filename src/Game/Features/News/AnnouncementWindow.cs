namespace Marrowby;

/// <summary>The notices, each with a page of its own.</summary>
public class AnnouncementWindow : WindowUI
{
    private List<AnnouncementModel>? announcements;

    /// <summary>Without notices the list fetches them itself.</summary>
    public AnnouncementWindow Initialize(List<AnnouncementModel>? announcements)
    {
        this.announcements = announcements;
        return this;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        AnnouncementView.PutInto(this, AnnouncementView.DisplayFilter.None, announcements);
    }
}

/// <summary>The notices of events, opened from the board on the field.</summary>
public class EventBoardWindow : WindowUI
{
    protected override void OnStarted()
    {
        base.OnStarted();
        AnnouncementView.PutInto(this, AnnouncementView.DisplayFilter.Event, null);
    }
}
