namespace Marrowby.Server;

/// <summary>
/// The server's time. Its offset never changes while it runs: the client takes it for the calendar of login days and daily
/// limits.
/// </summary>
public sealed class Clock(TimeProvider time)
{
    private readonly TimeSpan offset = time.LocalTimeZone.GetUtcOffset(time.GetUtcNow());

    public DateTimeOffset Now => time.GetUtcNow().ToOffset(offset);

    /// <summary>The time as clients set their clocks by it.</summary>
    public string Text => Now.ToString("yyyy-MM-ddTHH:mm:ss.fffzzz", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>The calendar day of a moment.</summary>
    public DateTime DayOf(GameTime moment) => moment.DateTimeOffset.ToOffset(offset).Date;
}
