using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// Taps on the field: they send an avatar to the point, or count for the objects under the finger.
public partial class IngameController
{
    public void OnTap(TapGesture gesture)
    {
        var candidates = gesture.Selection?.GetComponents<FieldObject>() ?? [];
        FocusedObject = candidates.FirstOrDefault();
        var point = new Vector3(IngameCamera.Instance.Camera.ScreenToWorld(gesture.Position), 0);
        switch (CurrentState)
        {
            case SceneState.State.Normal or SceneState.State.LayoutEdit:
                SendCommandableAvatar(candidates, point);
                OnFieldObjectTap(candidates, point);
                break;
            case SceneState.State.FacilityMove or SceneState.State.Shop when transferUI.IsAlive() && transferUI.IsMeant(gesture.Selection, gesture.Position):
                break;
            case SceneState.State.FacilityMove:
                TapWhileCarrying(candidates, point);
                break;
            case SceneState.State.Shop:
                TapWhileShopping(candidates, point);
                break;
            case SceneState.State.UI:
                UIManager.Instance.CloseAllUI();
                OnFieldObjectTap(candidates, point);
                break;
        }
    }

    /// <summary>Whether an avatar can be sent to a point: a free tile, or a facility that can be walked over there.</summary>
    public static bool IsWalkable(List<FieldObject> candidates, Vector3 position)
    {
        var tile = FarmRoot.Territory.Tiles.WorldToUV(position);
        if (ParadeEvent?.CanStandTile(tile) == false)
        {
            return false;
        }

        var attribute = FarmRoot.Territory.GetAttribute(tile);
        var facility = attribute?.Facility;
        if (candidates.Exists(candidate => candidate != facility))
        {
            return false;
        }

        return facility?.IsWalkable(tile) == true || attribute?.IsMovable == true;
    }

    /// <summary>A tap beside the carried thing puts it back.</summary>
    private void TapWhileCarrying(List<FieldObject> candidates, Vector3 point)
    {
        if (!transferUI.IsAlive())
        {
            Debug.LogError("Error: transferUI is null.");
            return;
        }

        CancelTransfer();
        OnFieldObjectTap(candidates, point);
    }

    private static void OnFieldObjectTap(List<FieldObject> candidates, Vector3 tapPosition)
    {
        if (EditTarget is not null)
        {
            OnPlanTapFlow(candidates);
        }
        else if (candidates.Count > 0)
        {
            OnNormalTapFlow(candidates, tapPosition);
        }
    }

    /// <summary>People, and what is walked over, don't shake under the finger.</summary>
    private static void OnNormalTapFlow(List<FieldObject> candidates, Vector3 tapPosition)
    {
        var tile = FarmRoot.Territory.Tiles.WorldToUV(tapPosition);
        var rejects = candidates.FindAll(candidate => candidate is FieldAvatarBase || candidate is TileObject thing && thing.IsWalkable(tile));
        foreach (var candidate in candidates)
        {
            if (!rejects.Exists(reject => reject.Object == candidate.Object))
            {
                candidate.PlayTapAnimation();
            }
        }

        foreach (var candidate in candidates)
        {
            // The server doesn't know yet what has just been bought, so nobody can work there.
            if (candidate is not FacilityBase { Model.IsNew: true })
            {
                candidate.OnTap(SceneContext.IsHome);
            }
        }
    }

    private void SendCommandableAvatar(List<FieldObject> candidates, Vector3 point)
    {
        if (IsWalkable(candidates, point) && FarmRoot.Instance.CommandableAvatar.Alive() is { } avatar && avatar.CanMoveFreely())
        {
            avatar.GoToTarget(point, 0);
            FocusedObject = avatar;
        }
    }
}
