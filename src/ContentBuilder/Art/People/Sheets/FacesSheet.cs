/*
 * Paints 48 head-and-shoulder tiles in six rows of eight: one row of features, three of hair seen
 * from front and back, two of moods. Save walks through the three tables with a single running
 * tile number, and Draw derives place and background from it. The people are variations of Woman,
 * Man or members of Family, made by with-expressions that leave the originals as they are.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Features, hair from both sides, and expressions.</summary>
public static class FacesSheet
{
    /// <summary>
    /// Save fixes the height at six rows: 8 features, 12 hairstyles twice and 16 moods fill them
    /// exactly. More entries need a larger factor there.
    /// </summary>
    private const int Columns = 8, Tile = 200, Row = 222;
    private static readonly string[] Tints = ["#F9DDE0", "#DCEBF7", "#FBEBC8", "#DDF0D2", "#E8DFF5"];

    /// <summary>
    /// Static fields are set in the order they are written. Collar must stay above Woman and Man,
    /// and those above the tables, or they would be copied in while still null.
    /// </summary>
    private static readonly Costume Collar = new(new Shirt(Material.Cloth), new Neckwear(NeckCut.Collar, Material.Trim));
    private static readonly Person Woman = new(false, 25) { Eyes = new() { Lashes = 2 }, Costume = Collar };
    private static readonly Person Man = new(true, 30) { Eyes = new(42, 52), Costume = Collar };

    /// <summary>
    /// Eight entries fill the first row. An odd number would shift the hair pairs, so that some
    /// front views would end a row and their back views begin the next.
    /// </summary>
    private static readonly (string Name, Person Person)[] Features =
    [
        ("round, button nose", Woman with { FrontHair = FrontHair.Fringe, BackHair = BackHair.Bob, HairColor = "#7A4A2B",
            EyeColor = "#6FB04A" }),
        ("strong jaw", Man with { FrontHair = FrontHair.Page, HairColor = "#F1C65A", Head = new(Jaw: 8, Chin: 3, Nose: Nose.Pointed),
            Brows = new(11), Mouth = Mouth.Smirk }),
        ("freckles, snub nose", Woman with { FrontHair = FrontHair.Braids, HairColor = "#C4552D", EyeColor = "#5FA8A0",
            Head = new(Nose: Nose.Snub) { Freckles = true }, Mouth = Mouth.Teeth }),
        ("curls", Woman with { FrontHair = FrontHair.Curls, BackHair = BackHair.Long, HairColor = "#3D2F45", EyeColor = "#8A5A3C",
            FaceColor = "#8A5A3C", Mouth = Mouth.Lips }),
        ("long nose, moustache", Man with { FrontHair = FrontHair.Combed, HairColor = "#3D2F45", EyeColor = "#7A4A2B",
            FaceColor = "#F2B58A", Eyes = new(38, 46), Head = new(Nose: Nose.Long), Beard = Beard.Moustache, Brows = new(11) }),
        ("full beard", Man with { FrontHair = FrontHair.Tousled, HairColor = "#C4552D", EyeColor = "#4F7FC0", Head = new(Nose: Nose.Potato),
            Beard = Beard.Full, Mouth = Mouth.Grin }),
        ("narrow eyes", Woman with { FrontHair = FrontHair.Page, BackHair = BackHair.Long, HairColor = "#3D2F45", EyeColor = "#3D2F45",
            Eyes = new(48, 42, 0.1f, 0.02f) { Lashes = 1, OuterCorner = 7 }, Mouth = Mouth.Small }),
        ("two eye colours", Woman with { FrontHair = FrontHair.Curtain, BackHair = BackHair.Long, HairColor = "#CFC7D6",
            EyeColor = "#8A63B8", LeftEyeColor = "#F7C948" }),
    ];

    private static readonly (string Name, Person Person)[] Hair =
    [
        ("bowl, bob", Man with { FrontHair = FancyFront.Bowl, BackHair = BackHair.Bob, HairColor = "#F6CF6B" }),
        ("ringlets", Woman with { FrontHair = FancyFront.Ringlets, BackHair = FancyBack.Ringlets, HairColor = "#A86A3C" }),
        ("veiled, windswept", Woman with { FrontHair = FancyFront.Veiled, BackHair = FancyBack.Windswept, HairColor = "#5E7FB8" }),
        ("pompadour, queue", Man with { FrontHair = FancyFront.Pompadour, BackHair = FancyBack.Queue, HairColor = "#7A4A2B" }),
        ("spikes, twin tails", Woman with { FrontHair = FancyFront.Spikes, BackHair = FancyBack.TwinTails, HairColor = "#C4552D" }),
        ("peak, heart", Woman with { FrontHair = FancyFront.Peak, BackHair = FancyBack.Heart, HairColor = "#8A3A5A" }),
        ("curls, cloud", Woman with { FrontHair = FrontHair.Curls, BackHair = FancyBack.Cloud, HairColor = "#3D2F45",
            FaceColor = "#C98654" }),
        ("fringe, buns", Woman with { FrontHair = FrontHair.Fringe, BackHair = FancyBack.Buns, HairColor = "#9A5230" }),
        ("powdered, queue", Man with { FrontHair = FancyFront.Powdered, BackHair = FancyBack.Queue, HairColor = "#E9E4F0" }),
        ("curtain, waves", Woman with { FrontHair = FrontHair.Curtain, BackHair = FancyBack.Waves, HairColor = "#3F8C7A" }),
        ("veiled, tower", Woman with { FrontHair = FancyFront.Veiled, BackHair = FancyBack.Tower, HairColor = "#5A3350" }),
        ("last hairs", Man with { FrontHair = FancyFront.Comb, BackHair = BackHair.Bald, HairColor = "#8C86A6",
            Brows = new() { IsBushy = true }, Beard = Beard.Walrus }),
    ];

    /// <summary>
    /// Names of eyes and mouth, handed to the Pose as text and also used as the label, so a change
    /// here alters both picture and caption.
    /// </summary>
    private static readonly (string Eyes, string Mouth)[] Moods =
    [
        ("happy", "laugh"), ("sad", "frown"), ("cross", "wavy"), ("surprised", "round"), ("tired", "small"), ("wink", "grin"),
        ("closed", "smile"), ("proud", "smirk"),
        ("weep", "wail"), ("blank", "flat"), ("dizzy", "wavy"), ("love", "smile"), ("starry", "laugh"), ("cross", "clench"),
        ("closed", "chew"), ("sad", "talk"),
    ];

    public static void Save(string path) => Sheet.Save(path, Columns * Tile, 6 * Row + 8, canvas =>
    {
        canvas.Clear(SKColor.Parse("#FFF9EE"));
        int tile = 0;
        foreach (var (name, person) in Features)
        {
            Draw(canvas, tile++, name, person, new Pose());
        }

        foreach (var (name, person) in Hair)
        {
            Draw(canvas, tile++, name, person, new Pose());
            // The back view takes the next tile and has no label of its own, since the name stands
            // under the front view beside it.
            Draw(canvas, tile++, "", person, new Pose(), View.Back);
        }

        // The father gets the plain collar in place of his own costume.
        Person[] actors = [Family.YoungWoman, Family.Boy, Family.Father with { Costume = Collar }, Family.Girl];
        for (int i = 0; i < Moods.Length; i++)
        {
            var (eyes, mouth) = Moods[i];
            // Adding i / Columns moves the second row on by one actor. Without it, eight columns
            // and four actors would put the same person above and below: mood 0 has the young
            // woman, mood 8 the boy. All are set to age 20, children too.
            Draw(canvas, tile++, $"{eyes}, {mouth}", actors[(i + i / Columns) % 4] with { Age = 20 },
                new Pose { Eyes = eyes, Mouth = mouth });
        }
    });

    /// <summary>
    /// Paints one tile: tinted frame, clipped figure, label. Tile 10 lies in column 2 of row 1, so
    /// its corner is (400, 222), and its tint is number 0 of five.
    /// </summary>
    private static void Draw(SKCanvas canvas, int index, string name, Person person, Pose pose, View view = View.Front)
    {
        float x = index % Columns * Tile, y = index / Columns * Row;
        var frame = new SKRoundRect(new(x + 5, y + 5, x + Tile - 5, y + Tile - 5), 22);
        canvas.DrawRoundRect(frame, Sheet.Paint(Tints[index % Tints.Length]));
        // Save and Restore enclose the clip. Without them it would stay in force and cut away the
        // label and the tiles that follow.
        canvas.Save();
        canvas.ClipRoundRect(frame, antialias: true);
        // The figure is placed at y + 358, far below the frame's end at y + 195, so the clip
        // leaves only its upper part.
        new Doll(person, 1.2f).Draw(canvas, x + Tile / 2f + 4, y + 358, 0.57f, pose, view);
        canvas.Restore();
        // Must follow Restore, because the label at y + 214 lies outside the frame.
        Sheet.Label(canvas, name, x + Tile / 2f, y + Row - 8, 12.5f);
    }
}
