namespace Marrowby;

/// <summary>How examinees tire, and how graduates are graded.</summary>
public static class UniversityRules
{
    /// <summary>A point is lost every so many seconds since the value was set.</summary>
    public static int Concentration(Data.GameConfig.University limits, int last, double seconds, float secondsPerPoint) =>
        Math.Clamp(last - (int)Math.Floor(Math.Max(0, seconds) / secondsPerPoint), limits.concentrationMin, limits.concentrationMax);

    /// <summary>From 0, the best, to 3, by the place among those who were admitted.</summary>
    public static int Grade(Data.GameConfig.UniversityReportCountRate rates, int rank, int enrolled) =>
        rank <= Math.Ceiling(enrolled * rates.excellent) ? 0
        : rank <= Math.Ceiling(enrolled * rates.good) ? 1
        : rank <= Math.Ceiling(enrolled * rates.satisfactory) ? 2
        : 3;
}
