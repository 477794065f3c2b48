using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>The end of a business request as the player last saw it.</summary>
public class BusinessRecord : SqliteRecodeBase<BusinessRecord>
{
    /// <summary>The id of the request, whatever the name says.</summary>
    [Indexed]
    public int eventId { get; set; }

    public string? endAt { get; set; }

    public static BusinessRecord? FindByEventId(int eventId) => DataService.FindBy<BusinessRecord>(nameof(eventId), eventId);
}

public class BusinessStorage : BaseSQLiteStorage<BusinessRecord>
{
    /// <summary>The player has seen the request. One without an end is not worth noting.</summary>
    public static void Record(IBusinessRequestModel? request)
    {
        if (request?.EndAt is not { } endAt)
        {
            return;
        }

        var record = BusinessRecord.FindByEventId(request.Id) ?? new BusinessRecord { eventId = request.Id };
        record.endAt = endAt.ToString();
        record.Save();
    }

    /// <summary>The end has changed since. A request seen for the first time is noted.</summary>
    public static bool IsUpdated(IBusinessRequestModel? request)
    {
        if (request is null)
        {
            return false;
        }

        if (BusinessRecord.FindByEventId(request.Id) is not { endAt: { } seen })
        {
            Record(request);
            return false;
        }

        // Noted ends have whole seconds; a fraction is no change.
        return request.EndAt is not { } endAt || GameTime.Parse(seen) != GameTime.Parse(endAt.ToString());
    }

    /// <summary>A new train: forgets the requests of the last one.</summary>
    public static void Update(IBusinessTrainModel train) => Transaction.Execute(() =>
    {
        DataService.ResetTable<BusinessRecord>();
        foreach (var request in train.Requests)
        {
            Record(request);
        }
    });
}
