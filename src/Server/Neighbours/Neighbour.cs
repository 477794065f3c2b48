namespace Marrowby.Server;

/// <summary>A computer-run household as others see it.</summary>
public sealed class Neighbour(Func<Avatar> head)
{
    private Avatar? headAvatar;

    public int Id { get; init; }

    public required string Nickname { get; init; }

    public int Level { get; init; }

    public int MstRankId { get; init; }

    public int RankLevel { get; init; }

    public int RankPoint { get; init; }

    public int GenerationNumber { get; init; }

    public int Popularity { get; init; }

    public GameTime LastAccessedAt { get; init; }

    /// <summary>Drawn up when it is first read, because lists compare hundreds of households and show a few.</summary>
    public Avatar HeadAvatar => headAvatar ??= head();
}
