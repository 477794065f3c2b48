using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A reference to a template, to be copied into the scene. In template files the value of such a field is the other
/// template's name.
/// </summary>
public class Prefab
{
    private readonly Func<SceneObject?>? find;
    private SceneObject? _gameObject;

    public Prefab()
    {
    }

    public Prefab(SceneObject template)
    {
        _gameObject = template;
    }

    // Worked out at first use: templates may name each other in a circle, and most are never needed.
    private Prefab(Func<SceneObject?> find)
    {
        this.find = find;
    }

    /// <summary>The template itself; null when none was set.</summary>
    public SceneObject? gameObject => _gameObject ??= find?.Invoke();

    public static implicit operator SceneObject?(Prefab? prefab) => prefab?.gameObject;

    /// <summary>Reads a template's name in a template file.</summary>
    public static Prefab Read(string name, TemplateBuilder context) => context.Library.Has(name)
        ? new Prefab(() => context.Library.Find(name))
        : throw new FormatException($"There is no template '{name}'.");

    public void SetGameObject(SceneObject template) => _gameObject = template;

    /// <summary>A copy at the root of the scene.</summary>
    public SceneObject Instantiate() => Template.Copy();

    /// <summary>The component of a copy at the root of the scene; null when the template has none.</summary>
    public T Instantiate<T>()
        where T : class => Instantiate().GetComponent<T>()!;

    /// <summary>A copy placed exactly on the parent.</summary>
    public SceneObject InstantiateTo(SceneObject parent) => Util.InstantiateTo(parent, Template);

    /// <summary>The component of a copy placed exactly on the parent; null when the template has none.</summary>
    public T InstantiateTo<T>(SceneObject parent)
        where T : class => Util.InstantiateTo<T>(parent, Template);

    /// <summary>Makes a copy in place of all children that the parent has now.</summary>
    public T InstantiateClearTo<T>(SceneObject parent)
        where T : class
    {
        Util.DeleteAllChildren(parent);
        return InstantiateTo<T>(parent);
    }

    private SceneObject Template =>
        gameObject ?? throw new InvalidOperationException("A template reference was left empty.");
}
