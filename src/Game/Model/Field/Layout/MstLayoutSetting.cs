namespace Model;

/// <summary>What one more layout costs.</summary>
public sealed class MstLayoutSetting(Data.MstLayoutSetting data)
{
    public int CrystalAmount => data.crystal;
}
