namespace Marrowby.Engine;

/// <summary>The root nodes that live and end together.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> roots = [];

    public string Name { get; } = name;

    /// <summary>The <see cref="FrameClock.Time"/> at which the scene was made.</summary>
    public double BegunAt { get; } = FrameClock.Time;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal void Add(SceneObject node)
    {
        roots.Add(node);
        node.SpreadScene(this);
    }

    internal void Remove(SceneObject node) => roots.Remove(node);
    internal int IndexOf(SceneObject node) => roots.IndexOf(node);

    internal void End()
    {
        // Last hooks may still make objects; they go too. The bound keeps one that always makes another from hanging us.
        for (var round = 0; round < 100 && roots.Count > 0; round++)
        {
            foreach (var root in roots.ToArray())
            {
                if (!root.IsDestroyed)
                {
                    root.DestroyNow();
                }
            }
        }
    }
}

/// <summary>Where the content of scenes comes from.</summary>
public interface ISceneSource
{
    /// <summary>Fetches and decodes what the scene needs, off the main thread where it can.</summary>
    Task Prepare(string scene, IProgress<float> progress);

    /// <summary>Makes the scene's objects, on the main thread, in the new current scene.</summary>
    void Build(string scene);
}

/// <summary>A scene on its way; routines can wait for it.</summary>
public sealed class SceneLoad(string name) : IWait, IProgress<float>
{
    internal Task Preparation = Task.CompletedTask;

    public string Name { get; } = name;
    public float Progress { get; private set; }
    public bool IsDone { get; internal set; }
    public Exception? Failure { get; internal set; }

    void IProgress<float>.Report(float value) => Progress = value;
}

/// <summary>
/// The current scene and its change. Between two frames the old scene is destroyed whole, then the new one is made:
/// no drawing sees both or neither. Objects marked to survive move to <see cref="Lasting"/>.
/// </summary>
public static class Scenes
{
    private static SceneLoad? loading;

    public static Scene Current { get; private set; } = new("");
    public static Scene Lasting { get; private set; } = new("lasting");
    public static ISceneSource? Source { get; set; }

    /// <summary>Starts to load a scene. A second call before the first has finished replaces it.</summary>
    public static SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        loading = load;
        try { load.Preparation = Source?.Prepare(name, load) ?? Task.CompletedTask; }
        catch (Exception e) { load.Preparation = Task.FromException(e); }

        return load;
    }

    /// <summary>Marks a root object to outlive scene changes.</summary>
    public static void Keep(SceneObject node)
    {
        if (node.Parent is not null)
        {
            node.SetParent(null);
        }

        if (node.Scene == Lasting)
        {
            return;
        }

        node.Scene?.Remove(node);
        Lasting.Add(node);
    }

    /// <summary>The first active component of a kind, in the current scene, then among what lasts.</summary>
    public static T? FindFirst<T>() where T : class
    {
        return In(Current) ?? In(Lasting);

        static T? In(Scene scene)
        {
            foreach (var root in scene.Roots)
            {
                if (root.GetComponentInChildren<T>() is { } found)
                {
                    return found;
                }
            }

            return null;
        }
    }

    /// <summary>A node by its path from the root: "/FarmRoot/Obstacles".</summary>
    public static SceneObject? Find(string path)
    {
        var names = path.TrimStart('/').Split('/', 2);
        foreach (var scene in (ReadOnlySpan<Scene>)[Current, Lasting])
        {
            foreach (var root in scene.Roots)
            {
                if (root.Name != names[0])
                {
                    continue;
                }

                if (names.Length == 1)
                {
                    return root;
                }

                if (root.Find(names[1]) is { } found)
                {
                    return found;
                }
            }
        }

        return null;
    }

    internal static void FinishLoad()
    {
        if (loading is not { } load || !load.Preparation.IsCompleted)
        {
            return;
        }

        loading = null;
        if (load.Preparation.Exception is { } failure)
        {
            load.Failure = failure.InnerException ?? failure;
            load.IsDone = true;
            Log.Exception(load.Failure);
            return;
        }

        Current.End();
        Current = new Scene(load.Name);
        try { Source?.Build(load.Name); }
        catch (Exception e)
        {
            load.Failure = e;
            Log.Exception(e);
        }

        load.IsDone = true;
    }

    /// <summary>Ends everything, the lasting objects too: the program stops, or a test begins anew.</summary>
    internal static void Clear()
    {
        loading = null;
        Current.End();
        Lasting.End();
        Current = new("");
        Lasting = new("lasting");
    }
}
