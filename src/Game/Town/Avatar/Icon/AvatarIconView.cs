using System.Drawing;
using Marrowby.Engine;
using Color = Marrowby.Engine.Color;

namespace Marrowby;

/// <summary>An avatar's face in a list.</summary>
public class AvatarIconView : Component
{
    private static readonly RectangleF square = new(0, 0, AvatarIcon.Width, AvatarIcon.Width);

    [Authored("Shows the picture.")]
    private Picture iconTexture = null!;

    [Authored("A character of the fixed cast, in samples.")]
    private DummyType cast;

    private AvatarIcon? icon;

    /// <summary>The look that was asked for last.</summary>
    private string? look;
    private LoadingIcon? loadingIcon;

    /// <summary>The face can be seen.</summary>
    public Action? onSuccess;

    public bool IsReady => icon is { IsReady: true };

    public void GenerateIcon(AvatarModel model) => GenerateIcon(model, AnimationRequest.Idle());

    /// <summary>A face that can be seen already stays, so that it doesn't blink when its list is refreshed.</summary>
    public void GenerateIcon(AvatarModel model, AnimationRequest animRequest)
    {
        var next = AvatarIconManager.KeyOf(model, animRequest);
        if (IsReady && next == look)
        {
            onSuccess?.Invoke();
            return;
        }

        ReleaseIcon();
        look = next;
        icon = AvatarIconManager.Instance.Generate(model, animRequest);
        icon.Retain();
        loadingIcon = LoadingIcon.InstantiateTo(iconTexture.Object, isMini: true);
        icon.OnReady = Show;
    }

    public void ReleaseIcon()
    {
        HideLoadingIcon();
        iconTexture.Sprite = null;
        icon?.Release();
        icon = null;
    }

    public void ToneDown() => iconTexture.Color = UISpriteHelper.Faded;

    public void ToneUp() => iconTexture.Color = Color.White;

    protected override void OnStarted()
    {
        if (icon is null && DummyAvatarModelFactory.Create(cast, 1) is { } somebody)
        {
            GenerateIcon(somebody);
        }
    }

    protected override void OnDestroyed()
    {
        icon?.Release();
        icon = null;
    }

    /// <summary>The head alone; the shoulders are for taller frames.</summary>
    private void Show()
    {
        HideLoadingIcon();
        iconTexture.Sprite = new Sprite(icon!.Texture!, square);
        onSuccess?.Invoke();
    }

    private void HideLoadingIcon()
    {
        loadingIcon.Alive()?.Destroy();
        loadingIcon = null;
    }
}
