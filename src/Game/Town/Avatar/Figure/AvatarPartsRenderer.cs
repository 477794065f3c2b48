using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// Draws a person on the field from the parts in the person's atlas, at one go. Nothing shows before the pictures are there.
/// A mirrored object turns the figure round.
/// </summary>
public sealed class AvatarPartsRenderer : MeshRenderer
{
    /// <summary>Units of the field that one of the figure's own takes; a grown-up has 500 of those.</summary>
    private const float Scale = 0.18f;

    private const int adultAge = 15;

    /// <summary>Room for arms, hats and what is held up.</summary>
    private static readonly Box room = new(-60, -14, 60, 130);

    private AvatarAnimationControl? movement;
    private AvatarAtlas? atlas;
    private FigureLooks? looks;
    private Clip? clip;
    private FigureFrame?[] frames = [];
    private int age;
    private bool isFront = true, isMirrored, isVisible = true, hasShadow = true;

    public Color Color { get; private set; } = Color.White;

    /// <summary>How far from its object the figure shows, in units of the field.</summary>
    public Vector2 Aside { get; set; }

    protected override Box LocalBounds => room;

    private (Clip Clip, float Seconds) Movement => movement is null ? (Animations.Find(AnimationRequest.idleTag), 0) : movement.Now;

    private Matrix3x2 ToWorld => Matrix3x2.CreateScale(Scale, -Scale) * Object.WorldMatrix * Matrix3x2.CreateTranslation(Aside);

    protected override bool IsEmpty => looks is null || !isVisible || Color.A <= 0;

    /// <summary>Shows the pictures of the atlas from the next <see cref="SetAvatarSprites"/> on; those of before stay until then.</summary>
    public void Initialize(AvatarModel? avatar, AvatarAtlas atlas, bool forceAdult)
    {
        this.atlas = atlas;
        movement = Object.GetComponent<AvatarAnimationControl>();
        if (avatar is not null)
        {
            SetAge(forceAdult ? adultAge : avatar.Age);
        }
    }

    /// <summary>Children are smaller, and old people stoop.</summary>
    public void SetAge(int age)
    {
        this.age = age;
        if (looks is not null)
        {
            SetAvatarSprites();
        }
    }

    /// <summary>The pictures are there.</summary>
    public void SetAvatarSprites()
    {
        looks = atlas?.LooksAt(age);
        clip = null;
    }

    /// <summary>Shows the figure from the front or from behind.</summary>
    public void ChangeAnimationSprite(bool isFront)
    {
        this.isFront = isFront;
        clip = null;
    }

    /// <summary>Where a bone is in the world now. The pictures must be there.</summary>
    public Matrix3x2 PlaceOf(Bone bone)
    {
        var (view, (playing, seconds)) = (isFront ? View.Front : View.Back, Movement);
        return new Stance(playing.At(seconds, view), looks!.Stature, !isFront)[bone] * ToWorld;
    }

    public void SetVisible(bool visible) => isVisible = visible;

    public void SetShadowActive(bool active)
    {
        hasShadow = active;
        clip = null;
    }

    public void SetColor(Color color) => Color = color;

    protected override void Draw(Painter painter)
    {
        var (playing, seconds) = Movement;
        var isMirrored = Object.Scale.X < 0;
        if (playing != clip || isMirrored != this.isMirrored)
        {
            (clip, this.isMirrored) = (playing, isMirrored);
            frames = looks!.Movement(playing, isFront ? View.Front : View.Back, isMirrored, hasShadow);
        }

        var number = Math.Clamp((int)(seconds * FigureLooks.DrawingsPerSecond), 0, frames.Length - 1);
        if (frames[number] is not { IsWhole: true } frame)
        {
            frames[number] = frame = new FigureFrame(looks!, playing, number / FigureLooks.DrawingsPerSecond, isFront ? View.Front : View.Back, isMirrored, hasShadow, isSmall: true);
        }

        frame.Draw(painter, ToWorld, Color.Packed);
    }
}
