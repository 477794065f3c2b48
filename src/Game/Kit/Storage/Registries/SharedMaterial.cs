using Marrowby.Engine;

namespace Marrowby;

/// <summary>The shipped materials by name. They are shared: copy one before changing it.</summary>
public class SharedMaterial : SingletonBehaviour<SharedMaterial>
{
    private readonly Dictionary<string, Material> materials = [];

    /// <summary>Null, with an error in the log, when there is no such material.</summary>
    public static Material? Find(string name)
    {
        if (Instance.materials.TryGetValue(name, out var known))
        {
            return known;
        }

        if (Resources.Load<Material>(name) is { } material)
        {
            return Instance.materials[name] = material;
        }

        Debug.LogError("Not found Material - " + name);
        return null;
    }
}
