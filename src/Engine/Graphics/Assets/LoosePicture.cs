using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// A picture without a texture of its own. It costs nothing until it is drawn; then it is decoded and put onto a page beside
/// others of its kind. When the page is let go of, the next drawing brings it back.
/// </summary>
/// <param name="pages">Pictures that are drawn together name the same pages.</param>
internal sealed class LoosePicture(string name, string pages, Size size, LateFile file)
{
    /// <summary>Seconds for which a decoded picture waits to be drawn.</summary>
    private const double Patience = 20;

    private static readonly List<LoosePicture> Waiting = [];

    private Task<object?>? ahead;
    private double preparedAt;
    private Texture? page;
    private Point place;

    public Size Size => size;

    /// <summary>Decodes it on a worker, because it will be drawn soon.</summary>
    public void Prepare()
    {
        if (ahead is null && !IsOnPage && Gpu.Current is not null)
        {
            ahead = file.Read();
            preparedAt = FrameClock.Time;
            Waiting.Add(this);
        }
    }

    /// <summary>It can be drawn without a wait.</summary>
    public bool IsReady => IsOnPage || ahead is { IsCompleted: true };

    /// <summary>Forgets decoded pictures that weren't drawn after all.</summary>
    internal static void LetGoUnseen()
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            var picture = Waiting[i];
            if (picture.ahead is { } decoded)
            {
                if (!decoded.IsCompleted || Math.Abs(FrameClock.Time - picture.preparedAt) < Patience)
                {
                    continue;
                }

                picture.ahead = null;
                if (decoded.IsCompletedSuccessfully)
                {
                    ((Pixels)decoded.Result!).Dispose();
                }
            }

            Waiting.RemoveAt(i);
        }
    }

    /// <summary>The page that shows it, and where. Without a graphics driver there are no pages, and nothing is decoded.</summary>
    public Texture Show(out Point place)
    {
        place = this.place;
        if (Gpu.Current is not { } gpu)
        {
            return Texture.White;
        }

        if (IsOnPage)
        {
            return page!;
        }

        page = PutOnPage(gpu);
        place = this.place;
        return page;
    }

    public bool IsOnPage => page is { IsDestroyed: false } && page.IsOn(Gpu.Current);

    private Texture PutOnPage(Gpu gpu)
    {
        var decoding = ahead ?? file.Read();
        ahead = null;
        try
        {
            using var pixels = (Pixels)decoding.GetAwaiter().GetResult()!;
            return PicturePages.Add(gpu, pages, pixels, out place);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or ObjectDisposedException)
        {
            Log.Error($"The picture '{name}' can't be read: {e.Message}");
            using var nothing = new Pixels(size.Width, size.Height);
            return PicturePages.Add(gpu, pages, nothing, out place);
        }
    }
}
