namespace Marrowby;

/// <summary>When things that share one notice are ready: only the first of them is announced.</summary>
public sealed class EndTimes(Action<int> announce, Action cancel)
{
    private readonly List<GameTime> endAtList = [];

    /// <summary>Something will be ready then.</summary>
    public void Add(GameTime endAt)
    {
        DropPast();
        if (!endAtList.Contains(endAt))
        {
            endAtList.Add(endAt);
            endAtList.Sort();
        }

        AnnounceIfFirst(endAt);
    }

    /// <summary>What would have been ready then is finished already. Others still wait.</summary>
    public void Remove(GameTime endAt)
    {
        DropPast();
        if (endAtList.Count == 0 || endAtList[0] != endAt)
        {
            return;
        }

        endAtList.RemoveAt(0);
        if (endAtList.Count == 0)
        {
            cancel();
        }
        else
        {
            AnnounceIfFirst(endAtList[0]);
        }
    }

    private void DropPast() => endAtList.RemoveAll(static time => time < GameTime.Now);

    private void AnnounceIfFirst(GameTime endAt)
    {
        if (endAtList.Count > 0 && endAtList[0] == endAt)
        {
            announce((int)(endAt - GameTime.Now).TotalSeconds);
        }
    }
}
