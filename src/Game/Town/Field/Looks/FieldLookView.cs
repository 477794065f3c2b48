using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Shows a thing of the field as it is painted: ground, shadow, body, what moves on it, and smoke over its chimney. Its place
/// is the top corner of the thing's footprint.
/// </summary>
public sealed class FieldLookView : Component
{
    /// <summary>Depths of the layers around the body, which lies at 0. All who walk about within the thing are behind its front.</summary>
    private const float floorZ = 2, jointZ = 1.5f, shadowZ = 1, behindZ = 0.5f, beforeZ = -0.5f, frontZ = -99.5f;

    private static readonly string[] jointSides = ["LeftTop", "RightTop", "LeftBottom", "RightBottom"];

    private const int smokeMilliSeconds = 120;
    private const string smokeSpot = "smoke", smokeFrames = "Field/Effect/Smoke-";

    private readonly List<SpriteRenderer> ground = [];
    private readonly List<SpriteRenderer> shadows = [];
    private readonly Dictionary<string, SceneObject> joints = [];
    private readonly List<(SpriteAnimation Animation, FieldLook.Motion? Motion)> moving = [];
    private FieldLook look = null!;

    /// <summary>What lies flat under everything: floors and paving.</summary>
    public IReadOnlyList<SpriteRenderer> GroundSprites => ground;

    public IReadOnlyList<SpriteRenderer> ShadowSprites => shadows;

    /// <summary>What stands upright, without what moves on it.</summary>
    public SpriteRenderer? Body { get; private set; }

    /// <summary>
    /// What shows while a neighbour of the same kind stands at a side: "LeftTop", "RightTop", "LeftBottom" or "RightBottom". It
    /// is hidden when it is made. None when the thing doesn't grow together.
    /// </summary>
    public SceneObject? Joint(string side) => joints.GetValueOrDefault(side);

    /// <summary>A named point from the thing's place.</summary>
    public Vector2? Spot(string name) => look.Spots.TryGetValue(name, out var spot) ? spot : null;

    /// <summary>Builds the look on a node of its own under the parent.</summary>
    public static FieldLookView Create(FieldLook look, SceneObject parent, string name)
    {
        var node = new SceneObject(name, parent) { Layer = parent.Layer };
        var view = node.AddComponent<FieldLookView>();
        view.look = look;
        view.Build();
        return view;
    }

    /// <summary>
    /// Shows or hides what only moves while an avatar works, and lets what rests otherwise move or stand still. It rests when
    /// it is made.
    /// </summary>
    public void SetWorking(bool isWorking)
    {
        foreach (var (animation, motion) in moving)
        {
            if (motion?.Working != false)
            {
                animation.Object.SetActive(isWorking);
            }

            animation.Enabled = isWorking || motion?.Rest != true;
        }
    }

    /// <summary>The sun stays where it is when the thing is turned round.</summary>
    public void SetMirrored(bool isMirrored)
    {
        foreach (var shadow in shadows)
        {
            shadow.Sprite = look.Layer(isMirrored ? "flippedShadow" : "shadow");
        }
    }

    private void Build()
    {
        Add("floor", OrderInLayerManager.FacilityGroundLayerName, floorZ, ground);
        Add("shadow", OrderInLayerManager.ProjToGroundLayerName, shadowZ, shadows);
        Body = Add("body", OrderInLayerManager.DefaultLayerName, 0);
        foreach (var side in jointSides)
        {
            AddJoint(side);
        }

        Add("front", OrderInLayerManager.DefaultLayerName, frontZ);
        foreach (var motion in look.Motions)
        {
            AddMoving(motion.Name, motion.LoadFrames().ConvertAll(frame => SpriteAnimation.CreateData(frame, (int)(motion.Seconds * 1000))), new Vector3(0, 0, motion.Behind ? behindZ : beforeZ), motion);
        }

        if (look.Spots.TryGetValue(smokeSpot, out var chimney))
        {
            AddMoving(smokeSpot, SpriteAnimation.LoadFrames(smokeFrames, smokeMilliSeconds), new Vector3(chimney, beforeZ), null);
        }

        SetWorking(false);
    }

    private SpriteRenderer? Add(string layer, string sortingLayer, float z, List<SpriteRenderer>? into = null)
    {
        if (look.Layer(layer) is not { } sprite)
        {
            return null;
        }

        var renderer = AddRenderer(layer, new Vector3(0, 0, z), sortingLayer);
        renderer.Sprite = sprite;
        into?.Add(renderer);
        return renderer;
    }

    /// <summary>Paving grows together on the ground; rails run behind and before their post.</summary>
    private void AddJoint(string side)
    {
        var isFlat = ground.Count > 0;
        var z = isFlat ? jointZ : side.EndsWith("Top", StringComparison.Ordinal) ? behindZ : beforeZ;
        if (Add("joint" + side, isFlat ? OrderInLayerManager.FacilityGroundLayerName : OrderInLayerManager.DefaultLayerName, z, isFlat ? ground : null) is { } joint)
        {
            joint.Object.SetActive(false);
            joints[side] = joint.Object;
        }
    }

    private void AddMoving(string name, List<SpriteAnimation.Data> frames, Vector3 place, FieldLook.Motion? motion)
    {
        var animation = AddRenderer(name, place, OrderInLayerManager.DefaultLayerName).Object.AddComponent<SpriteAnimation>();
        animation.SetData(frames);
        moving.Add((animation, motion));
    }

    private SpriteRenderer AddRenderer(string name, Vector3 place, string sortingLayer)
    {
        var renderer = new SceneObject(name, Object) { Layer = Object.Layer, LocalPosition = place }.AddComponent<SpriteRenderer>();
        renderer.SortingLayer = sortingLayer;
        return renderer;
    }
}
