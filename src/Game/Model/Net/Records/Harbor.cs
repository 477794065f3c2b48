#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>What the harbour offers.</summary>
public struct Harbor
{
    /// <summary>When the harbor becomes operational; stored on the harbor facility.</summary>
    public GameTime operationalAt;

    /// <summary>The regular costume pattern offers; shown after the event offers, sorted by the harbor model.</summary>
    public CostumePatternLineupModel[] costumePatternLineups;

    /// <summary>The event's costume pattern offers, shown first.</summary>
    public CostumePatternLineupModel[] costumePatternLineupsForEvt;

    /// <summary>The event lineup these offers belong to.</summary>
    public EvtCostumePatternLineup evtCostumePatternLineup;
}
