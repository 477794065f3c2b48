using Marrowby.Engine;

namespace PoolExtention;

public static class ObjectPoolExtention
{
    /// <summary>Gives the object back to rest under the pool; one that was not taken stays where it is.</summary>
    public static void DespawnReparent(this ObjectPool pool, SceneObject item) => pool.Return(item);

    public static void DespawnReparentAll(this ObjectPool pool) => pool.ReturnAll();
}
