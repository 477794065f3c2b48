namespace Marrowby;

/// <summary>The average of named downloads. Its tag names those that have not reported anything yet.</summary>
public class DownloadProgresses : IProgressive
{
    private readonly Dictionary<string, float> reference = [];
    private readonly List<string> tags = [];

    public DownloadProgresses()
    {
    }

    public DownloadProgresses(List<string> ids)
    {
        foreach (var id in ids)
        {
            Add(id);
        }
    }

    /// <summary>A new progress of nothing that is done.</summary>
    public static DownloadProgresses Empty => new() { Loaded = 1 };

    public bool IsLoading => Loaded < 1;

    public bool IsDone => !IsLoading;

    public float Loaded { get; private set; }

    public string Tag => IsDone ? "" : string.Join('\n', tags.Where(tag => !string.IsNullOrEmpty(tag)));

    /// <summary>Enters a download; <see cref="Loaded"/> takes note at the next <see cref="Update"/>. Throws for a known id.</summary>
    public void Add(string id)
    {
        reference.Add(id, 0);
        tags.Add(id);
    }

    public void Update(string id, float value)
    {
        reference[id] = value;
        tags.Remove(id);
        var sum = 0f;
        foreach (var share in reference.Values)
        {
            sum += share;
        }

        Loaded = sum / reference.Count;
    }
}
