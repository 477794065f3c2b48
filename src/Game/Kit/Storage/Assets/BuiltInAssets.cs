using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What ships with the program, by path: pictures, sounds and tables out of its resources, and templates, whose names may
/// be paths too.
/// </summary>
public static class BuiltInAssets
{
    public static bool Has(string path) => Templates?.Has(path) == true || Resources.Has(path, typeof(object));

    /// <summary>None when there is nothing at that path.</summary>
    public static object? Load(string path) => (object?)Templates?.Find(path) ?? Resources.Load<object>(path);

    /// <summary>The templates of a folder and below, by path.</summary>
    public static IEnumerable<(string Path, SceneObject Template)> LoadTemplates(string folder)
    {
        foreach (var name in Templates?.Sources.Names ?? [])
        {
            if (name.StartsWith(folder + "/", StringComparison.Ordinal) && Templates!.Find(name) is { } template)
            {
                yield return (name, template);
            }
        }
    }

    // A program without screens of its own, such as a test, ships none.
    private static TemplateLibrary? Templates => ShippedContent.Templates;
}
