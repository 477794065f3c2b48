/*
 * Checks the icons that fly, fall or pop up when something is won or used. The test class plays
 * the counters itself: it is set as IconLauncher.Counters, offers the purse as the target for
 * money and writes each call it gets into told. Counters is static, so Dispose takes it away again
 * before the next test. Icons live on Host's time, and a test must run it long enough for them to
 * arrive and be destroyed.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

public class RewardIconTests : UiTest, IRewardCounters
{
    private readonly List<string> told = [];
    private readonly SceneObject purse;

    public RewardIconTests()
    {
        purse = new SceneObject("purse", Root) { LocalPosition = new Vector3(400, 280, 0) };
        IconLauncher.Counters = this;
    }

    Panel? IRewardCounters.FacilityPanel => null;

    private static IconLauncher Launcher => IconLauncher.Instance;

    /// <summary>
    /// Only money has a target here; for other modes the launcher gets null.
    /// </summary>
    SceneObject? IRewardCounters.FindTarget(HomingIcon.Mode mode) => mode == HomingIcon.Mode.Money ? purse : null;

    void IRewardCounters.OpenStore(ItemStoreType store) => told.Add($"open {store}");

    void IRewardCounters.Refresh(HomingIcon.Mode mode, int amount) => told.Add($"{mode} {amount}");

    public override void Dispose()
    {
        IconLauncher.Counters = null;
        base.Dispose();
    }

    [Fact]
    public void CoinsFlyToThePurseAndRefreshIt()
    {
        var icon = Launcher.CreateHomingMoneyIcon(new Vector3(-1, -0.5f, 5), 120);
        var later = Launcher.CreateHomingMoneyIcon(Vector3.Zero, 7);
        // Each new icon lies one panel depth above the one before, so that icons don't share a
        // depth.
        Assert.Equal((930, 931), (icon.GetComponent<Panel>()!.Depth, later.GetComponent<Panel>()!.Depth));
        Assert.Equal("+120", icon.GetComponentInChildren<Label>()!.Text);
        // The icon starts at a Z of 5 in the call but is laid flat at 0.
        Assert.Equal(0, icon.Object.Position.Z);

        var away = Away();
        Host.RunFor(0.5);
        Assert.True(Away() < away && told.Count == 0);
        Host.RunFor(0.6);
        // The counter is told only on arrival, with the amount of each icon and in the order of
        // their start.
        Assert.Equal(["Money 120", "Money 7"], told);
        Assert.True(icon.IsDestroyed);

        float Away() => Vector3.Distance(icon.Object.Position, purse.Position);
    }

    [Theory]
    [InlineData("[ff0000]", "[ff0000]+30[-]")]
    [InlineData("", "+30")]
    public void AmountsMayHaveAColour(string code, string text) =>
        Assert.Equal(text, Launcher.CreateHomingBusinessPointIcon(Vector3.Zero, 30, code).GetComponentInChildren<Label>()!.Text);

    [Fact]
    public void IconsPopAndFallWhereSomethingWasWon()
    {
        var finished = 0;
        var fall = Launcher.CreateFallMoneyIcon(new Vector3(0.5f, 0, 0), -5, () => finished++);
        Assert.Equal("-5", fall.GetComponentInChildren<Label>()!.Text);
        var begin = fall.Object.LocalPosition;
        // World units become 320 local units each, so 0.5 gives 160.
        Assert.Equal(160, begin.X, 2f);
        // The two shifts together lower the icon by 60 units, so the second adds to the first.
        fall.ShiftBaseToStart();
        fall.ShiftBaseToStart();
        Assert.Equal(begin.Y - 60, fall.Object.LocalPosition.Y, 1f);
        Host.RunFor(2);
        // A falling icon reports an amount of 0, not -5: the counter is only asked to show itself
        // anew. Single also fails if it was told twice.
        Assert.Equal((1, "Money 0"), (finished, told.Single()));
        Assert.True(fall.IsDestroyed);

        var seen = 0f;
        // The callback returns whether to go on. It says no at the first progress of 0.5 or more,
        // and since seen stays below 0.6 after 1.5 seconds, it isn't called any further.
        var pop = Launcher.CreatePopTextIcon(Vector3.Zero, "人気", 0, progress => (seen = progress) < 0.5f);
        Assert.Equal("+0", pop.GetComponentsInChildren<Label>()[^1].Text);
        Host.RunFor(1.5);
        Assert.InRange(seen, 0.5f, 0.6f);
    }

    /// <summary>Seed that falls is heard on the earth. Where nothing else sounds the thing itself does.</summary>
    [Fact]
    public void AThingThatIsUsedUpLeavesTheSoundToWhatIsDoneWithIt()
    {
        var (sounds, table) = (SoundManager.Instance, new SEDB());
        table.ResetAudioClip([new("sow", 1, 8000, new short[8000]), new("se_common_item_receip", 1, 8000, new short[8000])]);
        sounds.AddSEDB(table);
        var icon = Launcher.CreateFallMoneyIcon(Vector3.Zero, -1);
        // Lets the first fall pass, so that its own sound doesn't mix with the one played next.
        Host.Step();
        sounds.PlaySound("sow", 1, 1.3f, 0);
        // In the first fall "sow" has just been played, and its pitch of 1.3 is left alone. In the
        // second nothing else sounds, so the icon plays its own sound at pitch 1.
        Assert.Equal(1.3f, PitchAfterFall());
        Assert.Equal(1, PitchAfterFall());

        float PitchAfterFall()
        {
            icon.Initialize(IconEffect.Mode.Product, Vector3.Zero, -1);
            Host.Step();
            return sounds.Object.Find("mAudio")!.GetComponent<AudioSource>()!.Pitch;
        }
    }
}
