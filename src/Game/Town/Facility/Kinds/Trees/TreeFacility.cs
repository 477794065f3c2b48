using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A fruit tree. Its fruit ripens by itself, all of it hangs on the tree again after each harvest, and after fifteen harvests the
/// tree withers.
/// </summary>
public partial class TreeFacility : UtilityFacilityBase
{
    private const string fruitSpot = "fruit";

    /// <summary>Tells of the whole tree.</summary>
    private const int tooltipSlot = 3;

    private SceneObject? harvestEffect;
    private BasketDialog? basket;

    private int NoticeId => NotificationModel.TreeFacilityNotificationID + Model.Id;

    protected override bool OpensWindow => false;

    public override void OnTap(bool isHome)
    {
        if (!IsFelledView)
        {
            base.OnTap(isHome);
        }

        if (OnTapWithered(isHome) || !isHome)
        {
            return;
        }

        if (IsExistCompletedSlot())
        {
            OpenBasketMenu();
        }
        else if (IsExistUtilizingSlot())
        {
            OpenUtilizingView();
        }
    }

    /// <summary>Offers the basket, into which everything goes that it is drawn over.</summary>
    public void OpenBasketMenu() => basket = BasketDialog.Generate(Object, ToolTipPosition());

    /// <summary>Tells how long the fruit still takes.</summary>
    public void OpenUtilizingView() => Slots[Math.Min(tooltipSlot, SlotCount - 1)].ShowToolTip();

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        if (basket.IsAlive())
        {
            basket.Close(animation: false);
        }

        CloseTools();
        foreach (var slot in Slots)
        {
            slot.HideToolTip();
        }
    }

    public override void RestoreSlots()
    {
        if (Model.IsNew)
        {
            return;
        }

        if (Model.IsWithered)
        {
            RestoreWithered();
            return;
        }

        SetupSlot();
        harvestEffect ??= SharedPrefab.Find("EffectHarvest")!.InstantiateTo(Object);
        harvestEffect.LocalPosition = CrownPlace;
        UpdateHarvestEffect();
    }

    // Trees need no worker.

    public override void RestoreWorking()
    {
    }

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0) => null;

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
    }

    public override void OnProduceCompleted()
    {
        base.OnProduceCompleted();
        UpdateHarvestEffect();
    }

    /// <summary>The last fruit is off the tree: everything grows again, unless it was the tree's last harvest.</summary>
    public override void OnCollected()
    {
        base.OnCollected();
        if (IsExistCompletedSlot())
        {
            return;
        }

        UpdateHarvestEffect();
        if (Model.IsWithered)
        {
            ChangeDeadTree();
            return;
        }

        foreach (var slot in Slots)
        {
            ((TreeSlot)slot).Grow(GetTreeItemRecipe());
        }

        AnnounceLast();
    }

    public MstItemRecipe GetTreeItemRecipe() => MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id)[0];

    /// <summary>Glitters while there is something to fetch.</summary>
    public void UpdateHarvestEffect() => harvestEffect.Alive()?.SetActive(IsExistUpdatingSlot() || IsExistCompletedSlot());

    /// <summary>Ripens all fruit for crystals. It looks ripe at once, and can be fetched when the server agrees.</summary>
    public void OnChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        foreach (var slot in Slots)
        {
            ((TreeSlot)slot).OnChopTimeTree();
        }

        Model.ForceRipen().Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            foreach (var slot in Slots)
            {
                ((TreeSlot)slot).OnChopTimeTreeSuccess();
            }

            CancelNotification();
        }).AddTo(this);
    }

    // ---- The player hears when all fruit is ripe.

    public void SetNotification(GameTime endAt)
    {
        if (!Model.IsNew && SceneContext.IsHome)
        {
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.TreeFacility, string.Format(Localization.Get("TreeFacility.Notification"), MstData!.Name), (int)(endAt - GameTime.Now).TotalSeconds, NoticeId);
        }
    }

    public void CancelNotification()
    {
        if (!Model.IsNew)
        {
            LocalNotificationManager.CancelNotification(NoticeId);
        }
    }

    /// <summary>Makes the slots that it hasn't yet, each with the fruit that the model knows for it, and hangs them into the crown.</summary>
    private void SetupSlot()
    {
        // Their time stood still while a layout was edited.
        foreach (var slot in Slots)
        {
            slot.Initialize(this, slot.SlotModel);
        }

        for (var i = SlotCount; i < MstData!.SlotConfig.max; i++)
        {
            InstantiateSlot(Model.slots.Find(slot => slot.slotNumber == i + 1));
        }

        SetSlotsPosition();
        AnnounceLast();
    }

    private void SetSlotsPosition()
    {
        for (var i = 0; i < SlotCount; i++)
        {
            if (View?.Spot(fruitSpot + i) is { } spot)
            {
                Slots[i].Object.LocalPosition = new Vector3(spot, 0);
            }
        }
    }

    private Vector3 CrownPlace => new(View?.Spot(fruitSpot + 1) ?? Vector2.Zero, -1);

    private void AnnounceLast()
    {
        var last = GameTime.Now;
        foreach (var slot in Model.slots)
        {
            last = slot.endAt > last ? slot.endAt : last;
        }

        if (last > GameTime.Now)
        {
            SetNotification(last);
        }
    }
}
