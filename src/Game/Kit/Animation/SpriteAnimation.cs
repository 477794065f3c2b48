using Marrowby.Engine;

namespace Marrowby;

/// <summary>Turns over pictures by a timer, on a sprite of the field or on a picture of the interface.</summary>
public class SpriteAnimation : Component
{
    [Authored]
    private List<Data> displayData = [];

    private int currentIndex;
    private float remainSeconds;
    private SpriteRenderer? spriteRenderer;
    private Picture? picture;

    public static Data CreateData(Sprite sprite, int milliSeconds) => new(sprite, milliSeconds);

    /// <summary>The pictures that share a name, numbered from 0.</summary>
    public static List<Data> LoadFrames(string name, int milliSeconds)
    {
        var frames = new List<Data>();
        while (Resources.Load<Sprite>(name + frames.Count) is { } frame)
        {
            frames.Add(new Data(frame, milliSeconds));
        }

        return frames;
    }

    /// <summary>Replaces all pictures and begins with the first.</summary>
    public void SetData(IEnumerable<Data> frames)
    {
        displayData = [.. frames];
        Set(0);
    }

    /// <summary>Shows one picture for its full time. Past the last one comes the first, and before the first the last.</summary>
    public void Set(int index)
    {
        if (displayData.Count == 0)
        {
            return;
        }

        currentIndex = index < 0 ? displayData.Count - 1 : index >= displayData.Count ? 0 : index;
        var frame = displayData[currentIndex];
        Show(frame.sprite);
        remainSeconds = frame.milliSeconds / 1000f;
    }

    protected override void OnUpdate()
    {
        if (displayData.Count == 0)
        {
            return;
        }

        remainSeconds -= FrameClock.Delta;
        if (remainSeconds <= 0)
        {
            Set(currentIndex + 1);
        }
    }

    private void Show(Sprite sprite)
    {
        if (spriteRenderer is null && picture is null)
        {
            spriteRenderer = Object.GetComponent<SpriteRenderer>();
            picture = spriteRenderer is null ? Object.GetComponent<Picture>() : null;
        }

        if (spriteRenderer.IsAlive())
        {
            spriteRenderer.Sprite = sprite;
        }
        else if (picture.IsAlive())
        {
            picture.Sprite = sprite;
        }
    }

    public readonly record struct Data(Sprite sprite, int milliSeconds);
}
