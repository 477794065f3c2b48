using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A banner with news. It slides in, stays for some seconds, and fades.</summary>
public class SimpleMessage : BaseUI
{
    [Authored("One look for each pattern, in their order.")]
    private List<SimpleMessagePattern> patterns = [];

    [Authored("Slides the banner in.")]
    private TweenPosition tweenPos = null!;

    private SimpleMessagePattern? messagePattern;
    private float countDown = 4;

    /// <summary>The banner has faded.</summary>
    public Action? onFinish;

    public enum Pattern
    {
        Default = 0,
        BringFriend = 1,
        Trade = 2,
        Gifted = 3,
        BusinessAssist = 4,
        Count = 5,
    }

    /// <summary>What is put here comes and goes with the banner.</summary>
    public SceneObject Look => messagePattern!.Object;

    /// <summary>The middle of the banner in the world, from which things may fly off.</summary>
    public Vector3 CenterPosition =>
        messagePattern is { } shown && Widget.BoundsOf(shown.Object) is { } box ? new Vector3(box.Center, 0) : Object.Position;

    public void Initialize(string message, Pattern pattern, Action onFinishForSystem)
    {
        if (patterns.Count != (int)Pattern.Count)
        {
            Debug.LogError("The template of the banners has not one look for each pattern.");
        }

        for (var i = 0; i < patterns.Count; i++)
        {
            patterns[i].Object.SetActive(i == (int)pattern);
        }

        messagePattern = patterns.ElementAtOrDefault((int)pattern);
        messagePattern?.Initialize(message, () =>
        {
            onFinish?.Invoke();
            onFinishForSystem();
            Close();
        });
        tweenPos.Enabled = true;
    }

    protected override void OnUpdate()
    {
        if (countDown <= 0)
        {
            return;
        }

        countDown -= FrameClock.Delta;
        if (countDown <= 0)
        {
            countDown = 0;
            messagePattern?.BeginAnime();
        }
    }
}
