using Model;

namespace Marrowby;

public partial class AvatarModel
{
    /// <summary>
    /// Where the pictures of an avatar's parts lie, and what the names of pictures mean. A name tells, between underscores:
    /// gender, part, number, colour, index, piece, and the side from which it is seen; pictures of a movement add a turn and
    /// a frame.
    /// </summary>
    public partial class Resource(AvatarModel owner)
    {
        private const string folder = "AvatarTraits";

        public string GenderPrefix() => owner.IsMale ? "m" : "f";

        public string BaseAssetPath() => GenerateBasePath("base", MstAvatarTrait.Categories.Face, Traits.Option.Body);

        public string HeadAssetPath() => GenerateBasePath("head", MstAvatarTrait.Categories.Face, Traits.Option.None);

        public string EyeLAssetPath() => GenerateBasePath("eye", MstAvatarTrait.Categories.Eye, Traits.Option.LeftEye);

        public string EyeRAssetPath() => GenerateBasePath("eye", MstAvatarTrait.Categories.Eye, Traits.Option.RightEye);

        public string EyebrowAssetPath() => GenerateBasePath("eyebrow", MstAvatarTrait.Categories.EyeBrow, Traits.Option.None);

        public string MouthAssetPath() => GenerateBasePath("mouth", MstAvatarTrait.Categories.Mouth, Traits.Option.None);

        public string BeardAssetPath() => GenerateBasePath("beard", MstAvatarTrait.Categories.Beard, Traits.Option.None);

        /// <summary>A set of hair is one asset; its back half names it.</summary>
        public string FrontHairAssetPath() => HairPath(
            IsSetHair(MstAvatarTrait.Categories.BackHair) ? MstAvatarTrait.Categories.BackHair : MstAvatarTrait.Categories.FrontHair);

        public string BackHairAssetPath() => HairPath(
            IsSetHair(MstAvatarTrait.Categories.FrontHair) && !IsSetHair(MstAvatarTrait.Categories.BackHair)
                ? MstAvatarTrait.Categories.FrontHair
                : MstAvatarTrait.Categories.BackHair);

        public string CostumeAssetPath() => CostumePath("c" + owner.costume.Color.ResourcePath);

        /// <summary>The costume's own movements.</summary>
        public string CostumeAnimationPath() => CostumePath("anim");

        public string BabyHairName() =>
            $"b_hair_000_{GeneOf(MstAvatarTrait.Categories.FrontHair, Traits.Option.None).MstAvatarTraitColor.FileNameFormatResourcePath}_0_hair_F";

        public string BabyMouthName() => "b_mouth_000_00_0_mouth";

        public string BabyFrontCostumeName() => $"b_costume_000_{BabyCostumeNumber()}_0_tops_C";

        public string BabyBackCostumeName() => $"b_costume_000_{BabyCostumeNumber()}_1_tops_C";

        /// <summary>All bodies share one shape, and differ only in colour.</summary>
        public string GenerateBasePath(string partsKeyword, MstAvatarTrait.Categories category, Traits.Option option)
        {
            var gene = GeneOf(category, option);
            var shape = option == Traits.Option.Body ? "0" : gene.MstAvatarTrait.ResourcePath(owner.IsMale);
            return AssetPath(partsKeyword, shape, "c" + gene.MstAvatarTraitColor.ResourcePath);
        }

        private string AssetPath(string part, string shape, string variant)
        {
            var gender = GenderPrefix();
            return $"{folder}/{gender}/{part}/{shape}/{gender}_{part}_{shape}_{variant}";
        }

        private string CostumePath(string variant) => AssetPath("costume", owner.costume.Mst.ResourcePath, variant);

        private string HairPath(MstAvatarTrait.Categories category) => GenerateBasePath("hair", category, Traits.Option.None);

        private string BabyCostumeNumber() => owner.IsMale ? "00" : "01";

        private bool IsSetHair(MstAvatarTrait.Categories category) => GeneOf(category, Traits.Option.None).MstAvatarTrait.SetHair;

        private Traits.Gene GeneOf(MstAvatarTrait.Categories category, Traits.Option option) =>
            owner.traits.FindByMstAvatarTraitCategory(category, option)!;
    }
}
