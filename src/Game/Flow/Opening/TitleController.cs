/*
 * Runs the title screen, from the opening notice to the move into the town. On the first visit
 * InitTransition sets up a white screen and the notice, and LoadSceneRoutine plays them before it
 * waits for the servers; later visits use the base transition. The start button checks the free
 * storage, and StartGame then updates the environment before it enters the town.
 */
using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The title: one button that leads into the town.</summary>
public class TitleController : SceneController
{
    private const int enoughStorageMB = 1000;
    private const float attentionSeconds = 2;

    /// <summary>Since the program started.</summary>
    private static bool sawAttention;

    [Authored("Tells of another server than the usual one.")]
    private Label envLabel = null!;

    [Authored]
    private Label bundleVersionLabel = null!;

    [Authored("Leads into the town.")]
    private Button startButton = null!;

    private ScreenTransition? whiteScreen;

    public void OnStartButtonClicked()
    {
        var free = AvailableStorageChecker.GetStorageAvailableMB();
        // A negative amount does not hold the player up. With 999 MB the player is asked first,
        // with 1000 the game starts directly.
        if (free is < 0 or >= enoughStorageMB)
        {
            StartGame();
        }
        else
        {
            ConfirmWindow.GenerateOKCancel(Localization.Get("Title.Storage.NotEnough")).onOK = _ => StartGame();
        }
    }

    public void StartGame()
    {
        // Keeps the player from pressing the button again while the environment is updated; the
        // lock is lifted just before the move.
        UIManager.Instance.Lock(UIManager.LockType.Transparent);
        Game.UpdateAppEnvironment(false).Done(_ =>
        {
            UIManager.Instance.Unlock();
            MoveIngame();
        }).AddTo(this);
    }

    protected override void OnCreated()
    {
        SceneContext.Reset();
        base.OnCreated();
        startButton.Click.Add(OnStartButtonClicked);
    }

    protected override void InitTransition()
    {
        if (sawAttention)
        {
            base.InitTransition();
            return;
        }

        // LoadSceneRoutine relies on this screen whenever the notice has not been seen, so both
        // test the same flag.
        whiteScreen = UIManager.Instance.GenerateUI<ScreenTransition>("WhiteScreen");
        whiteScreen.Open(false);
        transitioner = UIManager.Instance.GenerateUI<ScreenTransition>("Attention");
        transitioner.Open(false);
    }

    protected override IEnumerator LoadSceneRoutine()
    {
        bundleVersionLabel.Text = "ver " + BundleInfo.Version;
        var servers = GameStart.Servers;
        if (!sawAttention)
        {
            yield return whiteScreen!.Transit(true);
            FieldPictures.FetchLand();
            yield return ShowAttention();
            // Set only after the notice has ended. Being static, it outlives this scene, so a
            // return to the title skips the notice.
            sawAttention = true;
        }

        // The servers have been starting since before this scene was loaded, so the time spent on
        // the notice shortens this wait.
        yield return servers;
        BgmManager.Instance.Play("RYOUKA", true);
        var environment = AppConfig.Environment;
        envLabel.Text = environment.IsPresistentlyOverridden ? $"[ Forced {environment.PersistentOrDefault()} Mode ]" : "";
    }

    /// <summary>Long enough to be read, unless the player has had enough.</summary>
    private static IEnumerator ShowAttention()
    {
        for (var seconds = 0f; seconds < attentionSeconds; seconds += FrameClock.Delta)
        {
            foreach (var input in Host.Current!.Input.ToArray())
            {
                // A press or a key ends the notice at once; other kinds of input leave it
                // standing.
                if (input.Kind is InputKind.Press or InputKind.KeyDown)
                {
                    yield break;
                }
            }

            yield return null;
        }
    }
}
