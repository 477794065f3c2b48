using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A few words that rise from where something happened.</summary>
public class PopupMessage : BaseUI
{
    private const float sameplace = 3;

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
        Object.LocalPosition = position;
        tweenPos.From += position;
        tweenPos.To += position;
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

    /// <summary>Whether the message shows that text at nearly that place.</summary>
    public bool Equals(string text, Vector3 position) => message == text && Vector3.Distance(startPosition, position) <= sameplace;
}
