namespace Marrowby.Server;

/// <summary>Items held, by master id.</summary>
public sealed class Goods
{
    public SortedDictionary<int, int> Amounts { get; set; } = [];

    public int Of(int mstItemId) => Amounts.GetValueOrDefault(mstItemId);

    public void Add(int mstItemId, int amount) =>
        Amounts[mstItemId] = Math.Clamp(Of(mstItemId) + amount, 0, ProgressRules.MaxAmount);
}

/// <summary>A held item as the client reads it.</summary>
public sealed record ItemAmount(int Id, int MstItemId, int Amount);

/// <summary>Clothes in the cabin. Worn ones are not among them, nor the default clothes, of which there are always enough.</summary>
public sealed class Wardrobe
{
    public SortedDictionary<int, SortedDictionary<int, int>> Costumes { get; set; } = [];

    public int Of(int mstCostumeId, int mstCostumeColorId) =>
        Costumes.TryGetValue(mstCostumeId, out var colors) ? colors.GetValueOrDefault(mstCostumeColorId) : 0;

    public void Add(int mstCostumeId, int mstCostumeColorId, int amount)
    {
        if (!Costumes.TryGetValue(mstCostumeId, out var colors))
        {
            Costumes[mstCostumeId] = colors = [];
        }

        colors[mstCostumeColorId] = Math.Clamp(colors.GetValueOrDefault(mstCostumeColorId) + amount, 0, ProgressRules.MaxAmount);
    }
}
