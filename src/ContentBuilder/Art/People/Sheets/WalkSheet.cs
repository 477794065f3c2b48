/*
 * Draws a man and a woman walking, from the front and from behind, in eight columns, and below
 * them a grid of single moments from other animations. Save builds each doll once before drawing
 * and reuses it for each pose. The lower grid is driven by Moments, whose entries name a person,
 * an animation, its set and a point in time; Animations.Find turns name and set into the clip.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>The walk in eight frames from both sides, and moments of many other animations.</summary>
public static class WalkSheet
{
    private const int Columns = 8, Column = 200, Row = 268;

    private static readonly Person Smith = Family.Father with
    {
        FrontHair = FrontHair.Page,
        Beard = Beard.Full,
        HairColor = "#C4552D",
        Costume = Wardrobe.Smith
    };

    private static readonly Person FarmWife = Family.Mother with
    {
        BackHair = BackHair.Bob,
        Costume = Wardrobe.FarmWife,
        CostumeColor = new("#D9583F", "#FFF1D6", "#6FB04A")
    };

    private static readonly Person Sailor = Family.YoungMan with
    {
        Costume = Trades.Sailor,
        CostumeColor = new("#4F7FC0", "#FFFFFF", "#D9583F")
    };

    private static readonly Person Pupil = Family.Girl with
    {
        Costume = Feasts.SchoolDress,
        CostumeColor = new("#4E5A94", "#FFF1D6", "#D9583F")
    };

    private static readonly Person Bride = Family.YoungWoman with
    {
        Costume = Feasts.Bride,
        CostumeColor = new("#F6A6B8", "#FFF1D6", "#F6A6B8")
    };

    private static readonly Person Groom = Family.YoungMan with
    {
        Costume = Feasts.Groom,
        CostumeColor = new("#4E5A94", "#D8D4E6", "#F6A6B8")
    };

    /// <summary>
    /// Time is a share of the clip's length, not seconds: 0.42 means 42 percent of the way through.
    /// The persons above must stay above this list, because static fields are initialised in the
    /// order of the text and the list would otherwise pick them up before they are set.
    /// </summary>
    private static readonly (Person Person, string Name, string Set, float Time)[] Moments =
    [
        (Family.Mother, "Idle", "", 0), (Family.Baby, "Totter", "", 0.3f), (Family.Boy, "Happy", "", 0.42f),
        (Family.Boy, "Hate", "", 0.2f), (Family.Grandfather, "Tired", "", 0), (Family.YoungMan, "Skillful", "", 0),
        (Family.Girl, "Unskillful", "", 0), (Family.Boy, "VeryUnskillful", "", 0),
        (Family.Girl, "Sleep", "", 0), (Family.YoungWoman, "FacilityAction", "Watering", 0.4f),
        (FarmWife, "FacilityAction2", "Watering", 0.2f), (Family.Girl, "FacilityAction", "Feed", 0.5f),
        (Smith, "FacilityAction", "WorkingSmithy", 0.2f),
        (Smith, "FacilityAction", "WorkingSmithy", 0.5f), (Family.YoungMan, "FacilityAction", "Construct", 0.1f),
        (Family.Grandmother, "Idle", "Serving", 0),
        (Smith, "Walk", "GoMine", 0.1f), (Family.Grandfather, "FacilityAction", "GoSea", 0.3f),
        (Family.Father, "FacilityAction", "GoMountain", 0.55f), (Sailor, "Walk", "Voyage", 0.05f), (Pupil, "Walk", "GoSchool", 0.55f),
        (Family.Mother, "Walk", "ShoppingComplete", 0.1f), (Family.Father, "Walk", "GoTrain", 0.05f),
        (Family.Grandmother, "FacilityAction", "Bow", 0.42f),
        (Groom, "ProposeSuccess", "Cutin", 0.2f), (Bride, "ProposeSuccess", "Cutin1", 0.2f), (Family.Boy, "Happy", "Parade", 0.4f),
        (Family.YoungWoman, "FacilityAction", "Dance", 0), (Family.Girl, "Idle", "Expressionless", 0),
        (Hostesses.Maron, "Gacha", "Maron", 0.2f), (Hostesses.Caron, "GachaSRare", "Caron", 0.2f), (Household.Butler, "Idle", "Bell", 0.3f),
    ];

    public static void Save(string path)
    {
        Doll man = new(Family.YoungMan, 1), woman = new(Family.YoungWoman, 1);
        // Distinct comes first because ToDictionary throws on a repeated key. The smith has three
        // moments but needs only one doll.
        var actors = Moments.Select(moment => moment.Person).Distinct().ToArray().AsParallel()
            .ToDictionary(person => person, person => new Doll(person, 1));
        // The division drops any remainder, so the list has to fill whole rows of eight. Its 32
        // moments give 4 rows and a height of 500 + 4 * 268 = 1572; a 33rd would lie below the
        // edge.
        Sheet.Save(path, Columns * Column, 500 + Moments.Length / Columns * Row, canvas =>
        {
            canvas.Clear(SKColor.Parse("#D3E8BC"));
            for (int i = 0; i < Columns; i++)
            {
                // Eight even steps from the start of the clip; the last stands at seven eighths,
                // so the end of the clip is not shown.
                var pose = Everyday.Walk.At(i * Everyday.Walk.Seconds / Columns);
                man.Draw(canvas, 50 + i * Column, 212, 0.33f, pose);
                woman.Draw(canvas, 150 + i * Column, 224, 0.33f, pose);
                man.Draw(canvas, 50 + i * Column, 442, 0.33f, pose, View.Back);
                woman.Draw(canvas, 150 + i * Column, 454, 0.33f, pose, View.Back);
                Sheet.Label(canvas, $"Walk {i + 1}", 100 + i * Column, 484);
            }

            for (int i = 0; i < Moments.Length; i++)
            {
                var (person, name, set, time) = Moments[i];
                var clip = Animations.Find(name, set);
                // Whole-number division gives the row. Moment 9 is in column 1 of row 1: x = 300,
                // y = 490 + 2 * 268 - 26 = 1000, with its label 26 lower.
                float x = 100 + i % Columns * Column, y = 490 + (i / Columns + 1) * Row - 26;
                actors[person].Draw(canvas, x, y, 0.4f, clip.At(time * clip.Seconds));
                Sheet.Label(canvas, set == "" ? name : $"{name}, {set}", x, y + 26, 12);
            }
        });
    }
}
