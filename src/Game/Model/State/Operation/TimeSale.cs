using Marrowby;

namespace Model;

/// <summary>The player's short sale of crystals.</summary>
public class TimeSale
{
    public GameTime startAt;
    public GameTime endAt;
    public GameTime inflameAt;
    public bool active;

    public bool IsActive => active && Period.IsNow(startAt, endAt);

    /// <summary>The sale is about to close.</summary>
    public bool IsInflameTime => GameTime.Now >= inflameAt;

    /// <summary>Seconds; below 0 after the end.</summary>
    public int RemainTime => GameTimeHelper.SubtractSeconds(endAt, GameTime.Now);

    public string RemainingTimeToString() => GameTimeHelper.GetHHMMSSTimeText(Math.Max(RemainTime, 0));

    /// <summary>In that colour, given as label markup has it.</summary>
    public string RemainingTimeToString(string colorCode) => $"[{colorCode}]{RemainingTimeToString()}[-]";
}
