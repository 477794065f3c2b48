/*
 * Runs the path search over a small hand-made graph and compares the positions it returns. Place
 * supplies the joins and estimates of the graph, and CostlyNode replaces the price of a step,
 * which shows that the node type given to SearchPath decides the cost. The graph is laid out so
 * that the cheapest way and the way found differ.
 */
using System.Numerics;
using Quorrel;

namespace Marrowby.Tests;

public class PathFindingTests
{
    [Fact]
    public void TheFirstDiscovererOfAPlaceStaysOnTheWay()
    {
        // B reaches X at a high price before C could do it cheaply, but C is looked at later.
        Place a = new("a"), b = new("b"), c = new("c"), x = new("x"), goal = new("goal");
        a.Joins = [b, c];
        b.Joins = [x];
        c.Joins = [x];
        // The join back to a makes a cycle, which the search has to survive.
        x.Joins = [goal, a];
        c.Estimate = 5;

        // Leaving b costs 4 and leaving any other place 1, so x costs 1 + 4 = 5 through b and 1 +
        // 1 = 2 through c. The estimate of 5 holds c back, b discovers x first, and x keeps b as
        // its predecessor.
        var path = PathFinding.SearchPath<Place, CostlyNode>(a, goal);

        Assert.Equal([a.Position, b.Position, x.Position, goal.Position], path);
        // A search that starts at its goal gives that one position, while an unreachable goal
        // gives an empty path.
        Assert.Equal([a.Position], PathFinding.SearchPath<Place, PathFinding.Node>(a, a));
        Assert.Empty(PathFinding.SearchPath<Place, PathFinding.Node>(a, new Place("island")));
    }

    private sealed class CostlyNode : PathFinding.Node
    {
        public override float CalculateJoinCost(PathFinding.Location joinLoc) =>
            Cost + (((Place)Location).Name == "b" ? 4 : 1);
    }

    private sealed class Place(string name) : PathFinding.Location
    {
        public string Name => name;

        public Place[] Joins { get; set; } = [];

        public float Estimate { get; set; }

        /// <summary>
        /// The first letter's code and the name's length keep the positions apart: a lies at (97,
        /// 1) and goal at (103, 4). Comparing positions therefore tells which places were visited.
        /// </summary>
        public Vector2 Position => new(name[0], name.Length);

        public List<PathFinding.Location> GetJoinLocation(PathFinding.Location targetLoc) => [.. Joins];

        public float CulculateHeuristic(PathFinding.Location targetLoc) => Estimate;

        public bool Equals(PathFinding.Location loc) => ((Place)loc).Name == name;

        public override int GetHashCode() => name.GetHashCode();
    }
}
