/*
 * Shows the day's items on one page of a slidable view. The window builds the pages from its
 * prefabs, looks for the one that carries a GiftedDailyRewardPage and hands it the items.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The parcel that the knight sends each day.</summary>
public class GiftedDailyRewardWindow : WindowUI
{
    [Authored("One of them shows what is in the parcel.")]
    private List<Prefab> pagePrefabs = [];

    public void Initialize(List<MstItem> items)
    {
        var view = UIManager.Instance.GenerateUI<SlidableView>();
        view.OnOk.Subscribe(_ => OnCloseButtonClicked()).AddTo(this);
        SetRootUI(view);
        // Pages without the component stay as authored, and if none has it the items are not
        // shown.
        view.Initialize<Widget>(pagePrefabs).Select(static page => page.Object.GetComponent<GiftedDailyRewardPage>()).FirstOrDefault(static page => page is not null)?.Initialize(items);
    }
}

/// <summary>What is in it.</summary>
public class GiftedDailyRewardPage : Component
{
    [Authored]
    private List<Picture> itemIcons = [];

    [Authored]
    private List<Label> itemNames = [];

    /// <summary>There is room for the first three.</summary>
    public void Initialize(List<MstItem> items)
    {
        // Zip stops at the shortest list: with two items and three icons, the third icon and name
        // keep their authored content.
        foreach (var (item, icon, name) in items.Zip(itemIcons, itemNames))
        {
            new SpriteLoader(icon).AddTo(this).Load(item.ImagePath);
            name.Text = item.Name;
        }
    }
}
