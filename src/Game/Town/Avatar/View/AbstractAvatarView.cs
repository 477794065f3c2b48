using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>A place in a screen where a figure stands. Until its pictures are there, a loading icon takes its place.</summary>
public abstract class AbstractAvatarView : Component, IChecksItself
{
    [Authored("Turns the figure round.")]
    private bool flip;

    [Authored("Size of the figure; at 1 a grown-up is 180 units high.")]
    private float scale = 1;

    [Authored("Most height that the figure may take, in units. Who wears a tall hat is drawn smaller then; 0 lets hats stick out.")]
    private float mostHeight;

    [Authored("Look of the loading icon.")]
    private LoadingIcon.Type loadingIconType;

    [Authored("A character of the fixed cast that stands there from the start.")]
    private DummyType cast;

    [Authored("The movement of the avatar shown, unless code asks for another.")]
    private string pose = Marrowby.AnimationRequest.idleTag;

    private AnimationRequest? currentAnimRequest;
    private WidgetAvatarBase? control;
    private LoadingIcon? loadingIcon;

    /// <summary>The avatar shown; null when there is none.</summary>
    public AvatarModel? Avatar { get; set; }

    public LoadingIcon.Type LoadingIconType
    {
        set => loadingIconType = value;
    }

    /// <summary>Also holds for the avatar that is loaded next. Templates set it through here.</summary>
    public bool Flip
    {
        set
        {
            flip = value;
            SetFlip(value);
        }
    }

    /// <summary>Played at once, and by avatars loaded later.</summary>
    public AnimationRequest AnimationRequest
    {
        set
        {
            currentAnimRequest = value;
            SetAnimation(value);
        }
    }

    public WidgetAvatarBase? Control
    {
        get => control.Alive();
        set
        {
            RemoveControl();
            control = value;
        }
    }

    /// <summary>The figure can be seen.</summary>
    public bool IsReady => control.IsAlive() && control.IsReady;

    /// <summary>The middle of the figure's body, for effects.</summary>
    public Vector3 Center => new(0, LoadingIconPosY, 0);

    protected virtual float LoadingIconPosY => 50;

    protected virtual float LoadingIconScale => 0.8f;

    /// <summary>Shows an avatar in place of the former one.</summary>
    public void Load(AvatarModel avatar)
    {
        Reset();
        Avatar = avatar;
        var figure = control = GenerateWidgetControl(avatar, "Avatar");
        SetAnimation(currentAnimRequest ?? new AnimationRequest(pose));
        if (!figure.IsReady)
        {
            ShowLoadingIcon();
        }

        figure.OnReady(OnReady);
    }

    /// <summary>Shows no avatar. A loading icon stays.</summary>
    public void Reset()
    {
        SetScale(scale);
        Avatar = null;
        RemoveControl();
        control = null;
    }

    /// <summary>For those who still wait for the model that they will load.</summary>
    public void PrepareLoadingIcon() => ShowLoadingIcon();

    /// <summary>Whoever is asked for an unknown movement just stands there, and nobody notices.</summary>
    public IEnumerable<string> FindGaps() =>
        Animations.Find(pose, DummyAvatarModel.IsNpcParade(cast) ? $"{cast}" : "").Name == pose ? [] : [$"There is no pose '{pose}'."];

    protected virtual void SetupView()
    {
    }

    protected WidgetAvatarBase GenerateWidgetControl(AvatarModel avatar, string name)
    {
        var figure = new SceneObject(name, Object).AddComponent<WidgetAvatarBase>();
        figure.MostHeight = mostHeight / scale;
        figure.Initialize(avatar);
        return figure;
    }

    protected abstract void SetFlip(bool isFlip);

    protected virtual void SetScale(float scale) => Object.LocalScale = new Vector3(scale, scale, 1);

    protected virtual void SetAnimation(AnimationRequest animRequest) => Control?.ChangeAnimation(animRequest);

    protected override void OnStarted()
    {
        if (Avatar is null && DummyAvatarModelFactory.Create(cast, 1) is { } somebody)
        {
            Load(somebody);
        }
    }

    protected override void OnDestroyed() => RemoveControl();

    private void OnReady()
    {
        HideLoadingIcon();
        SetupView();
        SetFlip(flip);
    }

    /// <summary>Removes all that was made for the avatar shown.</summary>
    protected virtual void RemoveControl() => Control?.Object.Destroy();

    private void HideLoadingIcon()
    {
        loadingIcon?.Destroy();
        loadingIcon = null;
    }

    private void ShowLoadingIcon()
    {
        if (loadingIcon.IsAlive())
        {
            return;
        }

        loadingIcon = LoadingIcon.InstantiateTo(Object, type: loadingIconType);
        loadingIcon.Object.LocalPosition = Center;
        loadingIcon.Object.LocalScale = new Vector3(LoadingIconScale, LoadingIconScale, 1);
    }
}
