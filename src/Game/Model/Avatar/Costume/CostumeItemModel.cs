using System.Diagnostics.CodeAnalysis;
using Model;

namespace Marrowby;

/// <summary>A costume in the cabin, with its colours.</summary>
public class CostumeItemModel
{
    private readonly List<CostumeItemColorModel> colors;

    public CostumeItemModel(MstCostume mstCostume)
        : this([], mstCostume)
    {
    }

    /// <summary>Throws when the tables lack the costume.</summary>
    public CostumeItemModel(Data.CostumeItem data)
        : this(data, Game.Mst.Costumes.FetchById(data.mstCostumeId))
    {
    }

    /// <summary>Throws for a colour in which the costume isn't made.</summary>
    public CostumeItemModel(Data.CostumeItem data, MstCostume mstCostume)
        : this(data.colors.ConvertAll(color => new CostumeItemColorModel(color, mstCostume.Colors)), mstCostume)
    {
    }

    public CostumeItemModel(List<CostumeItemColorModel> colors, MstCostume mstCostume)
    {
        this.colors = colors;
        MstCostume = mstCostume;
        CountTotal();
    }

    public MstCostume MstCostume { get; }

    public int TotalAmount { get; private set; }

    /// <summary>The costume in each colour in which it is made.</summary>
    public List<CostumeItemTuple> ItemTuples => MstCostume.Colors.ConvertAll(color => ItemTuple(color));

    public static string GetParadeIconPath() => "Icons/Item/ParadePrincess";

    public static string GetPrincessIconPath() => "Icons/Item/CostumePrincess";

    /// <summary>Whom a costume fits, told by the name of its picture. Throws for other pictures.</summary>
    public static string ExtractGenderIconPath(string imagePath) => imagePath[(imagePath.LastIndexOf('/') + 1)..] switch
    {
        ['m', ..] => "Icons/Item/CostumeMale",
        ['f', ..] => "Icons/Item/CostumeFemale",
        _ => throw new ArgumentException($"{imagePath} does not contain gender info"),
    };

    /// <summary>Throws for a colour in which the costume isn't made.</summary>
    public CostumeItemColorModel FindOrCreateColor(MstCostumeColor mstCostumeColor)
    {
        var color = colors.Find(color => color.MstCostumeColor == mstCostumeColor);
        if (color is null)
        {
            color = new CostumeItemColorModel(new() { mstCostumeColorId = mstCostumeColor.Id }, MstCostume.Colors);
            colors.Add(color);
        }

        return color;
    }

    public int AmountOfColor(MstCostumeColor mstCostumeColor) => FindOrCreateColor(mstCostumeColor).Amount;

    public bool IsEnough(MstCostumeColor mstColor, int useAmount) => AmountOfColor(mstColor) >= useAmount;

    public CostumeItemTuple ItemTuple(MstCostumeColor mstCostumeColor) => ItemTuple(FindOrCreateColor(mstCostumeColor));

    /// <summary>Null for null.</summary>
    [return: NotNullIfNotNull(nameof(color))]
    public CostumeItemTuple? ItemTuple(CostumeItemColorModel? color) =>
        color is null ? null : new CostumeItemTuple(MstCostume, color.MstCostumeColor, color.Amount);

    public void IncreaseAmount(MstCostumeColor mstCostumeColor, int amount)
    {
        FindOrCreateColor(mstCostumeColor).IncreaseAmount(amount);
        CountTotal();
    }

    public void DecreaseAmount(MstCostumeColor mstCostumeColor, int amount)
    {
        FindOrCreateColor(mstCostumeColor).DecreaseAmount(amount);
        CountTotal();
    }

    /// <summary>A copy whose amounts can be changed freely.</summary>
    public CostumeItemModel Clone() => new(colors.ConvertAll(static color => color.Clone()), MstCostume);

    private void CountTotal() => TotalAmount = (int)Math.Min(colors.Sum(static color => (long)color.Amount), int.MaxValue);
}
