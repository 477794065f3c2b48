/*
 * Sends the copies that were let go to the server and turns them into the player's own facilities.
 * SealFacilites tidies the list, adds the placed thing where it is bought along, and lets Seal
 * choose between the town and a layout being edited. Both ways go through Send, which checks the
 * answer, takes the agreed copies off provisionalFacilities and settles each with its model; Buy
 * adds the price and the payment. A line still in hand isn't included, so
 * ProvisionalPutDummyFacilities must have run before.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// The copies become real. Whatever the server has agreed to is no copy any more, so that a second try sends only the rest.
public partial class FacilitiesDragLineGenerator
{
    /// <summary>Where the shop sells the line, it sells what is being placed along with it, and the caller has nothing more to place.</summary>
    public Promise<Unit> SealFacilites()
    {
        // A copy still loading has no facility to send. Drop marks it, so that Take removes the
        // facility should it arrive later. FindAll returns a list of its own, which allows
        // removing inside the loop.
        foreach (var late in provisionalFacilities.FindAll(static copy => copy.facility is null))
        {
            late.Drop();
            provisionalFacilities.Remove(late);
        }

        if (!BuysOriginal || PurchasePlanCount == 0)
        {
            return Seal(isBuyOnly: false);
        }

        original.UpdateModelTransform();
        // Marked as a purchase so that Buy counts and sends it with the others: three bought
        // copies and the thing itself make a request for four.
        var own = new ProvisionalInfo(original.GetGridPoint(), original.Model) { isPurchasePlan = true };
        var made = new Deferred<FacilityBase>();
        FacilityManager.Instance.InstantiateFacility(original.Position, original.Model, made.Resolve, applyConstruction: false, create: false, hide: false);
        return made
            .Then(facility =>
            {
                // Must precede Seal, because Planned reads the facility that Take fills in.
                own.Take(facility);
                provisionalFacilities.Add(own);
                return Seal(isBuyOnly: true);
            })
            .Fail(_ =>
            {
                // Without this a second try would find the entry of the first and buy the thing
                // twice.
                provisionalFacilities.Remove(own);
                own.Drop();
            });
    }

    /// <summary>The server answers in the order in which it was asked.</summary>
    private static List<FacilityModel> Checked(List<FacilityModel> answer, List<FacilityBase> asked) =>
        answer.Count == asked.Count && answer.TrueForAll(static model => model.id >= 0) ? answer : throw new InvalidOperationException("Facility DragLine Generate Fail.");

    private Promise<Unit> Seal(bool isBuyOnly) => (EditTarget is null ? SetFacilities(isBuyOnly) : SetLayout(isBuyOnly)).AddTo(FacilityManager.Instance);

    private Promise<Unit> SetFacilities(bool isBuyOnly)
    {
        var (shop, manager) = (IngameController.Shop!, FacilityManager.Instance);
        // Stored copies go first, and purchases are asked for only after that succeeded. If buying
        // then fails, the stored ones are already settled and only the purchases remain.
        return Send(Planned(toBuy: false), stored => shop.BulkSet(kind.Id, stored), (facility, model) => Settle(facility, model, manager.SetToCollection))
            .Then(_ => Buy((bought, isCrystal) => shop.BulkBuyAndSet(kind.Id, bought, isCrystal, isBuyOnly), (facility, model) => Settle(facility, model, manager.AddToCollection)));

        static void Settle(FacilityBase facility, FacilityModel model, Action<FacilityModel> own)
        {
            // The server's model replaces the provisional one, with its negative id, before the
            // collection gets it.
            facility.Model = model;
            facility.MoveEnd();
            own(model);
            facility.Restore(resting: false);
        }
    }

    /// <summary>Only purchases go to the server; the plan learns of all.</summary>
    private Promise<Unit> SetLayout(bool isBuyOnly)
    {
        var settled = new List<FacilityBase>();
        return Buy((bought, isCrystal) => IngameController.Shop!.BulkBuy(kind.Id, bought, isCrystal, isBuyOnly), (facility, model) =>
        {
            // Only the id is taken over here; the copy's own model keeps the rest, unlike in the
            // town.
            facility.Model.id = model.id;
            settled.Add(facility);
        }).Done(_ =>
        {
            // Stored copies are read before the list is cleared. This also runs when there was
            // nothing to buy, but not after a failed purchase, which leaves them for the next try.
            settled.AddRange(Planned(toBuy: false));
            provisionalFacilities.Clear();
            IngameController.Layout!.UpdatePositions(settled);
            foreach (var facility in settled)
            {
                facility.MoveEnd();
                facility.Restore(resting: true);
            }
        });
    }

    private Promise<Unit> Buy(Func<List<FacilityBase>, bool, Promise<List<FacilityModel>>> request, Action<FacilityBase, FacilityModel> settle)
    {
        var bought = Planned(toBuy: true);
        if (bought.Count == 0)
        {
            return UnitPromise.Resolved;
        }

        // The price is that of what the player had before.
        var (price, isCrystal) = ShopDecorator.CalcBulkPrice(bought.Count, ShopRow!);
        // Payment is taken from the local user only after success, in one currency for the whole
        // batch.
        return Send(bought, facilities => request(facilities, isCrystal), settle).Done(_ =>
        {
            if (isCrystal)
            {
                Game.User.Crystal -= price;
                IconLauncher.Instance.CreateFallCrystalIcon(Vector3.Zero, -price);
            }
            else
            {
                IngameController.PayMoney(price);
            }
        });
    }

    private Promise<Unit> Send(List<FacilityBase> facilities, Func<List<FacilityBase>, Promise<List<FacilityModel>>> request, Action<FacilityBase, FacilityModel> settle) =>
        facilities.Count == 0 ? UnitPromise.Resolved : request(facilities).SelectWithCatch(answer => Checked(answer, facilities)).Done(models =>
        {
            // An answer that fails Checked, such as two models for three facilities, never gets
            // here and leaves the list whole. Removal precedes settling, so an agreed copy isn't
            // sent again even if settling throws.
            provisionalFacilities.RemoveAll(copy => facilities.Contains(copy.facility!));
            for (var i = 0; i < facilities.Count; i++)
            {
                settle(facilities[i], models[i]);
            }
        }).AsUnit();

    /// <summary>
    /// Keeps the order of the list, which Send relies on when it pairs facilities and models by
    /// index.
    /// </summary>
    private List<FacilityBase> Planned(bool toBuy) => provisionalFacilities.FindAll(copy => copy.isPurchasePlan == toBuy).ConvertAll(static copy => copy.facility!);
}
