using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lines to read while waiting.</summary>
public class TipsData : Component
{
    [Authored("Keys of their texts.")]
    private List<string> tips = [];

    /// <summary>Any of them; null when there is none.</summary>
    public string? GetRandom() => tips.Count == 0 ? null : Localization.Get(tips[Dice.Range(0, tips.Count)]);
}
