/*
 * Packs slots into form fields and sends them to the server on behalf of FacilitySlotModel. Each
 * answer's body is dropped, so a caller learns only how the request ended. Nothing here changes a
 * slot; marking slots as completed is left to the model once the promise resolves.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>What is made at facilities. Requests wait for each other.</summary>
public sealed class FacilitySlotApi : ServerApi
{
    private const string path = "/api/slots";

    /// <summary>Begins to make something in each slot. Each of them needs a worker.</summary>
    public static Promise<Unit> Utilize(List<FacilitySlotModel> slots)
    {
        var form = new HTTPForm();
        for (var i = 0; i < slots.Count; i++)
        {
            // The index ties the fields of one slot together: those of the second slot all begin
            // with slots[1].
            form.Add($"slots[{i}][id]", slots[i].id);
            // Throws for a slot without an avatar, before anything is sent.
            form.Add($"slots[{i}][avatar_id]", slots[i].avatarId!.Value);
            form.Add($"slots[{i}][mst_item_recipe_id]", slots[i].mstItemRecipeId);
            form.Add($"slots[{i}][start_at]", slots[i].startAt.ToString("u"));
            // Without a colour the field is left out altogether.
            if (slots[i].MstCostumeColorId is { } color)
            {
                form.Add($"slots[{i}][mst_costume_color_id]", color);
            }
        }

        return Post(path + "/utilize", form).AsUnit();
    }

    public static Promise<Unit> Complete(List<FacilitySlotModel> slots) => Patch(path + "/complete", Ids(slots)).AsUnit();

    /// <summary>Hands out the products and empties the slots.</summary>
    public static Promise<Unit> Collect(List<FacilitySlotModel> slots) => Delete(path + "/collect", Ids(slots)).AsUnit();

    public static Promise<Unit> Alchemize(FacilitySlotModel slot)
    {
        var form = new HTTPForm { { "avatar_id", slot.avatarId!.Value }, { "mst_item_recipe_id", slot.mstItemRecipeId } };
        if (slot.MstCostumeColorId is { } color)
        {
            form.Add("mst_costume_color_id", color);
        }

        return Patch($"{path}/{slot.id}/alchemize", form).AsUnit();
    }

    public static Promise<Unit> ChopTime(FacilitySlotModel slot) => Patch($"{path}/{slot.id}/chop_time").AsUnit();

    /// <summary>
    /// Repeats one field name for each slot, so ids 401 and 402 give two entries; an empty list
    /// gives an empty form.
    /// </summary>
    private static HTTPForm Ids(List<FacilitySlotModel> slots)
    {
        var form = new HTTPForm();
        foreach (var slot in slots)
        {
            form.Add("slot_ids[]", slot.id);
        }

        return form;
    }
}
