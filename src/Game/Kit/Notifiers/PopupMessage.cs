using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A few words that rise from where something happened.</summary>
public class PopupMessage : BaseUI
{
    private const float sameplace = 3;

    /// <summary>The least room between the words and the edge of the window.</summary>
    private const float margin = 16;

    /// <summary>Between the words and a plate of the HUD.</summary>
    private const float gap = 4;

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

    /// <summary>
    /// Words that would cross one of the plates on their way rise from the nearest place where they cross none: further down, or nearer to
    /// the middle. So they stay beside what they are about.
    /// </summary>
    public void KeepOff(IReadOnlyList<Box> plates)
    {
        var (from, to, size) = (tweenPos.From, tweenPos.To, label.TextSize / 2);
        var way = new Box(from.X - size.X, from.Y - size.Y, to.X + size.X, to.Y + size.Y);
        var moves = from x in plates.Select(plate => plate.Center.X > 0 ? plate.Left - gap - way.Right : plate.Right + gap - way.Left).Prepend(0)
                    from y in plates.Select(plate => Math.Min(0, plate.Bottom - gap - way.Top)).Prepend(0)
                    select new Vector3(x, y, 0);
        var move = moves.OrderBy(static move => move.LengthSquared()).FirstOrDefault(move => !plates.Any(plate =>
            new Box(way.Left + move.X, way.Bottom + move.Y, way.Right + move.X, way.Top + move.Y).Overlaps(plate)));
        Object.LocalPosition += move;
        tweenPos.From += move;
        tweenPos.To += move;
    }

    /// <summary>Whether the message shows that text at nearly that place.</summary>
    public bool Equals(string text, Vector3 position) => message == text && Vector3.Distance(startPosition, position) <= sameplace;
}
