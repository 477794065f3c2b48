using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>Guests who stand in for the butler. They take turns, one a round.</summary>
internal static class TownGuests
{
    public const string Name = "collaboration";

    public static void Complete(Call call, EventRound round, JsonObject record)
    {
        var guests = record["guests"]!.AsArray();
        record.Remove("guests");
        foreach (var (key, value) in guests[(round.Id - 1) % guests.Count]!.AsObject())
        {
            record[key] = value!.DeepClone();
        }
    }
}
