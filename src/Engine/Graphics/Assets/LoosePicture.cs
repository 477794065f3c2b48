using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// A picture without a texture of its own. It costs nothing until it is drawn; then it is decoded and put onto a page beside
/// others of its kind. When the page is let go of, the next drawing brings it back.
/// </summary>
/// <param name="pages">Pictures that are drawn together name the same pages.</param>
internal sealed class LoosePicture(string name, string pages, Size size, LateFile file)
{
    private Task<object?>? ahead;
    private Texture? page;
    private Point place;

    public Size Size => size;

    /// <summary>Decodes it on a worker, because it will be drawn soon.</summary>
    public void Prepare()
    {
        if (ahead is null && !IsOnPage && Gpu.Current is not null)
        {
            ahead = file.Read();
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

    private bool IsOnPage => page is { IsDestroyed: false } && page.IsOn(Gpu.Current);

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
