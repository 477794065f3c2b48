using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A person on the field: shows the pictures of an avatar, which are shared by all that look alike, turns, takes colour, and
/// is covered by what stands before it.
/// </summary>
public abstract class FieldAvatarBase : FieldObject
{
    /// <summary>How much faster than in a screen people step who cover 90 units a second: else their feet would slide.</summary>
    protected const float WalkTempo = 1.5f;

    /// <summary>In units a second.</summary>
    private const float stepAsideSpeed = 160;

    protected readonly DirectionStatus dirStatus = new();
    protected readonly DirectionStatus prevDirStatus = new();

    private AvatarModel? modelData;
    private AvatarAtlas? atlas;
    private AvatarAtlas? replaceTempAtlas;
    private AvatarPartsRenderer partsRenderer = null!;
    private bool replaceWithEffect;

    public override string RootName => FarmRoot.avatarsRootName;

    /// <summary>Whom it shows. Throws before <see cref="Initialize"/>.</summary>
    public AvatarModel ModelData => modelData ?? throw new InvalidOperationException($"Nobody is shown by '{Object.Name}' yet.");

    /// <summary>None until the server has stored the avatar.</summary>
    public int? Id => modelData?.id;

    public AvatarPartsRenderer PartsRenderer => partsRenderer;

    /// <summary>Where the figure is seen: beside its place while the truck drives by.</summary>
    public override Vector3 GroundPoint => Object.Position + new Vector3(partsRenderer.Aside, 0);

    public override bool IsFront => dirStatus.IsFront;

    public bool IsLeft => dirStatus.IsLeft;

    public Vector2 Position
    {
        get
        {
            var position = Object.Position;
            return new Vector2(position.X, position.Y);
        }

        set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    public Vector2 Scale
    {
        get => new(Object.LocalScale.X, Object.LocalScale.Y);
        set => Object.LocalScale = new Vector3(value, Object.LocalScale.Z);
    }

    /// <summary>The pictures follow after all updates of the frame.</summary>
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// <summary>The pictures are there.</summary>
    public virtual bool IsReady => atlas is { IsReady: true };

    /// <summary>Called once when the pictures are there, at once if they are already. Not called after the figure has gone.</summary>
    public Action? onReady
    {
        set
        {
            if (value is null)
            {
                return;
            }

            if (IsReady)
            {
                value();
                return;
            }

            // The pictures are shared, and may come when this figure's town has been left.
            atlas!.PackedCallback = () =>
            {
                if (this.IsAlive())
                {
                    value();
                }
            };
        }
    }

    /// <summary>Shows an avatar, looking to the front and left. Nothing shows before the pictures are there.</summary>
    public virtual void Initialize(AvatarModel model)
    {
        Object.SetActive(true);
        modelData = model;
        ReleaseAtlas();
        ReleaseRepalaceTempAtlas();
        atlas = AtlasManager.Instance.GetAvatarAtlas(model);
        atlas.Retain();
        dirStatus.Set(front: true, left: true);
        prevDirStatus.Set(dirStatus);
        partsRenderer.Initialize(model, atlas, forceAdult: false);
        InitRender();
        EffectGiftedAvatar.PutOn(Object, model)?.InitializeField();
        if (IsReady)
        {
            OnControlReady();
        }
        else
        {
            atlas.PackedCallback = OnControlReady;
        }
    }

    /// <summary>
    /// The avatar has grown, or changed its clothes. The old pictures stay until the new ones are there; with
    /// <paramref name="withEffect"/> sparks fly then.
    /// </summary>
    public void Reload(AvatarModel model, bool withEffect)
    {
        modelData = model;
        replaceWithEffect = withEffect;
        ReleaseRepalaceTempAtlas();
        replaceTempAtlas = AtlasManager.Instance.GetAvatarAtlas(model);
        replaceTempAtlas.Retain();
        replaceTempAtlas.PackedCallback = OnControlReloadReady;
    }

    public void SetDirection(bool isFront, bool isLeft)
    {
        dirStatus.Set(isFront, isLeft);
        DirectionUpdate(force: false);
    }

    /// <summary>Whether taps reach the figure.</summary>
    public void SetColliderActive(bool flag)
    {
        foreach (var component in Object.Components)
        {
            if (component is TouchShape shape)
            {
                shape.Enabled = flag;
            }
        }
    }

    /// <summary>Takes the drawing order of its place at once; call it after putting the avatar elsewhere.</summary>
    public void ChangeLayerByAttribute() => UpdateOrders();

    public override void SetOrderInLayer(int order)
    {
        base.SetOrderInLayer(order);
        partsRenderer.SortingOrder = order;
    }

    protected override void OnCreated()
    {
        partsRenderer = Object.NeedComponent<AvatarPartsRenderer>();
        base.OnCreated();
    }

    protected override void OnLateUpdate()
    {
        StepAside();
        UpdateOrders();
        UpdateColors();
    }

    protected override void OnDestroyed()
    {
        ReleaseAtlas();
        ReleaseRepalaceTempAtlas();
        base.OnDestroyed();
    }

    /// <summary>The new pictures are there; called before they show.</summary>
    protected virtual void ReloadSettingsReady()
    {
    }

    protected void DirectionUpdate(bool force)
    {
        ChangeOfUpDown(force);
        ChangeOfLeftRight();
        prevDirStatus.Set(dirStatus);
    }

    protected virtual void ChangeOfUpDown(bool force)
    {
        if (force || dirStatus.IsFront != prevDirStatus.IsFront)
        {
            partsRenderer.ChangeAnimationSprite(dirStatus.IsFront);
        }
    }

    /// <summary>Seen from the front a figure is painted looking to the left, from behind to the right.</summary>
    protected virtual void ChangeOfLeftRight()
    {
        var width = MathF.Abs(Object.LocalScale.X);
        Object.LocalScale = Object.LocalScale with { X = dirStatus.IsFront == dirStatus.IsLeft ? width : -width };
    }

    private void StepAside()
    {
        var way = Truck.WayAside(Position) - partsRenderer.Aside;
        var step = stepAsideSpeed * FrameClock.Delta;
        partsRenderer.Aside += way.Length() <= step ? way : way / way.Length() * step;
    }

    private void UpdateColors() => partsRenderer.SetColor(Color);

    private void OnControlReady() => partsRenderer.SetAvatarSprites();

    private void OnControlReloadReady()
    {
        ReloadSettingsReady();
        ReloadAtlasReady();
        if (replaceWithEffect)
        {
            SharedPrefab.Find("EffectGrowth")!.InstantiateTo(Object);
        }
    }

    private void ReloadAtlasReady()
    {
        ReleaseAtlas();
        (atlas, replaceTempAtlas) = (replaceTempAtlas, null);
        partsRenderer.Initialize(modelData, atlas!, forceAdult: false);
        partsRenderer.SetAvatarSprites();
    }

    private void ReleaseAtlas() => Release(ref atlas, OnControlReady);

    private void ReleaseRepalaceTempAtlas() => Release(ref replaceTempAtlas, OnControlReloadReady);

    private static void Release(ref AvatarAtlas? held, Action callback)
    {
        held?.RemovePackedCallback(callback);
        held?.Release();
        held = null;
    }
}
