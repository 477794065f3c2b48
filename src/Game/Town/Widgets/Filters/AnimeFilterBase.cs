using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A filter that comes or goes within some seconds of real time.</summary>
public abstract class AnimeFilterBase : FilterBase
{
    [Authored("Seconds in which it comes.")]
    private float animeSecond = 3;

    [Authored("How strong it is on the way, from 0 to 1.")]
    private Curve animeCurve = null!;

    [Authored("Seconds in which it goes.")]
    private float reverseAnimeSecond = 3;

    private float time = 1;
    private bool anime;
    private bool reverse;
    private Action? onRenderFinished;
    private Routine? routine;

    public float AnimeSecond => reverse ? reverseAnimeSecond : animeSecond;

    /// <summary>How strong it is now.</summary>
    public float AnimeRate => reverse ? 1 - animeCurve.Evaluate(time) : animeCurve.Evaluate(time);

    /// <summary>It is on its way. Setting it begins anew, or stops it where it is.</summary>
    public bool Anime
    {
        get => anime;
        set
        {
            anime = value;
            StopRoutine(routine);
            routine = value ? StartRoutine(Move()) : null;
        }
    }

    /// <summary>Starts; the callback hears of the end.</summary>
    public void Initialize(Action? onRenderFinished, bool reverse)
    {
        this.onRenderFinished = onRenderFinished;
        this.reverse = reverse;
        Anime = true;
    }

    private IEnumerator Move()
    {
        var start = FrameClock.RealTime;
        for (time = 0; AnimeSecond >= 0.001f && time < 1;)
        {
            time = Math.Clamp((float)(FrameClock.RealTime - start) / AnimeSecond, 0, 1);
            yield return null;
        }

        time = 1;
        anime = false;
        onRenderFinished?.Invoke();
    }
}
