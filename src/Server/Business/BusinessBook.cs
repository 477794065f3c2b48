using Data;

namespace Marrowby.Server;

/// <summary>A household's part in one round of the train event.</summary>
public sealed class BusinessBook
{
    public int RoundId { get; set; }

    public int Departures { get; set; }

    public int Points { get; set; }

    public int AssistPoints { get; set; }

    public List<int> ReceivedRewardIds { get; set; } = [];

    /// <summary>The prizes of the final places have been posted.</summary>
    public bool IsClosed { get; set; }

    public Train Train { get; set; } = new();

    public BusinessFever Fever { get; set; } = new() { magnification = 1 };

    /// <summary>Jobs of others that are done with the household's help, while their trains are still out on that journey.</summary>
    public List<Job> DoneForOthers { get; set; } = [];

    /// <summary>Jobs of others on which a rider has won a trophy that hasn't been fetched.</summary>
    public List<Job> Trophies { get; set; } = [];

    /// <summary>Those whose thanks wait at the train.</summary>
    public List<int> Thanks { get; set; } = [];

    /// <summary>How often each household has helped this one.</summary>
    public Dictionary<int, int> HelpedBy { get; set; } = [];

    /// <summary>Those of them who have helped since they were last thanked.</summary>
    public List<int> Unthanked { get; set; } = [];

    /// <summary>How often this household has helped each other one.</summary>
    public Dictionary<int, int> Helped { get; set; } = [];

    /// <summary>How often the player has asked for other requests to help with.</summary>
    public int Shuffles { get; set; }
}

/// <summary>The train of a day.</summary>
public sealed class Train
{
    public GameTime CreatedAt { get; set; }

    /// <summary>Of its day, without the free ones of a gold rush.</summary>
    public int Departures { get; set; }

    public int FreeDepartures { get; set; }

    public int BoughtDepartures { get; set; }

    public bool IsOut { get; set; }

    public GameTime DepartAt { get; set; }

    public bool FriendOnly { get; set; }

    /// <summary>The household's own first, then those with which it helps.</summary>
    public List<Job> Jobs { get; set; } = [];

    /// <summary>Departures in a row that each rider has made today.</summary>
    public Dictionary<int, int> Streaks { get; set; } = [];
}

/// <summary>A request on a train. One that is helped with is a copy, so that it outlasts its owner's journey.</summary>
public sealed class Job
{
    public int Id { get; set; }

    public int OwnerId { get; set; }

    /// <summary>Its row of the event's requests.</summary>
    public int Kind { get; set; }

    public int Star { get; set; }

    public GameTime EnableAt { get; set; }

    public GameTime? RedrawAt { get; set; }

    public GameTime? EndAt { get; set; }

    /// <summary>On another household's job: the avatar that its owner has sent.</summary>
    public int? WorkerId { get; set; }

    /// <summary>Whom the household has sent on whose train it is.</summary>
    public int? RiderId { get; set; }

    /// <summary>
    /// The rider came out of retirement, for crystals. Null on a train that was manned before this was noted: there all retired riders
    /// count as paid for.
    /// </summary>
    public bool? IsVeteran { get; set; }

    /// <summary>How well the rider suited the job when seated, from 1 to 100.</summary>
    public int Fit { get; set; }

    /// <summary>Avatars of other households that help, or will, in the order of their coming.</summary>
    public List<Helper> Helpers { get; set; } = [];
}

public sealed class Helper
{
    public int UserId { get; set; }

    public int AvatarId { get; set; }

    public int Fit { get; set; }

    /// <summary>Null once the helper has come.</summary>
    public GameTime? ComesAt { get; set; }
}
