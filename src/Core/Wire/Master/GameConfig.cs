#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Times and prices of the whole game. The defaults hold for JSON only: the master-data document must name every value.</summary>
public sealed class GameConfig
{
    /// <summary>Length of one game year in real seconds: an avatar's age is the seconds since its birthday divided by it.</summary>
    public int gameYear = 86400;

    /// <summary>Seconds after the last adoption before the next adoption is possible.</summary>
    public int adoptionInterval = int.MaxValue;

    /// <summary>Seconds between two polls.</summary>
    public int pollingInterval = int.MaxValue;

    /// <summary>Seconds the application may stay suspended; a longer suspension reloads the town on resume.</summary>
    public int sceneReloadTriggerSpan = int.MaxValue;

    /// <summary>Rewarded videos per day; the day's last one is reached when the day's count equals it.</summary>
    public int videoRewardDailyMax = 5;

    public Price price;
    public TutorPrice tutorPrice;
    public University university;
    public HouseBonusExpansion houseBonusExpansion;
    public NpcSpouseSchedule npcSpouseSchedule;
    public UrlProposal urlProposal;
    public GameTime sha1Timestamp;
    public int garaponRequiredRank;

    /// <summary>Crystal prices.</summary>
    public struct Price
    {
        /// <summary>Reveal an avatar's hidden abilities.</summary>
        public int avatarClarify;

        /// <summary>Recover visit points; no screen uses it.</summary>
        public int recoverVisitPoint;

        /// <summary>Cancel a product listed in the kiosk.</summary>
        public int kioskDestroy;

        /// <summary>Cancel a marriage proposal.</summary>
        public int proposalCancel;

        /// <summary>One trait change in gene editing.</summary>
        public int manipulateTrait;

        /// <summary>The butler's fiancé-candidates service.</summary>
        public int fianceCandidates;

        /// <summary>Recover a princess order.</summary>
        public int princessOrderRecoverPrice;

        /// <summary>Remove one obstacle, weed or tree at once; removing several weeds costs this times their number.</summary>
        public int obstacleRemoveCost;
    }

    /// <summary>Tutor periods and what they cost in crystals.</summary>
    public struct TutorPrice
    {
        /// <summary>Hours of the short tutor period.</summary>
        public int lowerHour;

        /// <summary>Hours of the middle period.</summary>
        public int middleHour;

        /// <summary>Hours of the long period.</summary>
        public int highHour;

        /// <summary>Crystals for the short period; the short period of the first tutor is free.</summary>
        public int lowerPrice;

        /// <summary>Crystals for the middle period.</summary>
        public int middlePrice;

        /// <summary>Crystals for the long period.</summary>
        public int highPrice;
    }

    /// <summary>University rules.</summary>
    public struct University
    {
        /// <summary>Town rank level from which the university is available.</summary>
        public int requiredRank;

        /// <summary>Bound, in seconds, of the random delay before the client checks university results.</summary>
        public int resultCheckRandomizedSeconds;

        /// <summary>Oldest avatar age that can enter (inclusive).</summary>
        public int ageMax;

        /// <summary>Youngest avatar age that can enter (inclusive).</summary>
        public int ageMin;

        /// <summary>Seconds between refreshes of entry counts and latest ranks.</summary>
        public int entryCountCheckInterval;

        /// <summary>Upper bound of an entry's concentration.</summary>
        public int concentrationMax;

        /// <summary>Lower bound of an entry's concentration.</summary>
        public int concentrationMin;

        /// <summary>Report grades by rank.</summary>
        public UniversityReportCountRate reportCountRate;
    }

    /// <summary>Shares of the entrants that earn the first three grades.</summary>
    public struct UniversityReportCountRate
    {
        /// <summary>Share for the first grade.</summary>
        public double excellent;

        /// <summary>Share for the first two grades.</summary>
        public double good;

        /// <summary>Share for the first three grades.</summary>
        public double satisfactory;
    }

    /// <summary>Extra room in the house for some days.</summary>
    public struct HouseBonusExpansion
    {
        /// <summary>Extra house capacity while the expansion is active.</summary>
        public int amount;

        /// <summary>Days: the expansion may reach at most this far beyond now.</summary>
        public int maxPeriod;

        /// <summary>
        /// Factor on an offer's crystal price when the expansion is renewed while still active; the product is rounded to
        /// the nearest whole crystal, halves to the even neighbour.
        /// </summary>
        public double earlyRenewalDiscountRate;

        /// <summary>The offers: the first is the first-time offer, the others are the renewal offers.</summary>
        public Option[] options;

        /// <summary>One offer; the first is for newcomers, the others renew.</summary>
        public struct Option
        {
            /// <summary>The offer's identifier.</summary>
            public int category;

            /// <summary>Days added.</summary>
            public int period;

            /// <summary>Crystal price.</summary>
            public int crystal;
        }
    }

    /// <summary>When computer-run candidates come and go, in seconds.</summary>
    public sealed class NpcSpouseSchedule
    {
        /// <summary>Seconds a computer-run spouse candidate stays visible once shown.</summary>
        public int visibleSpan = int.MaxValue;

        /// <summary>Seconds until the next renewal of the candidate schedule.</summary>
        public int renewInterval = int.MaxValue;
    }

    /// <summary>Texts shared with a marriage picture; {0} is its address.</summary>
    public struct UrlProposal
    {
        /// <summary>Format text posted to Twitter with a marriage picture; {0} is the picture's URL.</summary>
        public string twitterMessage;

        /// <summary>Format text sent by LINE with a marriage picture; {0} is the URL of the picture.</summary>
        public string lineMessage;
    }

    /// <summary>Costume rarities of a rank.</summary>
    public struct RankCostumeRarity
    {
        public int rank;
        public int[] rarity;
    }
}
