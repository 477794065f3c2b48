namespace Marrowby.Server;

/// <summary>
/// The computer-run households around. They grow at the pace of real players, some quicker, some slower, without anybody
/// doing anything: their state is a function of time, so an idle game costs nothing and two hundred of them need no room.
/// </summary>
public sealed class Neighbourhood
{
    public const int FirstId = 1001;
    public const int Count = 200;

    private const int OldestDays = 90;

    /// <summary>Level and rank of a player after some days, for quiet and for busy ones.</summary>
    private static readonly (int Day, int Level, int Rank, int BusyLevel, int BusyRank)[] Pace =
    [
        (0, 2, 1, 3, 2), (1, 7, 3, 7, 3), (3, 10, 6, 12, 7), (5, 12, 7, 14, 8), (10, 17, 9, 21, 11), (20, 23, 12, 30, 15),
        (30, 28, 16, 37, 19), (40, 33, 19, 43, 23), (60, 41, 25, 53, 30), (120, 55, 37, 72, 46), (365, 78, 62, 95, 76), (730, 95, 78, 99, 80),
    ];

    private readonly MasterData master;
    private readonly Texts texts;
    private readonly GameTime epoch;
    private readonly int familyNames;
    private readonly Lineage lineage;

    /// <param name="epoch">When this world began; all neighbours have lived here for some time by then.</param>
    /// <param name="familyNames">How many names they share.</param>
    public Neighbourhood(MasterData master, Texts texts, GameTime epoch, int familyNames)
    {
        this.master = master;
        this.texts = texts;
        this.epoch = epoch;
        this.familyNames = familyNames;
        lineage = new Lineage(master, texts);
    }

    public static bool IsNeighbour(int household) => household is >= FirstId and < FirstId + Count;

    /// <summary>A neighbour as it is at that moment. Refuses ids of no neighbour.</summary>
    public Neighbour At(int id, GameTime now)
    {
        if (!IsNeighbour(id))
        {
            throw new Refusal($"there is no household {id}");
        }

        var chance = new Chance(id);
        var founded = FoundedAt(id);
        var (level, rankLevel) = Progress(chance, (now - founded).TotalDays);
        var rank = Array.Find(master.Mst.ranks, row => row.level == rankLevel);
        return new Neighbour(() => lineage.Head(id, founded, now, rankLevel))
        {
            Id = id,
            Nickname = texts[$"Avatar.Family.{1 + ((id - FirstId) % familyNames)}"],
            Level = level,
            MstRankId = rank.id,
            RankLevel = rankLevel,
            RankPoint = rank.rangeMin + chance.Next(3, rank.rangeMax - rank.rangeMin + 1),
            GenerationNumber = lineage.GenerationAt(founded, now),
            Popularity = rankLevel * (200 + (chance.Next(2, 9) * 100) + chance.Next(4, 100)) / 100,
            LastAccessedAt = now.AddMinutes(-chance.Next((int)(now.DateTimeOffset.ToUnixTimeSeconds() / 3600), 600)),
        };
    }

    public IEnumerable<Neighbour> All(GameTime now) => Enumerable.Range(FirstId, Count).Select(id => At(id, now));

    public Neighbour Any(Random dice, GameTime now) => At(FirstId + dice.Next(Count), now);

    /// <summary>
    /// Neighbours who are about as far as a player of that level. No two of them share a family name, because the player would take
    /// them for one.
    /// </summary>
    public List<Neighbour> Near(int level, int count, Random dice, GameTime now)
    {
        var all = All(now).OrderBy(neighbour => Math.Abs(neighbour.Level - level)).Take(count * 4).ToArray();
        dice.Shuffle(all);
        return [.. all.DistinctBy(static neighbour => neighbour.Nickname).Take(count)];
    }

    public List<Avatar> FamilyOf(int id, GameTime now) => lineage.Family(id, FoundedAt(id), now, At(id, now).RankLevel);

    /// <inheritdoc cref="Lineage.Singles"/>
    public IEnumerable<Avatar> SinglesOf(Neighbour neighbour, GameTime now) => lineage.Singles(neighbour.Id, FoundedAt(neighbour.Id), now, neighbour.RankLevel);

    public Data.CoupleData TreeOf(int id, GameTime now)
    {
        var neighbour = At(id, now);
        return lineage.Tree(id, neighbour.Nickname, FoundedAt(id), now, neighbour.RankLevel);
    }

    /// <inheritdoc cref="Lineage.Stranger"/>
    public Avatar Stranger(int number, int youngest, int oldest, GameTime now, int rankLevel, AvatarModelEnums.Gender? gender = null) =>
        lineage.Stranger(number, youngest, oldest, now, rankLevel, gender);

    /// <summary>A person of a computer-run family; null when there is none with that id.</summary>
    public Avatar? Person(int avatarId, GameTime now)
    {
        var household = avatarId / Settlers.AvatarsPerHousehold;
        return IsNeighbour(household) ? lineage.Find(avatarId, FoundedAt(household), now, At(household, now).RankLevel) : null;
    }

    private GameTime FoundedAt(int id) => epoch.AddHours(-24 - new Chance(id).Next(0, OldestDays * 24));

    private (int Level, int Rank) Progress(Chance chance, double days)
    {
        var next = Math.Max(1, Array.FindIndex(Pace, step => step.Day > days));
        next = days >= Pace[^1].Day ? Pace.Length - 1 : next;
        var (from, to) = (Pace[next - 1], Pace[next]);
        var way = Math.Clamp((days - from.Day) / (to.Day - from.Day), 0, 1);
        var zeal = chance.Next(1, 101) / 100.0;
        return (Between(from.Level, to.Level, from.BusyLevel, to.BusyLevel), Math.Min(Between(from.Rank, to.Rank, from.BusyRank, to.BusyRank), master.Mst.ranks[^1].level));

        int Between(double quiet, double quietNext, double busy, double busyNext) =>
            (int)(((quiet + ((quietNext - quiet) * way)) * (1 - zeal)) + ((busy + ((busyNext - busy) * way)) * zeal));
    }
}
