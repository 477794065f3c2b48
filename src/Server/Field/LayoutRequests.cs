/*
 * Stores, compares and switches arrangements of the facilities that a household owns. The active
 * layout keeps null positions and is read from the field through OnTheField, while inactive ones
 * carry their own list; Save, Copy and Activate all keep to this. Whatever changes the town goes
 * through Apply, and most answers are built by Arranged, which fits a list of places to what is
 * owned now. Plans sent by the client enter through Places, which checks their shape, and
 * Positions, which also checks ownership.
 */
using System.Text;
using System.Text.Json;
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// Saved arrangements of the town. One is active: it is the town itself, so its places are always those of the field. Of the
/// others only the places are kept; whatever has none in a layout lies in its storage, things bought later included.
/// </summary>
internal static class LayoutRequests
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/layouts", call => call.Home.Layouts.Select(layout => new Layout
        {
            id = layout.id,
            layoutNumber = layout.layoutNumber,
            name = layout.name,
            active = layout.active,
            activatable = layout.active || IsComplete(call, layout.positions),
        }));
        routes.Get("/api/layouts/detail", call => Detail(call, Number(call, "layout_number")));
        // A rebuild only answers how the sent plan would look and saves nothing. It uses Places
        // rather than Positions, so a plan naming things that are gone is not refused; Arranged
        // drops them.
        routes.Get("/api/layouts/rebuild", call => Arranged(call, Header(call, Number(call, "layout_number")), Places(call)));
        routes.Patch("/api/layouts/save", Save);
        routes.Patch("/api/layouts/copy", Copy);
        routes.Patch("/api/layouts/activate", Activate);
        routes.Post("/api/layouts/expand", Expand);
        routes.Patch("/api/layouts/change_name", Rename);
    }

    private static Layout Detail(Call call, int number)
    {
        var header = Header(call, number);
        var saved = call.Home.Layouts.Find(number);
        // An active layout and a number not saved yet both show the town as it stands.
        return Arranged(call, header, saved is { active: false } ? saved.positions : OnTheField(call));
    }

    private static Layout Save(Call call)
    {
        var number = Number(call, "layout_number");
        var positions = Positions(call);
        // Header serves as the new entry here; it is active if no other layout is.
        var layout = call.Home.Layouts.Find(number) ?? call.Home.Layouts.Add(Header(call, number));
        if (layout.active)
        {
            Apply(call, positions);
        }

        // Null for the active layout, since a second list would go out of step with the field as
        // soon as something is moved there.
        layout.positions = layout.active ? null : positions;
        return Arranged(call, layout, positions);
    }

    private static object? Copy(Call call)
    {
        var (from, to) = (Number(call, "src_layout_number"), Number(call, "dest_layout_number"));
        // Taken through Detail, so the copy works from an active source too and leaves out what is
        // no longer owned.
        var positions = Detail(call, from).positions;
        var target = call.Home.Layouts.Find(to) ?? call.Home.Layouts.Add(Header(call, to));
        if (target.active)
        {
            Apply(call, positions);
        }
        else
        {
            target.positions = positions;
        }

        return null;
    }

    private static object? Activate(Call call)
    {
        var layout = call.Home.Layouts.Get(Number(call, "layout_number"));
        if (layout.active)
        {
            return null;
        }

        // The field has to be written down into the old layout before Apply moves the facilities,
        // or the old arrangement would be lost.
        if (call.Home.Layouts.FirstOrDefault(other => other.active) is { } old)
        {
            old.positions = OnTheField(call);
            old.active = false;
        }

        Apply(call, layout.positions);
        layout.positions = null;
        layout.active = true;
        return null;
    }

    private static Layout Expand(Call call)
    {
        var number = call.Form.Int("layout_number");
        var settings = call.Master.Mst.layoutSettings;
        // Layouts are sold in order: with a capacity of 3 only number 4 can be bought, at the
        // price in settings[3]. Number cannot be used to read the field, as it refuses everything
        // above the capacity.
        if (number != call.Home.User.SubStatus.layoutCapacity + 1 || number > settings.Length)
        {
            throw new Refusal($"layout {number} is not for sale");
        }

        call.PayCrystals(settings[number - 1].crystal);
        call.Home.User.SubStatus.layoutCapacity = number;
        // The answer is a header only; the layout joins the household's list when it is first
        // saved or copied to.
        return Header(call, number);
    }

    private static object? Rename(Call call)
    {
        call.Home.Layouts.Get(Number(call, "layout_number")).name = Names.Check(call.Form.Required("name"));
        return null;
    }

    /// <summary>Moves the town: each facility to its place, all others into storage.</summary>
    private static void Apply(Call call, List<LayoutPosition> positions)
    {
        if (!IsComplete(call, positions))
        {
            throw new Refusal("a town needs all its buildings");
        }

        // ToDictionary throws on a repeated facility, so lists must arrive without duplicates;
        // Places and Arranged see to that.
        var places = positions.ToDictionary(position => position.facilityId);
        foreach (var facility in call.Home.Facilities)
        {
            if (places.TryGetValue(facility.Id, out var place))
            {
                // What comes out of storage counts as taken now, while what already stood keeps
                // its time. This must be asked before the next line gives the facility its new
                // place.
                facility.TakenAt = facility.IsPlaced ? facility.TakenAt : call.Now;
                (facility.U, facility.V, facility.Direction, facility.StoredAt) = (place.u, place.v, place.direction, null);
            }
            else
            {
                (facility.U, facility.V) = (null, null);
                // A facility that was in storage already keeps the time at which it was put there.
                facility.StoredAt ??= call.Now;
            }
        }
    }

    /// <summary>Only ornaments may be missing from a town.</summary>
    private static bool IsComplete(Call call, List<LayoutPosition>? positions)
    {
        // Null counts as an empty list. Every owned facility is checked, stored ones included:
        // with house 1, barn 2 and ornament 3, the places {1, 2} are complete and {1, 3} are not.
        var placed = (positions ?? []).Select(position => position.facilityId).ToHashSet();
        return call.Home.Facilities.All(facility => placed.Contains(facility.Id) || call.Master.CategoryOf(facility) == FacilityCategory.Decoration);
    }

    /// <summary>
    /// Relies on Storage.Placed to yield only facilities with both coordinates; a null one would
    /// throw here.
    /// </summary>
    private static List<LayoutPosition> OnTheField(Call call) => [.. Storage.Placed(call.Home).Select(facility => new LayoutPosition
    {
        facilityId = facility.Id,
        mstFacilityId = facility.MstFacilityId,
        u = facility.U!.Value,
        v = facility.V!.Value,
        direction = facility.Direction,
    })];

    /// <summary>A layout with all its lists: what has no place lies in storage; what is owned no more is gone.</summary>
    private static Layout Arranged(Call call, Layout header, List<LayoutPosition> positions)
    {
        var home = call.Home;
        // With 1, 2 and 3 owned and places for 1, 2 and 9, the result places 1 and 2, puts 3 into
        // stocks and drops 9.
        var placed = positions.Where(position => home.Facilities.Find(position.facilityId) is not null).DistinctBy(position => position.facilityId).ToList();
        var ids = placed.Select(position => position.facilityId).ToHashSet();
        return new Layout(header)
        {
            positions = placed,
            stocks = [.. home.Facilities.Where(facility => !ids.Contains(facility.Id)).Select(facility => new LayoutStock { facilityId = facility.Id, mstFacilityId = facility.MstFacilityId })],
            slots = [.. home.Facilities.SelectMany(facility => facility.Slots).Select(slot => new LayoutSlot
            {
                id = slot.Id,
                facilityId = slot.FacilityId,
                avatarId = slot.AvatarId,
                slotNumber = slot.SlotNumber,
                mstItemRecipeId = slot.MstItemRecipeId,
                startAt = slot.StartAt,
                endAt = slot.EndAt,
                completed = slot.Completed,
            })],
            treeFacilities = [.. home.Facilities.Where(facility => Trees.IsTree(call.Master.CategoryOf(facility)))
                .Select(tree => new LayoutTreeFacility { facilityId = tree.Id, activated = tree.Activated, totalCollected = tree.TotalCollected })],
            animalFacilities = [.. home.Facilities.Where(facility => FacilityRequests.IsPen(call.Master.CategoryOf(facility)))
                .Select(pen => new LayoutAnimalFacility { facilityId = pen.Id, capacity = pen.Capacity ?? 0 })],
            activatable = IsComplete(call, placed),
        };
    }

    /// <summary>The first layout that a player saves becomes the town.</summary>
    private static Layout Header(Call call, int number) => call.Home.Layouts.Find(number) is { } saved
        ? new Layout { id = saved.id, layoutNumber = number, name = saved.name, active = saved.active }
        : new Layout { id = number, layoutNumber = number, active = !call.Home.Layouts.Any(other => other.active) };

    /// <summary>
    /// Reads a layout number and accepts 1 up to the capacity bought so far, whether or not that
    /// layout has been saved.
    /// </summary>
    private static int Number(Call call, string field)
    {
        var number = call.Form.Int(field);
        return number >= 1 && number <= call.Home.User.SubStatus.layoutCapacity ? number : throw new Refusal($"there is no layout {number}");
    }

    /// <summary>Those of a plan to be saved: all that it names is owned.</summary>
    private static List<LayoutPosition> Positions(Call call)
    {
        var positions = Places(call);
        // The kind must match as well as the id, so a plan cannot pass one building off as
        // another.
        return positions.TrueForAll(position => call.Home.Facilities.Find(position.facilityId)?.MstFacilityId == position.mstFacilityId)
            ? positions
            : throw new Refusal("the layout names things that are not there");
    }

    /// <summary>They may name what is gone, because trees are felled and decorations given away while a plan waits on the player's disk.</summary>
    private static List<LayoutPosition> Places(Call call)
    {
        try
        {
            var map = call.World.Content.Map;
            var positions = Json.Read<List<LayoutPosition>>(Encoding.UTF8.GetBytes(call.Form.Required("positions"))) ?? [];
            // A facility may be named once only. The upper bounds are exclusive: with a TileUCount
            // of 40, u runs from 0 to 39.
            return positions.DistinctBy(position => position.facilityId).Count() == positions.Count &&
                positions.TrueForAll(position => position.u >= 0 && position.v >= 0 && position.u < map.TileUCount && position.v < map.TileVCount)
                    ? positions
                    : throw new Refusal("the layout names places that are not there");
        }
        catch (JsonException)
        {
            throw new Refusal("positions is no list of places");
        }
    }
}
