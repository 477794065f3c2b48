using R3;

namespace Marrowby;

/// <summary>Joins several sources, each as an equal share of the whole. Shares without a source yet count as not done.</summary>
public class ChunkedProgresses : IProgressive
{
    private const string indent = "  ";

    private readonly List<IProgressive> indicators = [];
    private readonly Dictionary<IProgressive, string> tags = [];
    private readonly float chunkRatio;

    public ChunkedProgresses(int chunkSize)
    {
        chunkRatio = 1f / chunkSize;
    }

    public bool IsLoading => !IsDone;

    public bool IsDone
    {
        get
        {
            // A sum of shares may miss 1 by a few roundings.
            var loaded = Loaded;
            var tolerance = MathF.Max(0.000001f * MathF.Max(1, MathF.Abs(loaded)), float.Epsilon * 8);
            return MathF.Abs(1 - loaded) < tolerance;
        }
    }

    public virtual float Loaded => Sum();

    public string Tag
    {
        get
        {
            if (IsDone)
            {
                return "";
            }

            var steps = string.Join('\n', indicators.Where(i => i.IsLoading && tags.ContainsKey(i)).Select(i => tags[i]));
            var nested = string.Join('\n', indicators.Select(i => i.Tag).Where(tag => !string.IsNullOrEmpty(tag)));
            return nested.Length == 0 ? steps : $"{steps}\n{indent}{nested.Replace("\n", "\n" + indent)}";
        }
    }

    /// <summary>Adds a source and returns it. Throws for a source that already has a tag.</summary>
    public T Add<T>(T indicator, string? tag = null)
        where T : IProgressive
    {
        if (!string.IsNullOrEmpty(tag))
        {
            tags.Add(indicator, tag);
        }

        indicators.Add(indicator);
        return indicator;
    }

    /// <summary>The present <see cref="Loaded"/>, then each new one, looked at once a frame.</summary>
    public Observable<float> AsObservable() => Observable.EveryValueChanged(this, static progress => progress.Loaded);

    /// <summary>The real share, whatever <see cref="Loaded"/> shows.</summary>
    protected float Sum()
    {
        var sum = 0f;
        foreach (var indicator in indicators)
        {
            sum += indicator.Loaded * chunkRatio;
        }

        return sum;
    }
}
