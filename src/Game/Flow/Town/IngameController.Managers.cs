using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// Those who look after a feature for as long as a town is shown. One of an earlier town counts as none.
public partial class IngameController
{
    [Authored("Plays scenarios.")]
    private Prefab scenarioManager = null!;

    public static ScenarioManager? Scenario { get => field.Alive(); set; }

    /// <summary>Makes them in their order. Done when all are ready.</summary>
    private CompoundProgress SetupManagers()
    {
        const string scenario = "Scenario";
        var progress = new CompoundProgress([scenario]);
        SetupScenarioManager().Done(_ => progress.Increment(scenario));
        return progress;
    }

    private Promise<Unit> SetupScenarioManager()
    {
        Scenario ??= Util.InstantiateTo<ScenarioManager>(Object, scenarioManager);
        return Scenario.Initialize();
    }
}
