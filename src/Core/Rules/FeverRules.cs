namespace Marrowby;

/// <summary>What orders bring on days of fever, and beginners gain for all that they do.</summary>
public static class FeverRules
{
    /// <summary>Rounds up. In decimals, so that 1.1 is 1.1 and ten coins don't become twelve: the conversion keeps seven digits.</summary>
    public static int Raise(int amount, float multiplier) => (int)decimal.Ceiling(amount * (decimal)multiplier);
}
