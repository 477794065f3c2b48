namespace Marrowby;

/// <summary>Codes that players copy by hand.</summary>
public static class TypedCode
{
    /// <summary>Gives the code that is meant: input methods write letters and digits in full width, and gaps around it count for nothing.</summary>
    public static string Read(string typed) =>
        string.Concat(typed.Trim().Select(static sign => sign is >= '\uFF01' and <= '\uFF5E' ? (char)(sign - '\uFF01' + '!') : sign));
}
