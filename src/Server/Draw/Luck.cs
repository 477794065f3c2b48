namespace Marrowby.Server;

/// <summary>How prizes are picked.</summary>
internal static class Luck
{
    /// <summary>Picks a thing at random; its chance grows with its weight.</summary>
    public static T Pick<T>(Random dice, IReadOnlyList<T> things, Func<T, double> weightOf)
    {
        var left = dice.NextDouble() * things.Sum(weightOf);
        foreach (var thing in things)
        {
            if ((left -= weightOf(thing)) < 0)
            {
                return thing;
            }
        }

        return things[^1];
    }

    public static T Pick<T>(Random dice, IReadOnlyList<T> things) => things[dice.Next(things.Count)];

    /// <summary>The midnight with which the present day began.</summary>
    public static GameTime Midnight(this Call call) => new DateTimeOffset(call.World.Clock.DayOf(call.Now), call.World.Clock.Now.Offset);
}
