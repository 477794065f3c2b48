/*
 * Wraps one master-data row of words for a refusal, the id of which a proposal can carry, and
 * looks rows up by that id in Game.Mst.
 */
using Marrowby;

namespace Model;

/// <summary>Words for a refusal.</summary>
public sealed class MstProposalRejectMessage(Data.MstProposalRejectMessage data) : MstProposalRejectMessageEnums, IIdentifiedModel
{
    public int Id => data.id;

    public string Message => data.message;

    /// <summary>The player may choose it.</summary>
    public bool IsSelectable => data.category == Categories.Selectable;

    public static MstProposalRejectMessage? FindByID(int id) => Game.Mst.ProposalRejectMessages.FindById(id);
}
