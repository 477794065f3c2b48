/*
 * Checks the people that DummyAvatarModelFactory makes: the whole cast by type, some characters by
 * name, and mannequins for showing clothes. The constructor adds university 4, to which the
 * teacher's degree refers, and it has to be in the tables before Load. No town is needed, as only
 * the finished models are read.
 */
using Model;

namespace Marrowby.Tests;

public sealed class CastTests : PeopleTest
{
    public CastTests()
    {
        Tables.universities = [new() { id = 4, category = MstUniversityEnums.Categories.Rich, requirements = [] }];
        Load();
    }

    [Fact]
    public void EverybodyOfTheCastCanBeMade()
    {
        // The first value, None, is skipped because it gives null, as checked below.
        var cast = Enum.GetValues<DummyType>()[1..].Select(type => DummyAvatarModelFactory.Create(type, 7)!).ToList();
        Assert.All(cast, avatar => Assert.Equal((false, -100, avatar.fixedAge), (avatar.IsNew, avatar.id!.Value, avatar.Age)));
        // The whole cast shares the id -100, so the atlas name is what tells one from another.
        Assert.Equal(cast.Count, cast.Select(avatar => avatar.atlasName).Distinct().Count());
        Assert.Equal(["KnightAtlas", "QueenAtlas", "KingAtlas"], cast.Where(avatar => avatar.IsMarried).Select(avatar => avatar.atlasName));
        Assert.Equal((4, 14), (cast.Count(avatar => avatar.IsTutor), cast.Count(avatar => avatar.IsParade)));
        Assert.Null(DummyAvatarModelFactory.Create(DummyType.None, 1));
        // A number that belongs to no character gives null and doesn't throw.
        Assert.Null(DummyAvatarModelFactory.Create((DummyType)26, 1));
    }

    [Fact]
    public void CharactersAreWhoTheyAre()
    {
        var (butler, teacher) = (DummyAvatarModelFactory.ButlerJumbo(), DummyAvatarModelFactory.AlmightyTeacher());
        Assert.Equal((true, "ButlerJumboAtlas", 3, 0), (butler.IsButler, butler.atlasName, butler.skill.VoyagingLevel, butler.AvailableWorkload()));
        Assert.Equal((false, 1, 0), (teacher.IsButler, teacher.skill.MiningLevel, teacher.skill.TalkingLevel));
        Assert.Equal((4, false, UniversityDegreeModel.State.Received), (teacher.universityDegree.mstUniversityId, teacher.universityDegree.IsTop, teacher.universityDegree.state));
        Assert.Null(butler.universityDegree);

        var follower = DummyAvatarModelFactory.KnightFollower(7);
        // The number 7 is written with two digits in the atlas name.
        Assert.Equal(("KnightFollowerAtlas07", 27, true), (follower.atlasName, follower.Age, follower.IsMale));
        Assert.Equal(DummyAvatarModelFactory.Prince().name, DummyAvatarModelFactory.Prince2().name);
        Assert.Equal(DummyAvatarModelFactory.Maron().CannotClarifyMessage, DummyAvatarModelFactory.MaronJumbo().CannotClarifyMessage);
    }

    [Fact]
    public void MannequinsWearWhatTheyAreGiven()
    {
        var (plain, dressed) = (DummyAvatarModelFactory.Mannequin(AvatarModelEnums.Gender.Female), DummyAvatarModelFactory.Mannequin(
            AvatarModelEnums.Gender.Male, MstCostume.FindByID(12), MstCostume.FindByID(12)!.Colors[1]));
        // Without a costume the mannequin falls back to number 5 in color 1; the other wears the
        // second color of costume 12. Unlike the cast, a mannequin counts as new.
        Assert.Equal((5, 1, 20), (plain.costume.mstCostumeId, plain.costume.mstCostumeColorId, plain.Age));
        Assert.Equal((12, 2, true), (dressed.costume.mstCostumeId, dressed.costume.mstCostumeColorId, dressed.IsNew));
        Assert.True(DummyAvatarModelFactory.Ostrel() is { IsHead: true, Age: 25 });
    }
}
