/*
 * Describes the nobles' followers in pairs. The 01 look is written out in full, and the 02 look is
 * a with copy of it that names only what differs, so an edit to the first also reaches the second
 * unless that member is overridden there. No second look sets Holds or Costume, which means both
 * partners carry the same thing and share one Costume object. Static fields are initialised from
 * top to bottom, so a first look must stand above its copy. CastBook passes the pairs to
 * FollowersOf in this order, which gives them atlas 01 and 02.
 */
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Who walks behind the nobles. Each kind has two looks.</summary>
public static class Followers
{
    /// <summary>Squires: his pot was a soup pot until Tuesday.</summary>
    public static readonly Person KnightFollower01 = new(true, 27)
    {
        Holds = "Flag",
        Head = new(Nose: Nose.Snub) { Freckles = true },
        Eyes = new(44, 54),
        Mouth = Mouth.Teeth,
        FrontHair = FrontHair.Page,
        BackHair = BackHair.Short,
        HairColor = "#C4552D",
        Costume = new(new Trousers(Leather), new Shoes("#7E5138", ShoeCut.Boot), new Shirt("#C9BFA6"), new Gloves("#7E5138"),
            new Tabard(Blue, Gold, (x, y) => Star(x, y, 20, 8, 0.55f)), new Belt("#7E5138", Gold),
            new Hat(HatCut.Kettle, Steel, "#7E5138")),
    };

    /// <summary>
    /// Head is replaced as a whole, not merged: the freckles of the first squire are gone because
    /// this new Head doesn't set them. To keep them they would have to be repeated here. BackHair
    /// has the same value as in the first look, so that line matters only once the first one
    /// changes. The eyes, the flag and the star on the tabard are inherited.
    /// </summary>
    public static readonly Person KnightFollower02 = KnightFollower01 with
    {
        Head = new(Jaw: 5, Nose: Nose.Long),
        FaceColor = "#C98654",
        Mouth = Mouth.Smirk,
        Beard = Beard.Moustache,
        FrontHair = FrontHair.Swept,
        BackHair = BackHair.Short,
        HairColor = "#3D2F45",
    };

    /// <summary>Clerks: ink to the elbows.</summary>
    public static readonly Person MinisterFollower01 = new(false, 21)
    {
        Holds = "Quill",
        Eyes = new(42, 50, 0.2f, 0.2f) { Lashes = 1 },
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Small,
        FrontHair = FancyFront.Peak,
        BackHair = FancyBack.LowBun,
        HairColor = "#3D2F45",
        Costume = new(new Trousers("#5A4A7A"), new Shoes("#3D2F45"), new Shirt("#8C86A6"), new Skirt("#5A4A7A", 106) { Flare = 0.9f },
            new Gloves("#3D2F45", 0.5f) { IsSleeveOnly = true }, new Neckwear(NeckCut.Bands, White), new Glasses("#4A2C38")),
    };

    /// <summary>
    /// Only hair and mouth differ. She stays a woman of 21 with the same eyes, single lash, glasses
    /// and ink sleeves, so those are to be changed in the first look, and then change for both
    /// clerks.
    /// </summary>
    public static readonly Person MinisterFollower02 = MinisterFollower01 with
    {
        HairColor = "#F1C65A",
        BackHair = BackHair.Bob,
        FrontHair = FrontHair.Fringe,
        Mouth = Mouth.Pout
    };

    /// <summary>Pages who would die for her, or at least hold her gloves.</summary>
    public static readonly Person PrincessFollower01 = new(true, 16)
    {
        Holds = "Cushion",
        Eyes = new(48, 58),
        EyeColor = "#6FB04A",
        Mouth = Mouth.Smile,
        FrontHair = FrontHair.Page,
        BackHair = BackHair.Short,
        HairColor = "#8A5A3C",
        Costume = new(new Stockings(White), new Breeches(Pink, White), new Shoes("#E86F92", ShoeCut.Buckled),
            new Shirt(White, Sleeve.Puffed) { Hem = -18 }, new Waistcoat("#E86F92", Gold), new Neckwear(NeckCut.Ruffle, White),
            new Hat(HatCut.Beret, "#E86F92", White)),
    };

    /// <summary>
    /// FrontHair changes but BackHair doesn't, so the waves in front have to go with the short back
    /// of the first page. Pink and white come from the shared costume, whose #E86F92 is also the
    /// Princess's bodice; it is written out in both classes and has to be changed in both.
    /// </summary>
    public static readonly Person PrincessFollower02 = PrincessFollower01 with
    {
        HairColor = "#F1C65A",
        FrontHair = FrontHair.Waves,
        FaceColor = "#F2B58A",
        EyeColor = "#4F7FC0"
    };

    /// <summary>Six years old and in command of a drum.</summary>
    public static readonly Person PrinceFollower01 = new(false, 6)
    {
        Holds = "Drum",
        Head = new(Cheeks: 3, Nose: Nose.Snub),
        Eyes = new(50, 62) { Lashes = 1 },
        Mouth = Mouth.Teeth,
        FrontHair = FrontHair.Fringe,
        BackHair = BackHair.Braids,
        HairColor = "#7A4A2B",
        Costume = new(new Trousers(White), new Shoes("#3D2F45", ShoeCut.Boot), new Shirt("#D9583F") { Cuff = Gold, Hem = 6 },
            new Epaulettes(Gold), new Belt(White, Gold), new Neckwear(NeckCut.Collar, Gold), new Hat(HatCut.Guard, "#3D2F45", Gold)),
    };

    /// <summary>
    /// Head isn't named, so the round cheeks and snub nose carry over, as does the fringe. The age
    /// of 6 comes along too, because with copies the values given to the constructor as well.
    /// </summary>
    public static readonly Person PrinceFollower02 = PrinceFollower01 with
    {
        HairColor = "#3D2F45",
        BackHair = BackHair.Bob,
        FaceColor = "#8A5A3C",
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Grin
    };

    /// <summary>Footmen who have learned to stand still next to pastry.</summary>
    public static readonly Person QueenFollower01 = new(true, 29)
    {
        Holds = "Parasol",
        Head = new(Nose: Nose.Pointed),
        Eyes = new(40, 46, 0.34f, 0.3f),
        Brows = new(6, 5, 0, 5),
        Mouth = Mouth.Flat,
        FrontHair = FancyFront.Powdered,
        BackHair = FancyBack.Queue,
        HairColor = "#E9E4F0",
        Costume = new(new Stockings(White), new Trousers(Gold, 0.55f), new Shoes("#3D2F45", ShoeCut.Buckled), new Shirt(White),
            new Waistcoat(Gold, "#2F7F6A"), new Coat("#2F7F6A", Gold, Gold), new Gloves(White), new Neckwear(NeckCut.Ruffle, White)),
    };

    /// <summary>
    /// The new Head swaps the pointed nose for a button nose and adds a jaw of 4. Hair and brows
    /// are left alone, so both footmen wear the same powdered hair with the queue behind, and a new
    /// HairColor in the first look recolours the pair.
    /// </summary>
    public static readonly Person QueenFollower02 = QueenFollower01 with
    {
        FaceColor = "#8A5A3C",
        EyeColor = "#7A4A2B",
        Head = new(Jaw: 4, Nose: Nose.Button)
    };

    /// <summary>Heralds: one breath, forty bars.</summary>
    public static readonly Person KingFollower01 = new(false, 26)
    {
        Holds = "Trumpet",
        Head = new(Cheeks: 6),
        Eyes = new(44, 54) { Lashes = 2 },
        EyeColor = "#8A63B8",
        Mouth = Mouth.Grin,
        FrontHair = FrontHair.Curtain,
        BackHair = BackHair.Ponytail,
        HairColor = "#C4552D",
        Costume = new(new Trousers(Violet), new Shoes("#7E5138", ShoeCut.Boot), new Shirt(White, Sleeve.Puffed),
            new Tabard("#C23B4B", Gold, (x, y) => Heart(x, y, 20)), new Belt("#7E5138", Gold), new Hat(HatCut.Beret, "#C23B4B", White)),
    };

    /// <summary>
    /// Cheeks, grin and lashes come from the first herald. So does the tabard, including the
    /// function that draws its heart: a new size there, now 20, alters both heralds.
    /// </summary>
    public static readonly Person KingFollower02 = KingFollower01 with
    {
        FaceColor = "#C98654",
        HairColor = "#3D2F45",
        BackHair = FancyBack.Cloud,
        FrontHair = FrontHair.Curls,
        EyeColor = "#7A4A2B"
    };

    /// <summary>The guard who carries the homework.</summary>
    public static readonly Person Prince2Follower01 = new(true, 30)
    {
        Holds = "Books",
        Build = Build.Strong,
        Head = new(Jaw: 10, Chin: 3, Nose: Nose.Long),
        Mouth = Mouth.Flat,
        Brows = new(11, 1, -4),
        FrontHair = FrontHair.Combed,
        BackHair = BackHair.Short,
        HairColor = "#3D2F45",
        Costume = new(new Trousers("#3E3A5C"), new Shoes("#3D2F45"), new Shirt(White), new Coat("#3E3A5C", "#3E3A5C", Steel),
            new Gloves("#3D2F45"), new Neckwear(NeckCut.Bands, "#3D2F45"), new Glasses("#3D2F45", GlassCut.Dark)),
    };

    /// <summary>
    /// Front and back hair are set apart from each other, so a bald head needs both; with FrontHair
    /// alone he would keep the short back of the first guard. HairColor is still inherited, and so
    /// are the strong build, the dark glasses and the jaw of 10, as Head isn't replaced.
    /// </summary>
    public static readonly Person Prince2Follower02 = Prince2Follower01 with
    {
        FaceColor = "#8A5A3C",
        FrontHair = FrontHair.Bald,
        BackHair = BackHair.Bald,
        Beard = Beard.Full
    };
}
