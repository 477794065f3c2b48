namespace Marrowby.Server;

/// <summary>All that requests share: the content, the clock, the households. Used by one request at a time.</summary>
public sealed class World
{
    private readonly HouseholdStore store;

    /// <summary>The households that were looked at, and how far their lives are moved for that.</summary>
    private readonly Dictionary<Household, TimeSpan> touched = [];

    /// <summary>Households that have asked for something since the start.</summary>
    private readonly HashSet<int> greeted = [];

    /// <summary>The household whose request is served; 0 without one. Its own load settles its absence.</summary>
    private int caller;

    internal World(GameContent content, Clock clock, HouseholdStore store, Founding founding, ServerOptions options)
    {
        Content = content;
        Clock = clock;
        Dice = options.Dice;
        SellsCrystals = options.SellsCrystals;
        this.store = store;
        Began = founding.Began;
        Events = new EventCalendar(content.Events, new DateTimeOffset(founding.FirstDay, clock.Now.Offset).AddDays(-options.CalendarDay), options.SellsCrystals ? options.PausedEvents : [.. options.PausedEvents, .. CrystalSales.Events]);
        Neighbours = new Neighbourhood(content.Master, content.Texts, Began, founding.FamilyNames);
    }

    /// <summary>When the first player came.</summary>
    public GameTime Began { get; }

    public GameContent Content { get; }

    public Clock Clock { get; }

    public Random Dice { get; }

    /// <inheritdoc cref="ServerOptions.SellsCrystals"/>
    public bool SellsCrystals { get; }

    public EventCalendar Events { get; }

    public Neighbourhood Neighbours { get; }

    public PlayerScores Scores { get; } = new();

    /// <summary>The household that asks, or null when there is none. Those that are looked at until <see cref="Rest"/> besides it belong to other players.</summary>
    internal Household? Serve(int id)
    {
        var home = Find(caller = id);
        if (home is not null && greeted.Add(id))
        {
            LostFamilies.Forget(home, store.Has);
        }

        return home;
    }

    /// <summary>A household by its id, to read and to change. Refuses ids without a household.</summary>
    public Household Household(int id) => Find(id) ?? throw new Refusal($"no household {id}");

    /// <summary>A household by its id, to read and to change, or null when there is none.</summary>
    public Household? Find(int id)
    {
        var household = store.Find(id);
        if (household is not null && !touched.ContainsKey(household))
        {
            touched[household] = id == caller ? TimeSpan.Zero : Absence.Hold(household, Clock.Now);
        }

        return household;
    }

    /// <summary>
    /// The households of all players. They are numbered from 1, and go on after those of the neighbours. A number is missing when its
    /// household was lost with a damaged save.
    /// </summary>
    public IEnumerable<Household> Players() => Enumerable.Range(1, store.LastId()).Where(static id => !Neighbourhood.IsNeighbour(id)).Select(Find).OfType<Household>();

    internal Household Found(Household household)
    {
        touched.Add(household, TimeSpan.Zero);
        return store.Add(household);
    }

    /// <summary>Saves every household that was looked at since the last time. Belongs inside a transaction.</summary>
    internal void Save()
    {
        foreach (var (household, held) in touched)
        {
            Absence.MoveLives(household, -held);
            store.Save(household);
        }
    }

    /// <summary>Lets go of the households whose changes have been committed.</summary>
    internal void Rest()
    {
        caller = 0;
        touched.Clear();
        store.Trim();
    }

    /// <summary>Forgets changes that were not saved.</summary>
    internal void Undo()
    {
        foreach (var household in touched.Keys)
        {
            store.Forget(household);
        }

        greeted.Remove(caller);
        caller = 0;
        touched.Clear();
    }
}
