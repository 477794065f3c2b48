using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Everything that stands on the field, in a few bundles by use: what every town has, what each rank builds, what money buys.
/// Ground and shadows, drawn before everything else, have pages of their own, so that few changes of texture are needed.
/// A thing at Prefabs/Facility/Bakery has its layers as sprites Town/Bakery, Town/Bakery/shadow and so on; the asset
/// Looks/GROUP tells which layers each thing has and how they move.
/// </summary>
public static class FieldPictures
{
    /// <summary>Pixels for each unit of the field. Shadows, trodden ground and the thickets of locked land are soft and need fewer.</summary>
    private const float Scale = 1.5f, FloorScale = 1, ShadowScale = 0.5f, LandScale = 1;

    private const string UprightPages = "field", FlatPages = "field-ground";

    private sealed class Pages
    {
        public List<AtlasPicture> Upright { get; } = [];
        public List<AtlasPicture> Flat { get; } = [];
    }

    /// <summary>Bundles of what every town has: it is put on the field behind the first loading screen, whatever comes after that.</summary>
    private static readonly string[] Everywhere = ["field", "field-small"];

    private static readonly string[] Gardens = ["_road", "_fence", "hedge", "_bed", "_path", "_deck", "stones", "_wall", "hydrangea", "flower"];

    public static IEnumerable<Recipe> Recipes()
    {
        foreach (var group in Catalogue.Things.Keys.GroupBy(GroupOf))
        {
            yield return Of(group.Key, draft => Things(draft, group.Key, [.. group]));
        }

        yield return Of("field-small", draft => draft.AddPictures(UprightPages, [.. Small()]));
        yield return Of("fleet", Ships);
    }

    private static Recipe Of(string name, Action<BundleDraft> fill) => new(name, Sources.Town + Sources.Bundles, () =>
    {
        var draft = new BundleDraft($"resources/{name}.bundle");
        fill(draft);
        return [draft];
    })
    { IsForTown = !Everywhere.Contains(name) };

    private static string GroupOf(string path) => path.Split('/') switch
    {
        [_, "RankFacility", var rank, _] => $"field-rank{int.Parse(rank):00}",
        [_, "Decoration", var name] => Gardens.Any(name.Contains) ? "field-garden" : "field-decoration",
        [_, "UntappedLand", _] => "field-land",
        [_, "Construction", _] => "field-sites",
        [_, "Event", _] => "field-events",
        _ => "field",
    };

    private static void Things(BundleDraft draft, string group, string[] paths)
    {
        var sprites = new Sprite[paths.Length];
        Parallel.For(0, paths.Length, i => sprites[i] = Catalogue.Things[paths[i]]());
        var pages = new Pages();
        var looks = new JsonObject();
        foreach (var (path, sprite) in paths.Zip(sprites))
        {
            looks[path] = Look($"Town/{path[(path.LastIndexOf('/') + 1)..]}", sprite, pages, path.Contains("/UntappedLand/") ? LandScale / Scale : 1);
        }

        draft.AddPictures(UprightPages, pages.Upright);
        draft.AddPictures(FlatPages, pages.Flat);
        draft.Add("Data", $"Looks/{group}", ".json", JsonSerializer.SerializeToUtf8Bytes(looks));
    }

    /// <summary>Collects the pictures of a thing and tells what to do with them.</summary>
    private static JsonObject Look(string name, Sprite sprite, Pages pages, float share)
    {
        var look = new JsonObject { ["body"] = Add(sprite.Body, name, Scale, pages.Upright) };
        if (sprite.Shadow is { } shadow)
        {
            look["shadow"] = Add(shadow, name + "/shadow", ShadowScale, pages.Flat);
        }

        if (sprite.FlippedShadow is { } flipped)
        {
            look["flippedShadow"] = Add(flipped, name + "/shadow-flipped", ShadowScale, pages.Flat);
        }

        if (sprite.Floor is { } floor)
        {
            look["floor"] = Add(floor, name + "/floor", FloorScale, pages.Flat);
        }

        if (sprite.Front is { } front)
        {
            look["front"] = Add(front, name + "/front", Scale, pages.Upright);
        }

        if (sprite.Joints.Count > 0)
        {
            look["joints"] = new JsonObject(sprite.Joints.Select(j => KeyValuePair.Create(j.Key.ToString(), (JsonNode?)Add(j.Value, $"{name}/joint-{j.Key}", Scale, pages.Upright))));
        }

        if (sprite.Spots.Count > 0)
        {
            look["spots"] = new JsonObject(sprite.Spots.Select(s => KeyValuePair.Create(s.Key, (JsonNode?)new JsonArray(MathF.Round(s.Value.X, 1), MathF.Round(s.Value.Y, 1)))));
        }

        if (sprite.Motions.Count > 0)
        {
            look["motions"] = new JsonArray([.. sprite.Motions.Select(motion => Move(motion, $"{name}/{motion.Name}", pages.Upright))]);
        }

        return look;

        string Add(Picture picture, string layer, float scale, List<AtlasPicture> page)
        {
            page.Add(picture.ToAtlas(layer, scale * share));
            return layer;
        }
    }

    private static JsonObject Move(Motion motion, string name, List<AtlasPicture> pictures)
    {
        var frames = motion.Frames.Select((frame, i) => frame.ToAtlas($"{name}-{i}", Scale)).ToArray();
        pictures.AddRange(frames);
        return new()
        {
            ["name"] = motion.Name,
            ["frames"] = new JsonArray([.. frames.Select(f => JsonValue.Create(f.Name))]),
            ["seconds"] = motion.Seconds,
            ["behind"] = motion.Behind,
            ["working"] = motion.Working,
            ["rest"] = motion.Rest,
        };
    }

    private static void Ships(BundleDraft draft) =>
        draft.AddPictures(UprightPages, [.. Catalogue.Pictures.Where(p => p.Key.StartsWith(Fleet.Folder)).Select(p => p.Value().ToAtlas(p.Key, Scale))]);

    /// <summary>Crops, fruit, sheets, animals and smoke, under the paths by which templates ask for them.</summary>
    private static IEnumerable<AtlasPicture> Small()
    {
        foreach (var (path, make) in Catalogue.Pictures.Where(p => p.Key.StartsWith("Field/") && !p.Key.StartsWith(Fleet.Folder)))
        {
            yield return make().ToAtlas(path, Scale);
        }

        foreach (var (name, make) in Catalogue.Animals)
        {
            foreach (var motion in make())
            {
                foreach (var (frame, i) in motion.Frames.Select((f, i) => (f, i)))
                {
                    yield return frame.ToAtlas($"Field/Animal/{name}/{motion.Name}-{i}", Scale);
                }
            }
        }

        foreach (var (name, make) in Catalogue.Effects)
        {
            foreach (var (frame, i) in make().Frames.Select((f, i) => (f, i)))
            {
                yield return frame.ToAtlas($"Field/Effect/{name}-{i}", 1);
            }
        }
    }
}
