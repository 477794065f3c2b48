/*
 * Packs the tutorial's sheets into a bundle and tests them against the texts of each edition.
 * Recipe and Check both read the folder through Sheets. Check only adds to the faults, so its
 * caller has to throw afterwards.
 */
extern alias Client;

using Client::Marrowby;

namespace Marrowby.ContentBuilder;

/// <summary>What the tutorial says and does, as sheets of comma-separated cells.</summary>
public static class Lessons
{
    private const string Folder = "tutorial";

    public static Recipe Recipe(ContentFolder content)
    {
        // Read here and not inside the recipe, so that the hash and the packed bytes come from the
        // same text. Names are hashed too, since a renamed sheet gets another path in the bundle.
        var sheets = Sheets(content);
        return new("tutorial", Sources.Bundles + ContentBuild.Hash(string.Concat(sheets.Select(sheet => sheet.Name + sheet.Text))), () =>
        {
            var draft = new BundleDraft("resources/tutorial.bundle");
            foreach (var (name, text) in sheets)
            {
                draft.Add("Text", "Tutorial/" + name, ".csv", System.Text.Encoding.UTF8.GetBytes(text));
            }

            return [draft];
        });
    }

    /// <summary>Reads the sheets as the client does, and notes cells that it couldn't read and texts that are missing.</summary>
    public static void Check(ContentFolder content, IReadOnlyList<TextTable> texts, Faults faults)
    {
        var sheets = Sheets(content).ToDictionary(sheet => sheet.Name, sheet => sheet.Text);
        foreach (var table in texts)
        {
            var missing = new List<string>();
            var tips = SheetReader.Read(Find, sheets["Tips"], sheets[TradeTutorialScenario.Sheet]);
            // A sheet that the client's own reader refuses becomes a fault, and the other editions
            // are still checked.
            try { new TutorialData().UpdateSpreadsheet(SheetReader.Read(Find, sheets["Steps"], sheets["Supplements"])); }
            catch (Exception e) { faults.Add(new($"content/{Folder}", 1), e.Message); }

            // Find fills this list while the sheets are read, so it is reported only after both
            // readings.
            foreach (string key in missing)
            {
                faults.Add(new($"content/{Folder}", 1), $"there is no text {key}");
            }

            string Find(string key)
            {
                if (table.Find(key) is { } text)
                {
                    return text;
                }

                missing.Add(key);
                // An empty text lets the reading go on, so that one run can name several missing
                // keys.
                return "";
            }
        }
    }

    /// <summary>
    /// Sorted because the file system promises no order, and another order would change the
    /// recipe's hash.
    /// </summary>
    private static (string Name, string Text)[] Sheets(ContentFolder content) =>
        [.. Directory.GetFiles(content.PathOf(Folder), "*.csv").Order(StringComparer.Ordinal).Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)))];
}
