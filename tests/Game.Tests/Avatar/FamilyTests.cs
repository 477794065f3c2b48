/*
 * Checks how AvatarCollection finds relatives, heirs and candidates and how it and
 * AvatarSortHelper put people in order. The constructor builds one small family whose links and
 * ages decide the expected results. The tests then change a person or the list and ask again, so
 * the order of the steps within a test matters. No window is opened; the people are plain models
 * made by Person from an id and an age.
 */
using Model;
using static Marrowby.AvatarModel;
using static Marrowby.AvatarModelEnums;

namespace Marrowby.Tests;

public sealed class FamilyTests : PeopleTest
{
    private readonly AvatarCollection family;
    private readonly AvatarModel father;
    private readonly AvatarModel mother;
    /// <summary>
    /// The father's brother: both have the fatherId 90, which belongs to nobody in the family.
    /// </summary>
    private readonly AvatarModel uncle;
    private readonly AvatarModel son;
    /// <summary>
    /// Has a mother but no fatherId, so she is a child of the mother alone and the son's sister
    /// through her.
    /// </summary>
    private readonly AvatarModel daughter;
    /// <summary>
    /// Has the ids of both parents, but the origin Adopted keeps this one out of the collected
    /// relations unless forceRelation is set.
    /// </summary>
    private readonly AvatarModel adopted;

    public FamilyTests()
    {
        father = Person(1, 44);
        mother = Person(2, 40);
        uncle = Person(3, 48);
        son = Person(4, 20);
        daughter = Person(5, 12);
        adopted = Person(6, 19);
        (father.spouseId, mother.spouseId, mother.gender, daughter.gender) = (2, 1, Gender.Female, Gender.Female);
        (father.isHead, father.fatherId, uncle.fatherId) = (true, 90, 90);
        (son.fatherId, son.motherId, daughter.motherId) = (1, 2, 2);
        (adopted.fatherId, adopted.motherId, adopted.origin) = (1, 2, Origin.Adopted);
        family = [father, mother, uncle, son, daughter, adopted];
    }

    [Fact]
    public void EverybodyIsThereOnceAndUnsavedOnesAreThemselves()
    {
        var (unsaved, other) = (Person(null), Person(null));
        family.Add(unsaved);
        family.Add(other);
        // Both unsaved people lack an id, so removal has to go by the object, or the other one
        // might vanish instead.
        family.Remove(unsaved);
        family.Add(null);
        var again = Person(1, 44);
        // Somebody with a known id takes the place of the earlier entry and goes to the end. The
        // new person 1 isn't marked as head, which leaves the family without one.
        family.Add(again);
        Assert.Equal([mother, uncle, son, daughter, adopted, other, again], family);
        Assert.False(family.ExistsAvatar(other));
        Assert.Null(family.FamilyHead);
    }

    [Fact]
    public void RelationsFollowParentsUnlessSomebodyCameFromElsewhere()
    {
        Assert.Same(mother, family.FindSpouse(father));
        Assert.Equal([son], family.CollectChildren(father));
        Assert.Equal([son, daughter, adopted], family.CollectChildren(mother, forceRelation: true));
        Assert.Equal([daughter], family.CollectSiblings(son));
        Assert.Empty(family.CollectSiblings(adopted));
        Assert.Equal([son, daughter], family.CollectSiblings(adopted, forceRelation: true));
        Assert.Equal((null, father), (family.FindFather(adopted), family.FindFather(adopted, forceRelation: true)));
        // Somebody without an id must not become the parent of all whose parent ids are null, such
        // as the daughter with her missing fatherId.
        Assert.Empty(family.CollectChildren(Person(null)));
        Assert.Equal((false, true), (adopted.IsChildOf(father), adopted.IsSiblingOf(son)));

        // A birthday one second ahead makes the son unborn, and he is left out unless
        // containUnborn is set.
        son.birthday = GameTime.Now.AddSeconds(1);
        Assert.Empty(family.CollectChildren(father));
        Assert.Equal([son], family.CollectChildren(father, containUnborn: true));
        var couple = Assert.Single(family.CollectCouples());
        Assert.Equal((father, mother, 44), (couple.husband, couple.wife, couple.MaxAge));
    }

    [Fact]
    public void TheNearestInherits()
    {
        Assert.Equal([son], family.CollectInheritable());
        family.Remove(son);
        Assert.Equal([mother], family.CollectInheritable());
        // At 50 the mother no longer qualifies, while the uncle at 48 still does.
        mother.fixedAge = 50;
        Assert.Equal([uncle], family.CollectInheritable());
        family.Remove(uncle);
        Assert.Equal([daughter, adopted], family.CollectInheritable());
    }

    [Fact]
    public void ProposalsDecideWhoGoesOutAndWhoMarries()
    {
        var free = Person(7, 18);
        family.Add(free);
        var proposals = new ProposalCollection(
        [
            new() { id = 1, fromAvatarId = 4, toAvatar = Person(80) },
            new() { id = 2, fromAvatarId = 3, toAvatar = Person(81), state = ProposalModel.State.Rejected },
        ]);
        // Ages run 18, 19, 20, 40, 44, and then the daughter with 12 comes last. The uncle, whose
        // proposal was rejected, is missing.
        Assert.Equal([free, adopted, son, mother, father, daughter], family.CollectAbleToGoOut(proposals));
        // The son can go out, yet his open proposal keeps him from marrying anybody else.
        Assert.Equal([adopted, free], family.CollectMarriageable(proposals));

        // A proposal counts for the one who receives it as well: the adopted one drops out of both
        // lists.
        proposals.Add(new() { id = 3, fromAvatar = Person(82), toAvatarId = 6, state = ProposalModel.State.Hesitant });
        Assert.DoesNotContain(adopted, family.CollectAbleToGoOut(proposals));
        Assert.Equal([free], family.CollectMarriageable(proposals));
    }

    [Fact]
    public void OrdersPutTheRightOnesFirst()
    {
        var baby = Person(8, 1);
        family.Add(baby);
        father.costume.mstCostumeId = 12;
        // The father already wears costume 12 and so goes last; the others follow by age from 12
        // to 48, without the baby.
        Assert.Equal([daughter, adopted, son, mother, uncle, father], family.CollectForChangeCostume());

        family.SortBirthday(descendOrder: true);
        family.HeadToFirst();
        Assert.Equal([father, baby, daughter, adopted, son, mother, uncle], family);
        baby.birthday = daughter.birthday;
        // With equal birthdays the daughter (id 5) has to come before the baby (id 8), though the
        // baby stood before her until now.
        family.SortBirthday(descendOrder: false);
        Assert.Equal([uncle, father, mother, son, adopted, daughter, baby], family);

        mother.skill.MiningLevel = 2;
        (son.ability.vitality, daughter.ability.intelligence) = (30, 5);
        family.SortForExplore(FacilityCategory.Mine);
        // Mining skill brings the mother to the front, whereas the points of ability lead to the
        // end: the daughter with 5 is next to last, the son with 30 last.
        Assert.Equal((mother, daughter, son), (family[0], family[^2], family[^1]));
    }

    [Fact]
    public void WorkGoesToThoseWithTimeAndWill()
    {
        ShownTown.Create();
        (uncle.ability.vitality, son.ability.vitality, mother.ability.vitality) = (90, 20, 20);
        (uncle.ability.personality, uncle.work.firstMstFacilityId, son.ability.intelligence) = (100, Field, 5);
        family.SortForWork(MstFacility.FindByID(Field)!);
        // The uncle has the most vitality, but Field is already his first workplace, so he comes
        // last here and first for the mine. Son and mother both have 20; the son with his
        // intelligence of 5 goes first.
        Assert.Equal((son, mother, uncle), (family[0], family[1], family[^1]));
        family.SortForWork(MstFacility.FindByID(Mine)!);
        Assert.Same(uncle, family[0]);
    }

    [Fact]
    public void ListsSortThemselvesAndComeBackAnew()
    {
        List<AvatarModel> list = [father, mother, son];
        (father.ability.charm, mother.ability.charm, son.skill.FishingLevel, mother.costume.mstCostumeId) = (5, 9, 1, 12);
        // Sorts the given list itself and returns another list in the same order, so later changes
        // to one don't show in the other.
        var sorted = AvatarSortHelper.AbilitySort(list, Ability.Type.Charm, isAscend: false);
        Assert.Equal([mother, father, son], list);
        Assert.Equal(list, sorted);
        Assert.NotSame(list, sorted);
        Assert.Same(son, AvatarSortHelper.SkillSort(list, Skill.Type.Fishing, isAscend: false)[0]);
        Assert.Same(mother, AvatarSortHelper.SortDressCode(list, isAscend: true)[^1]);
        // None names nothing to sort by and is refused rather than leaving the order as it is.
        Assert.Throws<ArgumentOutOfRangeException>(() => AvatarSortHelper.SkillSort(list, Skill.Type.None, true));
        Assert.Throws<ArgumentOutOfRangeException>(() => AvatarSortHelper.AbilitySort(list, Ability.Type.None, true));
    }
}
