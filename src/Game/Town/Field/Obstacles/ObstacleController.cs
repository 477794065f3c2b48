/*
 * Fills the field with obstacles taken from a pool. OnCreated registers the templates, so it has
 * to run before Initialize, which puts down each obstacle that isn't in the removed list and, at
 * home, passes the weeds on to be shown or timed. Trees, stones and weeds alike come through Take;
 * its caller then initializes the object and puts it on the field.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Puts trees, stones and weeds onto the field, and lets weeds grow.</summary>
public partial class ObstacleController : Component
{
    [Authored("Templates of all that the pool holds.")]
    private List<Prefab> templates = [];

    private List<RemovedObstacle> removedList = [];
    private ObjectPool pool = null!;

    /// <summary>Puts everything that wasn't cleared onto its tile. Weeds show only at home.</summary>
    public void Initialize(List<RemovedObstacle> removedObstacles, List<WeedModel> weeds)
    {
        // The list is kept, not copied, so AddRemovedObstacleModel adds to the caller's list too.
        removedList = removedObstacles;
        var removed = removedObstacles.ConvertAll(obstacle => obstacle.MstObstacleId).ToHashSet();
        foreach (var mst in Game.Mst.Obstacles)
        {
            if (!mst.IsWeed && !removed.Contains(mst.Id))
            {
                Put(mst);
            }
        }

        if (SceneContext.IsHome)
        {
            weedModels = weeds;
            WeedsInitialize();
        }
    }

    public void AddRemovedObstacleModel(RemovedObstacle obstacle) => removedList.Add(obstacle);

    /// <summary>Gives a cleared object back to rest.</summary>
    internal void Despawn(ObstacleObject obstacle) => pool.Return(obstacle.Object);

    protected override void OnCreated()
    {
        pool = AssetManager.Instance.ObstaclePool;
        foreach (var template in templates)
        {
            if (template.gameObject is { } found && !pool.Has(found.Name))
            {
                pool.Add(found.Name, found);
            }
        }

        // OnDespawned is virtual, so a returning weed drops its own model as well.
        pool.OnReturn = static item => item.GetComponent<ObstacleObject>()?.OnDespawned();
    }

    private void Put(MstObstacle mst)
    {
        // The category's name is the pool key, so a template must bear exactly that name.
        var name = mst.Category.ToString();
        if (!pool.Has(name))
        {
            Log.Error("asset not found");
            return;
        }

        var obstacle = Take<ObstacleObject>(name, new GridUV(mst.PosU, mst.PosV));
        obstacle.Initialize(mst);
        FarmRoot.Instance.Put(obstacle);
    }

    private T Take<T>(string name, GridUV uv)
        where T : ObstacleObject
    {
        var taken = pool.Take(name, Object).GetComponent<T>()!;
        // OnSpawned aligns the object to its tile and updates its orders, so the tile is set
        // first.
        taken.SetGridPoint(uv);
        taken.OnSpawned();
        return taken;
    }
}
