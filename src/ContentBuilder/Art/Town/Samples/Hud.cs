/*
 * Paints a game interface onto the caller's canvas, in screen pixels, with sample values typed
 * into the code. Draw lays out the whole overlay through the private helpers, while Settings is a
 * separate window that a caller asks for itself. The helpers place their parts by offsets from an
 * anchor point, and later strokes cover earlier ones, so the order of calls is the stacking order.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The head-up display and the open window of the mock screenshot.</summary>
internal static class Hud
{
    static readonly SKColor ink = Palette.Ink;

    public static void Draw(SKCanvas c, int width, int height)
    {
        Level(c, 14, 10);
        Count(c, 344, 20, Icon.Coin, "12,480");
        Count(c, 536, 20, Icon.Crystal, "136");
        string[] menu = ["shop", "basket", "friends", "letter", "map", "gear"];
        for (var i = 0; i < menu.Length; i++)
        {
            var (_, path, colour) = Pictogram.All.First(p => p.Name == menu[i]);
            // Counted back from the right edge in steps of 76: at width 1280 the first of the six
            // buttons starts at 816 and the last at 1196. First throws if a menu name is not in
            // Pictogram.All.
            Skin.Round(colour, path, 64).Draw(c, width - 76 * (menu.Length - i) - 8, height - 78);
        }

        // The 3 in 76 * 3 picks the third button from the right, letter, so adding or moving
        // entries after it means changing this number too.
        Notice(c, width - 76 * 3 - 8 + 44, height - 82, "3");
        Window(c, 896, 98);
        Tip(c, 229, 352, "Wheat", "ready to reap");
    }

    static void Tip(SKCanvas c, float x, float y, string title, string text)
    {
        // The point x, y is the spot being pointed at: the box is centred over it and ends 12
        // above, and the tail starts 2 inside the box so that no gap shows.
        Skin.Tooltip.Draw(c, SKRect.Create(x - 58, y - 56, 116, 44));
        Skin.TooltipTail.Draw(c, x - 10, y - 14);
        c.Text(title, x, y - 37, 14, Palette.Cream.Base);
        c.Text(text, x, y - 21, 11.5f, Palette.Straw[0.5f]);
    }

    static void Level(SKCanvas c, float x, float y)
    {
        Skin.Counter.Draw(c, new SKRect(x + 36, y + 8, x + 296, y + 58));
        Skin.GaugeTrack.Draw(c, new SKRect(x + 76, y + 32, x + 280, y + 50));
        // A fixed width, not worked out from the text below: 131 of the 198 inside the track's
        // margins is about 66%, close to 1,240 of 1,900. Change both together.
        Skin.GaugeFill(Palette.Green).Draw(c, new SKRect(x + 79, y + 35, x + 210, y + 47));
        c.Text("Sunnybrook", x + 80, y + 28, 14, ink, SKTextAlign.Left);
        c.Text("1,240 / 1,900", x + 274, y + 28, 11.5f, ink.Alpha(0.8f), SKTextAlign.Right);
        Skin.LevelStar.Draw(c, x, y);
        c.Text("17", x + 34, y + 43, 25, SKColors.White, outline: Palette.Blue.Deep);
    }

    static void Count(SKCanvas c, float x, float y, Action<Art> icon, string text)
    {
        Skin.Counter.Draw(c, new SKRect(x, y + 2, x + 164, y + 40));
        Icon.Draw(icon).Place(c, new(x - 12, y - 3), 0.5f);
        c.Text(text, x + 120, y + 28, 19, ink, SKTextAlign.Right);
        Skin.Round(Palette.Green, Pictogram.All.First(p => p.Name == "plus").Path, 32).Draw(c, x + 130, y + 5);
    }

    static void Notice(SKCanvas c, float x, float y, string text)
    {
        Skin.Badge.Draw(c, x, y);
        c.Text(text, x + 13, y + 18, 14, SKColors.White);
    }

    static void Window(SKCanvas c, float x, float y)
    {
        const float w = 364, h = 466;
        Skin.Panel.Draw(c, SKRect.Create(x, y, w, h));
        Skin.Ribbon.Draw(c, SKRect.Create(x + 58, y - 20, w - 116, 50));
        c.Text("Harvest basket", x + w / 2, y + 9, 20, Palette.Cream.Base, outline: Palette.Red.Deep);
        Skin.Round(Palette.Warning, Pictogram.All.First(p => p.Name == "close").Path, 40).Draw(c, x + w - 30, y - 12);
        Skin.Inset.Draw(c, SKRect.Create(x + 16, y + 42, w - 32, 338));
        string[] names = ["wheat", "carrot", "cabbage", "tomato", "corn", "strawberry", "apple", "egg", "milk", "bread", "cheese", "jam", "wool", "planks", "crystal", "blue_gift"];
        // Paired with names by index, so it needs a count for every name or the loop runs off its
        // end.
        int[] counts = [48, 25, 12, 30, 9, 16, 22, 14, 8, 6, 5, 3, 11, 20, 2, 1];
        for (var i = 0; i < names.Length; i++)
        {
            // Four columns, filled row by row. Entry 5 (strawberry, 16) lands in column 1, row 1,
            // at x + 104, y + 131. Sixteen entries fill the inset; a fifth row would reach into
            // the buttons.
            float cx = x + 24 + i % 4 * 80, cy = y + 50 + i / 4 * 81;
            Skin.Cell(i == 5).Draw(c, SKRect.Create(cx, cy, 76, 76));
            Icon.Draw(ItemCatalog.Find(names[i])).Place(c, new(cx + 7, cy + 4), 0.64f);
            c.Text(counts[i].ToString(), cx + 70, cy + 70, 15, SKColors.White, SKTextAlign.Right, ink, 4);
        }

        Button(c, x + 24, y + h - 64, 150, Palette.Orange, "Cancel");
        Button(c, x + w - 174, y + h - 64, 150, Palette.Green, "OK");
    }

    /// <summary>A second window, to show the smaller pieces at work.</summary>
    public static void Settings(SKCanvas c, float x, float y)
    {
        const float w = 540, h = 262;
        // The tabs go down before the panel, which then covers their lowest 10 pixels and makes
        // them look attached to it.
        Skin.Tab(true).Draw(c, SKRect.Create(x + 34, y - 30, 110, 40));
        Skin.Tab(false).Draw(c, SKRect.Create(x + 150, y - 30, 110, 40));
        c.Text("Sound", x + 89, y - 6, 15, ink);
        c.Text("Town", x + 205, y - 6, 15, Palette.Cream.Base);
        Skin.Panel.Draw(c, SKRect.Create(x, y, w, h));
        var rows = new[] { ("Music", 0.7f, true), ("Birdsong", 0.4f, true), ("Church bells", 0.15f, false) };
        for (var i = 0; i < rows.Length; i++)
        {
            var (label, level, on) = rows[i];
            float top = y + 32 + i * 48;
            c.Text(label, x + 30, top + 21, 17, ink, SKTextAlign.Left);
            Skin.SliderTrack.Draw(c, SKRect.Create(x + 170, top + 9, 200, 14));
            // The knob's left edge travels 168 of the track's 200, leaving 32 for the knob itself
            // at full level; 0.7 puts it at x + 287.6.
            Skin.SliderKnob.Draw(c, x + 170 + level * 168, top);
            Skin.CheckBox(on).Draw(c, x + 396, top);
        }

        Skin.ScrollTrack.Draw(c, SKRect.Create(x + w - 42, y + 26, 16, 150));
        Skin.ScrollThumb.Draw(c, SKRect.Create(x + w - 42, y + 30, 16, 62));
        Button(c, x + 30, y + h - 62, 140, Palette.Orange, "Cancel");
        Button(c, x + 186, y + h - 62, 140, Palette.Green, "OK");
        Skin.Speech.Draw(c, SKRect.Create(x + 352, y + h - 74, 160, 62));
        c.Text("Lovely!", x + 432, y + h - 44, 17, ink);
    }

    static void Button(SKCanvas c, float x, float y, float width, Ramp colour, string text)
    {
        Skin.Button(colour).Draw(c, SKRect.Create(x, y, width, 46));
        c.Text(text, x + width / 2, y + 28, 20, SKColors.White, outline: colour.Deep);
    }
}
