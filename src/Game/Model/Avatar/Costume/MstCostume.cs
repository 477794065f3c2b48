using System.Globalization;
using Marrowby;

namespace Model;

/// <summary>A design of clothes.</summary>
public sealed class MstCostume : IIdentifiedModel
{
    private const string thumbnails = "Thumbnail/Costume";
    private readonly Data.MstCostume data;
    private MstItem? costumePattern;

    /// <summary>Throws when the costume is made in a colour that the list lacks.</summary>
    public MstCostume(Data.MstCostume data, MstTable<MstCostumeColor> colors)
    {
        this.data = data;
        Colors = data.colors.ToModels(colors.FetchById);
    }

    public int Id => data.id;

    public AvatarModel.Gender Gender => data.gender;

    /// <summary>Shown as the dress code.</summary>
    public int Rarity => data.rarity;

    public string Name => data.name;

    public List<MstCostumeColor> Colors { get; set; }

    public int Crystal => data.crystal;

    public string ResourcePath => data.imagePath;

    /// <summary>The number in file names.</summary>
    public string ResourcePrefix => $"{int.Parse(data.imagePath, CultureInfo.InvariantCulture):0000}";

    public int RequiredRankLevel => data.requiredRankLevel;

    public int CostumePatternId => data.costumePatternId;

    /// <summary>Avatars that wear it move in its own way.</summary>
    public bool IsMotion => data.motionFlg;

    /// <summary>Default clothes, of which the player has as many as needed.</summary>
    public bool IsDefaultCostume => data.rarity == 0;

    /// <summary>The colour of a costume that is made in one only, such as the gown of a university; null when there is a choice.</summary>
    public MstCostumeColor? OnlyColor => Colors.Count == 1 ? Colors[0] : null;

    /// <summary>The pattern from which it is sewn.</summary>
    public MstItem? CostumePattern => costumePattern ??= MstItem.FindById(CostumePatternId);

    public static MstCostume? FindByID(int id) => Game.Mst.Costumes.FindById(id);

    public static MstCostume? FindByPatternID(int id) => Game.Mst.Costumes.Find(row => row.CostumePatternId == id);

    public static MstCostume? FindDefaultCostume(AvatarModel.Gender gender) =>
        Game.Mst.Costumes.Find(row => row.Gender == gender && row.IsDefaultCostume);

    public static bool IsThumbnail(string path) => path.StartsWith(thumbnails, StringComparison.Ordinal);

    /// <summary>The thumbnails of a costume's colours share one asset, and are found in it by name.</summary>
    public static bool IsBindThumbnailAsset(string path)
    {
        var parts = ThumbnailName(path).Split('_');
        return IsThumbnail(path) && parts.Length > 2 && parts[1] != "leader";
    }

    /// <summary>The asset in which a colour's thumbnail lies; null for a path that names no colour.</summary>
    public static string? ThumbnailAssetPath(string thumbnailPath)
    {
        var name = ThumbnailName(thumbnailPath);
        var parts = name.Split('_');
        var directory = thumbnailPath[..^name.Length].TrimEnd('/');
        return parts.Length < 3 ? null : $"{directory}/{parts[0]}_{parts[2]}";
    }

    public static string ThumbnailName(string thumbnailPath) => thumbnailPath[(thumbnailPath.LastIndexOf('/') + 1)..];

    public bool IsActivatedByRank(int rank) => rank >= data.requiredRankLevel;

    /// <summary>The picture in lists; without a colour, the one that stands for all.</summary>
    public string ThumbnailPath(MstCostumeColor? color)
    {
        var name = (Gender == AvatarModel.Gender.Male ? "m" : "f") + ResourcePrefix;
        return $"{thumbnails}/{name}/{name}_{color?.ResourcePrefix ?? "leader"}_thumb";
    }
}
