using System.Collections;

namespace Marrowby;

/// <summary>The proposals of a family: those it made, then those it got.</summary>
public class ProposalCollection : IEnumerable<ProposalModel>
{
    public ProposalCollection(IEnumerable<ProposalModel> models) => Separate(models);

    public List<ProposalModel> Sent { get; } = [];

    public List<ProposalModel> Received { get; } = [];

    /// <summary>False from a reload until its answer.</summary>
    public bool IsReady { get; private set; } = true;

    /// <summary>Asks the server how all proposals stand. Without an answer they stay as they were, and the callback is not called.</summary>
    public void Reload(Action<ProposalCollection>? onDownloaded)
    {
        IsReady = false;
        ProposalModel.Proposals().Done(models =>
        {
            Separate(models);
            IsReady = true;
            onDownloaded?.Invoke(this);
        });
    }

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

    public void RemoveIds(Predicate<ProposalModel> predicate) => this.ToList().FindAll(predicate).ForEach(Remove);

    /// <summary>Whether the avatar has proposed.</summary>
    public bool Proposing(AvatarModel? avatar) => avatar is not null && SentExists(avatar);

    /// <inheritdoc cref="Proposing"/>
    public bool SentExists(AvatarModel avatar) => FindSent(avatar) is not null;

    /// <summary>Null without one: an avatar has at most one proposal on the way.</summary>
    public ProposalModel? FindSent(AvatarModel avatar) => Sent.Find(proposal => proposal.fromAvatarId == avatar.id);

    /// <summary>What the first has asked the second. Somebody who was refused may have asked others since.</summary>
    public ProposalModel? FindSent(AvatarModel from, AvatarModel to) => Sent.Find(proposal => proposal.fromAvatarId == from.id && proposal.toAvatarId == to.id);

    public ProposalModel? FindReceived(AvatarModel avatar) => Received.Find(proposal => proposal.toAvatarId == avatar.id);

    /// <summary>Whether a proposal to the avatar waits for the player's answer.</summary>
    public bool Pending(AvatarModel avatar) => Received.Exists(proposal => proposal.Pending && proposal.toAvatarId == avatar.id);

    public bool IsMyAvatarHesitant() => Received.Exists(static proposal => proposal.Hesitant);

    public bool ExistOffered(AvatarModel avatar) => SelectOfferedModels(avatar).Count > 0;

    /// <summary>Whether the avatar can't decide on a suitor.</summary>
    public bool Hesitant(AvatarModel? avatar) =>
        avatar is { id: { } id } && Received.Exists(proposal => proposal.Hesitant && proposal.toAvatarId == id);

    /// <summary>Whether the avatar has said yes to a suitor, and the player has only not seen the wedding yet.</summary>
    public bool Promised(AvatarModel avatar) => Received.Exists(proposal => proposal.state == ProposalModel.State.Accepted && proposal.toAvatarId == avatar.id);

    /// <summary>Proposals to the avatar that wait for an answer.</summary>
    public List<ProposalModel> SelectOfferedModels(AvatarModel avatar) =>
        avatar.id is not { } id ? [] : Received.FindAll(proposal => proposal.toAvatarId == id && (proposal.Pending || proposal.Hesitant));

    /// <summary>Walks what is there at the start; the collection may change meanwhile.</summary>
    public IEnumerator<ProposalModel> GetEnumerator() => new List<ProposalModel>([.. Sent, .. Received]).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Separate(IEnumerable<ProposalModel> models)
    {
        Sent.Clear();
        Received.Clear();
        foreach (var model in models)
        {
            Add(model);
        }
    }
}
