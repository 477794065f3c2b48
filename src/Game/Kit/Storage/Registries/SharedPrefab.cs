namespace Marrowby;

/// <summary>The shipped templates by name, for those who can't keep a reference to one.</summary>
public class SharedPrefab : SingletonBehaviour<SharedPrefab>
{
    private readonly Dictionary<string, Prefab> prefabs = [];

    /// <summary>Null, with an error in the log, when there is no such template.</summary>
    public static Prefab? Find(string name)
    {
        if (Instance.prefabs.TryGetValue(name, out var known))
        {
            return known;
        }

        if (ShippedContent.Templates.Find(name) is { } template)
        {
            return Instance.prefabs[name] = new Prefab(template);
        }

        Debug.LogError("Not found Prefab - " + name);
        return null;
    }

    /// <summary>The component of the template itself, not of a copy. Throws when there is no such template.</summary>
    public static T Find<T>(string name)
        where T : class => Find(name)!.gameObject!.GetComponent<T>()!;
}
