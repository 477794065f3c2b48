using R3;

namespace Marrowby.Engine;

/// <summary>Where engine systems hang themselves into the frame, in the order in which they run.</summary>
public enum FramePhase
{
    /// <summary>Fingers: widget events first, then gestures.</summary>
    Input,
    /// <summary>After the stepwise routines; clip events fire here.</summary>
    Animators,
    /// <summary>Cameras draw.</summary>
    Draw,
    /// <summary>After drawing, before the destructions.</summary>
    EndOfFrame,
}

/// <summary>
/// One frame, always in this order: results from elsewhere; fingers; fixed steps; start hooks, update hooks, timers and
/// streams; routines; animators; late hooks by rank; drawing; end-of-frame waits; destructions; a scene change.
/// </summary>
public static class EngineLoop
{
    /// <summary>Length of a fixed step in seconds. At least one runs in every frame.</summary>
    public const float FixedStep = 1 / 50f;

    private static readonly HookList Fixed = new(HookList.Hook.Fixed), Updates = new(HookList.Hook.Update), Pauses = new(HookList.Hook.Pause);
    private static readonly SortedList<int, HookList> Late = [];
    private static readonly List<(int Order, Action Run)>[] Systems = [[], [], [], []];
    private static float fixedDebt;
    private static bool isSteppingFrame;

    public static PhaseFrameProvider UpdateFrames { get; } = new();
    public static PhaseFrameProvider FixedFrames { get; } = new();
    public static PhaseFrameProvider LateFrames { get; } = new();
    public static PhaseFrameProvider EndFrames { get; } = new();

    /// <summary>True after <see cref="Quit"/>; the host ends its loop.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Must be called on the thread that will run the frames, before anything else.</summary>
    public static void Start(TimeProvider time)
    {
        IsQuitting = false;
        fixedDebt = 0;
        FrameClock.Provider = time;
        MainThread.Claim();
        FingerTable.Start();
        ObservableSystem.DefaultFrameProvider = UpdateFrames;
        ObservableSystem.DefaultTimeProvider = EngineTimeProvider.Instance;
        ObservableSystem.RegisterUnhandledExceptionHandler(static e => Log.Exception(e));
    }

    /// <summary>Adds a system to a phase; lower orders run first. It stays for the program's life.</summary>
    public static void Add(FramePhase phase, Action run, int order = 0)
    {
        var list = Systems[(int)phase];
        var index = list.FindIndex(s => s.Order > order);
        list.Insert(index < 0 ? list.Count : index, (order, run));
    }

    public static void Remove(FramePhase phase, Action run) => Systems[(int)phase].RemoveAll(s => s.Run == run);

    public static void Quit() => IsQuitting = true;

    /// <summary>
    /// Tells code outside components that the application goes to sleep or wakes; raised after the components were told.
    /// </summary>
    public static event Action<bool>? PauseChanged;

    /// <summary>
    /// Tells all components and listeners that the application goes to sleep or wakes. No frame runs in between.
    /// </summary>
    public static void SetPaused(bool paused)
    {
        if (paused)
        {
            FingerTable.LetGo();
        }

        Pauses.Run(paused);
        PauseChanged?.Invoke(paused);
    }

    public static void RunFrame()
    {
        if (isSteppingFrame)
        {
            throw new InvalidOperationException("A frame can't run inside a frame.");
        }

        isSteppingFrame = true;
        var outer = MainThread.Enter();
        try
        {
            FrameClock.Advance();
            HandOver.BeginFrame();
            MainThread.RunPosted();
            Run(FramePhase.Input);
            RunFixed();
            Lifecycle.RunStarts();
            Updates.Run();
            EngineTimeProvider.Instance.RunDue();
            UpdateFrames.Run();
            Routines.RunDue();
            Run(FramePhase.Animators);
            for (var i = 0; i < Late.Count; i++)
            {
                Late.Values[i].Run();
            }

            LateFrames.Run();
            Run(FramePhase.Draw);
            Routines.RunEndOfFrame();
            EndFrames.Run();
            Run(FramePhase.EndOfFrame);
            Lifecycle.RunDestructions();
            Scenes.FinishLoad();
        }
        finally
        {
            MainThread.Leave(outer);
            isSteppingFrame = false;
        }
    }

    private static void RunFixed()
    {
        fixedDebt += FrameClock.Delta;
        var steps = Math.Max(1, (int)(fixedDebt / FixedStep));
        fixedDebt = Math.Max(0, fixedDebt - steps * FixedStep);
        for (var i = 0; i < steps; i++)
        {
            Fixed.Run();
            FixedFrames.Run();
        }
    }

    private static void Run(FramePhase phase)
    {
        var systems = Systems[(int)phase];
        for (var i = 0; i < systems.Count; i++)
        {
            try { systems[i].Run(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    internal static void Register(Component component)
    {
        if (component.Kind.FixedUpdates)
        {
            Fixed.Add(component);
        }

        if (component.Kind.Updates)
        {
            Updates.Add(component);
        }

        if (component.Kind.Pauses)
        {
            Pauses.Add(component);
        }

        if (component.Kind.LateUpdates)
        {
            LateList(component.Kind.LateRank).Add(component);
        }
    }

    internal static void Unregister(Component component)
    {
        if (component.FixedSlot >= 0)
        {
            Fixed.Remove(component);
        }

        if (component.UpdateSlot >= 0)
        {
            Updates.Remove(component);
        }

        if (component.PauseSlot >= 0)
        {
            Pauses.Remove(component);
        }

        if (component.LateSlot >= 0)
        {
            LateList(component.Kind.LateRank).Remove(component);
        }
    }

    private static HookList LateList(int rank)
    {
        if (!Late.TryGetValue(rank, out var list))
        {
            Late.Add(rank, list = new HookList(HookList.Hook.Late));
        }

        return list;
    }

    /// <summary>Ends all objects, routines and timers. The program stops, or a test begins anew.</summary>
    public static void Clear()
    {
        Scenes.Clear();
        Panels.Clear();
        FingerTable.Clear();
        Routines.Clear();
        Lifecycle.Clear();
        EngineTimeProvider.Instance.Clear();
        MainThread.Clear();
        OutsideWork.Clear();
        HandOver.Clear();
        foreach (var frames in (ReadOnlySpan<PhaseFrameProvider>)[UpdateFrames, FixedFrames, LateFrames, EndFrames])
        {
            frames.Clear();
        }
    }
}
