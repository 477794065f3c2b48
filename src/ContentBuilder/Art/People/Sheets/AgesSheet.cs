/*
 * Paints a grid in which each row follows one person through eight ages, with men in the even rows
 * and women in the odd. Grown makes the people from a seeded Random, Save turns them into dolls in
 * parallel and then draws them one after another inside the callback of Sheet.Save.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>People as chance makes them, from childhood to old age: men and women must be told apart, and everybody stays lovely.</summary>
public static class AgesSheet
{
    private const int Rows = 14, Tile = 170, Row = 270;
    private static readonly int[] Ages = [3, 6, 9, 12, 14, 15, 30, 62];
    private static readonly Ramp[] Skins = ["#FFD9B8", "#F2B58A", "#FFCFAE", "#C98654", "#8A5A3C"];
    private static readonly Ramp[] Hairs = ["#7A4A2B", "#F1C65A", "#C4552D", "#3D2F45", "#A86A3C", "#CFC7D6"];
    private static readonly Ramp[] Irises = ["#4F7FC0", "#6FB04A", "#7A4A2B", "#8A63B8", "#5FA8A0"];

    public static void Save(string path)
    {
        var people = Enumerable.Range(0, Rows).SelectMany(i => Ages.Select(age => Grown(i, age))).ToArray();
        // AsOrdered matters: the drawing loop derives column and row from the index alone.
        var dolls = people.AsParallel().AsOrdered().Select(person => new Doll(person, 0.9f)).ToArray();
        Sheet.Save(path, Ages.Length * Tile, Rows * Row, canvas =>
        {
            canvas.Clear(SKColor.Parse("#CBE3B2"));
            for (int i = 0; i < dolls.Length; i++)
            {
                // Index 10 lands in column 2 of row 1, so x = 2.5 * 170 = 425 and y = 2 * 270 - 16
                // = 524.
                dolls[i].Draw(canvas, (i % Ages.Length + 0.5f) * Tile, (i / Ages.Length + 1) * Row - 16, 0.44f, Everyday.Idle.At(0));
            }
        });
    }

    private static Person Grown(int number, int age)
    {
        // Seeding with the row number gives all ages of a row the same picks. That holds only
        // while the number and order of draws do not depend on age; a new draw in between changes
        // the picks after it.
        var chance = new Random(number);
        bool isMale = number % 2 == 0;
        var (fronts, backs, _) = HairSheet.Read(isMale);
        var eyes = Pick(Catalogue.Eyes.Take(6).ToArray());
        // Drawn even for children, who then get the default.
        var beard = (Beard)chance.Next(5);
        return new(isMale, age)
        {
            Head = Pick(Catalogue.Heads),
            Eyes = eyes with { Lashes = isMale ? 0 : 2 },
            Brows = Pick(Catalogue.Brows.Take(6).ToArray()),
            Mouth = (Mouth)chance.Next(12),
            Beard = age >= 18 ? beard : default,
            FrontHair = Pick(fronts),
            BackHair = Pick(backs),
            FaceColor = Pick(Skins),
            HairColor = Pick(Hairs),
            EyeColor = Pick(Irises),
            Costume = isMale ? Wardrobe.OldClerk : Wardrobe.TownDress,
        };

        T Pick<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];
    }
}
