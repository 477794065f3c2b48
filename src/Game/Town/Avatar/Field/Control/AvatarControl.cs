using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// An avatar of a family on the field. Two levels decide what it does: the command is the errand that it is on, the action is
/// what its body does for that. Each frame runs the command, then the action, then moves, turns and plays the figure.
/// </summary>
public partial class AvatarControl : FieldAvatarBase
{
    /// <summary>Walking, in units a second.</summary>
    public const float DefaultUniformSpeed = 90;

    /// <summary>The slow pace of a guest who stands in for the butler.</summary>
    public const float CollaborationUniformSpeed = 45;

    /// <summary>What moves less in a frame doesn't turn.</summary>
    private const float DirectionThreshold = 0.1f;

    private readonly ActionStateBase?[] actStateTable = new ActionStateBase?[(int)ActionStatus.StatusCount];
    private readonly ComStateBase?[] comStateTable = new ComStateBase?[(int)ComStatus.StatusCount];

    private AvatarAnimationControl animControl = null!;
    private Move2DBase standing = null!;
    private Move2DBase walking = null!;
    private ComControl comControl = null!;
    private MoveControl moveControl = null!;

    private ActionStatus actStatus = ActionStatus.Wait;
    private ActionStatus prevActStatus = ActionStatus.Wait;
    private ComStatus comStatus = ComStatus.Invalid;
    private bool isMoving;

    /// <summary>The avatar is in the house, and comes out of its door when it is needed.</summary>
    private bool isEnterHouse;

    /// <summary>The walking speed as a share of the usual one; the feet step as fast.</summary>
    private float pace = 1;

    private AvatarSettings? avatarSettings;
    private AssignProperty? assignProperty;
    private Action<AvatarControl>? onArrivedToHome;
    private Action<AvatarControl>? onArrivedTarget;

    /// <summary>Takes the place of what a tap does otherwise.</summary>
    public Action<bool, AvatarControl>? extraTapTrigger;

    /// <summary>The facility at which the avatar works, rests or learns.</summary>
    public TileObject? TileObject { get; set; }

    public FacilityBase? Facility => TileObject as FacilityBase;

    public ActionStatus ActStatus => actStatus;

    public ComStatus ComStatus => comStatus;

    /// <summary>The movement that shows the avatar's work.</summary>
    public string AnimationName => ActState.AnimRequest.name;

    /// <summary>The movements that replace the usual ones now.</summary>
    public string? OverrideAnimationName { get; private set; }

    /// <summary>The last ones that did.</summary>
    public string? LastOverrideAnimationName { get; private set; }

    /// <summary>A butler finishes the avatar's work when it leaves the family.</summary>
    public bool NeedHandoff => assignProperty is { needHandoff: true };

    private ActionStateBase ActState => actStateTable[(int)actStatus]!;

    private ComStateBase? ComState => comStateTable[(int)comStatus];

    private Move2DBase MoveState => isMoving ? walking : standing;

    public override void Initialize(AvatarModel model)
    {
        base.Initialize(model);
        isMoving = ActState.IsMoveAction;
        isEnterHouse = SceneContext.IsHome && model.userId == Game.User.Id;
        avatarSettings?.ReloadFieldSettings(model);
    }

    /// <summary>Shows a guest who stands in for the butler.</summary>
    public void InitializeCollaborationButler(DummyAvatarModel guest)
    {
        Initialize(guest);
        walking = new Move2DUniformLinear(Object, CollaborationUniformSpeed, Move2DBase.Mode.World);
        pace = CollaborationUniformSpeed / DefaultUniformSpeed;
    }

    /// <summary>Has a task now. With <paramref name="needHandoff"/> a butler takes it over when the avatar leaves the family.</summary>
    public void Assign(bool needHandoff)
    {
        assignProperty ??= new AssignProperty();
        assignProperty.needHandoff = needHandoff;
    }

    public void Unassign() => assignProperty = null;

    /// <summary>Whether the avatar goes where the player taps. In another town the player's guest always does.</summary>
    public bool CanMoveFreely() => !SceneContext.IsHome
        || (!ModelData.IsBusy && !ModelData.IsEnjoying && comStatus != ComStatus.LeaveFacility && TileObject?.HoldsAvatars != true);

    /// <summary>In other towns every avatar that can be seen has a page to show; at home only some have something to say.</summary>
    private bool HasAnswer => Alpha > 0 && (!SceneContext.IsHome || extraTapTrigger is not null || Object.GetComponent<VisitedAvatar>() is not null);

    /// <summary>
    /// A tap on an avatar that has nothing to say means what stands behind. Otherwise a worker would hide the field, and an explorer who
    /// can't be seen inside a mountain would be a dead spot on it. What hides those who cheer at a parade is sheer.
    /// </summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) =>
        HasAnswer && (comStatus == ComStatus.ParadeCheer || !IsOutOfSight(hitObjs)) ? base.RaycastPriority(hitObjs) : PriorityOfRank(2);

    /// <summary>
    /// An avatar that stands, walks or works passes the tap on to its facility. One who has an answer gives it in any mood: a child in the
    /// nursery beams and sulks, and a tutor beams with it. In other towns a tap opens the avatar's page; at home the pages of the family are in
    /// its house, and words tell so.
    /// </summary>
    public override void OnTap(bool isHome)
    {
        var isAnswered = false;
        if (IsActionGroup(ActionGroup.CanTap) || (extraTapTrigger is not null && IsActionGroup(ActionGroup.Unique)))
        {
            if (extraTapTrigger is { } trigger)
            {
                trigger(isHome, this);
                return;
            }

            isAnswered = TileObject?.OnAvatarTap(isHome) == true;
        }

        if (Alpha <= 0 || Object.GetComponent<INurseryChild>() is not null)
        {
            return;
        }

        if (!isHome)
        {
            ShowPage();
        }
        else if (!isAnswered && Game.User.Avatars.ExistsAvatar(ModelData))
        {
            NoticeFieldMessage(string.Format(Localization.Get("FamilyMember.SeeHouse"), ModelData.name));
        }
    }

    /// <summary>Only in other towns. A player who isn't let in there learns nothing about the family.</summary>
    private void ShowPage()
    {
        if (Game.User.Avatars.ExistsAvatar(ModelData))
        {
            AvatarWindow.Present(view => view.InitializeForNeighbor(ModelData));
        }
        else if (!SceneContext.IsWatcher && IngameController.Instance?.User is NeighborUserModel neighbor)
        {
            AvatarWindow.Present(view => view.InitializeForNeighbor(neighbor, SceneContext.visitingAvatar, [ModelData], 0));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        animControl = Object.NeedComponent<AvatarAnimationControl>();
        avatarSettings = Object.GetComponent<AvatarSettings>();
        standing = new Move2DStop(Object);
        walking = new Move2DUniformLinear(Object, DefaultUniformSpeed, Move2DBase.Mode.World);
        comControl = new ComControl(this);
        moveControl = new MoveControl(this);
        CreateActionStates();
        CreateCommandStates();
    }

    protected override void OnUpdate()
    {
        comControl.timer += FrameClock.Delta;
        ComUpdate();
        ActionUpdate();
        var mover = MoveState;
        mover.BeforeUpdate();
        mover.Update();
        if (!mover.IsArrivedTarget)
        {
            MoveDirectionUpdate(mover.Velocity);
        }

        DirectionUpdate(force: actStatus != prevActStatus);
        ActState.StateUpdate();
        prevActStatus = actStatus;
    }

    protected override void ChangeOfUpDown(bool force)
    {
        base.ChangeOfUpDown(force);
        var request = ActState.AnimRequest;
        animControl.ChangeAnimation(isMoving ? request with { speed = request.speed * pace } : request);
    }

    protected override void ReloadSettingsReady() => avatarSettings?.ReloadFieldSettings(ModelData);

    private void MoveDirectionUpdate(Vector2 velocity) => dirStatus.Set(
        MathF.Abs(velocity.Y) > DirectionThreshold ? velocity.Y < 0 : IsFront,
        MathF.Abs(velocity.X) > DirectionThreshold ? velocity.X < 0 : IsLeft);

    /// <summary>There while the avatar has a task.</summary>
    private sealed class AssignProperty
    {
        public bool needHandoff;
    }
}
