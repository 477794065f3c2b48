/*
 * Draws a PNG grid of heads: a row for each front hair, a pair of columns for each back hair, and
 * the ready-made sets in one last row. Save takes the hair from Read, puts each combination on one
 * plain person, builds the dolls in parallel and only then draws them one after another. HatsSheet
 * calls Read too, so both sheets choose from the same hair.
 */
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder.People;

/// <summary>All hair that players can have, as the tables give it to men and to women: each front with each back, seen from before and from behind, then the sets.</summary>
public static class HairSheet
{
    private const int Tile = 120, Row = 176;
    private const float Size = 0.4f;

    private static readonly Ramp[] Colours = ["#7A4A2B", "#F1C65A", "#C4552D", "#3D2F45", "#A86A3C", "#CFC7D6"];
    private static readonly Costume Collar = new(new Shirt(Material.Cloth), new Neckwear(NeckCut.Collar, Material.Trim));

    /// <summary>Of one gender and age.</summary>
    public static void Save(string path, bool isMale, int age)
    {
        var (fronts, backs, sets) = Read(isMale);
        var plain = new Person(isMale, age) { Eyes = new(isMale ? 42 : 46, 54) { Lashes = isMale ? 0 : 2 }, Costume = Collar };
        // Colours follow (row + column) % 6, so neighbouring cells differ: row 2, column 5 takes
        // colour 1. Sets keep the plain person's own colour.
        var people = fronts.SelectMany((front, row) => backs.Select((back, column) => (Row: row, Column: column,
            Person: plain with { FrontHair = front, BackHair = back, HairColor = Colours[(row + column) % Colours.Length] })))
            .Concat(sets.Select((set, i) => (Row: fronts.Length, Column: i, Person: plain with { FrontHair = set.Front, BackHair = set.Back }))).ToArray();
        // AsOrdered keeps dolls[i] matched to people[i], on which the drawing loop relies.
        var dolls = people.AsParallel().AsOrdered().Select(one => new Doll(one.Person, 0.8f)).ToArray();
        Sheet.Save(path, backs.Length * 2 * Tile, (fronts.Length + 1) * Row, canvas =>
        {
            canvas.Clear(SKColor.Parse("#CBE3B2"));
            for (int i = 0; i < people.Length; i++)
            {
                Draw(canvas, dolls[i], people[i].Column * 2, people[i].Row, View.Front);
                Draw(canvas, dolls[i], people[i].Column * 2 + 1, people[i].Row, View.Back);
            }
        });

        void Draw(SKCanvas canvas, Doll doll, int column, int row, View view)
        {
            float x = (column + 0.5f) * Tile, y = row * Row;
            canvas.Save();
            canvas.ClipRect(new(x - Tile / 2f, y, x + Tile / 2f, y + Row - 4));
            // Dividing by the stature's scale and head cancels both, so heads of different ages
            // come out equally large.
            float size = Size / plain.Stature.Scale / plain.Stature.Head;
            // The longer the legs and body, the lower the doll is set; the head stays in the cell
            // and the clip cuts off what hangs below.
            doll.Draw(canvas, x, y + Row - 46 + 300 * plain.Stature.Scale * size * (plain.Stature.Legs + plain.Stature.Body) / 2, size, Everyday.Idle.At(0), view);
            canvas.Restore();
        }
    }

    /// <summary>Looks up which hair the tables give to a gender.</summary>
    internal static (Hairdo[] Fronts, BackHair[] Backs, (Hairdo Front, BackHair Back)[] Sets) Read(bool isMale)
    {
        var rows = JsonNode.Parse(File.ReadAllText("content/master/avatarTraits.json"))!.AsArray()
            .Where(row => row!["visibleAt"] is null && (string)row["category"]! is "FrontHair" or "BackHair")
            .Select(row => int.Parse((string)row![isMale ? "maleImagePath" : "femaleImagePath"]!)).Distinct().Order().ToArray();
        // The range of a number picks its table: 3 is FrontHairs[2], 103 is BackHairs[2], 203 is
        // HairSets[2]. Exactly 100 or 200 falls into none.
        return ([.. rows.Where(n => n < 100).Select(n => Catalogue.FrontHairs[n - 1])], [.. rows.Where(n => n is > 100 and < 200).Select(n => Catalogue.BackHairs[n - 101])],
            [.. rows.Where(n => n > 200).Select(n => Catalogue.HairSets[n - 201])]);
    }
}
