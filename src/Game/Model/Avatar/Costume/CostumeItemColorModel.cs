using Model;

namespace Marrowby;

/// <summary>How many of one colour of a costume lie in the cabin.</summary>
public class CostumeItemColorModel
{
    public const int AmountMax = 999999999;

    private Data.CostumeItemColor data;

    /// <summary>Throws for a colour that isn't among the allowed ones.</summary>
    public CostumeItemColorModel(Data.CostumeItemColor data, List<MstCostumeColor> colors)
        : this(data, colors.Find(color => color.Id == data.mstCostumeColorId)
            ?? throw new ArgumentException("Invalid Costume Color"))
    {
    }

    public CostumeItemColorModel(Data.CostumeItemColor data, MstCostumeColor color)
    {
        this.data = data;
        MstCostumeColor = color;
    }

    public MstCostumeColor MstCostumeColor { get; set; }

    public int Amount => data.amount;

    public void IncreaseAmount(int amount) => data.amount = (int)Math.Clamp((long)amount + data.amount, 0, AmountMax);

    public void DecreaseAmount(int amount) => IncreaseAmount(-amount);

    public CostumeItemColorModel Clone() => new(data, MstCostumeColor);
}
