using System.Collections;

namespace Marrowby;

/// <summary>Covers the window while one scene goes and the next one comes.</summary>
public abstract class TransitionBase : BaseUI
{
    private bool isPlaying;

    /// <summary>
    /// A routine that covers the window, or with <paramref name="dir"/> uncovers it, and ends with the animation. What is as it
    /// should be already takes no time.
    /// </summary>
    public IEnumerator Transit(bool dir)
    {
        isPlaying = true;
        if (IsOpen != dir)
        {
            yield break;
        }

        if (dir)
        {
            Close();
        }
        else
        {
            Open();
        }

        while (isPlaying)
        {
            yield return null;
        }
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        isPlaying = false;
    }

    protected override void OnDisappear()
    {
        base.OnDisappear();
        isPlaying = false;
    }

    /// <summary>Without an animation it covers the window at once.</summary>
    protected override void OnStarted()
    {
        if (!isPlaying)
        {
            Open(false);
        }
    }
}
