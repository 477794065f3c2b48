using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Gathers what happens in slots, and tells the server when nothing more has happened for a moment: neighbours of the same kind
/// go in one request, all of them in the order in which they came. Does nothing in a scene without one.
/// </summary>
public class SlotRequestQueue : Component
{
    /// <summary>Seconds of quiet before it is told.</summary>
    private const float PendingTime = 0.5f;

    private static SlotRequestQueue? instance;

    private readonly Queue<ActionRequest> requests = [];

    /// <summary>Told, but not answered yet. Those that fail stay.</summary>
    private readonly List<ActionTask> tasks = [];

    private double lastQueueTime;
    private bool isTelling;

    public enum SlotAction
    {
        Utilize = 0,
        Complete = 1,
        Collect = 2,
    }

    /// <summary>How much the server hasn't been told yet. A scene that leaves the town waits for 0.</summary>
    public static int RequestCount => instance.Alive()?.requests.Count ?? 0;

    // The callback runs when the server agrees, after its answer was written into the slot.

    public static void Utilize(FacilitySlotModel slot, Action? onSuccess) => instance.Alive()?.Enqueue(SlotAction.Utilize, slot, onSuccess);

    public static void Complete(FacilitySlotModel slot, Action? onSuccess) => instance.Alive()?.Enqueue(SlotAction.Complete, slot, onSuccess);

    public static void Collect(FacilitySlotModel slot, Action? onSuccess) => instance.Alive()?.Enqueue(SlotAction.Collect, slot, onSuccess);

    public void Enqueue(SlotAction slotAction, FacilitySlotModel slot, Action? onSuccess)
    {
        Activate();
        lastQueueTime = FrameClock.Time;
        requests.Enqueue(new ActionRequest(slotAction, slot, onSuccess));
    }

    public void Activate() => Enabled = true;

    public void Deativevate() => Enabled = false;

    /// <summary>Tells at once what would wait for a quiet moment.</summary>
    public static void Flush() => instance.Alive()?.RequestAction();

    /// <summary>Tells everything that waits. Each of its own requests asks for the same again, and is not heard.</summary>
    public void RequestAction()
    {
        if (isTelling)
        {
            return;
        }

        isTelling = true;
        try
        {
            while (requests.Count > 0)
            {
                var task = new ActionTask(Dequeue());
                tasks.Add(task);
                task.Execute(done => tasks.Remove(done));
            }
        }
        finally
        {
            isTelling = false;
        }

        Deativevate();
    }

    /// <summary>The first one and all that follow it with the same action.</summary>
    public List<ActionRequest> Dequeue()
    {
        var run = new List<ActionRequest> { requests.Dequeue() };
        while (requests.TryPeek(out var next) && next.slotAction == run[0].slotAction)
        {
            run.Add(requests.Dequeue());
        }

        return run;
    }

    protected override void OnCreated()
    {
        instance = this;

        // Other requests must not overtake what the player did before them.
        ServerApi.BeforeWrite = Flush;
        Deativevate();
    }

    protected override void OnUpdate()
    {
        if (FrameClock.Time - lastQueueTime >= PendingTime)
        {
            RequestAction();
        }
    }

    public readonly record struct ActionRequest(SlotAction slotAction, FacilitySlotModel slot, Action? onSuccess);

    /// <summary>One request to the server.</summary>
    public sealed class ActionTask(List<ActionRequest> requests)
    {
        private Action<ActionTask>? onComplete;

        /// <summary>Calls back after all who asked have heard that it was done; never when it fails.</summary>
        public void Execute(Action<ActionTask> onComplete)
        {
            this.onComplete = onComplete;
            var action = requests[0].slotAction;
            var slots = new List<FacilitySlotModel>();
            foreach (var request in requests)
            {
                // What was finished for crystals is known already.
                if (action != SlotAction.Complete || !request.slot.completed)
                {
                    slots.Add(request.slot);
                }
            }

            var answer = action switch
            {
                SlotAction.Utilize => FacilitySlotModel.Utilize(slots),
                SlotAction.Complete => FacilitySlotModel.Complete(slots),
                _ => FacilitySlotModel.Collect(slots),
            };
            answer.Done(_ => OnRequestComplete());
        }

        public void OnRequestComplete()
        {
            foreach (var request in requests)
            {
                request.onSuccess?.Invoke();
            }

            onComplete?.Invoke(this);
        }
    }
}
