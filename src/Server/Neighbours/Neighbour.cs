namespace Marrowby.Server;

/// <summary>A computer-run household as others see it.</summary>
public sealed record Neighbour(int Id, string Nickname, int Level, int MstRankId, int RankLevel, int GenerationNumber, int Popularity, GameTime LastAccessedAt, Avatar HeadAvatar);
