using Api;

namespace Marrowby;

/// <summary>Something that a friend has brought to the player's noble.</summary>
public class ParadeNobleDeliveryModel(Data.ParadeNobleDelivery data)
{
    public int Id => data.id;

    public bool IsRead => ParadeDeliveryRecord.FindByParadeDeliveryId(Id) is { IsRead: true };
}

/// <summary>A delivery with the friend who brought it, and its amount.</summary>
public class ParadeNobleDeliverySummaryModel(Data.ParadeNobleDeliverySummary data) : ParadeNobleDeliveryModel(data)
{
    public int DeliveredAmount { get; } = data.deliveredAmount;
    public FriendUserModel Friend { get; } = new(data.user);

    public static Promise<List<ParadeNobleDeliverySummaryModel>> FriendDeliveries() =>
        ParadeNobleDemandApi.FriendDeliveries().Select(static all => all.ConvertAll(static one => new ParadeNobleDeliverySummaryModel(one)));

    public void Read()
    {
        var record = ParadeDeliveryStorage.FindOrCreate(Id);
        record.Read();
        record.Save();
    }
}
