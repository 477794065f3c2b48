namespace Marrowby.Engine;

/// <content>
/// Pictures from files. Their pixels are in memory only while the picture is read or seen: a file takes a tenth of them.
/// </content>
public sealed partial class Texture
{
    /// <summary>Seconds after which pixels are packed up that nobody reads, and pictures that nobody sees.</summary>
    private const double Memory = 5, Patience = 20;

    /// <summary>Smaller pictures stay as they are.</summary>
    private const int Worthwhile = 256 << 10;

    private static readonly List<WeakReference<Texture>> FromFiles = [];

    /// <summary>Where the pixels can be had again; null once they were changed.</summary>
    private byte[]? file;

    /// <summary>The pixels with their smaller versions, unpacked on a worker because they will be seen soon.</summary>
    private Task<(Pixels Pixels, Pixels[] Smaller)>? ahead;
    private double lastWanted;
    private int readers;

    /// <summary>A readable picture, which is unpacked when it is wanted.</summary>
    private Texture(string name, byte[] file)
    {
        Name = name;
        (Width, Height) = PictureCodec.SizeOf(file, out var isOpaque);
        Format = isOpaque ? TextureFormat.Rgb24 : TextureFormat.Rgba32;
        IsReadable = true;
        KeepFile(file);
    }

    /// <summary>
    /// Decodes PNG or JPEG; any thread may do it. Throws <see cref="InvalidDataException"/> when the file is damaged; a readable
    /// picture may do so only when its pixels are first read. The texture keeps the file, which nobody may change.
    /// </summary>
    public static Texture Decode(string name, byte[] file, bool readable = false, bool mipmaps = true)
    {
        if (readable)
        {
            return new Texture(name, file) { HasMipmaps = mipmaps };
        }

        var pixels = PictureCodec.Decode(file, out var isOpaque);
        var texture = new Texture(name, pixels, isOpaque ? TextureFormat.Rgb24 : TextureFormat.Rgba32) { HasMipmaps = mipmaps };
        if (mipmaps)
        {
            texture.smaller = GpuTexture.Shrink(pixels);
        }

        if (pixels.Length >= Worthwhile)
        {
            texture.KeepFile(file);
        }

        return texture;
    }

    /// <summary>
    /// Much of the picture is going to be read: its pixels stay unpacked until <see cref="EndReading"/>. Any thread may call it.
    /// </summary>
    public void BeginReading()
    {
        using var beginning = pixelsInUse.EnterScope();
        readers++;
    }

    /// <summary>Packs up the pixels of a picture from a file, unless another reader isn't done yet.</summary>
    public void EndReading()
    {
        using var ending = pixelsInUse.EnterScope();
        if (--readers == 0 && file is not null)
        {
            DropPixels();
        }
    }

    /// <summary>It will be seen soon: unpacks it on a worker if it was packed up.</summary>
    internal void Prepare()
    {
        if (gpu is not null || pixels is not null || ahead is not null || file is not { } packed || Gpu.Current is null)
        {
            return;
        }

        lastWanted = FrameClock.Time;
        ahead = Task.Run(() =>
        {
            var pixels = PictureCodec.Decode(packed, out _);
            return (pixels, HasMipmaps ? GpuTexture.Shrink(pixels) : []);
        });
    }

    /// <summary>Nothing needs to be unpacked before it is drawn.</summary>
    internal bool IsReady => gpu is not null || pixels is not null || file is null || ahead is { IsCompleted: true };

    /// <summary>Packs up what wasn't read or seen for a while. Main thread only.</summary>
    internal static void PackUnused()
    {
        lock (FromFiles)
        {
            for (var i = FromFiles.Count - 1; i >= 0; i--)
            {
                if (!FromFiles[i].TryGetTarget(out var texture) || texture.file is null)
                {
                    FromFiles.RemoveAt(i);
                }
                else if (texture.IsReadable)
                {
                    texture.PackUnread();
                }
                else
                {
                    texture.PackUnseen();
                }
            }
        }
    }

    private void PackUnread()
    {
        if (pixels is not null && readers == 0 && Math.Abs(FrameClock.Time - lastWanted) > Memory)
        {
            DropPixels();
        }
    }

    private void PackUnseen()
    {
        if (Math.Abs(FrameClock.Time - Math.Max(LastDrawn, lastWanted)) < Patience)
        {
            return;
        }

        DropPixels();
        gpu?.Dispose();
        gpu = null;
        if (ahead is { IsCompletedSuccessfully: true, Result: var (unpacked, versions) })
        {
            unpacked.Dispose();
            Array.ForEach(versions, static version => version.Dispose());
        }

        ahead = null;
    }

    private void KeepFile(byte[] file)
    {
        (this.file, lastWanted) = (file, FrameClock.Time);
        lock (FromFiles)
        {
            FromFiles.Add(new(this));
        }
    }

    private void Unpack()
    {
        lastWanted = FrameClock.Time;
        if (pixels is not null || this.file is not { } file)
        {
            return;
        }

        if (ahead is null)
        {
            Take(PictureCodec.Decode(file, out _));
        }
        else
        {
            var (unpacked, versions) = ahead.GetAwaiter().GetResult();
            ahead = null;
            Take(unpacked);
            smaller = versions;
        }

        this.file = file;
    }
}
