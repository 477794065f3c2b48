namespace Marrowby;

/// <summary>Something in store as a small picture, with how many there are.</summary>
public class ShopCatalogContent : ShopContent
{
    public override bool UpdateVisual()
    {
        numLabel.Text = StockAmount(mstShop).ToString();
        return UpdateMarks();
    }
}
