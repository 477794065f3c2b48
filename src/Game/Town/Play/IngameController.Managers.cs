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

    public static BalloonManager? Balloon { get => field.Alive(); set; }

    public static BusinessManager? Business { get => field.Alive(); set; }

    public static GiftedManager? Gifted { get => field.Alive(); set; }

    public static ParadeManager? Parade { get => field.Alive(); set; }

    /// <summary>Features tell it what the player has done.</summary>
    public static PanelMissionManager? PanelMission { get => field.Alive(); set; }

    /// <summary>In the order in which they tell of their rewards.</summary>
    internal static EventManager?[] Events => [Gifted, Business, Balloon, Parade];

    public static bool IsGiftedAvatar(AvatarModel? avatar) => Gifted?.IsGifted(avatar) ?? false;

    /// <summary>The town is being rearranged. Parades go on elsewhere, too, so theirs always waits.</summary>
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

    private static IEnumerable<EventManager> Observing() =>
        Events.OfType<EventManager>().Where(static manager => manager is ParadeManager || (SceneContext.IsHome && !TutorialManager.InTutorial));

    /// <summary>Makes them in their order. Done when all are ready.</summary>
    private CompoundProgress SetupManagers()
    {
        const string business = "Business", gifted = "Gifted", scenario = "Scenario";
        var progress = new CompoundProgress([business, gifted, scenario]);
        var events = Game.Evt;
        Object.AddComponent<TradeManager>().Initialize(User);
        PanelMission ??= Object.AddComponent<PanelMissionManager>();
        Parade ??= Game.User.IsEvtParadeAvailable() ? Make<ParadeManager>("ParadeManager") : null;
        Parade?.Initialize();
        Balloon = events.balloon is null ? null : Make<BalloonManager>(nameof(BalloonManager));
        Balloon?.Initialize();
        Business = events.business is null ? null : Make<BusinessManager>("BusinessManager");
        Ready(Business).Done(_ => progress.Increment(business));
        Gifted = events.gifted is null || TutorialManager.InTutorial ? null : Make<GiftedManager>(nameof(GiftedManager));
        (Gifted?.Initialize(neighborGiftedAvatarId) ?? UnitPromise.Resolved).Done(_ => progress.Increment(gifted));
        SetupLayoutManager();
        SetupScenarioManager().Done(_ => progress.Increment(scenario));
        return progress;
    }

    private static Promise<Unit> Ready(EventManager? manager) => manager?.Initialize() ?? UnitPromise.Resolved;

    private T Make<T>(string name)
        where T : EventManager => Util.InstantiateTo<T>(Object, ShippedContent.Templates.Find(name)!);

    /// <summary>A new rank may bring the parades to the town that is shown.</summary>
    private void SetupParadeManager()
    {
        if (Parade is null && Game.User.IsEvtParadeAvailable() && Make<ParadeManager>("ParadeManager") is { } manager)
        {
            Parade = manager;
            manager.Initialize().Done(_ => manager.ShowPendingEvent());
        }
    }

    private Promise<Unit> SetupScenarioManager()
    {
        Scenario ??= Util.InstantiateTo<ScenarioManager>(Object, scenarioManager);
        return Scenario.Initialize();
    }
}
