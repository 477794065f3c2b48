using System.Drawing;

namespace Marrowby.Engine;

public enum TextureFormat
{
    /// <summary>Colours without alpha: every pixel is solid.</summary>
    Rgb24,
    Rgba32,
    /// <summary>Coverage only, drawn in the colour of the widget or renderer that uses it. Letters are made of it.</summary>
    Mask8,
}

/// <summary>
/// A picture that can be drawn. Its pixels wait in memory until it is first drawn; afterwards they are kept only if the
/// texture is to stay readable. Colours are multiplied by alpha throughout. Graphics memory is freed when the texture is
/// destroyed, or after the last reference to it is gone.
/// </summary>
public sealed partial class Texture : EngineObject
{
    private static int lastSerial;

    /// <summary>Tells it from all others in the signatures of materials.</summary>
    internal readonly int Serial = Interlocked.Increment(ref lastSerial);

    private readonly Lock pixelsInUse = new();
    private Pixels? pixels;
    private Rectangle changed;
    private GpuTexture? gpu;

    /// <summary>A clear picture that stays readable and writable.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba32, string name = "")
    {
        if (width < 1 || height < 1)
        {
            throw new ArgumentOutOfRangeException(nameof(width), $"A texture can't be {width} x {height}.");
        }

        Name = name;
        Format = format;
        IsReadable = true;
        Take(new Pixels(width, height, format is TextureFormat.Mask8 ? 1 : 4));
        if (format is TextureFormat.Rgb24)
        {
            Fill(Color.Black);
        }
    }

    /// <summary>The face of a picture that cameras draw into.</summary>
    internal Texture(string name, int width, int height)
    {
        (Name, Width, Height, Format) = (name, width, height, TextureFormat.Rgba32);
    }

    /// <summary>A page for pictures that come one by one. It lives in the driver's memory only.</summary>
    internal Texture(Gpu gpu, string name, Size size, int smallerVersions) : this(name, size.Width, size.Height)
    {
        this.gpu = new GpuTexture(gpu, size.Width, size.Height, smallerVersions);
        LastDrawn = FrameClock.Time;
    }

    private Texture(string name, Pixels pixels, TextureFormat format)
    {
        Name = name;
        Format = format;
        Take(pixels);
    }

    /// <summary>One white pixel, for shapes in plain colours.</summary>
    public static Texture White { get; } = MakeWhite();

    public int Width { get; private set; }
    public int Height { get; private set; }
    public TextureFormat Format { get; private set; }

    /// <summary>Whether the pixels are kept for reading after the texture has been drawn.</summary>
    public bool IsReadable { get; private set; }

    /// <summary>Smaller versions are kept too, so that the picture stays clean when it is drawn small. Set before the first drawing.</summary>
    public bool HasMipmaps { get; init; }

    /// <summary>Smaller versions made on the worker that decoded the picture.</summary>
    private Pixels[]? smaller;

    /// <summary>Decodes PNG or JPEG into this texture, which takes the picture's size. False, and nothing changes, when the file is damaged.</summary>
    public bool Load(ReadOnlySpan<byte> file)
    {
        DemandReadable();
        try
        {
            var pixels = PictureCodec.Decode(file, out _);
            Take(pixels);
            return true;
        }
        catch (InvalidDataException e)
        {
            Log.Warning(e.Message, this);
            return false;
        }
    }

    /// <summary>The pixels of a rectangle, from its upper left corner: red, green, blue, alpha; colours multiplied by alpha.</summary>
    public byte[] GetPixels(Rectangle area)
    {
        var bytes = new byte[area.Width * area.Height * DemandReadable().Depth];
        GetPixels(area, bytes);
        return bytes;
    }

    /// <summary>
    /// Copies the pixels of a rectangle into the caller's memory, from its upper left corner; colours multiplied by alpha.
    /// </summary>
    public void GetPixels(Rectangle area, Span<byte> bytes)
    {
        // Workers read while the main thread may destroy the texture.
        using var reading = pixelsInUse.EnterScope();
        var pixels = DemandReadable();
        DemandInside(area);
        var stride = area.Width * pixels.Depth;
        for (var y = 0; y < area.Height; y++)
        {
            pixels.Row(area.Y + y).Slice(area.X * pixels.Depth, stride).CopyTo(bytes[(y * stride)..]);
        }
    }

    /// <summary>Writes a rectangle in the same order as <see cref="GetPixels"/> gives it. It shows at the next drawing.</summary>
    public void SetPixels(Rectangle area, ReadOnlySpan<byte> bytes)
    {
        var pixels = DemandReadable();
        DemandInside(area);
        var stride = area.Width * pixels.Depth;
        for (var y = 0; y < area.Height; y++)
        {
            var row = pixels.Row(area.Y + y).Slice(area.X * pixels.Depth, stride);
            bytes.Slice(y * stride, stride).CopyTo(row);
            if (Format is TextureFormat.Rgb24)
            {
                for (var i = 3; i < row.Length; i += 4)
                {
                    row[i] = 255;
                }
            }
        }

        MarkChanged(area);
    }

    /// <summary>Copies a rectangle of another readable texture to a place in this one.</summary>
    public void Copy(Texture from, Rectangle area, int x, int y)
    {
        DemandReadable().Copy(from.DemandReadable(), area, x, y);
        MarkChanged(new Rectangle(x, y, area.Width, area.Height));
    }

    public Color GetPixel(int x, int y)
    {
        var pixel = GetPixels(new Rectangle(x, y, 1, 1));
        if (pixel.Length == 1)
        {
            return new Color(1, 1, 1, pixel[0] / 255f);
        }

        return pixel[3] == 0 ? Color.Clear : new Color((float)pixel[0] / pixel[3], (float)pixel[1] / pixel[3], (float)pixel[2] / pixel[3], pixel[3] / 255f);
    }

    public void Fill(Color color)
    {
        var pixels = DemandReadable();
        if (pixels.Depth == 1)
        {
            pixels.All.Fill((byte)(color.A * 255));
        }
        else
        {
            System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.All).Fill(new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A).Packed);
        }

        MarkChanged(new Rectangle(0, 0, Width, Height));
    }

    /// <summary>
    /// Marks the picture as finished: makes its smaller versions, and gives up the pixels after the first drawing. A worker
    /// may call it as long as no other thread knows the texture.
    /// </summary>
    /// <param name="file">The picture as a PNG, from which it comes back after it wasn't seen for long.</param>
    public void Seal(byte[]? file = null)
    {
        if (HasMipmaps)
        {
            smaller = GpuTexture.Shrink(DemandReadable());
        }

        IsReadable = false;
        if (file is not null)
        {
            KeepFile(file);
        }
    }

    /// <summary>
    /// Encodes the texture as a PNG file. Any thread may call it as long as no other one writes to the texture meanwhile.
    /// </summary>
    public byte[] EncodePng() => PictureCodec.EncodePng(DemandReadable(), Format is TextureFormat.Rgb24);

    /// <summary>
    /// Packs readable textures into this one, which grows or shrinks to what they need. Gives the place of each as a share
    /// of the whole, in their order. What can't fit into the largest size is made smaller, all pieces alike.
    /// </summary>
    public RectangleF[] Pack(IReadOnlyList<Texture> pieces, int padding = 1, int largestSide = 2048)
    {
        DemandReadable();
        var sources = new Pixels[pieces.Count];
        for (var i = 0; i < sources.Length; i++)
        {
            sources[i] = pieces[i].DemandReadable();
        }

        var packed = TexturePacker.Pack(sources, padding, largestSide, out var places);
        Take(packed);
        var shares = new RectangleF[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            shares[i] = new RectangleF((float)places[i].X / Width, (float)places[i].Y / Height, (float)places[i].Width / Width, (float)places[i].Height / Height);
        }

        return shares;
    }

    /// <summary>
    /// Declares that the pixels won't be read or written any more, so that they are freed as soon as the texture has been
    /// drawn.
    /// </summary>
    public void Finish() => IsReadable = false;

    /// <summary>Frees all memory at once. Sprites that show the texture become empty.</summary>
    public void Destroy()
    {
        if (IsDestroyed || this == White)
        {
            return;
        }

        MarkDestroyed();
        file = null;
        DropPixels();
        gpu?.Dispose();
        gpu = null;
    }

    /// <summary>Hands the pixels to the graphics driver now, so that the first drawing doesn't have to. On other threads nothing happens.</summary>
    internal void Upload()
    {
        if (MainThread.IsCurrent)
        {
            OnGpu(Gpu.Current);
        }
    }

    internal void Show(GpuTexture picture) => gpu = picture;

    /// <summary>When it was last seen, by the frame clock.</summary>
    internal double LastDrawn { get; private set; }

    /// <summary>Rises whenever it shows something else in a place that could be seen before.</summary>
    private int version;

    /// <summary>The texture is in the window's picture. Gives a number that changes with what it shows.</summary>
    internal int See()
    {
        LastDrawn = FrameClock.Time;
        return IsDestroyed ? 0 : Serial * 397 ^ version;
    }

    /// <summary>A camera has drawn into it.</summary>
    internal void MarkDrawnInto() => version++;

    /// <summary>Whether that driver holds it.</summary>
    internal bool IsOn(Gpu? gpu) => this.gpu is not null && this.gpu.Owner == gpu;

    /// <summary>Puts a picture onto a page.</summary>
    internal void Write(Pixels pixels, Point place) => gpu!.Write(pixels, place);

    /// <summary>The driver's texture, brought up to date; null when there is nothing to draw.</summary>
    internal GpuTexture? OnGpu(Gpu? gpu)
    {
        if (gpu is null || IsDestroyed)
        {
            return null;
        }

        LastDrawn = FrameClock.Time;
        if (this.gpu is not null && this.gpu.Owner != gpu)
        {
            this.gpu = null;
        }

        if (this.gpu is null)
        {
            Unpack();
        }

        if (pixels is null || this.gpu is not null && changed.IsEmpty)
        {
            return this.gpu;
        }

        if (this.gpu is null || this.gpu.Width != Width || this.gpu.Height != Height)
        {
            this.gpu?.Dispose();
            this.gpu = new GpuTexture(gpu, pixels, HasMipmaps ? smaller ??= GpuTexture.Shrink(pixels) : []);
        }
        else
        {
            this.gpu.Update(pixels, changed, HasMipmaps);
        }

        changed = default;
        DropSmaller();
        if (!IsReadable)
        {
            DropPixels();
        }

        return this.gpu;
    }

    internal Pixels DemandReadable()
    {
        DemandAlive();
        Unpack();
        return IsReadable && pixels is not null ? pixels : throw new InvalidOperationException($"The texture '{Name}' isn't readable.");
    }

    internal void MarkChanged(Rectangle area)
    {
        MarkAdded(area);
        version++;
    }

    /// <summary>Notes that an area was written which nothing on the screen shows yet.</summary>
    internal void MarkAdded(Rectangle area)
    {
        changed = changed.IsEmpty ? area : Rectangle.Union(changed, area);
        file = null;
    }

    internal void Take(Pixels pixels)
    {
        DropPixels();
        file = null;
        this.pixels = pixels;
        (Width, Height) = (pixels.Width, pixels.Height);
        changed = new Rectangle(0, 0, Width, Height);
        version++;
    }

    private void DropPixels()
    {
        using var dropping = pixelsInUse.EnterScope();
        pixels?.Dispose();
        pixels = null;
        DropSmaller();
    }

    private void DropSmaller()
    {
        foreach (var level in smaller ?? [])
        {
            level.Dispose();
        }

        smaller = null;
    }

    private void DemandInside(Rectangle area)
    {
        if (!new Rectangle(0, 0, Width, Height).Contains(area))
        {
            throw new ArgumentOutOfRangeException(nameof(area), $"{area} lies outside '{Name}' ({Width} x {Height}).");
        }
    }

    private static Texture MakeWhite()
    {
        var white = new Texture(1, 1, TextureFormat.Rgba32, "White");
        white.Fill(Color.White);
        return white;
    }
}
