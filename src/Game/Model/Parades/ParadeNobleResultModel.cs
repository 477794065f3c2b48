/*
 * Gives read access to the server's account of a visit, which ParadeNobleModel.Finish requests and
 * wraps.
 */
namespace Marrowby;

/// <summary>How a noble's visit went. Times are seconds.</summary>
public class ParadeNobleResultModel(Data.ParadeNobleResult data) : ParadeNobleResultModelEnums
{
    public int MembersCount => data.membersCount;

    public int RankPoint => data.rankPoint;

    public int Exp => data.exp;

    public int Money => data.money;

    public int TrendPoint => data.trendPoint;

    public int CheerPoint => data.cheerPoint;

    public int TimeBonusPoint => data.timeBonusPoint;

    public int ElapsedTime => data.elapsedTime;

    public Grade ParadeGrade => data.grade;

    public int TotalTime => data.totalTime;

    public int AverageTime => data.averageTime;

    public ParadeNobleType NobleType => data.nobleType;

    /// <summary>The parade ends with it.</summary>
    public bool IsFinal => data.isLast;

    /// <summary>
    /// The grade doubles as the sign that the event's end cut the parade short;
    /// ParadeSummaryModel.ApplyTotalCount then leaves it uncounted, even if IsFinal is true.
    /// </summary>
    public bool IsEventEnd => ParadeGrade == Grade.EventEnd;
}
