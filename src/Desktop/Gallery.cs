using Marrowby.Engine;
using Marrowby.Server;
using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Desktop;

/// <summary>
/// Draws templates with their sample data into pictures, one file each, so that a screen can be judged without playing up
/// to it: <c>--gallery [names] [--edition zh-tw] [--to FOLDER] [--size 1280x720]</c>. With <c>--watch</c> it draws them again
/// whenever a template is saved.
/// </summary>
internal static class Gallery
{
    public static int Run(Options options)
    {
        var folder = options.Value("to") ?? "out/gallery";
        var edition = options.Value("edition") ?? new ServerOptions { DataFolder = "" }.Edition;
        Directory.CreateDirectory(folder);
        using var host = new HeadlessHost(new HostOptions
        {
            Title = "Gallery",
            Size = options.Size,
            Time = new FakeTimeProvider(new DateTimeOffset(2026, 4, 1, 9, 0, 0, TimeSpan.Zero)),
        });
        host.IsWatched = false;
        GameTemplates.Register();
        ShippedContent.Load(Path.Combine(options.ContentFolder, "resources"), edition, withSamples: true);
        // Sample data may show anything that the game downloads later.
        foreach (var bundle in Directory.GetFiles(options.ContentFolder, "*.vbundle", SearchOption.AllDirectories))
        {
            if (Path.GetFileName(bundle) != "manifest.vbundle")
            {
                Resources.Add(Bundle.Open(bundle));
            }
        }

        Localization.LoadCsv(Resources.Load<TextAsset>(edition == "ja" ? "Localization" : "Localization_" + edition)?.Text ?? "");

        var templates = ShippedContent.Templates;
        SharedManagers.Create();
        var names = options.Names.Count > 0 ? options.Names : [.. templates.Sources.Names.Where(n => templates.Sources.Find(n)!.Root.Attribute("gallery") is not null).Order()];
        var missing = Draw(host, templates, names, folder);
        if (options.Has("watch"))
        {
            Watch(templates, () => Draw(host, templates, names, folder));
        }

        return missing == 0 ? 0 : 1;
    }

    /// <summary>Draws again after each change of a template, until the author ends the program.</summary>
    private static void Watch(TemplateLibrary templates, Action draw)
    {
        const string Folder = "content/templates";
        Console.WriteLine($"Waiting for changes in {Folder}. Ctrl+C ends it.");
        for (var drawn = DateTime.UtcNow; ; Thread.Sleep(200))
        {
            var files = Directory.GetFiles(Folder, "*.xml", SearchOption.AllDirectories);
            if (files.Max(File.GetLastWriteTimeUtc) <= drawn)
            {
                continue;
            }

            drawn = DateTime.UtcNow;
            templates.Sources.Clear();
            foreach (var file in files.Order(StringComparer.Ordinal))
            {
                templates.Sources.Add(file, File.ReadAllText(file));
            }

            templates.Sources.Problems.ForEach(static problem => Console.Error.WriteLine(problem));
            templates.Forget();
            draw();
        }
    }

    /// <returns>How many of the names no template has.</returns>
    private static int Draw(HeadlessHost host, TemplateLibrary templates, IReadOnlyList<string> names, string folder)
    {
        var missing = 0;
        foreach (var name in names)
        {
            if (!templates.Has(name))
            {
                Console.Error.WriteLine($"There is no template '{name}'.");
                missing++;
                continue;
            }

            Draw(host, templates, name, Path.Combine(folder, name + ".png"));
            Console.WriteLine($"{name}.png");
        }

        return missing;
    }

    /// <summary>A screen whose code needs a town is drawn once more without that code: its sample data stands in.</summary>
    private static void Draw(HeadlessHost host, TemplateLibrary templates, string name, string file)
    {
        var hasFailed = false;
        Log.Output = null;
        Log.Written += Listen;
        Draw(host, templates, file, parent => Open(templates, name, parent));
        Log.Written -= Listen;
        Log.Output = Console.Error;
        if (hasFailed)
        {
            Draw(host, templates, file, parent => ShowBare(templates, name, parent));
        }

        void Listen(LogEntry entry)
        {
            if (entry.Kind is LogKind.Exception)
            {
                hasFailed = true;
            }
            else if (entry.Kind is LogKind.Error or LogKind.Warning)
            {
                Console.Error.WriteLine(entry.Text);
            }
        }
    }

    private static void Draw(HeadlessHost host, TemplateLibrary templates, string file, Action<SceneObject> show)
    {
        // A picture looks the same whatever was drawn before it: what was changed elsewhere doesn't change it.
        FigurePace.Restart();
        ParticleSystem.Restart();
        var root = templates.Create("UIRoot");
        var camera = root.GetComponentInChildren<Camera>()!;
        camera.Clear = CameraClear.Background;
        camera.Background = Engine.Color.Parse("#6C8F5A");
        try { show(camera.Object); }
        catch (Exception e) { Log.Exception(e); }

        host.RunFor(0.7);
        new Driver(host).Save(file);
        UIManager.Instance.Clear();
        root.DestroyNow();
        host.Step();
    }

    /// <summary>Screens open as they do in the game; everything else is put before the player's eyes.</summary>
    private static void Open(TemplateLibrary templates, string name, SceneObject parent)
    {
        if (templates.Find(name)!.GetComponent<BaseUI>() is not null)
        {
            UIManager.Instance.PresentUI(name);
        }
        else
        {
            templates.Create(name, parent).SetActive(true);
        }
    }

    private static void ShowBare(TemplateLibrary templates, string name, SceneObject parent)
    {
        var sleeping = new SceneObject("Bare", parent);
        sleeping.SetActive(false);
        var screen = templates.Create(name, sleeping);
        screen.SetActive(true);
        screen.GetComponent<Animator>()?.DestroyNow();
        foreach (var code in screen.GetComponentsInChildren<Component>(includeInactive: true))
        {
            if (code.GetType().Assembly != typeof(Component).Assembly && code is not (Widget or ScrollView or UIAvatarView))
            {
                code.DestroyNow();
            }
        }

        sleeping.SetActive(true);
    }
}
