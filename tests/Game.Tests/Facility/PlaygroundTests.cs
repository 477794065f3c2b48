/*
 * Follows a decoration through its states: full with two players, one short when a guest is linked
 * to a mill, and full again after a tap.
 */
namespace Marrowby.Tests;

/// <summary>People who have nothing to do play on what adorns the town.</summary>
public sealed class PlaygroundTests : TownFacilityTest
{
    [Fact]
    public void IdlePeoplePlayUntilWorkCalls()
    {
        ChangeTown(static town =>
        {
            foreach (var facility in town["facilities"]!.AsArray())
            {
                foreach (var slot in facility!["slots"]!.AsArray())
                {
                    // Marks all slots as completed before the town is entered, so that unfinished
                    // production keeps nobody from playing.
                    slot!["completed"] = true;
                }
            }
        });
        EnterTown();
        Host.RunFor(2);
        var bench = Facilities.FindAll<ActionDecorationFacility>().MaxBy(static one => one.AvatarControls.Count)!;
        Assert.Equal((2, false), (bench.AvatarControls.Count, bench.IsPlayable));
        var guest = bench.AvatarControls[0];
        Assert.Equal((true, true, ActionStatus.Working), (guest.ModelData.IsEnjoying, guest.ModelData.IsAvailable, guest.ActStatus));

        var mill = Facilities.FindAll<ManufacturerFacility>()[0];
        // Work takes the guest off the bench, so the count falls from 2 to 1 and the bench becomes
        // playable again.
        mill.LinkAvatar(guest.ModelData, restore: false);
        Assert.Equal((1, true, true), (bench.AvatarControls.Count, bench.IsPlayable, guest.ModelData.IsBusy));
        bench.OnTap(isHome: true);
        Assert.Equal(2, bench.AvatarControls.Count);
        // The place must go to somebody else, as the guest is busy now.
        Assert.DoesNotContain(bench.AvatarControls, other => other.ModelData == guest.ModelData);
        Assert.Empty(Complaints);
    }
}
