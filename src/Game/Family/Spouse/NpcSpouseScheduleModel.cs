namespace Marrowby;

/// <summary>A visit of computer-run marriage candidates.</summary>
public class NpcSpouseScheduleModel(Data.NpcSpouseSchedule data)
{
    public int Id => data.id;

    public int AvatarId => data.avatarId;
}
