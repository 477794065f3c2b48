namespace Marrowby;

/// <summary>The effect of a message, by the way in which it comes.</summary>
public sealed record AwakeSeType(AwakeSeType.SeType type, string seName)
{
    public enum SeType
    {
        Normal = 0,
        Silence = 1,
    }
}
