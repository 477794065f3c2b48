/*
 * Checks small helpers around the screens: effects played at marked places, objects with a limited
 * life, clicks as streams and the editing of the text table. The tests share nothing but the
 * templates above them.
 */
using R3;

namespace Marrowby.Tests;

public class ScreenEffectTests() : UiTest("""
    <Template name="Spark" use="Node"/>
    <Template name="SparkPlace" use="Node" component="EffectEvent" clearOnDisable="true">
      <Node name="infoList" at="30,0"><EffectEmit tag="won" templateName="Spark"/></Node>
    </Template>
    """)
{
    [Fact]
    public void EffectsArePlayedAtMarkedPlacesAndRemoved()
    {
        var events = ShippedContent.Templates.Create("SparkPlace").GetComponent<EffectEvent>()!;
        // No EffectEmit carries the tag "lost", so nothing is made. "won" makes a Spark at the
        // marked place, 30 units to the right.
        events.Emit("lost");
        Assert.Null(events.Object.Find("Spark"));
        events.Emit("won");
        var spark = events.Object.Find("Spark")!;
        Assert.Equal(30, spark.Position.X);
        // The template sets clearOnDisable, so switching the place off removes the effects it
        // made.
        events.Object.SetActive(false);
        Host.Step();
        Assert.True(spark.IsDestroyed);
    }

    [Fact]
    public void AnObjectGoesAfterItsTimeAndSaysSoBefore()
    {
        var node = new SceneObject();
        var warnings = 0;
        // Life lasts 1 second and the warning comes 0.2 before its end, at 0.8. The checks at 0.7,
        // 0.9 and 1.1 seconds lie on either side of both moments.
        EffectTimeDestroy.AddTo(node, 1).SetBeforeDestroy(0.2f, () => warnings++);
        Host.RunFor(0.7);
        Assert.Equal(0, warnings);
        Host.RunFor(0.2);
        Assert.Equal(1, warnings);
        Host.RunFor(0.2);
        Assert.True(node.IsDestroyed);
    }

    [Fact]
    public void ClicksAreStreams()
    {
        var button = new SceneObject("b", Screens.Camera.Object).AddComponent<Button>();
        var (first, second) = (0, 0);
        using var one = button.AsObservable().Subscribe(_ => first++);
        var two = button.AsObservable().Subscribe(_ => second++);
        button.OnClick();
        // Disposing one subscription must leave the other in place, hence two clicks against one.
        two.Dispose();
        button.OnClick();
        Assert.Equal((2, 1), (first, second));
    }

    [Fact]
    public void TheTextTableIsEditedInPlace()
    {
        var file = Path.GetTempFileName();
        // A.Onetime begins with the key A.One and must not be taken for it. The comment and the
        // quoted line must come through unchanged.
        File.WriteAllLines(file, ["# words", "A.One,one", "A.Two,\"two, really\"", "A.Onetime,once"]);
        LocalizeUtil.SaveLocalizationText(new() { ["A.One"] = "eins,\nzwei", ["A.Three"] = "drei" }, file);
        // A comma puts the value in quotes, and a line break is written as a backslash and n, so
        // that an entry stays on one line. The new key goes to the end.
        Assert.Equal(["# words", "A.One,\"eins,\\nzwei\"", "A.Two,\"two, really\"", "A.Onetime,once", "A.Three,drei"], File.ReadAllLines(file));
        File.Delete(file);
    }
}
