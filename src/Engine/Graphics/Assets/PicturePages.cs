using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// Textures that fill up with pictures as they are drawn for the first time, so that memory holds what is shown and not what
/// could be. A page of which nothing was drawn for a while is let go of.
/// </summary>
internal static class PicturePages
{
    private const int Width = 1024, Height = 512, SmallerVersions = 2;

    /// <summary>Pictures begin on full fours, which the smaller versions of the page need, and leave this much free behind them.</summary>
    private const int Grain = 4, Gap = 2;

    /// <summary>
    /// Seconds for which pages stay that nobody sees. Pictures that fill the window don't stay: the next one of them follows at once, and
    /// nothing else takes so much.
    /// </summary>
    private const double Patience = 20, PatienceForScenes = 0.5;

    /// <summary>Seconds.</summary>
    private const double TimeBetweenLooks = 0.25;

    private static readonly Dictionary<string, List<Page>> Groups = [];
    private static double nextLook;

    /// <summary>Finds room on a page of the group, or begins a new one.</summary>
    public static Texture Add(Gpu gpu, string group, Pixels pixels, out Point place)
    {
        if (!Groups.TryGetValue(group, out var pages))
        {
            Groups.Add(group, pages = []);
        }

        if (pixels.Width > Width)
        {
            // Scenes that fill the window are never seen small, and to copy one takes as long as a frame.
            place = Point.Empty;
            var scene = new Page(gpu, group, new Size(pixels.Width, pixels.Height), 0);
            pages.Add(scene);
            return scene.WriteAll(pixels);
        }

        var size = new Size(Whole(pixels.Width + Gap), Whole(pixels.Height + Gap));
        var isLarge = size.Width > Width || size.Height > Height || size.Width * size.Height > Width * Height / 4;
        foreach (var page in pages)
        {
            if (!isLarge && page.Texture.IsOn(gpu) && page.TryPlace(size, out place))
            {
                return page.Write(pixels, place, size);
            }
        }
        // What would leave much of a page unused gets one of its own size.
        var next = isLarge ? new Page(gpu, group, size, SmallerVersions) : new Page(gpu, group, new Size(Width, Height), SmallerVersions);
        pages.Add(next);
        next.TryPlace(size, out place);
        return next.Write(pixels, place, size);
    }

    /// <summary>Lets go of pages that were not seen for long. Called once a frame.</summary>
    public static void Tidy(Gpu gpu)
    {
        if (FrameClock.Time < nextLook && FrameClock.Time > nextLook - 2 * TimeBetweenLooks)
        {
            return;
        }

        nextLook = FrameClock.Time + TimeBetweenLooks;
        Texture.PackUnused();
        LoosePicture.LetGoUnseen();
        foreach (var pages in Groups.Values)
        {
            for (var i = pages.Count - 1; i >= 0; i--)
            {
                var texture = pages[i].Texture;
                var unseen = FrameClock.Time - texture.LastDrawn;
                if (texture.IsOn(gpu) && unseen >= 0 && unseen < (texture.Width > Width ? PatienceForScenes : Patience))
                {
                    continue;
                }

                texture.Destroy();
                pages.RemoveAt(i);
            }
        }
    }

    private static int Whole(int length) => (length + Grain - 1) / Grain * Grain;

    private sealed class Page
    {
        /// <summary>How far each column of grains is filled.</summary>
        private readonly int[] filled;
        private readonly int height;

        public Page(Gpu gpu, string name, Size size, int smallerVersions)
        {
            Texture = new Texture(gpu, name, size, smallerVersions);
            filled = new int[size.Width / Grain];
            height = size.Height;
        }

        public Texture Texture { get; }

        public bool TryPlace(Size size, out Point place)
        {
            var span = size.Width / Grain;
            int bestTop = int.MaxValue, best = -1;
            for (var column = 0; column + span <= filled.Length; column++)
            {
                var top = 0;
                for (var i = 0; i < span && top < bestTop; i++)
                {
                    top = Math.Max(top, filled[column + i]);
                }

                if (top < bestTop)
                {
                    (bestTop, best) = (top, column);
                }
            }

            place = new Point(best * Grain, bestTop);
            if (best < 0 || bestTop + size.Height > height)
            {
                return false;
            }

            filled.AsSpan(best, span).Fill(bestTop + size.Height);
            return true;
        }

        /// <summary>The picture has the page's size, and leaves no room for others.</summary>
        public Texture WriteAll(Pixels pixels)
        {
            filled.AsSpan().Fill(height);
            Texture.Write(pixels, Point.Empty);
            return Texture;
        }

        /// <summary>The free pixels behind the picture go along, so that its smaller versions end cleanly.</summary>
        public Texture Write(Pixels pixels, Point place, Size size)
        {
            using var whole = new Pixels(size.Width, size.Height);
            whole.Copy(pixels, new Rectangle(0, 0, pixels.Width, pixels.Height), 0, 0);
            Texture.Write(whole, place);
            return Texture;
        }
    }
}
