namespace Marrowby;

/// <summary>A visit of computer-run marriage candidates.</summary>
public class NpcSpouseScheduleModel(Data.NpcSpouseSchedule data)
{
    public int Id => data.id;

    public int AvatarId => data.avatarId;

    /// <summary>When they go; null before they have come.</summary>
    public GameTime? VisibleUntil => data.visibleUntil;

    /// <summary>The candidates are here.</summary>
    public bool IsVisible => data.visibleUntil is { } until && GameTime.Now <= until;
}
