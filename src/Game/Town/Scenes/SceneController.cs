using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Leads a scene from its covered start through its load to the moment when the player may touch it, and from there into the
/// next scene.
/// </summary>
public abstract class SceneController : Component
{
    private const float musicFadeSeconds = 0.5f;

    private bool movingScene;
    private bool isInputLocked;

    /// <summary>The cover that this scene began under.</summary>
    protected TransitionBase transitioner = null!;

    [Authored("Touches on widgets of these layers are none on the field.")]
    private string widgetLayer = "UI";

    private int widgetLayerMask;

    /// <summary>Of the present scene. Stays until the next one brings its own.</summary>
    public static SceneController Current { get; private set; } = null!;

    /// <summary>Where the last move began.</summary>
    public static string PreviousSceneName { get; private set; } = "";

    /// <summary>The last move loaded the same scene anew.</summary>
    public static bool IsSamePrevious => PreviousSceneName == Engine.Scenes.Current.Name;

    /// <summary>The scene has been loaded and uncovered.</summary>
    public bool Loaded { get; private set; }

    /// <summary>The scene stands open, and the player isn't on the way to another one.</summary>
    public bool IsAtRest => Loaded && !movingScene;

    public static void ReturnToTitle() => Current.MoveScene("Title");

    // ---- Input

    /// <summary>Nothing that the player does is heard, neither by widgets nor on the field.</summary>
    public void LockInput()
    {
        isInputLocked = true;
        GestureInput.Current?.Object.SetActive(false);
        WidgetEvents.IsEnabled = false;
    }

    public void UnlockInput()
    {
        isInputLocked = false;
        GestureInput.Current?.Object.SetActive(true);
        WidgetEvents.IsEnabled = true;
    }

    /// <summary>
    /// Locks the input until the caller disposes the result, or the owner is switched off or destroyed. A scene that is being
    /// left, or has gone, frees nothing: the next one decides for itself.
    /// </summary>
    public IDisposable LockInputWhile(Component owner)
    {
        LockInput();
        return HeldLock.On(owner, () =>
        {
            if (!IsDestroyed && !movingScene)
            {
                UnlockInput();
            }
        });
    }

    /// <summary>Whether a touch is one on the field: no widget lies there.</summary>
    public bool ShouldProcessTouch(int fingerIndex, Vector2 position) =>
        WidgetEvents.Pick(position) is not { } widget || (widgetLayerMask & 1 << widget.Object.Layer) == 0;

    // ---- Moves

    /// <summary>
    /// Covers the window, lets this scene put its things in order, and loads the other one. Does nothing while an error is
    /// shown or another move goes on.
    /// </summary>
    public void MoveScene(string loadScene)
    {
        if (ErrorHandler.Showing || movingScene)
        {
            return;
        }

        movingScene = true;
        PreviousSceneName = Engine.Scenes.Current.Name;
        StartRoutine(Move(loadScene));
    }

    public void Restart() => MoveScene(Engine.Scenes.Current.Name);

    public void MoveIngame() => MoveScene("Ingame");

    // ---- What scenes do in their own way

    /// <summary>Stops everything that this scene does step by step.</summary>
    public virtual void OnError()
    {
        StopAllRoutines();
        movingScene = false;
    }

    /// <summary>The campaigns have been asked for anew.</summary>
    public virtual void OnUpdatedOperationData()
    {
    }

    protected override void OnCreated()
    {
        Current = this;
        Loaded = false;
        if (Host.Current is { } host)
        {
            // The town before may have asked for few, and a load goes on from frame to frame.
            host.RestingFrameRate = int.MaxValue;
            host.IsHurried = false;
        }

        widgetLayerMask = Layers.Mask(widgetLayer);
        FingerTable.ShouldProcessTouch = ShouldProcessTouch;
        LockInput();
        InitTransition();
        // What had silenced the music has gone with the scene before, and so has what sounded on and on.
        BgmManager.Instance.Resume(musicFadeSeconds);
        SoundManager.Instance.Stop(loopOnly: true);
    }

    /// <summary>The scene starts covered.</summary>
    protected virtual void InitTransition()
    {
        transitioner = TransitionSelector.Get(Engine.Scenes.Current.Name);
        transitioner.Open(false);
    }

    protected virtual IEnumerator LoadSceneRoutine()
    {
        yield break;
    }

    protected virtual void OnSceneLoaded() => SceneContext.isUserChanged = false;

    /// <summary>The window is covered, and the scene is about to go.</summary>
    protected virtual IEnumerator BeforeSceneMove()
    {
        yield break;
    }

    /// <summary>The back key was pressed, and no screen is open that it could mean.</summary>
    protected virtual void OnEscapeKeyPress()
    {
    }

    protected virtual void OnMoveScene()
    {
    }

    protected override void OnStarted()
    {
        ConversionHelper.SendStartSession(Scenes.Current.Name);
        GameController.RestoreURLProposeIcon();
        StartRoutine(Begin());
    }

    protected override void OnUpdate()
    {
        if (Host.Current?.IsBackPressed != true || !Loaded || isInputLocked || UIManager.Instance.IsLocked)
        {
            return;
        }

        // Whoever waits for the end of a window may need the one below.
        if (UIManager.Instance.Dusk.IsLedOn)
        {
            return;
        }

        if ((DropDownList.Unfolded ?? UIManager.Instance.RootNavigationController.AllTopUI) is { } top)
        {
            top.OnEscapeKeyPress(true);
        }
        else
        {
            OnEscapeKeyPress();
        }
    }

    protected override void OnDestroyed()
    {
        if (Current == this)
        {
            FingerTable.ShouldProcessTouch = null;
        }

        NetworkManager.Reset();
    }

    private IEnumerator Begin()
    {
        yield return null;
        yield return LoadSceneRoutine();
        if (ErrorHandler.Showing)
        {
            yield break;
        }

        yield return transitioner.Transit(true);
        UnlockInput();
        Loaded = true;
        OnSceneLoaded();
    }

    private IEnumerator Move(string loadScene)
    {
        OnMoveScene();
        LockInput();
        UIManager.Instance.Unlock();
        yield return TransitionSelector.Get(loadScene).Transit(false);
        yield return BeforeSceneMove();
        // The network is cleared with the scene, and with it what the player did last.
        while (ServerApi.HasUnansweredWrites)
        {
            yield return null;
        }

        AssetBundleLoader.Instance.AbortAll();
        UIManager.Instance.Clear();
        AssetManager.Instance.Cleanup();
        yield return Engine.Scenes.Load(loadScene);
        movingScene = false;
    }
}
