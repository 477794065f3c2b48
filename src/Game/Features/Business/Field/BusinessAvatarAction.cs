using System.Collections;
using System.Numerics;

namespace Marrowby;

/// <summary>
/// Sends people across the town into the train, and lets them out again. Windows call <see cref="ExecuteAssign"/> and
/// <see cref="ExecuteUnassign"/> when the player fills a request; <see cref="RestoreFromStation"/> seats the riders after a load;
/// <see cref="UnlinkAvatars"/> and <see cref="LinkAvatars"/> take their figures away while the town is rearranged.
/// </summary>
public class BusinessAvatarAction
{
    private const string withSuitcase = "GoTrain";

    /// <summary>The corners of a figure, from its feet.</summary>
    private static readonly Vector2[] figure = [new(-40, 0), new(40, 0), new(-40, 120), new(40, 120)];

    /// <summary>All who ride, also while the town is rearranged and they have no figure.</summary>
    private readonly List<AvatarModel> avatars = [];

    /// <summary>The riders' figures on the field.</summary>
    private readonly List<AvatarControl> controls = [];

    public List<AvatarControl> Controls => controls;

    /// <summary>The avatar who rides for the player on a request: the worker on an own one, the helper on another player's.</summary>
    public static AvatarModel? RiderOf(IBusinessRequestModel request) =>
        (request.IsOthers ? request.AssignedAssistAvatar : request.AssignedAvatar) is { id: not null } rider ? rider : null;

    /// <summary>The riders of a train that waits or is away sit in it at once. Those of a train that is back stay in the town.</summary>
    public void RestoreFromStation(IEnumerable<IBusinessRequestModel> requests)
    {
        if (!(IngameController.Business!.Model.TrainModel.CompleteAt <= GameTime.Now))
        {
            AssignAvatars([.. requests.Select(RiderOf).OfType<AvatarModel>().Select(InTown)], restore: true);
        }
    }

    public void AssignAvatars(List<AvatarModel> avatars, bool restore) => avatars.ForEach(avatar => AssignAvatar(avatar, restore));

    public void AssignAvatar(AvatarModel avatar, bool restore)
    {
        if (!avatars.Contains(avatar))
        {
            avatars.Add(avatar);
        }

        LinkAvatar(avatar, restore);
    }

    /// <summary>The candidate takes another rider's place on a request; null when the place was free.</summary>
    public void ExecuteAssign(AvatarModel candidate, AvatarModel? before)
    {
        ExecuteUnassign(before);
        AssignAvatar(InTown(candidate), restore: false);
    }

    public void ExecuteUnassign(AvatarModel? avatar)
    {
        if (avatar?.id is { } id)
        {
            UnassignAvatar(id, 0);
        }
    }

    public void LinkAvatar(AvatarModel avatar, bool restore)
    {
        var control = GenerateAvatarControl(avatar, restore);
        if (!controls.Contains(control))
        {
            controls.Add(control);
        }

        if (restore)
        {
            control.SetComStatus(ComStatus.EnterTrain);
        }
        else
        {
            control.SetArrivedTarget(GoAboard);
        }

        control.Assign(needHandoff: true);
        avatar.Assign(AvatarModel.AssignType.Work, needWorkload: false);
        control.OverrideAnimation(withSuitcase);
        UpdateAvatarLabel();
    }

    public AvatarControl GenerateAvatarControl(AvatarModel avatar, bool restore)
    {
        var train = FarmRoot.FixedObjects.Find<Train>()!;
        var control = AvatarManager.Avatars.GenerateControl(avatar);
        if (restore)
        {
            control.PutToTarget(train.WaitPos);
        }
        else if (IsAtTheStation(control))
        {
            // No street leads from there to the entrance.
            SendFrom(control, train.EntrancePos);
        }
        else
        {
            control.GoToTarget(train.EntrancePos, 0);
        }

        return control;
    }

    /// <summary>
    /// The train is due. Riders who are still far away skip the streets that the player doesn't see, and come into the picture one
    /// behind the other.
    /// </summary>
    public void HurryRiders()
    {
        if (FacilityManager.Instance.MyHouse is not { } house)
        {
            return;
        }

        var entrance = FarmRoot.FixedObjects.Find<Train>()!.EntrancePos;
        var late = controls.FindAll(static control => !control.IsDestroyed && !IsAtTheStation(control) && !IsSeenAt(control.Position));
        var street = TerritoryPath.SearchPath(house.GetEntranceTile(null), FarmRoot.Territory.Tiles.WorldToUV(entrance));
        foreach (var (control, place) in late.Zip(street.AsEnumerable().Reverse().Where(static place => !IsSeenAt(place))))
        {
            if (!control.IsReady || DistanceTo(control.Position) > DistanceTo(place))
            {
                SendFrom(control, new Vector3(place, 0));
                control.SetArrivedTarget(GoAboard);
            }
        }

        float DistanceTo(Vector2 place) => Vector2.Distance(place, entrance.AsVector2());
    }

    public void UnassignAvatar(int avatarId, float delaySeconds)
    {
        if (UnlinkAvatar(avatarId, immediate: false, delaySeconds) is not null)
        {
            avatars.RemoveAll(avatar => avatar.id == avatarId);
        }
    }

    /// <summary>
    /// Lets those out of the waiting train who ride on none of its requests any more: the server drops another player's request
    /// when its work is done.
    /// </summary>
    public void ReleaseIdleRiders(IEnumerable<IBusinessRequestModel> requests)
    {
        var riders = requests.Select(RiderOf).Select(static rider => rider?.id).ToHashSet();
        foreach (var control in controls.FindAll(control => control.Id > 0 && !riders.Contains(control.Id)))
        {
            UnassignAvatar(control.Id!.Value, 0);
        }
    }

    /// <summary>Takes an avatar off the train. Returns null when the avatar isn't on it.</summary>
    public AvatarModel? UnlinkAvatar(int avatarId, bool immediate, float delaySeconds)
    {
        controls.RemoveAll(static control => control.IsDestroyed);
        if (controls.Find(control => (control.Id ?? 0) == avatarId) is not { } control)
        {
            return null;
        }

        var avatar = control.ModelData;
        control.TileObject = null;
        control.SetArrivedTarget(null);
        control.ResetAnimator();
        avatar.Unassign();
        control.Unassign();
        controls.Remove(control);
        if (immediate)
        {
            AvatarManager.Avatars.DestroyControl(control);
        }
        else
        {
            IngameController.Business!.StartRoutine(WaitLeaveTrain(control, delaySeconds));
        }

        UpdateAvatarLabel();
        return avatar;
    }

    /// <summary>The riders get out one after the other.</summary>
    public void UnlinkAllAvatars()
    {
        foreach (var (i, control) in controls.ToArray().Index())
        {
            UnlinkAvatar(control.Id ?? 0, immediate: false, i + 0.5f);
        }

        avatars.Clear();
    }

    public bool IsAvatarArrivedToTrain() => controls.TrueForAll(static control => control.IsDestroyed || control.ComStatus == ComStatus.EnterTrain);

    /// <summary>Takes the riders' figures off the field until <see cref="LinkAvatars"/>. The butler may have taken a rider's place by now.</summary>
    public void UnlinkAvatars()
    {
        avatars.Clear();
        foreach (var control in controls.ToArray())
        {
            if (UnlinkAvatar(control.Id ?? 0, immediate: true, 0) is { } avatar)
            {
                avatars.Add(avatar);
            }
        }
    }

    /// <summary>The butler gets in for a rider who has left the family meanwhile, as a gifted child does whom the knight fetches.</summary>
    public void LinkAvatars()
    {
        if (controls.Count > 0)
        {
            return;
        }

        for (var seat = 0; seat < avatars.Count; seat++)
        {
            avatars[seat] = HasLeft(avatars[seat]) ? AvatarManager.Avatars.GenerateHandoffButlerModel(avatars[seat]) : avatars[seat];
            LinkAvatar(avatars[seat], restore: true);
        }
    }

    /// <summary>Butlers and the retired, who come for crystals, are no members of the family.</summary>
    private static bool HasLeft(AvatarModel avatar) =>
        avatar is { id: { } id, IsButler: false, retired: false } && avatar.userId == Game.User.Id && Game.User.Avatars.FindByID(id) is null;

    /// <summary>Answers of the server bring copies; the town's own model is the one that is known to be busy.</summary>
    private static AvatarModel InTown(AvatarModel avatar) =>
        AvatarManager.Instance.FindModelByID(avatar.id!.Value) ?? (avatar.IsButler ? AvatarManager.Avatars.GenerateHandoffButlerModel(null) : avatar);

    private static bool IsAtTheStation(AvatarControl control) =>
        control.ComStatus is ComStatus.GotoTrain or ComStatus.EnterTrain or ComStatus.LeaveTrain or ComStatus.ReturnTrain;

    private static void GoAboard(AvatarControl arrived) => arrived.SetComStatus(ComStatus.GotoTrain);

    /// <summary>Lets a rider begin the walk to the station at a place in the town.</summary>
    private static void SendFrom(AvatarControl control, Vector3 place)
    {
        control.PutToTarget(place);
        control.Alpha = 1;
        control.CleaningTransform();
        control.GoToTarget(FarmRoot.FixedObjects.Find<Train>()!.EntrancePos, 0);
    }

    /// <summary>Whether any of a figure that stands there is in the picture.</summary>
    private static bool IsSeenAt(Vector2 place) => figure.Any(edge => FieldPoints.IsInSight(new Vector3(place + edge, 0)));

    private static void UpdateAvatarLabel() => IngameController.IngamePanel?.Normal.Status.UpdateAvatarLabel();

    /// <summary>Lets a rider get out. A rider who is getting in does that first; one who hasn't reached the station turns back.</summary>
    private IEnumerator WaitLeaveTrain(AvatarControl control, float delaySeconds)
    {
        while (!control.IsDestroyed && (control.IsActionGroup(ActionGroup.EnterFacility) || !control.IsReady))
        {
            yield return null;
        }

        if (control.IsDestroyed || control.ModelData.IsBusy || controls.Contains(control))
        {
            yield break;
        }

        if (IsAtTheStation(control))
        {
            control.SetDelaySeconds(delaySeconds);
            control.SetComStatus(ComStatus.LeaveTrain);
        }
        else
        {
            control.ReturnToStartPoint(null, immediate: false, 0);
        }
    }
}
