/*
 * Paints the men's costumes of the Catalogue and then the women's, each on a person whose age,
 * colours, hair and face follow from its position in the list. Wearing builds the person without
 * any chance, so the sheet comes out the same for the same lists. Save makes the dolls in
 * parallel, sizes the sheet to their number and labels each with the name that NameOf finds by
 * reflection.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Every costume of the wardrobe, worn by people of all ages in many colours.</summary>
public static class CostumesSheet
{
    private const int Columns = 10, Column = 160, Row = 346;

    private static readonly (Ramp Main, Ramp Trim, Ramp Accent)[] Colours =
    [
        ("#4F7FC0", "#FFF1D6", "#D9583F"), ("#6FB04A", "#FFF1D6", "#8A5A3C"), ("#D9583F", "#FFF1D6", "#F7C948"),
        ("#8A63B8", "#FFF1D6", "#F6A6B8"), ("#5FA8A0", "#FFF1D6", "#E8813A"),
        ("#F29AB0", "#FFFFFF", "#8A63B8"), ("#F7C948", "#FFF1D6", "#4F7FC0"), ("#5A4A7A", "#F3D2A6", "#D9583F"),
    ];

    private static readonly Hairdo[] Fronts = [FrontHair.Swept, FrontHair.Fringe, FrontHair.Waves, FrontHair.Page, FrontHair.Curtain,
        FrontHair.Waves, FrontHair.Curls, FancyFront.Peak];
    private static readonly BackHair[] Backs = [BackHair.Long, BackHair.Bob, FancyBack.LowBun, FancyBack.TwinTails, FancyBack.Waves,
        BackHair.Ponytail];
    private static readonly Ramp[] Hairs = ["#7A4A2B", "#F1C65A", "#3D2F45", "#C4552D", "#A86A3C", "#CFC7D6"];
    private static readonly Ramp[] Skins = ["#FFD9B8", "#F2B58A", "#FFD9B8", "#8A5A3C", "#FFCFAE", "#C98654"];
    private static readonly Ramp[] Irises = ["#4F7FC0", "#6FB04A", "#7A4A2B", "#8A63B8", "#5FA8A0"];

    public static void Save(string path)
    {
        // The index restarts at 0 for the women, so Wearing shifts some of their cycles to keep
        // them from repeating the men's combinations.
        var people = Catalogue.MenCostumes.Select((costume, i) => Wearing(costume, true, i))
            .Concat(Catalogue.WomenCostumes.Select((costume, i) => Wearing(costume, false, i))).ToArray();
        var dolls = people.AsParallel().AsOrdered().Select(person => new Doll(person, 1)).ToArray();
        // Adding Columns - 1 rounds the division up, so a started row gets its full height: 23
        // dolls need 3 rows, 3 * 346 + 14 = 1052.
        Sheet.Save(path, Columns * Column, (dolls.Length + Columns - 1) / Columns * Row + 14, canvas =>
        {
            canvas.Clear(SKColor.Parse("#CBE3B2"));
            for (int i = 0; i < dolls.Length; i++)
            {
                float x = (i % Columns + 0.5f) * Column, y = (i / Columns + 1) * Row - 30;
                // The differing moments keep neighbours from standing in the same phase of the
                // idle motion.
                dolls[i].Draw(canvas, x, y, 0.48f, Everyday.Idle.At(i * 0.4f));
                Sheet.Label(canvas, NameOf(people[i].Costume), x, y + 26, 13);
            }
        });
    }

    /// <summary>
    /// Looks for the public static field that holds this very object; equal contents are not
    /// enough. First throws if there is none, so a costume in the Catalogue must be the same
    /// instance as a field of one of these five classes. A new class of costumes has to be added to
    /// this list.
    /// </summary>
    private static string NameOf(Costume costume) => new[] { typeof(Wardrobe), typeof(Trades), typeof(Callings), typeof(Feasts), typeof(Moving) }
        .SelectMany(shelf => shelf.GetFields()).First(field => ReferenceEquals(field.GetValue(null), costume)).Name;

    private static Person Wearing(Costume costume, bool isMale, int i)
    {
        int[] ages = [24, 8, 40, 68, 33, 27, 11, 19, 52, 30];
        // These costumes are worn at 9, whatever the index. The others get an age from the list,
        // but at least 17: i = 1 gives 8, which is raised to 17.
        bool isForChildren = costume == Wardrobe.Schoolboy || costume == Wardrobe.Pinafore || costume == Feasts.SchoolSuit
            || costume == Feasts.SchoolDress || costume == Moving.Bee || costume == Moving.Cat
            || costume == Moving.Tinkerer || costume == Trades.SailorDress;
        // Steps of 3 through eight entries visit all of them before repeating: 0, 3, 6, 1, 4, 7,
        // 2, 5. A list whose length is a multiple of 3 would show only a third of itself.
        var (main, trim, accent) = Colours[(i * 3 + (isMale ? 0 : 2)) % Colours.Length];
        return new(isMale, isForChildren ? 9 : Math.Max(17, ages[i % ages.Length]))
        {
            Costume = costume,
            CostumeColor = new(main, trim, accent),
            FrontHair = Fronts[(i * 3 + (isMale ? 0 : 1)) % Fronts.Length],
            BackHair = isMale ? BackHair.Short : Backs[i % Backs.Length],
            HairColor = Hairs[i % Hairs.Length],
            FaceColor = Skins[(i + (isMale ? 0 : 3)) % Skins.Length],
            EyeColor = Irises[i % Irises.Length],
            Eyes = new(isMale ? 42 : 46, 54) { Lashes = isMale ? 0 : 2 },
            Mouth = (i % 4) switch { 0 => Mouth.Smile, 1 => Mouth.Grin, 2 => Mouth.Smirk, _ => Mouth.Small },
        };
    }
}
