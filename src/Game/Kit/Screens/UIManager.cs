using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Makes screens by the names of their classes, keeps them on the root stack, gives them their places above each other, and
/// locks the whole window. Screens live under the camera of the present scene; the manager outlives it.
/// </summary>
public class UIManager : SingletonBehaviour<UIManager>
{
    /// <summary>Panels above this one have a place of their own and push no screen upwards.</summary>
    public const int maxAutoPanelDepth = 899;

    public const int incrementDepth = 10;
    public const int minHomingIconDepth = 930;
    public const int maxHomingIconDepth = 999;
    public const int screenLockDepth = 1000;
    public const int defaultRenderQueue = 3000;
    public const int incrementRenderQueue = 100;

    private UIDB uidb = null!;
    private NavigationController navigationController = null!;
    private ScreenLock? screenLock;
    private Dusk? dusk;

    /// <summary>A screen was put on the root stack.</summary>
    public Action<BaseUI>? OnUIOpen;

    /// <summary>A screen was taken from the root stack.</summary>
    public Action<BaseUI>? OnUIClose;

    public enum LockType
    {
        Normal = 0,
        Transparent = 1,
        Icon = 2,
    }

    public NavigationController RootNavigationController => navigationController;

    public int UICount => navigationController.Count;

    /// <summary>The camera that draws the interface of the present scene.</summary>
    public Camera Camera => CurrentCamera;

    public bool IsLocked => screenLock.IsAlive();

    internal ScreenLock? ScreenLock => screenLock.Alive();

    /// <summary>A screen that tells why the wait is long. Locks that come while it is there lie below it.</summary>
    public BaseUI? WaitNotice { get; set; }

    /// <summary>The dim between two windows of the present scene.</summary>
    public Dusk Dusk => dusk.IsAlive() ? dusk : dusk = Util.InstantiateTo<Dusk>(Camera.Object, uidb.Find("Dusk")!);

    /// <summary>Hears of taps on the lock that is shown now.</summary>
    public Action? OnTapScreenLock
    {
        set
        {
            if (screenLock.IsAlive())
            {
                screenLock.onTap = value;
            }
        }
    }

    // ---- Screens

    public T GenerateUI<T>()
        where T : BaseUI => GenerateUI<T>(typeof(T).Name);

    public BaseUI GenerateUI(string name) => GenerateUI<BaseUI>(name);

    /// <summary>Makes a screen without showing it. Null, with an error in the log, when there is no such template.</summary>
    public T GenerateUI<T>(string name)
        where T : BaseUI => GenerateUI<T>(uidb.Find(name));

    /// <inheritdoc cref="GenerateUI{T}(string)"/>
    public T GenerateUI<T>(Prefab prefab)
        where T : BaseUI => GenerateUI<T>(prefab.gameObject);

    /// <inheritdoc cref="GenerateUI{T}(string)"/>
    public T GenerateUI<T>(SceneObject? template)
        where T : BaseUI
    {
        if (template is null)
        {
            Debug.LogError("UI Prefab is not found.");
            return null!;
        }

        return Util.InstantiateTo<T>(Camera.Object, template);
    }

    public T PresentUI<T>()
        where T : BaseUI => PresentUI<T>(typeof(T).Name, null);

    public T PresentUI<T>(Action<T>? willOpen)
        where T : BaseUI => PresentUI(typeof(T).Name, willOpen);

    public BaseUI PresentUI(string name) => PresentUI<BaseUI>(name, null);

    /// <summary>
    /// Makes a screen and puts it on the root stack, which opens it. The callback fills it before that. Without a template
    /// nothing opens, the callback isn't called, and null comes back.
    /// </summary>
    public T PresentUI<T>(string name, Action<T>? willOpen)
        where T : BaseUI
    {
        var ui = GenerateUI<T>(name);
        if (ui is not null)
        {
            willOpen?.Invoke(ui);
            navigationController.PushUI(ui, true);
        }

        return ui!;
    }

    public void CloseAllUI()
    {
        while (navigationController.Count > 0)
        {
            navigationController.PopUI(true);
        }
    }

    /// <summary>Ends all screens at once, without transitions or events, and forgets who listens: the scene changes.</summary>
    public void Clear()
    {
        foreach (var ui in navigationController.UIs.ToArray())
        {
            if (!ui.AlreadyDestroyed())
            {
                ui.Object.Destroy();
            }
        }

        Unlock();
        navigationController.UIs.Clear();
        OnUIOpen = null;
        OnUIClose = null;
    }

    // ---- The lock of the whole window

    /// <summary>There is one lock: while it is shown, another one changes nothing, and one <see cref="Unlock"/> ends it.</summary>
    public void Lock(LockType type = LockType.Normal, bool forefront = true)
    {
        if (IsLocked)
        {
            return;
        }

        screenLock = GenerateUI<ScreenLock>(type switch
        {
            LockType.Transparent => "ScreenLockTransparent",
            LockType.Icon => "ScreenLockIcon",
            _ => "ScreenLock",
        });
        screenLock?.Initialize(forefront);
    }

    public void Unlock()
    {
        if (screenLock.IsAlive())
        {
            screenLock.Close();
        }

        screenLock = null;
    }

    /// <summary>Locks the window until the caller disposes the result, or the owner is switched off or destroyed.</summary>
    public IDisposable LockWhile(Component owner, LockType type = LockType.Transparent)
    {
        // One that is shown already belongs to somebody else.
        var isOwn = !IsLocked;
        Lock(type);
        var held = screenLock;
        return HeldLock.On(owner, () =>
        {
            if (isOwn && screenLock == held)
            {
                Unlock();
            }
        });
    }

    // ---- Places

    /// <summary>For the panels of a new screen: above all that are open now.</summary>
    /// <param name="except">Doesn't count.</param>
    public static int NextUnusedPanelDepth(Panel? except = null)
    {
        var highest = int.MinValue;
        foreach (var panel in Panel.All)
        {
            if (panel.Depth <= maxAutoPanelDepth && panel != except)
            {
                highest = Math.Max(highest, panel.Depth);
            }
        }

        return highest == int.MinValue ? 0 : highest + incrementDepth;
    }

    /// <summary>For the drawing of a new screen: above everything that is drawn now.</summary>
    /// <param name="except">Doesn't count.</param>
    public static int NextUnusedRenderQueue(Panel? except = null)
    {
        var highest = int.MinValue;
        foreach (var panel in Panel.All)
        {
            highest = panel == except ? highest : Math.Max(highest, panel.StartingQueue);
        }

        return highest == int.MinValue ? defaultRenderQueue : highest + incrementRenderQueue;
    }

    /// <summary>For a reward on its way to the HUD: above all screens and all earlier ones.</summary>
    public static int NextUnusedHomingIconDepth()
    {
        var highest = minHomingIconDepth - 1;
        foreach (var panel in Panel.All)
        {
            highest = Math.Max(highest, panel.Depth);
        }

        return Math.Min(highest + 1, maxHomingIconDepth);
    }

    /// <summary>A dimmed backdrop one step below a screen. It isn't opened yet.</summary>
    public Halftone InstantiateHalftoneTo(BaseUI baseUI, bool isTransparent)
    {
        var halftone = GenerateUI<Halftone>();
        halftone.DisableTapSound();
        Util.Reparent(baseUI.Object, halftone.Object);
        if (baseUI.MainPanel is { } panel)
        {
            halftone.BaseDepth = panel.Depth - 1;
            if (panel.Queues != QueueMode.Automatic)
            {
                halftone.BaseRenderQueue = baseUI.BaseRenderQueue - 1;
            }
        }

        halftone.IsVisible = !isTransparent;
        return halftone;
    }

    // ---- Points

    public static Vector3 WorldToScreenPoint(Vector3 position) => CurrentCamera.WorldToScreen(position);

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public static Vector3[] ScreenCorners(Widget widget) => Array.ConvertAll(widget.WorldCorners, WorldToScreenPoint);

    /// <summary>Where the interface's camera sees the object.</summary>
    public static Vector3 WidgetLocalToWidgetWorld(SceneObject transform)
    {
        var camera = CurrentCamera;
        return camera.ScreenToWorld(camera.WorldToScreen(transform.Position));
    }

    private static Camera CurrentCamera => WidgetRoot.Camera ?? throw new InvalidOperationException("The scene has no camera for its interface.");

    protected override void SingleAwake()
    {
        uidb = SharedDB.Find<UIDB>()!;
        Keyboard.FocusMark = ShippedContent.Templates.Find("FocusMark");
        navigationController = new NavigationController(null, NavigationController.NavigationType.Stack)
        {
            OnPushUI = OnPushUI,
            OnPopUI = OnPopUI,
        };
    }

    private void OnPushUI(BaseUI ui) => OnUIOpen?.Invoke(ui);

    private void OnPopUI(BaseUI ui) => OnUIClose?.Invoke(ui);
}
