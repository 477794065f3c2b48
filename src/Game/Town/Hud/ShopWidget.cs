using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The way to the shop: tells of new things, and of those that wait in store while the town is rearranged.</summary>
public class ShopWidget : Component
{
    private static readonly MstShop.Categories[] countedCategories = [MstShop.Categories.Farm, MstShop.Categories.Manufacturer, MstShop.Categories.Tree];

    [Authored]
    private Button shopButton = null!;

    [Authored("There is something new.")]
    private SceneObject newIconInShopButton = null!;

    [Authored("How much waits in store.")]
    private Badge countIconInShopButton = null!;

    private Action? onShopButtonClick;
    private int shopBadgeCount;

    public Button ShopButton => shopButton;

    /// <summary>Without a shop to open there is no button.</summary>
    public void InitializeForMyTerritory(Action? onShopButtonClick)
    {
        this.onShopButtonClick = onShopButtonClick;
        Object.SetActive(onShopButtonClick is not null);
    }

    public void InitializeForOtherTerritory() => Object.SetActive(false);

    public void SetActiveLayoutEdit(bool isActive) => Object.SetActive(onShopButtonClick is not null);

    public void OnShopButtonClicked() => onShopButtonClick?.Invoke();

    public void SetActiveNewIcon(bool isActive) => newIconInShopButton.SetActive(isActive);

    /// <summary>Counts anew. Outside of layout editing nothing is shown.</summary>
    public void UpdateShopTotalCountIcon()
    {
        if (IngameController.Layout?.EditTarget is not { } layout)
        {
            countIconInShopButton.Count = 0;
            return;
        }

        shopBadgeCount = 0;
        foreach (var category in countedCategories)
        {
            foreach (var entry in MstShop.FindAllAvailableByCategory(category))
            {
                shopBadgeCount += layout.FindStocks(entry.MstFacility!.Id).Count;
            }
        }

        ShowCount();
    }

    /// <summary>Something was put back into store.</summary>
    public void UpdateShopCountIcon(MstFacility mstFacility)
    {
        if (MstShop.FindByFacilityID(mstFacility.Id) is { } entry && countedCategories.Contains(entry.Category))
        {
            shopBadgeCount++;
        }

        ShowCount();
    }

    private void ShowCount() => countIconInShopButton.Count = shopBadgeCount;
}
