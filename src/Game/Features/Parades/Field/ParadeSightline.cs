using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The road may be lined with trees and houses. Those that would hide the parade turn sheer while they do.</summary>
public sealed class ParadeSightline
{
    private const float sheer = 0.3f;
    private const float fadeSeconds = 0.3f;

    /// <summary>How far above its feet a figure has to be seen.</summary>
    private const float faceHeight = 56;

    /// <summary>No roof reaches back over more tiles.</summary>
    private const int reach = 4;

    /// <summary>Whatever was ever in the way, with its own opacity. Nothing is forgotten, as a blink may hand an old colour back.</summary>
    private readonly Dictionary<SpriteRenderer, float> known = [];

    private readonly HashSet<SpriteRenderer> inTheWay = [];

    /// <summary>Finds what stands before figures whose feet are at these points.</summary>
    public void Clear(IEnumerable<Vector2> figures)
    {
        inTheWay.Clear();
        foreach (var feet in figures)
        {
            var tile = FarmRoot.Territory.Tiles.WorldToUV(new Vector3(feet, 0));
            var before = from u in Enumerable.Range(tile.u, reach)
                         from v in Enumerable.Range(tile.v, reach)
                         select FarmRoot.Territory.GetAttribute(new GridUV(u, v))?.TileObj;
            foreach (var thing in before.Distinct().Where(thing => thing is FacilityBase or ObstacleObject && thing.GroundPoint.Y < feet.Y))
            {
                var parts = thing!.Object.GetComponentsInChildren<SpriteRenderer>().Except(thing.GetBgSprites()).ToList();
                if (parts.Exists(part => part.Bounds.Contains(feet with { Y = feet.Y + faceHeight })))
                {
                    inTheWay.UnionWith(parts);
                    parts.ForEach(part => known.TryAdd(part, part.Color.A));
                }
            }
        }
    }

    public void Fade(float seconds)
    {
        foreach (var (part, opacity) in known)
        {
            if (!part.IsAlive())
            {
                known.Remove(part);
                continue;
            }

            var gap = (inTheWay.Contains(part) ? opacity * sheer : opacity) - part.Color.A;
            part.Color = part.Color with { A = part.Color.A + Math.Clamp(gap, -seconds / fadeSeconds, seconds / fadeSeconds) };
        }
    }
}
