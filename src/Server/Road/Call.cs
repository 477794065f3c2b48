namespace Marrowby.Server;

/// <summary>Does what a request asks. The result becomes the answer; null is an answer without a body.</summary>
public delegate object? Handler(Call call);

/// <summary>
/// One request of a signed-in player. Whatever a handler changes in households is saved with the answer, or not at all when
/// it throws.
/// </summary>
public sealed class Call(World world, Household home, Form form, IReadOnlyDictionary<string, object?> route)
{
    public World World { get; } = world;

    /// <summary>The household that asks.</summary>
    public Household Home { get; } = home;

    public Form Form { get; } = form;

    /// <summary>One moment for the whole request.</summary>
    public GameTime Now { get; } = world.Clock.Now;

    public MasterData Master => World.Content.Master;

    public Random Dice => World.Dice;

    /// <summary>The status of the answer. Only few requests tell things apart by it.</summary>
    public int Status { get; set; } = 200;

    /// <summary>When the household was heard from before this. Nothing that a client tells of can be much older.</summary>
    public GameTime LastSeenAt { get; init; }

    /// <summary>The id that the client gives a write, and keeps when it sends it again. Empty for reads.</summary>
    public string RequestId { get; init; } = "";

    /// <summary>No player has asked, so nothing may count as told.</summary>
    public bool IsRehearsal { get; init; }

    public long LongId() => long.Parse((string)route["id"]!, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>A number from the path.</summary>
    public int Id(string name = "id") => int.Parse((string)route[name]!, System.Globalization.CultureInfo.InvariantCulture);
}
