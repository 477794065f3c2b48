/*
 * Asks the server which tasks are done, then makes a row for each task that is possible, done or
 * not. The loading icon stays until the answer comes, since a row needs its state from the start.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>All small tasks outside the game.</summary>
public class SocialMissionWindow : WindowUI
{
    [Authored("Holds the tasks.")]
    private Grid grid = null!;

    [Authored]
    private Prefab socialMissionScrollItem = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        var icon = LoadingIcon.InstantiateTo(loadingIconPos);
        Api.SocialMissionsApi.CompletedMission().AddTo(this).Done(answer =>
        {
            icon.Destroy();
            foreach (var mission in Game.Mst.SocialMissions.FindAll(static mission => mission.IsPossible))
            {
                socialMissionScrollItem.InstantiateTo<SocialMissionScrollItem>(grid.Object).Initialize(mission, answer.completedSocialMissions.Contains(mission.Id));
            }

            // The rows are laid out once, after the last is added.
            grid.Reposition();
        });
    }
}
