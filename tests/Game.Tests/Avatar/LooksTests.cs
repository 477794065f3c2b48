/*
 * Tests how a person's looks change, what that costs and which picture names follow from them.
 * `Answer` supplies small tables of shapes and colours, and the constructor makes two equal
 * people: `before` stands for what was worn, `after` is changed through `Choose` and `Dye`. `Hair`
 * then returns the ids of front and back hair with the price of all differences between the two,
 * and checks on the way that the genes still match the list of traits. A changed part costs 10,
 * the price set in `PeopleTest`.
 */
using Model;
using Newtonsoft.Json.Linq;
using static Marrowby.AvatarModel.Traits;
using static Model.MstAvatarTraitEnums;

namespace Marrowby.Tests;

public sealed class LooksTests : PeopleTest
{
    // Shapes by part: the hundreds are the category; 310 and 410 are a set, and so are 311 and 411.
    private static readonly int[] plain = [1, 101, 201, 301, 401, 501, 601];
    /// <summary>
    /// The shapes passed to `UpdateTrait` as owned. 402 is the only plain back hair among them, and
    /// of the sets only 310 with 410 is here, not 311 with 411.
    /// </summary>
    private static readonly int[] family = [1, 2, 101, 201, 301, 302, 402, 501, 601, 310, 410];

    private readonly AvatarModel before;
    private readonly AvatarModel after;

    public LooksTests()
    {
        before = Person(1);
        // Twelve numbers: seven shapes by category, then the colours of face, left eye, right eye,
        // mouth and hair at indexes 7 to 11.
        before.trait = [.. plain, 1, 11, 11, 21, 31];
        // A clone, so that changes to `after` leave `before` as the measure for the price.
        after = before.Clone();
    }

    private AvatarModel.Traits Looks => after.traits;

    /// <summary>
    /// The tables are filled here and not in the constructor, because the base constructor loads
    /// the game before the constructor's body in this class runs.
    /// </summary>
    protected override TrialAnswer Answer(TrialRequest request)
    {
        // Each category gets two plain shapes, category times 100 plus number: front hair is
        // category 3 and gets 301 and 302. The sets follow by hand, the two halves sharing a
        // number.
        Tables.avatarTraits =
        [
            .. from category in Enum.GetValues<Categories>()
               from number in new[] { 1, 2 }
               select Shape(((int)category * 100) + number, category, number, false),
            Shape(310, Categories.FrontHair, 10, true), Shape(410, Categories.BackHair, 10, true),
            Shape(311, Categories.FrontHair, 11, true), Shape(411, Categories.BackHair, 11, true),
        ];
        // Two colours for each of the four groups, such as 11 and 12 for eyes, with the pictures
        // 01 and 02.
        Tables.avatarTraitColors =
        [
            .. from color in new[] { (1, Categories.Face), (11, Categories.Eye), (21, Categories.Mouth), (31, Categories.FrontHair) }
               from step in new[] { 0, 1 }
               select new Data.MstAvatarTraitColor { id = color.Item1 + step, category = color.Item2, imagePath = $"0{step + 1}", rgb = 0x336699 },
        ];
        return base.Answer(request);
    }

    private static Data.MstAvatarTrait Shape(int id, Categories category, int number, bool isSet) =>
        new() { id = id, category = category, setHair = isSet, maleImagePath = $"{number:000}", femaleImagePath = $"{number:000}" };

    private void Choose(int trait) => Looks.UpdateTrait(before, MstAvatarTrait.FindByID(trait)!, family);

    private void Dye(int color, Option option = Option.None) => Looks.UpdateColorTrait(MstAvatarTraitColor.FindByID(color)!, option);

    /// <summary>Genes and list must tell the same, whatever has been changed.</summary>
    private (int Front, int Back, int Price) Hair()
    {
        // Genes built afresh from the list of numbers are compared with the live ones, so a change
        // that reached only one of the two is noticed.
        var shown = new AvatarModel.Traits(after, null).Genes;
        Assert.All(Looks.Genes.Zip(shown), pair => Assert.True(pair.First.IsSameMst(pair.Second)));
        return (after.trait[3], after.trait[4], Looks.DNAChangeSumCrystal(before));
    }

    [Fact]
    public void TwelveNumbersMakeNineGenes()
    {
        // Seven shapes become nine genes because the face also gives one for the body and the eyes
        // give one for each side. The last four share the hair colour 31.
        Assert.Equal(
            [
                (1, 1, Option.Body), (1, 1, Option.None), (101, 11, Option.LeftEye), (101, 11, Option.RightEye), (201, 21, Option.None),
                (301, 31, Option.None), (401, 31, Option.None), (501, 31, Option.None), (601, 31, Option.None),
            ],
            Looks.Genes.Select(gene => (gene.MstAvatarTraitId, gene.MstAvatarTraitColorId, gene.option)));
        Assert.Equal(
            [Protocol.FaceColor, Protocol.FaceColor, Protocol.LeftEyeColor, Protocol.RightEyeColor, Protocol.MouthColor, .. Enumerable.Repeat(Protocol.HairColor, 4)],
            Looks.Genes.Select(gene => gene.ColorProtocol));
        // Each eye has its own colour protocol, so an eye gene that names no side can't be given
        // one.
        Assert.Throws<InvalidDataException>(() => Gene.Generate(101, 11, Option.None).ColorProtocol);
    }

    [Fact]
    public void PlainPartsCostOneEach()
    {
        Choose(2);
        Assert.Equal(10, Hair().Price);
        Choose(202);
        Assert.Equal(20, Hair().Price);
        // Going back to the worn shapes takes their price away again, which leaves only the front
        // hair's 10 below.
        Choose(1);
        Choose(201);
        Choose(302);
        Assert.Equal((302, 401, 10), Hair());
        Choose(402);
        Assert.Equal((302, 402, 20), Hair());
        // With nobody to compare with, a part counts as changed.
        Assert.True(Looks.IsChangedPart(before, Categories.BackHair) && Looks.IsChangedPart(null, Categories.Eye));
        Assert.False(Looks.IsChangedPart(before, Categories.Eye));
    }

    [Fact]
    public void ASetOfHairComesAndGoesAsAWhole()
    {
        Choose(410);
        // Choosing one half brings the other, and the price counts both: 2 times 10.
        Assert.Equal((310, 410, 20), Hair());
        Choose(311);
        Assert.Equal((311, 411, 20), Hair());
        Choose(302);
        // Plain front hair can't stay with half a set. The back becomes 402, the plain one in
        // `family`, and not the 401 worn before, so both halves are paid for.
        Assert.Equal((302, 402, 20), Hair());
        Choose(310);
        Choose(401);
        // The same from the other side: plain back hair brings the front back to 301. Both are
        // then as in `before`, and nothing is left to pay.
        Assert.Equal((301, 401, 0), Hair());
    }

    [Fact]
    public void TheOldSetComesBackWithEitherHalf()
    {
        before.trait = [1, 101, 201, 310, 410, 501, 601, 1, 11, 11, 21, 31];
        // The list has been replaced, so the genes must be built from it again. `after` was cloned
        // earlier and still wears plain hair.
        before.traits = new(before, null);
        Choose(311);
        Assert.Equal((311, 411, 20), Hair());
        Choose(410);
        Assert.Equal((310, 410, 0), Hair());
        Choose(301);
        // Here the set is what was worn, so leaving it for plain hair costs both halves.
        Assert.Equal((301, 402, 20), Hair());
        Choose(310);
        Assert.Equal((310, 410, 0), Hair());
        Assert.Equal((310, 410), (Looks.VisualizeTrait(Categories.FrontHair)!.Id, Looks.VisualizeTrait(Categories.BackHair)!.Id));
    }

    [Fact]
    public void ColoursReachAllThatShareThem()
    {
        Dye(12, Option.LeftEye);
        Assert.Equal(10, Hair().Price);
        Dye(12, Option.RightEye);
        // Both eyes together cost as much as one: they are one part.
        Assert.Equal(10, Hair().Price);
        Dye(32);
        Dye(2);
        // One hair colour and one face colour serve several genes but stand in the list once.
        // Eyes, hair and face make three changes, 30 in all.
        Assert.Equal([2, 12, 12, 21, 32], after.trait[7..]);
        Assert.Equal(30, Hair().Price);
        // 0x336699 splits into 51, 102 and 153, and each is divided by 255.
        Assert.Equal((0.2f, 0.4f, 0.6f), MstAvatarTraitColor.FindByID(1)!.Color switch { var c => (c.R, c.G, c.B) });
    }

    [Fact]
    public void ThePriceFallsAwayWhileTheEventRuns()
    {
        Events["manipulateTrait"] = JToken.Parse($$"""{"startAt":"{{Iso(TimeSpan.FromHours(-1))}}","endAt":"{{Iso(TimeSpan.FromHours(1))}}"}""");
        // The event runs from an hour ago until an hour from now, and takes effect only once the
        // game has been loaded again.
        Load();
        Choose(2);
        Assert.Equal(0, Hair().Price);
    }

    [Fact]
    public void LooksLeadToTheirPictures()
    {
        after.costume.Mst = MstCostume.FindByID(12);
        // The second colour of costume 12 has id 2 but the picture 03, so the path below must end
        // in c03.
        after.costume.Color = MstCostume.FindByID(12)!.Colors[1];
        // Taken once and kept: the hair chosen further down must still show in its paths.
        var resource = after.resource;
        Assert.Equal("AvatarTraits/m/base/0/m_base_0_c01", resource.BaseAssetPath());
        Assert.Equal("AvatarTraits/m/eye/001/m_eye_001_c01", resource.EyeLAssetPath());
        Assert.Equal("AvatarTraits/m/costume/012/m_costume_012_c03", resource.CostumeAssetPath());
        Assert.Equal("AvatarTraits/m/costume/012/m_costume_012_anim", resource.CostumeAnimationPath());
        Choose(310);
        Assert.Equal("AvatarTraits/m/hair/010/m_hair_010_c01", resource.BackHairAssetPath());
        // Both halves of a set have the picture number 010 and so lead to the same path.
        Assert.Equal(resource.BackHairAssetPath(), resource.FrontHairAssetPath());
        after.gender = AvatarModelEnums.Gender.Female;
        // A baby's names begin with b and keep 000 for the shape, although the hair chosen is 010.
        Assert.Equal(("b_hair_000_01_0_hair_F", "b_costume_000_01_1_tops_C"), (resource.BabyHairName(), resource.BabyBackCostumeName()));
        Assert.Equal("Thumbnail/Traits/hair/m_0_hair_010_00_F_thumb", MstAvatarTrait.FindByID(310)!.ThumbnailMaleResourcePath);
        Assert.Equal("Thumbnail/Traits/mouth/f_0_mouth_002_00_thumb", MstAvatarTrait.FindByID(202)!.ThumbnailFeMaleResourcePath);
    }

    /// <summary>
    /// The key drops shape and colour: m_hair_012_03_0_hair_F becomes m_0_hair_000_00_F, and a base
    /// turns from f to b. The normal name only loses the two numbers at the end of an animated
    /// part, of which the first tells a sub part: _0_2 is none, _1_2 is one.
    /// </summary>
    [Theory]
    [InlineData("m_hair_012_03_0_hair_F", "m_0_hair_000_00_F", "m_hair_012_03_0_hair_F", "F", false)]
    [InlineData("f_base_0_05_0_body_C", "b_0_body_000_00_C", "f_base_0_05_0_body_C", "C", false)]
    [InlineData("m_costume_021_02_1_anime01_L_0_2", "m_1_anime_01_L", "m_costume_021_02_1_anime01_L", "L", false)]
    [InlineData("m_costume_021_02_1_anime01_F_1_2", "m_1_anime_01_F", "m_costume_021_02_1_anime01_F", "F", true)]
    [InlineData("m_mouth_001_02_0_mouth", "m_0_mouth_000_00", "m_mouth_001_02_0_mouth", "", false)]
    public void NamesOfPicturesTellWhatTheyShow(string name, string key, string normal, string direction, bool isSub)
    {
        Assert.Equal(key, AvatarModel.Resource.GenerateAvatarPartsKey(name));
        Assert.Equal(normal, AvatarModel.Resource.NormalizePartsName(name));
        Assert.Equal((direction, isSub), (AvatarModel.Resource.PartsDirection(name), AvatarModel.Resource.IsAnimeSubParts(name)));
        // This name ends before the part's own name, so no key can be made from it.
        Assert.Throws<ArgumentException>(() => AvatarModel.Resource.GenerateAvatarPartsKey("m_hair_012_03_0"));
    }
}
