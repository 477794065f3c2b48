using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The field of the town on the screen, and the way to everything on it. It keeps field objects by kind, those that cover
/// tiles also on the grid.
/// </summary>
public partial class FarmRoot : SingletonBehaviour<FarmRoot>
{
    public const float startCameraZoom = 43;

    public const string facilitiesRootName = "Facilities";
    public const string obstaclesRootName = "Obstacles";
    public const string avatarsRootName = "Avatars";
    public const string paradesRootName = "Parades";
    public const string npcsRootName = "Npcs";
    public const string untappedRootName = "UntappedLands";
    public const string othersRootName = "Others";

    /// <summary>Where the camera begins at home, and in other people's towns.</summary>
    public static readonly Vector3 startCameraPos = new(995, 272, 0);
    public static readonly Vector3 startNeighborCameraPos = new(1040, 190, 0);

    [Authored("The grid.")]
    private TerritoryController territoryController = null!;

    [Authored("What everything stands on.")]
    private GroundView ground = null!;

    [Authored("Land that isn't open yet.")]
    private UntappedLandController untappedLandController = null!;

    [Authored("Trees, stones and weeds.")]
    private ObstacleController obstacleController = null!;

    [Authored("What stands in every town.")]
    private FarmFixedObjects fixedObjects = null!;

    [Authored("Where parades march.")]
    private FarmParadeGuide paradeGuide = null!;

    [Authored("Where the gifted knight goes.")]
    private FarmGiftedGuide giftedGuide = null!;

    [Authored("The season.")]
    private LandscapeController landscapeController = null!;

    [Authored("What the camera may show; the drawing order is counted over it. Must be switched off, or it would take taps.")]
    private TouchBox moveArea = null!;

    [Authored("What it may show while things are carried about.")]
    private TouchBox wideMoveArea = null!;

    [Authored("Seconds for which a tapped object moves.")]
    private float tapSeconds = 0.3f;

    [Authored("Its width meanwhile, from 0 to 1.")]
    private Curve tapScale = Curve.Parse("0: 1");

    [Authored("How bright it is meanwhile, from 0 to 1.")]
    private Curve tapColor = Curve.Parse("0: 1");

    [Authored("Seconds that one blink of a moved or chosen object takes.")]
    private float blinkSeconds = 1;

    [Authored("How bright it is meanwhile, from 0 to 1.")]
    private Curve blinkColor = Curve.Parse("0: 1");

    [Authored("The colour of an object that can't stand where it is.")]
    private Color blockedColor = Color.Parse("#FF8080");

    private readonly List<ILayoutBehaviour> behaviours = [];

    public static TerritoryController Territory => Instance.territoryController;

    public static UntappedLandController UntappedLand => Instance.untappedLandController;

    public static ObstacleController Obstacle => Instance.obstacleController;

    public static FarmFixedObjects FixedObjects => Instance.fixedObjects;

    public static FarmParadeGuide ParadeGuide => Instance.paradeGuide;

    public static FarmGiftedGuide GiftedGuide => Instance.giftedGuide;

    public static LandscapeController Landscape => Instance.landscapeController;

    // Each is none until something was put there.
    public static SceneObject? FacilitiesRoot => Instance.Object.Find(facilitiesRootName);

    public static SceneObject? ObstaclesRoot => Instance.Object.Find(obstaclesRootName);

    public static SceneObject? AvatarsRoot => Instance.Object.Find(avatarsRootName);

    public static SceneObject? ParadesRoot => Instance.Object.Find(paradesRootName);

    public static SceneObject? NpcsRoot => Instance.Object.Find(npcsRootName);

    public static SceneObject? UntappedRoot => Instance.Object.Find(untappedRootName);

    public static SceneObject? OthersRoot => Instance.Object.Find(othersRootName);

    /// <summary>The ground before the camera is there; the rest may still come.</summary>
    public bool IsGroundReady => ground.IsReady;

    public TouchBox MoveArea => moveArea;

    public TouchBox WideMoveArea => wideMoveArea;

    public Bounds MoveBounds => BoundsOf(moveArea);

    public Bounds WideMoveBounds => BoundsOf(wideMoveArea);

    public TapVibrateEffect.Parameter TapEffectParameter => field ??= new(tapSeconds, tapScale, tapColor);

    public MoveBlinkEffect.Parameter MoveEffectParameter => field ??= new(blinkSeconds, blinkColor, blockedColor);

    /// <summary>Builds what belongs to the land itself. The facilities must stand already: weeds grow between them.</summary>
    public void Initialize(List<RemovedObstacle> removedObstacles, List<WeedModel> weeds, List<TappedLandModel> tappedLands)
    {
        obstacleController.Initialize(removedObstacles, weeds);
        untappedLandController.Initialize(tappedLands);
        fixedObjects.PutExtraObjects();
        landscapeController.SetupLandscape();
    }

    /// <summary>For a picture of a place that the player does not look at.</summary>
    public void ShowGround(in Box area) => ground.Cover(area);

    /// <summary>A copy of a template; a field object comes to its kind.</summary>
    public T Instantiate<T>(SceneObject template)
        where T : class
    {
        var copy = template.Copy(Object);
        copy.ResetPlacement();
        if (copy.GetComponent<FieldObject>() is { } fieldObj)
        {
            Reparent(fieldObj);
        }

        return copy.GetComponent<T>()!;
    }

    /// <inheritdoc cref="Instantiate{T}(SceneObject)"/>
    public T Instantiate<T>(Component template)
        where T : class => Instantiate<T>(template.Object);

    /// <summary>
    /// Puts an object on the tiles where it stands. One that was on the field already leaves its old tiles; people who stand in
    /// its way are pushed aside.
    /// </summary>
    public void Put(TileObject tileObj)
    {
        Remove(tileObj);
        Reparent(tileObj);
        territoryController.Register(tileObj);
        if (AvatarManager.Exist)
        {
            AvatarManager.Avatars.NoticeTileObjectPut(tileObj);
        }

        AddBehaviour(tileObj);
    }

    /// <summary>Puts an object on the field that covers no tiles, such as an avatar.</summary>
    public void Put(FieldObject fieldObj)
    {
        if (fieldObj is TileObject tileObj)
        {
            Put(tileObj);
            return;
        }

        Reparent(fieldObj);
        AddBehaviour(fieldObj);
    }

    /// <summary>Takes an object off the field; it stays where it is in the world.</summary>
    public void Remove(TileObject tileObj)
    {
        Unparent(tileObj);
        territoryController.Unregister(tileObj);
        if (tileObj is ILayoutBehaviour behaviour)
        {
            behaviours.Remove(behaviour);
        }
    }

    protected override void SingleAwake() => territoryController.Initialize();

    private static void Unparent(FieldObject fieldObj) => fieldObj.Object.SetParent(null);

    private static Bounds BoundsOf(TouchBox area)
    {
        var box = area.Bounds;
        return Bounds.Between(new Vector3(box.Left, box.Bottom, 0), new Vector3(box.Right, box.Top, 0));
    }

    private void Reparent(FieldObject fieldObj) => fieldObj.Object.SetParent(GetParent(fieldObj));

    private SceneObject GetParent(FieldObject fieldObj) => Object.Find(fieldObj.RootName) ?? new SceneObject(fieldObj.RootName, Object);

    private void AddBehaviour(FieldObject fieldObj)
    {
        if (fieldObj is ILayoutBehaviour behaviour && !behaviours.Contains(behaviour))
        {
            behaviours.Add(behaviour);
        }
    }
}
