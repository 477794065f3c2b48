using Marrowby.Engine;

namespace Marrowby;

/// <summary>The day from which no crystals are sold any more.</summary>
public static class BuyStop
{
    public static bool HasCome => GameTime.Now >= Game.Config.BuyStopTime;

    /// <summary>Names the time only as exactly as is needed.</summary>
    public static string Notice(GameTime stop)
    {
        var pattern = stop.DateTimeOffset switch
        {
            { Minute: not 0 } => "FormatHourMinute",
            { Hour: not 0 } => "FormatHour",
            _ => "Format",
        };
        return string.Format(Localization.Get("CrystalCharge.BuyStop"), stop.ToString(Localization.Get("CrystalCharge.BuyStop." + pattern)));
    }
}
