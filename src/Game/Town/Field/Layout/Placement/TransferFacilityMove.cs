using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Carries a facility that stands in the town to another place. In a layout only the plan changes; in the town the server is told,
/// and the field shows the new place without waiting for it.
/// </summary>
public class TransferFacilityMove(FacilityBase facility, LayoutModel? editTarget) : TransferStrategy
{
    protected readonly FacilityBase facility = facility;
    protected readonly LayoutModel? editTarget = editTarget;
    private Vector3 startPosition;
    private FacilityModel.Direction startDirection;

    public bool IsReady => facility is not FacilityShopMockup mockup || mockup.IsLoaded;

    public bool IsRotatable => facility.MstData is { Rotatable: true };

    public virtual bool IsPutbackable => facility.IsPutbackable();

    public FieldObject Target => facility;

    public Vector3 TargetPosition => facility.Position;

    public void Initialize()
    {
        (startPosition, startDirection) = (facility.Position, facility.Direction);
        facility.MoveStart();
    }

    /// <summary>Where something else stands it goes back to its old place.</summary>
    public void OnOK(TransferUI transfer)
    {
        if (facility.IsPutable())
        {
            MoveEnd();
            return;
        }

        PopupMessageNotifier.Instance.NoticeMessage(Localization.Get("TransferUI.NoSpace"), TargetPosition, AwakeSeType.SeType.Normal);
        transfer.OnMoveCancel();
    }

    public void OnCancel(TransferUI transfer)
    {
        (facility.Direction, facility.Position) = (startDirection, startPosition);
        facility.MoveEnd();
        MoveCancel();
        SoundManager.Instance.PlaySound("se_common_cancel", -1);
    }

    public void OnChangeAngle(TransferUI transfer)
    {
        facility.Direction = facility.Direction == FacilityModel.Direction.Front ? FacilityModel.Direction.Back : FacilityModel.Direction.Front;
        facility.UpdatePutAnimation();
    }

    /// <summary>Into the store, from where it can be taken for another place.</summary>
    public void OnPutback(TransferUI transfer)
    {
        facility.MoveEnd();
        if (editTarget is not null)
        {
            IngameController.Layout!.Putback(facility, inScreen: true);
        }
        else
        {
            FacilityManager.Instance.UnsetFromCollection(facility.Model);
            FacilityManager.Instance.RemoveFromField(facility);
            facility.PlayPutbackEffect();
            facility.Remove();
            facility.Model.Unset();
        }

        IngameController.RefreshShop();
    }

    /// <summary>The finger holds it by the middle of its footprint, and it jumps from tile to tile.</summary>
    public void OnDragUpdated(Vector2 dragPos)
    {
        var offset = facility.Position - TileObject.AdjustGridBaseVector() - facility.GroundPoint;
        facility.Position = new Vector3(dragPos.X + offset.X, dragPos.Y + offset.Y, 0);
    }

    /// <summary>It has a place where it can stand.</summary>
    protected virtual void MoveEnd()
    {
        facility.MoveEnd();
        if (editTarget is not null)
        {
            IngameController.Layout!.UpdatePosition(facility);
        }
        else
        {
            facility.UpdateModelTransform();
            facility.Model.Move();
        }

        FarmRoot.Instance.Put(facility);
        SoundManager.Instance.PlaySound("se_common_decide");
    }

    /// <summary>It is back where it came from.</summary>
    protected virtual void MoveCancel()
    {
    }
}
