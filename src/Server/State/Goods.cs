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
    public List<CostumeStock> Costumes { get; set; } = [];

    public int Of(int mstCostumeId, int mstCostumeColorId) => Find(mstCostumeId, mstCostumeColorId)?.Amount ?? 0;

    public void Add(int mstCostumeId, int mstCostumeColorId, int amount)
    {
        var costume = Costumes.Find(c => c.MstCostumeId == mstCostumeId);
        if (costume == null)
        {
            Costumes.Add(costume = new CostumeStock { MstCostumeId = mstCostumeId });
        }

        var color = costume.Colors.Find(c => c.MstCostumeColorId == mstCostumeColorId);
        if (color == null)
        {
            costume.Colors.Add(color = new ColorStock { MstCostumeColorId = mstCostumeColorId });
        }

        color.Amount = Math.Clamp(color.Amount + amount, 0, ProgressRules.MaxAmount);
    }

    private ColorStock? Find(int mstCostumeId, int mstCostumeColorId) =>
        Costumes.Find(c => c.MstCostumeId == mstCostumeId)?.Colors.Find(c => c.MstCostumeColorId == mstCostumeColorId);
}

public sealed class CostumeStock
{
    public int MstCostumeId { get; set; }

    public List<ColorStock> Colors { get; set; } = [];
}

public sealed class ColorStock
{
    public int MstCostumeColorId { get; set; }

    public int Amount { get; set; }
}
