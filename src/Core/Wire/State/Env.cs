#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>What the client asks first: the clock and the state of the master data.</summary>
public struct Env
{
    /// <summary>The server's current date and time with offset; stays text in the record; the game clock is set from it.</summary>
    public string serverTime;

    /// <summary>
    /// The current master-data revision; the client loads the master data of this revision, and reloads the town when
    /// it differs from the revision it holds.
    /// </summary>
    public string mstRevision;

    /// <summary>The offer wall is offered (its button shows).</summary>
    public bool wallAdEnabled;

    /// <summary>Rewarded videos are offered.</summary>
    public bool videoAdEnabled;
}
