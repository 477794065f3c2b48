/*
 * Holds a count and three optional facility ids, which are replaced together.
 */
namespace Marrowby;

public partial class AvatarModel
{
    /// <summary>Work in hand, and the last three places worked at.</summary>
    public class Work
    {
        public int count;
        public int? firstMstFacilityId;
        public int? secondMstFacilityId;
        public int? thirdMstFacilityId;

        public void Clear() => Overwrite(new Work());

        /// <summary>
        /// Copies into this instance, so references to it stay valid. Clear relies on it too: a new
        /// field must be added here or it would survive clearing.
        /// </summary>
        public void Overwrite(Work other)
        {
            count = other.count;
            firstMstFacilityId = other.firstMstFacilityId;
            secondMstFacilityId = other.secondMstFacilityId;
            thirdMstFacilityId = other.thirdMstFacilityId;
        }
    }
}
