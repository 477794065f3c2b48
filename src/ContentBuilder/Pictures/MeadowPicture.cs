/*
 * Paints one scene back to front, since each fill lies over those before it, and packs it as the
 * only picture of its bundle; the painting happens inside the delegate given to the recipe.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>A quiet meadow on which people stand in screens: Scene/Meadow.</summary>
public static class MeadowPicture
{
    /// <summary>
    /// Width, Height and Corner are in units; at 2 pixels for each, the picture comes to 712 by
    /// 992.
    /// </summary>
    private const int Width = 356, Height = 496, Scale = 2, Corner = 16;

    /// <summary>
    /// The four numbers are part of the inputs text, so changing one changes it.
    /// </summary>
    public static Recipe Recipe() => new("meadow", Sources.Town + Sources.Bundles + $"{Width} {Height} {Scale} {Corner}", () =>
    {
        var draft = new BundleDraft("resources/meadow.bundle");
        draft.AddPictures("scenes", [new AtlasPicture("Scene/Meadow", Scaled.Draw(Width, Height, Scale, canvas => Paint(new Art(canvas))), Scale)]);
        return [draft];
    });

    private static void Paint(Art art)
    {
        using var frame = art.In(Shape.Box(0, 0, Width, Height, Corner));
        art.Fill(Shape.Box(0, 0, Width, Height), new(0, 0), new(0, Height), Hue.Mix(Palette.Foam, Palette.Sky[0.6f], 0.3f), Palette.Foam, Palette.Cream[0.3f]);
        art.Fill(Shape.Ellipse(70, Height + 30, 330, 150), Palette.GrassLight);
        art.Fill(Shape.Ellipse(240, Height + 70, 380, 160), Palette.Grass[0.15f]);
        new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }.Sprite(3).Body.Place(art.Canvas, new(54, Height - 104), 0.9f);
    }
}
