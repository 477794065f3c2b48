using System.Collections;

namespace Marrowby;

/// <summary>The proposals of a family: those it made, then those it got.</summary>
public class ProposalCollection : IEnumerable<ProposalModel>
{
    public ProposalCollection(IEnumerable<ProposalModel> models)
    {
        foreach (var model in models)
        {
            Add(model);
        }
    }

    public List<ProposalModel> Sent { get; } = [];

    public List<ProposalModel> Received { get; } = [];

    /// <summary>Replaces the proposal of the same id.</summary>
    public void Add(ProposalModel model)
    {
        Remove(model);
        if (model.IsSent)
        {
            Sent.Add(model);
        }

        if (model.IsReceived)
        {
            Received.Add(model);
        }
    }

    public void Remove(ProposalModel model)
    {
        Predicate<ProposalModel> isSame = model.IsNew ? other => other == model : other => other.id == model.id;
        Sent.RemoveAll(isSame);
        Received.RemoveAll(isSame);
    }

    /// <summary>The avatar has proposed to somebody.</summary>
    public bool Proposing(AvatarModel? avatar) =>
        avatar is { id: { } id } && Sent.Exists(proposal => proposal.fromAvatarId == id);

    /// <summary>The avatar can't decide on somebody who has proposed.</summary>
    public bool Hesitant(AvatarModel? avatar) =>
        avatar is { id: { } id } && Received.Exists(proposal => proposal.Hesitant && proposal.toAvatarId == id);

    /// <summary>Proposals to the avatar that wait for an answer.</summary>
    public List<ProposalModel> SelectOfferedModels(AvatarModel avatar) =>
        avatar.id is not { } id ? [] : Received.FindAll(proposal => proposal.toAvatarId == id && (proposal.Pending || proposal.Hesitant));

    /// <summary>Walks what is there at the start; the collection may change meanwhile.</summary>
    public IEnumerator<ProposalModel> GetEnumerator() => new List<ProposalModel>([.. Sent, .. Received]).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
