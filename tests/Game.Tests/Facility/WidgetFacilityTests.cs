/*
 * Shows four facilities side by side in one window and checks how each is drawn. The views load
 * first, a single wait covers their pictures and figures, and only then are the figures counted
 * and the sizes measured.
 */
using System.Numerics;

namespace Marrowby.Tests;

public sealed class WidgetFacilityTests : FlowTest
{
    [Fact]
    public void DecorationsFitTheirBoxesAndSomebodyPlaysAtEveryPlace()
    {
        Enter();
        var window = UIManager.Instance.PresentUI<CostumeDonationWindow>();
        (string Name, int Places)[] shown = [("bench", 2), ("music_stage", 3), ("big_fountain", 2), ("hammock", 1)];
        var views = shown.Select((deco, i) =>
        {
            // The positions come out at -345, -115, 115 and 345, centred on zero, and the step of
            // 230 leaves 10 between views that are 220 wide.
            var view = new SceneObject("view", window.MainPanel!.Object) { Layer = window.Object.Layer, LocalPosition = new Vector3((i * 230) - 345, 0, 0) }.AddComponent<UIFacilityView>();
            view.Size = new Vector2(220, 220);
            view.Load(Game.Mst.Facilities.First(mst => mst.AssetPath.EndsWith("/" + deco.Name, StringComparison.Ordinal)));
            return view;
        }).ToList();
        Player.WaitUntil(() => views.TrueForAll(static view => !view.IsLoading && view.Object.GetComponentsInChildren<WidgetAvatarBase>().All(static figure => figure.IsReady)), "The pictures");
        Look("widget-facilities");

        foreach (var (view, deco) in views.Zip(shown))
        {
            var facility = view.Object.GetComponentInChildren<WidgetFacility>()!;
            Assert.Equal(deco.Places, view.Object.GetComponentsInChildren<WidgetAvatarBase>().Count());
            // The longer side is scaled before it is measured; the extra 0.1 allows for rounding
            // at the edge of 220.
            Assert.InRange(MathF.Max(facility.Width, facility.Height) * facility.Object.LocalScale.X, 100, 220.1f);
            Assert.Null(facility.Object.GetComponent<FacilityBase>());
        }

        Assert.Empty(Complaints);
    }
}
