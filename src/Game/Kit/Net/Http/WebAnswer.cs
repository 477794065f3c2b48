namespace Quorrel;

/// <summary>What came back over the network, whole; or why nothing did.</summary>
public sealed class WebAnswer
{
    /// <summary>0 when no answer came.</summary>
    public int Status { get; init; }

    public string Reason { get; init; } = "";

    public Dictionary<string, List<string>>? Headers { get; init; }

    public byte[]? Body { get; init; }

    public Exception? Failure { get; init; }

    public bool HasArrived => Status != 0;
}
