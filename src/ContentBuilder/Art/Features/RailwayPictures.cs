/*
 * Paints the engine with two wagons, and their common shadow as a second picture. Both use Room,
 * so that the shadow keeps its place under the train although it is stored at another scale.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The whole train, which is longer than the room of any building. Its anchor is the middle of the engine.</summary>
public static class RailwayPictures
{
    private const float Scale = 2, CarLength = 1.35f;

    private static readonly SKRect Room = new(-100, -200, 300, 70);

    public static IEnumerable<AtlasPicture> All() =>
    [
        Picture.Draw(Room, Train).ToAtlas("Railway/train", Scale),
        Picture.Draw(Room, Shadow, 0).ToAtlas("Railway/train-shadow", 1),
    ];

    /// <summary>
    /// Goes from the far end to the near one, so that each vehicle overlaps the one behind it.
    /// </summary>
    private static void Train(Art art)
    {
        using (art.At(Iso.At(0, -2 * CarLength)))
        {
            Railway.Wagon(art, Palette.Sky);
        }

        using (art.At(Iso.At(0, -CarLength)))
        {
            Railway.Wagon(art, Palette.Red);
        }

        Railway.Engine(art, away: false);
    }

    private static void Shadow(Art art)
    {
        // One box stands for the whole train, from -3.32 to 0.7. Another wagon would need a longer
        // back, and more Room.
        const float wide = 0.28f, front = 0.7f, back = -2 * CarLength - 0.62f, high = 56;
        var foot = Shape.Lines(true, Iso.At(-wide, back), Iso.At(wide, back), Iso.At(wide, front), Iso.At(-wide, front));
        Sun.Paint(art, [new Sun(false).Cast((-wide, back, high), (wide, back, high), (wide, front, high), (-wide, front, high))], [foot]);
    }
}
