/*
 * Checks how things that aren't widgets, such as sprites and styled texts, fit in among widgets.
 * Stand puts a sprite with a WidgetOverlapLeaf below a widget, and the leaf gives the renderer a
 * material of its own with the draw order, clipping, colour and alpha of what holds it. The
 * material handed in is shared and must stay as it was. StyledText is tested alone, without a
 * window.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class OverlapTests() : UiTest("""
    <Template name="FigureWindow" use="Window" component="WindowUI">
      <Widget width="200" height="100" color="#FFFFFF80"><Node name="scroll"><Panel clips="true"/><Widget name="place" width="50" height="50" room="2" color="#808080"/></Node></Widget>
      <Widget name="free" width="50" height="50" room="1"/>
    </Template>
    """)
{
    [Fact]
    public void AFigureTakesPlaceClippingAndColourFromWhatHoldsIt()
    {
        var window = Screens.PresentUI<WindowUI>("FigureWindow", null);
        var shared = new Material(Shader.Default) { Color = new Color(1, 0.5f, 1) };
        var figure = Stand(window.Object.FindDeep("place")!, shared);
        Host.RunFor(1);

        var place = window.Object.FindDeep("place")!.GetComponent<Widget>()!;
        var renderer = figure.GetComponent<SpriteRenderer>()!;
        // The figure is drawn right after its widget, and the material must carry the same number
        // as the leaf.
        Assert.Equal(place.RenderQueue + 1, figure.RenderQueue);
        Assert.Equal(figure.RenderQueue, renderer.SharedMaterial.RenderQueue);
        Assert.NotSame(shared, renderer.SharedMaterial);
        // Colours multiply: the green 0.5 of the material times the grey 0.5 of the place gives
        // 0.25. The alpha of 0.5 comes from the outer widget, whose colour ends in 80. Two
        // decimals are compared because hex 80 is 128 / 255, a little over a half.
        Assert.Equal(0.25f, renderer.SharedMaterial.Color.G, 2);
        Assert.Equal(0.5f, renderer.SharedMaterial.Color.A, 2);
        var clip = renderer.SharedMaterial.GetVector("_ClipRange");
        // The clip range holds half sizes in world units, of which one is 320 widget units. Half
        // of 200 by 100 is 100 by 50.
        Assert.Equal((100f, 50f), (MathF.Round(clip.Z * 320), MathF.Round(clip.W * 320)));

        // Elsewhere it looks as always, and nothing is left behind.
        var old = renderer.SharedMaterial;
        // The new place lies outside the clipping panel and the half transparent widget, so colour
        // and clipping go back to plain. The old material copy must be destroyed and the shared
        // one must not.
        figure.Object.SetParent(window.Object.FindDeep("free"), keepWorldPlacement: false);
        figure.Dirty = true;
        Host.Step();
        Assert.True(old.IsDestroyed && !shared.IsDestroyed);
        Assert.Equal(new Color(1, 0.5f, 1), renderer.SharedMaterial.Color);
        Assert.Equal(default, renderer.SharedMaterial.GetVector("_ClipArgs"));
    }

    [Fact]
    public void AFigureFadesWithItsWindow()
    {
        var window = Screens.PresentUI<WindowUI>("FigureWindow", null);
        var figure = Stand(window.Object.FindDeep("free")!, Material.Default);
        // Shortly after opening the window is still fading in, so the alpha must lie between the
        // ends. Without its parent's alpha the figure would stand there fully visible at once.
        Host.RunFor(0.04);
        Assert.InRange(figure.GetComponent<SpriteRenderer>()!.SharedMaterial.Color.A, 0.05f, 0.95f);
        Host.RunFor(1);
        Assert.Equal(1, figure.GetComponent<SpriteRenderer>()!.SharedMaterial.Color.A);
    }

    [Fact]
    public void StyledTextsStandBeforeTheirOutline()
    {
        var text = new SceneObject("plate").AddComponent<StyledText>();
        text.ApplyStyle();
        // Without font and text ApplyStyle makes no meshes and doesn't fail.
        Assert.Empty(text.textMeshList);
        text.font = Font.Usual;
        text.text = "くるみ";
        text.alignment = StyledText.Alignment.Left;
        // One mesh for the text itself plus 0, 1, 4 or 8 copies. The child count must be the same
        // each time, which shows that the meshes of the previous style are gone.
        foreach (var (effect, count) in new[] { (StyledText.Effect.None, 1), (StyledText.Effect.Shadow, 2), (StyledText.Effect.Outline, 5), (StyledText.Effect.Outline8, 9) })
        {
            text.effectStyle = effect;
            text.ApplyStyle();
            Assert.Equal(count, text.textMeshList.Count);
            Assert.Equal(count, text.Object.ChildCount);
        }

        Assert.Equal(new Vector3(-60, 0, 0), text.textMeshList[0].Object.LocalPosition);
        // The first mesh is the text; the others are black and lie at a greater Z, behind it.
        Assert.All(text.textMeshList.Skip(1), mesh => Assert.True(mesh.Object.LocalPosition.Z > 0 && mesh.Color == Color.Black));
    }

    /// <summary>
    /// The sprite and its material are in place before the leaf that works on them is added.
    /// </summary>
    private static WidgetOverlapLeaf Stand(SceneObject place, Material material)
    {
        var node = new SceneObject("figure", place);
        node.AddComponent<SpriteRenderer>().SharedMaterial = material;
        return node.AddComponent<WidgetOverlapLeaf>();
    }
}
