namespace Marrowby;

/// <summary>One avatar's share in a construction.</summary>
public readonly record struct BuilderSpan(DateTimeOffset StartAt, double Velocity);

/// <summary>How fast a building site gets on.</summary>
public static class ConstructionRules
{
    /// <summary>Game years after which a builder goes home, finished or not.</summary>
    public const int MaxYears = 4;

    /// <summary>When the builders will have done the work; null when it is more than they can do.</summary>
    public static DateTimeOffset? EndAt(IReadOnlyList<BuilderSpan> builders, double workLoad, int gameYear)
    {
        var points = Points(builders, gameYear);
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var velocity = VelocityAt(builders, points[i], gameYear);
            var done = velocity * (points[i + 1] - points[i]).TotalSeconds;
            if (velocity > 0 && workLoad <= done)
            {
                return points[i].AddSeconds(Math.Ceiling(workLoad / velocity));
            }

            workLoad -= done;
        }

        return null;
    }

    /// <summary>The work done until <paramref name="now"/>.</summary>
    public static double Done(IReadOnlyList<BuilderSpan> builders, DateTimeOffset now, int gameYear)
    {
        var done = 0.0;
        foreach (var builder in builders)
        {
            var seconds = (now - builder.StartAt).TotalSeconds;
            done += builder.Velocity * Math.Clamp(seconds, 0, (double)MaxYears * gameYear);
        }

        return done;
    }

    private static List<DateTimeOffset> Points(IReadOnlyList<BuilderSpan> builders, int gameYear)
    {
        var points = new List<DateTimeOffset>(builders.Count * 2);
        foreach (var builder in builders)
        {
            points.Add(builder.StartAt);
            points.Add(builder.StartAt.AddSeconds((double)MaxYears * gameYear));
        }

        points.Sort();
        return points;
    }

    private static double VelocityAt(IReadOnlyList<BuilderSpan> builders, DateTimeOffset time, int gameYear)
    {
        var velocity = 0.0;
        foreach (var builder in builders)
        {
            if (builder.StartAt <= time && time < builder.StartAt.AddSeconds((double)MaxYears * gameYear))
            {
                velocity += builder.Velocity;
            }
        }

        return velocity;
    }
}
