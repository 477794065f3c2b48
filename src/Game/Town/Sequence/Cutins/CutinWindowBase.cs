using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A moment that takes the whole window. It can't be closed before its opening has been seen; then a tap beside it, the back
/// key or its button does. <see cref="onWindowClose"/> tells the end, once.
/// </summary>
public class CutinWindowBase : WindowUI
{
    [Authored("Seconds for which the opening must be seen.")]
    private float animationTime = 1;

    [Authored("Closes itself after that time.")]
    private bool isAutoClose;

    private bool finished;
    private bool closesWhenFinished;

    /// <summary>The window has gone. Set it after the window was filled.</summary>
    public Action? onWindowClose;

    protected CutinType type = CutinType.Invalid;

    /// <summary>The opening has been seen, so the window can be closed.</summary>
    protected bool IsFinished => finished;

    /// <summary>Call it once the window is presented: the opening counts from here.</summary>
    public void ReceiveSettings(CutinType cutinType)
    {
        type = cutinType;
        OnDisappeared = () => onWindowClose?.Invoke();
        finished = false;
        closesWhenFinished = isAutoClose;
        StartRoutine(WaitForOpening());
    }

    /// <summary>Ignored until the opening has been seen. A window that was taken from its stack closes by itself then, because no other call would.</summary>
    public override void Close(bool animation)
    {
        if (finished)
        {
            base.Close(animation);
        }
        else
        {
            closesWhenFinished |= Navigation is null;
        }
    }

    public override bool OnEscapeKeyPress(bool animation) => finished && base.OnEscapeKeyPress(animation);

    protected override void OnAppear()
    {
        base.OnAppear();
        if (!finished && halftone.Alive() is { } backdrop)
        {
            backdrop.IsEnabled = false;
        }
    }

    protected override void PlayOpenSound()
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySoundImmediate(openSe);
        }
    }

    /// <summary>The opening has been seen; the window can be closed from now on.</summary>
    protected virtual void OnSeen()
    {
    }

    private IEnumerator WaitForOpening()
    {
        yield return new WaitForSeconds(animationTime);
        while (IsAnimating)
        {
            yield return null;
        }

        if (halftone.Alive() is { } backdrop)
        {
            backdrop.IsEnabled = true;
        }

        finished = true;
        OnSeen();
        if (closesWhenFinished)
        {
            Close();
        }
    }
}
