using Marrowby.Engine;

namespace Marrowby;

/// <summary>One look of a banner.</summary>
public class SimpleMessagePattern : Component
{
    [Authored]
    private Label label = null!;

    [Authored("Fades the banner out.")]
    private Tween fade = null!;

    private Action? onFinish;

    public void Initialize(string message, Action onFinish)
    {
        label.Text = message;
        this.onFinish = onFinish;
    }

    public void BeginAnime() => fade.PlayForward();

    /// <summary>The banner can't be seen any more.</summary>
    public void OnFinishAnime() => onFinish?.Invoke();
}
