using Data;

namespace Marrowby.Server;

/// <summary>
/// How an encounter turns out. The bold answer is quick, may teach the crew something and may cost dearly; the careful one costs
/// time or fuel.
/// </summary>
/// <param name="voyage">With the episodes before this one.</param>
/// <param name="loose">The cargo that can be lost.</param>
internal sealed class Happening(Voyage voyage, Episode episode, MasterData master, List<TradeShipProductContainer> loose)
{
    private const int LeastEscapeChance = 15;
    private const int MostChance = 95;
    private const int WindMinutes = 8;
    private const int LootADurability = 20;

    // The client tells the player of these ranks of personality in words.
    private const int Gentle = 30;
    private const int Headstrong = 60;

    private static readonly TimeSpan StormLasts = TimeSpan.FromMinutes(5);

    private readonly TradeShipVoyageEvent e = episode.Event;
    private readonly int escapes = voyage.Episodes.Count(before => before.Encounter == episode.Encounter);
    private Random dice = null!;

    public Episode Episode => episode;

    public bool MayFlee => escapes < Setting.escapePirateLimit && voyage.FuelAt(e.eventDistance) > Setting.escapeConsumeFuel;

    /// <summary>
    /// The captain's answer. Headstrong captains don't wait for storms to pass, and gentle ones give the crew a rest in fair winds. None
    /// flees from pirates that the ship can beat.
    /// </summary>
    public VoyageEventSelection CaptainsChoice => e.category switch
    {
        VoyageEventCategory.Pirate when MayFlee && SeaFight.Odds(voyage, Pirates) < 1 => VoyageEventSelection.Negative,
        VoyageEventCategory.Storm or VoyageEventCategory.Typhoon when Personality < Headstrong => VoyageEventSelection.Negative,
        VoyageEventCategory.FairWind when Personality < Gentle => VoyageEventSelection.Negative,
        _ => VoyageEventSelection.Positive,
    };

    private MstTradeSetting Setting => master.Mst.tradeSetting;

    private MstPirate Pirates => Array.Find(master.Mst.pirates, row => row.id == e.mstVoyageEventId);

    private int Personality => voyage.Crew.Find(sailor => sailor.Id == voyage.CaptainId)?.Personality ?? 0;

    private int Skill => voyage.Crew.Sum(static sailor => sailor.VoyagingSkill);

    public static void Lose(Episode episode, TradeShipProductContainer box)
    {
        episode.Event.lostContainerIds.Add(box.id);
        episode.Lost.Add(new TradeShipProductContainerDiff
        {
            id = box.id,
            tradeShipVoyageEventId = episode.Event.id,
            tradeShipProductContainerId = box.id,
            category = box.category,
            productId = box.productId ?? 0,
            productSubId = box.productSubId,
        });
    }

    public void Resolve(VoyageEventSelection selection, GameTime decidedAt)
    {
        var isBold = selection == VoyageEventSelection.Positive;
        dice = new Random(new Chance(voyage.Seed).Next((episode.Encounter!.Value * 100) + (escapes * 2) + (int)selection, int.MaxValue));
        (e.selection, e.actionDecideAt, e.endAt) = (selection, decidedAt, decidedAt);
        e.statusDiff.isSuccess = e.category switch
        {
            VoyageEventCategory.Pirate => isBold ? Fight() : Flee(),
            VoyageEventCategory.FairWind => isBold ? SetSail() : Rest(),
            VoyageEventCategory.Typhoon => isBold ? PushThrough(2) : WaitOut(2),
            _ => isBold ? PushThrough(1) : WaitOut(1),
        };
    }

    /// <param name="force">1 for a storm, 2 for a typhoon.</param>
    private bool PushThrough(int force)
    {
        if (Succeeds(75 - (20 * force) + (4 * Skill) + (voyage.Crew.Sum(static sailor => sailor.Vitality) / 25)))
        {
            Teach(vitality: force);
            return true;
        }

        Damage(20 * force);
        LoseCargo(dice.Next(force + 1));
        return false;
    }

    private bool WaitOut(int force)
    {
        e.endAt += StormLasts * force;
        if (Succeeds(95 - (10 * force) + (2 * Skill)))
        {
            return true;
        }

        Damage(10 * force);
        return false;
    }

    /// <summary>The wind does the work of the boiler for a while.</summary>
    private bool SetSail()
    {
        if (!Succeeds(70 + (5 * Skill)))
        {
            return false;
        }

        e.statusDiff.fuel = Math.Clamp(voyage.MaxFuel - voyage.FuelAt(e.eventDistance), 0, WindMinutes + Skill);
        return true;
    }

    /// <summary>A quiet hour mends the hull and the mood.</summary>
    private bool Rest()
    {
        if (!Succeeds(80))
        {
            return false;
        }

        e.statusDiff.durability = Math.Min(voyage.MaxDurability - voyage.Durability, Share(10));
        Teach(charm: 1);
        return true;
    }

    private bool Flee()
    {
        e.statusDiff.fuel = -Setting.escapeConsumeFuel;
        return Succeeds(Math.Max(LeastEscapeChance, (int)VoyageRules.EscapeProbability(Skill, voyage.Speed, Pirates.shipVelocity)));
    }

    private bool Fight()
    {
        var fight = new SeaFight(voyage, Pirates, e.id, dice);
        var isWon = fight.Fight();
        (episode.Battle, e.statusDiff.durability) = (fight.Log, fight.Durability - voyage.Durability);
        if (isWon)
        {
            // Like the proceeds of a sale, loot may fill the chest beyond what it takes at home.
            e.statusDiff.money = LootADurability * Pirates.shipDurability;
            Teach(vitality: 1, intelligence: 1);
        }
        else
        {
            e.statusDiff.money = -(voyage.Money / 3);
            LoseCargo(1 + dice.Next(2));
        }

        return isWon;
    }

    private bool Succeeds(int percent) => dice.Next(100) < Math.Min(percent, MostChance);

    private int Share(int percent) => Math.Max(1, voyage.MaxDurability * percent / 100);

    private void Damage(int percent) => e.statusDiff.durability = -Math.Min(voyage.Durability, Share(percent));

    private void LoseCargo(int count)
    {
        foreach (var box in loose.OrderBy(_ => dice.Next()).Take(count))
        {
            Lose(episode, box);
        }
    }

    /// <summary>One or two of the crew learn from it.</summary>
    private void Teach(int vitality = 0, int intelligence = 0, int charm = 0) => e.avatarAbilityDiffs =
    [
        .. voyage.Crew.OrderBy(_ => dice.Next()).Take(1 + dice.Next(2))
            .Select(sailor => new TradeShipAvatarAbilityDiff { avatarId = sailor.Id, vitality = vitality, intelligence = intelligence, charm = charm }),
    ];
}
