using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>A pen. A family member feeds each animal, which digests and then gives its product.</summary>
public class StockFarmFacility : UtilityFacilityBase
{
    private const string otherTerritoryNothingSE = "se_common_open";

    private const string shorteningLesson = "ShorteningOfTime";

    /// <summary>How near to the fence an animal is put down.</summary>
    private const float nearestToFence = 10;

    private readonly EndTimes endTimes;
    private ItemChooseDialog? itemChooseDialog;

    public StockFarmFacility() => endTimes = new EndTimes(() => Model.slots, Announce, () => LocalNotificationManager.CancelNotification(NoticeId));

    public override string OverrideAnimeName => "Feed";

    public bool IsAnimalSlotMax => Model.Capacity >= MstData!.SlotConfig.max;

    protected override SceneObject UtilizeTarget => Slots[0].Object;

    /// <summary>The feed lies above it.</summary>
    protected override Indicator.Direction UtilizeDirection => Indicator.Direction.Up;

    private int NoticeId => NotificationDecorator.StockFarmId(Category) + Model.Id;

    /// <summary>There are never more animals in a pen than the family can feed.</summary>
    public bool CanAddAnimalSlot(int maxFamilyWorkload) => !IsAnimalSlotMax && Model.Capacity < maxFamilyWorkload;

    /// <summary>Fetches from one animal a tap; when there is nothing to fetch, the player chooses who feeds the hungry ones.</summary>
    public override void OnTap(bool isHome)
    {
        if (TutorialManager.EventTag == "BuyChicken" || CheckOnTapTutorialTarget)
        {
            return;
        }

        if (TutorialManager.EventTag == shorteningLesson && Slots[0].IsUtilizing)
        {
            // The first animal may be hidden behind the avatar that feeds it.
            Slots[0].OnTap(isHome);
            return;
        }

        if (!isHome)
        {
            SoundManager.Instance.PlaySound(SlotCount > 0 ? TapSE : otherTerritoryNothingSE);
            return;
        }

        if (SlotCount == 0)
        {
            NoticeFieldMessage(string.Format(Localization.Get("DoesNotHaveAnyAnimal"), MstData!.Name, MstData.SlotConfig.name));
            return;
        }

        PlayTapSE();
        if (Slots.Find(static animal => animal.IsCompleted) is { } ready)
        {
            ready.Collect();
        }
        else if (!IsExistWaitingSlot())
        {
            NoticeFieldMessage(string.Format(Localization.Get("DoesNotHaveHungryAnimal"), MstData!.SlotConfig.name));
        }
        else if (BelongMainAvatar is { } worker)
        {
            OpenFeedDialog(worker.ModelData);
        }
        else
        {
            OpenAvatarMenu();
        }
    }

    public override bool OnAvatarTap(bool isHome)
    {
        OnTap(isHome);
        return true;
    }

    public void OpenAvatarMenu() => WorkerChoice.Choose(this, static avatar => avatar.IsAvailable && !avatar.IsWorking(), OpenFeedDialog);

    /// <summary>
    /// Offers the feed that the avatar can give to the animals. It stays when the last animal is ready, because the worker can also
    /// feed on the way home.
    /// </summary>
    public void OpenFeedDialog(AvatarModel avatar)
    {
        if (BelongMainAvatar is { ModelData.IsButler: true })
        {
            ShowButlerHandoffMessage();
            return;
        }

        itemChooseDialog = UIManager.Instance.PresentUI<ItemChooseDialog>("FeedDialog", null);
        itemChooseDialog.Initialize(this, MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id), avatar, Object, ToolTipPosition());
    }

    /// <summary>One more animal, bought in the shop, comes into the pen where it was dropped. None when the pen is full.</summary>
    public StockSlot? PurchaseAnimal(Vector3 createPosition, bool isUsedCrystal, Action? onSuccess)
    {
        if (IsAnimalSlotMax)
        {
            return null;
        }

        Model.PurchaseAnimal(isUsedCrystal).WithLock(UIManager.LockType.Transparent).Done(_ => onSuccess?.Invoke()).AddTo(this);
        var animal = (StockSlot)InstantiateSlot(null);
        animal.Object.Position = createPosition;
        animal.AdjustDropPosition();
        return animal;
    }

    /// <summary>Lets a new player feed the first animal and learn to shorten the time.</summary>
    public void OnEnterTutorial(Event e)
    {
        if (CheckOnTapTutorialTarget || e.stepGroup.EventTag is not ("FeedChicken" or shorteningLesson) || SlotCount == 0)
        {
            return;
        }

        var animal = Slots[0];
        if (e.stepGroup.EventTag == shorteningLesson && !animal.IsUtilizing)
        {
            TutorialManager.Instance.CompleteOneStep();
            return;
        }

        TutorialManager.Instance.LockAllFieldObject([animal.Object, Object]);
        IndicatorFactory.GenerateForField(animal.Object, Indicator.Direction.Down, Indicator.LabelType.Tap);
    }

    public override void OnCollected()
    {
        base.OnCollected();
        SetNotification();
        if (TutorialManager.EventTag == "CollectEgg")
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    public override void RestoreSlots()
    {
        base.RestoreSlots();
        PrepareEmptySlots(Model.Capacity);
        foreach (var animal in Slots)
        {
            ((StockSlot)animal).RestorePosition();
        }
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        foreach (var animal in Slots)
        {
            animal.HideToolTip();
        }

        if (itemChooseDialog.IsAlive())
        {
            itemChooseDialog.Close(animation: false);
        }
    }

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.StockFarm;

    /// <summary>The player hears when the next animal is ready. Called when one is fed or fetched from, or the player turns to something else.</summary>
    public void SetNotification()
    {
        if (!Model.IsNew && SceneContext.IsHome)
        {
            endTimes.AnnounceNext();
        }
    }

    /// <summary>The nearest point to a local one at which an animal isn't in the fence.</summary>
    internal Vector3 ClampToArea(Vector3 local)
    {
        if (Object.GetComponent<FreeWalkArea>() is not { } area)
        {
            return local;
        }

        var (tiles, corner) = (FarmRoot.Territory.Tiles, new Vector3(area.LocalAreaBase, 0));
        var grid = tiles.WorldToGridPosition(local - corner + tiles.TileOrigin);
        var inside = tiles.GridPositionToWorld(Inside(grid.X, area.LocalAreaSize.X), Inside(grid.Y, area.LocalAreaSize.Y)) - tiles.TileOrigin + corner;
        return inside with { Z = local.Z };

        static float Inside(float value, float size) => MathF.Min(MathF.Max(value, nearestToFence), size - 1);
    }

    private void Announce(int seconds) =>
        LocalNotificationManager.SetNotification(NotificationDecorator.StockFarmType(Category), NotificationDecorator.StockFarmMessage(Category), seconds, NoticeId);
}
