namespace Marrowby;

public partial class FacilityModel
{
    /// <summary>An avatar at work on the building site.</summary>
    public class Builder
    {
        public int avatarId;
        public int facilityId;
        public GameTime startAt;

        /// <summary>When the avatar goes home, at the latest with the end of the work.</summary>
        public GameTime endAt;

        /// <summary>Work a second.</summary>
        public double velocity;

        /// <summary>The builder's avatar; null after a load until the facility has looked it up.</summary>
        [Newtonsoft.Json.JsonIgnore]
        public AvatarModel? Avatar { get; set; }

        /// <summary>The builder has gone home.</summary>
        public bool IsEnd => endAt <= GameTime.Now;

        /// <summary>Tells builders by their avatar; those whose avatar isn't known by what they do.</summary>
        public bool FuzzyEqual(Builder other) => avatarId != 0 && other.avatarId != 0
            ? avatarId == other.avatarId
            : facilityId == other.facilityId && velocity == other.velocity;

        public void Overwrite(Builder other)
        {
            avatarId = other.avatarId;
            facilityId = other.facilityId;
            startAt = other.startAt;
            endAt = other.endAt;
            velocity = other.velocity;
        }
    }
}
