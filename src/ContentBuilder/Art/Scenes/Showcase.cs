/*
 * Makes the pictures for shop cards and facility lists. Named goes through the catalogue and some
 * fixed tables and gives a path and a maker for each picture, which All keeps as a dictionary. Of
 * turns a sprite into ordered layers, Fit scales them into one box, and Paint makes the image.
 * Signed and Portrait go to Paint directly, and Ripe supplies the crops, fruit or animals that
 * stand on a shop's goods.
 */
using Marrowby.ContentBuilder.People;
using Marrowby.ContentBuilder.Town;
using Catalogue = Marrowby.ContentBuilder.Town.Catalogue;
using Picture = Marrowby.ContentBuilder.Town.Picture;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>Pictures of things for cards and lists: all layers in one, fitted into a box, without the ground.</summary>
public static class Showcase
{
    /// <summary>No picture is larger, in units of the screen.</summary>
    public const float Width = 144, Height = 128;

    /// <summary>
    /// This table and the next must stay above All: static fields are set in the order they are
    /// written, and setting All runs Named, which reads both.
    /// </summary>
    static readonly (string, Action<Art>)[] faculties =
    [
        ("Normal", Icon.Star), ("Upper", Icon.Feather), ("Rich", Icon.Bell), ("Viscount", Icon.Horseshoe), ("Romantic", Icon.Letter), ("Strong", Icon.Hammer), ("Serious", Icon.Book),
        ("Art", Icon.StainedGlass), ("Pheromone", Icon.Bouquet), ("Cospa", Icon.Dress), ("Enlightenment", Icon.Tea), ("UnderGround", Icon.Shovel), ("Basara", Icon.Crown),
    ];

    static readonly (string Pen, string Animal)[] herds = [("Poultry", "Hen"), ("Pasture", "Cow"), ("Sheepfold", "Sheep"), ("Stable", "Pig")];

    /// <summary>What a shop sells, and what a rank or level opens, by path.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Picture>> All = Named().ToDictionary(p => p.Path, p => p.Make);

    /// <summary>
    /// Paths must be unique, or ToDictionary throws while the class is being set up. The makers run
    /// later, when someone asks for a picture.
    /// </summary>
    static IEnumerable<(string Path, Func<Picture> Make)> Named()
    {
        foreach (var (path, make) in Catalogue.Things)
        {
            // Three-part paths give a shop picture, and facilities also a plain one for the lists.
            // Decorations keep their ground.
            if (path.Split('/') is [_, var kind and ("Facility" or "Decoration"), var name])
            {
                yield return ($"Icons/Shop/{name}", () => Of(make(), kind == "Decoration", Ripe(name)));
                if (kind == "Facility")
                {
                    yield return ($"Icons/Facility/{name}", () => Of(make()));
                }
            }
            else if (path.Split('/') is [_, "RankFacility", var rank, _])
            {
                // The last part loses its underscores, so Barn_2 would become
                // Icons/Facility/Barn2.
                yield return ($"Icons/Facility/{path.Split('/')[^1].Replace("_", "")}", () => Of(make()));
            }
        }

        foreach (var name in FacilityBook.Ranked.Keys)
        {
            yield return ($"Icons/Facility/{name}", () => Of(FacilityBook.Ranked[name](1).Draw()));
        }

        foreach (var (pen, animal) in herds)
        {
            yield return ($"Icons/Shop/{pen}Animal", () => Fit([(Catalogue.Animals[animal]().First().Frames[0], default)]));
        }

        yield return ("Icons/Facility/Land", () => Icon.Draw(Icon.LandDeed));
        yield return ("Icons/Facility/Maid", () => Portrait(Household.Maid));
        // Lazy paints the university once, and the pictures of its faculties share the result.
        var university = new Lazy<Picture>(() => Of(Services.University.Draw()));
        foreach (var (name, sign) in faculties)
        {
            yield return ($"Icons/Facility/University{name}", () => Signed(university.Value, sign));
        }
    }

    /// <summary>Crops and fruit to pick, and animals in their pen.</summary>
    static Func<Sprite, IEnumerable<(Picture, SKPoint)>> Ripe(string name) => sprite =>
    {
        // Crop and fruit are shown at their last stage, which is the number of stages less one.
        if (name == "Field")
        {
            return [(CropBook.All.First().Value.Plants(Crop.Stages - 1), default)];
        }

        if (Orchard.All.TryGetValue(name, out var tree))
        {
            // A tree's sprite marks where fruit hangs by spots whose keys start with "fruit".
            return sprite.Spots.Where(s => s.Key.StartsWith("fruit")).Select(s => (tree.Hang(FruitTree.Stages - 1), s.Value));
        }

        // A name that is not in the table gives a default pair with a null animal, and so nothing
        // extra. The stable is left out by name, though it has an animal for its own shop picture.
        if (herds.FirstOrDefault(h => h.Pen == name && name != "Stable").Animal is not { } animal)
        {
            return [];
        }

        var frame = Catalogue.Animals[animal]().First().Frames[0];
        var building = FacilityBook.Fixed[name]();
        // Places are shares of the pen's width and depth. The animal nearest the front corner
        // comes last and covers the others.
        return new[] { (0.74f, 0.42f), (0.36f, 0.8f), (0.72f, 0.8f) }.Select(p => (frame, Iso.At(building.Width * p.Item1, building.Depth * p.Item2)));
    };

    /// <summary>A thing of the field as it stands there; fences show a piece of their run.</summary>
    /// <param name="more">What else stands on it.</param>
    public static Picture Of(Sprite sprite, bool ground = false, Func<Sprite, IEnumerable<(Picture Picture, SKPoint At)>>? more = null)
    {
        // The list is in painting order, from back to front. A joint at the left top goes behind
        // the body, and one at the right bottom before it.
        List<(Picture, SKPoint)> layers = [];
        if (ground && sprite.Floor is { } floor)
        {
            layers.Add((floor, default));
        }

        if (sprite.Shadow is { } shadow)
        {
            layers.Add((shadow, default));
        }

        // Working motions are left out, and the others show their first frame, so the thing is
        // seen at rest.
        layers.AddRange(sprite.Motions.Where(m => m.Behind && !m.Working).Select(m => (m.Frames[0], default(SKPoint))));
        if (sprite.Joints.TryGetValue(Edge.LeftTop, out var back))
        {
            layers.Add((back, default));
        }

        layers.Add((sprite.Body, default));
        if (sprite.Joints.TryGetValue(Edge.RightBottom, out var front))
        {
            layers.Add((front, default));
        }

        layers.AddRange(sprite.Motions.Where(m => !m.Behind && !m.Working).Select(m => (m.Frames[0], default(SKPoint))));
        if (more is not null)
        {
            layers.AddRange(more(sprite));
        }

        // The front comes after the extras, so that it covers the animals or crops standing behind
        // it.
        if (sprite.Front is { } near)
        {
            layers.Add((near, default));
        }

        // Layers up to 8 pixels wide are dropped before the box is measured, so they cannot
        // stretch it.
        return Fit([.. layers.Where(l => l.Item1.Image.Width > 8)]);
    }

    static Picture Fit((Picture Picture, SKPoint At)[] layers)
    {
        var whole = SKRect.Empty;
        foreach (var (picture, at) in layers)
        {
            var bounds = picture.Bounds;
            bounds.Offset(at);
            // The first bounds replace the empty box; a union with it would pull the point 0, 0
            // into the picture.
            whole = whole.IsEmpty ? bounds : SKRect.Union(whole, bounds);
        }

        // Something 288 by 100 is halved to 144 by 50, while something 50 by 40 grows to 70 by 56
        // and stops at the limit of 1.4.
        float size = Math.Min(1.4f, Math.Min(Width / whole.Width, Height / whole.Height));
        return Paint(whole.Width * size, whole.Height * size, canvas =>
        {
            foreach (var (picture, at) in layers)
            {
                picture.Place(canvas, new((at.X - whole.Left) * size, (at.Y - whole.Top) * size), size);
            }
        });
    }

    /// <summary>With a small sign at the lower right.</summary>
    static Picture Signed(Picture picture, Action<Art> sign) => Paint(picture.Bounds.Width, picture.Bounds.Height, canvas =>
    {
        picture.Place(canvas, default);
        // The disc of radius 24 has its middle 25 from the right and lower edges, which leaves 1
        // free. The sign is scaled to 32 and set back by 16 to centre it.
        var (x, y) = (picture.Bounds.Width - 25, picture.Bounds.Height - 25);
        var art = new Art(canvas);
        art.Solid(Shape.Circle(x, y, 24), Palette.Gold, 0.7f);
        art.Fill(Shape.Circle(x, y, 20), Palette.Cream[0.3f]);
        Icon.Draw(sign).Place(canvas, new(x - 16, y - 16), 32 / Icon.Size);
    });

    /// <summary>
    /// The feet are at 1.3 times the height, about 166 in a picture 128 high, so the legs are cut
    /// off.
    /// </summary>
    static Picture Portrait(Person person) => Paint(Width * 0.8f, Height, canvas => Storybook.Figure(new Art(canvas), person, Width * 0.4f, Height * 1.3f, 156, Everyday.Idle.At(0), true));

    static Picture Paint(float width, float height, Action<SKCanvas> paint)
    {
        const float scale = Picture.Scale;
        // Rounding up keeps the last part of a pixel at the right and lower edges.
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        paint(surface.Canvas);
        return new(surface.Snapshot(), default);
    }
}
