namespace Marrowby.ContentBuilder.Town;

/// <summary>Every ship that is seen from the field or on the sea chart, by its name.</summary>
public static class Fleet
{
    public const string Folder = "Field/Ship/";

    /// <summary>The player's own ship has five grades and looks worn, then wrecked, as it takes damage: TradeShip03, TradeShip03_damaged, TradeShip03_broken.</summary>
    public static readonly IReadOnlyDictionary<string, Ship> All = Named().ToDictionary(ship => ship.Name, ship => ship.Ship);

    static IEnumerable<(string Name, Ship Ship)> Named()
    {
        yield return ("Harbor", Ship.Trader);
        yield return ("Fisher", Ship.FishingBoat);
        yield return ("Pirate", Ship.Pirate);
        yield return ("RepairShip", Ship.Workshop);
        for (var grade = 0; grade < 5; grade++)
        {
            foreach (var (state, wear) in new[] { ("", 0), ("_damaged", 1), ("_broken", 2) })
            {
                yield return ($"TradeShip{grade + 1:00}{state}", Ship.Grade(grade) with { Wear = wear });
            }
        }
    }
}
