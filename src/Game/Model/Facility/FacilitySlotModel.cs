#nullable disable // What an answer leaves out stays null.

using Model;
using R3;

namespace Marrowby;

/// <summary>Something that an avatar makes at a facility. It waits there until the player fetches it.</summary>
public class FacilitySlotModel
{
    private const int FacilityIdShift = 100;

    /// <summary>The facility's id and the last two digits of the number.</summary>
    public long id;
    public int facilityId;

    /// <summary>None on trees, where fruit grows by itself.</summary>
    public int? avatarId;

    /// <summary>From 1.</summary>
    public int slotNumber;

    public int mstItemRecipeId;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>It waits to be fetched.</summary>
    public bool completed;

    public Supplement supplement;

    private MstItemRecipe mstItemRecipe;

    public bool IsCompleted => completed;

    public MstItemRecipe MstItemRecipe
    {
        get => mstItemRecipe ??= MstItemRecipe.FindById(mstItemRecipeId);
        set
        {
            mstItemRecipe = value;
            mstItemRecipeId = value.Id;
        }
    }

    /// <summary>The colour of a costume.</summary>
    public int? MstCostumeColorId
    {
        get => supplement?.mstCostumeColorId;
        set => supplement = value is null ? null : new Supplement { mstCostumeColorId = value };
    }

    /// <summary>Begins to make something, before the server has heard of it. The facility has the slot from then on.</summary>
    public static FacilitySlotModel CreateTo(FacilityModel facility, AvatarModel avatar, MstItemRecipe recipe)
    {
        var slot = new FacilitySlotModel
        {
            facilityId = facility.id!.Value,
            avatarId = avatar?.id,
            slotNumber = FreeNumber(facility),
            MstItemRecipe = recipe,
            startAt = GameTime.Now,
        };
        slot.id = IdOf(facility, slot.slotNumber);
        slot.endAt = slot.startAt.AddSeconds(recipe.CompleteSeconds(avatar));
        facility.slots.Add(slot);
        return slot;
    }

    /// <summary>Begins to sew a costume in a colour, before the server has heard of it.</summary>
    public static FacilitySlotModel CreateTo(FacilityModel facility, AvatarModel avatar, MstItemRecipe recipe, MstCostumeColor mstCostumeColor)
    {
        var slot = CreateTo(facility, avatar, recipe);
        slot.MstCostumeColorId = mstCostumeColor.Id;
        return slot;
    }

    /// <summary>The slot as it was when a layout was saved.</summary>
    public static FacilitySlotModel CreateDummyModel(LayoutSlot slotData) => new()
    {
        id = slotData.id,
        facilityId = slotData.facilityId,
        avatarId = slotData.avatarId,
        slotNumber = slotData.slotNumber,
        mstItemRecipeId = slotData.mstItemRecipeId,
        startAt = slotData.startAt,
        endAt = slotData.endAt,
        completed = slotData.completed,
    };

    public void Overwrite(FacilitySlotModel other)
    {
        id = other.id;
        facilityId = other.facilityId;
        avatarId = other.avatarId;
        slotNumber = other.slotNumber;
        mstItemRecipeId = other.mstItemRecipeId;
        startAt = other.startAt;
        endAt = other.endAt;
        completed = other.completed;
        MstCostumeColorId = other.MstCostumeColorId;
        mstItemRecipe = null;
    }

    private static long IdOf(FacilityModel facility, int number) => (long)facility.id!.Value * FacilityIdShift + number % FacilityIdShift;

    /// <summary>The lowest number whose id no other slot of the facility has.</summary>
    private static int FreeNumber(FacilityModel facility)
    {
        var number = 1;
        while (number < FacilityIdShift && facility.slots.Exists(slot => slot.id == IdOf(facility, number)))
        {
            number++;
        }

        return number;
    }

    // ---- What the server does. Answers are written into the models before the request's promise resolves.

    public static Promise<Unit> Utilize(List<FacilitySlotModel> slots) => Api.FacilitySlotApi.Utilize(slots);

    public static Promise<Unit> Complete(List<FacilitySlotModel> slots) =>
        Api.FacilitySlotApi.Complete(slots).Done(_ => slots.ForEach(static slot => slot.completed = true));

    public static Promise<Unit> Collect(List<FacilitySlotModel> slots) => Api.FacilitySlotApi.Collect(slots);

    /// <summary>Begins with crystals for what is missing.</summary>
    public Promise<Unit> Alchemize() => Api.FacilitySlotApi.Alchemize(this);

    /// <summary>Finishes at once, for crystals.</summary>
    public Promise<Unit> ChopTime() => Api.FacilitySlotApi.ChopTime(this).Done(_ => TreeChopTime());

    /// <summary>Marks fruit as ripe. The server isn't told, because it knows the time itself.</summary>
    public void TreeComplete() => completed = true;

    public void TreeChopTime()
    {
        completed = true;
        endAt = GameTime.Now;
    }

    /// <summary>What only some products have.</summary>
    public class Supplement
    {
        public int? mstCostumeColorId;
    }
}
