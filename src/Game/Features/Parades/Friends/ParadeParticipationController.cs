using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Those who are in a friend's parade wait on the road out of town. When it is over they come home, and their reward lies at the
/// stage.
/// </summary>
/// <param name="participation">Whose members it looks after.</param>
/// <param name="findSpot">Tells a free place along the road, counted from its end.</param>
/// <param name="onRewardReceived">Called when the reward was fetched.</param>
public class ParadeParticipationController(ParadeParticipationModel participation, Func<int> findSpot, Action<ParadeParticipationController> onRewardReceived)
{
    /// <summary>Seconds between two who set out.</summary>
    private const float leaveInterval = 0.7f;

    /// <summary>Seconds between two who come home.</summary>
    private const float returnInterval = 1;

    private readonly ParadeCrowd crowd = new();
    private readonly Dictionary<AvatarControl, int> spots = [];
    private FacilityProduct? rewardIcon;
    private bool finished;
    private bool cleared;

    public ParadeParticipationModel Participation => participation;

    /// <summary>The places along the road that its members take.</summary>
    public IEnumerable<int> Spots => crowd.Controls.Select(control => spots[control]);

    public bool WaitingForReceiveReward => rewardIcon.IsAlive();

    /// <param name="immediate">New members are there at once.</param>
    public void Update(bool immediate)
    {
        if (finished)
        {
            return;
        }

        finished = participation.IsOver;
        var leaving = new List<AvatarControl>();
        crowd.Follow(finished ? [] : participation.Members, (_, avatar) => AssignAvatar(avatar, immediate), (member, control) =>
        {
            if (SendHome(member, control, leaving.Count * returnInterval))
            {
                leaving.Add(control);
            }
        });

        // Members who were all called back early bring nothing.
        if (!finished || participation.Members.Count == 0)
        {
            return;
        }

        if (leaving.Count == 0)
        {
            InstantiateReward();
        }
        else
        {
            leaving[^1].Object.AddComponent<FriendParadeReturner>().onPut = InstantiateReward;
        }
    }

    /// <summary>The icon stays when the server refuses.</summary>
    public void CollectReward()
    {
        if (!ParadeManager.CheckVisible())
        {
            return;
        }

        participation.ReceiveRewards().WithLock(UIManager.LockType.Normal).Conflict(ParadeManager.ShowConflict).AddTo(rewardIcon!).Done(result =>
        {
            UIManager.Instance.PresentUI<ParadeFriendResultWindow>().Initialize(result);
            rewardIcon!.Object.Destroy();
            onRewardReceived(this);
        });
    }

    /// <summary>Takes the members and the reward off the field.</summary>
    public void Clear()
    {
        (finished, cleared) = (true, true);
        crowd.Dismiss(static (_, control) => AvatarManager.Avatars.DestroyControl(control));
        rewardIcon.Alive()?.Object.Destroy();
    }

    /// <summary>False for those who have no home here.</summary>
    private static bool SendHome(ParadeMemberModel member, AvatarControl control, float delay)
    {
        if (member.IsOb || member.IsButler)
        {
            AvatarManager.Avatars.DestroyControl(control);
            return false;
        }

        control.ReturnToStartPoint(null, immediate: false, delay);
        return true;
    }

    private AvatarControl AssignAvatar(AvatarModel avatar, bool immediate)
    {
        var control = AvatarManager.Avatars.GenerateParadeParticipant(avatar, isForeign: true);
        control.Assign(true);
        spots[control] = findSpot();
        var spot = FarmRoot.FixedObjects.SchoolRoad + FarmRoot.Territory.Tiles.AxisV * (spots[control] * 30);
        if (immediate || avatar.retired || avatar.userId != Game.User.Id)
        {
            control.PutToTarget(spot);
        }
        else
        {
            control.GoToTarget(spot, crowd.Controls.Count * leaveInterval);
        }

        return control;
    }

    private void InstantiateReward()
    {
        if (cleared || !FarmRoot.Exist || FarmRoot.FixedObjects.Parade.FootStool is not { } stool)
        {
            return;
        }

        rewardIcon = FacilityProduct.InstantiateTo(stool.ParticipationRewardIconPos.GetEmptyProductionPoint(), stool)!;
        rewardIcon.InitializeWithPath("Icons/Item/Reward_00", _ => CollectReward());
    }
}
