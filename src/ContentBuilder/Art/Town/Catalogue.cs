/*
 * Maps asset paths to functions that paint them, so that a caller can look a path up, or ask
 * through Missing which paths have no painter. Two iterators walk the books of buildings,
 * decorations, icons, crops and ships and pair a path with a delegate; the dictionaries run them
 * once, when the class is initialised. ToDictionary throws on a repeated key, so two sources that
 * write to one folder must not share a name, or the class fails to initialise. Painting happens
 * when a delegate is invoked, and nothing here keeps the result for a second call.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The one register of what is painted for the town, by the paths under which tables, templates and the client ask for it.
/// Nothing is drawn before it is asked for.
/// </summary>
public static class Catalogue
{
    /// <summary>What stands on the field: body, shadow, ground and all that moves, around one anchor.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Sprite>> Things = AllThings().ToDictionary(t => t.Path, t => t.Make);

    /// <summary>Single pictures: icons, growing crops and fruit, and the small pieces that templates put on the field.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Picture>> Pictures = AllPictures().ToDictionary(p => p.Path, p => p.Make);

    /// <summary>Those of the given paths that nothing is painted for.</summary>
    public static IEnumerable<string> Missing(IEnumerable<string> paths) => paths.Distinct().Where(path => !Things.ContainsKey(path) && !Pictures.ContainsKey(path));

    /// <summary>
    /// The path of a facility as its table names it. The family's own buildings have one look for each class of town rank, and a
    /// path for each.
    /// </summary>
    public static IEnumerable<string> PathsOf(string assetPath) =>
        assetPath.Contains('/') ? [assetPath] : Enumerable.Range(0, Homes.Classes).Select(rank => RankPath(assetPath, rank));

    /// <summary>
    /// Folder and file name both carry the rank: the name "mill" with rank 2 gives
    /// "Prefabs/RankFacility/2/mill_2". PathsOf and AllThings both build the path here, so the
    /// paths asked for and the paths registered stay alike.
    /// </summary>
    static string RankPath(string name, int rank) => $"Prefabs/RankFacility/{rank}/{name}_{rank}";

    static IEnumerable<(string Path, Func<Sprite> Make)> AllThings()
    {
        // The value in the book is itself a function. It is called inside the delegate, so not
        // even the Building is made while the register fills.
        foreach (var (name, building) in FacilityBook.Fixed)
        {
            yield return ($"Prefabs/Facility/{name}", () => building().Draw());
        }

        // Fruit trees share a folder with the fixed buildings, so a name may stand in one of the
        // two books but not in both.
        foreach (var (name, tree) in Orchard.All)
        {
            yield return ($"Prefabs/Facility/{name}", () => tree.Building.Draw());
        }

        foreach (var (name, building) in FacilityBook.Ranked)
        {
            for (var i = 0; i < Homes.Classes; i++)
            {
                // A for variable is shared by the closures that capture it. Without this copy the
                // delegates would run after the loop and see i at Homes.Classes, one past the last
                // rank. The same holds for look, kind and stage below.
                var rank = i;
                yield return (RankPath(name, rank), () => building(rank).Draw());
            }
        }

        foreach (var (name, make) in DecorationBook.All)
        {
            yield return ($"Prefabs/Decoration/{name}", make);
        }

        foreach (var (name, building) in FacilityBook.Wild)
        {
            for (var i = 0; i < Wilderness.Looks; i++)
            {
                var look = i;
                yield return ($"Prefabs/Obstacle/{name}_{look}", () => building(look).Draw());
            }
        }

        // The 0 before the number is plain text, so the scheme fits one digit: Untapped00 to
        // Untapped07.
        for (var i = 0; i < 8; i++)
        {
            var kind = i;
            yield return ($"Prefabs/UntappedLand/Untapped0{kind}", () => Wilderness.Land(kind).Draw());
        }

        foreach (var (name, building) in Fairground.All)
        {
            yield return ($"Prefabs/Event/{name}", () => building().Draw());
        }

        foreach (var (name, building) in FacilityBook.Sites)
        {
            yield return ($"Prefabs/Construction/{name}", () => building().Draw());
        }

        // The nine footprints of one to three tiles a side, and four by four. The path turns the
        // pair round: width 2 and depth 3 become shopMock3x2.
        foreach (var (width, depth) in new[] { (1, 1), (1, 2), (1, 3), (2, 1), (2, 2), (2, 3), (3, 1), (3, 2), (3, 3), (4, 4) })
        {
            // Tables count u, towards the lower left, before v.
            yield return ($"Prefabs/Construction/shopMock{depth}x{width}", () => Sites.Mockup(width, depth).Draw());
            yield return ($"Prefabs/Construction/wrapped{depth}x{width}", () => Sites.Wrapped(width, depth).Draw());
        }
    }

    static IEnumerable<(string Path, Func<Picture> Make)> AllPictures()
    {
        foreach (var (name, icon) in ItemCatalog.All)
        {
            yield return ($"Icons/Item/{name}", () => Icon.Draw(icon));
        }

        // Awards land in the same folder as the items, so their names must differ from those in
        // ItemCatalog.
        foreach (var (name, icon) in Icon.Awards)
        {
            yield return ($"Icons/Item/{name}", () => Icon.Draw(icon));
        }

        foreach (var (name, emblem) in Emblems.All)
        {
            yield return ($"Emblem/{name}", () => Icon.Draw(emblem));
        }

        // The number in the path is not the sum of the two counts: icon 6 passes 4 and 3.
        foreach (var (i, behind, before) in new[] { (1, 1, 0), (2, 2, 0), (3, 3, 0), (4, 3, 1), (5, 3, 2), (6, 4, 3) })
        {
            yield return ($"Icons/Purchase/ChargeIcon0{i}", () => Icon.Draw(art => Icon.Crystals(art, behind, before)));
        }

        foreach (var (name, crop) in CropBook.All)
        {
            for (var i = 0; i < Crop.Stages; i++)
            {
                var stage = i;
                yield return ($"Field/Crop/{name}_{stage}", () => crop.Plants(stage));
            }
        }

        foreach (var (name, tree) in Orchard.All)
        {
            for (var i = 0; i < FruitTree.Stages; i++)
            {
                var stage = i;
                yield return ($"Field/Fruit/{name}_{stage}", () => tree.Hang(stage));
            }
        }

        foreach (var (name, away, loaded) in new[] { ("truck", false, false), ("truck_loaded", false, true), ("truck_away", true, false), ("truck_away_loaded", true, true) })
        {
            yield return ($"Field/Order/{name}", () => Draw(art => Post.Truck(art, away, loaded)));
        }

        // The array type is written out because null and a method name give the compiler nothing
        // to infer the third element from.
        foreach (var (name, ready, crest) in new (string, bool, Action<Art>?)[]
        {
            ("sheet", false, null), ("sheet_ready", true, null), ("sheet_king", false, Icon.Crown), ("sheet_king_ready", true, Icon.Crown), ("sheet_princess", false, Icon.Love), ("sheet_princess_ready", true, Icon.Love),
        })
        {
            // Sheets get a tight room of 60 by 60 and a third argument of their own, so they
            // bypass the Draw helper below.
            yield return ($"Field/Order/{name}", () => Picture.Draw(new(-30, -30, 30, 30), art => Post.Sheet(art, ready, crest), 0.8f));
        }

        foreach (var (name, ramp) in new[] { ("cart0", Palette.Red), ("cart1", Palette.Green), ("cart2", Palette.Sky) })
        {
            yield return ($"Field/Cart/{name}", () => Draw(art => Post.Cart(art, ramp)));
        }
        // For windows, where it stands alone.
        yield return ("Field/Cart/large", () => Draw(art =>
        {
            // The same red cart as cart0 at 2.2 times the size. The scale has to be set before the
            // cart is painted, and ends with the block.
            using (art.At(0, 0, 2.2f))
            {
                Post.Cart(art, Palette.Red);
            }
        }));
        // These arrive as finished pairs of path and painter, so the full path is decided there
        // and passes through unchanged.
        foreach (var mark in FieldMarks.All())
        {
            yield return mark;
        }

        foreach (var (name, ship) in Fleet.All)
        {
            // Each ship is registered twice, and the flag handed to its Draw is what tells the
            // plain picture from the one ending in "_away".
            yield return (Fleet.Folder + name, () => Draw(art => ship.Draw(art, false)));
            yield return (Fleet.Folder + name + "_away", () => Draw(art => ship.Draw(art, true)));
        }

        yield return (Fleet.Folder + "wash", () => Picture.Draw(new(-120, -60, 120, 60), art => Harbour.Wash(art, 60), 0));
    }

    /// <summary>
    /// One roomy canvas of 640 by 520 for field pieces, with more space above the anchor (320) than
    /// below it (200), since y grows downwards.
    /// </summary>
    static Picture Draw(Action<Art> thing) => Picture.Draw(new(-320, -320, 320, 200), thing);

    /// <summary>Animals by name, each with its states Idle, Walk and Hungry.</summary>
    public static readonly IReadOnlyDictionary<string, Func<IEnumerable<Motion>>> Animals = new Dictionary<string, Func<IEnumerable<Motion>>>
    {
        ["Hen"] = () => Town.Animals.Motions((art, now) => Town.Animals.Hen(art, now)),
        ["BrownHen"] = () => Town.Animals.Motions((art, now) => Town.Animals.Hen(art, now, Palette.Wood)),
        ["Cow"] = () => Town.Animals.Motions(Town.Animals.Cow),
        ["Sheep"] = () => Town.Animals.Motions(Town.Animals.Sheep),
        ["Pig"] = () => Town.Animals.Motions(Town.Animals.Pig),
    };

    /// <summary>Effects that loop, without outline: smoke over a chimney's spot, steam, flames.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Motion>> Effects = new Dictionary<string, Func<Motion>>
    {
        ["Smoke"] = () => Loop("Smoke", 12, 0.12f, Fire.Smoke),
        ["Steam"] = () => Loop("Steam", 8, 0.12f, (art, phase) => Fire.Steam(art, phase)),
        ["Flame"] = () => Loop("Flame", 6, 0.1f, (art, phase) => Fire.Flame(art, 24, 34, phase)),
    };

    /// <summary>
    /// Frame i gets the phase i / frames, so 12 frames run from 0 to 11/12. Phase 1 is left out
    /// because it would repeat the first frame where the loop closes. The cast matters:
    /// whole-number division would give 0 for all frames. The spread paints the frames at once,
    /// when the effect's delegate is called.
    /// </summary>
    static Motion Loop(string name, int frames, float seconds, Action<Art, float> draw) =>
        new(name, [.. Enumerable.Range(0, frames).Select(i => Picture.Draw(new(-60, -110, 80, 30), art => draw(art, i / (float)frames), 0))], seconds);
}
