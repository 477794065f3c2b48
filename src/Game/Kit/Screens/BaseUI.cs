using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Every screen, window, pop-up and many parts of the HUD. It comes and goes by the transitions of its animator, and takes no
/// touches meanwhile. Without an animator it is there, or gone, within the call.
/// </summary>
public partial class BaseUI : Component
{
    public const string showStateName = "Base Layer.Shown";
    public const string hideStateName = "Base Layer.Hidden";

    public static readonly int showState = AnimatorController.HashOf(showStateName);
    public static readonly int hideState = AnimatorController.HashOf(hideStateName);

    protected const string showTrigger = "show";
    protected const string hideTrigger = "hide";
    protected const string suspendTrigger = "suspend";
    protected const string resumeTrigger = "resume";

    private static readonly string[] triggers = [showTrigger, hideTrigger, suspendTrigger, resumeTrigger];

    /// <summary>Seconds for which a screen may wait for what belongs to it.</summary>
    private const float mostPatience = 1;

    /// <summary>Marks the panels that only swallow touches, so that they don't count as part of a screen.</summary>
    private const string lockTag = "LockObject";

    [Authored]
    private int baseDepth;

    private Animator? animator;
    private AnimatorEventHandler? eventHandler;
    private bool showCalled;
    private bool temporaryClose;
    private bool isAnimating;

    /// <summary>The resting state to which it moves.</summary>
    private int goal;

    /// <summary>Waits for the pictures of the screen that comes.</summary>
    private Routine? waiting;

    [Authored("Draws the screen; the child \"MainPanel\" unless another one is given.", Optional = true)]
    private Panel? mainPanel;

    private Panel? lockPanel;

    /// <summary>The stack that this screen stands on; null while it is on none.</summary>
    internal NavigationController? navigation;

    /// <summary>The screen's own stack for the views within it.</summary>
    protected internal NavigationController? localNavigation;

    [Authored("What becomes of the object when it has gone.")]
    public CloseType closeAction;

    /// <summary>The screen has come, and can be used from now on.</summary>
    public Action? OnAppeared;

    /// <summary>The screen begins to go.</summary>
    public Action? OnDisappearing;

    /// <summary>The screen has gone; its object is about to be destroyed or sleeps.</summary>
    public Action? OnDisappeared;

    [Authored("Opens as soon as it is made.")]
    private bool openOnAwake;

    [Authored("Is seen as soon as it is made.")]
    private bool dontActiveFalseOnAwake;

    [Authored("The back key does nothing.")]
    public bool disableBackButton = true;

    [Authored("Colours and sprites for the themed parts.", Optional = true)]
    private UITheme? theme;

    [Authored("Buttons that are disabled while the screen comes or goes.", Optional = true)]
    protected List<Button> lockButtons = [];

    public enum CloseType
    {
        Destroy = 0,
        Disable = 1,
        None = 2,
    }

    public Panel? MainPanel => mainPanel.IsAlive() ? mainPanel : mainPanel = Object.Find("MainPanel")?.GetComponent<Panel>();

    /// <summary>The stack that holds the screen, or null.</summary>
    public NavigationController? Navigation => navigation;

    public NavigationController? LocalNavigation => localNavigation;

    public List<Button> LockButtonsList => lockButtons;

    /// <summary>Null when the screen has no transitions.</summary>
    public Animator? Animator
    {
        get
        {
            animator = Object.GetComponent<Animator>();
            if (animator is null)
            {
                return null;
            }

            eventHandler = Object.NeedComponent<AnimatorEventHandler>();
            eventHandler.OnStateChanged = OnStateChanged;
            return animator;
        }
    }

    public bool IsAnimating => isAnimating;

    public bool IsOpen => Object.IsActiveSelf;

    public UITheme? Theme
    {
        get => theme;
        set => theme = value;
    }

    /// <summary>Whether the screen jumps to its resting state when something else than itself activates it.</summary>
    public bool SyncStateOnEnable { get; set; }

    /// <summary>False while it waits for its pictures.</summary>
    public bool IsSeen => MainPanel is not { HasAppeared: false } && IsFilled;

    /// <summary>What the screen opens with is there: its first page, and what a window asks the server for.</summary>
    protected virtual bool IsFilled => localNavigation?.TopUI?.MainPanel is not { HasAppeared: false };

    /// <summary>Begins to move only when its pictures are there.</summary>
    protected virtual bool WaitsForPictures => true;

    public bool AlreadyDestroyed() => IsDestroyed || Object.IsDestroyed;

    /// <summary>The room that the screen takes, in the space of its object.</summary>
    public virtual Bounds GetBounds() => new(Vector3.Zero, Vector3.One);

    // ---- Coming and going

    public void Open() => Open(true);

    public virtual void Open(bool animation)
    {
        InheritThemeFromNavigation();
        Show(animation, false);
    }

    /// <summary>Comes back from <see cref="Suspend"/>.</summary>
    public virtual void Resume(bool animation)
    {
        temporaryClose = false;
        Show(animation, true);
    }

    public void Close() => Close(true);

    /// <summary>Leaves its stack at once, then goes.</summary>
    public virtual void Close(bool animation)
    {
        temporaryClose = false;
        navigation?.RemoveUI(this);
        Hide(animation, false);
    }

    /// <summary>
    /// Closes the screen as soon as it has come. For the game itself, when what the screen is about ends: the player can only close
    /// what is there already.
    /// </summary>
    public virtual void CloseWhenShown() => Close();

    /// <summary>Goes for a time: whatever <see cref="closeAction"/> says, it isn't destroyed.</summary>
    public virtual void Suspend(bool animation)
    {
        temporaryClose = true;
        Hide(animation, true);
    }

    /// <summary>For a screen that goes already: it stays until the one in its place can be seen, because what lies below both would flash up.</summary>
    internal void StayUntilSeen(BaseUI next)
    {
        if (isAnimating && Object.IsActive && Animator is { } machine)
        {
            waiting?.Stop();
            waiting = StartRoutine(MoveWhenSeen(machine, next));
        }
    }

    public bool OnEscapeKeyPress() => OnEscapeKeyPress(true);

    /// <summary>One step back. False if the screen takes no notice of the key now.</summary>
    public virtual bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || isAnimating)
        {
            return false;
        }

        if (navigation is not null && navigation.AllTopUI == this)
        {
            navigation.Back(animation);
        }
        else
        {
            Close(animation);
        }

        return true;
    }

    /// <summary>Takes the transitions of another controller, from the state in which the screen is.</summary>
    public void ChangeAnimation(AnimatorController controller)
    {
        if (Animator is not { } machine)
        {
            return;
        }

        var state = machine.GetState().FullPathHash;
        machine.Controller = controller;
        machine.Rebind();
        machine.Play(state);
        eventHandler!.Reset();
    }

    /// <summary>Puts a screen into this one, one step above it.</summary>
    public void AddChild(BaseUI ui, bool reparent)
    {
        if (reparent)
        {
            Util.Reparent(MainPanel?.Object ?? Object, ui.Object);
        }

        ui.BaseDepth = baseDepth + 1;
        ui.Theme ??= Theme;
    }

    protected override void OnCreated()
    {
        if (Object.Find("MainPanel")?.GetComponent<Panel>() is { } found)
        {
            mainPanel = found;
        }

        if (!mainPanel.IsAlive())
        {
            Debug.LogWarning(Object.Name + " does not have 'MainPanel'.");
        }

        ButtonEnableControl(false);

        // A screen that was shown while an object above it slept has to be seen now.
        if (!dontActiveFalseOnAwake && !showCalled)
        {
            Object.SetActive(false);
        }

        if (openOnAwake)
        {
            Open(true);
        }
    }

    protected override void OnEnabled()
    {
        // Switched off on its way, it would never arrive: its wait and its movement have ended.
        if (!showCalled && isAnimating && Animator is { } machine)
        {
            machine.Speed = 1;
            machine.Play(goal);
        }

        if (!showCalled && SyncStateOnEnable)
        {
            Animator?.Play(Object.IsActiveSelf ? showState : hideState);
        }

        showCalled = false;
    }

    protected virtual void WillAppear()
    {
    }

    protected virtual void WillDisappear() => OnDisappearing?.Invoke();

    protected virtual void OnAppear()
    {
        isAnimating = false;
        UnlockUI();
        ButtonEnableControl(true);
        OnAppeared?.Invoke();
    }

    protected virtual void OnDisappear()
    {
        isAnimating = false;
        switch (closeAction)
        {
            case CloseType.Destroy when !temporaryClose:
                Object.Destroy();
                break;
            case CloseType.Destroy or CloseType.Disable:
                Object.SetActive(false);
                break;
        }

        OnDisappeared?.Invoke();
    }

    private void Show(bool animation, bool resume)
    {
        if (AlreadyDestroyed())
        {
            return;
        }

        showCalled = true;
        Object.SetActive(true);
        LockUI();
        WillAppear();
        Move(animation, resume ? resumeTrigger : showTrigger, showState, OnAppear);
    }

    private void Hide(bool animation, bool suspend)
    {
        if (AlreadyDestroyed())
        {
            return;
        }

        LockUI();
        WillDisappear();
        ButtonEnableControl(false);
        Move(animation, suspend ? suspendTrigger : hideTrigger, hideState, OnDisappear);
    }

    /// <summary>Starts the way to a resting state. The end of the way is told by <see cref="OnStateChanged"/>.</summary>
    private void Move(bool animation, string trigger, int state, Action onEnd)
    {
        // An animator that sleeps with its object would never come to the end.
        if (Animator is not { } machine || (state == hideState && !Object.IsActive))
        {
            onEnd();
            return;
        }

        // What has gone already would flash up to go once more.
        if (state == hideState && !isAnimating && machine.GetState().FullPathHash == hideState)
        {
            onEnd();
            return;
        }

        // What goes already would come back into sight, to go once more.
        if (state == hideState && animation && isAnimating && goal == hideState)
        {
            return;
        }

        isAnimating = true;

        // Otherwise a screen that comes back and closes within one frame would first go, and then come back.
        foreach (var overtaken in triggers)
        {
            machine.ResetTrigger(overtaken);
        }

        goal = state;
        waiting?.Stop();
        machine.Speed = 1;
        if (animation)
        {
            machine.SetTrigger(trigger);
            waiting = state == showState && WaitsForPictures ? StartRoutine(MoveWhenSeen(machine, this)) : null;
        }
        else
        {
            machine.Play(state);
        }
    }

    /// <summary>
    /// Moves only when a screen has its pictures. Otherwise it would stand there from one frame to the next, and what follows it would come
    /// before it.
    /// </summary>
    private static IEnumerator MoveWhenSeen(Animator machine, BaseUI screen)
    {
        for (var latest = FrameClock.Time + mostPatience; !screen.AlreadyDestroyed() && !screen.IsSeen && FrameClock.Time < latest;)
        {
            machine.Speed = 0;
            yield return null;
        }

        machine.Speed = 1;
    }

    private void OnStateChanged(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
        if (current.FullPathHash == showState)
        {
            OnAppear();
        }
        else if (current.FullPathHash == hideState)
        {
            OnDisappear();
        }
    }

    /// <summary>The first screen on a stack is the town's own; only those above the second take over a theme.</summary>
    private void InheritThemeFromNavigation()
    {
        if (theme is not null || navigation is null)
        {
            return;
        }

        var position = navigation.UIs.IndexOf(this);
        if (position >= 2)
        {
            theme = navigation.UIs[position - 1].Alive()?.Theme;
        }
    }
}
