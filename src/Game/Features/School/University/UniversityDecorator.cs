using Marrowby.Engine;

namespace Marrowby;

/// <summary>What of the universities is told in words.</summary>
public static class UniversityDecorator
{
    public static string? GradeToString(UniversityReportModel.Grade grade) => Enum.IsDefined(grade) ? Localization.Get($"University.Report.{grade}") : null;
}
