namespace Marrowby;

/// <summary>What a basket of a stall holds.</summary>
public static class KioskRules
{
    public const int FewestPieces = 1;
    public const int MostPieces = 10;
}
