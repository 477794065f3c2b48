namespace Marrowby;

/// <summary>What becomes of the clothes of those who leave the house.</summary>
public static class CostumeRules
{
    /// <summary>
    /// Whether the cabin should have what somebody wears who leaves the house. Else the clothes of generations would fill it, and shut
    /// the tailor: in its second half there is no room for more of the same.
    /// </summary>
    /// <param name="room">How many pieces the cabin holds.</param>
    /// <param name="owned">How many lie in it.</param>
    /// <param name="same">How many of them are of that costume, in any colour.</param>
    public static bool IsOfUse(int room, int owned, int same) => owned < room / 2 || same == 0;
}
