namespace Marrowby;

/// <summary>
/// The one notice of several things that ripen. It waits for the next of them whenever the player has looked after them or turns to
/// something else, so that a player who is away hears once.
/// </summary>
public sealed class EndTimes(Func<List<FacilitySlotModel>> work, Action<int> announce, Action cancel)
{
    /// <summary>What the notice waits for.</summary>
    private GameTime? announced;

    /// <summary>The town is about to be loaded, which tells of everything anew. The notice stays until then.</summary>
    public void Forget() => announced = null;

    /// <summary>What is ready by now needs no notice any more. What ripens in the silent hours gets none, and leaves it to the next.</summary>
    public void AnnounceNext()
    {
        var (now, next) = (GameTime.Now, (GameTime?)null);
        foreach (var slot in work())
        {
            if (!slot.completed && slot.endAt > now && (next is null || slot.endAt < next) && !NotificationModel.CheckSilentTime(SecondsTo(slot.endAt)))
            {
                next = slot.endAt;
            }
        }

        if (next == announced)
        {
            return;
        }

        announced = next;
        if (next is { } time)
        {
            announce(SecondsTo(time));
        }
        else
        {
            cancel();
        }

        int SecondsTo(GameTime time) => (int)(time - now).TotalSeconds;
    }
}
