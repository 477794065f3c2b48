/*
 * Ties a track of a clip to what it changes in the scene. Find follows the track's path to a node,
 * then takes one of the node's own values or, failing that, a member of a component on it. Both
 * kinds are read and written through the same pair of number and thing, so the caller needn't know
 * which it holds. The public fields keep the base and the present result between those calls; the
 * methods here leave them to the caller.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>A value that clips drive: read once when the driving begins, written in each frame, without garbage.</summary>
internal abstract class AnimatedValue
{
    /// <summary>The value before anything drove it; it comes back when nothing does any more.</summary>
    public Vector4 Base;
    public object? BaseThing;
    public bool IsDriven;

    /// <summary>What this frame's clips made of it.</summary>
    public Vector4 Now;
    public object? NowThing;
    public int Stamp;

    public abstract bool IsGone { get; }
    public abstract void Read(out Vector4 number, out object? thing);
    public abstract void Write(in Vector4 number, object? thing);

    /// <summary>Exchanges names of assets for the assets.</summary>
    public virtual void Prepare(AnimationTrack track) { }

    /// <summary>Finds what a track drives; null if the object has no such node or value.</summary>
    public static AnimatedValue? Find(SceneObject root, AnimationTrack track)
    {
        if (NodeOf(root, track) is not { } node)
        {
            return null;
        }

        // Names of placement win over members of components: a plain "x" is the node's, while
        // "Label.x" isn't among those names and is looked for on a component.
        if (NodeValue.KindOf(track) is { } kind)
        {
            return new NodeValue(node, kind);
        }

        return MemberOf(node, track) is var (component, member) ? new MemberValue(component, MemberAccess.Of(component.GetType(), member)) : null;
    }

    /// <summary>
    /// Asks what Find asks, in the same order, but makes no value. A change to the search there
    /// needs the same change here.
    /// </summary>
    public static bool Exists(SceneObject root, AnimationTrack track) =>
        NodeOf(root, track) is { } node && (NodeValue.KindOf(track) is not null || MemberOf(node, track) is not null);

    private static SceneObject? NodeOf(SceneObject root, AnimationTrack track) => track.Path.Length == 0 ? root : root.Find(track.Path);

    private static (Component, TemplateMember)? MemberOf(SceneObject node, AnimationTrack track)
    {
        var property = track.Property.AsSpan();
        // Only the first dot parts component from member. Without one the index is -1, so the
        // slice below starts at 0 and takes the whole name.
        var dot = property.IndexOf('.');
        foreach (var component in node.Components)
        {
            var type = component.GetType();
            // With a prefix, only components whose own type has that name are tried, in any case
            // of letters. Without one, the first component that has the member wins.
            if (dot >= 0 && !property[..dot].Equals(type.Name, StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            if (TemplateMember.Find(type, property[(dot + 1)..].ToString()) is { } member)
            {
                return (component, member);
            }
        }

        return null;
    }
}

/// <summary>Placement and active flag of a node.</summary>
internal sealed class NodeValue(SceneObject node, NodeValue.Kind kind) : AnimatedValue
{
    internal enum Kind { X, Y, Z, Flat, Position, Rotation, ScaleX, ScaleY, ScaleBoth, Scale, Active }

    /// <summary>
    /// The track's size parts values of one name: "position" with two numbers is Flat and leaves Z
    /// alone, "scale" with one number sets X and Y alike. Null hands the name on to the components.
    /// </summary>
    public static Kind? KindOf(AnimationTrack track) => track.Property.ToLowerInvariant() switch
    {
        "x" => Kind.X,
        "y" => Kind.Y,
        "z" => Kind.Z,
        "position" => track.Size == 2 ? Kind.Flat : Kind.Position,
        "rotation" => Kind.Rotation,
        "scalex" => Kind.ScaleX,
        "scaley" => Kind.ScaleY,
        "scale" => track.Size == 1 ? Kind.ScaleBoth : Kind.Scale,
        "active" => Kind.Active,
        _ => null,
    };

    public override bool IsGone => node.IsDestroyed;

    public override void Read(out Vector4 number, out object? thing)
    {
        thing = null;
        var (position, scale) = (node.LocalPosition, node.LocalScale);
        // A single number fills all four slots of the vector, and Write takes it back from X,
        // whichever axis it belongs to.
        number = kind switch
        {
            Kind.X => new(position.X),
            Kind.Y => new(position.Y),
            Kind.Z => new(position.Z),
            Kind.Flat or Kind.Position => new(position, 0),
            Kind.Rotation => new(node.LocalRotation),
            Kind.ScaleX or Kind.ScaleBoth => new(scale.X),
            Kind.ScaleY => new(scale.Y),
            Kind.Scale => new(scale, 0),
            _ => new(node.IsActiveSelf ? 1 : 0),
        };
    }

    public override void Write(in Vector4 number, object? thing)
    {
        switch (kind)
        {
            case Kind.X: node.LocalPosition = node.LocalPosition with { X = number.X }; break;
            case Kind.Y: node.LocalPosition = node.LocalPosition with { Y = number.X }; break;
            case Kind.Z: node.LocalPosition = node.LocalPosition with { Z = number.X }; break;
            case Kind.Flat: node.LocalPosition = new(number.X, number.Y, node.LocalPosition.Z); break;
            case Kind.Position: node.LocalPosition = new(number.X, number.Y, number.Z); break;
            case Kind.Rotation: node.LocalRotation = number.X; break;
            case Kind.ScaleX: node.LocalScale = node.LocalScale with { X = number.X }; break;
            case Kind.ScaleY: node.LocalScale = node.LocalScale with { Y = number.X }; break;
            case Kind.ScaleBoth: node.LocalScale = new(number.X, number.X, node.LocalScale.Z); break;
            case Kind.Scale: node.LocalScale = new(number.X, number.Y, node.LocalScale.Z); break;
            // Numbers between two keys arrive here too, so the node switches at the half: 0.49 is
            // off, 0.5 is on.
            case Kind.Active: node.SetActive(number.X >= 0.5f); break;
        }
    }
}

/// <summary>An authored field or a property of a component.</summary>
internal sealed class MemberValue(Component component, MemberAccess access) : AnimatedValue
{
    public override bool IsGone => component.IsDestroyed;
    public override void Read(out Vector4 number, out object? thing) => access.Read(component, out number, out thing);
    public override void Write(in Vector4 number, object? thing) => access.Write(component, number, thing);
    public override void Prepare(AnimationTrack track) => access.Prepare(track);
}
