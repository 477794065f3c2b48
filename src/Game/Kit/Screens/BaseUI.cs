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

    /// <summary>Seconds for which a screen may wait for what belongs to it, or for the one that takes its place.</summary>
    private const float mostPatience = 1;

    /// <summary>Marks the panels that only swallow touches, so that they don't count as part of a screen.</summary>
    private const string lockTag = "LockObject";

    [Authored]
    private int baseDepth;

    private Animator? animator;
    private AnimatorEventHandler? eventHandler;
    private bool showCalled;
    private bool temporaryClose;
    private Stage stage;

    /// <summary>Holds a movement back until there is something to be seen.</summary>
    private Routine? waiting;

    [Authored("Draws the screen; the child \"MainPanel\" unless another one is given.", Optional = true)]
    private Panel? mainPanel;

    private Panel? lockPanel;

    /// <summary>The last stack on which it stood: there, others take its place.</summary>
    private NavigationController? stack;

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

    /// <summary>Where a screen is on its way. It moves in all but the first and the fourth.</summary>
    private enum Stage
    {
        Hidden,

        /// <summary>It has opened, but its pictures aren't there yet.</summary>
        Awaited,
        Coming,
        Shown,
        Going,
    }

    public Panel? MainPanel => mainPanel.IsAlive() ? mainPanel : mainPanel = Object.Find("MainPanel")?.GetComponent<Panel>();

    /// <summary>The stack that holds the screen, or null.</summary>
    public NavigationController? Navigation => navigation;

    internal NavigationController? navigation
    {
        get;
        set
        {
            field = value;
            stack = value ?? stack;
        }
    }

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

    public bool IsAnimating => stage is Stage.Awaited or Stage.Coming or Stage.Going;

    internal bool IsGoing => stage is Stage.Going;

    /// <summary>It has opened, and the player still waits for it.</summary>
    internal bool IsAwaited => stage is Stage.Awaited && Object.IsActive;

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
    protected virtual bool IsFilled => localNavigation?.TopUI.Alive() is not { IsSeen: false };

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

    public bool OnEscapeKeyPress() => OnEscapeKeyPress(true);

    /// <summary>One step back. False if the screen takes no notice of the key now.</summary>
    public virtual bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating)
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
        if (!showCalled && IsAnimating && Animator is { } machine)
        {
            machine.Speed = 1;
            machine.Play(stage is Stage.Going ? hideState : showState);
        }

        if (!showCalled && SyncStateOnEnable)
        {
            Animator?.Play(Object.IsActiveSelf ? showState : hideState);
        }

        // Whoever switches a screen on, it can be seen.
        stage = stage is Stage.Hidden ? Stage.Shown : stage;
        showCalled = false;
    }

    protected virtual void WillAppear()
    {
    }

    protected virtual void WillDisappear() => OnDisappearing?.Invoke();

    protected virtual void OnAppear()
    {
        stage = Stage.Shown;
        UnlockUI();
        ButtonEnableControl(true);
        OnAppeared?.Invoke();
    }

    protected virtual void OnDisappear()
    {
        stage = Stage.Hidden;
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
        if (Animator is { } machine)
        {
            Move(machine, Stage.Coming, animation ? resume ? resumeTrigger : showTrigger : null);
        }
        else
        {
            OnAppear();
        }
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

        // What sleeps or has gone can't move; it would only flash up.
        if (stage is Stage.Hidden || !Object.IsActive || Animator is not { } machine)
        {
            OnDisappear();
        }
        else if (stage is not Stage.Going || !animation)
        {
            Move(machine, Stage.Going, animation ? suspend ? suspendTrigger : hideTrigger : null);
        }
    }

    /// <summary>Sets out for a resting state; without a trigger it is there with the next frame. <see cref="OnStateChanged"/> tells the arrival.</summary>
    private void Move(Animator machine, Stage way, string? trigger)
    {
        waiting?.Stop();
        stage = way;
        machine.Speed = 1;

        // Otherwise a screen that comes back and closes within one frame would first go, and then come back.
        foreach (var overtaken in triggers)
        {
            machine.ResetTrigger(overtaken);
        }

        if (trigger is null)
        {
            machine.Play(way is Stage.Going ? hideState : showState);
            return;
        }

        machine.SetTrigger(trigger);
        if (Object.IsActive)
        {
            waiting = way is Stage.Coming ? StartRoutine(ComeWithPictures(machine)) : stack is not null ? StartRoutine(StayForNext(machine)) : null;
        }
    }

    /// <summary>Otherwise it would stand there from one frame to the next, and what follows it would come before it.</summary>
    private IEnumerator ComeWithPictures(Animator machine)
    {
        for (var latest = FrameClock.Time + mostPatience; !IsSeen && FrameClock.Time < latest;)
        {
            (stage, machine.Speed) = (Stage.Awaited, 0);
            yield return null;
        }

        (stage, machine.Speed) = (Stage.Coming, 1);
    }

    /// <summary>What goes stays until whatever takes its place can be seen, because what lies below both would flash up.</summary>
    private IEnumerator StayForNext(Animator machine)
    {
        // The next screen opens in the same frame, but after this one began to go.
        yield return null;
        for (var latest = FrameClock.Time + mostPatience; IsNextAwaited && FrameClock.Time < latest;)
        {
            machine.Speed = 0;
            yield return null;
        }

        machine.Speed = 1;
    }

    /// <summary>A view's window needn't stand on the root stack.</summary>
    private bool IsNextAwaited => stack!.IsNextAwaited || (UIManager.Exist && UIManager.Instance.RootNavigationController.IsNextAwaited);

    private void OnStateChanged(AnimatorStateInfo previous, AnimatorStateInfo current)
    {
        // It is told a moment later: by then the screen may be on its way back.
        if (current.FullPathHash == showState && stage is not Stage.Going)
        {
            OnAppear();
        }
        else if (current.FullPathHash == hideState && stage is not (Stage.Awaited or Stage.Coming))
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
