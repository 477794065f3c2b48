using Marrowby.Engine;

namespace Marrowby;

/// <summary>What only adorns the town. Small things may stand on what lies on the ground, and are tapped before it.</summary>
public class DecorationFacility : FacilityBase
{
    private DecoFacilityProperty.PutType putType = DecoFacilityProperty.PutType.None;

    public override bool IsCaster => putType == DecoFacilityProperty.PutType.Caster;

    public override bool IsReceiver => putType == DecoFacilityProperty.PutType.Receiver;

    /// <summary>What stands on a tapped thing that lies on the ground goes just before it.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs)
    {
        DecorationFacility? under = null;
        if (!IsMoving() && IsCaster && GridAttribute?.FindGroupByObject(this) is { } group)
        {
            foreach (var tile in group.Attributes)
            {
                foreach (var other in tile.CollectObject<DecorationFacility>())
                {
                    if (other != this && other.IsReceiver && hitObjs.Contains(other.Object)
                        && (under is null || other.RaycastPriority(hitObjs) > under.RaycastPriority(hitObjs)))
                    {
                        under = other;
                    }
                }
            }
        }

        return under is null ? base.RaycastPriority(hitObjs) : under.RaycastPriority(hitObjs) + 1;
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
