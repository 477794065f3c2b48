using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What only adorns the town. Small things may stand on what lies on the ground.</summary>
public class DecorationFacility : FacilityBase
{
    private DecoFacilityProperty.PutType putType = DecoFacilityProperty.PutType.None;

    public override bool IsCaster => putType == DecoFacilityProperty.PutType.Caster;

    public override bool IsReceiver => putType == DecoFacilityProperty.PutType.Receiver;

    /// <summary>It stands upright, so that it hides what is behind. Paving doesn't.</summary>
    public bool IsUpright { get; private set; }

    /// <summary>In a layout where a touch puts things back into storage, ornaments are meant as much as houses.</summary>
    protected override bool HidesWhatIsBehind => IsUpright && IngameController.Layout is { IsPuttingBack: true };

    /// <summary>
    /// An ornament has little to say to a tap, and gives way to a house behind it. It goes before other ornaments behind it, and
    /// before the paving on which it stands.
    /// </summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => HidesWhatIsBehind || IsMoving() ? base.RaycastPriority(hitObjs)
        : IsUpright ? PriorityOfRank(1)
        : PriorityOfPaving();

    /// <summary>
    /// Around all that is painted for it, because a swing consists of what moves, and a pond is more than its reeds.
    /// </summary>
    protected override Vector2[]? FindOutline(FieldLook painted)
    {
        var upright = painted.Motions.Select(static motion => motion.LoadFrames().FirstOrDefault()).Append(painted.Layer("body")).Select(BoxOf).OfType<Box>().ToList();
        IsUpright = upright.Count > 0;
        if (BoxOf(painted.Layer("floor")) is { } floor)
        {
            upright.Add(floor);
        }

        return upright.Count > 0 ? ConvexHull.Around(upright.SelectMany(OutlineOf)) : null;
    }

    protected override void OnCreated()
    {
        if (Object.GetComponent<DecoFacilityProperty>() is { } property)
        {
            SetProperty(property);
        }

        base.OnCreated();
    }

    private void SetProperty(DecoFacilityProperty property)
    {
        bgSprites.AddRange(property.bgSprites);
        shallowObjects.AddRange(property.shallowObjects);
        deepObjects.AddRange(property.deepObjects);
        middleObjects.AddRange(property.middleObjects);
        walkableLocalTile.AddRange(property.warkableUV);
        putType = property.putType;
        if (property.localTile.Length > 0)
        {
            Object.AddComponent<AreaEntrance>().LocalTiles = property.localTile;
        }

        if (property.vertexProperty.Length > 0)
        {
            Object.AddComponent<PathWithDirection>().Vertexes = property.vertexProperty;
        }
    }
}
