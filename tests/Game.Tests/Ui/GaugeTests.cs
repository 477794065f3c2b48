/*
 * Checks two animations, a bar that can fill several times and a label that counts to a number.
 * The markup given to the base class declares a template for each. The tests run the host and then
 * compare final values, event counts and frames.
 */
using R3;

namespace Marrowby.Tests;

public class GaugeTests() : UiTest("""
    <Template name="Level" use="ThinBar" width="100"><SliderAnimation/></Template>
    <Template name="Coins" use="Label" text="0"><LabelCounterAnimation/></Template>
    """)
{
    [Fact]
    public void ABarFillsSeveralTimesAndTellsEach()
    {
        var gauge = ShippedContent.Templates.Create("Level", Screens.Camera.Object).GetComponent<SliderAnimation>()!;
        var (full, ended) = (0, 0);
        gauge.GaugeRefreshObservable.Subscribe(_ => full++);
        gauge.GaugeUpdateFinishObservable.Subscribe(_ => ended++);
        gauge.MaxValue = 0;
        gauge.SetValue(0.5f);
        gauge.MoveToTarget(2.25f);
        Host.RunFor(2);
        // Going from 0.5 to 2.25 passes 1 and 2, so the bar is full twice, ends once and rests at
        // 0.25.
        Assert.Equal((2, 1, 0.25f), (full, ended, gauge.Slider.Value));

        gauge.MaxValue = 3;
        gauge.MoveToTarget(5);
        Host.RunFor(1);
        // The target 5 is cut to the maximum of 3, and a whole number at the maximum shows a full
        // bar, not an empty one.
        Assert.Equal((3, 1f), (gauge.Current, gauge.Slider.Value));

        // A store may hold more than it has room for.
        gauge.SetValue(3.5f);
        gauge.MoveToTarget(3.5f);
        Host.Step();
        Assert.Equal(1, gauge.Slider.Value);

        // A hidden gauge takes its new value at once, because the player can't see it move.
        gauge.Object.SetActive(false);
        gauge.MoveToTarget(-1);
        // A target below zero becomes 0.
        Assert.Equal((0, 0f, 3), (gauge.Current, gauge.Slider.Value, ended));
    }

    [Theory]
    [InlineData("0", 1000, 59)]
    [InlineData("0", 100, 36)]
    [InlineData("0", 10, 10)]
    [InlineData("12,480", 12480, 1)]
    [InlineData("a lot", 7, 1)]
    [InlineData("30", 0, 24)]
    public void ACounterHurriesAtFirst(string before, int after, int frames)
    {
        var counter = ShippedContent.Templates.Create("Coins", Screens.Camera.Object).GetComponent<LabelCounterAnimation>()!;
        var label = counter.GetComponent<Label>()!;
        Host.Step();
        label.Text = before;
        counter.StartCounterAnimation(after);
        var count = 0;
        // Runs until a frame leaves the text unchanged and counts that frame too. A count of 1
        // therefore means that the final text stood there before the first step.
        for (var last = ""; last != label.Text; count++)
        {
            last = label.Text;
            Host.Step();
        }

        Assert.Equal(after.ToString(), label.Text);
        Assert.InRange(count, frames, frames + 1);
    }
}
