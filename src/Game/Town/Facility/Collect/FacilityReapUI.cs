using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// How full a store is, while something flies into it. It begins with what was there before, counts each thing as it arrives, and
/// goes when nothing new has set out for a while.
/// </summary>
public class FacilityReapUI : BaseUI
{
    [Authored("The store.")]
    private Label facilityNameLabel = null!;

    [Authored]
    private Label capacityMaxNumLabel = null!;

    [Authored]
    private Label capacityNumLabel = null!;

    [Authored("Counts up on it.")]
    private LabelCounterAnimation labelCounter = null!;

    [Authored]
    private SliderAnimation capacityBar = null!;

    [Authored("Where things fly to.")]
    private SceneObject productionIcon = null!;

    [Authored("Shows the store.")]
    private Picture sprite = null!;

    [Authored("Pictures of barn, silo and costume cabin.")]
    private List<Sprite> storeSprites = [];

    [Authored("Shown for the workshop's patterns, which take no room.")]
    private SceneObject apparelForeground = null!;

    [Authored("Shown for the stores.")]
    private SceneObject facilityUI = null!;

    [Authored("Seconds for which it stays.")]
    private float showDuration = 2;

    private ItemStoreType currentUIType = ItemStoreType.Hidden;
    private int capacityMaxNum;
    private int capacityNum;
    private float showCounter;

    public SceneObject ProductionIcon => productionIcon;

    /// <summary>Stays as it is when it shows that store already.</summary>
    public void OpenStore(ItemStoreType type)
    {
        showCounter = showDuration;
        if (type == currentUIType)
        {
            return;
        }

        Open(false);
        currentUIType = type;
        var isStore = type != ItemStoreType.InApparelWorkshop;
        apparelForeground.SetActive(!isStore);
        facilityUI.SetActive(isStore);
        sprite.Object.SetActive(isStore);
        if (isStore)
        {
            SetInitialization(type);
        }
    }

    /// <summary>
    /// So many have arrived. It never counts beyond what the player has, because some were on their way to another store, or in this one
    /// already when it was opened.
    /// </summary>
    public void PlusItems(int amount)
    {
        capacityNum = Math.Min(capacityNum + amount, CountIn(currentUIType));
        if (facilityUI.IsActive)
        {
            labelCounter.StartCounterAnimation(capacityNum);
            capacityBar.MoveToTarget(Fullness);
        }
    }

    public override void Close(bool animation)
    {
        currentUIType = ItemStoreType.Hidden;
        if (capacityBar.Object.IsActive)
        {
            capacityBar.StopAnimation();
        }

        base.Close(animation);
    }

    protected override void OnUpdate()
    {
        if (showCounter > 0 && (showCounter -= FrameClock.Delta) <= 0)
        {
            Close(false);
        }
    }

    private float Fullness => capacityMaxNum == 0 ? 0 : Math.Min(1, (float)capacityNum / capacityMaxNum);

    private static int CountIn(ItemStoreType type) => type switch
    {
        ItemStoreType.InSilo => Game.User.Items.SiloCount(),
        ItemStoreType.InCostumeCabin => Game.User.Costumes.TotalAmount,
        _ => Game.User.Items.BarnCount(),
    };

    private void SetInitialization(ItemStoreType type)
    {
        var facilities = Game.User.Facilities;
        var (store, picture) = type switch
        {
            ItemStoreType.InSilo => (facilities.Silo, 1),
            ItemStoreType.InCostumeCabin => (facilities.CostumeCabin, 2),
            _ => (facilities.Barn, 0),
        };
        (capacityMaxNum, capacityNum) = (store?.Capacity ?? 0, CountIn(type));
        sprite.Sprite = storeSprites[picture];
        facilityNameLabel.Text = store?.MstFacility?.Name ?? "";
        capacityMaxNumLabel.Text = capacityMaxNum.ToString();
        labelCounter.EndCounter();
        capacityNumLabel.Text = capacityNum.ToString();
        capacityBar.SetValue(Fullness);
    }
}
