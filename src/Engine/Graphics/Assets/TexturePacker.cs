/*
 * Packs many pictures into one texture, shrinking them all by the same factor when they don't fit
 * at full size. Pack works out the sizes for one scale and hands them to Place, which tries
 * growing textures and lets Fill look for positions in each. A null from Fill leads to a larger
 * texture, a null from Place to a smaller scale. Positions are returned at the index of their
 * piece, whatever order the pieces were placed in.
 */
using System.Drawing;

namespace Marrowby.Engine;

/// <summary>Finds places for many pictures in one, filling it row of steps by row of steps from the top.</summary>
internal static class TexturePacker
{
    /// <summary>Pieces begin on full fours, so that the smaller versions of the texture don't mix neighbours.</summary>
    private const int Grain = 4;

    public static Pixels Pack(Pixels[] pieces, int padding, int largestSide, out Rectangle[] places)
    {
        var sizes = new Size[pieces.Length];
        for (var scale = 1f; ; scale *= 0.85f)
        {
            for (var i = 0; i < pieces.Length; i++)
            {
                // Cut to whole pixels but at least 1: at a scale of 0.85, 10 pixels become 8 and 1
                // stays 1.
                sizes[i] = new Size(Math.Max(1, (int)(pieces[i].Width * scale)), Math.Max(1, (int)(pieces[i].Height * scale)));
            }

            if (Place(sizes, padding, largestSide) is not var (size, found))
            {
                continue;
            }

            places = found;
            var packed = new Pixels(size.Width, size.Height);
            for (var i = 0; i < pieces.Length; i++)
            {
                if (scale == 1)
                {
                    packed.Copy(pieces[i], new Rectangle(0, 0, pieces[i].Width, pieces[i].Height), found[i].X, found[i].Y);
                }
                else
                {
                    Shrink(pieces[i], packed, found[i]);
                }
            }

            return packed;
        }
    }

    /// <summary>The smallest size, doubled side by side, in which all find room, less the rows that stay empty; null when even the largest is too small.</summary>
    public static (Size Size, Rectangle[] Places)? Place(Size[] sizes, int padding, int largestSide)
    {
        long area = 0;
        var widest = 1;
        foreach (var size in sizes)
        {
            area += (long)(size.Width + padding) * (size.Height + padding);
            widest = Math.Max(widest, size.Width);
        }

        var order = new int[sizes.Length];
        for (var i = 0; i < order.Length; i++)
        {
            order[i] = i;
        }

        // Tall pieces go first. Array.Sort isn't stable, so equal heights fall back on the index,
        // and the same input gives the same layout.
        Array.Sort(order, (a, b) => sizes[b].Height != sizes[a].Height ? sizes[b].Height - sizes[a].Height : a - b);

        var (width, height) = (1, 1);
        while (width <= largestSide && height <= largestSide)
        {
            // The cheap tests spare a call of Fill. Two pieces of 10 x 10 with a padding of 2
            // count as 288 pixels, so 16 x 16 is passed over and 32 x 16 comes next.
            if (width >= widest && (long)width * height >= area && Fill(sizes, order, padding, width, height) is { } places)
            {
                return (new Size(width, Math.Min(height, Whole(places.Select(static place => place.Bottom).DefaultIfEmpty(1).Max() + padding))), places);
            }

            // Width grows first, so a tried size is either square or twice as wide as high.
            if (width <= height)
            {
                width *= 2;
            }
            else
            {
                height *= 2;
            }
        }

        return null;
    }

    /// <summary>The smallest version of a texture is an eighth of it.</summary>
    private static int Whole(int length) => (length + 7) / 8 * 8;

    private static Rectangle[]? Fill(Size[] sizes, int[] order, int padding, int width, int height)
    {
        // How far each column of grains is filled already.
        var filled = new int[(width + Grain - 1) / Grain];
        var places = new Rectangle[sizes.Length];
        foreach (var index in order)
        {
            var size = sizes[index];
            // Capped, so that a piece about as wide as the texture still fits when only its
            // padding would hang over the right edge.
            var span = Math.Min(filled.Length, (size.Width + padding + Grain - 1) / Grain);
            int bestTop = int.MaxValue, best = -1;
            for (var column = 0; column * Grain + size.Width <= width && column + span <= filled.Length; column++)
            {
                var top = 0;
                for (var i = 0; i < span && top < bestTop; i++)
                {
                    top = Math.Max(top, filled[column + i]);
                }

                // Only a strictly higher place wins, so the leftmost of equal ones is kept.
                if (top < bestTop)
                {
                    (bestTop, best) = (top, column);
                }
            }

            // The test of best must come first: without a column, bestTop is still int.MaxValue
            // and the sum would overflow.
            if (best < 0 || bestTop + size.Height > height)
            {
                return null;
            }

            places[index] = new Rectangle(best * Grain, bestTop, size.Width, size.Height);
            // Rounded up to the grain, so the next piece also begins on a full four: 9 rows and a
            // padding of 2 fill 12.
            var below = (bestTop + size.Height + padding + Grain - 1) / Grain * Grain;
            filled.AsSpan(best, span).Fill(below);
        }

        return places;
    }

    /// <summary>
    /// Each target pixel becomes the average of the source pixels it covers, channel by channel.
    /// From 10 to 8 pixels, target 3 averages sources 3 and 4, while target 0 takes source 0 alone.
    /// </summary>
    private static void Shrink(Pixels piece, Pixels target, Rectangle place)
    {
        for (var y = 0; y < place.Height; y++)
        {
            int top = y * piece.Height / place.Height, bottom = Math.Max(top + 1, (y + 1) * piece.Height / place.Height);
            var row = target.Row(place.Y + y)[(place.X * 4)..];
            for (var x = 0; x < place.Width; x++)
            {
                int left = x * piece.Width / place.Width, right = Math.Max(left + 1, (x + 1) * piece.Width / place.Width);
                for (var channel = 0; channel < 4; channel++)
                {
                    var sum = 0;
                    for (var sy = top; sy < bottom; sy++)
                    {
                        for (var sx = left; sx < right; sx++)
                        {
                            sum += piece.Row(sy)[sx * 4 + channel];
                        }
                    }

                    row[x * 4 + channel] = (byte)(sum / ((bottom - top) * (right - left)));
                }
            }
        }
    }
}
