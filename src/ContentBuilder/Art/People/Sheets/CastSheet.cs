/*
 * Paints the fixed cast in rows of eight, each figure large from the front with a small back view
 * beside it, and writes the names below. Save joins the roles of CastBook with three built here
 * from traits, makes the dolls in parallel but in order, and draws by index.
 */
using System.Text.RegularExpressions;

namespace Marrowby.ContentBuilder.People;

/// <summary>The whole fixed cast on one sheet: each figure with its name, from the front and from the back.</summary>
public static partial class CastSheet
{
    /// <summary>
    /// Height allows four rows, 32 figures in all; a longer cast needs a larger factor than 3.
    /// </summary>
    private const int Columns = 8, Column = 200, FirstRow = 362, Row = 380, Height = FirstRow + 3 * Row + 46;

    private static readonly Role[] FromTraits =
    [
        new("Ostrel", "", Mannequins.Ostrel, Everyday.Idle), new("Mannequin", "", Mannequins.Woman, Everyday.Idle),
        new("Mannequin", "", Mannequins.Man, Everyday.Idle),
    ];

    public static void Save(string path)
    {
        Role[] roles = [.. CastBook.All.Where(role => !role.Atlas.EndsWith("02")), .. FromTraits];
        var dolls = roles.AsParallel().AsOrdered().Select(role => new Doll(role.Person, 1.2f)).ToArray();
        Sheet.Save(path, Columns * Column, Height, canvas =>
        {
            Sheet.Meadow(canvas, new(0, 0, Columns * Column, Height), 150);
            for (int i = 0; i < roles.Length; i++)
            {
                // The integer division comes before the multiplication: figure 9 stands at x =
                // 300, y = 362 + 380 = 742.
                float x = (i % Columns + 0.5f) * Column, y = FirstRow + i / Columns * Row;
                dolls[i].Draw(canvas, x - 26, y, 0.52f, roles[i].Bearing.At(0.2f));
                dolls[i].Draw(canvas, x + 70, y - 4, 0.19f, roles[i].Bearing.At(0), View.Back);
            }

            // A second loop, so that no figure is painted over a name.
            for (int i = 0; i < roles.Length; i++)
            {
                Sheet.Label(canvas, Spoken(roles[i].Name), (i % Columns + 0.5f) * Column, FirstRow + i / Columns * Row + 28, 16);
            }
        });
    }

    /// <summary>
    /// Puts a space before a capital that follows a small letter or digit: "OldClerk" becomes "Old
    /// Clerk". The pattern does not split off digits, hence the extra replacement for Prince2.
    /// </summary>
    private static string Spoken(string name) => Capital().Replace(name, " $0").Trim().Replace("Prince2", "Prince 2");

    [GeneratedRegex("(?<=[a-z0-9])[A-Z]")]
    private static partial Regex Capital();
}
