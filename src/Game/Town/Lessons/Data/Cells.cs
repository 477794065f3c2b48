namespace Tutorial.Data;

internal static class Cells
{
    /// <summary>An empty cell means the first member; otherwise its exact name or its number stands there. Anything else throws.</summary>
    public static T ParseEnum<T>(string text)
        where T : struct, Enum => text.Length == 0 ? default : Enum.Parse<T>(text);
}
