using Marrowby.Engine;

namespace Marrowby;

/// <summary>The town scene: the player's own town or another player's.</summary>
public partial class IngameController : SceneController
{
    /// <summary>Frames a second, where the display can show them.</summary>
    private const int fps = 60;

    /// <summary>Frames a second once the player only watches: with fewer, people would walk in jerks.</summary>
    private const int restingFps = 30;

    [Authored("Asks what is new while the town is shown.")]
    private PollingController pollingController = null!;

    [Authored("Tells the news after the load.")]
    private TownNews afterLoadFlow = null!;

    [Authored("Looks after the town when the player comes back to the window. Sleeps until the town is there.")]
    private SceneObject suspendTimeChecker = null!;

    /// <summary>Null while another scene is shown.</summary>
    public static IngameController? Instance => Current as IngameController;

    /// <summary>The object that took the last tap.</summary>
    public FieldObject? FocusedObject { get; set; }

    /// <summary>The player whose town is shown.</summary>
    public UserModel User { get => SceneContext.User!; set => SceneContext.User = value; }

    /// <summary>The player of this device, in other towns too.</summary>
    public UserModel PlayUser => Game.User;

    public override void OnError()
    {
        base.OnError();
        DeactivateFieldEvent();
        RemainingTimeExecuter.StopExecuter();
        NetworkTimeoutHandler.DisposeIfExists();
    }

    protected override void OnCreated()
    {
        SceneContext.User = null;
        Host.Current!.FrameRate = fps;
        sceneState.OnStateChanged = OnStateChanged;
        pollingController.Answered += OnPolled;
        base.OnCreated();
    }

    protected override void OnSceneLoaded() => Scenario!.TryEntryAction(FinishSceneFlow, ScenarioManager.ResumeType.GameStartPhase);

    protected override void OnEscapeKeyPress()
    {
        if (transferUI.IsAlive())
        {
            transferUI.OnEscapeKeyPress();
        }
        else if (CurrentState is SceneState.State.Shop)
        {
            FieldShop?.OnEscapeKeyPress();
        }
        else if (CurrentState is SceneState.State.LayoutEdit)
        {
            IngamePanel?.LayoutEdit.OnEscapeKeyPress();
        }
        else if (CurrentState is SceneState.State.Normal && IngamePanel?.Normal.Menu.CloseIfOpen() != true)
        {
            ApplicationExit.ConfirmExit();
        }
    }
}
