namespace Marrowby.Engine;

/// <summary>
/// Copies of named templates that are used again and again. What is given back sleeps under the pool's own object, which
/// outlives scene changes; give everything back before the scene ends, or it ends too.
/// </summary>
public sealed class ObjectPool
{
    private readonly Dictionary<string, SceneObject> templates = [];
    private readonly Dictionary<string, Stack<SceneObject>> resting = [];
    private readonly Dictionary<SceneObject, string> taken = [];

    public ObjectPool(string name)
    {
        Root = new SceneObject(name, active: false);
        Scenes.Keep(Root);
    }

    public SceneObject Root { get; }

    /// <summary>Called with the object after it has been placed and woken.</summary>
    public Action<SceneObject>? OnTake { get; set; }

    /// <summary>Called with the object before it is put to sleep.</summary>
    public Action<SceneObject>? OnReturn { get; set; }

    /// <summary>What was taken and not given back; dead ones are left out.</summary>
    public List<SceneObject> Taken => [.. taken.Keys.Where(static o => !o.IsDestroyed)];

    public void Add(string name, SceneObject template) => templates[name] = template;
    public bool Has(string name) => templates.ContainsKey(name);

    /// <summary>Makes copies ahead, so that taking them costs nothing.</summary>
    public void Prepare(string name, int count)
    {
        for (var i = RestingOf(name).Count; i < count; i++)
        {
            RestingOf(name).Push(Template(name).Copy(Root));
        }
    }

    /// <summary>Gives an object of a name, under a parent or at the scene's root, at its template's own placement.</summary>
    public SceneObject Take(string name, SceneObject? parent = null)
    {
        var template = Template(name);
        SceneObject? found = null;
        while (found is null && RestingOf(name).TryPop(out var resting))
        {
            if (!resting.IsDestroyed)
            {
                found = resting;
            }
        }

        if (found is null)
        {
            found = template.Copy(parent);
        }
        else
        {
            found.SetParent(parent, keepWorldPlacement: false);
            found.LocalPosition = template.LocalPosition;
            found.LocalRotation = template.LocalRotation;
            found.LocalScale = template.LocalScale;
        }

        if (!found.IsActiveSelf)
        {
            found.SetActive(true);
        }

        taken[found] = name;
        OnTake?.Invoke(found);
        return found;
    }

    public bool IsTaken(SceneObject item) => taken.ContainsKey(item);

    /// <summary>Puts an object back. False if it isn't one of the pool's, or was given back already.</summary>
    public bool Return(SceneObject item)
    {
        if (!taken.Remove(item, out var name))
        {
            return false;
        }

        if (item.IsDestroyed)
        {
            return true;
        }

        OnReturn?.Invoke(item);
        item.SetParent(Root, keepWorldPlacement: false);
        RestingOf(name).Push(item);
        return true;
    }

    public void ReturnAll()
    {
        foreach (var item in taken.Keys.ToArray())
        {
            Return(item);
        }
    }

    private SceneObject Template(string name) => templates.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"The pool '{Root.Name}' has no template '{name}'.");

    private Stack<SceneObject> RestingOf(string name)
    {
        if (!resting.TryGetValue(name, out var stack))
        {
            resting.Add(name, stack = new());
        }

        return stack;
    }
}
