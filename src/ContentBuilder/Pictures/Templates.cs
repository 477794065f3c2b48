/*
 * Reads the XML files below the templates folder as soon as the recipe is made, so that the hash
 * in its inputs and the bundle come from the same bytes; without the folder the bundle gets no
 * templates.
 */
namespace Marrowby.ContentBuilder;

/// <summary>Screens, widgets and field objects, as their authors wrote them.</summary>
public static class Templates
{
    private const string Folder = "templates";

    public static Recipe Recipe(ContentFolder content)
    {
        string root = content.PathOf(Folder);
        var files = Directory.Exists(root)
            ? Directory.GetFiles(root, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(f => (Name: Path.GetRelativePath(root, f).Replace('\\', '/'), Text: File.ReadAllBytes(f))).ToArray()
            : [];
        // Names are hashed with the contents, so a renamed file changes the inputs too; the
        // ordinal order above keeps the hash steady.
        string inputs = ContentBuild.Hash(string.Join('\n', files.Select(f => f.Name + " " + Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(f.Text)))));
        return new("templates", Sources.Bundles + inputs, () =>
        {
            var draft = new BundleDraft("resources/templates.bundle");
            // The file screens/main.xml is added as Templates/screens/main.
            foreach (var (name, text) in files) draft.Add("Template", "Templates/" + Path.ChangeExtension(name, null), ".xml", text);
            return [draft];
        });
    }
}
