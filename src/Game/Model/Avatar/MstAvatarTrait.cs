using System.Globalization;
using Marrowby;

namespace Model;

/// <summary>A shape of a part of the face or of the hair.</summary>
public sealed class MstAvatarTrait(Data.MstAvatarTrait data) : MstAvatarTraitEnums, IIdentifiedModel
{
    public int Id => data.id;

    public Categories Category => data.category;

    public string Name => data.name;

    /// <summary>One half of a set of front and back hair.</summary>
    public bool SetHair => data.setHair;

    public GameTime? VisibleAt => data.visibleAt;

    /// <summary>The colour that men must take with it.</summary>
    public int? SpecifiedMaleMstAvatarTraitColorId => data.specifiedMaleMstAvatarTraitColorId;

    /// <summary>The colour that women must take with it.</summary>
    public int? SpecifiedFemaleMstAvatarTraitColorId => data.specifiedFemaleMstAvatarTraitColorId;

    public bool IsFaceCategory => Category == Categories.Face;

    public bool IsEyeCategory => Category == Categories.Eye;

    public bool IsMouthCategory => Category == Categories.Mouth;

    public bool IsFrontHairCategory => Category == Categories.FrontHair;

    public bool IsBackHairCategory => Category == Categories.BackHair;

    public bool IsEyeBrowCategory => Category == Categories.EyeBrow;

    public bool IsBeardCategory => Category == Categories.Beard;

    public bool IsHair => IsFrontHairCategory || IsBackHairCategory;

    public bool IsAvailable => VisibleAt is not { } time || time <= GameTime.Now;

    public string ThumbnailMaleResourcePath => ThumbnailPath("m", true);

    public string ThumbnailFeMaleResourcePath => ThumbnailPath("f", false);

    /// <summary>The other half of a hair, known by its pictures; null when it has none. What isn't hair is whole.</summary>
    public MstAvatarTrait? FindByOtherPairHairTrait
    {
        get
        {
            if (!IsHair)
            {
                return this;
            }

            var otherSide = IsFrontHairCategory ? Categories.BackHair : Categories.FrontHair;
            return Game.Mst.AvatarTraits.Find(row => row.Category == otherSide && row.SetHair == SetHair
                && row.ResourcePath(true) == ResourcePath(true) && row.ResourcePath(false) == ResourcePath(false));
        }
    }

    public static MstAvatarTrait? FindByID(int id) => Game.Mst.AvatarTraits.FindById(id);

    /// <summary>The shapes of a part. Hair in sets and hair without are two choices; other parts know no sets.</summary>
    public static List<MstAvatarTrait> FindAllByCategory(Categories tagetCategory, bool setHair)
    {
        var isHair = tagetCategory is Categories.FrontHair or Categories.BackHair;
        return Game.Mst.AvatarTraits.FindAll(row => row.Category == tagetCategory && (!isHair || row.SetHair == setHair));
    }

    public static MstAvatarTrait? HairFindByMaleImagePath(Categories tagetCategory, string imagePath) =>
        Game.Mst.AvatarTraits.Find(row => row.Category == tagetCategory && row.ResourcePath(true) == imagePath);

    public static MstAvatarTrait? HairFindByFemaleImagePath(Categories tagetCategory, string imagePath) =>
        Game.Mst.AvatarTraits.Find(row => row.Category == tagetCategory && row.ResourcePath(false) == imagePath);

    public string ResourcePath(bool isMale) => isMale ? data.maleImagePath : data.femaleImagePath;

    /// <summary>The number in file names.</summary>
    public string FileNameFormatResourcePath(bool isMale) =>
        $"{int.Parse(ResourcePath(isMale), CultureInfo.InvariantCulture):000}";

    /// <summary>The word for the part in the paths of its pictures.</summary>
    public string CategoryName(AvatarModel.Traits.Option option) => Category switch
    {
        Categories.Face => option == AvatarModel.Traits.Option.Body ? "base" : "head",
        Categories.Eye => "eye",
        Categories.Mouth => "mouth",
        Categories.FrontHair or Categories.BackHair => "hair",
        Categories.EyeBrow => "eyebrow",
        Categories.Beard => "beard",
        _ => "",
    };

    /// <summary>The hair as the rules for looks know it.</summary>
    public HairPart ToHair() => new(Id, IsFrontHairCategory, SetHair, FindByOtherPairHairTrait?.Id);

    private string ThumbnailPath(string gender, bool isMale)
    {
        var part = CategoryName(AvatarModel.Traits.Option.None);
        var side = IsFrontHairCategory ? "_F" : IsBackHairCategory ? "_B" : "";
        return $"Thumbnail/Traits/{part}/{gender}_0_{part}_{FileNameFormatResourcePath(isMale)}_00{side}_thumb";
    }
}
