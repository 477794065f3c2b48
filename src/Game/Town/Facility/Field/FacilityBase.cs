using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A building, field, tree or ornament of the town. It shows the facility of its <see cref="Model"/>, which it shares with
/// the player's data, and stands where that says. One that faces back is mirrored: its sides u and v change places.
/// </summary>
public partial class FacilityBase : TileObject
{
    /// <summary>The child that holds the facility's own pictures.</summary>
    internal const string mainObjectName = "facility00";

    [Authored("Heard when it is tapped; empty: nothing."), Names(NamesAttribute.Sound)]
    private string facilityTapSE = "";

    private FacilityModel facilityModel = new();

    public override string RootName => FarmRoot.facilitiesRootName;

    protected override bool HidesWhatIsBehind => MstData is { IsDecoration: false };

    /// <summary>Giving it one places and turns the object. It is an empty one until then.</summary>
    [AllowNull]
    public FacilityModel Model
    {
        get => facilityModel;
        set
        {
            facilityModel = value ?? new FacilityModel();
            if (value is not null)
            {
                value.onCreated = OnModelCreated;
                ApplyModelTransform();
            }
        }
    }

    /// <summary>None without a model.</summary>
    public MstFacility? MstData => facilityModel.MstFacility;

    public FacilityCategory Category => MstData!.Category;

    /// <summary>Where it stands in the world. Any point of its top tile will do to set it.</summary>
    public virtual Vector3 Position
    {
        get => Object.Position;
        set
        {
            Object.Position = value;
            AdjustGridPosition();
            UpdatePutAnimation();
        }
    }

    public virtual FacilityModel.Direction Direction
    {
        get => IsFront ? FacilityModel.Direction.Front : FacilityModel.Direction.Back;
        set
        {
            if (value == FacilityModel.Direction.Back)
            {
                SetBack();
            }
            else if (value == FacilityModel.Direction.Front)
            {
                SetFront();
            }
        }
    }

    /// <summary>The front corner of its footprint.</summary>
    public Vector3 Bottom
    {
        get
        {
            var tiles = FarmRoot.Territory.Tiles;
            return tiles.UVToWorld(GetGridPoint() + GetGridSize()) + new Vector3(0, tiles.TileHeight / 2, 0);
        }
    }

    /// <summary>The player may carry it elsewhere. What the server doesn't know yet stays where it is.</summary>
    public virtual bool IsMovable() => !facilityModel.IsNew && MstData is { Movable: true };

    /// <summary>False while the facility still prepares itself. The manager that makes it waits for true.</summary>
    public virtual bool IsStandBy() => true;

    /// <summary>The server has made the facility that the model stands for.</summary>
    public virtual void OnModelCreated()
    {
    }

    /// <summary>Called when the town has risen, if <see cref="IsCallChangeRankLevel"/>.</summary>
    public virtual void OnChangeRankLevel(int beforeRankLevel, int currentRankLevel)
    {
    }

    public virtual bool IsCallChangeRankLevel() => false;

    /// <summary>In a layout everything that can be bought again, otherwise only decorations.</summary>
    public override bool IsPutbackable() => MstData is { } mst
        && (IngameController.Layout?.EditTarget is null ? mst.IsDecoration : mst.Movable && MstShop.FindByFacilityID(mst.Id) is not null);

    public override void OnTap(bool isHome)
    {
        if (!isHome || !OpensWindow)
        {
            PlayTapSE();
        }

        base.OnTap(isHome);
    }

    public override GridUV GetGridSize() => MstData is { } mst ? GetLocalUV(new GridUV(mst.SizeU, mst.SizeV)) : GridUV.one;

    public override GridUV GetLocalUV(GridUV uv) => IsFront ? uv : new GridUV(uv.v, uv.u);

    /// <summary>Points around the facility as it faces now.</summary>
    public Vector2[] GetLocalPath(Vector2[] points) =>
        IsFront ? points : Array.ConvertAll(points, static point => new Vector2(-point.X, point.Y));

    /// <summary>A copy, as it was written.</summary>
    public Path2D GetLocalPath(Path2D path) => new(path);

    /// <summary>Nothing else is in its way where it stands now.</summary>
    public bool IsPutable() => FacilityManager.IsPutable(MstData!, GetGridPoint(), this);

    /// <summary>Brings the object to where its model says. What lies in storage has no place and stays.</summary>
    public void ApplyModelTransform()
    {
        if (facilityModel.IsUnseted)
        {
            return;
        }

        Direction = facilityModel.direction;
        Position = FarmRoot.Territory.Tiles.UVToWorld(new GridUV(facilityModel.U, facilityModel.V));
    }

    /// <summary>Writes into the model where the object stands.</summary>
    public void UpdateModelTransform()
    {
        var point = GetGridPoint();
        facilityModel.SetTransform(point.u, point.v, Direction);
    }

    /// <summary>Takes it off the scene; those who work there go home. It must have left the field.</summary>
    public virtual void Remove()
    {
        foreach (var control in AvatarControls.ToArray())
        {
            UnlinkAvatar(control, immediate: false);
        }

        Object.Destroy();
    }

    protected string TapSE => facilityTapSE;

    /// <summary>At home a tap opens a window, whose own sound is enough.</summary>
    protected virtual bool OpensWindow => true;

    public void PlayTapSE()
    {
        if (facilityTapSE.Length > 0)
        {
            SoundManager.Instance.PlaySound(facilityTapSE);
        }
    }

    /// <summary>A puff where it stood, while its picture flies to the shop. Throws when the shop doesn't sell it.</summary>
    public void PlayPutbackEffect()
    {
        var shop = MstShop.FindByFacilityID(facilityModel.mstFacilityId)
            ?? throw new InvalidOperationException("ショップから登録が消えています: MstFacilityId = " + facilityModel.mstFacilityId);
        SharedPrefab.Find("DecoPutBack")!.Instantiate().Position = Position;
        IconLauncher.Instance.CreateHomingDecorationIcon(IconLauncher.WorldToUIPoint(Object), shop.ImagePath, 1);
    }

    public void PrintPosition() => Debug.Log($"({GetGridPoint().u},{GetGridPoint().v})");

    protected override void OnCreated()
    {
        ShowLook();
        SetSwingTree(Object.GetComponent<SwingTreeProperty>());
        base.OnCreated();
        childAnimator = Object.ChildCount > 0 ? Object.GetChild(0).GetComponent<Animator>() : null;
        AnimatorOptimize();
    }
}
