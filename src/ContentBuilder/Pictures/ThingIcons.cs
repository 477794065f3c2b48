using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Icons of what can be bought or opened: the thing itself, as large as its box allows.</summary>
public static class ThingIcons
{
    private const float Box = 120, Room = 112, Scale = 1.25f, LargestZoom = 1.5f, Speck = 8;

    /// <param name="sign">An icon in the lower right corner that tells it from others of its kind.</param>
    public static AtlasPicture Of(string name, string thing, Action<Art>? sign = null)
    {
        var fruit = Orchard.All.GetValueOrDefault(thing[(thing.LastIndexOf('/') + 1)..])?.Hang(FruitTree.Stages - 1);
        return Of(name, Catalogue.Things[thing](), fruit, sign);
    }

    public static AtlasPicture Animal(string name, string animal) => Of(name, new Sprite(Catalogue.Animals[animal]().First(m => m.Name == "Idle").Frames[0]), null, null);

    private static AtlasPicture Of(string name, Sprite sprite, Picture? fruit, Action<Art>? sign)
    {
        var layers = Layers(sprite).Where(layer => layer.Picture.Image.Width > Speck).ToList();
        if (fruit is not null) layers.AddRange(sprite.Spots.Where(s => s.Key.StartsWith("fruit")).Select(s => (fruit, s.Value)));
        // A road is nothing but its ground.
        if (layers.Count == 0 && sprite.Floor is { } road) layers.Add((road, default));
        var whole = AreaOf(layers[0]);
        foreach (var layer in layers) whole.Union(AreaOf(layer));
        float zoom = Math.Min(LargestZoom, Room / Math.Max(whole.Width, whole.Height));
        return new(name, Scaled.Draw(Box, Box, Scale, canvas =>
        {
            canvas.Save();
            canvas.Translate(Box / 2, Box / 2);
            canvas.Scale(zoom);
            canvas.Translate(-whole.MidX, -whole.MidY);
            if (sprite.Floor is { } floor) floor.Place(canvas, default);
            foreach (var (picture, at) in layers) picture.Place(canvas, at);
            canvas.Restore();
            if (sign is not null) Icon.Draw(sign).Place(canvas, new(Box - 52, Box - 52), 0.54f);
        }), Scale);
    }

    /// <summary>What lies behind the body, the body, what moves on it and stands before it. A fence shows its rails, a tree its fruit.</summary>
    private static IEnumerable<(Picture Picture, SKPoint At)> Layers(Sprite sprite)
    {
        var moving = sprite.Motions.Where(m => !m.Working).ToLookup(m => m.Behind, m => m.Frames[0]);
        IEnumerable<Picture> layers =
        [
            .. moving[true], .. sprite.Joints.Where(j => j.Key.IsBehind()).Select(j => j.Value), sprite.Body,
            .. sprite.Joints.Where(j => !j.Key.IsBehind()).Select(j => j.Value), .. moving[false], .. sprite.Front is { } front ? new[] { front } : [],
        ];
        return layers.Select(picture => (picture, default(SKPoint)));
    }

    private static SKRect AreaOf((Picture Picture, SKPoint At) layer)
    {
        var (picture, at) = layer;
        return SKRect.Create(at.X - picture.Anchor.X / Picture.Scale, at.Y - picture.Anchor.Y / Picture.Scale, picture.Image.Width / Picture.Scale, picture.Image.Height / Picture.Scale);
    }
}
