namespace Marrowby.Server;

/// <summary>Names that players give: to families, people and layouts.</summary>
internal static class Names
{
    private const int Longest = 20;

    /// <summary>The name without blanks around it. The client shows a text of its own when one is refused.</summary>
    public static string Check(string name)
    {
        var trimmed = name.Trim();
        return trimmed.Length is > 0 and <= Longest && !trimmed.Any(char.IsControl) ? trimmed : throw Refusal.Conflict(trimmed);
    }
}
