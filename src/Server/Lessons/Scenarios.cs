/*
 * Notes in the household which scenes have been played, one entry for each category however often
 * the client reports it.
 */
using Data;

namespace Marrowby.Server;

/// <summary>Scenes that are played once: the client says when it has.</summary>
internal static class Scenarios
{
    public static void Map(Routes routes) => routes.Post("/api/scenarios", call =>
    {
        var category = (ScenarioCategory)call.Form.Int("category");
        // The cast takes any number, so a category that has no name must be refused before it is
        // stored.
        if (!Enum.IsDefined(category))
        {
            throw new Refusal($"no scenario {category}");
        }

        var seen = call.Home.User.Scenarios;
        if (!seen.Exists(scenario => scenario.category == category))
        {
            seen.Add(new Scenario { category = category });
        }

        return null;
    });
}
