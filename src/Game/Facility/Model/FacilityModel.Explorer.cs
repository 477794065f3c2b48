namespace Marrowby;

public partial class FacilityModel
{
    /// <summary>An avatar who has been sent out from the facility.</summary>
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
        }
    }
}
