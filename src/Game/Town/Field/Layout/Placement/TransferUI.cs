using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// The buttons over a thing that the player carries about the field. It follows the first drag wherever that begins; later only
/// one that begins on it.
/// </summary>
public class TransferUI : BaseUI
{
    private static readonly Vector2 okHand = new(0, 30);

    [Authored("Puts it down.")]
    private Button okButton = null!;

    [Authored("Puts it into the store.")]
    private Button putbackButton = null!;

    [Authored("Turns it round.")]
    private Button rotateButton = null!;

    [Authored("The buttons at its left side, which stay clear of it.")]
    private SceneObject left = null!;

    [Authored("Those at its right side.")]
    private SceneObject right = null!;

    [Authored("Shows on which tiles it would stand.")]
    private Prefab footprintTile = null!;

    private TransferStrategy? strategy;
    private PlacementFootprint? footprint;

    /// <summary>It follows the finger.</summary>
    protected bool picked;

    /// <summary>Shows a new player how to put it down.</summary>
    private Indicator? indicator;

    /// <summary>
    /// The town only goes along when the finger comes near to the window's edge: much comes out of a panel that lies there. In the
    /// first lessons everything is in sight already.
    /// </summary>
    public static NormalCamera.Mode CarryMode => TutorialManager.InTutorial ? NormalCamera.Mode.Fixed : NormalCamera.Mode.WideFingerPoint;

    /// <summary>None when something else is carried.</summary>
    public FacilityBase? Facility => strategy?.Target as FacilityBase;

    /// <summary>What the buttons keep to.</summary>
    protected virtual FieldObject Followed => strategy!.Target;

    /// <summary>How far the buttons reach sidewards from the thing. Half of the window's height is one unit of the interface's space.</summary>
    private float Reach => okButton.Object.Position.X - right.Position.X + 0.14f;

    protected static ScreenRaycaster? FieldRaycaster => IngameCamera.Exist ? IngameCamera.Instance.Object.GetComponent<ScreenRaycaster>() : null;

    /// <summary>A tap there doesn't end the placing: on the thing, or on the tiles on which it would stand.</summary>
    public virtual bool IsMeant(SceneObject? selection, Vector2 finger) =>
        (selection is not null && selection == strategy?.Target.Object) || Covers(TileUnder(finger));

    public virtual void Initialize(TransferStrategy strategy)
    {
        this.strategy = strategy;
        strategy.Initialize();
        picked = true;
        IngameCamera.Instance.ToNormalCamera(CarryMode, clearDrag: false);
        Open(false);
        rotateButton.Object.SetActive(strategy.IsRotatable);
        putbackButton.Object.SetActive(strategy.IsPutbackable);
        if (Facility is { } facility)
        {
            footprint = new PlacementFootprint(facility, footprintTile);
        }

        StartRoutine(WaitForReady());
        Refresh();
    }

    public virtual void OnMoveEnd()
    {
        strategy!.OnOK(this);
        Close();
    }

    public virtual void OnMoveCancel()
    {
        strategy?.OnCancel(this);
        Close();
    }

    public virtual void OnAngleChange()
    {
        strategy!.OnChangeAngle(this);
        Refresh();
    }

    public virtual void OnPutBack()
    {
        strategy!.OnPutback(this);
        Close();
    }

    public override void Close(bool animation)
    {
        if (strategy is null)
        {
            return;
        }

        strategy = null;
        footprint?.Remove();
        ShowButtons(false);
        base.Close(animation);
    }

    public override bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating)
        {
            return false;
        }

        OnMoveCancel();
        return true;
    }

    public void OnFingerDrag(DragGesture drag)
    {
        switch (drag.Phase)
        {
            case GesturePhase.Started:
                OnDragStart(drag);
                break;
            case GesturePhase.Updated:
                OnDragUpdate(drag);
                break;
            case GesturePhase.Ended:
                OnDragEnd(drag);
                break;
        }
    }

    public virtual void OnDragStart(DragGesture drag)
    {
        if (strategy is not null && (drag.StartSelection == strategy.Target.Object || IsBegunOnFootprint(drag.Fingers[0])))
        {
            picked = true;
            IngameCamera.Instance.ToNormalCamera(CarryMode, clearDrag: false);
        }
    }

    public virtual void OnDragUpdate(DragGesture drag)
    {
        if (picked && strategy is not null)
        {
            strategy.OnDragUpdated(IngameCamera.Instance.Camera.ScreenToWorld(drag.Fingers[0].Position));
            Refresh();
        }
    }

    public virtual void OnDragEnd(DragGesture drag)
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.WideDrag, clearDrag: false);
        picked = false;
        if (TutorialManager.InTutorial && !indicator.IsAlive() && Facility?.IsPutable() == true)
        {
            indicator = IndicatorFactory.GenerateForUI(okButton.Object, okHand, Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
        }
    }

    protected override void OnCreated()
    {
        Object.GetComponent<DragRecognizer>()!.Raycaster = FieldRaycaster;
        base.OnCreated();
    }

    /// <summary>Keeps the buttons over the thing while the camera moves.</summary>
    protected override void OnUpdate() => Refresh();

    protected override void OnDestroyed()
    {
        footprint?.Remove();
        base.OnDestroyed();
    }

    /// <summary>Something that is being placed would stand on the tile.</summary>
    protected virtual bool Covers(GridUV tile) => Facility?.GetUVList().Contains(tile) == true;

    protected void ShowButtons(bool isShown)
    {
        left.SetActive(isShown);
        right.SetActive(isShown);
    }

    protected void HideRotateButton() => rotateButton.Object.SetActive(false);

    private static GridUV TileUnder(Vector2 finger) =>
        FarmRoot.Territory.Tiles.WorldToUV(new Vector3(IngameCamera.Instance.Camera.ScreenToWorld(finger), 0));

    /// <summary>A finger that comes from a button doesn't count. One that was put down there may have left the tile before it counts as drawing.</summary>
    private bool IsBegunOnFootprint(Finger finger) => finger.WasFreeAtStart && Facility?.GetUVList().Contains(TileUnder(finger.StartPosition)) == true;

    private void Refresh()
    {
        if (strategy is null)
        {
            return;
        }

        var (middle, size) = (Followed.GroundPoint, Facility?.GetGridSize() ?? GridUV.one);
        var side = new Vector3((size.u + size.v) * FarmRoot.Territory.Tiles.TileWidth / 4, 0, 0);
        var (center, rightEdge) = (FieldPoints.ToInterface(middle), FieldPoints.ToInterface(middle + side));
        var lowest = LowestPlace(rightEdge.X);
        Object.Position = center with { Y = MathF.Max(center.Y, lowest) };
        left.Position = InSight(FieldPoints.ToInterface(middle - side), lowest);
        right.Position = InSight(rightEdge, lowest);
        footprint?.Refresh();
    }

    /// <summary>No button lies below the window then, or over the tools of a plan.</summary>
    private float LowestPlace(float rightEdge)
    {
        const float below = 0.42f;
        return IngameController.Layout is { EditTarget: not null } && IngameController.IngamePanel?.LayoutEdit.Tools.WorldCorners[1] is { } tools && rightEdge + Reach > tools.X
            ? tools.Y + below : below - 1;
    }

    /// <summary>The nearest place at which no button lies outside the window.</summary>
    private Vector3 InSight(Vector3 place, float lowest)
    {
        const float above = 0.3f;
        var width = (float)FingerTable.ScreenSize.Width / FingerTable.ScreenSize.Height;
        return new Vector3(Math.Clamp(place.X, Reach - width, width - Reach), Math.Clamp(place.Y, lowest, 1 - above), place.Z);
    }

    private IEnumerator WaitForReady()
    {
        while (strategy is { IsReady: false })
        {
            okButton.Enabled = false;
            yield return null;
        }

        okButton.Enabled = true;
    }
}
