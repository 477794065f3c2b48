/*
 * Runs the title scene, with a notice on the first visit since the program started. InitTransition
 * picks the opening screens, LoadSceneRoutine plays them, waits for GameStart.Servers and then
 * fills the labels and the banner. The static sawAttention ties these two together, so it must not
 * change between them. TownPreparation takes a step in each frame of the notice, and again from
 * OnSceneLoaded on. A tap on the start button passes the storage check before StartGame updates
 * the environment and moves on.
 */
using System.Collections;
using Marrowby.Engine;
using R3;
using SQLite;

namespace Marrowby;

/// <summary>The title: one button that leads into the town.</summary>
public class TitleController : SceneController
{
    private const int enoughStorageMB = 1000;
    private const float attentionSeconds = 2;
    private const string settingWindow = "TitleSettingWindow";

    /// <summary>The player has seen the first notice since the program started.</summary>
    private static bool sawAttention;

    [Authored("Tells of another server than the usual one.")]
    private Label envLabel = null!;

    [Authored]
    private Label bundleVersionLabel = null!;

    [Authored("The banner of an event.")]
    private Picture eventTexture = null!;

    [Authored("What the banner hangs on.")]
    private SceneObject eventSheet = null!;

    [Authored("Leads into the town.")]
    private Button startButton = null!;

    [Authored]
    private Button settingButton = null!;

    /// <summary>
    /// Set only on the visit that shows the notice, so LoadSceneRoutine touches it only in the
    /// branch for that visit.
    /// </summary>
    private ScreenTransition? whiteScreen;
    /// <summary>
    /// The picture that this controller has to destroy itself; null while there is none.
    /// </summary>
    private Texture? banner;

    public void OnStartButtonClicked()
    {
        var free = AvailableStorageChecker.GetStorageAvailableMB();
        // A negative figure doesn't hold the player up: -1 and 1000 start at once, while 0 to 999
        // ask first.
        if (free is < 0 or >= enoughStorageMB)
        {
            StartGame();
        }
        else
        {
            // A warning, not a barrier: OK starts the game with little storage too.
            ConfirmWindow.GenerateOKCancel(Localization.Get("Title.Storage.NotEnough")).onOK = _ => StartGame();
        }
    }

    /// <summary>
    /// The move waits for the environment update to succeed, and input is locked behind an icon
    /// meanwhile.
    /// </summary>
    public void StartGame() => Game.UpdateAppEnvironment(false).WithLock(UIManager.LockType.Icon, true).AddTo(this).Done(_ => MoveIngame());

    public void OnTitleSettingButton() => FeatureScreens.Present(settingWindow);

    /// <summary>Fetches the banner anew. Without one its place stays empty.</summary>
    public void ShowBanner()
    {
        // Hidden first and shown again only by Show, so a request that brings no picture leaves
        // the place empty.
        eventSheet.SetActive(false);
        Game.UpdateAppEnvironment(true).AddTo(this).Done(environment =>
            new ImageRequest(new Uri(environment.AssetHost + "/assets/images/collaboration/image.png"), Show).AddTo(this).Send());

        void Show(Texture picture)
        {
            // Must come before the field is overwritten, or the reference needed to destroy the
            // old picture would be lost.
            UnloadEventTexture();
            banner = eventTexture.Texture = picture;
            eventSheet.SetActive(true);
        }
    }

    public void UnloadEventTexture()
    {
        banner?.Destroy();
        // Forgetting the picture lets this be called again, as when a new banner arrives and the
        // scene is destroyed later, without destroying it twice.
        banner = null;
    }

    protected override void OnCreated()
    {
        SceneContext.Reset();
        base.OnCreated();
        startButton.Click.Add(OnStartButtonClicked);
        settingButton.Click.Add(OnTitleSettingButton);
    }

    protected override void InitTransition()
    {
        if (sawAttention)
        {
            base.InitTransition();
            return;
        }

        whiteScreen = UIManager.Instance.GenerateUI<ScreenTransition>("WhiteScreen");
        whiteScreen.Open(false);
        // The notice itself serves as the scene's transitioner. The white screen is kept apart
        // because LoadSceneRoutine plays it first.
        transitioner = UIManager.Instance.GenerateUI<ScreenTransition>("Attention");
        transitioner.Open(false);
    }

    protected override IEnumerator LoadSceneRoutine()
    {
        bundleVersionLabel.Text = "ver " + BundleInfo.Version;
        // Taken before the notice, but waited for only after it, so the two seconds also count
        // towards the wait.
        var servers = GameStart.Servers;
        if (!sawAttention)
        {
            yield return whiteScreen!.Transit(true);
            // Has to come before the first Step, which keeps the picture ready that Begin loads.
            TownPreparation.Begin();
            yield return ShowAttention();
            // Set only once the notice is over. Set earlier, InitTransition and this routine could
            // disagree about which opening is due.
            sawAttention = true;
        }

        BgmManager.Instance.Play("RYOUKA", true);
        yield return servers;
        // The task wraps its failure in an AggregateException, so the real cause is the inner one.
        if (servers.Exception?.InnerException is { } failure)
        {
            // GiveUp doesn't return, so the banner and the environment below are reached only with
            // a server.
            yield return GiveUp(ReasonOf(failure));
        }

        ShowBanner();
        var environment = AppConfig.Environment;
        envLabel.Text = environment.IsPresistentlyOverridden ? $"[ Forced {environment.PersistentOrDefault()} Mode ]" : "";
    }

    protected override void OnSceneLoaded()
    {
        base.OnSceneLoaded();
        // Goes on where the notice stopped, because the position is static in TownPreparation:
        // after ten steps the next template is the one at index 10.
        StartRoutine(PrepareTown());
    }

    protected override void OnEscapeKeyPress() => ApplicationExit.ConfirmExit();

    protected override void OnDestroyed()
    {
        UnloadEventTexture();
        base.OnDestroyed();
    }

    /// <summary>
    /// Shows the notice for two seconds, or until the player presses something. Nothing moves meanwhile, so the way
    /// behind the start button is prepared here.
    /// </summary>
    private static IEnumerator ShowAttention()
    {
        // Adds up real time between frames, so the length doesn't depend on the frame rate.
        for (var seconds = 0f; seconds < attentionSeconds; seconds += FrameClock.RealDelta)
        {
            // Comes before the look at the input, so the frame in which the player presses
            // something still does its share.
            TownPreparation.Step();
            foreach (var input in Host.Current!.Input.ToArray())
            {
                if (input.Kind is InputKind.Press or InputKind.KeyDown)
                {
                    yield break;
                }
            }

            yield return null;
        }
    }

    private static IEnumerator PrepareTown()
    {
        // Has no end of its own: when the templates are done, Step still keeps the pictures ready
        // in each frame.
        while (true)
        {
            TownPreparation.Step();
            yield return null;
        }
    }

    /// <summary>Gives the reason in the player's language where the player can do something about it, and the raw message otherwise.</summary>
    private static string ReasonOf(Exception failure) => (failure.InnerException as UnauthorizedAccessException ?? failure.GetBaseException()) switch
    {
        SQLiteException { Result: SQLite3.Result.Busy or SQLite3.Result.Locked } => Localization.Get("Title.NoServer.InUse"),
        SQLiteException { Result: SQLite3.Result.Full } => Localization.Get("Server.DiskFull"),
        IOException full when FullDisk.IsCauseOf(full) => Localization.Get("Server.DiskFull"),
        SQLiteException or UnauthorizedAccessException => string.Format(Localization.Get("Title.NoServer.Closed"), DataPath.InternalFilesPath),
        _ => failure.Message,
    };

    /// <summary>Tells the player why there is no server, and ends the program, because nothing can be played without one.</summary>
    private IEnumerator GiveUp(string reason)
    {
        // Without this the player couldn't press OK, and the program ends only when that window
        // disappears.
        UnlockInput();
        ConfirmWindow.GenerateOK(string.Format(Localization.Get("Title.NoServer"), reason)).OnDisappeared = EngineLoop.Quit;
        // Holds back LoadSceneRoutine, which waits for this routine, until the program quits.
        while (true)
        {
            yield return null;
        }
    }
}
