using System.Buffers;
using System.Drawing;
using Marrowby.Engine;
using Marrowby.Figures;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// Puts the looks of a person together from the bundles of the person's traits and costume: dyes what takes the colour of
/// another trait, and packs everything into one texture, so that the figure is drawn at one go.
/// </summary>
public static class FamilyLooks
{
    /// <summary>The small print of all parts, for those who walk about.</summary>
    public const string FieldPrint = "_field";

    private const string babies = "Figures/Baby";

    /// <summary>The pixels of a part can only be read when its texture was told so before it was loaded.</summary>
    static FamilyLooks() => ReadableTextures.Rule = static name =>
        name.StartsWith("f_", StringComparison.Ordinal) || name.StartsWith("m_", StringComparison.Ordinal) || name.StartsWith(babies, StringComparison.Ordinal);

    /// <summary>
    /// Loads, dyes and packs the parts. All but the loading is a worker's business; the parts are let go afterwards. A part that
    /// doesn't exist is left out.
    /// </summary>
    /// <param name="print">Of the parts: the small one, or "" for large figures in screens.</param>
    /// <param name="isBaby">Babies are made of other parts.</param>
    /// <param name="onPacked">Gets a PNG of the packed texture on the worker, if it wants one.</param>
    public static Promise<PackedParts> Compose(AvatarModel avatar, string print, bool isBaby, Action<byte[], PackedParts>? onPacked)
    {
        var (parts, name, skin) = (PartsOf(avatar, isBaby), avatar.name ?? "", SkinOf(avatar));
        var (held, deferred) = (new CompositeDisposable(), new Deferred<PackedParts>());
        Promises.AllDone(parts.ConvertAll(part => AssetPool.Load<BindAsset>(part.Path + print, held))).Done(assets => Background.Run(
            () =>
            {
                var pictures = new SortedDictionary<string, Picture>(StringComparer.Ordinal);
                for (var i = 0; i < parts.Count; i++)
                {
                    Collect(assets[i], parts[i], pictures, skin);
                }

                var packed = Pack(pictures, name);
                onPacked?.Invoke(packed.Texture.EncodePng(), packed);
                packed.Texture.Seal();
                return packed;
            },
            packed =>
            {
                held.Dispose();
                deferred.Resolve(packed);
            },
            e =>
            {
                held.Dispose();
                deferred.Reject(e);
            })).Fail(e =>
            {
                held.Dispose();
                deferred.Reject(e);
            });
        return deferred;
    }

    private static List<Part> PartsOf(AvatarModel avatar, bool isBaby)
    {
        var at = avatar.resource;
        List<Part> parts =
        [
            new(at.BaseAssetPath()), new(at.HeadAssetPath()),
            new(at.EyeLAssetPath(), "L"), new(at.EyeRAssetPath(), "R"), new(at.EyebrowAssetPath()),
        ];
        if (isBaby)
        {
            foreach (var name in (ReadOnlySpan<string>)[at.BabyHairName(), at.BabyMouthName(), at.BabyFrontCostumeName(), at.BabyBackCostumeName()])
            {
                parts.Add(new(babies, Name: name));
            }

            return parts;
        }

        parts.AddRange([new(at.FrontHairAssetPath(), "F"), new(at.BackHairAssetPath(), "B"), new(at.MouthAssetPath())]);
        if (avatar.IsMale)
        {
            parts.Add(new(at.BeardAssetPath()));
        }

        parts.Add(new(at.CostumeAssetPath()));
        return parts;
    }

    private static Dye SkinOf(AvatarModel avatar)
    {
        var color = avatar.traits.FindByMstAvatarTraitCategory(MstAvatarTrait.Categories.Face, AvatarModel.Traits.Option.None)!.MstAvatarTraitColor;
        var hair = avatar.traits.FindByMstAvatarTraitCategory(MstAvatarTrait.Categories.FrontHair, AvatarModel.Traits.Option.None)!.MstAvatarTraitColor;
        return new Dye(new Dictionary<Channel, Ramp> { [Channel.FaceColor] = RampOf(color), [Channel.HairColor] = RampOf(hair) });
    }

    private static Ramp RampOf(MstAvatarTraitColor color) => Ramp.From(new Rgb((byte)color.Red, (byte)color.Green, (byte)color.Blue));

    private static void Collect(BindAsset? asset, Part part, SortedDictionary<string, Picture> pictures, Dye dye)
    {
        foreach (var one in asset?.objects ?? [])
        {
            if (one is not Sprite sprite)
            {
                continue;
            }

            var name = sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..];
            var dot = name.IndexOf('.');
            var plain = dot < 0 ? name : name[..dot];
            if ((part.Name is not null && plain != part.Name) || (part.Side is not null && SideOf(plain) is { } side && side != part.Side))
            {
                continue;
            }

            var key = KeyOf(plain);
            if (!pictures.TryGetValue(key, out var picture))
            {
                pictures[key] = picture = new Picture(sprite);
            }

            if (dot < 0)
            {
                picture.Add(Channel.Own, sprite, dye);
            }
            else if (Enum.TryParse<Channel>(name[(dot + 1)..], out var channel) && dye.Knows(channel))
            {
                picture.Add(channel, sprite, dye);
            }
        }
    }

    /// <summary>The side that a picture belongs to; none for what has no sides.</summary>
    private static string? SideOf(string name) =>
        name.Split('_') is { Length: > 6 } field && field[6] is "L" or "R" or "F" or "B" ? name.Split('_')[6] : null;

    /// <summary>m_hair_003_02_0_hair_F is drawn in the slot m_0_hair_000_00_F, whatever the shape and the colour.</summary>
    internal static string KeyOf(string name)
    {
        var field = name.Split('_');
        var (view, word, rest) = (field[4], field[5], string.Concat(field.Skip(6).Select(static f => "_" + f)));
        return word.StartsWith("anime", StringComparison.Ordinal)
            ? $"m_{view}_anime_{word[5..]}{rest}"
            : PartKey.Of(word, view == "0" ? View.Front : View.Back) + rest;
    }

    private static PackedParts Pack(SortedDictionary<string, Picture> pictures, string name)
    {
        var pieces = pictures.Values.Select(static picture => picture.ToTexture()).ToList();
        var atlas = new Texture(1, 1, name: name) { HasMipmaps = true };
        var table = new Dictionary<string, PackedParts.Rect>();
        if (pieces.Count == 0)
        {
            return new PackedParts(atlas, table);
        }

        var places = atlas.Pack(pieces, padding: 2);
        var i = 0;
        foreach (var (key, picture) in pictures)
        {
            var (place, piece) = (places[i], pieces[i++]);
            var (width, height) = (place.Width * atlas.Width, place.Height * atlas.Height);

            // Wings that move have so many pictures that all are made smaller; they are still as large as they were on the figure.
            var scale = Math.Max(width, height) / Math.Max(piece.Width, piece.Height);
            table[key] = new PackedParts.Rect(place.X * atlas.Width, place.Y * atlas.Height, width, height, picture.PixelsPerUnit * scale);
            piece.Destroy();
        }

        return new PackedParts(atlas, table);
    }

    /// <param name="Side">Only pictures of this side are taken; those without sides always are.</param>
    /// <param name="Name">Only this one is taken.</param>
    private sealed record Part(string Path, string? Side = null, string? Name = null);

    /// <summary>A picture to which plates are added. Its large arrays are borrowed: hundreds are needed for each person.</summary>
    private sealed class Picture
    {
        /// <summary>The shared pool would keep megabytes for minutes after the last person.</summary>
        private static readonly Passing<ArrayPool<float>> Sums = new(static () => ArrayPool<float>.Create());

        private readonly ArrayPool<float> pool = Sums.Value;
        private readonly Sprite first;
        private readonly int width, height;
        private readonly float[] sum;

        public Picture(Sprite first)
        {
            this.first = first;
            (width, height) = ((int)first.Area.Width, (int)first.Area.Height);
            sum = pool.Rent(Length);
            sum.AsSpan(0, Length).Clear();
        }

        public float PixelsPerUnit => first.PixelsPerUnit;

        private int Length => width * height * 4;

        public void Add(Channel channel, Sprite sprite, Dye dye)
        {
            var area = Rectangle.Round(sprite.Area);
            if (area.Width * area.Height * 4 != Length)
            {
                return;
            }

            var pixels = ArrayPool<byte>.Shared.Rent(Length);
            sprite.Texture.GetPixels(area, pixels);
            dye.Add(channel, pixels.AsSpan(0, Length), sum);
            ArrayPool<byte>.Shared.Return(pixels);
        }

        /// <summary>Ends the picture.</summary>
        public Texture ToTexture()
        {
            var texture = new Texture(width, height);
            var pixels = ArrayPool<byte>.Shared.Rent(Length);
            for (var i = 0; i < Length; i++)
            {
                pixels[i] = (byte)Math.Clamp(sum[i] + 0.5f, 0, 255);
            }

            texture.SetPixels(new Rectangle(0, 0, width, height), pixels.AsSpan(0, Length));
            ArrayPool<byte>.Shared.Return(pixels);
            pool.Return(sum);
            return texture;
        }
    }
}
