using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows one of a row of pictures of something that turns, so that a clip can speed it up and slow it down.</summary>
public class Flipbook : Component
{
    [Authored("The pictures of one round.")]
    private List<Sprite> frames = [];

    private SpriteRenderer? display;

    /// <summary>Rounds so far.</summary>
    public float Phase
    {
        get;
        set
        {
            field = value;
            if (frames.Count > 0)
            {
                (display ??= Object.GetComponent<SpriteRenderer>()!).Sprite = frames[(int)(Math.Max(value, 0) * frames.Count) % frames.Count];
            }
        }
    }
}
