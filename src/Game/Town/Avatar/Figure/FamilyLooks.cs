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
    private const string babies = "Figures/Baby";

    /// <summary>The pixels of a part can only be read when its texture was told so before it was loaded.</summary>
    static FamilyLooks() => ReadableTextures.Rule = static name =>
        name.StartsWith("f_", StringComparison.Ordinal) || name.StartsWith("m_", StringComparison.Ordinal) || name.StartsWith(babies, StringComparison.Ordinal);

    /// <summary>So many people are put together at a time, because each takes megabytes until it is done.</summary>
    private static readonly SemaphoreSlim room = new(2);

    /// <summary>
    /// Loads, dyes and packs the parts. All but the loading is a worker's business; the parts are let go afterwards. A part that
    /// doesn't exist is left out.
    /// </summary>
    /// <param name="isBaby">Babies are made of other parts.</param>
    /// <param name="onPacked">Gets a PNG of the packed texture on the worker, if it wants one.</param>
    public static Promise<PackedParts> Compose(AvatarModel avatar, FigurePrint print, bool isBaby, Action<byte[], PackedParts>? onPacked)
    {
        var (parts, name, skin) = (PartsOf(avatar, isBaby), avatar.name ?? "", SkinOf(avatar));
        var (held, deferred) = (new CompositeDisposable(), new Deferred<PackedParts>());
        Promises.AllDone(parts.ConvertAll(part => AssetPool.Load<BindAsset>(part.Path + print.Ending(), held))).Done(assets => Background.RunAsync(
            async () =>
            {
                await room.WaitAsync();
                try
                {
                    var packed = Pack(parts, assets, skin, name, print.LargestSide());
                    Finish(packed, print, onPacked);
                    return packed;
                }
                finally
                {
                    room.Release();
                }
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
            }).Disposed(() =>
            {
                held.Dispose();
                deferred.Dispose();
            });
        return deferred;
    }

    private static PackedParts Pack(List<Part> parts, IReadOnlyList<BindAsset?> assets, Dye skin, string name, int largestSide)
    {
        var pictures = new SortedDictionary<string, DyedPicture>(StringComparer.Ordinal);
        for (var i = 0; i < parts.Count; i++)
        {
            Collect(assets[i], parts[i], pictures, skin);
        }

        Headgear.Fit(pictures);
        var packer = new PartsPacker();
        var sources = pictures.Values.SelectMany(static picture => picture.Sources).ToHashSet();
        foreach (var source in sources)
        {
            source.BeginReading();
        }

        try
        {
            foreach (var (key, picture) in pictures)
            {
                packer.Add(key, picture);
            }
        }
        finally
        {
            foreach (var source in sources)
            {
                source.EndReading();
            }
        }

        return packer.Pack(name, largestSide);
    }

    /// <summary>Those who walk about are met again, so their pictures can be packed up meanwhile.</summary>
    private static void Finish(PackedParts packed, FigurePrint print, Action<byte[], PackedParts>? onPacked)
    {
        var picture = print == FigurePrint.Field || onPacked is not null ? packed.Texture.EncodePng() : null;
        if (picture is not null)
        {
            onPacked?.Invoke(picture, packed);
        }

        packed.Texture.Seal(picture);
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
            var hair = at.BabyHairName();
            foreach (var name in (ReadOnlySpan<string>)[hair, hair.Replace("_0_hair", "_1_hair"), at.BabyMouthName(), at.BabyFrontCostumeName(), at.BabyBackCostumeName()])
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

    private static void Collect(BindAsset? asset, Part part, SortedDictionary<string, DyedPicture> pictures, Dye dye)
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
                pictures[key] = picture = new DyedPicture(sprite, dye);
            }

            if (dot < 0)
            {
                picture.Add(Channel.Own, sprite);
            }
            else if (Enum.TryParse<Channel>(name[(dot + 1)..], out var channel) && dye.Knows(channel))
            {
                picture.Add(channel, sprite);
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

    /// <param name="Side">Only pictures of this side are taken; those without sides always are.</param>
    /// <param name="Name">Only this one is taken.</param>
    private sealed record Part(string Path, string? Side = null, string? Name = null);
}
