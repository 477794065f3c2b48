using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Holds the place of a facility whose template is still loading. When the town is set up, the facility takes its place. One
/// that is being bought stays in the player's hand and leads the real facility, which follows all its moves.
/// </summary>
public class FacilityShopMockup : FacilityBase
{
    [Authored("Glitters in the middle while the real facility loads.")]
    private SceneObject loadingMock = null!;

    private FacilityBase? target;

    /// <summary>Called with this and the real facility when that stands in its place.</summary>
    public Action<FacilityShopMockup, FacilityBase>? onLoaded { get; set; }

    [MemberNotNullWhen(true, nameof(target))]
    public bool IsLoaded { get; private set; }

    /// <summary>The real facility; none while it loads.</summary>
    public FacilityBase? Target => target;

    public override bool IsCaster => IsLoaded && target.IsCaster;

    public override bool IsReceiver => IsLoaded && target.IsReceiver;

    public override Vector3 Position
    {
        get => base.Position;
        set
        {
            base.Position = value;
            if (target is not null)
            {
                target.Position = value;
            }
        }
    }

    public override FacilityModel.Direction Direction
    {
        get => base.Direction;
        set
        {
            base.Direction = value;
            if (target is not null)
            {
                target.Direction = value;
            }
        }
    }

    /// <summary>Loads what will stand here on the field, as a building site if it isn't built yet.</summary>
    public void LoadForInitialize(bool applyConstruction)
    {
        IsLoaded = false;
        SetTouchable(this, false);
        FacilityManager.Instance.InstantiateFacility(Position, Model, OnLoad, applyConstruction, create: false, hide: true);

        void OnLoad(FacilityBase facility)
        {
            if (!Lead(facility))
            {
                return;
            }

            facility.Object.SetActive(true);
            SetTouchable(facility, true);
            Settle(facility);
            onLoaded?.Invoke(this, facility);
        }
    }

    /// <summary>Loads what the player is about to buy.</summary>
    public void LoadForShopPurchase()
    {
        IsLoaded = false;
        FacilityManager.Instance.InstantiateFacility(Position, Model, OnLoad, applyConstruction: false, create: false, hide: false);

        void OnLoad(FacilityBase facility)
        {
            if (!Lead(facility))
            {
                return;
            }

            facility.Enabled = false;
            if (facility is UtilityFacilityBase && IngameController.Layout is { EditTarget: not null })
            {
                // Out of a plan's store it comes with what grew or lived there.
                facility.Restore(resting: true);
            }

            SwitchCollider();
            SetTouchable(facility, false);
            facility.MoveStart();
            Settle(facility);
        }
    }

    /// <summary>Gives the mock-up the touch area of the facility that it shows.</summary>
    public void SwitchCollider()
    {
        if (target?.Object.GetComponent<PolygonShape>() is { } shape)
        {
            Object.GetComponent<PolygonShape>()?.CopyFrom(shape);
        }
    }

    public void DisplayLoading(bool active)
    {
        loadingMock.Position = GroundPoint;
        loadingMock.SetActive(active);
    }

    public override void UpdatePutAnimation()
    {
        if (target is null)
        {
            base.UpdatePutAnimation();
            return;
        }

        target.UpdatePutAnimation();
        DisplayLoading(false);
    }

    public override void MoveStart()
    {
        base.MoveStart();
        DisplayLoading(target is null);
    }

    public override void MoveEnd()
    {
        base.MoveEnd();
        target?.MoveEnd();
        DisplayLoading(false);
    }

    /// <summary>At once out of sight: the real thing may stand there already, and what is destroyed is drawn once more.</summary>
    public override void Remove()
    {
        target?.Remove();
        target?.Object.SetActive(false);
        base.Remove();
        Object.SetActive(false);
    }

    protected override void OnStarted()
    {
    }

    private static void SetTouchable(FacilityBase facility, bool isTouchable)
    {
        if (facility.Object.GetComponent<TouchShape>() is { } shape)
        {
            shape.Enabled = isTouchable;
        }
    }

    /// <summary>False when the player has cancelled meanwhile: the loaded facility would stay on the field for good.</summary>
    private bool Lead(FacilityBase facility)
    {
        if (IsDestroyed)
        {
            facility.Object.Destroy();
            return false;
        }

        DisplayLoading(false);
        foreach (var stake in renderers)
        {
            stake.Enabled = false;
        }

        target = facility;
        return true;
    }

    private void Settle(FacilityBase facility)
    {
        facility.Position = Position;
        facility.Direction = Direction;
        IsLoaded = true;
    }
}
