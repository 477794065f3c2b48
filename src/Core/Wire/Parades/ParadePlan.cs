#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>What the operators have laid down for the parades of an event, as far as client and server both go by it.</summary>
public class ParadePlan
{
    /// <summary>So many parades must have been held before their average time is ranked.</summary>
    public int minimumAverageRankingCount;

    public Setting setting;

    /// <summary>What the operators may tune.</summary>
    public class Setting
    {
        public List<DemandChangeableLevel> demandChangeableLevels = [];

        /// <summary>Seconds between two questions for news.</summary>
        public int pollingInterval = int.MaxValue;

        /// <summary>Crystals for a retired avatar that steps in.</summary>
        public int participationObAssignCrystal;

        /// <summary>Coins for each guest who is sent away from the own parade.</summary>
        public int participationRemoveMoney;

        /// <summary>Crystals for each of the family who is called back from a friend's parade.</summary>
        public int participationRemoveCrystal;

        public int paradeRemoveFriendMoney;
        public int reduceManneriMoney;
        public int reduceManneriCrystal;

        /// <summary>The most seconds that anger of each level lasts.</summary>
        public Dictionary<int, int> angryUntilByLevel = [];

        /// <summary>What shortens the wait for the next parade: at once, a little, more, much.</summary>
        public List<ActivateCost> activateCost = [];

        /// <summary>Id of the rank from which parades are held.</summary>
        public int requiredRank;

        /// <summary>How angry a noble is whose anger lasts so much longer: 0 for not at all, up to 6.</summary>
        public int AngryLevel(TimeSpan remaining)
        {
            if (remaining <= TimeSpan.Zero)
            {
                return 0;
            }

            var level = 1;
            while (level < ParadeRules.MaxAngryLevel && remaining.TotalSeconds > angryUntilByLevel[level])
            {
                level++;
            }

            return level;
        }

        /// <summary>Whether a noble lets a player of that standing ask for another wish.</summary>
        public bool CanChangeDemand(ParadeNobleType nobleType, int level, int rankLevel)
        {
            var gate = demandChangeableLevels.Find(row => row.nobleType == nobleType);
            return rankLevel >= gate.changeableRank && level >= gate.changeableLevel;
        }
    }

    /// <summary>An offer to shorten the wait.</summary>
    public struct ActivateCost
    {
        /// <summary>By how much; 0 ends it.</summary>
        public int second;

        public int money;
        public int crystal;
    }

    /// <summary>From when on a noble can be asked for another wish.</summary>
    public struct DemandChangeableLevel
    {
        public ParadeNobleType nobleType;
        public int changeableLevel;
        public int changeableRank;
    }
}
