using Marrowby.ContentBuilder;

namespace Marrowby.Tests;

/// <summary>
/// Screens without a window: the real templates and texts, with those of the test beside them, but no pictures or sounds.
/// </summary>
public abstract class UiTest : CoreTest
{
    private static readonly Lazy<string> Shipped = new(PackTemplates);

    protected UiTest(string templates = "")
    {
        Root = Open(Host, templates);
        Player = new Driver(Host);
        Host.Step();
    }

    /// <summary>The root of the interface. Screens are made under its camera.</summary>
    protected SceneObject Root { get; }

    protected Driver Player { get; }

    protected static UIManager Screens => UIManager.Instance;

    /// <summary>For tests of another family that need screens, too.</summary>
    internal static SceneObject Open(HeadlessHost host, string templates)
    {
        host.FrameRate = 50;
        Localization.LoadCsv(File.ReadAllText(Path.Combine(BuiltContent.Folder, "ja", "Localization.txt")));
        GameTemplates.Register();
        ShippedContent.Load(Shipped.Value, "ja");
        ComponentCatalogue.Add(typeof(UiTest).Assembly);
        ShippedContent.Templates.Sources.Add("test.xml", $"<Templates>{templates}</Templates>");
        if (ShippedContent.Templates.Sources.Problems.Count > 0)
        {
            host.Dispose(); // There is one at a time: the tests that follow need theirs.
            Assert.Empty(ShippedContent.Templates.Sources.Problems);
        }

        SharedManagers.Create();
        return ShippedContent.Templates.Create("UIRoot");
    }

    private static string PackTemplates()
    {
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "shipped")).FullName;
        BuiltContent.Alone(() =>
        {
            foreach (var draft in Templates.Recipe(BuiltContent.Source).Make().Concat(Lessons.Recipe(BuiltContent.Source).Make()))
            {
                ContentBuilder.Output.Write(Path.Combine(folder, Path.GetFileName(draft.File)), draft.ToArray());
            }
        });
        return folder;
    }
}
