/*
 * Builds ready-made avatars for display, each with a fixed age and a fixed list of traits. Sample
 * makes the bare avatar, and the public methods then add costume, name and abilities where they
 * have them. Ostrel and Guest give the costume by id, while Mannequin gives it as table rows. The
 * Mannequin without a costume argument looks those rows up first, so it needs the tables loaded.
 */
using Marrowby.Engine;
using Model;
using static Marrowby.AvatarModelEnums;

namespace Marrowby;

// People with looks like anybody's, who are only there to be seen.
public static partial class DummyAvatarModelFactory
{
    private const int firstColorId = 1;

    /// <summary>The head of a family that doesn't exist.</summary>
    public static AvatarModel Ostrel()
    {
        var avatar = Sample(Gender.Male, 25, [1, 21, 41, 94, 136, 61, 171, 1, 8, 8, 18, 35]);
        avatar.name = Localization.Get("StaticAvatarModel.OstrelName");
        avatar.isHead = true;
        avatar.ability.Update(personality: 42, intelligence: 62, vitality: 54, charm: 86);
        avatar.costume = new AvatarModel.Costume { mstCostumeId = 18, mstCostumeColorId = firstColorId };
        return avatar;
    }

    /// <summary>A grown-up of another family, dressed for a visit.</summary>
    public static AvatarModel Guest(Gender gender)
    {
        // A male guest is Ostrel himself, with his name, abilities and isHead; the other guest
        // gets none of these here.
        if (gender == Gender.Male)
        {
            return Ostrel();
        }

        var avatar = Sample(Gender.Female, 22, [4, 22, 40, 89, 138, 61, 171, 4, 12, 12, 18, 30]);
        avatar.costume = new AvatarModel.Costume { mstCostumeId = 104, mstCostumeColorId = firstColorId };
        return avatar;
    }

    /// <summary>In default clothes.</summary>
    public static AvatarModel Mannequin(Gender gender) =>
        Mannequin(gender, MstCostume.FindDefaultCostume(gender), Game.Mst.CostumeColors.FindById(firstColorId));

    /// <summary>
    /// A null costume or colour is passed on as it is, as when the lookup above finds no row.
    /// </summary>
    public static AvatarModel Mannequin(Gender gender, MstCostume? mstCostume, MstCostumeColor? mstCostumeColor)
    {
        // Gender decides the fourth and fifth traits, front and back hair, and the word in the
        // name's key: Female gives 301, 306 and Mannequin.Gender.FemaleName.
        var (word, frontHair, backHair) = gender == Gender.Female ? ("Female", 301, 306) : ("Male", 302, 307);
        var avatar = Sample(gender, 20, [4, 20, 40, frontHair, backHair, 60, 171, 4, 10, 10, 18, 37]);
        avatar.name = string.Format(
            Localization.Get("StaticAvatarModel.MannequinName"), Localization.Get($"StaticAvatarModel.Mannequin.Gender.{word}Name"));
        avatar.costume = new AvatarModel.Costume { Mst = mstCostume, Color = mstCostumeColor };
        return avatar;
    }

    /// <summary>
    /// Each call above writes out its own list, so no two avatars share one.
    /// </summary>
    private static AvatarModel Sample(Gender gender, int age, List<int> trait) => new() { gender = gender, fixedAge = age, trait = trait };
}
