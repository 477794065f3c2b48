using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A few words that fall from an avatar that has lost charm.</summary>
public class DropCharm : BaseUI
{
    [Authored]
    private Label label = null!;

    [Authored("The way, counted from the place.")]
    private TweenPosition tweenPos = null!;

    [Authored("The effect of each kind.")]
    private List<AwakeSeType> seTypes = [];

    public Action<DropCharm>? onFinishAnime;

    /// <summary>The position is one of the interface's world, where whatever lost the charm stands.</summary>
    public void Initialize(string message, Vector3 position, int depth, AwakeSeType.SeType type)
    {
        label.Text = message;
        BaseDepth = depth;
        var place = Object.Parent!.ToLocal(position) with { Z = 0 };
        Object.LocalPosition = place;
        tweenPos.From += place;
        tweenPos.To += place;
        if (seTypes.Find(se => se.type == type) is { seName.Length: > 0 } effect)
        {
            SoundManager.Instance.PlaySound(effect.seName, 0);
        }
    }

    public void OnFinishAnime()
    {
        onFinishAnime?.Invoke(this);
        Close();
    }
}
