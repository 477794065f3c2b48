using Marrowby.Engine;

namespace Marrowby;

/// <summary>The effect of a message, by the way in which it comes.</summary>
public sealed record AwakeSeType(AwakeSeType.SeType type, string seName)
{
    public enum SeType
    {
        Normal = 0,
        Silence = 1,
    }

    /// <summary>Templates write "Normal effect, Silence -".</summary>
    internal static void Register() => TemplateValues.Register<List<AwakeSeType>>((text, _) => TemplatePairs.Read(text)
        .Select(pair => new AwakeSeType(Enum.Parse<SeType>(pair.Key), pair.Value == "-" ? "" : pair.Value)).ToList());
}
