using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The dim between two windows. Each window has a backdrop of its own, which comes after the window and goes with it. What the backdrops
/// lack meanwhile is filled up here, so that nothing lights up from one window to the next. It only keeps dim what is dim already, and
/// belongs to no window, so that none can leave it behind.
/// </summary>
public sealed class Dusk : Component
{
    /// <summary>The share of light that a backdrop lets through.</summary>
    private const float dim = 1 - Halftone.visibleAlpha + 0.001f;

    /// <summary>How much light comes back in a second when nobody needs the dusk any more: as fast as a backdrop goes.</summary>
    private const float dawn = Halftone.visibleAlpha / 0.12f;

    /// <summary>Frames that the next window may take to open, after the last one began to go and after it has gone.</summary>
    private const int breath = 5;

    /// <summary>Too little to be seen. A panel that is switched on only when it is needed would come some frames late.</summary>
    private const float ready = 1 / 255f;

    /// <summary>Seconds after which the town is shown again in any case.</summary>
    private const float longest = 10;

    private readonly List<HalftoneBaseUI> windows = [];
    private readonly List<string> holders = [];

    /// <summary>The last lock of the window, which dims everything when the server takes its time.</summary>
    private ScreenLock? screenLock;

    /// <summary>The last one that was seen to dim; the dusk has taken its place below it.</summary>
    private ScreenLock? lastDimmed;

    [Authored("Lies where the highest backdrop lay.")]
    private Panel panel = null!;

    [Authored("Dims as a backdrop does.")]
    private Picture shade = null!;

    [Authored("Keeps touches from what is dim, as a backdrop does.")]
    private TouchBox touches = null!;

    /// <summary>The share of light that comes through to what lies below.</summary>
    private float light = 1;

    /// <summary>The light that the dusk keeps: that of a backdrop, or of a lock that had hardly dimmed.</summary>
    private float wasDim = dim;

    /// <summary>How much of it the dusk itself takes.</summary>
    private float darkness;

    private long neededUntil;
    private double seenSince;

    /// <summary>
    /// Keeps dim what is dim now until the result is disposed: between the windows of a row, and while the server answers a question.
    /// </summary>
    /// <param name="reason">Named in the log if it takes too long.</param>
    public IDisposable Hold(string reason)
    {
        holders.Add(reason);
        return new Holder(this, reason);
    }

    /// <summary>A window goes, and somebody waits for its end.</summary>
    internal bool IsLedOn => windows.Exists(static window => window is { IsGoing: true, KeepsDusk: true });

    /// <summary>A window opens; its backdrop counts until it has gone.</summary>
    internal void Watch(HalftoneBaseUI window)
    {
        if (!windows.Contains(window))
        {
            windows.Add(window);
        }
    }

    /// <summary>A window begins to go.</summary>
    internal void AwaitNext() => neededUntil = FrameClock.Count + breath;

    protected override void OnCreated() => Shade(0);

    protected override void OnLateUpdate()
    {
        screenLock = UIManager.Instance.ScreenLock ?? screenLock.Alive();
        windows.RemoveAll(static window => window.AlreadyDestroyed() || window is { Backdrop: null, IsAnimating: false });
        if (holders.Count > 0 || windows.Exists(static window => window.KeepsDusk))
        {
            AwaitNext();
        }

        // A lock dims less than the backdrop that goes below it, and the next one comes later.
        if (windows.Exists(static window => window.IsGoing))
        {
            wasDim = dim;
        }

        var (others, isNeeded, change) = (LightAt(panel.Depth), FrameClock.Count < neededUntil, dawn * FrameClock.Delta);
        light = Math.Min(others, !isNeeded ? light + change
            : darkness > 0 ? Math.Min(light, Math.Max(wasDim, light - change)) // Needed again on its way out, it comes back.
            : light);
        Shade(1 - (light / others));
        touches.Enabled = isNeeded && darkness > 0;
    }

    private void Shade(float alpha)
    {
        darkness = alpha > 0.001f ? alpha : 0;
        shade.Color = shade.Color with { A = Math.Max(darkness, ready) };
        panel.Object.SetActive(darkness > 0 || windows.Count > 0 || screenLock is not null);

        // Otherwise each window of a long row would lie higher than the last, until there is no room above.
        panel.Depth = Math.Min(panel.Depth, UIManager.NextUnusedPanelDepth(panel) - UIManager.incrementDepth + 1);
        if (darkness == 0)
        {
            seenSince = FrameClock.Time;
            TakePlace();
            return;
        }

        if (FrameClock.Time > seenSince + longest)
        {
            Debug.LogWarning("It stayed dim without a window: " + string.Join(", ", holders));
            holders.Clear();
            windows.RemoveAll(static window => window.KeepsDusk);
            seenSince = FrameClock.Time;
        }
    }

    /// <summary>
    /// It waits where the highest backdrop lies that dims, because what lies above may go with its own; under a lock that dims, above
    /// everything.
    /// </summary>
    private void TakePlace()
    {
        if (screenLock is { Light: < 1 })
        {
            // Once, because the next window may open above while the lock still goes.
            if (lastDimmed != screenLock)
            {
                lastDimmed = screenLock;
                (panel.Depth, panel.Queues, panel.StartingQueue) =
                    (UIManager.NextUnusedPanelDepth(panel) - UIManager.incrementDepth + 1, QueueMode.StartAt, UIManager.NextUnusedRenderQueue(panel));
            }

            light = LightAt(panel.Depth);
            wasDim = Math.Max(dim, light);
            return;
        }

        wasDim = dim;
        Panel? best = null;
        foreach (var window in windows)
        {
            if (window.Backdrop is { IsOpen: true, MainPanel: { } place } && (best is null || place.Depth > best.Depth == LightAt(Math.Max(place.Depth, best.Depth)) <= dim))
            {
                best = place;
            }
        }

        if (best is not null)
        {
            (panel.Depth, panel.Queues, panel.StartingQueue) = (best.Depth, best.Queues, best.StartingQueue);
            light = LightAt(panel.Depth);
        }
    }

    /// <summary>What the backdrops from a depth on let through.</summary>
    private float LightAt(int depth)
    {
        var through = screenLock?.Light ?? 1;
        foreach (var window in windows)
        {
            if (window.Backdrop is { } backdrop && backdrop.MainPanel!.Depth >= depth)
            {
                through *= backdrop.Light;
            }
        }

        return through;
    }

    private sealed class Holder(Dusk dusk, string reason) : IDisposable
    {
        private bool isOver;

        public void Dispose()
        {
            if (!isOver)
            {
                isOver = true;
                dusk.holders.Remove(reason);
            }
        }
    }
}
