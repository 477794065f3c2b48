namespace Marrowby.ContentBuilder.People;

/// <summary>
/// Everything a hand can hold, and the marks of feeling. Things are drawn for the front view, standing upright in the hand,
/// their origin where the hand holds them; the back view mirrors them.
/// </summary>
public static class PropBox
{
    private static readonly Action<Brush>[] Things =
    [
        FieldTools.WateringCan, FieldTools.PouringCan, FieldTools.Sickle, FieldTools.Hoe, FieldTools.Axe, FieldTools.Pickaxe,
        FieldTools.FishingRod,
        FieldTools.WoundRod, FieldTools.Popgun, FieldTools.FeedBucket, FieldTools.Shovel, FieldTools.Turnip,
        WorkTools.Hammer, WorkTools.Saw, WorkTools.Plank, WorkTools.Bowl, WorkTools.Spoon, WorkTools.Shirt, WorkTools.Needle,
        WorkTools.Sack, WorkTools.Broom, WorkTools.Duster,
        HomeThings.Basket, HomeThings.EmptyBasket, HomeThings.Tray, HomeThings.Bouquet, HomeThings.Bell,
        SchoolThings.Book, SchoolThings.OpenBook, SchoolThings.Books, SchoolThings.Quill, SchoolThings.Pointer, SchoolThings.Scroll,
        TravelThings.Suitcase, TravelThings.Kitbag, TravelThings.Spyglass, TravelThings.Signal, TravelThings.Parasol, TravelThings.Moneybag,
        Toys.Lollipop, Toys.Teddy, Toys.WoodenSword, Toys.HobbyHorse, Toys.Drum,
        CourtThings.Spear, CourtThings.Flag, CourtThings.Pennant, CourtThings.Sceptre, CourtThings.Ladle, CourtThings.FeatherFan,
        CourtThings.Trumpet,
        CourtThings.Sword, CourtThings.Cushion, CourtThings.Frog,
    ];

    private static readonly Action<Brush>[] Feelings =
    [
        Marks.Sleep, Marks.Tear, Marks.Sobs, Marks.Sweat, Marks.Huff, Marks.Hearts, Marks.Notes, Marks.Sparks, Marks.Question, Marks.Alarm,
        Marks.Stars, Marks.Anger, Marks.Gloom, Marks.Dots, Marks.Flowers,
    ];

    /// <summary>A thing is named like b_0_item_Hammer, a mark like emo_ef_Tear.</summary>
    public static readonly Pattern Pictures = Draw();

    public static Action<Brush> Thing(string name) => Things.First(draw => draw.Method.Name == name);

    private static Pattern Draw()
    {
        var all = new Pattern();
        all.Add("b_0_shadow_000_00", b => b.Glow(4, 0, 92, 26, ((Ink)"#3B3F7A").Thin(0.5f)));
        foreach (var draw in Things)
        {
            all.Add("item_" + draw.Method.Name, draw);
        }

        foreach (var draw in Feelings)
        {
            all.Add("emo_ef_" + draw.Method.Name, draw);
        }

        return all;
    }
}
