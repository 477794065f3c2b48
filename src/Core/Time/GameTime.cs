using System.Globalization;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// A moment of the game, in whole milliseconds and at the time zone offset of the server. Compared by instant.
/// <see cref="Now"/> follows the server's clock, however wrong the device's own may be. The offset is that of
/// <see cref="BaseTime"/>, which a server in the game's own process shares with the client.
/// </summary>
[JsonConverter(typeof(GameTimeConverter))]
public readonly struct GameTime : IComparable, IComparable<GameTime>, IEquatable<GameTime>
{
    // Replaced as one object, so a worker thread never pairs a new time with an old gap.
    private static Base current = new(default, default);

    public GameTime(DateTimeOffset time)
    {
        var milliseconds = time.Ticks - (time.Ticks % TimeSpan.TicksPerMillisecond);
        DateTimeOffset = AtServer(new DateTimeOffset(milliseconds, time.Offset));
    }

    /// <summary>The last time that the server told. Setting it also measures <see cref="BaseTimeGap"/>.</summary>
    public static DateTimeOffset BaseTime
    {
        get => current.baseTime;
        set => current = new Base(value, value - DeviceClock.UtcNow);
    }

    /// <summary>How far the server's clock is ahead of the device's.</summary>
    public static TimeSpan BaseTimeGap => current.baseTimeGap;

    public static GameTime Now => new(DeviceClock.UtcNow + current.baseTimeGap);

    public DateTimeOffset DateTimeOffset { get; }

    public int Year => DateTimeOffset.Year;

    public int Month => DateTimeOffset.Month;

    public int Day => DateTimeOffset.Day;

    public int Hour => DateTimeOffset.Hour;

    public int Minute => DateTimeOffset.Minute;

    public int Second => DateTimeOffset.Second;

    public int Millisecond => DateTimeOffset.Millisecond;

    /// <summary>Ticks of the local clock at <see cref="Offset"/>.</summary>
    public long Ticks => DateTimeOffset.Ticks;

    public TimeSpan Offset => DateTimeOffset.Offset;

    /// <summary>The calendar day at midnight.</summary>
    public DateTime Date => DateTimeOffset.Date;

    public static implicit operator GameTime(DateTimeOffset time) => new(time);

    public static implicit operator GameTime(string s) => Parse(s);

    public static GameTime operator +(GameTime time, TimeSpan span) => time.Add(span);

    public static GameTime operator -(GameTime time, TimeSpan span) => time.Subtract(span);

    public static TimeSpan operator -(GameTime t1, GameTime t2) => t1.Subtract(t2);

    public static bool operator ==(GameTime t1, GameTime t2) => t1.DateTimeOffset == t2.DateTimeOffset;

    public static bool operator !=(GameTime t1, GameTime t2) => t1.DateTimeOffset != t2.DateTimeOffset;

    public static bool operator <(GameTime t1, GameTime t2) => t1.DateTimeOffset < t2.DateTimeOffset;

    public static bool operator <=(GameTime t1, GameTime t2) => t1.DateTimeOffset <= t2.DateTimeOffset;

    public static bool operator >(GameTime t1, GameTime t2) => t1.DateTimeOffset > t2.DateTimeOffset;

    public static bool operator >=(GameTime t1, GameTime t2) => t1.DateTimeOffset >= t2.DateTimeOffset;

    /// <summary>
    /// Reads ISO 8601 and the form that <see cref="ToString()"/> writes. A text without offset is meant at the device's
    /// own. Throws <see cref="ArgumentNullException"/> or <see cref="FormatException"/>.
    /// </summary>
    public static GameTime Parse(string s) => new(DateTimeOffset.Parse(s, CultureInfo.InvariantCulture));

    public static int Compare(GameTime t1, GameTime t2) => DateTimeOffset.Compare(t1.DateTimeOffset, t2.DateTimeOffset);

    public GameTime Add(TimeSpan span) => new(DateTimeOffset.Add(span));

    public GameTime Subtract(TimeSpan span) => new(DateTimeOffset.Subtract(span));

    public TimeSpan Subtract(GameTime other) => DateTimeOffset.Subtract(other.DateTimeOffset);

    public GameTime AddDays(double days) => new(DateTimeOffset.AddDays(days));

    public GameTime AddHours(double hours) => new(DateTimeOffset.AddHours(hours));

    public GameTime AddMinutes(double minutes) => new(DateTimeOffset.AddMinutes(minutes));

    public GameTime AddSeconds(double seconds) => new(DateTimeOffset.AddSeconds(seconds));

    public GameTime AddMilliseconds(double milliseconds) => new(DateTimeOffset.AddMilliseconds(milliseconds));

    public GameTime AddTicks(long ticks) => new(DateTimeOffset.AddTicks(ticks));

    /// <summary>Keeps the day of the month, as far as the month reached has it.</summary>
    public GameTime AddMonths(int months) => new(AtServer(DateTimeOffset).AddMonths(months));

    /// <inheritdoc cref="AddMonths"/>
    public GameTime AddYears(int years) => new(AtServer(DateTimeOffset).AddYears(years));

    /// <summary>Seconds since 1970 in UTC, with fraction.</summary>
    public double ToUnixTimeSeconds() => (DateTimeOffset - DateTimeOffset.UnixEpoch).TotalSeconds;

    /// <summary>Returns this instant at the server's offset, which every GameTime has. For texts in UTC use a UTC format.</summary>
    public GameTime ToLocalTime() => new(DateTimeOffset);

    /// <inheritdoc cref="ToLocalTime"/>
    public GameTime ToUniversalTime() => new(DateTimeOffset);

    /// <inheritdoc cref="ToLocalTime"/>
    public GameTime ToOffset(TimeSpan span) => new(DateTimeOffset.ToOffset(span));

    public int CompareTo(GameTime other) => Compare(this, other);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        GameTime other => CompareTo(other),
        _ => throw new ArgumentException("MustBeGameTime"),
    };

    public bool Equals(GameTime other) => this == other;

    public override bool Equals(object? obj) => obj is GameTime other && Equals(other);

    public override int GetHashCode() => DateTimeOffset.GetHashCode();

    /// <summary>"07/15/2019 13:45:00 +08:00", the form of JSON and stored files.</summary>
    public override string ToString() =>
        DateTimeOffset.ToString("MM/dd/yyyy HH:mm:ss zzz", CultureInfo.InvariantCulture);

    /// <summary>By the patterns of <see cref="System.DateTimeOffset"/>; "R" and "u" are in UTC.</summary>
    public string ToString(string format) => DateTimeOffset.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// Moves a time to the server's offset. The time of a field that was never set stays as it is, and so do the first and last
    /// hours of the calendar where the offset would push them out of it.
    /// </summary>
    private static DateTimeOffset AtServer(DateTimeOffset time)
    {
        var offset = current.baseTime.Offset;
        var isInCalendar = time.UtcTicks + offset.Ticks is >= 0 and var local && local <= DateTime.MaxValue.Ticks;
        return time.UtcTicks > 0 && isInCalendar ? time.ToOffset(offset) : time.ToUniversalTime();
    }

    private sealed record Base(DateTimeOffset baseTime, TimeSpan baseTimeGap);
}
