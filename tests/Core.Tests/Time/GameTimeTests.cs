/*
 * Checks the game's own time type: its clock, parsing, arithmetic and JSON form. GameTime.BaseTime
 * is process-wide state that ties the local clock to the server's time and also supplies the
 * offset in which times are shown. The constructor therefore sets a fake clock and a base time for
 * each test, and Dispose puts the defaults back. Values are kept in whole milliseconds, which
 * several tests probe at the edges.
 */
using Microsoft.Extensions.Time.Testing;
using Newtonsoft.Json;
using R3;

namespace Marrowby.Tests;

/// <summary>
/// The clock and BaseTime belong to the whole process, so these tests mustn't run beside others
/// that read them.
/// </summary>
[Collection("Clock")]
public sealed class GameTimeTests : IDisposable
{
    private static readonly DateTimeOffset Start = new(2019, 7, 15, 5, 0, 0, TimeSpan.Zero);
    private readonly FakeTimeProvider clock = new(Start);

    public GameTimeTests()
    {
        // The clock has to be in place before BaseTime is set, since the gap of 90 seconds is
        // measured against it.
        ObservableSystem.DefaultTimeProvider = clock;
        GameTime.BaseTime = Start.AddSeconds(90).ToOffset(TimeSpan.FromHours(8));
    }

    public void Dispose()
    {
        ObservableSystem.DefaultTimeProvider = TimeProvider.System;
        GameTime.BaseTime = default;
    }

    [Fact]
    public void NowFollowsTheServer()
    {
        clock.Advance(TimeSpan.FromHours(1));
        // 05:00:00 UTC plus the hour and the 90 seconds of the gap is 06:01:30, shown eight hours
        // ahead.
        Assert.Equal("07/15/2019 14:01:30 +08:00", GameTime.Now.ToString());
        Assert.Equal(TimeSpan.FromSeconds(90), GameTime.BaseTimeGap);
    }

    [Fact]
    public void TextsOfOneInstantGiveEqualValues()
    {
        var time = GameTime.Parse("2019-07-15T05:00:00Z");
        // The second text has 0.9 milliseconds too many, which are cut off. All three end up with
        // the offset of BaseTime, whatever zone they were written in.
        foreach (var text in new[] { "2019-07-15T13:00:00+08:00", "2019-07-15 05:00:00.0009Z", time.ToString() })
        {
            GameTime other = text;
            Assert.Equal(time, other);
            Assert.Equal(time.GetHashCode(), other.GetHashCode());
            Assert.Equal((time.Ticks, time.Offset), (other.Ticks, other.Offset));
        }

        // The standard formats R and u convert to UTC, while a custom pattern shows the time at
        // its own offset, hence 13:00 below.
        Assert.Equal("Mon, 15 Jul 2019 05:00:00 GMT", time.ToString("R"));
        Assert.Equal("2019-07-15 05:00:00Z", time.ToString("u"));
        Assert.Equal("7/15 13:00", time.ToString("M/d H:mm"));
        Assert.Throws<FormatException>(() => GameTime.Parse("soon"));
    }

    [Fact]
    public void ArithmeticStaysInWholeMillisecondsAndClampsMonths()
    {
        var time = GameTime.Parse("2019-01-31T20:00:00+08:00");
        // A millisecond has 10000 ticks, so 9999 disappear entirely.
        Assert.Equal(time, time.AddTicks(9999));
        Assert.Equal(TimeSpan.FromMilliseconds(1), time.AddTicks(10000) - time);
        // February 2019 has no 31st, so the day is pulled back to the 28th.
        Assert.Equal("02/28/2019 20:00:00 +08:00", time.AddMonths(1).ToString());
        Assert.True(time < time.AddSeconds(1) && time.CompareTo((object?)null) == 1);
        Assert.Equal("MustBeGameTime", Assert.Throws<ArgumentException>(() => time.CompareTo((object)"x")).Message);
    }

    [Fact]
    public void ATimeThatWasNeverSetSurvivesSavingInEveryZone()
    {
        // These are the offsets in use around the world. The extreme dates matter because shifting
        // them by an offset can leave the range of DateTimeOffset: year 1 at midnight has no local
        // time twelve hours earlier.
        for (var hours = -12; hours <= 14; hours++)
        {
            GameTime.BaseTime = Start.ToOffset(TimeSpan.FromHours(hours));
            foreach (var end in new[] { default, DateTimeOffset.MinValue.AddHours(3), DateTimeOffset.MaxValue })
            {
                var time = new GameTime(end);
                Assert.Equal(time, GameTime.Parse(time.ToString("O")));
                // The value may lose less than a millisecond by cutting, but may not become later
                // than what was given.
                Assert.InRange(end - time.DateTimeOffset, TimeSpan.Zero, TimeSpan.FromMilliseconds(1));
            }

            Assert.Equal(default(GameTime).GetHashCode(), new GameTime(default(DateTimeOffset)).GetHashCode());
        }
    }

    [Fact]
    public void JsonHoldsTheDefaultText()
    {
        // Otherwise Json.NET would turn texts that look like ISO dates into date tokens before the
        // type's own conversion sees them.
        var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
        var time = GameTime.Parse("2019-07-15T05:00:00Z");
        var json = JsonConvert.SerializeObject(new Times { At = time });
        Assert.Equal("""{"At":"07/15/2019 13:00:00 +08:00","Maybe":null}""", json);
        Assert.Equal(time, Read(json).At);
        // Leaving At out is allowed, unlike an explicit null, which fails below. For the nullable
        // member, empty text means no value.
        Assert.Equal(time, Read("""{"Maybe":"2019-07-15T05:00:00Z"}""").Maybe);
        Assert.Null(Read("""{"Maybe":""}""").Maybe);
        Assert.Equal("Cannot convert null value to GameTime.", Failure("""{"At":null}"""));
        Assert.Equal("Unexpected token parsing date. Expected String, got Integer.", Failure("""{"At":5}"""));

        Times Read(string text) => JsonConvert.DeserializeObject<Times>(text, settings)!;
        string Failure(string text) => Assert.ThrowsAny<JsonException>(() => Read(text)).Message;
    }

    private sealed class Times
    {
        public GameTime At { get; set; }

        public GameTime? Maybe { get; set; }
    }
}
