using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Words and figures of the train event.</summary>
internal static class BusinessTexts
{
    /// <summary>What a gold rush has raised.</summary>
    public static readonly Color Gold = new(1, 0.87f, 0);

    /// <summary>Colour tag for the points on flying icons; empty without a gold rush.</summary>
    public static string PointColorCode => IngameController.Business!.Model.FeverModel.IsActive ? "[ffde00]" : "";

    public static string Of(string key, params object[] args) => string.Format(CultureInfo.InvariantCulture, Localization.Get(key), args);

    public static string Magnification(IBusinessFeverModel fever) => fever.Magnification.ToString("0.0", CultureInfo.InvariantCulture);

    public static string Time(GameTime time, string pattern) => time.DateTimeOffset.ToString(pattern, CultureInfo.InvariantCulture);
}
