namespace Marrowby;

// Who may do what. Each choice is a new collection of the same people.
public partial class AvatarCollection
{
    /// <summary>Who can follow the head: children, or else the spouse, or else siblings, or else anybody who can work.</summary>
    public AvatarCollection CollectInheritable()
    {
        var head = FamilyHead;
        var candidates = FindAll(avatar => avatar.id != head?.id && avatar.Workable && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        if (head is null)
        {
            return candidates;
        }

        Predicate<AvatarModel>[] relations =
        [
            avatar => avatar.IsChildOf(head),
            avatar => avatar.IsSpouseOf(head),
            avatar => avatar.IsSiblingOf(head),
        ];
        foreach (var relation in relations)
        {
            if (candidates.FindAll(relation) is { Count: > 0 } heirs)
            {
                return heirs;
            }
        }

        return candidates;
    }

    /// <summary>
    /// Who may go to another town: first those free to marry, then those who have proposed, then the married, all from the
    /// youngest, then the children from the oldest. Avatars that wait for the outcome of a proposal stay at home.
    /// </summary>
    public AvatarCollection CollectAbleToGoOut(ProposalCollection pc)
    {
        var candidates = FindAll(avatar => avatar.CanBeginWork && !pc.Hesitant(avatar)
            && !pc.Sent.Exists(proposal => proposal.Rejected && proposal.fromAvatarId == avatar.id));
        return new AvatarCollection(
            from avatar in candidates
            let age = avatar.Age
            let turn = age < LifeStages.FamilyAgeMin ? 3 : avatar.IsMarried ? 2 : pc.Proposing(avatar) ? 1 : 0
            orderby turn, turn == 3 ? -age : age
            select avatar);
    }

    public AvatarCollection CollectMarriageable(ProposalCollection pc) =>
        FindAll(avatar => avatar.CanMarry && !pc.Proposing(avatar) && !pc.Hesitant(avatar) && !pc.Promised(avatar));

    /// <summary>The pairs of which both live in the family, in the order of the men.</summary>
    public List<AvatarCouple> CollectCouples()
    {
        var couples = new List<AvatarCouple>();
        foreach (var avatar in this)
        {
            if (avatar.IsMale && FindSpouse(avatar) is { } wife)
            {
                couples.Add(new AvatarCouple { husband = avatar, wife = wife });
            }
        }

        return couples;
    }

    /// <summary>All avatars that can change their clothes.</summary>
    public List<AvatarModel> CollectForChangeCostume()
    {
        var avatars = FindAll(static avatar => !avatar.IsBaby);
        avatars.SortForCostumeChange();
        return avatars;
    }
}
