using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Which messages of a marriage proposal have been shown.</summary>
public class ProposalRecord : SqliteRecodeBase<ProposalRecord>
{
    [Indexed]
    public int proposalId { get; set; }

    public bool showedOffer { get; set; }

    /// <summary>The player has heard that the own proposal was refused.</summary>
    public bool showedRejected { get; set; }

    public static ProposalRecord? FindByroposalId(int proposalId) => DataService.FindBy<ProposalRecord>(nameof(proposalId), proposalId);
}

public class ProposalStorage : BaseSQLiteStorage<ProposalRecord>
{
    public static ProposalRecord FindOrCreate(int proposalId) =>
        ProposalRecord.FindByroposalId(proposalId) ?? Stored(new ProposalRecord { proposalId = proposalId });

    /// <summary>Marks the answered offers as shown.</summary>
    public static void Restore(ProposalCollection proposals) => Transaction.Execute(() =>
    {
        foreach (var proposal in proposals)
        {
            var record = FindOrCreate(proposal.id!.Value);
            record.showedOffer = proposal.state != ProposalModel.State.Pending;
            record.showedRejected = false;
            record.Save();
        }
    });
}
