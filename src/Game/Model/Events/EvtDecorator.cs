using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Words about events.</summary>
public static partial class EvtDecorator
{
    /// <summary>Until which day rewards can be taken.</summary>
    public static string ReceivableReward(GameTime displayUntil) =>
        string.Format(CultureInfo.InvariantCulture, Localization.Get("EventReward.ExistReceivable"), displayUntil.Month, displayUntil.Day);

    /// <param name="place">Less than 1 without one.</param>
    public static string Place(int place) =>
        place < 1 ? Localization.Get("EventReward.NoPlace") : string.Format(CultureInfo.InvariantCulture, Localization.Get("EventReward.Place"), place);

    /// <summary>A moment of an event, as screens write it.</summary>
    public static string Time(GameTime time) => time.DateTimeOffset.ToString("M/d H:mm", CultureInfo.InvariantCulture);
}
