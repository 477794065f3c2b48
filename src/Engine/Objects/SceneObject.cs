namespace Marrowby.Engine;

/// <summary>
/// A node of the scene: name, tag, layer, active flag, placement, children in order, and components in the order in
/// which they were added. New ones without a parent stand at the root of the current scene.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private static readonly SceneObject[] NoChildren = [];

    private SceneObject[] children = NoChildren;
    private int childCount;
    private bool childrenShared;
    private bool activeSelf = true;
    private List<IDisposable>? owned;

    public SceneObject(string name = "", SceneObject? parent = null, bool active = true)
    {
        Name = name;
        activeSelf = active;
        if (parent is not null)
        {
            parent.Insert(this, parent.childCount);
        }
        else
        {
            Scenes.Current.Add(this);
        }

        IsActive = activeSelf && IsInScene && (parent is null || parent.IsActive);
    }

    /// <summary>A node outside every scene: the root of a stored template. Nothing on it or below it ever runs.</summary>
    public static SceneObject NewTemplate(string name) => new(name, template: true);

    private SceneObject(string name, bool template)
    {
        _ = template;
        Name = name;
    }

    /// <summary>A node with this one's own values and nothing on it, outside every scene.</summary>
    internal SceneObject Bare(SceneObject? parent)
    {
        var copy = new SceneObject(Name, template: true)
        {
            Tag = Tag,
            Layer = Layer,
            activeSelf = activeSelf,
            localPosition = localPosition,
            localRotation = localRotation,
            localScale = localScale,
        };
        parent?.Insert(copy, parent.childCount);
        return copy;
    }

    /// <summary>Brings a finished tree into a scene and wakes it; under a stored template it stays asleep.</summary>
    internal void Settle(SceneObject? parent)
    {
        if (parent is not null)
        {
            parent.Insert(this, parent.childCount);
        }
        else
        {
            Scenes.Current.Add(this);
        }

        Invalidate();
        RefreshActive();
    }

    public string Tag { get; set; } = "";

    /// <summary>The one layer by which cameras and queries choose. Setting it touches this node only.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The scene whose tree this node stands in; null within stored templates.</summary>
    public Scene? Scene { get; internal set; }

    internal bool IsInScene => Scene is not null;

    public SceneObject Root
    {
        get
        {
            var node = this;
            while (node.Parent is { } up)
            {
                node = up;
            }

            return node;
        }
    }

    // ---- Active

    /// <summary>The node's own flag.</summary>
    public bool IsActiveSelf => activeSelf;

    /// <summary>True when this node and all above it are active in a scene.</summary>
    public bool IsActive { get; private set; }

    public void SetActive(bool active)
    {
        DemandAlive();
        if (activeSelf == active)
        {
            return;
        }

        activeSelf = active;
        RefreshActive();
    }

    internal void RefreshActive()
    {
        var active = activeSelf && IsInScene && (Parent is null || Parent.IsActive);
        if (active == IsActive)
        {
            return;
        }

        SpreadActive(active);
        Lifecycle.Refresh(this);
    }

    private void SpreadActive(bool active)
    {
        IsActive = active;
        for (var i = 0; i < childCount; i++)
        {
            var child = children[i];
            var own = active && child.activeSelf;
            if (child.IsActive != own)
            {
                child.SpreadActive(own);
            }
        }
    }

    // ---- Children

    public int ChildCount => childCount;
    public SceneObject GetChild(int index) => index >= 0 && index < childCount ? children[index] : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>The children as they are at the start of a loop: the loop may move, detach or destroy them.</summary>
    public ChildSequence Children => new(this);

    public readonly struct ChildSequence(SceneObject node)
    {
        public Enumerator GetEnumerator()
        {
            node.childrenShared = true;
            return new Enumerator(node.children, node.childCount);
        }

        public List<SceneObject> ToList() => [.. node.children.AsSpan(0, node.childCount)];
        public SceneObject[] ToArray() => node.children.AsSpan(0, node.childCount).ToArray();
    }

    public struct Enumerator(SceneObject[] items, int count)
    {
        private int index = -1;
        public readonly SceneObject Current => items[index];
        public bool MoveNext() => ++index < count;
    }

    /// <summary>The place among the siblings.</summary>
    public int SiblingIndex
    {
        get => Parent is null ? Scene?.IndexOf(this) ?? 0 : Array.IndexOf(Parent.children, this, 0, Parent.childCount);
        set
        {
            DemandAlive();
            if (Parent is not { } parent)
            {
                return;
            }

            parent.Take(this);
            parent.Place(this, Math.Clamp(value, 0, parent.childCount));
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Moves the node under another one, or to the root of the current scene. It stays where it is in the world unless
    /// <paramref name="keepWorldPlacement"/> is false: then its local placement stays as it is.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlacement = true)
    {
        DemandAlive();
        parent?.DemandAlive();
        if (parent == Parent && (parent is not null || IsInScene))
        {
            return;
        }

        for (var up = parent; up is not null; up = up.Parent)
        {
            if (up == this)
            {
                throw new InvalidOperationException($"'{Name}' can't become a child of its own descendant '{parent!.Name}'.");
            }
        }

        var placement = keepWorldPlacement ? WorldPlacement : default;
        Detach();
        if (parent is not null)
        {
            parent.Insert(this, parent.childCount);
        }
        else
        {
            Scenes.Current.Add(this);
        }

        Invalidate();
        if (keepWorldPlacement)
        {
            WorldPlacement = placement;
        }

        RefreshActive();
        ParentChanged();
    }

    /// <summary>Moves all children to the root of the scene.</summary>
    public void DetachChildren()
    {
        foreach (var child in Children)
        {
            child.SetParent(null);
        }
    }

    internal void Detach()
    {
        if (Parent is { } parent)
        {
            parent.Take(this);
            Parent = null;
        }
        else
        {
            Scene?.Remove(this);
        }
    }

    private void Insert(SceneObject child, int index)
    {
        DemandAlive();
        Place(child, index);
        child.Parent = this;
        if (child.Scene != Scene)
        {
            child.SpreadScene(Scene);
        }
    }

    internal void SpreadScene(Scene? scene)
    {
        Scene = scene;
        for (var i = 0; i < childCount; i++)
        {
            children[i].SpreadScene(scene);
        }
    }

    private void Place(SceneObject child, int index)
    {
        MakeRoom(1);
        Array.Copy(children, index, children, index + 1, childCount - index);
        children[index] = child;
        childCount++;
    }

    private void Take(SceneObject child)
    {
        var index = Array.IndexOf(children, child, 0, childCount);
        if (index < 0)
        {
            return;
        }

        MakeRoom(0);
        Array.Copy(children, index + 1, children, index, --childCount - index);
        children[childCount] = null!;
    }

    /// <summary>A loop may still read the present array; then the change goes to a copy.</summary>
    private void MakeRoom(int more)
    {
        if (!childrenShared && childCount + more <= children.Length)
        {
            return;
        }

        var copy = new SceneObject[Math.Max(4, childCount + more <= children.Length ? children.Length : children.Length * 2)];
        Array.Copy(children, copy, childCount);
        children = copy;
        childrenShared = false;
    }

    /// <summary>Tells components that depend on what stands above them (widgets and their panel).</summary>
    private void ParentChanged()
    {
        foreach (var component in components.AsSpan(0, componentCount))
        {
            if (component is IParentAware aware)
            {
                aware.OnParentChanged();
            }
        }

        for (var i = 0; i < childCount; i++)
        {
            children[i].ParentChanged();
        }
    }

    // ---- Look-ups

    /// <summary>Whether this node stands in that tree; its root belongs to it.</summary>
    public bool IsWithin(SceneObject tree)
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at == tree)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A child by name, or a node further below by its path ("Body/Icon"). Inactive ones count.</summary>
    public SceneObject? Find(string path)
    {
        var node = this;
        foreach (var range in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan()[range];
            if (name.Length == 0)
            {
                continue;
            }

            SceneObject? next = null;
            for (var i = 0; i < node.childCount && next is null; i++)
            {
                if (name.SequenceEqual(node.children[i].Name))
                {
                    next = node.children[i];
                }
            }

            if (next is null)
            {
                return null;
            }

            node = next;
        }

        return node == this ? null : node;
    }

    /// <summary>The first node of this name below this one, depth first, inactive ones included.</summary>
    public SceneObject? FindDeep(string name)
    {
        for (var i = 0; i < childCount; i++)
        {
            if (children[i].Name == name)
            {
                return children[i];
            }

            if (children[i].FindDeep(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The node's path from the root of its scene, for messages.</summary>
    public string Path => Parent is null ? "/" + Name : Parent.Path + "/" + Name;

    // ---- End

    /// <summary>Disposes of <paramref name="it"/> together with this node.</summary>
    public void Own(IDisposable it)
    {
        if (IsDestroyed)
        {
            it.Dispose();
        }
        else
        {
            (owned ??= []).Add(it);
        }
    }

    /// <summary>Destroys the node and all below it at the end of the frame; until then it lives.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this);

    /// <summary>Destroys the node after a time.</summary>
    public void Destroy(float seconds) => Lifecycle.DestroyLater(this, seconds);

    /// <summary>Destroys the node and all below it at once.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
        {
            return;
        }

        if (IsActive)
        {
            // Everything below hears that it stops before anything below is taken apart.
            SpreadActive(false);
            Lifecycle.Refresh(this);
            if (IsDestroyed)
            {
                return;
            }
        }

        Detach();
        TakeApart();
    }

    private void TakeApart()
    {
        foreach (var child in Children)
        {
            child.TakeApart();
        }

        for (var i = 0; i < componentCount; i++)
        {
            Lifecycle.End(components[i]);
        }

        MarkDestroyed();
        if (owned is not null)
        {
            foreach (var it in owned)
            {
                try { it.Dispose(); }
                catch (Exception e) { Log.Exception(e, this); }
            }
        }

        Parent = null;
        Scene = null;
    }
}

/// <summary>Components that cache what stands above them are told when that changes.</summary>
public interface IParentAware
{
    void OnParentChanged();
}
