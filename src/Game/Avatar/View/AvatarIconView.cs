using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody's face in a list.</summary>
public class AvatarIconView : Component
{
    [Authored("The figure, of which the frame shows the head.")]
    private UIAvatarView face = null!;

    /// <summary>The face can be seen.</summary>
    public Action? onSuccess;

    public void GenerateIcon(AvatarModel model) => GenerateIcon(model, AnimationRequest.Idle());

    public void GenerateIcon(AvatarModel model, AnimationRequest animRequest)
    {
        LiftFrame();
        face.Load(model);
        face.AnimationRequest = animRequest;
        face.Control!.SetShadowActive(false);
        face.Control.OnReady(() => onSuccess?.Invoke());
    }

    public void ReleaseIcon() => face.Reset();

    public void ToneDown() => Tone(new Color(0.5f, 0.5f, 0.5f));

    public void ToneUp() => Tone(Color.White);

    /// <summary>Rows of a list are made when its window has its place above the others already.</summary>
    private void LiftFrame()
    {
        if (face.Object.GetComponentInParent<Panel>() is { } frame && frame.Object.Parent?.GetComponentInParent<Panel>() is { } list)
        {
            frame.Depth = list.Depth + 1;
        }
    }

    private void Tone(Color color)
    {
        if (face.Control is { } figure)
        {
            figure.Color = color;
        }
    }
}
