namespace Model;

/// <summary>What the server told first.</summary>
public class Env(Data.Env data)
{
    /// <summary>At the server's own offset. Throws <see cref="FormatException"/> when the server sent something else.</summary>
    public DateTimeOffset ServerTime => DateTimeOffset.TryParse(data.serverTime, out var time)
        ? time
        : throw new FormatException($"The server's time is no time: '{data.serverTime}'");

    public string LatestMstRevision => data.mstRevision;

    /// <summary>Offers of others may be shown.</summary>
    public bool WallAdEnabled => data.wallAdEnabled;

    /// <summary>Videos may be offered.</summary>
    public bool VideoAdEnabled => data.videoAdEnabled;
}
