using R3;

namespace Marrowby;

/// <summary>Which notices the player wants.</summary>
public partial class NotificationModel
{
    // Numbers under which notices are announced. Two with one number replace each other.
    public const int ParadeNotificationID = 2000;
    public const int CropsNotificationID = 7000;
    public const int HarborNotificationID = 10000;
    public const int MineNotificationID = 11000;
    public const int MountainNotificationID = 12000;
    public const int SeaNotificationID = 13000;
    public const int PrincessOrderNotificationID = 10 * -range;

    // The avatar's id is added; school and birth have that id alone.
    public const int ExamEndNotificationID = 5000;
    public const int GraduateNotificationID = 6000;

    // The id of something else is added. Each kind has a range below zero to itself, which no id leaves.
    public const int NurseryNotificationID = -range;
    public const int TutorNotificationID = 2 * -range;
    public const int TreeFacilityNotificationID = 3 * -range;
    public const int ManufacturerNotificationID = 4 * -range;
    public const int EggNotificationID = 5 * -range;
    public const int MilkNotificationID = 6 * -range;
    public const int WoolNotificationID = 7 * -range;
    public const int ConstructionNotificationID = 8 * -range;
    public const int CartNotificationID = 9 * -range;
    public const int VoyageNotificationID = 11 * -range;
    public const int VoyageEventNotificationID = 12 * -range;

    private const int range = 100_000_000;

    private readonly Dictionary<Type, Data.NotificationParam> typeDict;
    private Data.Notification data;

    public NotificationModel(Data.Notification data)
    {
        this.data = data;
        typeDict = MakeTable();
    }

    /// <summary>A copy to try choices on.</summary>
    public NotificationModel(NotificationModel other)
        : this(other.data)
    {
    }

    /// <summary>Nothing is announced during some hours of the day.</summary>
    public bool SilentFlg
    {
        get => data.silentFlg;
        set => data.silentFlg = value;
    }

    public int SilentStartHour
    {
        get => data.silentStartHour;
        set => data.silentStartHour = value;
    }

    /// <summary>The first hour that isn't silent any more. At or before the start it belongs to the next day.</summary>
    public int SilentEndHour
    {
        get => data.silentEndHour;
        set => data.silentEndHour = value;
    }

    /// <summary>Something that happens so many seconds from now falls into the player's silent hours.</summary>
    public static bool CheckSilentTime(int emitScheduleSecond)
    {
        var settings = Game.User.notification;
        if (!settings.SilentFlg)
        {
            return false;
        }

        var (hour, start, end) = (GameTime.Now.AddSeconds(emitScheduleSecond).Hour, settings.SilentStartHour, settings.SilentEndHour);
        return start < end ? start <= hour && hour < end : hour >= start || hour < end;
    }

    public void Set(Type type, bool value) => typeDict[type].setter(value);

    /// <summary>The player wants to hear of that.</summary>
    public bool Check(Type type) => typeDict[type].getter();

    /// <summary>Hours don't matter to two who hear of everything at any time.</summary>
    public bool EqualsSilentSettings(NotificationModel other) => SilentFlg == other.SilentFlg
        && (!SilentFlg || (SilentStartHour, SilentEndHour) == (other.SilentStartHour, other.SilentEndHour));

    public bool EqualsAllTypes(NotificationModel other)
    {
        foreach (var type in typeDict.Keys)
        {
            if (Check(type) != other.Check(type))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Tells the server all choices.</summary>
    public Promise<Unit> UpdateNotification() => Api.NotificationApi.UpdateNotification(data, [.. typeDict.Values]);
}
