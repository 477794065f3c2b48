/*
 * Collects the touch areas under a screen point and picks one. Boxes are asked for only when the
 * shapes gave nothing or weren't asked. A sign with an active owner wins outright, otherwise the
 * highest RaycastPriority does. Both lists are reused from call to call, so they are cleared
 * before they are filled.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Of all that lies under a finger it chooses what wants the touch most, not what is nearest.</summary>
public class ScreenPriorityRaycaster : ScreenRaycaster
{
    private readonly List<TouchArea> hits = [];
    private readonly List<SceneObject> hitObjs = [];

    protected override bool Raycast(Camera camera, Vector2 screenPoint, out ScreenHit hit)
    {
        var point = camera.ScreenToWorld(screenPoint);
        var layers = camera.LayerMask & ~IgnoreLayerMask;
        hits.Clear();
        if (UsePhysics2D)
        {
            TouchQuery.ShapesAt(point, hits, layers);
        }

        if (hits.Count == 0)
        {
            TouchQuery.BoxesAt(point, hits, layers, RayThickness / 2);
        }

        // Comes before hitObjs is filled, because it also drops signs without an owner from hits;
        // those can't be chosen or counted.
        if (FloatingOwner() is { } owner)
        {
            hit = new ScreenHit(owner, point);
            return true;
        }

        hitObjs.Clear();
        foreach (var area in hits)
        {
            hitObjs.Add(area.Object);
        }

        TouchArea? chosen = null;
        var highest = int.MinValue;
        foreach (var area in hits)
        {
            var priority = PriorityOf(area.Object);
            // The null test lets an area without any wish, at int.MinValue, still be chosen. On a
            // tie the earlier hit stays: 3, 5, 5 gives the second.
            if (chosen is null || priority > highest)
            {
                (chosen, highest) = (area, priority);
            }
        }

        hit = chosen is null ? default : new ScreenHit(chosen, point);
        return chosen is not null;
    }

    /// <summary>What a sign under the finger belongs to: signs are drawn above everything, so they go first.</summary>
    private TouchArea? FloatingOwner()
    {
        // Backwards, so that RemoveAt doesn't shift entries still to be visited.
        for (var i = hits.Count - 1; i >= 0; i--)
        {
            if (hits[i].GetComponent<FloatingTouch>() is { } sign)
            {
                if (sign.Owner is { } owner)
                {
                    return owner;
                }

                hits.RemoveAt(i);
            }
        }

        return null;
    }

    private int PriorityOf(SceneObject target)
    {
        var highest = int.MinValue;
        foreach (var component in target.Components)
        {
            if (component is IRaycasterPriority wish)
            {
                highest = Math.Max(highest, wish.RaycastPriority(hitObjs));
            }
        }

        return highest;
    }
}
