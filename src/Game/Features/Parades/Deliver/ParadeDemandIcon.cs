namespace Marrowby;

public static class ParadeDemandIcon
{
    /// <summary>Shows in an icon what a noble wishes for.</summary>
    public static void ShowIn(this ParadeDemandBase demand, ProductItemIcon icon)
    {
        if (demand.MstItem is { } item)
        {
            icon.Initialize(item);
        }
        else
        {
            icon.Initialize(demand.MstCostume!, demand.MstCostumeColor!);
        }
    }
}
