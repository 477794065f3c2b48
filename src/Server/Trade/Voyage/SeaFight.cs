using Data;

namespace Marrowby.Server;

/// <summary>
/// A fight with pirates, turn by turn. Blows are shares of the hull that they hit, so the odds count and not the size of the ships.
/// Pirates who are still afloat after the last turn take what they came for.
/// </summary>
internal sealed class SeaFight(Voyage voyage, MstPirate pirates, int eventId, Random dice)
{
    private const int Turns = 5;
    private const double OurBlow = 0.2;
    private const double TheirBlow = 0.07;
    private const double Mending = 0.1;
    private const int MendChance = 20;
    private const int SupportChance = 30;
    private const int CriticalChance = 12;

    private readonly double odds = Math.Clamp(Odds(voyage, pirates), 0.25, 3);
    private int enemyDurability = pirates.shipDurability;
    private int turn;

    public List<TradeShipVoyageBattleHistory> Log { get; } = [];

    /// <summary>The ship's.</summary>
    public int Durability { get; private set; } = voyage.Durability;

    /// <summary>The ship's power over that of the pirates, as the captain tells it to the player.</summary>
    public static double Odds(Voyage voyage, MstPirate pirates) =>
        (double)(voyage.Durability + voyage.Crew.Sum(static one => one.Vitality + one.Intelligence + one.Charm))
        / (pirates.shipDurability + pirates.pirateMembers.Sum(static one => one.vitality + one.intelligence + one.charm));

    /// <summary>True when the pirates are beaten.</summary>
    public bool Fight()
    {
        string[] ours = [.. voyage.Crew.Select(static one => one.Name)], theirs = [.. pirates.pirateMembers.Select(static one => one.name)];
        for (turn = 1; turn <= Turns && Durability > 0 && enemyDurability > 0; turn++)
        {
            enemyDurability -= Attack(BattleHistoryColorType.UserColor, ours, pirates.shipDurability * OurBlow * odds, enemyDurability);
            if (enemyDurability > 0)
            {
                Durability -= Attack(BattleHistoryColorType.EnemyColor, theirs, voyage.MaxDurability * TheirBlow / odds, Durability);
                Mend(ours);
            }

            var tally = Write(BattleHistoryActionCategory.TurnDetail, BattleHistoryColorType.DefaultColor, "");
            (tally.myshipDurability, tally.enemyDurability) = (Durability, enemyDurability);
        }

        return enemyDurability <= 0;
    }

    private int Attack(BattleHistoryColorType side, string[] names, double blow, int hull)
    {
        var who = dice.Next(names.Length);
        var line = Write(BattleHistoryActionCategory.NormalAttack, side, names[who]);
        if (names.Length > 1 && dice.Next(100) < SupportChance)
        {
            line.supportAvatarName = names[(who + 1) % names.Length];
            blow *= 1.3;
        }

        var isCritical = dice.Next(100) < CriticalChance;

        // Rounded by chance: on a small hull a weak blow often does nothing, and then nobody boasts of it.
        var damage = Math.Min(hull, (int)((blow * (isCritical ? 1.8 : 1) * (0.8 + (0.4 * dice.NextDouble()))) + dice.NextDouble()));
        (line.critical, line.effectiveValue) = (isCritical && damage > 0, damage > 0 ? damage : null);
        return damage;
    }

    /// <summary>Only what this fight has broken.</summary>
    private void Mend(string[] names)
    {
        if (Durability <= 0 || Durability >= voyage.Durability || dice.Next(100) >= MendChance)
        {
            return;
        }

        var mended = Math.Clamp((int)(voyage.MaxDurability * Mending), 1, voyage.Durability - Durability);
        Write(BattleHistoryActionCategory.ShipRecover, BattleHistoryColorType.UserColor, names[dice.Next(names.Length)]).effectiveValue = mended;
        Durability += mended;
    }

    private TradeShipVoyageBattleHistory Write(BattleHistoryActionCategory action, BattleHistoryColorType side, string name)
    {
        Log.Add(new TradeShipVoyageBattleHistory
        {
            id = Log.Count + 1,
            tradeShipVoyageEventId = eventId,
            actionCategory = action,
            textColorType = side,
            turn = turn,
            actionAvatarName = name,
        });
        return Log[^1];
    }
}
