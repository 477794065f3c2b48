namespace Marrowby.Engine;

/// <summary>
/// The templates of the game by name. Each is worked out once, at its first use, and copied from then on.
/// </summary>
public sealed class TemplateLibrary(TemplateSources sources, ITemplateContent content)
{
    private readonly Dictionary<string, SceneObject> made = [];

    public TemplateSources Sources { get; } = sources;
    public ITemplateContent Content { get; } = content;

    /// <summary>Problems found in templates used so far; logged as warnings when they are found.</summary>
    public List<TemplateProblem> Problems { get; } = [];

    /// <summary>Fills screens with the sample data that their authors wrote beside them.</summary>
    public bool ShowsSamples { get; init; }

    public bool Has(string name) => Sources.Find(name) is not null;

    /// <summary>The sleeping tree of a template, to be copied; or null if there is none of that name.</summary>
    public SceneObject? Find(string name)
    {
        if (this.made.TryGetValue(name, out var known))
        {
            return known;
        }

        var before = Problems.Count;
        if (new TemplateExpander(Sources, Problems, ShowsSamples).Expand(name) is not { } element)
        {
            return null;
        }

        var made = new TemplateBuilder(this, Content, Problems).Build(element);
        for (var i = before; i < Problems.Count; i++)
        {
            Log.Warning(Problems[i].ToString());
        }

        return this.made[name] = made;
    }

    /// <summary>A living copy under a parent, or at the root of the scene. Throws when there is no such template.</summary>
    public SceneObject Create(string name, SceneObject? parent = null) =>
        (Find(name) ?? throw new KeyNotFoundException($"There is no template '{name}'.")).Copy(parent);

    /// <summary>Forgets what was worked out: texts have changed, or an author edits.</summary>
    public void Forget() => made.Clear();

    /// <summary>Works out every template and says what is wrong with them.</summary>
    public List<TemplateProblem> Check()
    {
        var found = new List<TemplateProblem>(Sources.Problems);
        foreach (var name in Sources.Names.Order(StringComparer.Ordinal))
        {
            // Parts are only whole where they are used, and pages of the gallery have no code that answers to their buttons.
            var root = Sources.Find(name)!.Root;
            if (root.Attribute("part") is not null || (string?)root.Attribute("gallery") == "only")
            {
                continue;
            }

            if (new TemplateExpander(Sources, found).Expand(name) is { } element)
            {
                new TemplateBuilder(this, Content, found).Build(element);
            }
        }

        return [.. found.Distinct()];
    }
}
