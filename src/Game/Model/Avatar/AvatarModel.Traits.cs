using Model;

namespace Marrowby;

public partial class AvatarModel
{
    /// <summary>
    /// The looks of an avatar, gene by gene. Made from its list of twelve ids when first asked for; changes keep both alike.
    /// </summary>
    public partial class Traits
    {
        public const int ProtocolCount = 12;

        private readonly AvatarModel owner;
        private readonly List<Gene> genes = [];

        /// <summary>A source whose genes are made already lends them; otherwise they come from the owner's list.</summary>
        public Traits(AvatarModel owner, Traits? source)
        {
            this.owner = owner;
            foreach (var gene in source?.genes ?? [])
            {
                genes.Add(Gene.Generate(gene.MstAvatarTraitId, gene.MstAvatarTraitColorId, gene.option));
            }
        }

        /// <summary>Where the list of an avatar's looks tells what.</summary>
        public enum Protocol
        {
            Face = 0,
            Eye = 1,
            Mouth = 2,
            FrontHair = 3,
            BackHair = 4,
            EyeBrow = 5,
            Beard = 6,
            FaceColor = 7,
            LeftEyeColor = 8,
            RightEyeColor = 9,
            MouthColor = 10,
            HairColor = 11,
        }

        /// <summary>Tells genes apart that share a trait.</summary>
        public enum Option
        {
            None = 0,
            Body = 1,
            RightEye = 2,
            LeftEye = 3,
        }

        public List<Gene> Genes
        {
            get
            {
                if (genes.Count == 0)
                {
                    Add(Protocol.Face, Protocol.FaceColor, Option.Body);
                    Add(Protocol.Face, Protocol.FaceColor, Option.None);
                    Add(Protocol.Eye, Protocol.LeftEyeColor, Option.LeftEye);
                    Add(Protocol.Eye, Protocol.RightEyeColor, Option.RightEye);
                    Add(Protocol.Mouth, Protocol.MouthColor, Option.None);
                    Add(Protocol.FrontHair, Protocol.HairColor, Option.None);
                    Add(Protocol.BackHair, Protocol.HairColor, Option.None);
                    Add(Protocol.EyeBrow, Protocol.HairColor, Option.None);
                    Add(Protocol.Beard, Protocol.HairColor, Option.None);
                }

                return genes;
            }
        }

        public Gene? FindByMstAvatarTraitCategory(MstAvatarTrait.Categories category, Option option) =>
            Genes.Find(gene => gene.MstAvatarTrait.Category == category && gene.option == option);

        public List<Gene> FindAllByTraitCategory(MstAvatarTrait.Categories category) =>
            Genes.FindAll(gene => gene.MstAvatarTrait.Category == category);

        /// <summary>Goes by what the colour is for: all that is hair has colours of the front hair.</summary>
        public List<Gene> FindAllByTraitColorCategory(MstAvatarTrait.Categories category, Option option) =>
            Genes.FindAll(gene => gene.MstAvatarTraitColor.Category == category && gene.option == option);

        public bool IsTraitExists(MstAvatarTrait trait) => Genes.Exists(gene => gene.MstAvatarTraitId == trait.Id);

        /// <summary>What shows: half of a set of hair brings its other half along, the back one first.</summary>
        public MstAvatarTrait? VisualizeTrait(MstAvatarTrait.Categories category)
        {
            if (category is not (MstAvatarTrait.Categories.FrontHair or MstAvatarTrait.Categories.BackHair))
            {
                return Genes.Find(gene => gene.MstAvatarTrait.Category == category)?.MstAvatarTrait;
            }

            var (front, back) = (HairOf(MstAvatarTrait.Categories.FrontHair), HairOf(MstAvatarTrait.Categories.BackHair));
            var isFront = category == MstAvatarTrait.Categories.FrontHair;
            return back.SetHair ? (isFront ? back.FindByOtherPairHairTrait : back)
                : front.SetHair ? (isFront ? front : front.FindByOtherPairHairTrait)
                : (isFront ? front : back);
        }

        private MstAvatarTrait HairOf(MstAvatarTrait.Categories category) =>
            FindByMstAvatarTraitCategory(category, Option.None)!.MstAvatarTrait;

        private void Add(Protocol trait, Protocol color, Option option) =>
            genes.Add(Gene.Generate(owner.trait[(int)trait], owner.trait[(int)color], option));
    }
}
