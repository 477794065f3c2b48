using Api;
using Model;
using R3;

namespace Marrowby;

// Buying, placing and storing. Answers are written into the model before the request's promise resolves; a refusal changes
// nothing. What needs a position throws without one.
public partial class FacilityModel
{
    /// <summary>Buys several and places them where the models say. Resolves with the server's own models.</summary>
    public static Promise<List<FacilityModel>> BulkBuyAndSet(int mstFacilityId, List<FacilityModel> facilities, bool isCrystal) =>
        FacilityApi.BulkBuyAndSet(mstFacilityId, facilities, isCrystal, editMode: false);

    /// <summary>Buys several for the layout that is edited. They are placed when it is saved.</summary>
    public static Promise<List<FacilityModel>> BulkBuy(int mstFacilityId, List<FacilityModel> facilities, bool isCrystal) =>
        FacilityApi.BulkBuyAndSet(mstFacilityId, facilities, isCrystal, editMode: true);

    /// <summary>Places several out of storage where the models say. Resolves with the server's own models.</summary>
    public static Promise<List<FacilityModel>> BulkSet(int mstFacilityId, List<FacilityModel> facilities) =>
        FacilityApi.BulkSet(mstFacilityId, facilities);

    /// <summary>All that the player owns now, to be merged into the player's model.</summary>
    public static Promise<FacilitiesAndStoredFacilities> StoredAndOnTerritory() => FacilityApi.StoredAndOnTerritory();

    /// <summary>Buys this facility. Resolves with it.</summary>
    public Promise<FacilityModel> Create(bool payWithCrystal, bool editMode) =>
        FacilityApi.Create(MstFacility, u!.Value, v!.Value, direction, payWithCrystal, editMode)
            .Done(created =>
            {
                id = created.id;
                slots = created.slots;
                mstFacilityDropId = created.mstFacilityDropId;
                onCreated?.Invoke();
            })
            .Select(_ => this);

    /// <summary>Tells the server the position that the model has already.</summary>
    public Promise<Unit> Move() => FacilityApi.Move(this, u!.Value, v!.Value, direction);

    /// <summary>Opens what has been built.</summary>
    public Promise<Unit> Activate() => FacilityApi.Activate(this).Done(_ => activated = true);

    /// <summary>Places one out of storage. Resolves with this facility.</summary>
    public Promise<FacilityModel> Set() =>
        FacilityApi.Set(mstFacilityId, u!.Value, v!.Value, direction)
            .Done(placed =>
            {
                UpdateFacility(placed);
                slots = placed.slots;
                mstFacilityDropId = placed.mstFacilityDropId;
                onCreated?.Invoke();
            })
            .Select(_ => this);

    /// <summary>Puts it into storage. It has left its place when the call returns, whatever the server says.</summary>
    public Promise<Unit> Unset()
    {
        (u, v) = (null, null);
        return FacilityApi.Unset(this);
    }

    /// <summary>A facility to show, without asking the server.</summary>
    public static FacilityModel CreateDummyModel(MstFacility mstFacility, int facilityId, int u, int v, Direction direction)
    {
        var model = new FacilityModel(mstFacility) { id = facilityId };
        model.SetTransform(u, v, direction);
        return model;
    }

    /// <summary>The first facility of its kind that the layout has in stock, as it was when the layout was saved.</summary>
    public static FacilityModel CreateDummyModel(MstFacility mstFacility, LayoutModel? layout) => layout?.FindStocks(mstFacility.Id) is { Count: > 0 } stocks
        ? CreateDummyModel(mstFacility, layout, stocks.Min(static stock => stock.facilityId))
        : new FacilityModel(mstFacility);

    /// <summary>A certain facility of a layout, as it was when the layout was saved.</summary>
    public static FacilityModel CreateDummyModel(MstFacility mstFacility, LayoutModel layout, int facilityId)
    {
        var model = new FacilityModel(mstFacility) { id = facilityId };
        model.slots.AddRange(layout.FindSlots(facilityId).Select(FacilitySlotModel.CreateDummyModel));
        if (layout.FindTreeFacility(facilityId) is { } tree)
        {
            (model.activated, model.totalCollected) = (tree.activated, tree.totalCollected);
        }

        if (layout.FindAnimalFacility(facilityId) is { } pen)
        {
            model.capacity = pen.capacity;
        }

        return model;
    }
}
