/*
 * Bundles all templates and motions into one file. Recipe reads the whole folder through FilesOf,
 * hashes names and bytes into the inputs, and returns a maker that works on those same bytes. The
 * maker adds each .xml file as one Template; AddMotions adds a motion file as text, with an entry
 * for each clip or state machine inside.
 */
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Marrowby.ContentBuilder;

/// <summary>Screens, widgets and field objects, and how they move, as their authors wrote them.</summary>
public static partial class Templates
{
    private const string Folder = "templates", Motion = ".motion";

    public static Recipe Recipe(ContentFolder content)
    {
        var files = FilesOf(content);
        // Names are hashed with the bytes, so renaming or moving a file also makes the bundle
        // again.
        string inputs = ContentBuild.Hash(string.Join('\n', files.Select(f => f.Name + " " + Convert.ToHexStringLower(SHA256.HashData(f.Text)))));
        return new("templates", Sources.Bundles + inputs, () =>
        {
            var draft = new BundleDraft("resources/templates.bundle");
            foreach (var (name, text) in files)
            {
                string path = Path.ChangeExtension(name, null);
                if (Path.GetExtension(name) == Motion)
                {
                    AddMotions(draft, "Motions/" + path, text);
                }
                else
                {
                    draft.Add("Template", "Templates/" + path, ".xml", text);
                }
            }

            return [draft];
        });
    }

    /// <summary>All templates and motions, their names counted from the folder of templates.</summary>
    public static IReadOnlyList<(string Name, byte[] Text)> FilesOf(ContentFolder content)
    {
        string root = content.PathOf(Folder);
        // Ordinal order keeps hash and bundle the same, however the disk lists its files. Without
        // the folder the list is empty.
        return Directory.Exists(root)
            ? [.. Directory.GetFiles(root, "*.*", SearchOption.AllDirectories).Where(f => Path.GetExtension(f) is ".xml" or Motion).Order(StringComparer.Ordinal)
                .Select(f => (Path.GetRelativePath(root, f).Replace('\\', '/'), File.ReadAllBytes(f)))]
            : [];
    }

    /// <summary>A file holds many clips and state machines; templates name each of them.</summary>
    private static void AddMotions(BundleDraft draft, string path, byte[] text)
    {
        draft.Add("Text", path, Motion, text);
        foreach (Match head in MotionHead().Matches(System.Text.Encoding.UTF8.GetString(text)))
        {
            // Such an entry has no bytes, only a pointer: "clip walk" in cat.motion becomes Clip
            // walk with file Motions/cat.motion. A controller and a variant both become an
            // Animator.
            draft.Add(head.Groups[1].Value == "clip" ? "Clip" : "Animator", head.Groups[2].Value, new() { ["file"] = path + Motion });
        }
    }

    [GeneratedRegex(@"^(clip|controller|variant) (\w+)", RegexOptions.Multiline)]
    private static partial Regex MotionHead();
}
