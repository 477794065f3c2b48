using Data;

namespace Marrowby;

/// <summary>What takes up room in barn and silo.</summary>
public static class StorageRules
{
    /// <summary>The kinds shown there, in their order. Patterns and what belongs to events take no room.</summary>
    public static readonly string[] Kinds =
    [
        "Mst::LandItem",
        "Mst::ExpansionItem",
        "Mst::ToolItem",
        "Mst::ProduceItem",
        "Mst::RingItem",
        "Mst::AbilityItem",
        "Mst::SkillItem",
    ];

    public static bool TakesRoom(in MstItem item) => Array.IndexOf(Kinds, item.type) >= 0;
}
