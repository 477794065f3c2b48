using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What the template of a decoration says about it: what it may stand on, what it grows together with, and who plays there. The
/// entrance tiles, points and positions of the same number belong to one place.
/// </summary>
public class DecoFacilityProperty : Component
{
    private const string animationFolder = "AvatarAnimations/";

    [Authored("Sprites that lie flat on the ground, beside those of its look.", Optional = true)]
    public List<SpriteRenderer> bgSprites = [];

    [Authored("Sprites that throw shade on the ground, beside the shadow of its look.", Optional = true)]
    public List<SpriteRenderer> projectionSprites = [];

    [Authored("Parts behind everything that stands on it.", Optional = true)]
    public List<SceneObject> deepObjects = [];

    [Authored("Parts halfway.", Optional = true)]
    public List<SceneObject> middleObjects = [];

    [Authored("Parts before everything that stands on it.", Optional = true)]
    public List<SceneObject> shallowObjects = [];

    [Authored("Tiles of the footprint, from its top one, on which people may walk.")]
    public GridUV[] warkableUV = [];

    [Authored("Caster: may stand on what lies on the ground; Receiver: lies on the ground and bears others.")]
    public PutType putType = PutType.None;

    [Authored("The tile on which each of those who play here enters.")]
    public GridUV[] localTile = [];

    [Authored("The point at which each of them stands, written as \"x,y,Up,Left\".")]
    public VertexProperty[] vertexProperty = [];

    [Authored("What each of them hangs on while playing.", Optional = true)]
    public List<SceneObject> avatarPositions = [];

    [Authored("How they play; empty: nobody does.")]
    public string avatarAnimation = "";

    /// <summary>Its values are those of the tile object's own stacking.</summary>
    public enum PutType
    {
        Caster = 0,
        Receiver = 1,
        None = 2,
    }

    /// <summary>What it grows together with; none for what stands alone.</summary>
    public Connection? connection { get; private set; }

    /// <summary>Null when the decoration isn't for playing.</summary>
    public string? GetAvatarAnimationAssetPath() => string.IsNullOrEmpty(avatarAnimation) ? null : animationFolder + avatarAnimation;

    /// <summary>For those who write templates: the points where the positions are.</summary>
    public void SetVertexPropertyPosition()
    {
        if (vertexProperty.Length < avatarPositions.Count)
        {
            Array.Resize(ref vertexProperty, avatarPositions.Count);
        }

        for (var i = 0; i < avatarPositions.Count; i++)
        {
            if (avatarPositions[i].IsAlive())
            {
                var place = avatarPositions[i].LocalPosition;
                vertexProperty[i] = vertexProperty[i] with { vertex = new Vector2(place.X, place.Y) };
            }
        }
    }

    /// <summary>The look tells whether there is anything to grow together, which decides what the decoration becomes.</summary>
    protected override void OnCreated()
    {
        if (FieldLook.Find(Object.Name) is { } painted)
        {
            connection = new Connection(FieldLookView.Create(painted, Object, FacilityBase.mainObjectName));
        }
    }

    /// <summary>Parts that show, and parts that hide, while a neighbour of the same kind stands at a side.</summary>
    public sealed class Connection
    {
        public Connection(FieldLookView look)
        {
            leftTopShowParts = PartsOf(look, "LeftTop");
            rightTopShowParts = PartsOf(look, "RightTop");
            leftBottomShowParts = PartsOf(look, "LeftBottom");
            rightBottomShowParts = PartsOf(look, "RightBottom");
        }

        public SceneObject[] leftTopShowParts { get; }

        public SceneObject[] rightTopShowParts { get; }

        public SceneObject[] leftBottomShowParts { get; }

        public SceneObject[] rightBottomShowParts { get; }

        // Posts are painted so that they suit every number of rails: nothing has to go.
        public SceneObject[] leftTopHideParts { get; init; } = [];

        public SceneObject[] rightTopHideParts { get; init; } = [];

        public SceneObject[] leftBottomHideParts { get; init; } = [];

        public SceneObject[] rightBottomHideParts { get; init; } = [];

        public bool IsValid =>
            leftTopShowParts.Length + rightTopShowParts.Length + leftBottomShowParts.Length + rightBottomShowParts.Length
            + leftTopHideParts.Length + rightTopHideParts.Length + leftBottomHideParts.Length + rightBottomHideParts.Length > 0;

        private static SceneObject[] PartsOf(FieldLookView look, string side) => look.Joint(side) is { } part ? [part] : [];
    }
}
