namespace Marrowby;

/// <summary>Counts done items out of a total. A count past the total is not done.</summary>
public class CompoundProgress : IProgressive
{
    private readonly List<string> tags = [];
    private int doneCount;
    private int totalCount;

    public CompoundProgress()
    {
    }

    public CompoundProgress(int total)
    {
        totalCount = total;
    }

    /// <summary>One item for each tag, all of them pending.</summary>
    public CompoundProgress(List<string> tags)
    {
        totalCount = tags.Count;
        this.tags.AddRange(tags);
    }

    /// <summary>A new progress of nothing, done at once.</summary>
    public static CompoundProgress Empty => new();

    public bool IsLoading => !IsDone;

    public bool IsDone => doneCount == totalCount;

    public float Loaded => totalCount == 0 ? 1 : (float)doneCount / totalCount;

    public string Tag => IsDone ? "" : string.Join('\n', tags.Where(tag => !string.IsNullOrEmpty(tag)));

    public void AddToTotal(int by, List<string>? tags = null)
    {
        totalCount += by;
        if (tags is not null)
        {
            this.tags.AddRange(tags);
        }
    }

    public void Increment(int by, List<string>? tags = null)
    {
        doneCount += by;
        foreach (var tag in tags ?? [])
        {
            this.tags.Remove(tag);
        }
    }

    public void Increment(string tag)
    {
        doneCount++;
        tags.Remove(tag);
    }

    public void SetDoneCount(int count) => doneCount = count;
}
