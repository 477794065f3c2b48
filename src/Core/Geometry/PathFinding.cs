using System.Numerics;

namespace Quorrel;

/// <summary>
/// Finds a way through a graph that the caller describes. It expands the node with the lowest score first, like A*, but
/// never returns to a location: the first node to reach one fixes the way there, even when a cheaper one turns up later.
/// </summary>
public static class PathFinding
{
    /// <summary>A place of the graph. Locations that name the same place must also have the same hash code.</summary>
    public interface Location
    {
        Vector2 Position { get; }

        /// <summary>What can be reached in one step. The search is done with the list before it asks again.</summary>
        List<Location> GetJoinLocation(Location targetLoc);

        /// <summary>The estimated cost from here to the target.</summary>
        float CulculateHeuristic(Location targetLoc);

        bool Equals(Location loc);

        int GetHashCode();
    }

    /// <summary>
    /// The positions from start to target, both included; an empty path when there is no way. Among nodes of one score
    /// the latest goes first: on open ground, where nearly all are equal, that walks straight on instead of looking at
    /// everything.
    /// </summary>
    public static Path2D SearchPath<TLocation, TNode>(TLocation start, TLocation target)
        where TLocation : Location
        where TNode : Node, new()
    {
        var open = new PriorityQueue<TNode, Rank>();
        var seen = new HashSet<Location>(SameLocation.Instance) { start };
        var node = new TNode();
        node.Set(start, 0, start.CulculateHeuristic(target));
        open.Enqueue(node, new Rank(node.Score, 0));

        while (open.TryDequeue(out node, out _))
        {
            if (node.Location.Equals(target))
            {
                return ReadPath(node);
            }

            foreach (var location in node.Location.GetJoinLocation(target))
            {
                if (!seen.Add(location))
                {
                    continue;
                }

                var next = new TNode();
                next.Set(location, node.CalculateJoinCost(location), location.CulculateHeuristic(target));
                next.SetLink(node);
                open.Enqueue(next, new Rank(next.Score, seen.Count));
            }
        }

        return new Path2D();
    }

    private static Path2D ReadPath(Node end)
    {
        var path = new Path2D();
        for (var node = end; node is not null; node = node.Link)
        {
            path.Add(node.Location.Position);
        }

        path.Reverse();
        return path;
    }

    /// <summary>A location with the cost of the way found to it. Derive from it for costs of your own.</summary>
    public class Node
    {
        private Location location = null!;
        private float cost;
        private float heuristic;
        private Node? link;

        public Location Location => location;

        /// <summary>From the start to here.</summary>
        public float Cost => cost;

        public float Heuristic => heuristic;

        /// <summary>The node before this one; null for the start.</summary>
        public Node? Link => link;

        public float Score => cost + heuristic;

        public virtual void Set(Location location, float cost, float heuristic)
        {
            this.location = location;
            this.cost = cost;
            this.heuristic = heuristic;
        }

        /// <summary>The cost of a node for <paramref name="joinLoc"/> that is reached from this one.</summary>
        public virtual float CalculateJoinCost(Location joinLoc) => cost + 1;

        public void SetLink(Node node) => link = node;
    }

    private readonly record struct Rank(float Score, int Order) : IComparable<Rank>
    {
        public int CompareTo(Rank other)
        {
            if (Score < other.Score)
            {
                return -1;
            }

            return Score > other.Score ? 1 : other.Order.CompareTo(Order);
        }
    }

    private sealed class SameLocation : IEqualityComparer<Location>
    {
        public static readonly SameLocation Instance = new();

        public bool Equals(Location? a, Location? b) => a!.Equals(b!);

        public int GetHashCode(Location location) => location.GetHashCode();
    }
}
