using Marrowby;

namespace Model;

/// <summary>A scene that the player has seen.</summary>
public class ScenarioModel(Data.Scenario data)
{
    public ScenarioCategory Category => data.category;

    /// <summary>Tells the server that the scene has been shown.</summary>
    public static Promise<ScenarioModel> Create(ScenarioCategory category) =>
        Api.ScenarioApi.Create(category).Select(static scenario => new ScenarioModel(scenario));
}
