using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// From the drop on the field to the thing that stands there.
public partial class Shop
{
    [Authored("Carries an animal to its pen.")]
    private Prefab slotTransferPrefab = null!;

    private ShopReserveBuyItem? reserveBuyItem;
    private FacilityBase? rebirthFacility;
    private MstShop? rebirthMstShop;

    /// <summary>What was bought.</summary>
    public readonly record struct BuyInfo(FacilityBase facility, bool usedCrystal);

    /// <summary>An article was dropped on the field. What lies in the store is put up again, everything else is bought.</summary>
    public void OnShopItemSelect(MstShop row, Vector3 dropPosition)
    {
        if (row.Category == MstShopEnums.Categories.Animal)
        {
            var animal = FacilityManager.Instance.InstantiateFacilitySlot(dropPosition, row.MstFacility!);
            BeginPurchase(animal, row);
            FarmRoot.Instance.Instantiate<SlotTransfer>(slotTransferPrefab.gameObject!).Initialize((StockSlot)animal, this, row, dropPosition);
            return;
        }

        var model = FacilityModel.CreateDummyModel(row.MstFacility!, IngameController.Layout?.EditTarget);
        var mockup = FacilityManager.Instance.CreateShopMockUp(dropPosition, model);
        if (ShopContent.StockAmount(row) < 1)
        {
            BeginPurchase(mockup, row);
        }
        else
        {
            BeginRebirthFacility(mockup, row);
        }

        IngameController.Instance!.StartTransfer(mockup, new TransferShopPurchase(mockup, this, IngameController.Layout?.EditTarget));
    }

    public void BeginPurchase(FieldObject fieldObject, MstShop row)
    {
        CurrentStatus = Status.Purchase;
        reserveBuyItem = new ShopReserveBuyItem(fieldObject, row);
        Suspend(true);
    }

    public void BeginRebirthFacility(FacilityBase facility, MstShop row)
    {
        CurrentStatus = Status.Rebirth;
        (rebirthFacility, rebirthMstShop) = (facility, row);
        Suspend(true);
    }

    // ---- Buying

    /// <summary>Pays for the facility and makes it. Fails when the player doesn't pay after all.</summary>
    public Promise<BuyInfo> BuyFacility(bool editMode)
    {
        var item = reserveBuyItem!;
        var mockup = (FacilityBase)item.ReserveObj;
        var (model, position) = (mockup.Model, mockup.Position);
        var bought = new Deferred<BuyInfo>();
        BuyInternal(usedCrystal =>
        {
            var made = new Deferred<Unit>();
            FacilityManager.Instance.InstantiateFacility(
                position,
                model,
                facility =>
                {
                    made.Resolve(Unit.Default);
                    bought.Resolve(new BuyInfo(facility, usedCrystal));
                },
                applyConstruction: !editMode,
                create: !item.MstShop.Playable, // a new bench stands empty until the player sends a family member there
                hide: false);
            return made;
        }).Fail(bought.Reject);
        return bought;
    }

    /// <summary>Pays for an animal that comes into the pen where it is now.</summary>
    public Promise<Unit> BuyAnimal(StockFarmFacility stockFarm)
    {
        var position = reserveBuyItem!.ReserveObj.Object.Position;
        return BuyInternal(usedCrystal =>
        {
            var made = new Deferred<Unit>();
            stockFarm.PurchaseAnimal(position, usedCrystal, () => made.Resolve(Unit.Default));
            return made;
        });
    }

    /// <summary>The player has thought better of it. The promise has failed already.</summary>
    public Promise<Unit> BuyCancel()
    {
        if (CurrentStatus != Status.Purchase)
        {
            return Promises.Rejected<Unit>(new InvalidOperationException("非購入操作なのにBuyCancelが呼ばれました"));
        }

        EndPurchase(true);
        Resume(true);
        return Promises.Rejected<Unit>(new CancelException());
    }

    /// <summary>Brings the shop back. For a new player it closes, so that the lesson goes on.</summary>
    public void OnPurchaseCompleted()
    {
        if (!TutorialManager.InTutorial)
        {
            Resume(true);
            return;
        }

        // It sleeps already, so there is nothing to be seen or heard.
        OnClose?.Invoke();
        UpdateMenuItem();
    }

    // ---- Putting up again

    public Promise<FacilityBase> RebirthFacility(bool editMode)
    {
        var made = new Deferred<FacilityBase>();
        var (mockup, row) = (rebirthFacility!, rebirthMstShop!);
        FacilityManager.Instance.InstantiateFacility(
            mockup.Position,
            mockup.Model,
            facility =>
            {
                if (row.IsDecoration)
                {
                    ShopStorage.HideNewIcon(row);
                }

                EndRebirthFacility();
                made.Resolve(facility);
            },
            applyConstruction: !editMode,
            create: false,
            hide: false);
        return made;
    }

    public Promise<Unit> CancelRebirthFacility()
    {
        EndRebirthFacility();
        Resume(true);
        return Promises.Rejected<Unit>(new CancelException());
    }

    public void OnRebirthCompleted() => Resume(true);

    public void ResetStatus() => CurrentStatus = Status.Normal;

    // ---- Many at once

    public Promise<List<FacilityModel>> BulkSet(int mstFacilityId, List<FacilityBase> facilities) => FacilityModel.BulkSet(mstFacilityId, ModelsOf(facilities));

    /// <param name="isBuyOnly">The thing in the player's hand is among them: its stand-in goes when they are bought.</param>
    public Promise<List<FacilityModel>> BulkBuyAndSet(int mstFacilityId, List<FacilityBase> facilities, bool isCrystal, bool isBuyOnly) =>
        EndingPurchase(FacilityModel.BulkBuyAndSet(mstFacilityId, ModelsOf(facilities), isCrystal), isBuyOnly);

    /// <summary>Buys facilities for the layout that is edited. They aren't placed in the town.</summary>
    public Promise<List<FacilityModel>> BulkBuy(int mstFacilityId, List<FacilityBase> facilities, bool isCrystal, bool isBuyOnly) =>
        EndingPurchase(FacilityModel.BulkBuy(mstFacilityId, ModelsOf(facilities), isCrystal), isBuyOnly);

    private static List<FacilityModel> ModelsOf(List<FacilityBase> facilities) => facilities.ConvertAll(static facility => facility.Model);

    private Promise<List<FacilityModel>> EndingPurchase(Promise<List<FacilityModel>> request, bool isBuyOnly) => request.Done(_ =>
    {
        if (isBuyOnly)
        {
            ShopStorage.HideNewIcon(reserveBuyItem!.MstShop);
            EndPurchase(false);
        }
    });

    // ---- Paying

    /// <summary>Decides how it is paid, and takes the price when the thing is there.</summary>
    private Promise<Unit> BuyInternal(Func<bool, Promise<Unit>> generate)
    {
        var item = reserveBuyItem!;
        if (!item.MstShop.IsAvailable())
        {
            PopupMessageNotifier.Instance.NoticeMessage(Localization.Get("Shop.Buy.LimitedTimeOver"), item.ReserveObj.Object.Position, AwakeSeType.SeType.Normal);
            return BuyCancel();
        }

        var (money, crystal, isCrystalOnly, place) = (item.Money, item.Crystal, item.IsCrystalOnly, IconLauncher.WorldToUIPoint(item.ReserveObj.Object));
        var paid = new Deferred<Unit>();
        if (isCrystalOnly ? !user!.IsEnoughCrystal(crystal) : !user!.IsEnoughMoney(money))
        {
            Sound("se_common_cancel");
            var offer = UseDiamondWindow.Generate(
                Localization.Get("Shop.UseDiamondWindow.Message"),
                crystal,
                Localization.Get("Shop.UseDiamondWindow.OK"),
                Localization.Get("Shop.UseDiamondWindow.Cancel"),
                Localization.Get(isCrystalOnly ? "Shop.UseDiamondWindow.DecoNoticeMessage" : "Shop.UseDiamondWindow.NoticeMessage"));
            offer.onUseCrystal = PayCrystals;

            // The back key and a tap beside the window refuse as well.
            offer.OnDisappeared = () =>
            {
                if (reserveBuyItem == item)
                {
                    BuyCancel().Fail(paid.Reject);
                }
            };
        }
        else if (isCrystalOnly)
        {
            GameController.Instance.TryConsumeCrystal(crystal, PayCrystals, () => BuyCancel().Fail(paid.Reject));
        }
        else
        {
            ExcuteBuy(generate, usedCrystal: false).Done(_ =>
            {
                IngameController.PayMoney(money, place);
                paid.Resolve(Unit.Default);
            });
        }

        return paid;

        void PayCrystals(Action<int, Vector3> apply) => ExcuteBuy(generate, usedCrystal: true).Done(_ =>
        {
            apply(crystal, place);
            paid.Resolve(Unit.Default);
        });
    }

    private Promise<Unit> ExcuteBuy(Func<bool, Promise<Unit>> generate, bool usedCrystal)
    {
        ShopStorage.HideNewIcon(reserveBuyItem!.MstShop);
        var made = generate(usedCrystal);
        EndPurchase(true);
        return made;
    }

    /// <summary>Takes away what stood for the thing.</summary>
    private void EndPurchase(bool changeStatus)
    {
        if (reserveBuyItem?.ReserveObj is FacilityBase facility)
        {
            facility.Remove();
        }
        else
        {
            reserveBuyItem?.ReserveObj.Alive()?.Object.Destroy();
        }

        reserveBuyItem = null;
        if (changeStatus)
        {
            CurrentStatus = Status.Normal;
        }
    }

    private void EndRebirthFacility()
    {
        rebirthFacility?.Remove();
        (rebirthFacility, rebirthMstShop, CurrentStatus) = (null, null, Status.Normal);
    }

    /// <summary>The player doesn't want it after all.</summary>
    public sealed class CancelException : Exception;
}
