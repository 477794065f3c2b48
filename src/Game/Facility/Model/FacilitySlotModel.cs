#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>Something that an avatar makes at a facility. It waits there until somebody fetches it.</summary>
public class FacilitySlotModel
{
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

    /// <summary>What only some products have.</summary>
    public class Supplement
    {
        public int? mstCostumeColorId;
    }
}
