using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The spots that every town has, and what stands in each town beside the player's own things.</summary>
public partial class FarmFixedObjects : Component
{
    private readonly Dictionary<string, FieldObject?> findCache = [];

    [Authored("Templates of further things, each with its tile in the list of tiles.", Optional = true)]
    private List<Prefab> extraObjects = [];

    [Authored("Where they stand.", Optional = true)]
    private List<GridUV> extraTiles = [];

    [Authored("Where the roads meet.")]
    private SceneObject junction = null!;

    [Authored("Where people meet.")]
    private SceneObject meetingPlace = null!;

    [Authored("Where people come into the town.")]
    private SceneObject farmEntrance = null!;

    [Authored("The square before the church.")]
    private SceneObject frontOfChurch = null!;

    [Authored("The road to the school.")]
    private SceneObject schoolRoad = null!;

    private FarmRoot farmRoot = null!;

    /// <summary>Something that sets itself up once it stands in its place.</summary>
    public interface IInitializer
    {
        void Initialize();
    }

    public Vector3 Junction => junction.LocalPosition;

    public Vector3 MeetingPlace => meetingPlace.LocalPosition;

    public Vector3 FarmEntrance => farmEntrance.LocalPosition;

    public Vector3 FrontOfChurch => frontOfChurch.LocalPosition;

    public Vector3 SchoolRoad => schoolRoad.LocalPosition;

    public GridUV FarmEntranceUV => FarmRoot.Territory.Tiles.WorldToUV(FarmEntrance);

    public void PutExtraObjects()
    {
        for (var i = 0; i < extraObjects.Count; i++)
        {
            (Put(extraObjects[i], extraTiles[i]) as IInitializer)?.Initialize();
        }
    }

    /// <summary>The one thing of a kind on the field; none when the town has none.</summary>
    public T? Find<T>()
        where T : FieldObject
    {
        var name = typeof(T).Name;
        if (findCache.GetValueOrDefault(name).Alive() is T known)
        {
            return known;
        }

        var found = farmRoot.GetComponentInChildren<T>();
        findCache[name] = found;
        return found;
    }

    /// <summary>Makes a thing and puts it on a tile.</summary>
    public TileObject Put(Prefab template, GridUV uv)
    {
        var tileObj = farmRoot.Instantiate<TileObject>(template.gameObject!);
        tileObj.SetGridPoint(uv);
        farmRoot.Put(tileObj);
        return tileObj;
    }

    protected override void OnCreated() => farmRoot = FarmRoot.Instance;
}
