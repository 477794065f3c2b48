/*
 * Tests how XML templates become scene objects with filled components, and how mistakes in them
 * are reported. Library puts one XML text under the name test.xml and builds a TemplateLibrary,
 * with the test class itself as the source of texts and assets. Create then makes objects, while
 * Check looks for mistakes. Both report through lists of problems, so the tests read those and
 * don't expect exceptions.
 */
using System.Numerics;

namespace Marrowby.Tests;

[Element]
public class TestBox : Component
{
    [Authored] private float width = 10;
    [Authored] public string Caption = "";
    public float Width { get => width; set => width = value; }
}

public class TestGlow : Component
{
    [Authored] public float Strength;
}

/// <summary>Its properties are named like authored fields that they have nothing to do with.</summary>
public class TestSign : TestBox
{
    [Authored] private readonly string text = "";
    /// <summary>
    /// The base class has a private field of the same name. The attribute must fill this one and
    /// leave the other at 10.
    /// </summary>
    [Authored] private readonly float width = 1;
    public string Text { get; set; } = "";
    public (string, float) Authored => (text, width);
}

public class TestWindow : Component
{
    /// <summary>
    /// Filled by the name of the object in the template: "okButton" goes here, and each object
    /// named "cells" joins the list below. A required field that nobody fills is a problem.
    /// </summary>
    [Authored] public TestBox OkButton = null!;
    [Authored] public List<TestBox> Cells = null!;
    [Authored(Optional = true)] public SceneObject? Missing;
}

public class TemplateTests : EngineTest, ITemplateContent
{
    /// <summary>
    /// The element classes must be known before a template names them. This runs for each test, so
    /// adding the same assembly again has to do no harm.
    /// </summary>
    public TemplateTests() => ComponentCatalogue.Add(typeof(TestBox).Assembly);

    /// <summary>
    /// Knows a single text; null for other keys is what leads to the "no text" problem.
    /// </summary>
    string? ITemplateContent.Text(string key) => key == "Common.OK" ? "はい" : null;
    object? ITemplateContent.Find(string kind, string name) => null;
    bool ITemplateContent.Has(string kind, string name) => false;

    private TemplateLibrary Library(string xml)
    {
        var sources = new TemplateSources();
        sources.Add("test.xml", xml);
        return new TemplateLibrary(sources, this);
    }

    [Fact]
    public void TemplatesReuseEachOtherAndFillTheirClass()
    {
        var library = Library("""
            <Templates>
              <Style name="Wide" width="300" caption="style"/>
              <Template name="Button" use="TestBox" caption="{text|?}" width="80"><TestGlow strength="{glow|1}"/></Template>
              <Template name="Frame" use="Node">
                <TestBox name="head" caption="{title}" style="Wide"/>
                <Slot name="body"><TestBox name="empty"/></Slot>
                <Slot/>
              </Template>
              <Template name="TestWindow" use="Frame" title="@Common.OK">
                <Repeat count="3"><TestBox slot="body" name="cells" caption="cell {n}"/></Repeat>
                <Button name="okButton" text="go" width="120" glow="3" at="5,-7"/>
              </Template>
            </Templates>
            """);
        var window = library.Create("TestWindow").GetComponent<TestWindow>()!;
        Assert.Empty(library.Problems);
        // The repeat counts {n} from 1.
        Assert.Equal(["cell 1", "cell 2", "cell 3"], window.Cells.Select(c => c.Caption));
        // The button's own values win over the template's: width 120 over 80, and glow 3 over the
        // default 1 that stands after the bar.
        Assert.Equal(("go", 120f, 3f), (window.OkButton.Caption, window.OkButton.Width, window.OkButton.GetComponent<TestGlow>()!.Strength));
        Assert.Equal(new Vector3(5, -7, 0), window.OkButton.Object.LocalPosition);
        var head = window.Object.Find("head")!.GetComponent<TestBox>()!;
        // The title is looked up as a text and passed on to the head's caption. The style gives
        // the width of 300, but its caption yields to the one on the element.
        Assert.Equal(("はい", 300f), (head.Caption, head.Width));
        // What stands inside a slot is only a default and gives way once something is put there.
        Assert.Null(window.Object.Find("empty"));
        // The button names no slot, so it goes into the unnamed one, directly under the window.
        Assert.Same(window.Object, window.OkButton.Object.Parent);
    }

    [Fact]
    public void AuthoredFieldsAreFilledBesidePropertiesOfTheSameName()
    {
        var sign = Library("<Template name='Sign' use='Node'><TestSign text='Bakery' width='30'/></Template>").Create("Sign").GetComponentInChildren<TestSign>()!;
        // Both attributes reach the private fields, while the Text property and the inherited
        // Width keep their first values.
        Assert.Equal((("Bakery", 30f), "", 10f), (sign.Authored, sign.Text, sign.Width));
    }

    [Theory]
    [InlineData("<Template name='A'><Nonsense/></Template>", "neither a template nor an element")]
    [InlineData("<Template name='A' use='TestBox' colour='red'/>", "has no 'colour'")]
    [InlineData("<Template name='A' use='TestBox' width='wide'/>", "no number")]
    [InlineData("<Template name='A' use='TestBox' caption='@No.Such'/>", "no text 'No.Such'")]
    [InlineData("<Template name='TestWindow'><TestBox name='cells'/></Template>", "Nobody fills TestWindow.OkButton")]
    [InlineData("<Template name='A' use='A'/>", "uses itself")]
    [InlineData("<Template name='A'", "unexpected end")]
    [InlineData("<Templates><Template name='P' use='TestBox' caption='{title}' part='yes'/><Template name='B'><P/></Template></Templates>", "'title' is not given")]
    public void MistakesAreFoundWithTheirPlace(string xml, string expected)
    {
        var problem = Library(xml).Check().First(p => p.Text.Contains(expected, StringComparison.OrdinalIgnoreCase));
        Assert.Equal(("test.xml", 1), (problem.File, problem.Line));
    }

    [Fact]
    public void TemplatesAnimate()
    {
        var library = Library("""
            <Templates>
              <Template name="Screen" use="Node">
                <Animator controller="Window"/>
                <TestBox name="MainPanel" width="5"><TweenPosition duration="0.5" to="10,0,0" curve="0: 0  1: 1" finished="OnArrived"/><TestTraveller/></TestBox>
              </Template>
              <Template name="Broken" use="Node"><Animator controller="Windwo"/></Template>
            </Templates>
            """);
        var screen = library.Create("Screen");
        // The check names what the clips can't find: this panel has no alpha.
        Assert.All(library.Problems, static p => Assert.Contains("'alpha' of 'MainPanel'", p.Text));
        // The check above would also pass on an empty list.
        Assert.NotEmpty(library.Problems);
        screen.GetComponent<Animator>()!.SetTrigger("show");
        // The frames must cover the tween's half second and the way to the Shown state.
        Frames(20);
        Assert.True(screen.GetComponent<Animator>()!.GetState().IsName("Base Layer.Shown"));
        // The tween ends exactly on its target, with no remainder from the last step.
        Assert.Equal(10, screen.GetChild(0).LocalPosition.X);
        Assert.True(screen.GetChild(0).GetComponent<TestTraveller>()!.HasArrived);
        library.Create("Broken");
        // An unknown controller is reported as the newest problem, and Create doesn't throw.
        Assert.Contains("'Windwo'", library.Problems[^1].Text);
    }
}

public class TestTraveller : Component
{
    public bool HasArrived;
    /// <summary>
    /// Called by the name that the tween's "finished" attribute gives, so renaming it here breaks
    /// the template.
    /// </summary>
    public void OnArrived() => HasArrived = true;
}
