/*
 * Finds a place for each picture of an atlas from its size alone; BundleDraft.AddAtlas then paints
 * the pages. Pack sorts the sizes and tries them on one square page, growing from 128 to 1024,
 * before it spreads them over pages of 2048. Each page is a Skyline: Put seeks the lowest spot,
 * Raise lifts the outline there, and ToPage hands over the result.
 */
namespace Marrowby.ContentBuilder;

/// <summary>
/// Puts rectangles onto as few pages as it can, the tallest first, each as low as possible on the skyline of those before.
/// The same rectangles always lie at the same places.
/// </summary>
public static class AtlasPacker
{
    public const int Largest = 2048;

    /// <summary>Free pixels around each picture, so that smooth scaling takes nothing from its neighbour.</summary>
    private const int Gap = 2;

    /// <summary>
    /// Index counts in the list given to Pack, not in the sorted order. X and Y are the picture's
    /// own corner, with the gap already left out.
    /// </summary>
    public sealed record Page(int Width, int Height, List<(int Index, int X, int Y)> Places);

    public static List<Page> Pack(IReadOnlyList<(int Width, int Height)> sizes)
    {
        // The index settles ties, so equal sizes keep one fixed order.
        int[] order = [.. Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ThenBy(i => i)];
        // A side of 2044 still passes, 2045 throws. The default is -1 because 0 is a valid index.
        if (order.FirstOrDefault(i => Math.Max(sizes[i].Width, sizes[i].Height) > Largest - 2 * Gap, -1) is var tooLarge and >= 0)
        {
            throw new InvalidOperationException($"A picture of {sizes[tooLarge].Width} x {sizes[tooLarge].Height} fits into no atlas.");
        }

        for (int width = 128; width < Largest; width *= 2)
        {
            // A narrow page saves memory when everything fits on it.
            var only = new Skyline(width, width);
            // A failed try leaves its page half filled, hence a new Skyline for each width.
            if (order.All(i => only.Put(i, sizes[i])))
            {
                return [only.ToPage()];
            }
        }

        var pages = new List<Skyline>();
        foreach (int i in order)
        {
            // Put changes the page when it succeeds, and Any stops there, so a picture lands on
            // one page only. Earlier pages still take later, smaller pictures.
            if (pages.Any(page => page.Put(i, sizes[i])))
            {
                continue;
            }

            pages.Add(new(Largest, Largest));
            // The result needs no check: an empty page takes whatever passed the size test above.
            pages[^1].Put(i, sizes[i]);
        }

        return [.. pages.Select(page => page.ToPage())];
    }

    /// <summary>
    /// The line runs from left to right without holes over the whole width; Y, which grows
    /// downwards, tells how far each stretch is filled.
    /// </summary>
    private sealed class Skyline(int width, int height)
    {
        private readonly List<(int Index, int X, int Y)> places = [];
        private readonly List<(int X, int Y, int Width)> line = [(0, 0, width)];
        private int bottom;

        /// <summary>
        /// Cuts off the unused lower part, rounded up to a multiple of four: 101 becomes 104, 100
        /// stays.
        /// </summary>
        public Page ToPage() => new(width, Math.Min(height, (bottom + 3) / 4 * 4), places);

        /// <summary>
        /// Tries the left end of each stretch. False means that nothing fits and nothing has
        /// changed.
        /// </summary>
        public bool Put(int index, (int Width, int Height) size)
        {
            int w = size.Width + Gap, h = size.Height + Gap, best = -1, bestY = int.MaxValue;
            for (int i = 0; i < line.Count && line[i].X + w <= width; i++)
            {
                int y = 0;
                // The picture rests on the lowest-reaching stretch that it spans, so the greatest
                // Y counts.
                for (int j = i, right = line[i].X + w; j < line.Count && line[j].X < right; j++)
                {
                    y = Math.Max(y, line[j].Y);
                }

                // Strictly less: of equally good spots the leftmost wins.
                if (y + h <= height && y < bestY)
                {
                    (best, bestY) = (i, y);
                }
            }

            if (best < 0)
            {
                return false;
            }

            int x = line[best].X;
            places.Add((index, x + Gap / 2, bestY + Gap / 2));
            bottom = Math.Max(bottom, bestY + h);
            Raise(best, x, bestY + h, w);
            return true;
        }

        private void Raise(int at, int x, int y, int w)
        {
            // On an empty line of 128, a width of 52 gives a new stretch from 0 to 52 and leaves
            // the old one from 52 to 128.
            line.Insert(at, (x, y, w));
            while (at + 1 < line.Count && line[at + 1] is var next && next.X < x + w)
            {
                int covered = x + w - next.X;
                line.RemoveAt(at + 1);
                if (covered >= next.Width)
                {
                    continue;
                }

                line.Insert(at + 1, (next.X + covered, next.Y, next.Width - covered));
                break;
            }

            // Joins neighbours of equal height, backwards so that removing one does not shift
            // those still to be visited.
            for (int i = line.Count - 1; i > 0; i--)
            {
                if (line[i].Y == line[i - 1].Y)
                {
                    line[i - 1] = line[i - 1] with { Width = line[i - 1].Width + line[i].Width };
                    line.RemoveAt(i);
                }
            }
        }
    }
}
