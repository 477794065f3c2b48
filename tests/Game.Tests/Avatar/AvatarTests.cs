/*
 * Checks the rules of AvatarModel and of its skills, abilities, costume and work: what an age
 * allows, what a copy keeps, how much work fits and when a place becomes tiresome. Most tests make
 * a person with Person, set fields directly and read the derived properties, with no town running.
 * Only the last one writes to the local database, which has to be initialized first.
 */
using LocalDataBase;
using Model;
using static Marrowby.AvatarModel;

namespace Marrowby.Tests;

public sealed class AvatarTests : PeopleTest
{
    private const int ProtocolCount = Traits.ProtocolCount;

    /// <summary>
    /// The database file is cleared so that the records of one test don't reach the next.
    /// </summary>
    public override void Dispose()
    {
        DataService.ClearDBFile();
        base.Dispose();
    }

    /// <summary>
    /// Each row gives the exact years, the whole years shown as Age and the properties that are
    /// true then. The rows sit on the borders: 3 ends the baby, 15 makes an adult, 18 allows
    /// marriage, 46 forbids it and 50 forces retirement. An unborn child of -0.5 years has the age
    /// 0, not -1.
    /// </summary>
    [Theory]
    [InlineData(-0.5, 0, "IsBaby IsTooYoungToHaveFamily")]
    [InlineData(2.99, 2, "IsBaby IsBorn IsTooYoungToHaveFamily")]
    [InlineData(3, 3, "IsBorn IsChild IsTooYoungToHaveFamily")]
    [InlineData(14.99, 14, "CanBeginWork CanConstruct CanGotoSchool IsBorn IsChild IsTooYoungToHaveFamily Workable")]
    [InlineData(15, 15, "CanBeginWork CanConstruct CanGotoSchool IsAdult IsBorn IsTooYoungToHaveFamily Workable")]
    [InlineData(18, 18, "CanBeginWork CanConstruct CanGotoSchool CanMarry IsAdult IsBorn Workable")]
    [InlineData(20, 20, "CanBeginWork CanConstruct CanEntryUniversity CanGotoSchool CanMarry CanRetire IsAdult IsBorn Workable")]
    [InlineData(45, 45, "CanBeginWork CanConstruct CanGotoSchool CanMarry CanRetire IsAdult IsBorn Workable")]
    [InlineData(46, 46, "CanBeginWork CanRetire IsAdult IsBorn IsTooOldToHaveFamily Workable")]
    [InlineData(49.9, 49, "CanBeginWork CanRetire IsAdult IsBorn IsTooOldToHaveFamily Workable")]
    [InlineData(50, 50, "CanBeginWork CanForceRetire IsAdult IsBorn IsTooOldToHaveFamily")]
    public void LifeGoesOnWithTheClock(double years, int age, string stages)
    {
        string[] all =
        [
            "CanBeginWork", "CanConstruct", "CanEntryUniversity", "CanForceRetire", "CanGotoSchool", "CanMarry", "CanRetire",
            "IsAdult", "IsBaby", "IsBorn", "IsChild", "IsTooOldToHaveFamily", "IsTooYoungToHaveFamily", "Workable",
        ];
        var avatar = Person(1, years);
        Assert.Equal(age, avatar.Age);
        // The list is in alphabetical order and the filter keeps it, so the joined names can be
        // compared with the row as one string.
        Assert.Equal(stages, string.Join(' ', all.Where(stage => typeof(AvatarModel).GetProperty(stage)!.GetValue(avatar) is true)));
        // A fixed age wins over the clock, for the stages of life too.
        avatar.fixedAge = 5;
        Assert.Equal((5, true), (avatar.Age, avatar.IsChild));
    }

    [Fact]
    public void WhoeverTravelsStudiesOrIsMarriedHasLessToChoose()
    {
        // At 25 a person could otherwise marry and retire, as the rows for 20 and 45 show, so it
        // is the spouse, the studies and the voyage that close these ways.
        var avatar = Person(1, 25);
        avatar.spouseId = 2;
        avatar.universityDegree = new() { state = UniversityDegreeModel.State.Undergraduate };
        avatar.state = AvatarModel.State.Voyaging;
        Assert.False(avatar.CanMarry || avatar.CanEntryUniversity || avatar.CanRetire);
        avatar.universityDegree.Graduate();
        Assert.Equal((true, false, true), (avatar.HasUniversityDegree, avatar.IsEnrolledInUniversity, avatar.IsUniversityForceGraduated));

        avatar.IsHead = true;
        Assert.True(avatar.IsHead && avatar.CanClarify);
        // Retirement alone ends the headship; nobody has to set IsHead back.
        avatar.retired = true;
        Assert.False(avatar.IsHead || avatar.CanClarify);
    }

    [Fact]
    public void CopiesKeepThePersonAndNothingElse()
    {
        var avatar = Person(1);
        (avatar.name, avatar.userId, avatar.origin, avatar.isHead) = ("Fern", 7, Origin.Adopted, true);
        // Ten points make a level, so 20 points are level 2, which the copy has to show.
        avatar.skill.farmingPoint = 20;
        avatar.ability.Update(1, 2, 3, 4);
        (avatar.ability.favorite, avatar.costume.mstCostumeId) = (9, 12);
        avatar.trait.AddRange(Enumerable.Range(1, ProtocolCount));
        var clone = avatar.CloneWithDefaultCostume();
        // Identity, skills and ability values go along, but the favorite falls back to 0. The next
        // check shows the same for owner, origin and headship, and the costume returns to number 1
        // in color 1.
        Assert.Equal((1, "Fern", 2, 4, 0), (clone.id, clone.name, clone.skill.FarmingLevel, clone.ability.Charm, clone.ability.Favorite));
        Assert.Equal((0, Origin.Local, false, 1, 1), (clone.userId, clone.origin, clone.isHead, clone.costume.mstCostumeId, clone.costume.mstCostumeColorId));
        // The copy has its own list of traits: 77 shows up in its genes while the first gene of
        // the model stays 1.
        clone.trait[0] = 77;
        Assert.Equal((1, 1, 77), (avatar.trait[0], avatar.traits.Genes[0].MstAvatarTraitId, clone.traits.Genes[0].MstAvatarTraitId));

        clone.costume.Mst = MstCostume.FindByID(12);
        avatar.ChangeCostume(clone.costume, clone.resource);
        Assert.Equal("012", avatar.costume.Mst.ResourcePath);
        // The costume is copied, so later changes to one person's clothes don't reach the other,
        // whereas the resource is shared.
        Assert.NotSame(clone.costume, avatar.costume);
        Assert.Same(clone.resource, avatar.resource);
    }

    /// <summary>
    /// Ten points of vitality carry one unit of work, rounded down: 25 gives 2. A little strength
    /// still counts as one, so 5 gives 1, and only 0 gives nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 1)]
    [InlineData(19, 1)]
    [InlineData(25, 2)]
    [InlineData(100, 10)]
    public void StrengthTellsHowMuchWorkFits(int vitality, int workload)
    {
        var avatar = Person(1);
        avatar.ability.vitality = vitality;
        Assert.Equal(workload, avatar.AvailableWorkload());
        // More work than fits leaves 0, not a negative number.
        avatar.work.count = 50;
        Assert.Equal(0, avatar.AvailableWorkload());
    }

    [Fact]
    public void WorkEndsWithItsLastAssignmentButPlayCostsNothing()
    {
        var avatar = Person(1);
        avatar.Assign(AssignType.Work, needWorkload: true);
        // Play is assigned without workload, so the count stays at the 1 of the work before it,
        // and the avatar isn't busy.
        avatar.Assign(AssignType.Deco, needWorkload: false);
        Assert.Equal((false, true, 1), (avatar.IsBusy, avatar.IsEnjoying, avatar.work.count));
        // This ends only the play, which came last; the work beneath it goes on.
        avatar.Unassign();
        Assert.True(avatar.IsWorking());

        avatar.Assign(AssignType.TradeVoyage, needWorkload: true);
        Assert.Equal((true, true, 2), (avatar.IsBusy, avatar.IsVoyaging, avatar.work.count));
        // One call ends the voyage and the work together, and the count drops from 2 to 0.
        avatar.Unassign();
        Assert.Equal((true, false, 0), (avatar.IsAvailable, avatar.IsVoyaging, avatar.work.count));
    }

    [Fact]
    public void TheSamePlaceAgainAndAgainTires()
    {
        var avatar = Person(1);
        var (field, mine) = (MstFacility.FindByID(Field)!, MstFacility.FindByID(Mine)!);
        avatar.ability.personality = 50;
        // With a personality of 50, none, one or two visits are still fine, and the third makes
        // the field tiresome.
        for (var i = 0; i < 3; i++)
        {
            Assert.False(avatar.IsStuckInARutAt(field));
            avatar.RegisterWorkHistory(Field);
        }

        Assert.True(avatar.IsStuckInARutAt(field));
        Assert.False(avatar.IsStuckInARutAt(mine) || avatar.IsStuckInARutAt(null));
        // A single level in the skill of the place lifts the rut, although the history is
        // unchanged.
        avatar.skill.FarmingLevel = 1;
        Assert.False(avatar.IsStuckInARutAt(field));
        avatar.RegisterWorkHistory(Mine);
        avatar.RegisterWorkHistory(null);
        // The field, visited three times, scores lower than the mine, visited once.
        Assert.Equal((0.4f, 0.6f), (avatar.GetMannerismPointByFacility(field), avatar.GetMannerismPointByFacility(mine)));
    }

    [Fact]
    public void SkillsRiseByPointsAndAbilitiesHaveTheirFloor()
    {
        var skill = new Skill();
        // The result tells whether a level was gained: 9 points are too few, and the tenth reaches
        // level 1. Points for no skill at all are refused.
        Assert.False(skill.SkillPointAddition(Skill.Type.Mining, 9));
        Assert.True(skill.SkillPointAddition(Skill.Type.Mining, 1));
        Assert.False(skill.SkillPointAddition(Skill.Type.None, 100));
        // Levels end at 3, and the points follow the level: asking for 9 gives level 3 and 30
        // points.
        skill.TalkingLevel = 9;
        Assert.Equal((1, 3, 30, 0), (skill.MiningLevel, skill.TalkingLevel, skill.talkingPoint, skill.GetSkillLevelInType(Skill.Type.TypeCount)));
        // The values fit a bonus of 4 percent per unit of the second argument, cut to a whole
        // number: 10 x 3 = 30, and 7 x 1.4 = 9.8 becomes 9.
        Assert.Equal((10, 30, 9), (Skill.GainedSkillPoint(10, 0), Skill.GainedSkillPoint(10, 50), Skill.GainedSkillPoint(7, 10)));

        var ability = new Ability { charm = 3, intelligence = -5 };
        // Charm starts at 3 and loses 6 in all, yet it reads 1 at the end.
        ability.AddPoint(Ability.Type.Charm, -3);
        ability.AddPoint(Ability.Type.Charm, -2);
        ability.AddPoint(Ability.Type.Charm, -1);
        Assert.Equal((1, 0.9f, 1), (ability.Charm, ability.WorkVelocity, ability.RecoverConcentration));
        Assert.Throws<ArgumentException>(() => ability.AddPoint(Ability.Type.None, 1));
    }

    [Fact]
    public void TheDeviceRemembersBirthsAndLevels()
    {
        LocalStorage.Initialize();
        var avatar = Person(40);
        Assert.False(avatar.ShowedBorn);
        avatar.ShowedBorn = true;
        avatar.skill.CookingLevel = 2;
        avatar.UpdateSkillRecord();
        // The count of 1 shows that the birth and the skill levels went into the same record.
        Assert.Equal((true, 2, 1), (avatar.ShowedBorn, avatar.GetRecord().cookingLevel, AvatarRecord.Table.Count()));
        avatar.DestroyRecord();
        // Asking after the removal gives a fresh record, not null.
        Assert.True(avatar.GetRecord().IsNew);
    }
}
