using Marrowby.Engine;
using R3;

namespace Marrowby;

// Those who look after a feature for as long as a town is shown. One of an earlier town counts as none.
public partial class IngameController
{
    [Authored("Plays scenarios.")]
    private Prefab scenarioManager = null!;

    public static ScenarioManager? Scenario { get => field.Alive(); set; }

    public static GiftedEvent? GiftedEvent { get => field.Alive(); set; }

    public static ParadeEvent? ParadeEvent { get => field.Alive(); set; }

    /// <summary>Features tell it what the player has done.</summary>
    public static PanelMissionManager? PanelMission { get => field.Alive(); set; }

    public static bool IsGiftedAvatar(AvatarModel? avatar) => GiftedEvent?.IsGifted(avatar) ?? false;

    /// <summary>Called while the town is rearranged or belongs to a scene. Parades go on in other towns, too, so theirs always waits.</summary>
    public void SuspendObserve()
    {
        IngamePanel?.Normal.UpdateShopTotalCountIcon();
        foreach (var manager in Observing())
        {
            manager.SuspendObserve();
        }
    }

    public void ResumeObserve()
    {
        foreach (var manager in Observing())
        {
            manager.ResumeObserve();
        }
    }

    /// <summary>Puts the manager of an event into the town, from the template of its name.</summary>
    public T Make<T>()
        where T : EventManager => Util.InstantiateTo<T>(Object, ShippedContent.Templates.Find(typeof(T).Name)!);

    private static IEnumerable<EventManager> Observing() => TownFeature.All.Select(static feature => feature.Manager).OfType<EventManager>()
        .Where(static manager => manager is Marrowby.ParadeEvent || (SceneContext.IsHome && !TutorialManager.InTutorial));

    /// <summary>Makes them in the order of the features. Done when all are ready.</summary>
    private CompoundProgress SetupManagers()
    {
        const string scenario = "Scenario";
        var progress = new CompoundProgress([.. TownFeature.All.Select(static feature => feature.GetType().Name), scenario]);
        PanelMission ??= Object.AddComponent<PanelMissionManager>();
        foreach (var feature in TownFeature.All)
        {
            feature.Load(this).Done(_ => progress.Increment(feature.GetType().Name));
        }

        SetupLayoutManager();
        SetupScenarioManager().Done(_ => progress.Increment(scenario));
        return progress;
    }

    private Promise<Unit> SetupScenarioManager()
    {
        Scenario ??= Util.InstantiateTo<ScenarioManager>(Object, scenarioManager);
        return Scenario.Initialize();
    }
}
