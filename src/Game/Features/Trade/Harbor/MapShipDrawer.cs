using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets one look of a ship serve in town and on screens: there a picture stands in for each of its sprites, and follows it.</summary>
public class MapShipDrawer : Component, IDisposable
{
    private readonly List<SpriteTuple> spriteTuples = [];

    [Authored]
    private float statusViewUIScale = 1;

    [Authored]
    private float worldMapUIScale = 1;

    /// <summary>Added to the depth of its pictures.</summary>
    public int UIDepth { get; set; }

    public void Initialize(bool useWidgetSprite, bool isWorldMap)
    {
        if (useWidgetSprite)
        {
            var scale = isWorldMap ? worldMapUIScale : statusViewUIScale;
            Object.LocalScale = new Vector3(Object.LocalScale.X < 0 ? -scale : scale, scale, 1);
            Util.ScanTree(Object, part => part.Layer = Object.Parent!.Layer);
            if (spriteTuples.Count == 0)
            {
                spriteTuples.AddRange(Object.GetComponentsInChildren<SpriteRenderer>(includeInactive: true).Select(SpriteTuple.Of));
            }

            WidgetSpriteUpdate();
        }

        spriteTuples.ForEach(pair => (pair.widgetSprite.Enabled, pair.spriteRenderer.Enabled) = (useWidgetSprite, !useWidgetSprite));
    }

    public void WidgetSpriteUpdate()
    {
        foreach (var (picture, renderer) in spriteTuples)
        {
            if (picture.Sprite != renderer.Sprite && renderer.Sprite is { } sprite)
            {
                // A sprite hangs on its pivot, a picture on its middle.
                picture.Sprite = sprite;
                picture.Size = sprite.Size;
                picture.Object.LocalPosition = new Vector3(sprite.Bounds.Center, 0);
            }

            (picture.Color, picture.Depth) = (renderer.Color, UIDepth);
        }
    }

    public void Dispose() => Object.Destroy();

    protected override void OnLateUpdate() => WidgetSpriteUpdate();

    private readonly record struct SpriteTuple(Picture widgetSprite, SpriteRenderer spriteRenderer)
    {
        public static SpriteTuple Of(SpriteRenderer renderer) =>
            new(new SceneObject("picture", renderer.Object) { Layer = renderer.Object.Layer }.AddComponent<Picture>(), renderer);
    }
}
