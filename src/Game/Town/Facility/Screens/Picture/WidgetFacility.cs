using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A facility that stands in a screen. If people play at it in the town, some of the family do so here.</summary>
public class WidgetFacility : WidgetOverlapLeaf
{
    private const string widgetLayer = "UI";

    /// <summary>How much farther than all else the ground lies, and how thick the slab is into which all that is far is pressed.</summary>
    private const float groundDepth = 100, slab = 0.1f, leastDepth = 0.0001f;

    /// <summary>Figures in screens are larger than those in the town.</summary>
    private const float avatarScale = 0.6f;

    private readonly List<WidgetAvatarBase> controls = [];

    /// <summary>The depth that each picture had in the town.</summary>
    private readonly Dictionary<SceneObject, float> depthDict = [];

    private Box bounds;
    private AvatarModel?[]? playingAvatars;
    private List<SceneObject> avatarPositions = [];
    private VertexProperty[] places = [];
    private DynamicAvatarAnimation? avatarAnimation;

    public MstFacility MstFacility { get; private set; } = null!;

    public float Width => bounds.Width;

    public float Height => bounds.Height;

    public Vector3 WorldCenter => Object.ToWorld(new Vector3(bounds.Center, 0)) with { Z = 0 };

    /// <summary>There is a free place.</summary>
    public bool IsPlayable => playingAvatars is not null && controls.Count < playingAvatars.Length;

    /// <summary>Takes what it needs from the component that the facility would have in the town.</summary>
    public void Initialize(FacilityBase? facility, MstFacility mstFacility)
    {
        MstFacility = mstFacility;
        foreach (var ground in facility?.GetBgSprites() ?? [])
        {
            depthDict[ground.Object] = ground.Object.LocalPosition.Z + groundDepth;
        }

        if (facility is ActionDecorationFacility actionDeco)
        {
            InitializeForActionDecoration(actionDeco);
        }

        var sprites = Object.GetComponentsInChildren<SpriteRenderer>(includeInactive: true).ToList();
        foreach (var sprite in sprites)
        {
            (sprite.SortingLayer, sprite.SortingOrder) = (OrderInLayerManager.DefaultLayerName, 0);
            depthDict.TryAdd(sprite.Object, sprite.Object.LocalPosition.Z);
        }

        Util.ScanTree(Object, static node => node.Layer = Layers.Number(widgetLayer));
        UpdateLocalCorners(sprites);
        AdjustDepth();
        facility?.StartWorkingAnimation();
    }

    /// <summary>Shows an avatar at every place.</summary>
    public void Restore()
    {
        if (IsPlayable)
        {
            SelectAvatars(playingAvatars!.Length - controls.Count).ForEach(LinkAvatar);
        }
    }

    /// <summary>Mannequins stand in when the family is too small.</summary>
    private static List<AvatarModel> SelectAvatars(int count)
    {
        List<AvatarModel> workers = AvatarManager.Exist ? [.. AvatarManager.Instance.Workers] : [];
        return [.. workers.Concat(SelectDummyAvatars(count - workers.Count)).OrderBy(static _ => Dice.Range(0, int.MaxValue)).Take(count)];
    }

    private static IEnumerable<AvatarModel> SelectDummyAvatars(int count) => Enumerable.Range(0, Math.Max(0, count))
        .Select(static i => DummyAvatarModelFactory.Mannequin(i % 2 == 0 ? AvatarModel.Gender.Male : AvatarModel.Gender.Female));

    private static Box GetAvatarDummyBounds(Vector2 feet) => new(feet.X - 20, feet.Y + 40, feet.X + 20, feet.Y + 80);

    private static void SetAvatarDirection(WidgetAvatarBase control, VertexProperty place) => control.SetDirection(
        place.vertical == VertexProperty.Vertical.Keep ? control.IsFront : place.vertical == VertexProperty.Vertical.Down,
        place.horizon == VertexProperty.Horizon.Keep ? control.IsLeft : place.horizon == VertexProperty.Horizon.Left);

    private void InitializeForActionDecoration(ActionDecorationFacility actionDeco)
    {
        var property = Object.GetComponent<DecoFacilityProperty>()!;
        (avatarPositions, places, avatarAnimation) = (property.avatarPositions, property.vertexProperty, actionDeco.AvatarAnimation);
        if (Object.GetComponent<AreaEntrance>() is { } entrance && places.Length > 0)
        {
            playingAvatars = new AvatarModel?[entrance.LocalTiles.Length];
        }
    }

    /// <summary>Its own place always belongs to it.</summary>
    private void UpdateLocalCorners(List<SpriteRenderer> sprites)
    {
        var origin = Object.Position;
        bounds = sprites.Where(static sprite => sprite.Sprite is not null)
            .Select(static sprite => sprite.Bounds)
            .Select(box => new Box(box.Left - origin.X, box.Bottom - origin.Y, box.Right - origin.X, box.Top - origin.Y))
            .Concat(places.Select(static place => GetAvatarDummyBounds(place.vertex)))
            .Aggregate(default(Box), static (all, box) => all.Join(box));
    }

    /// <summary>What lay behind the facility's place comes just before it, in the same order.</summary>
    private void AdjustDepth()
    {
        var far = depthDict.Where(static pair => pair.Value > 0).OrderByDescending(static pair => pair.Value).Select(static pair => pair.Key).ToList();
        foreach (var (node, depth) in depthDict)
        {
            var z = depth > 0 ? MathF.Min(-slab / far.Count * far.IndexOf(node), -leastDepth) : depth - slab;
            node.LocalPosition = node.LocalPosition with { Z = z };
        }
    }

    private void LinkAvatar(AvatarModel avatar)
    {
        var index = Array.IndexOf(playingAvatars!, null);
        var place = places[Math.Min(index, places.Length - 1)];
        playingAvatars![index] = avatar;

        var node = new SceneObject("Avatar", avatarPositions.Count > 0 ? avatarPositions[Math.Min(index, avatarPositions.Count - 1)] : Object)
        {
            Layer = Object.Layer,
            LocalPosition = avatarPositions.Count > 0 ? Vector3.Zero : new Vector3(place.vertex, 0),
            LocalScale = new Vector3(avatarScale, avatarScale, 1),
        };
        var control = node.AddComponent<WidgetAvatarBase>();
        control.Initialize(avatar);
        control.ChangeAnimation(AnimationRequest.Avatar.Working(avatarAnimation?.Name ?? ""));
        SetAvatarDirection(control, place);
        controls.Add(control);

        // Who stands lower is nearer.
        foreach (var figure in controls.OrderByDescending(static other => other.Object.Position.Y))
        {
            figure.Object.SetAsLastSibling();
        }
    }
}
