using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A few words that rise from where something happened.</summary>
public class PopupMessage : BaseUI
{
    private const float sameplace = 3;

    /// <summary>The least room between the words and the edge of the window.</summary>
    private const float margin = 16;

    [Authored]
    private Label label = null!;

    [Authored("The way, counted from the place.")]
    private TweenPosition tweenPos = null!;

    [Authored("The effect of each kind.")]
    private List<AwakeSeType> seTypes = [];

    private string message = "";
    private Vector3 startPosition;

    public Action<PopupMessage>? onFinishAnime;

    public void Initialize(string text, Vector3 position, AwakeSeType.SeType type)
    {
        message = text;
        startPosition = position;
        label.Text = text;
        var place = KeepInWindow(position);
        Object.LocalPosition = place;
        tweenPos.From += place;
        tweenPos.To += place;
        if (seTypes.Find(se => se.type == type) is { seName.Length: > 0 } effect)
        {
            SoundManager.Instance.PlaySound(effect.seName, 0);
        }
    }

    /// <summary>The words have risen to their end.</summary>
    public void OnFinishAnime()
    {
        onFinishAnime?.Invoke(this);
        Close();
    }

    /// <summary>
    /// What the words are about may stand at the edge; they are read whole all the same, to the end of their way. Of what is out of sight
    /// nothing is told.
    /// </summary>
    private Vector3 KeepInWindow(Vector3 position)
    {
        if (WidgetRoot.Current.Alive() is not { } window || MathF.Abs(position.X) > window.Width / 2 || MathF.Abs(position.Y) > window.Height / 2)
        {
            return position;
        }

        var room = Vector2.Max((window.Size - label.TextSize) / 2 - new Vector2(margin), Vector2.Zero);
        return position with
        {
            X = Math.Clamp(position.X, -room.X, room.X),
            Y = Math.Clamp(position.Y, -room.Y, Math.Max(-room.Y, room.Y - tweenPos.To.Y)),
        };
    }

    /// <summary>Words that would cross something on their way rise below it.</summary>
    public void KeepBelow(Box taken)
    {
        var (from, to, size) = (tweenPos.From, tweenPos.To, label.TextSize / 2);
        if (new Box(from.X - size.X, from.Y - size.Y, to.X + size.X, to.Y + size.Y).Overlaps(taken))
        {
            var down = new Vector3(0, taken.Bottom - size.Y - to.Y, 0);
            Object.LocalPosition += down;
            tweenPos.From += down;
            tweenPos.To += down;
        }
    }

    /// <summary>Whether the message shows that text at nearly that place.</summary>
    public bool Equals(string text, Vector3 position) => message == text && Vector3.Distance(startPosition, position) <= sameplace;
}
