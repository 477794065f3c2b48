using Api;

namespace Marrowby;

/// <summary>A participation together with its parade. The caller who changes it hands it to the bundle afterwards.</summary>
public class ParadeParticipationSummaryModel(Data.ParadeParticipationSummary data) : ParadeParticipationModel(data)
{
    public FriendParadeModel Parade { get; } = new(data.parade);

    public Promise<ParadeParticipationSummaryModel> AssignMembers(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers)
    {
        var comers = ParadeMemberModel.AvatarIds(addMembers);
        var request = IsNew ? ParadeParticipationApi.Create(Parade, comers) : ParadeParticipationApi.AssignMembers(this, comers, ParadeMemberModel.Ids(removeMembers));
        return request.Done(Take).Select(_ => this);
    }

    /// <summary>Calls a retired supporter for crystals. Resolves with the new member.</summary>
    public Promise<ParadeMemberModel?> AssignOb() => (IsNew ? ParadeParticipationApi.CreateWithOb(Parade) : ParadeParticipationApi.AssignOb(this))
        .Done(answer => Take(answer.participation))
        .Select(answer => Members.Find(member => member.AvatarId == answer.assignedAvatarId));

    private void Take(Data.ParadeParticipation answer)
    {
        Parade.OptionalAvatarCount += answer.members.Count - Members.Count;
        Update(answer);
    }
}

/// <summary>A page of them.</summary>
public class ParadeParticipationSummaryPagerModel(Data.Pager<Data.ParadeParticipationSummary> data)
    : ParadePagerModel<ParadeParticipationSummaryModel>(data.currentPage, data.totalPages, data.entries.Select(static entry => new ParadeParticipationSummaryModel(entry)));
