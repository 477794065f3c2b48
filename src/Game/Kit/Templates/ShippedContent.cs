using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What ships with the program: templates, pictures, sounds, fonts and the text tables. Templates refer to all of it by
/// name.
/// </summary>
public sealed class ShippedContent : ITemplateContent
{
    private static readonly TimeSpan glance = TimeSpan.FromMilliseconds(100);

    private static string folder = "";

    private readonly string edition;

    private ShippedContent(string edition) => this.edition = edition;

    /// <summary>The game's templates; stands after <see cref="Load"/>.</summary>
    public static TemplateLibrary Templates { get; private set; } = null!;

    /// <summary>
    /// False on a fresh machine while the pictures of the town are still being painted. Whatever asks for them has to wait for
    /// <see cref="Complete"/>.
    /// </summary>
    public static bool IsComplete { get; private set; }

    /// <summary>
    /// Opens the shipped bundles of a folder and reads the templates in them. They are worked out at first use. The
    /// edition ("ja", "zh-tw") chooses the fonts. The game's components must be registered before.
    /// </summary>
    public static void Load(string folder, string edition, bool withSamples = false)
    {
        ShippedContent.folder = folder;
        IsComplete = !UnfinishedContent.IsBeingPainted(folder);
        Resources.Add(folder);
        foreach (var weight in (ReadOnlySpan<string>)["Medium", "Bold", "ExtraBold", "Black"])
        {
            Resources.DecodeAhead<Font>($"Fonts/{edition}/{weight}");
        }

        var sources = new TemplateSources();
        foreach (var name in Resources.LoadAll<TextAsset>("Templates").Select(static file => file.Name))
        {
            sources.Add(name, () => Resources.Load<TextAsset>(name)!.Text);
        }

        foreach (var problem in sources.Problems)
        {
            Engine.Log.Warning(problem.ToString());
        }

        var content = new ShippedContent(edition);
        Templates = new TemplateLibrary(sources, content) { ShowsSamples = withSamples };
        GameTimeHelper.FindText = Localization.Get;
        SpriteAtlas.Common.Source = static name => Resources.Load<Sprite>(name);
        Font.Usual = (Font?)content.Find("Font", "Medium");

        // Code and animations name sprites as templates do.
        SpriteAtlas.Common = new SpriteAtlas("Common", static name => Resources.Load<Sprite>(name));
    }

    /// <summary>Ends when all that ships with the program is there.</summary>
    public static async Task Complete()
    {
        if (IsComplete)
        {
            return;
        }

        while (UnfinishedContent.IsBeingPainted(folder))
        {
            await Task.Delay(glance);
        }

        Resources.Add(folder);
        IsComplete = true;
    }

    public string? Text(string key) => Localization.Has(key) ? Localization.Get(key) : null;

    public object? Find(string kind, string name) => TypeOf(kind) is { } type ? Resources.Load(PathOf(kind, name), type) : null;

    public bool Has(string kind, string name) => TypeOf(kind) is { } type && Resources.Has(PathOf(kind, name), type);

    private string PathOf(string kind, string name) => kind == "Font" ? $"Fonts/{edition}/{name}" : name;

    private static Type? TypeOf(string kind) => AssetLoaders.Find(kind)?.Makes;
}
