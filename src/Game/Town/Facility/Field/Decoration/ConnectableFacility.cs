using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A road, fence or hedge, which grows together with its neighbours of the same kind. The sides are those of the tile on the
/// screen, whichever way the facility faces.
/// </summary>
public class ConnectableFacility : DecorationFacility
{
    private DecoFacilityProperty.Connection? connection;

    /// <summary>Where it was when its sides were last looked at while it moved.</summary>
    private GridUV beforeUV;

    // The neighbours with which it has grown together. They may have gone since.
    private ConnectableFacility? lTopOther;
    private ConnectableFacility? rTopOther;
    private ConnectableFacility? lBottomOther;
    private ConnectableFacility? rBottomOther;

    public GridUV LTopUV => GetGridPoint() - new GridUV(0, 1);

    public GridUV RTopUV => GetGridPoint() - new GridUV(1, 0);

    public GridUV LBottomUV => GetGridPoint() + new GridUV(1, 0);

    public GridUV RBottomUV => GetGridPoint() + new GridUV(0, 1);

    public SceneObject[] LTShowParts => connection?.leftTopShowParts ?? [];

    public SceneObject[] RTShowParts => connection?.rightTopShowParts ?? [];

    public SceneObject[] LBShowParts => connection?.leftBottomShowParts ?? [];

    public SceneObject[] RBShowParts => connection?.rightBottomShowParts ?? [];

    public SceneObject[] LTHideParts => connection?.leftTopHideParts ?? [];

    public SceneObject[] RTHideParts => connection?.rightTopHideParts ?? [];

    public SceneObject[] LBHideParts => connection?.leftBottomHideParts ?? [];

    public SceneObject[] RBHideParts => connection?.rightBottomHideParts ?? [];

    public override Vector3 Position
    {
        get => base.Position;
        set
        {
            base.Position = value;
            if (IsMoving() && GetGridPoint() is var point && point != beforeUV)
            {
                RefreshSelfParts();
                beforeUV = point;
            }
        }
    }

    public override void SetFront()
    {
        base.SetFront();
        RefreshSelfParts();
    }

    public override void SetBack()
    {
        base.SetBack();
        RefreshSelfParts();
    }

    public override void RestoreSlots()
    {
        base.RestoreSlots();

        // Those that it knows may have moved since, and grown together with others.
        lTopOther = rTopOther = lBottomOther = rBottomOther = null;
        if (IsPutable())
        {
            RefreshSelfParts();
        }
    }

    public override void MoveStart()
    {
        if (IsPutable())
        {
            SearchOtherConnection();
        }

        base.MoveStart();
    }

    public override void MoveEnd()
    {
        if (IsPutable())
        {
            RefreshSelfParts();
        }

        SetOtherPartsActive(true);
        base.MoveEnd();
    }

    public override void Remove()
    {
        SearchOtherConnection();
        SetOtherPartsActive(false);
        base.Remove();
    }

    /// <summary>Leaves the former neighbours and grows together with those around it now, if it can stand here.</summary>
    public void RefreshSelfParts()
    {
        SetOtherPartsActive(false);
        SetLTPartsActive(ContainsSameFence(LTopUV));
        SetRTPartsActive(ContainsSameFence(RTopUV));
        SetLBPartsActive(ContainsSameFence(LBottomUV));
        SetRBPartsActive(ContainsSameFence(RBottomUV));
        if (IsPutable())
        {
            SearchOtherConnection();
            SetOtherPartsActive(true);
        }
    }

    public void SearchOtherConnection()
    {
        lTopOther = FindConnection(LTopUV);
        rTopOther = FindConnection(RTopUV);
        lBottomOther = FindConnection(LBottomUV);
        rBottomOther = FindConnection(RBottomUV);
    }

    /// <summary>Joins or parts the neighbours' sides towards this one.</summary>
    public void SetOtherPartsActive(bool active)
    {
        lTopOther.Alive()?.SetRBPartsActive(active);
        rTopOther.Alive()?.SetLBPartsActive(active);
        lBottomOther.Alive()?.SetRTPartsActive(active);
        rBottomOther.Alive()?.SetLTPartsActive(active);
    }

    public void SetLTPartsActive(bool active) => Switch(active, IsFront ? LTShowParts : RTShowParts, IsFront ? LTHideParts : RTHideParts);

    public void SetRTPartsActive(bool active) => Switch(active, IsFront ? RTShowParts : LTShowParts, IsFront ? RTHideParts : LTHideParts);

    public void SetLBPartsActive(bool active) => Switch(active, IsFront ? LBShowParts : RBShowParts, IsFront ? LBHideParts : RBHideParts);

    public void SetRBPartsActive(bool active) => Switch(active, IsFront ? RBShowParts : LBShowParts, IsFront ? RBHideParts : LBHideParts);

    /// <summary>Something of the same kind stands on the tile.</summary>
    public bool ContainsSameFence(GridUV tile) =>
        FarmRoot.Territory.GetAttribute(tile) is { } attribute && attribute.CollectObject<FacilityBase>().Exists(IsSameFence);

    /// <summary>Another one of the same kind. Two that the server doesn't know yet can't be told apart.</summary>
    public bool IsSameFence(FacilityBase facility) => facility.MstData?.Id == MstData?.Id && facility.Model.id != Model.id;

    public ConnectableFacility? FindConnection(GridUV tile) =>
        FarmRoot.Territory.GetAttribute(tile)?.CollectObject<ConnectableFacility>().Find(IsSameFence);

    protected override void OnCreated()
    {
        connection = Object.GetComponent<DecoFacilityProperty>()?.connection;
        if (connection is null)
        {
            Debug.LogError("not connectable! : " + Object.Name);
            Destroy();
            return;
        }

        SetLTPartsActive(false);
        SetRTPartsActive(false);
        SetLBPartsActive(false);
        SetRBPartsActive(false);
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        RefreshSelfParts();
        base.OnStarted();
    }

    private static void Switch(bool active, SceneObject[] show, SceneObject[] hide)
    {
        foreach (var part in show)
        {
            part.SetActive(active);
        }

        foreach (var part in hide)
        {
            part.SetActive(!active);
        }
    }
}
