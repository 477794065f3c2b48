namespace Quorrel;

/// <summary>
/// The search of <see cref="PathFinding"/> over places that are numbered: the same order, but in flat arrays that are kept from
/// one search to the next, so that it allocates nothing. Costs and estimates are whole numbers: equal ones are truly equal,
/// and each has a stack of its own instead of a place in a sorted list.
/// </summary>
/// <param name="places">How many there are.</param>
public sealed class NumberedSearch(int places)
{
    /// <summary>What the search asks. A name is the caller's own: a place may be known by several, and keeps the first.</summary>
    public interface IMap
    {
        /// <summary>The most that <see cref="Joins"/> ever writes.</summary>
        int MostJoins { get; }

        /// <summary>Writes what can be reached in one step, and tells how many.</summary>
        int Joins(int place, int name, Span<(int Place, int Name)> joins);

        /// <summary>Of a step onto the place; 0 or more.</summary>
        int Cost(int place, int name);

        /// <summary>From here to the target; 0 or more.</summary>
        int Estimate(int place, int name);
    }

    private const int None = -1;

    private readonly int[] link = new int[places], cost = new int[places], below = new int[places], names = new int[places], seenIn = new int[places];
    private int[] tops = [];
    private int search, lowest, highest;

    public int Places { get; } = places;

    /// <summary>Fills the way from start to target, both included, with places and their names; false when there is none.</summary>
    public bool Find<TMap>(ref TMap map, int start, int startName, int target, List<(int Place, int Name)> way)
        where TMap : struct, IMap
    {
        way.Clear();
        search++;
        (lowest, highest) = (int.MaxValue, None);
        Span<(int Place, int Name)> joins = stackalloc (int, int)[map.MostJoins];
        Open(start, startName, None, 0, map.Estimate(start, startName));
        var found = false;
        while (TryTake(out var place))
        {
            if (place == target)
            {
                found = true;
                break;
            }

            var count = map.Joins(place, names[place], joins);
            var reached = cost[place];
            for (var i = 0; i < count; i++)
            {
                var (next, name) = joins[i];
                if (seenIn[next] != search)
                {
                    var sum = reached + map.Cost(next, name);
                    Open(next, name, place, sum, sum + map.Estimate(next, name));
                }
            }
        }

        // What is left in the stacks must not come up in the next search.
        if (highest >= 0)
        {
            tops.AsSpan(0, highest + 1).Fill(None);
        }

        if (found)
        {
            for (var place = target; place != None; place = link[place])
            {
                way.Add((place, names[place]));
            }

            way.Reverse();
        }

        return found;
    }

    private void Open(int place, int name, int from, int sum, int score)
    {
        (seenIn[place], names[place], link[place], cost[place]) = (search, name, from, sum);
        if (score >= tops.Length)
        {
            Grow(score);
        }

        below[place] = tops[score];
        tops[score] = place;
        lowest = Math.Min(lowest, score);
        highest = Math.Max(highest, score);
    }

    /// <summary>The latest of those with the lowest score.</summary>
    private bool TryTake(out int place)
    {
        place = None;
        while (lowest <= highest && (place = tops[lowest]) == None)
        {
            lowest++;
        }

        if (place == None)
        {
            return false;
        }

        tops[lowest] = below[place];
        return true;
    }

    private void Grow(int score)
    {
        var old = tops.Length;
        Array.Resize(ref tops, Math.Max(1024, score * 2));
        tops.AsSpan(old).Fill(None);
    }
}
