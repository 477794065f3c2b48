using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The arrows out of which a line of roads or fences is drawn. They lie flat on the ground.</summary>
public static class PlacementArrows
{
    private static readonly SKPoint[] Outline = [new(-0.3f, -0.14f), new(0, -0.14f), new(0, -0.36f), new(0.4f, 0), new(0, 0.36f), new(0, 0.14f), new(-0.3f, 0.14f)];

    public static IEnumerable<AtlasPicture> All() => [Arrow("ru", 1, -1), Arrow("ld", -1, 1), Arrow("lu", -1, -1), Arrow("rd", 1, 1)];

    private static AtlasPicture Arrow(string name, int right, int down) => Picture.Draw(new(-44, -26, 44, 26), art =>
    {
        var corners = Outline.SelectMany(point => new[] { 64 * right * (point.X + point.Y), 32 * down * (point.X - point.Y) });
        art.Solid(Shape.Poly(2, [.. corners]), Palette.Gold, 0.9f, 0.6f);
    }, 2).ToAtlas($"Placement/arrow-{name}", 2);
}
