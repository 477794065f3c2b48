using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Around buildings and trees as they are painted, so that a finger on the field beside a low shed doesn't open the house behind the shed.
/// The asset Looks/outlines adds them to the looks of the things.
/// </summary>
public static class FieldOutlines
{
    /// <summary>Units of the field: how closely the picture is measured, and how far the line may stray from it.</summary>
    private const int Step = 8, Slack = 4;

    /// <summary>A finger needs more room around what is narrower.</summary>
    private const float Narrow = 64;

    private static readonly string[] Folders = ["Prefabs/Facility/", "Prefabs/RankFacility/"];

    public static Recipe Recipe() => new("field-outlines", Sources.Town + Sources.Bundles + $"{Step} {Slack} {Narrow} {nameof(FillBetweenPosts)}", () =>
    {
        string[] paths = [.. Catalogue.Things.Keys.Where(path => Folders.Any(path.StartsWith))];
        var outlines = new JsonArray?[paths.Length];
        Parallel.For(0, paths.Length, i => outlines[i] = Outline(Catalogue.Things[paths[i]]()));
        var looks = new JsonObject(paths.Zip(outlines).Where(o => o.Second is not null).Select(o => KeyValuePair.Create(o.First, (JsonNode?)new JsonObject { ["outline"] = o.Second })));
        var draft = new BundleDraft("resources/field-outlines.bundle");
        draft.Add("Data", "Looks/outlines", ".json", JsonSerializer.SerializeToUtf8Bytes(looks));
        return [draft];
    })
    { IsForTown = true };

    /// <summary>The corners, x and y in turn, along the top from left to right and back along the bottom. Null for what is narrow.</summary>
    private static JsonArray? Outline(Sprite sprite)
    {
        var columns = new SortedDictionary<int, (float Top, float Bottom)>();
        Measure(sprite.Body, columns);
        if (sprite.Front is { } front)
        {
            Measure(front, columns);
        }

        if (columns.Count * Step < Narrow)
        {
            return null;
        }

        var top = columns.Select(c => new SKPoint(MiddleOf(c.Key), c.Value.Top)).ToArray();
        var bottom = columns.Keys.Select(MiddleOf).Zip(FillBetweenPosts([.. columns.Values.Select(c => c.Bottom)]), (x, y) => new SKPoint(x, y)).ToArray();
        return new([.. Corners(top).Concat(Corners(bottom).Reverse()).SelectMany(p => new JsonNode?[] { MathF.Round(p.X), MathF.Round(p.Y) })]);
    }

    /// <summary>What lies under a roof between two posts belongs to the building. Beside the trunk of a tree lies the field.</summary>
    private static IEnumerable<float> FillBetweenPosts(float[] bottom) => bottom.Select((_, i) => MathF.Min(bottom[..(i + 1)].Max(), bottom[i..].Max()));

    private static float MiddleOf(int column) => (column + 0.5f) * Step;

    /// <summary>Notes how far up and down the picture reaches in each column.</summary>
    private static void Measure(Picture picture, SortedDictionary<int, (float Top, float Bottom)> columns)
    {
        using var bitmap = SKBitmap.FromImage(picture.Image);
        var pixels = bitmap.Pixels;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (pixels[i].Alpha < 128)
            {
                continue;
            }

            var at = new SKPoint(i % bitmap.Width, i / bitmap.Width) - picture.Anchor;
            var (column, y) = ((int)MathF.Floor(at.X / Picture.Scale / Step), at.Y / Picture.Scale);
            columns[column] = columns.TryGetValue(column, out var seen) ? (MathF.Min(seen.Top, y), MathF.Max(seen.Bottom, y)) : (y, y);
        }
    }

    /// <summary>Leaves out the points near which the line passes anyway.</summary>
    private static IEnumerable<SKPoint> Corners(ReadOnlySpan<SKPoint> line)
    {
        var (first, last, far, most) = (line[0], line[^1], 0, (float)Slack);
        for (var i = 1; i < line.Length - 1; i++)
        {
            float away = MathF.Abs(line[i].Y - first.Y - (last.Y - first.Y) * (line[i].X - first.X) / (last.X - first.X));
            if (away > most)
            {
                (far, most) = (i, away);
            }
        }

        return far == 0 ? [first, last] : [.. Corners(line[..(far + 1)]), .. Corners(line[far..]).Skip(1)];
    }
}
