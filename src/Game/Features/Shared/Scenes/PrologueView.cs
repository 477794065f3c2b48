using Marrowby.Engine;

namespace Marrowby;

/// <summary>The story before the game, page by page. A tap turns the page as soon as it could be read.</summary>
public class PrologueView : BaseUI
{
    [Authored("Turns the pages at its trigger \"Tap\".")]
    private Animator prologueAnim = null!;

    private bool onTapFlg = true;

    /// <summary>The last page has been seen.</summary>
    public Action? OnFinish { get; set; }

    public void Next()
    {
        if (onTapFlg)
        {
            onTapFlg = false;
            prologueAnim.SetTrigger("Tap");
        }
    }

    /// <summary>Called by the animation: the page may be turned.</summary>
    public void TapOnOK() => onTapFlg = true;

    /// <summary>Called by the animation at its end.</summary>
    public void PrologueFinish() => OnFinish?.Invoke();
}
