/*
 * Puts two kinds of people at the quay, the crew who board the ship and the repairers who mend it,
 * and takes them away again. UpdateCrewAssign and RepairAssign compare the ship's model with
 * currentAvatars and hand the difference to Summon and Dismiss, which go through AssignAvatar and
 * UnassignAvatar to LinkAvatar and UnlinkAvatar. The dictionary holds each shown avatar's role.
 * Once linked, a control's role is read from its override animation name, and that decides its
 * commands, paths and placing.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// The crew, who go on board and vanish there, and those who mend the ship from the quay.
public partial class TradeShipHarbor : IShipHarbor, IWorkplace
{
    /// <summary>
    /// The name also marks the role: IsWorker compares a control's OverrideAnimationName with it,
    /// so a control linked under another name is handled as a sailor.
    /// </summary>
    private const string overrideRepairAnimeName = "Construct";
    private const string overrideVoyageAnimeName = "Voyage";

    /// <summary>Whom it shows, in the order in which they came; true for sailors.</summary>
    private readonly OrderedDictionary<AvatarModel, bool> currentAvatars = [];

    public override bool HoldsAvatars => true;

    public void InitializeAvatars()
    {
        UpdateCrewAssign(true);
        RepairAssign(true);
    }

    /// <summary>Those who come and those who go each set out a second apart.</summary>
    public void UpdateCrewAssign(bool immediate)
    {
        // A place whose id matches nobody in user.Avatars yields no sailor.
        var crew = user.Avatars.FindAll(avatar => tradeShip.AvatarContainers.Exists(place => place.AvatarId == avatar.id));
        Dismiss(Shown(sailors: true).Where(sailor => !crew.ExistsAvatar(sailor)));
        Summon(crew, voyage: true, immediate);
    }

    /// <summary>Servants work for those who have left the family meanwhile.</summary>
    public void RepairAssign(bool immediate)
    {
        var workers = tradeShip.Repair.RepairAvatars;
        if (workers.Count == 0)
        {
            RepairUnassign();
            return;
        }

        // Goes by number, not by identity, since a worker without an Avatar is shown by a
        // generated model. With two repairers shown and three in the list, Skip(2) leaves the
        // third. This relies on newcomers standing at the end of the list.
        var newcomers = workers.Skip(Shown(sailors: false).Count());
        Summon([.. newcomers.Select(static worker => worker.Avatar ?? AvatarManager.Avatars.GenerateHandoffButlerModel(null))], voyage: false, immediate);
    }

    /// <summary>The last to come is the first to go.</summary>
    public void RepairUnassign() => Dismiss(Shown(sailors: false).Reverse());

    public void AssignAvatar(AvatarModel avatar, bool voyage, bool restore, float delay)
    {
        // Must come before LinkAvatar, which looks the role up here; without an entry it would
        // read false and treat a sailor as a repairer.
        currentAvatars[avatar] = voyage;
        LinkAvatar(avatar, restore, voyage ? overrideVoyageAnimeName : overrideRepairAnimeName, delay);
    }

    public void UnassignAvatar(AvatarModel avatar, float delay)
    {
        currentAvatars.Remove(avatar);
        if (AvatarControls.Find(control => control.IsAlive() && control.Id == avatar.id) is { } linked)
        {
            UnlinkAvatar(linked, false, delay);
        }

        AvatarControls.RemoveAll(static control => !control.IsAlive());
    }

    public bool IsRepairingAvatar(AvatarModel avatar) => AvatarControls.Exists(control => control.Id == avatar.id && IsWorker(control));

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds) is not { } control)
        {
            return null;
        }

        var voyage = currentAvatars.GetValueOrDefault(avatar!);
        avatar!.Assign(voyage ? AvatarModel.AssignType.TradeVoyage : AvatarModel.AssignType.Work, needWorkload: false);
        control.Assign(needHandoff: !voyage);
        if (!voyage)
        {
            // Goes through the whole list, sailors included, so those linked earlier are told too
            // when a repairer joins.
            AvatarControls.ForEach(static other => other.AssignedConstruction());
        }

        return control;
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        // While the layout has an edit target, people are taken away without an entry in their
        // work history.
        if (IngameController.Layout?.EditTarget is null)
        {
            control.ModelData.RegisterWorkHistory(null);
        }

        control.Unassign();
        control.ModelData.Unassign();
        base.UnlinkAvatar(control, immediate, delaySeconds);
    }

    public override ComStatus GetArrivalCommand(AvatarControl control) => IsWorker(control) ? ComStatus.Construct : ComStatus.EnterVoyage;

    /// <summary>
    /// Reads LastOverrideAnimationName, where IsWorker reads the current one; any name but the
    /// voyage one gives LeaveFacility.
    /// </summary>
    public override ComStatus GetDepartureCommand(AvatarControl control) =>
        control.LastOverrideAnimationName == overrideVoyageAnimeName ? ComStatus.LeaveVoyage : ComStatus.LeaveFacility;

    /// <summary>Those who mend the ship leave along the quay: the shed stands on the straight way.</summary>
    public override Path2D GetEntranceLocalPath(AvatarControl control)
    {
        var quay = new Path2D();
        for (var i = 0; i < GetVertexPropertyCount(); i++)
        {
            quay.Add(GetVertexProperty(i).vertex);
        }

        // The way starts from the quay vertex nearest to the avatar and ends at the centre of the
        // entrance tile. PointOf turns both places into this object's local space, in which the
        // vertices are given.
        var path = quay.SubPath(quay.FindNearestIndex(PointOf(control.Object.Position)));
        path.Add(PointOf(FarmRoot.Territory.Tiles.TileCenter(GetEntranceTile(control))));
        return path;

        Vector2 PointOf(Vector3 place)
        {
            var local = Object.ToLocal(place);
            return new Vector2(local.X, local.Y);
        }
    }

    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control) =>
        IsWorker(control) ? base.GetRestoreAvatarParameter(control) : RestoreAvatarParameter.Inside(Object.ToWorld(GetLeaveShipLocalPath()![0]));

    public override void PutToTarget(AvatarControl control)
    {
        if (IsWorker(control))
        {
            control.PutToTarget(this);
        }
        else
        {
            control.ForceEnterToTradeShip(this);
        }
    }

    /// <summary>
    /// Takes the first path of the AreaEntrance; null if there is no such component or it has no
    /// path. Restoring a sailor needs its first point, so there the path must exist.
    /// </summary>
    public Path2D? GetLeaveShipLocalPath() => GetComponent<AreaEntrance>() is { LocalPathes: [var path, ..] } ? new Path2D(path) : null;

    public int GetVertexPropertyCount() => GetComponent<PathWithDirection>()!.Count;

    public VertexProperty GetVertexProperty(int index) => GetComponent<PathWithDirection>()!.GetProperty(index);

    private static bool IsWorker(AvatarControl control) => control.OverrideAnimationName == overrideRepairAnimeName;

    private IEnumerable<AvatarModel> Shown(bool sailors) => currentAvatars.Where(shown => shown.Value == sailors).Select(static shown => shown.Key);

    private void Summon(List<AvatarModel> avatars, bool voyage, bool immediate)
    {
        // The index is the delay in seconds: three newcomers set out after 0, 1 and 2. Anyone
        // already in currentAvatars is passed over in either role, so a repeated call adds nobody
        // twice.
        foreach (var (delay, avatar) in avatars.FindAll(avatar => !currentAvatars.ContainsKey(avatar)).Index())
        {
            AssignAvatar(avatar, voyage, immediate, delay);
        }
    }

    private void Dismiss(IEnumerable<AvatarModel> avatars)
    {
        // ToList is needed because Shown reads currentAvatars lazily while UnassignAvatar removes
        // from it; without the copy the enumeration would throw.
        foreach (var (delay, avatar) in avatars.ToList().Index())
        {
            UnassignAvatar(avatar, delay);
        }
    }
}
