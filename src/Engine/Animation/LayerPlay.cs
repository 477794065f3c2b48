namespace Marrowby.Engine;

/// <summary>Where one layer of one animator stands.</summary>
internal sealed class LayerPlay
{
    public AnimatorState? Current, Next, Wanted;

    /// <summary>Normalised times: whole numbers count finished passes.</summary>
    public double Time, NextTime;
    public float? WantedTime;
    public float WantedBlend, Blend, Blended;

    /// <summary>The state was entered in this frame.</summary>
    public bool IsNew;

    public void Enter(AnimatorState state, double time)
    {
        (Current, Time) = (state, time);
        IsNew = true;
        Next = null;
    }

    public void Fade(AnimatorState state, double time, float blend)
    {
        if (blend <= 0 || Current is null)
        {
            Enter(state, time);
            return;
        }

        (Next, NextTime, Blend, Blended) = (state, time, blend, 0);
    }

    public void Clear()
    {
        Current = Next = Wanted = null;
        Time = NextTime = 0;
    }
}
