#nullable disable // What an answer leaves out stays null.

using Model;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// A facility that the player owns, on the field or not. Answers are read straight into it, and newer ones merged into the
/// same object, which the player's collection, the field and screens share.
/// </summary>
public partial class FacilityModel : FacilityModelEnums
{
    /// <summary>After so many harvests a tree is withered.</summary>
    public const int FETCH_LIMIT = TownRules.FruitsOfALife;

    /// <summary>For felling a tree at home.</summary>
    public const int DESTROY_GAIN_EXP_POINT = 1;

    /// <summary>For felling a tree in a neighbour's town.</summary>
    public const int DESTROY_GAIN_RANK_POINT = 1;

    /// <summary>Pieces of what a felled tree leaves.</summary>
    public const int DESTROY_GAIN_ITEM_AMOUNT = 1;

    /// <summary>For opening what has been built.</summary>
    public const int activateRankPoint = TownRules.PointsForOpening;

    public int mstFacilityId;

    /// <summary>The avatar that works here, so that it can be brought back after a load.</summary>
    public int? assignedAvatarId;

    /// <summary>The next step of expansion.</summary>
    public int? mstFacilityExpansionId;

    /// <summary>Room in a store, animals in a pen.</summary>
    public int? capacity;

    public Direction direction;

    /// <summary>The tile, together with <see cref="v"/>. None while the facility isn't on the field.</summary>
    public int? u;

    public int? v;

    /// <summary>How often something has been fetched here.</summary>
    public int totalCollected;

    /// <summary>What felling the tree yields.</summary>
    public int? mstFacilityDropId;

    public GameTime? operationalAt;

    /// <summary>Opened, or a tree that stands.</summary>
    public bool activated;

    public List<FacilitySlotModel> slots = [];
    public List<Builder> builders = [];
    public List<Explorer> explorers = [];

    /// <summary>Called when the server has made the facility, before the request's promise resolves.</summary>
    [JsonIgnore]
    public Action onCreated;

    private MstFacility mstFacility;
    private MstFacilityExpansion mstFacilityExpansion;

    public FacilityModel()
    {
    }

    /// <summary>A facility that the server doesn't know yet.</summary>
    public FacilityModel(MstFacility mstFacility)
    {
        MstFacility = mstFacility;
        activated = mstFacility.Preactivated;
    }

    public MstFacility MstFacility
    {
        get => mstFacility ??= MstFacility.FindByID(mstFacilityId);
        set
        {
            mstFacility = value;
            mstFacilityId = value.Id;
        }
    }

    public int U
    {
        get => u ?? 0;
        set => u = value;
    }

    public int V
    {
        get => v ?? 0;
        set => v = value;
    }

    public int Capacity
    {
        get => capacity ?? 0;
        set => capacity = value;
    }

    /// <summary>Null when it can't grow any more.</summary>
    public MstFacilityExpansion NextExpansion =>
        mstFacilityExpansion ??= MstFacilityExpansion.FindByID(mstFacilityExpansionId);

    public MstFacilityDrop Drop => MstFacilityDrop.FindByID(mstFacilityDropId ?? 0);

    /// <summary>The server has it, but not on the field.</summary>
    public bool IsUnseted => !IsNew && u is null && v is null;

    public bool IsOperational => operationalAt <= GameTime.Now;

    /// <summary>Something is being made.</summary>
    public bool IsExistUtilizingSlotModel => slots.Exists(static slot => !slot.IsCompleted);

    public bool IsFelled => MstFacility.IsTree && !activated;

    public bool IsWithered => MstFacility.IsTree && totalCollected >= FETCH_LIMIT;

    public bool IsAvailableRank(UserModel user) => user.Rank.Level >= MstFacility.RequiredRankLevel;

    public bool IsAvailableLevel(UserModel user) => user.Level >= MstFacility.RequiredLevel;

    public bool CanBuild(UserModel user) => IsAvailableRank(user) && IsAvailableLevel(user);

    /// <summary>0 without slots.</summary>
    public int MaxSlotNumber()
    {
        var max = 0;
        foreach (var slot in slots)
        {
            max = Math.Max(max, slot.slotNumber);
        }

        return max;
    }

    public void SetTransform(int u, int v, Direction direction) => (U, V, this.direction) = (u, v, direction);
}
