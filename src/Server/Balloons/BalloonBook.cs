namespace Marrowby.Server;

/// <summary>A household's part in one round of the balloon event.</summary>
public sealed class BalloonBook
{
    public int Round { get; set; }

    public int Points { get; set; }

    /// <summary>When each balloon left.</summary>
    public List<GameTime> Shippings { get; set; } = [];

    public List<int> Received { get; set; } = [];

    /// <summary>The last place has been paid.</summary>
    public bool IsClosed { get; set; }

    public Balloon? Own { get; set; }

    /// <summary>Balloons of computer-run households, from when the player first saw them until they leave.</summary>
    public List<Balloon> Others { get; set; } = [];

    /// <summary>Whose calls for help each list shows.</summary>
    public Dictionary<HelpType, List<int>> Callers { get; set; } = [];
}

/// <summary>Who may pack a cargo for its owner.</summary>
public enum HelpType
{
    NoHelp = 0,
    FriendHelp = 1,
    GlobalHelp = 2,
}

/// <summary>A balloon as it is kept, and as the client reads it.</summary>
public sealed class Balloon
{
    /// <summary>Its id tells whose it is, since helpers name nothing else.</summary>
    public const int IdsPerHousehold = 10_000;

    public int Id { get; set; }

    public int UserId { get; set; }

    public int EvtBalloonId { get; set; }

    /// <summary>Balloons that left on its day before it.</summary>
    public int ShippingCount { get; set; }

    /// <summary>What it will bring when it leaves.</summary>
    public BalloonGain Reward { get; set; } = new(0, 0, 0, 0);

    public bool Shipping { get; set; }

    public GameTime CreatedAt { get; set; }

    public List<BalloonCargo> Cargos { get; set; } = [];
}

public sealed class BalloonCargo
{
    public int Id { get; set; }

    public int BalloonId { get; set; }

    public int MstProductId { get; set; }

    public int Amount { get; set; }

    /// <summary>What a helper gets for it.</summary>
    public int Point { get; set; }

    public bool Packed { get; set; }

    public int? PackedUserId { get; set; }

    public string PackedUserName { get; set; } = "";

    public HelpType HelpType { get; set; }

    public GameTime? EnableAt { get; set; }

    public GameTime? RedrawAt { get; set; }

    /// <summary>When a computer-run household will answer the call for help.</summary>
    public GameTime? HelpedAt { get; set; }
}

public sealed record BalloonGain(int Money, int RankPoint, int ExpPoint, int BalloonPoint);

/// <summary>The event as its authors wrote it.</summary>
public sealed record BalloonPlan(
    int DailyShipCount, int MaxFriendHelpCount, int MaxNeighborHelpCount, List<BalloonPlan.Prize> Rewards, List<KingTrend> KingTrends, List<BalloonPlan.Fever> Fevers)
{
    public sealed class Prize : EventPrize
    {
        public int? Point { get; init; }

        public int? ShippingCount { get; init; }
    }

    /// <summary>Its hours count from the start of the round.</summary>
    public sealed record Fever(float Magnification, int FirstHour, int Hours)
    {
        public GameTime StartIn(EventRound round) => round.StartAt.AddHours(FirstHour);

        public GameTime EndIn(EventRound round) => StartIn(round).AddHours(Hours).AddSeconds(-1);
    }
}
