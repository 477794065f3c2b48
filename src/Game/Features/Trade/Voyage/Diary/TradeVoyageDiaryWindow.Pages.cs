namespace Marrowby;

/// <summary>Makes pages of the entries: one for each event, one for the quiet days between two, and one for the arrival.</summary>
public partial class TradeVoyageDiaryWindow
{
    /// <summary>Both lists run from the newest to the oldest.</summary>
    /// <param name="interval">Minutes that count as a day.</param>
    public static List<TradeDiaryStagingModel> CreateStagingDiaries(TradeShipVoyageModel voyage, List<TradeShipVoyageDiaryModel> entries, int interval)
    {
        var told = entries.Where(entry => EventOf(entry) is not null).Reverse().ToList();
        var pages = new List<TradeDiaryStagingModel>();
        var day = 1;
        AddQuietDays(((told.Count > 0 ? EventOf(told[0])!.StartAt : Earlier(GameTime.Now, voyage.ArrivalAt)) - voyage.StartedAt).TotalMinutes);
        for (var i = 0; i < told.Count; i++)
        {
            if (EventOf(told[i])!.IsComplete)
            {
                pages.Add(new TradeDiaryStagingModel(0, 0, told[i], isComplete: true));
                break;
            }

            i = Math.Min(i + voyage.ToldTogether(EventOf(told[i])!).Count - 1, told.Count - 1);
            pages.Add(new TradeDiaryStagingModel(day, day, told[i]));
            day++;

            // After the last entry only the days count that have passed.
            var next = i + 1 < told.Count ? EventOf(told[i + 1])!.StartAt : Earlier(GameTime.Now, voyage.NextEvent?.StartAt ?? voyage.ArrivalAt);
            AddQuietDays((next - EventOf(told[i])!.EndAt).TotalMinutes);
        }

        pages.Reverse();
        return pages;

        static GameTime Earlier(GameTime one, GameTime other) => one < other ? one : other;

        TradeShipVoyageEventModel? EventOf(TradeShipVoyageDiaryModel entry) => entry.EventId is { } id ? voyage.SearchEvent(id) : null;

        void AddQuietDays(double minutes)
        {
            if (minutes > interval)
            {
                var days = (int)(minutes / interval);
                pages.Add(new TradeDiaryStagingModel(day, day + days - 1, null));
                day += days;
            }
        }
    }

    /// <summary>A page.</summary>
    /// <param name="diary">None for quiet days.</param>
    public sealed record TradeDiaryStagingModel(int startDate, int endDate, TradeShipVoyageDiaryModel? diary, bool isComplete = false)
    {
        public bool isAnyDates => endDate > startDate;
    }
}
