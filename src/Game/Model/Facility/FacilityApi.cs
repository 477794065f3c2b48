/*
 * Sends changes to a town's facilities to the server, and fetches what stands there and what is
 * stored. Calls for one existing facility go through the private Patch, which addresses that
 * facility and drops the answer; calls that buy or place by kind send positions and get facilities
 * back. Models are only read here, so callers must bring their own state up to date.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>Buying, placing, storing and enlarging facilities.</summary>
public sealed class FacilityApi : ServerApi
{
    private const string path = "/api/facilities";

    public static Promise<FacilityModel> Create(MstFacility mst, int u, int v, FacilityModel.Direction direction, bool payWithCrystal, bool editMode)
    {
        var form = Place(mst.Id, u, v, direction);
        AddPayment(form, payWithCrystal, editMode);
        return Post<FacilityModel>(path, form);
    }

    public static Promise<Unit> Activate(FacilityModel facility) => Patch(facility, "activate");

    public static Promise<Unit> Move(FacilityModel facility, int u, int v, FacilityModel.Direction direction) =>
        Patch(facility, "move", new HTTPForm { { "u", u }, { "v", v }, { "direction", (int)direction } });

    /// <summary>Places one out of storage.</summary>
    public static Promise<FacilityModel> Set(int mstFacilityId, int u, int v, FacilityModel.Direction direction) =>
        Patch<FacilityModel>(MakePath(path, "set"), Place(mstFacilityId, u, v, direction));

    /// <summary>Places several out of storage; the answer is in the same order.</summary>
    public static Promise<List<FacilityModel>> BulkSet(int mstFacilityId, List<FacilityModel> setFacilities)
    {
        // The kind comes from this id alone; the listed facilities give only position and
        // direction, and their own kind isn't looked at.
        var form = new HTTPForm { { "mst_facility_id", mstFacilityId } };
        AddPositions(form, setFacilities);
        return Patch<List<FacilityModel>>(MakePath(path, "bulk_set"), form);
    }

    /// <summary>Buys several and places them; the answer is in the same order.</summary>
    public static Promise<List<FacilityModel>> BulkBuyAndSet(int mstFacilityId, List<FacilityModel> positions, bool payWithCrystal, bool editMode)
    {
        var form = new HTTPForm { { "mst_facility_id", mstFacilityId } };
        AddPayment(form, payWithCrystal, editMode);
        AddPositions(form, positions);
        return Post<List<FacilityModel>>(MakePath(path, "bulk_buy_and_set"), form);
    }

    public static Promise<Unit> Unset(FacilityModel facility) => Patch(facility, "unset");

    public static Promise<Unit> Expand(FacilityModel facility) => Patch(facility, "expand");

    /// <summary>Crystals stand in for what is missing.</summary>
    public static Promise<Unit> AlchemizeExpand(FacilityModel facility) => Patch(facility, "alchemize_expand");

    /// <summary>
    /// FacilityModel.PurchaseAnimal has already raised Capacity when it calls this, without waiting
    /// for the answer.
    /// </summary>
    public static Promise<Unit> PurchaseAnimal(FacilityModel facility) => Patch(facility, "purchase_animal");

    public static Promise<Unit> PurchaseAnimalWithCrystal(FacilityModel facility) => Patch(facility, "purchase_animal_with_crystal");

    public static Promise<FacilitiesAndStoredFacilities> StoredAndOnTerritory() =>
        Get<FacilitiesAndStoredFacilities>(MakePath(path, "stored_and_on_territory"));

    /// <summary>
    /// The call inside passes a form where this overload wants an action, so it reaches the
    /// inherited Patch and doesn't call itself.
    /// </summary>
    private static Promise<Unit> Patch(FacilityModel facility, string action, HTTPForm? form = null) =>
        Patch(facility.EntryPoint(path, action), form).AsUnit();

    private static HTTPForm Place(int mstFacilityId, int u, int v, FacilityModel.Direction direction) =>
        new() { { "mst_facility_id", mstFacilityId }, { "u", u }, { "v", v }, { "direction", (int)direction } };

    private static void AddPayment(HTTPForm form, bool payWithCrystal, bool editMode)
    {
        // Names only the means of payment; no price is sent.
        form.Add("pay_with", payWithCrystal ? "crystal" : "money");
        form.AddFlag("edit_mode", editMode, "");
    }

    private static void AddPositions(HTTPForm form, List<FacilityModel> facilities)
    {
        // The index holds the three values of a position together and keeps the list's order: the
        // second facility gives u_v_array[1][u], u_v_array[1][v] and u_v_array[1][direction].
        for (var i = 0; i < facilities.Count; i++)
        {
            // Each facility needs both coordinates by now: a null u or v throws while the form is
            // being built, so nothing is sent for the others either.
            form.Add($"u_v_array[{i}][u]", facilities[i].u!.Value);
            form.Add($"u_v_array[{i}][v]", facilities[i].v!.Value);
            form.Add($"u_v_array[{i}][direction]", (int)facilities[i].direction);
        }
    }
}
