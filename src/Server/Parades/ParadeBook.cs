using Data;

namespace Marrowby.Server;

/// <summary>All that a household has done in one round of the parades.</summary>
public sealed class ParadeBook
{
    public int Round { get; set; }

    /// <summary>The one that is being held, or the last.</summary>
    public Parade? Parade { get; set; }

    public ParadeSummary Summary { get; set; } = new();

    /// <summary>How often the noble who is in town has been made angry.</summary>
    public int Angered { get; set; }

    /// <summary>What friends have brought to the present noble.</summary>
    public List<FriendDelivery> Deliveries { get; set; } = [];

    /// <summary>When a friend brings the next piece, while they have been asked.</summary>
    public GameTime NextHelpAt { get; set; }

    /// <summary>When a friend sends the next guest.</summary>
    public GameTime NextGuestAt { get; set; }

    /// <summary>Boredom by avatar.</summary>
    public SortedDictionary<int, int> Boredom { get; set; } = [];

    public List<Participation> Participations { get; set; } = [];

    /// <summary>Pieces given to the nobles of friends, by parade.</summary>
    public SortedDictionary<int, int> Given { get; set; } = [];

    /// <summary>The player's level when the nobles of friends first told of their wishes, by parade.</summary>
    public SortedDictionary<int, int> WishLevels { get; set; } = [];

    /// <summary>Ids of rewards.</summary>
    public List<int> Received { get; set; } = [];

    /// <summary>The round is over, and what its places won has been sent.</summary>
    public bool Closed { get; set; }

    public sealed record FriendDelivery(int Id, int UserId, int Amount);

    /// <summary>Those of the family who are in one parade of a friend.</summary>
    public sealed class Participation
    {
        public int Id { get; set; }

        public int ParadeId { get; set; }

        public GameTime Since { get; set; }

        public GameTime EndAt { get; set; }

        public List<ParadeMember> Members { get; set; } = [];

        /// <summary>When those came who were sent later, by member.</summary>
        public SortedDictionary<int, GameTime> Arrivals { get; set; } = [];

        /// <summary>When the host last sent somebody home.</summary>
        public GameTime DismissedAt { get; set; }

        /// <summary>How long a member cheers, or has cheered.</summary>
        public double HoursOf(ParadeMember member) => (EndAt - Arrivals.GetValueOrDefault(member.id!.Value, Since)).TotalHours;

        /// <summary>The host has sent one of them home. With the last one the visit is over, and brings what was earned.</summary>
        public void Dismiss(int memberId, GameTime now)
        {
            if (Members.Count > 1)
            {
                Members.RemoveAll(member => member.id == memberId);
                DismissedAt = now;
            }
            else if (EndAt > now)
            {
                EndAt = now;
            }
        }
    }
}
