namespace Marrowby.ContentBuilder.Town;

/// <summary>Overview sheets of the catalogue, for judging by eye.</summary>
public static class Sheets
{
    public static void Items(string file)
    {
        const int columns = 20, stepX = 104, stepY = 120;
        var rows = (ItemCatalog.All.Length + columns - 1) / columns;
        Save(file, columns * stepX + 16, rows * stepY + 14, canvas =>
        {
            canvas.Clear(Palette.Cream.Base);
            for (var i = 0; i < ItemCatalog.All.Length; i++)
            {
                var (name, icon) = ItemCatalog.All[i];
                float x = 17 + i % columns * stepX, y = 10 + i / columns * stepY;
                Icon.Draw(icon).Place(canvas, new(x, y));
                canvas.Text(name.Replace('_', ' '), x + 48, y + 108, 11, Palette.Ink);
            }
        });
    }

    /// <summary>Every piece in its source size with its slice lengths (left, top, right, bottom), and stretched beside it.</summary>
    public static void Ui(string file)
    {
        Save(file, 1280, 1120, canvas =>
        {
            canvas.Clear(Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.6f));
            float x = 24, y = 30, row = 0;
            foreach (var (name, piece) in Skin.All)
            {
                var s = piece.Slice;
                var sliced = s != default;
                var big = new SKSize(piece.Width + (piece.Height > piece.Width * 1.3f ? 0 : 56), piece.Height + (piece.Width > piece.Height * 1.3f ? 0 : 26));
                if (!sliced) big = new(-18, piece.Height);
                var width = Math.Max(piece.Width + 18 + big.Width, 112) + 26;
                if (x + width > 1275) (x, y, row) = (24, y + row + 50, 0);
                piece.Draw(canvas, x, y);
                if (sliced)
                {
                    Guides(canvas, x, y, piece);
                    piece.Draw(canvas, SKRect.Create(x + piece.Width + 18, y, big.Width, big.Height));
                }
                var below = y + Math.Max(piece.Height, big.Height);
                canvas.Text(name, x, below + 19, 12.5f, Palette.Ink, SKTextAlign.Left);
                canvas.Text($"{piece.Width}x{piece.Height}" + (sliced ? $"  slice {s.Left} {s.Top} {s.Right} {s.Bottom}" : "  fixed"), x, below + 33, 10.5f, Palette.Ink.Alpha(0.8f), SKTextAlign.Left);
                x += width;
                row = Math.Max(row, below - y);
            }
            y += row + 54;
            for (var i = 0; i < Pictogram.All.Length; i++)
            {
                var (name, path, colour) = Pictogram.All[i];
                float px = 14 + i % 7 * 92, py = y + i / 7 * 92;
                Skin.Round(colour, path).Draw(canvas, px + 10, py);
                canvas.Text(name, px + 40, py + 78, 12.5f, Palette.Ink);
            }
            Hud.Settings(canvas, 700, y + 8);
        });
    }

    public static void Sprites(string file)
    {
        const int width = 1800, height = 1690;
        const float zoom = 0.7f;
        (Building Building, float X, float Y)[] buildings =
        [
            (TownBuildings.FamilyHouse, 230, 220), (TownBuildings.Bakery, 670, 220), (TownBuildings.Smithy, 1110, 220), (TownBuildings.Windmill, 1540, 220),
            (TownBuildings.Church, 270, 630), (TownBuildings.School, 690, 640), (TownBuildings.Dairy, 1180, 630), (TownBuildings.Tailor, 1560, 670),
            (TownBuildings.TownHall, 370, 1070), (TownBuildings.MarketStall, 880, 1220), (TownBuildings.Well, 1080, 1230),
        ];
        (Action<Art> Thing, float X, float Y)[] things =
        [
            (new Tree(Palette.Leaf) { Fruit = Palette.Red }.Draw, 860, 1140), (new Tree(Palette.Blossom.Tint(0.2f)) { Blossom = Palette.White }.Draw, 980, 1140),
            (new Tree(Palette.Leaf.Toward(Palette.Orange, 0.85f)) { Height = 150, Spread = 60 }.Draw, 1110, 1140), (new Tree(Palette.Leaf) { Height = 160, Spread = 32, Slim = 1.9f }.Draw, 1220, 1140),
            (new Conifer(Palette.Pine).Draw, 1310, 1140), (new Conifer(Palette.Pine) { Height = 112, Spread = 36, Skirts = 3 }.Draw, 1400, 1140),
            (new Bush(Palette.Leaf) { Blossom = Palette.Blossom }.Draw, 1480, 1140), (new Rock(26).Draw, 1560, 1140), (new Rock(16).Draw, 1615, 1140), (Yard.Scarecrow, 1680, 1140), (Yard.Lamp, 1750, 1140),
            (Yard.Barrel, 1180, 1250), (art => Yard.Crate(art, Palette.Red), 1235, 1250), (art => Yard.Sack(art), 1285, 1250), (art => Yard.Pot(art, Palette.Blossom), 1325, 1250),
            (Yard.HayBale, 1380, 1250), (Yard.Logs, 1440, 1250), (Yard.Beehive, 1500, 1250), (Yard.Trough, 1555, 1250), (Yard.Bench, 1620, 1250),
            (Animals.Sheep, 900, 1400), (Animals.Cow, 985, 1400), (Animals.Pig, 1065, 1400), (art => Animals.Hen(art), 1125, 1400), (art => Animals.Hen(art, Palette.Wood), 1165, 1400), (Animals.Cat, 1215, 1400),
        ];
        Save(file, (int)(width * zoom), (int)(height * zoom), canvas =>
        {
            canvas.Scale(zoom);
            canvas.Clear(Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.3f));
            foreach (var (building, x, y) in buildings) Put(canvas, building.Draw(), x, y);
            foreach (var (thing, x, y) in things) Put(canvas, Sprite.Standing(thing, 11, 15, 26, 3), x, y);
            Picture.Draw(new(-10, -50, 300, 160), art => new Fence(Palette.White) { Pickets = true }.Draw(art, true, 2)).Place(canvas, new(1290, 1330));
            Picture.Draw(new(-10, -50, 300, 160), art => new Fence(Palette.Wood).Draw(art, true, 2)).Place(canvas, new(1460, 1330));
            Picture.Draw(new(-90, -150, 90, 20), art => Harbour.Boat(art, Palette.Red)).Place(canvas, new(1700, 1420));
            for (var i = 0; i < Enum.GetValues<Growth>().Length; i++) CropStages(canvas, (Growth)i, 90 + i * 242, 1540);
        });
    }

    static void CropStages(SKCanvas canvas, Growth growth, float x, float y)
    {
        var crop = new Crop(growth, Palette.Leaf, growth switch
        {
            Growth.Grain => Palette.Straw,
            Growth.Cob => Palette.Gold,
            Growth.Head => Palette.Leaf.Toward(Palette.Cream, 0.5f),
            Growth.Bush => Palette.Red,
            Growth.Flower => Palette.Blossom,
            _ => Palette.Orange,
        });
        for (var stage = 1; stage < Crop.Stages; stage++)
        {
            var at = Iso.At(stage - 1, 0);
            Put(canvas, crop.Sprite(stage), x + at.X, y + at.Y);
        }
    }

    static void Put(SKCanvas canvas, Sprite sprite, float x, float y)
    {
        sprite.Floor?.Place(canvas, new(x, y));
        sprite.Shadow?.Place(canvas, new(x, y));
        sprite.Body.Place(canvas, new(x, y));
    }

    static void Guides(SKCanvas canvas, float x, float y, Piece piece)
    {
        using var pen = new SKPaint { Color = Palette.Plum.Deep, StrokeWidth = 1, PathEffect = SKPathEffect.CreateDash([3, 3], 0) };
        var s = piece.Slice;
        foreach (var at in new[] { s.Left, piece.Width - s.Right })
            if (s.Left + s.Right > 0) canvas.DrawLine(x + at, y - 7, x + at, y + piece.Height + 4, pen);
        foreach (var at in new[] { s.Top, piece.Height - s.Bottom })
            if (s.Top + s.Bottom > 0) canvas.DrawLine(x - 7, y + at, x + piece.Width + 4, y + at, pen);
    }

    static void Save(string file, int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(surface.Canvas);
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }
}
