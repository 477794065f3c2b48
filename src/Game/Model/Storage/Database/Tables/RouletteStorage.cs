using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>When the player last looked at a roulette.</summary>
public class RouletteRecord : SqliteRecodeBase<RouletteRecord>
{
    [Indexed]
    public int rouletteId { get; set; }

    public string? checkedTime { get; set; }

    public static RouletteRecord? FindByRouletteId(int rouletteId) => DataService.FindBy<RouletteRecord>(nameof(rouletteId), rouletteId);
}

public class RouletteStorage : BaseSQLiteStorage<RouletteRecord>
{
    /// <summary>Stands for "never": the game is younger.</summary>
    private static readonly DateTimeOffset time = new(2014, 12, 1, 0, 0, 0, TimeSpan.Zero);

    // Written at the server's present time zone, like all times.
    private static string minTime => new GameTime(time).ToString();

    public static RouletteRecord FindOrCreate(int rouletteId) =>
        RouletteRecord.FindByRouletteId(rouletteId) ?? Stored(new RouletteRecord { rouletteId = rouletteId, checkedTime = minTime });

    /// <summary>The player has looked at every crystal roulette since its sale last began anew.</summary>
    public static bool IsAllCrystalRouletteChecked() => OprRoulette.ActiveCrystalRoulettes.TrueForAll(IsChecked);

    /// <summary>The player looks at all of them now.</summary>
    public static void CheckAllCrystalRoulette() => Transaction.Execute(() =>
    {
        foreach (var roulette in OprRoulette.ActiveCrystalRoulettes)
        {
            Note(roulette.id, GameTime.Now.ToString());
        }
    });

    /// <summary>There is something to see again.</summary>
    public static void ResetCrystalRoulette(int rouletteId) => Note(rouletteId, minTime);

    public static void Restore() => Transaction.Execute(() =>
        OprRoulette.ActiveCrystalRoulettes.ForEach(static roulette => RouletteRecord.FindByRouletteId(roulette.id)?.Delete()));

    private static bool IsChecked(OprRoulette roulette)
    {
        if (FindOrCreate(roulette.id).checkedTime is not { } text || GameTime.Parse(text) is var lookedAt && lookedAt <= time)
        {
            return false;
        }

        return roulette.sale?.lastResetedAt is not { } lastReset
            || (lookedAt > lastReset && !roulette.sale.resetAts.Exists(reset => lookedAt < reset && reset < GameTime.Now));
    }

    private static void Note(int rouletteId, string checkedTime)
    {
        var record = FindOrCreate(rouletteId);
        record.checkedTime = checkedTime;
        record.Save();
    }
}
