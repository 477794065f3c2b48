/*
 * Templates, single managers, object trees and text helpers are exercised on bare scene objects.
 * For the template test the class itself acts as the library's content source and answers that it
 * has nothing. Several checks hang on the difference between what happens at once and what waits
 * for the next frame, so the host's steps must stay where they are.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class SceneTests : CoreTest, ITemplateContent
{
    string? ITemplateContent.Text(string key) => null;

    object? ITemplateContent.Find(string kind, string name) => null;

    bool ITemplateContent.Has(string kind, string name) => false;

    [Fact]
    public void TemplatesNameTheCellsOfTheirLists()
    {
        GameTemplates.Register();
        // The catalogue must know this assembly's components before the library is made, or Shelf
        // could not be found by its name in the template.
        ComponentCatalogue.Add(typeof(Shelf).Assembly);
        var sources = new TemplateSources();
        sources.Add("test.xml", """
            <Templates>
              <Template name="Shelf" use="Node" cell="Box" broken="Nothing"/>
              <Template name="Box" use="Node"/>
            </Templates>
            """);
        var library = new TemplateLibrary(sources, this);
        var shelf = library.Create("Shelf").GetComponent<Shelf>()!;
        Assert.Equal("Box", shelf.cell.Instantiate().Name);
        // The missing template is noted as a problem and the shelf is still created, since the
        // field it was meant for is optional.
        Assert.Contains("no template 'Nothing'", Assert.Single(library.Problems).ToString());
    }

    [Fact]
    public void ThereIsOneManagerOfAKind()
    {
        Assert.False(Manager.Exist);
        Assert.EndsWith("Manager is nothing.", Assert.Throws<Exception>(() => Manager.Instance).Message);

        var first = new SceneObject().AddComponent<Manager>();
        var second = new SceneObject().AddComponent<Manager>();
        Host.Step();
        Assert.Same(first, Manager.Instance);
        // The later manager gives way and takes its whole scene object with it, without having run
        // SingleAwake.
        Assert.True(second.IsDestroyed && second.Object.IsDestroyed);
        Assert.Equal((1, 0), (first.Awakenings, second.Awakenings));

        first.Object.DestroyNow();
        Assert.False(Manager.Exist);
        var third = new SceneObject().AddComponent<Manager>();
        // Once the first is gone a new one takes its place at once, with no frame between.
        Assert.Same(third, Manager.Instance);
    }

    [Fact]
    public void ChildrenAreCopiedMovedAndDeleted()
    {
        var parent = new SceneObject("parent") { LocalPosition = new Vector3(5, 5, 0) };
        var template = new SceneObject("cell") { LocalPosition = Vector3.One };
        foreach (var name in new[] { "a", "b", "c" })
        {
            // The template stands at (1, 1, 1) and the parent at (5, 5, 0), yet the copy must lie
            // at the parent's origin.
            var copy = new Prefab(template).InstantiateTo(parent);
            copy.Name = name;
            Assert.Equal(Vector3.Zero, copy.LocalPosition);
        }

        // A grandchild, so that both the search and the later deletion have to reach below the
        // direct children.
        var deep = new SceneObject("deep", Util.FindInChildren(parent, "b"));
        Assert.Same(deep, Util.FindInChildren(parent, "deep"));

        var other = new SceneObject();
        parent.GetChild(0).LocalPosition = Vector3.UnitY;
        Util.ChangeParentAllChildren(parent, other);
        // The move turns the order round, which puts "a" at index 2; the local position it was
        // given before must come along.
        Assert.Equal("cba", string.Concat(other.Children.ToArray().Select(child => child.Name)));
        Assert.Equal(Vector3.UnitY, other.GetChild(2).LocalPosition);

        Util.DeleteAllChildren(other);
        Assert.Equal(0, other.ChildCount);
        // Deleted children leave their parent at once but are destroyed with the next frame.
        Assert.False(deep.IsDestroyed);
        Host.Step();
        Assert.True(deep.IsDestroyed);
    }

    [Fact]
    public void ColoursNamesAndDatesBecomeTexts()
    {
        Assert.Equal("FF8800", Util.ConvertToColorCode(Color.FromBytes(255, 136, 0)));
        // Leading zeros are dropped when the colour is given as three numbers: 0000FF becomes FF.
        Assert.Equal("FF", Util.ConvertToColorCode(0, 0, 255));
        Assert.Equal("[ff7f00]x", Util.FormatTextColorBBCode("x", new Color(1, 0.5f, 0)));
        // The flag decides whether the first letter becomes small. Letters already large inside a
        // word stay as they are, so FOO_bar gives FOOBar.
        Assert.Equal(("FooBarBaz", "fooBar", "FOOBar"), (Util.ToCamel("foo_bar_baz", false), Util.ToCamel("foo_bar", true), Util.ToCamel("FOO_bar", false)));
        Assert.Null(Util.ParseDateTime("soon"));
    }

    /// <summary>
    /// A component whose marked fields are filled from the template attributes of the same names,
    /// cell and broken.
    /// </summary>
    public class Shelf : Component
    {
        [Authored]
        public Prefab cell = null!;

        [Authored(Optional = true)]
        public Prefab? broken;
    }

    private sealed class Manager : SingletonBehaviour<Manager>
    {
        /// <summary>
        /// Counts the calls of SingleAwake, which should come once for the manager that stays and
        /// not at all for a rejected one.
        /// </summary>
        public int Awakenings { get; private set; }

        protected override void SingleAwake() => Awakenings++;
    }
}
