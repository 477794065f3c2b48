using R3;

namespace Marrowby;

/// <summary>Which notices the player wants.</summary>
public partial class NotificationModel
{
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

    public void Set(Type type, bool value) => typeDict[type].setter(value);

    public bool Get(Type type) => typeDict[type].getter();

    /// <summary>Tells the server all choices.</summary>
    public Promise<Unit> UpdateNotification() => Api.NotificationApi.UpdateNotification(data, [.. typeDict.Values]);
}
