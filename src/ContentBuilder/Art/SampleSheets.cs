/*
 * Ties the name of each sample sheet to the action that draws it into a given file. Save checks
 * the requested names against this table, creates the folder and then runs the chosen actions one
 * after another, each with a path made of folder, name and ".png".
 */
using Marrowby.ContentBuilder.People;
using Marrowby.ContentBuilder.Scenes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>All sample sheets by name. A picture is judged here, beside its neighbours, before it goes into the game.</summary>
public static class SampleSheets
{
    /// <summary>
    /// The key serves as both the requested name and the file name, and it is matched by exact
    /// case: "Walk" is not "walk". Sheets that need more than a path are wrapped in a lambda that
    /// fixes the other arguments.
    /// </summary>
    private static readonly Dictionary<string, Action<string>> All = new()
    {
        ["town"] = file => new TownScene().Draw(file),
        ["items"] = Sheets.Items,
        ["ui"] = Sheets.Ui,
        ["things"] = CatalogueSheets.Things,
        ["pictures"] = CatalogueSheets.Pictures,
        ["scenes"] = CatalogueSheets.Scenes,
        ["chart"] = CatalogueSheets.Chart,
        ["signs"] = CatalogueSheets.Signs,
        ["stage"] = CatalogueSheets.Stage,
        ["banners"] = CatalogueSheets.Banner,
        ["family"] = FamilySheet.Save,
        ["walk"] = WalkSheet.Save,
        ["faces"] = FacesSheet.Save,
        ["hair-men"] = file => HairSheet.Save(file, isMale: true, age: 25),
        ["hair-women"] = file => HairSheet.Save(file, isMale: false, age: 25),
        ["hair-boys"] = file => HairSheet.Save(file, isMale: true, age: 8),
        ["hair-girls"] = file => HairSheet.Save(file, isMale: false, age: 8),
        ["hats-men"] = file => HatsSheet.Save(file, isMale: true),
        ["hats-women"] = file => HatsSheet.Save(file, isMale: false),
        ["ages"] = AgesSheet.Save,
        ["cast"] = CastSheet.Save,
        ["costumes"] = CostumesSheet.Save,
    };

    /// <summary>Writes the named sheets, or all of them, as PNG files. Throws for a name that is no sheet.</summary>
    public static void Save(string folder, IReadOnlyList<string> names)
    {
        // All names are checked before anything is written, so one wrong name stops the whole run.
        // FirstOrDefault gives null when every name is known, and the pattern then fails.
        if (names.FirstOrDefault(name => !All.ContainsKey(name)) is { } unknown)
        {
            throw new ArgumentException($"There is no sheet \"{unknown}\"; there are {string.Join(", ", All.Keys)}.");
        }

        Directory.CreateDirectory(folder);
        // Going through the table instead of the names writes a sheet only once even if it is
        // named twice.
        foreach (var (name, save) in All)
        {
            if (names.Count == 0 || names.Contains(name))
            {
                save(Path.Combine(folder, name + ".png"));
            }
        }
    }
}
