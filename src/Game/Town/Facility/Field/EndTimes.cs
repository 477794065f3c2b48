namespace Marrowby;

/// <summary>
/// When things that share one notice are ready. The next of them is announced whenever the player has looked after them, so that a player
/// who is away hears once.
/// </summary>
public sealed class EndTimes(Action<int> announce, Action cancel)
{
    private readonly List<GameTime> endAtList = [];

    /// <summary>What the notice waits for.</summary>
    private GameTime? announced;

    /// <summary>Something will be ready then.</summary>
    public void Add(GameTime endAt)
    {
        if (!endAtList.Contains(endAt))
        {
            endAtList.Add(endAt);
            endAtList.Sort();
        }

        AnnounceNext();
    }

    /// <summary>What would have been ready then is finished already. Others still wait.</summary>
    public void Remove(GameTime endAt)
    {
        endAtList.Remove(endAt);
        AnnounceNext();
    }

    /// <summary>The town is about to be loaded, which tells of everything anew. The notice stays until then.</summary>
    public void Forget()
    {
        endAtList.Clear();
        announced = null;
    }

    /// <summary>What is ready by now needs no notice any more.</summary>
    public void AnnounceNext()
    {
        endAtList.RemoveAll(static time => time < GameTime.Now);
        var next = endAtList.Count > 0 ? endAtList[0] : (GameTime?)null;
        if (next == announced)
        {
            return;
        }

        announced = next;
        if (next is { } time)
        {
            announce((int)(time - GameTime.Now).TotalSeconds);
        }
        else
        {
            cancel();
        }
    }
}
