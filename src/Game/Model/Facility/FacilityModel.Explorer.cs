using Api;
using Model;
using Newtonsoft.Json;
using R3;

namespace Marrowby;

public partial class FacilityModel
{
    private const int explorationSeconds = TownRules.ExplorationSeconds;

    /// <summary>How long explorers stay away from the facility, in seconds; 0, with an error in the log, for facilities without explorers.</summary>
    [JsonIgnore]
    public int ExplorationSeconds
    {
        get
        {
            if (MstFacility is { IsExploration: true })
            {
                return explorationSeconds;
            }

            Debug.LogError("FacilityCategory is not QuestType!!!!!");
            return 0;
        }
    }

    /// <summary>
    /// Sends explorers out; they come back after an hour. Resolves with the server's records, which tell what they will find.
    /// </summary>
    public Promise<List<Explorer>> CreateExplorers(List<Explorer> explorers, bool useCrystal)
    {
        foreach (var explorer in explorers)
        {
            explorer.returnAt = GameTime.Now.AddSeconds(ExplorationSeconds);
        }

        return FacilityExplorerApi.Create(this, explorers, useCrystal);
    }

    /// <summary>Calls all explorers back for crystals, which the caller deducts.</summary>
    public Promise<Unit> ForceReturnExplorers()
    {
        foreach (var explorer in explorers)
        {
            (explorer.returnAt, explorer.released) = (GameTime.Now, true);
        }

        return FacilityExplorerApi.ForceReturn(this);
    }

    /// <summary>They have come back by themselves.</summary>
    public Promise<Unit> CompleteExplorers()
    {
        explorers.ForEach(static explorer => explorer.released = true);
        return FacilityExplorerApi.Complete(this);
    }

    /// <summary>An avatar who has been sent out from the facility, and what it brings back.</summary>
    public class Explorer
    {
        /// <summary>None until the server knows of the journey.</summary>
        public int? id;

        public int avatarId;
        public int facilityId;

        /// <summary>What the avatar brings back.</summary>
        public int mstItemRecipeId;

        /// <summary>What it may find besides.</summary>
        public int? mstFacilityDropId;

        public bool obtainReceipt;
        public bool dropReceipt;
        public bool useTool;
        public GameTime returnAt;

        /// <summary>The server has counted the return: the avatar is free and has learned something.</summary>
        public bool released;

        private MstItemRecipe? mstItemRecipe;
        private MstFacilityDrop? mstFacilityDrop;
        private AvatarModel? avatar;

        /// <summary>The explorer's avatar; null until the facility has looked it up. Setting null keeps the avatar's id.</summary>
        [JsonIgnore]
        public AvatarModel? Avatar
        {
            get => avatar;
            set
            {
                avatar = value;
                avatarId = value?.id ?? avatarId;
            }
        }

        [JsonIgnore]
        public MstItemRecipe? ObtainRecipe
        {
            get => mstItemRecipe ??= MstItemRecipe.FindById(mstItemRecipeId);
            set => (mstItemRecipe, mstItemRecipeId) = (value, value?.Id ?? 0);
        }

        [JsonIgnore]
        public MstItem? ObtainMstItem => ObtainRecipe?.MstItem;

        [JsonIgnore]
        public MstFacilityDrop? Drop => mstFacilityDropId is { } drop ? mstFacilityDrop ??= MstFacilityDrop.FindByID(drop) : null;

        [JsonIgnore]
        public MstItem? DropMstItem => Drop?.MstItemId is { } item ? MstItem.FindById(item) : null;

        [JsonIgnore]
        public bool IsDropCrystal => Drop is { Crystal: > 0 };

        /// <summary>What it brought waits to be fetched, once it is back.</summary>
        [JsonIgnore]
        public bool IsExistObtainItem => !obtainReceipt;

        [JsonIgnore]
        public bool IsExistDropItem => !dropReceipt && (Drop?.MstItemId is not null || IsDropCrystal);

        [JsonIgnore]
        public bool IsReturn => released || returnAt <= GameTime.Now;

        /// <summary>The tool that explorers take along from a place.</summary>
        public static int ToolItemId(int mstFacilityId) => MstItemRecipe.FindAllRecipeByFacilityID(mstFacilityId)[0].Ingredients[0].MstItemId;

        /// <param name="type">"obtain" or "drop".</param>
        public Promise<Unit> Collect(string type) => FacilityExplorerApi.Collect(this, type);

        public Promise<Unit> CollectObtainItem() => Collect("obtain").Done(_ => obtainReceipt = true);

        public Promise<Unit> CollectDropItem() => Collect("drop").Done(_ => dropReceipt = true);

        public void Overwrite(Explorer other)
        {
            id = other.id;
            avatarId = other.avatarId;
            facilityId = other.facilityId;
            mstItemRecipeId = other.mstItemRecipeId;
            mstFacilityDropId = other.mstFacilityDropId;
            obtainReceipt = other.obtainReceipt;
            dropReceipt = other.dropReceipt;
            useTool = other.useTool;
            returnAt = other.returnAt;
            released = other.released;
            (mstItemRecipe, mstFacilityDrop) = (null, null);
        }
    }
}
