/*
 * Turns a crop's keyword into the pictures of its growth. Find resolves the keyword through
 * GetSeedType and builds the set of sprites only the first time a kind is asked for. Later calls
 * share that set, from which the caller takes a phase by number or by name.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How each crop looks while it grows.</summary>
public class PlowFieldSlotResource : Component
{
    // In the order of the kinds.
    private static readonly string[] keywords =
    [
        "wheat", "corn", "soybean", "sugar_cane", "carrot", "tomato", "rice", "garlic", "potato", "red_pepper", "strawberry", "saffron", "cabbage", "pumpkin", "basil", "coriander",
        "turmeric", "eggplant", "pineapple",
    ];

    private readonly Dictionary<SeedType, PlowFieldSlotSprites> slotSprites = [];

    public enum SeedType
    {
        /// <summary>
        /// Each number is also the position of the kind's keyword in the array, and casts go both
        /// ways: "carrot" is found at 4 and becomes Carrot. A new kind needs the same place in both
        /// lists.
        /// </summary>
        Wheat = 0,
        Corn = 1,
        Soybean = 2,
        SugarCane = 3,
        Carrot = 4,
        Tomato = 5,
        Rice = 6,
        Garlic = 7,
        Potato = 8,
        RedPepper = 9,
        Strawberry = 10,
        Saffron = 11,
        Cabbage = 12,
        Pumpkin = 13,
        Basil = 14,
        Coriander = 15,
        Turmeric = 16,
        EggPlant = 17,
        Pineapple = 18,
    }

    /// <summary>By the keyword of the crop's item. Unknown ones look like wheat, with an error in the log.</summary>
    public static SeedType GetSeedType(string? keyword)
    {
        // Null isn't among the keywords, so it gives -1 and ends as wheat too.
        var index = Array.IndexOf(keywords, keyword);
        if (index >= 0)
        {
            return (SeedType)index;
        }

        Debug.LogError(keyword + " has not been set");
        return SeedType.Wheat;
    }

    public PlowFieldSlotSprites Find(string? keyword)
    {
        var type = GetSeedType(keyword);
        if (!slotSprites.TryGetValue(type, out var found))
        {
            // For corn the path is "Field/Crop/corn_", and the set adds 0 to 3 to it.
            slotSprites[type] = found = new PlowFieldSlotSprites(type, $"Field/Crop/{keywords[(int)type]}_");
        }

        return found;
    }

    public sealed class PlowFieldSlotSprites(SeedType type, string path)
    {
        /// <summary>
        /// Valid numbers are 0 to 3; SpriteAtIndex answers 4 or -1 with the seed.
        /// </summary>
        public const int Phase = 4;

        private readonly Sprite?[] pictures = [.. Enumerable.Range(0, Phase).Select(phase => Resources.Load<Sprite>(path + phase))];

        public SeedType type { get; } = type;

        public Sprite? seed => pictures[0];

        public Sprite? growing => pictures[1];

        public Sprite? green => pictures[2];

        public Sprite? ripe => pictures[3];

        /// <summary>The seed for every number that means no picture.</summary>
        public Sprite? SpriteAtIndex(int index) => index is > 0 and < Phase ? pictures[index] : seed;
    }
}
