/*
 * Maps the path of each thumbnail to a function that paints it, so building the table draws
 * nothing and each picture costs time only when it is asked for. Costumes and Traits walk through
 * the catalogue and yield these pairs. Figures that might not fit on the card are first drawn on a
 * canvas of twice the size and measured with BoundsOf, then drawn again with a fit of at most 1.
 * All drawing goes through Draw, which lets the painting code count in screen units whatever Scale
 * is.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>
/// The small pictures by which people choose faces, hair and clothes, under the paths that the client asks for. Costumes are
/// worn by tailors' dummies, and a feature is shown on a head that is plain in everything else.
/// </summary>
public static class Thumbnails
{
    /// <summary>In units of the screen; the pictures are printed larger.</summary>
    public const int CostumeWidth = 112, CostumeHeight = 150, TraitSize = 96;

    /// <summary>
    /// Pixels per screen unit: a costume card of 112 by 150 becomes 168 by 225 pixels, and a trait
    /// card of 96 becomes 144.
    /// </summary>
    public const float Scale = 1.5f;

    /// <summary>
    /// Size and HeadSize turn figure units into screen units for whole figures and for busts. Foot
    /// is the height of the figure's origin above the lower edge.
    /// </summary>
    private const float Size = 0.27f, HeadSize = 0.3f, Foot = 6;

    /// <summary>
    /// Runs both iterators to their end when the class is first used, and throws if two entries
    /// have the same path. Each call of a function paints a new image.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<SKImage>> All = Costumes().Concat(Traits()).ToDictionary(t => t.Path, t => t.Make);

    private static IEnumerable<(string Path, Func<SKImage> Make)> Costumes()
    {
        foreach (var (gender, costumes, dummy) in new[] { ('m', Catalogue.MenCostumes, Mannequins.Man), ('f', Catalogue.WomenCostumes, Mannequins.Woman) })
        {
            for (int i = 0; i < costumes.Count; i++)
            {
                // The functions run long after the loop has ended and would all see the last i, so
                // each round keeps its costume in a variable of its own.
                var costume = costumes[i];
                // Measured when the first picture of this costume is asked for and then reused, so
                // that the leader and all the colours show the figure at the same size.
                var fit = new Lazy<float>(() => FitOf(dummy, costume));
                string name = $"{gender}{i + 1:0000}";
                yield return ($"Thumbnail/Costume/{name}/{name}_leader_thumb", () => Dressed(dummy, costume, dummy.CostumeColor, fit.Value));
                for (int c = 0; c < CostumeColours.All.Count; c++)
                {
                    var colour = CostumeColours.All[c];
                    yield return ($"Thumbnail/Costume/{name}/{name}_{c + 1:00}_thumb", () => Dressed(dummy, costume, colour, fit.Value));
                }
            }
        }
    }

    /// <summary>
    /// Pieces are printed a tenth finer than they appear at a fit of 1. As the fit never exceeds 1,
    /// they are only ever scaled down, which keeps them sharp.
    /// </summary>
    private static SKImage Dressed(Person dummy, Costume costume, CostumeColor colour, float fit) => Draw(CostumeWidth, CostumeHeight, canvas =>
        new Doll(dummy with { Costume = costume, CostumeColor = colour }, Size * Scale * 1.1f).Draw(canvas, CostumeWidth / 2f, CostumeHeight - Foot, Size * fit, Everyday.Idle.At(0)));

    /// <summary>A tall hat makes the whole figure a little smaller, never shorter by a head.</summary>
    private static float FitOf(Person dummy, Costume costume)
    {
        // Prints the measuring doll with fewer pixels, since only its outline counts. It is still
        // drawn at Size, so the measured height holds for the real picture.
        const float coarse = 0.4f;
        var doll = new Doll(dummy with { Costume = costume }, Size * Scale * coarse);
        using var whole = Draw(CostumeWidth * 2, CostumeHeight * 2, canvas => doll.Draw(canvas, CostumeWidth, CostumeHeight * 2 - Foot, Size, Everyday.Idle.At(0)));
        // BoundsOf counts pixels, hence the division. The origin is at 300 - 6 = 294; a top at
        // pixel 141 is 94 units, so the figure is 200 high. The card has room for 150 - 6 - 3 =
        // 141, which gives a fit of 0.705.
        float high = CostumeHeight * 2 - Foot - BoundsOf(whole).Top / Scale;
        return Math.Min(1, (CostumeHeight - Foot - 3) / high);
    }

    private static IEnumerable<(string Path, Func<SKImage> Make)> Traits()
    {
        foreach (bool isMale in new[] { true, false })
        {
            char gender = isMale ? 'm' : 'f';
            int lashes = isMale ? 0 : 2;
            var plain = new Person(isMale, 22)
            {
                Eyes = new(42, 52) { Lashes = lashes },
                Costume = isMale ? Wardrobe.OldClerk : Wardrobe.TownDress,
                HairColor = "#A86A3C",
            };
            // Bald at the front and the back, so that a front hairdo is shown without any other
            // hair behind it.
            var bare = plain with { FrontHair = FrontHair.Bald, BackHair = BackHair.Bald };
            var combed = isMale ? plain with { FrontHair = FrontHair.Swept } : plain with { FrontHair = FrontHair.Curtain, BackHair = BackHair.Bob };
            // The first head for men becomes "Thumbnail/Traits/head/m_0_head_001_00_thumb". The
            // index has to be the number from Catalogue, not the place counted from 0.
            string Path(string word, int index, string suffix = "") => $"Thumbnail/Traits/{word}/{gender}_0_{word}_{index:000}_00{suffix}_thumb";
            for (int i = 0; i < Catalogue.Heads.Count; i++)
            {
                var head = Catalogue.Heads[i];
                yield return (Path("head", i + 1), () => Portrait(combed with { Head = head }));
            }

            for (int i = 0; i < Catalogue.Eyes.Count; i++)
            {
                var eyes = Catalogue.Eyes[i] with { Lashes = lashes };
                yield return (Path("eye", i + 1), () => Portrait(combed with { Eyes = eyes }));
            }

            for (int i = 0; i < Catalogue.Brows.Count; i++)
            {
                var brows = Catalogue.Brows[i];
                yield return (Path("eyebrow", i + 1), () => Portrait(combed with { Brows = brows }));
            }

            foreach (var mouth in Enum.GetValues<Mouth>())
            {
                yield return (Path("mouth", (int)mouth + 1), () => Portrait(combed with { Mouth = mouth }));
            }

            foreach (var beard in Enum.GetValues<Beard>())
            {
                // Uses the value without the + 1 of the other lists, because Catalogue.Beards
                // leaves out the lowest value before it counts.
                yield return (Path("beard", (int)beard), () => Portrait(combed with { Beard = beard }));
            }

            for (int i = 0; i < Catalogue.FrontHairs.Count; i++)
            {
                var hair = Catalogue.FrontHairs[i];
                yield return (Path("hair", i + 1, "_F"), () => Hair(bare with { FrontHair = hair }));
            }

            for (int i = 0; i < Catalogue.BackHairs.Count; i++)
            {
                var hair = Catalogue.BackHairs[i];
                yield return (Path("hair", i + 101, "_B"), () => Hair(combed with { BackHair = hair }, View.Back));
            }

            for (int i = 0; i < Catalogue.HairSets.Count; i++)
            {
                var whole = plain with { FrontHair = Catalogue.HairSets[i].Front, BackHair = Catalogue.HairSets[i].Back };
                // A set has one number but two pictures, told apart only by the suffix of the
                // view.
                yield return (Path("hair", i + 201, "_F"), () => Hair(whole));
                yield return (Path("hair", i + 201, "_B"), () => Hair(whole, View.Back));
            }
        }
    }

    /// <summary>Tails and buns make the whole head a little smaller, so that none is cut off at the edge of the card.</summary>
    private static SKImage Hair(Person person, View view = View.Front)
    {
        const int edge = 2;
        var doll = Head(person);
        // The same doll is drawn at fit 1 in the middle of a canvas of twice the size, so hair
        // that would leave the card can still be measured.
        using var whole = Draw(TraitSize * 2, TraitSize * 2, canvas => Bust(canvas, doll, view, TraitSize, TraitSize * 2, 1));
        var (left, top, right) = BoundsOf(whole);
        // The wider side decides, since the head stays centred and hair on one side only must fit
        // as well.
        float half = Math.Max(TraitSize - left / Scale, right / Scale - TraitSize), high = TraitSize * 2 - top / Scale;
        // A reach of 60 units to one side gives 46 / 60, about 0.77, if the height does not ask
        // for less. Bust scales its own offsets by the fit too, so the shoulders still meet the
        // lower edge.
        float fit = Math.Min(1, Math.Min((TraitSize / 2f - edge) / half, (TraitSize - edge) / high));
        return Draw(TraitSize, TraitSize, canvas => Bust(canvas, doll, view, TraitSize / 2f, TraitSize, fit));
    }

    private static SKImage Portrait(Person person) => Draw(TraitSize, TraitSize, canvas => Bust(canvas, Head(person), View.Front, TraitSize / 2f, TraitSize, 1));

    private static Doll Head(Person person) => new(person, HeadSize * Scale * 1.1f);

    /// <summary>Head and shoulders over a place at the lower edge.</summary>
    private static void Bust(SKCanvas canvas, Doll doll, View view, float x, float bottom, float fit) =>
        doll.Draw(canvas, x - fit, bottom + 70 * fit, HeadSize * fit, Everyday.Idle.At(0), view);

    /// <summary>
    /// Returns pixels, not screen units, so callers divide by Scale. Pixels with an alpha of 20 or
    /// less do not count, which keeps faint edges from shrinking the figure.
    /// </summary>
    private static (int Left, int Top, int Right) BoundsOf(SKImage image)
    {
        using var pixels = SKBitmap.FromImage(image);
        int left = pixels.Width, top = pixels.Height, right = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            for (int x = 0; x < pixels.Width; x++)
            {
                if (pixels.GetPixel(x, y).Alpha > 20)
                {
                    (left, top, right) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x));
                }
            }
        }

        return (left, top, right);
    }

    /// <summary>
    /// Scales the canvas before painting, so callbacks work in screen units. The snapshot outlives
    /// the surface, which is disposed of here.
    /// </summary>
    private static SKImage Draw(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * Scale), (int)(height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Scale);
        paint(surface.Canvas);
        return surface.Snapshot();
    }
}
