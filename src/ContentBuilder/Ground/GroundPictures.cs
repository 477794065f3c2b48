/*
 * Paints the ground of the town from its map and describes it for the client. Draft cuts it into
 * 108 JPEG pieces, adds a grey picture of depths, and lists the pieces in Field/Ground with the
 * cells that hold water. Pieces and Save's preview both go through Paint, which lays grass, sea,
 * roads, rails and woods over each other. World coordinates have y pointing up, the field's point
 * down; OnField leads from one to the other.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>
/// The ground under every town: grass, roads, the shore, the sea and the woods around it all, painted whole and cut into
/// pieces. A picture of the water's depth lets the client move what is wet.
/// </summary>
public sealed class GroundPictures
{
    /// <summary>What the camera may ever see, in units of the world, whose y points up.</summary>
    public const int Left = -2165, Top = 2745, Columns = 12, Rows = 9, Width = 640, Height = 480;

    /// <summary>Units for each pixel of the picture of depths, and the depth that counts as open water.</summary>
    private const int DepthUnit = 8, OpenWater = 32;

    /// <summary>The bank is so high; it covers the edge of the water behind it.</summary>
    private const float Bank = 17;

    /// <summary>
    /// Parallel.For paints many pieces from these same objects at once, so painting must not change
    /// them without a guard.
    /// </summary>
    private readonly TownMap map;
    private readonly Field field;
    private readonly Sea sea;
    private readonly Woods woods;
    private readonly Picture[] roads;

    public GroundPictures(TownMap map)
    {
        this.map = map;
        // The map takes its row first, hence the swapped order. Ponds count as water just like the
        // sea.
        field = new((x, y) => map[y, x] == TownMap.Water || TownMap.IsPond(y, x));
        sea = new(field);
        woods = new(map);
        var tiles = new PathTiles(Palette.Path);
        // One picture for each combination of four corners, so that the mask in Roads is the
        // index.
        roads = [.. Enumerable.Range(0, 16).Select(tiles.Draw)];
    }

    public static Recipe Recipe(ContentFolder content)
    {
        // Read before the maker runs, because the map's text belongs to the inputs; the maker then
        // paints that very map.
        var map = TownMap.Read(content);
        return new("field ground", Sources.Bundles + Sources.Ground + map, () => [new GroundPictures(map).Draft()]) { IsHeavy = true };
    }

    /// <summary>For judging the ground by eye.</summary>
    public static void Save(ContentFolder content, string file, int[] place)
    {
        var ground = new GroundPictures(TownMap.Read(content));
        // Four numbers choose a part at full size. Anything else gives the whole ground at a
        // fifth, 1536 by 864 pixels.
        using var picture = place is [var x, var y, var width, var height]
            ? ground.Paint(x, y, width, height, 1)
            : ground.Paint(Left, Top, Columns * Width, Rows * Height, 0.2f);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    private BundleDraft Draft()
    {
        var draft = new BundleDraft("resources/field-ground.bundle");
        var pictures = new byte[Rows * Columns][];
        // Piece 13 is column 1, row 1: left -1525, top 2265, since rows go down while y points up.
        // Each thread fills only its own slot; the draft is filled afterwards, in a fixed order.
        Parallel.For(0, pictures.Length, i => pictures[i] = PaintPiece(Left + i % Columns * Width, Top - i / Columns * Height));
        var pieces = new JsonArray();
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                int left = Left + column * Width, top = Top - row * Height;
                string name = $"Ground/{column}-{row}";
                draft.Add("Texture", name, ".jpg", pictures[row * Columns + column], new() { ["mipmaps"] = false });
                // The 64 bits travel as hexadecimal text, since a JSON number read as a double is
                // exact only up to 53 bits.
                pieces.Add(new JsonObject { ["texture"] = name, ["x"] = left, ["y"] = top, ["wet"] = WetCells(left, top).ToString("x") });
            }
        }

        // One pixel for 8 units: 960 by 540.
        int depthWidth = Columns * Width / DepthUnit, depthHeight = Rows * Height / DepthUnit;
        draft.Add("Texture", "Ground/depth", ".png", Depths(depthWidth, depthHeight), new() { ["mipmaps"] = false });
        var ground = new JsonObject { ["left"] = Left, ["top"] = Top, ["width"] = Columns * Width, ["height"] = Rows * Height, ["pieceWidth"] = Width, ["pieceHeight"] = Height, ["pieces"] = pieces };
        draft.Add("Data", "Field/Ground", ".json", JsonSerializer.SerializeToUtf8Bytes(ground));
        return draft;
    }

    private byte[] PaintPiece(int left, int top)
    {
        using var picture = Paint(left, top, Width, Height, 1);
        using var data = picture.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }

    /// <summary>A part of the world, from its upper left corner.</summary>
    public SKImage Paint(int left, int top, int width, int height, float scale)
    {
        var corner = OnField(left, top);
        // Moves the corner of the view to pixel 0, 0. It is in pixels, therefore already scaled.
        var origin = new SKPoint(-corner.X * scale, -corner.Y * scale);
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Opaque));
        // The grass comes in finished pixels, so it is drawn before the canvas is moved and
        // scaled; all that follows draws in field units.
        using (var grass = field.Paint((int)(width * scale), (int)(height * scale), origin, scale))
        {
            surface.Canvas.DrawImage(grass, 0, 0, SKSamplingOptions.Default);
        }

        // Translate has to come before Scale, or the origin would be scaled twice. With corner x
        // 100 and scale 0.2, the origin is -20, and x 100 lands at 20 - 20 = 0.
        surface.Canvas.Translate(origin);
        surface.Canvas.Scale(scale);
        var view = SKRect.Create(corner.X, corner.Y, width, height);
        var art = new Art(surface.Canvas);
        // What comes later covers what came before, so this order decides what lies on top.
        sea.Paint(art, view);
        Roads(surface.Canvas, view);
        Places.Rails(art, TownMap.RailsV + 0.5f, -4.4f, 44.4f);
        woods.Paint(art, view);
        // The snapshot outlives the surface; the caller has to dispose of it.
        return surface.Snapshot();
    }

    private static SKPoint OnField(float x, float y) => new(x - TownMap.Origin.X, TownMap.Origin.Y + Iso.HalfHeight - y);

    private void Roads(SKCanvas canvas, SKRect view)
    {
        // Tiles centred just outside still reach into the view; without this margin roads would
        // break off at the edges of pieces. The rectangle is a copy, so the caller's stays as it
        // was.
        view.Inflate(140, 80);
        // Road pictures sit where four cells meet, not on the cells. Starting at -1 gives the
        // first row and column their outer edges too.
        for (int y = -1; y < map.UCount; y++)
        {
            for (int x = -1; x < map.VCount; x++)
            {
                // Road on the two cells x and x + 1 of row y alone gives 1 + 2 = 3; all four give
                // 15.
                int mask = (Road(x, y) ? 1 : 0) | (Road(x + 1, y) ? 2 : 0) | (Road(x, y + 1) ? 4 : 0) | (Road(x + 1, y + 1) ? 8 : 0);
                if (mask > 0 && view.Contains(Iso.At(x + 0.5f, y + 0.5f)))
                {
                    roads[mask].Place(canvas, Iso.At(x + 0.5f, y + 0.5f));
                }
            }
        }

        // Beyond the map there is no road, so the cells asked for at -1 and past the end are fine.
        bool Road(int x, int y) => map.Contains(y, x) && map[y, x] == TownMap.Road;
    }

    /// <summary>One bit for each of the eight by eight cells of a piece that has water in it, the upper left one first.</summary>
    private ulong WetCells(int left, int top)
    {
        const int side = 8, width = Width / side, height = Height / side;
        ulong cells = 0;
        for (int i = 0; i < side * side; i++)
        {
            // A cell is 80 by 60 units. Bit 10 is column 2, row 1: 160 to the right and 60 down.
            // The shift by Bank is the same as in Depths, so that both agree on where water shows.
            if (Any(left + i % side * width, top - i / side * height, width, height, (x, y) => field.Offshore(x, y - Bank) > 0))
            {
                // Needs 1ul: an int would wrap the shift after 32 cells.
                cells |= 1ul << i;
            }
        }

        return cells;
    }

    /// <summary>
    /// Tests points 8 units apart, from the upper left corner, and stops at the first hit.
    /// </summary>
    private static bool Any(int left, int top, int width, int height, Func<float, float, bool> test)
    {
        var corner = OnField(left, top);
        for (float y = 0; y <= height; y += 8)
        {
            for (float x = 0; x <= width; x += 8)
            {
                if (test(corner.X + x, corner.Y + y))
                {
                    return true;
                }
            }
        }

        return false;
    }

    private byte[] Depths(int width, int height)
    {
        var corner = OnField(Left, Top);
        var depths = new byte[width * height];
        // Each row is written by one thread only, so the shared array needs no lock.
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                // Half a pixel more measures at the middle of the pixel, not at its corner.
                float sx = corner.X + (x + 0.5f) * DepthUnit, sy = corner.Y + (y + 0.5f) * DepthUnit;
                // Land gives 0, 16 gives 127, and 32 or more gives 255. Clamping comes before the
                // cast, which would not hold larger values.
                depths[y * width + x] = (byte)Math.Clamp(field.Offshore(sx, sy - Bank) * 255 / OpenWater, 0, 255);
            }
        });
        // Grey takes one byte a pixel, so a row is as many bytes long as the picture is wide.
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Gray8, SKAlphaType.Opaque), depths, width);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
