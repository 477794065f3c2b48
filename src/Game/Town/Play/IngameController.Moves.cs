using System.Collections;
using Model;

namespace Marrowby;

// Ways out of the town.
public partial class IngameController
{
    /// <summary>Counts as a deed, whichever window has led there.</summary>
    /// <param name="avatar">The member of the family who goes.</param>
    /// <param name="toUserId">The owner of the other town.</param>
    public void VisitFriend(AvatarModel avatar, int toUserId)
    {
        Achieve(MstAchievement.Categories.VisitNeighbor, 1);
        PanelMission?.UpdatePanelMission(PanelMissionCategory.VisitOtherFarm);
        Visit(avatar, toUserId, SceneContext.Type.Friend);
    }

    /// <summary>Only has a look, which is no deed.</summary>
    /// <inheritdoc cref="VisitFriend"/>
    public void VisitStranger(AvatarModel avatar, int toUserId) => Visit(avatar, toUserId, SceneContext.Type.Guest);

    public void BackToHome()
    {
        SceneContext.isUserChanged = true;
        SceneContext.Reset();
        MoveIngame();
    }

    public void MoveDNAReference() => MoveScene("DNAReference");

    public void MoveDNAManipulate() => MoveScene("DNAManipulate");

    protected override void OnMoveScene()
    {
        sceneState.Change(SceneState.State.Loading);
        pollingController.StopPolling();
        RemainingTimeExecuter.StopExecuter();
    }

    protected override IEnumerator BeforeSceneMove()
    {
        if (Loaded)
        {
            UnregisterStateEvent();
            FacilityManager.Instance.BeforeSceneMove();
        }

        // What the player has just done would be lost with the scene.
        while (SlotRequestQueue.RequestCount > 0)
        {
            yield return null;
        }
    }

    private void Visit(AvatarModel avatar, int toUserId, SceneContext.Type type)
    {
        SceneContext.isUserChanged = true;
        (SceneContext.userId, SceneContext.visitingAvatar, SceneContext.type) = (toUserId, avatar, type);
        MoveIngame();
    }
}
