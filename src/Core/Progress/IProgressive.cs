namespace Marrowby;

/// <summary>Something that takes a while and tells how far it is.</summary>
public interface IProgressive
{
    bool IsLoading { get; }

    bool IsDone { get; }

    /// <summary>The share that is done, as 0 to 1.</summary>
    float Loaded { get; }

    /// <summary>What is still loading, a line each, for logs; empty when done.</summary>
    string Tag { get; }
}
