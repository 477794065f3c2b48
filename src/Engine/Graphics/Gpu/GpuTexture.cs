using System.Drawing;

namespace Marrowby.Engine;

/// <summary>A texture in the driver's memory. Collected ones are freed by the main thread at its next drawing.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>Half, quarter and eighth size; smaller than that nothing is ever drawn, and neighbours in an atlas would mix.</summary>
    private const int SmallerVersions = 3;

    public readonly Gpu Owner;
    public readonly uint Id;
    public readonly int Width, Height;
    private readonly long pressure;
    private readonly int smallerVersions;
    private bool isFreed;

    /// <summary>For drawing into.</summary>
    public GpuTexture(Gpu owner, int width, int height) : this(owner, (width, height), 4)
    {
        SetUp(0);
        MakeRoom(0, width, height);
    }

    /// <summary>Clear, to be written to piece by piece.</summary>
    public GpuTexture(Gpu owner, int width, int height, int smallerVersions) : this(owner, (width, height), 4)
    {
        this.smallerVersions = smallerVersions;
        SetUp(smallerVersions);
        for (var i = 0; i <= smallerVersions; i++)
        {
            MakeRoom(i, width >> i, height >> i);
        }
    }

    public GpuTexture(Gpu owner, Pixels pixels, Pixels[] smaller) : this(owner, (pixels.Width, pixels.Height), pixels.Depth)
    {
        // Told first how many versions there will be, the driver makes room once; otherwise it makes room for all that could
        // be, and copies everything when it learns better.
        SetUp(smaller.Length);
        Upload(0, pixels);
        for (var i = 0; i < smaller.Length; i++)
        {
            Upload(i + 1, smaller[i]);
        }

        if (pixels.Depth > 1)
        {
            return;
        }

        Gl.TexParameteri(Gl.Texture2D, Gl.SwizzleG, Gl.Red);
        Gl.TexParameteri(Gl.Texture2D, Gl.SwizzleB, Gl.Red);
        Gl.TexParameteri(Gl.Texture2D, Gl.SwizzleA, Gl.Red);
    }

    private GpuTexture(Gpu owner, (int Width, int Height) size, int depth)
    {
        var (width, height) = size;
        (Owner, Width, Height) = (owner, width, height);
        uint id;
        Gl.GenTextures(1, &id);
        Id = id;
        pressure = (long)width * height * depth;
        GC.AddMemoryPressure(pressure);
        DrawReport.AddTexture(pressure);
        owner.BindTexture(0, this);
    }

    private void SetUp(int levels)
    {
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.MaxLevel, levels);
        if (levels == 0)
        {
            Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.Linear);
            return;
        }
        // Smaller versions come in late, because everything else looks soft. A processor that draws by itself looks at
        // one version only, which takes a third less time; a graphics card blends two, so nothing jumps while zooming.
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Owner.IsSoftware ? Gl.LinearMipmapNearest : Gl.LinearMipmapLinear);
        Gl.TexParameterf(Gl.Texture2D, Gl.LodBias, Owner.IsSoftware ? -0.8f : -0.5f);
    }

    public static Pixels[] Shrink(Pixels pixels)
    {
        if (pixels.Depth != 4)
        {
            return [];
        }

        var levels = new List<Pixels>(SmallerVersions);
        for (var last = pixels; levels.Count < SmallerVersions && Math.Min(last.Width, last.Height) > 1;)
        {
            levels.Add(last = last.Halve());
        }

        return [.. levels];
    }

    public void Update(Pixels pixels, Rectangle area, bool mipmaps)
    {
        Owner.BindTexture(0, this);
        area.Intersect(new Rectangle(0, 0, Width, Height));
        if (area.IsEmpty)
        {
            return;
        }

        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        Gl.PixelStorei(Gl.UnpackRowLength, pixels.Width);
        Gl.TexSubImage2D(Gl.Texture2D, 0, area.X, area.Y, area.Width, area.Height, Layout(pixels), Gl.UnsignedByte,
            pixels.Memory + (long)area.Y * pixels.Stride + area.X * pixels.Depth);
        Gl.PixelStorei(Gl.UnpackRowLength, 0);
        if (!mipmaps)
        {
            return;
        }

        var smaller = Shrink(pixels);
        for (var i = 0; i < smaller.Length; i++)
        {
            Upload(i + 1, smaller[i]);
            smaller[i].Dispose();
        }
    }

    /// <summary>Writes a picture with its smaller versions. Place and size must be whole in the smallest one, too.</summary>
    public void Write(Pixels pixels, Point place)
    {
        Owner.BindTexture(0, this);
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        var last = pixels;
        for (var i = 0; i <= smallerVersions; i++)
        {
            var level = i == 0 ? pixels : last.Halve();
            Gl.TexSubImage2D(Gl.Texture2D, i, place.X >> i, place.Y >> i, level.Width, level.Height, Layout(level), Gl.UnsignedByte, level.Memory);
            if (last != pixels)
            {
                last.Dispose();
            }

            last = level;
        }

        if (last != pixels)
        {
            last.Dispose();
        }
    }

    private void Upload(int level, Pixels pixels)
    {
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        if (pixels.Depth == 1)
        {
            Gl.TexImage2D(Gl.Texture2D, level, Gl.R8, pixels.Width, pixels.Height, 0, Gl.Red, Gl.UnsignedByte, pixels.Memory);
            return;
        }

        MakeRoom(level, pixels.Width, pixels.Height);
        Gl.TexSubImage2D(Gl.Texture2D, level, 0, 0, pixels.Width, pixels.Height, Gl.Rgba, Gl.UnsignedByte, pixels.Memory);
    }

    private void MakeRoom(int level, int width, int height)
    {
        if (Owner.PrefersBlueFirst)
        {
            Gl.TexImage2D(Gl.Texture2D, level, Gl.Rgba, width, height, 0, Gl.Bgra, Gl.UnsignedByteReversed, null);
        }
        else
        {
            Gl.TexImage2D(Gl.Texture2D, level, Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        }
    }

    private static int Layout(Pixels pixels) => pixels.Depth == 1 ? Gl.Red : Gl.Rgba;

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    ~GpuTexture() => Free();

    private void Free()
    {
        if (isFreed)
        {
            return;
        }

        isFreed = true;
        GC.RemoveMemoryPressure(pressure);
        DrawReport.AddTexture(-pressure);
        Owner.FreeLater(Id);
    }
}
