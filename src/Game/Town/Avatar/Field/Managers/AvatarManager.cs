using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// The people of the town on the screen. Each is in one of three lists: those who can work, those who are too young, and
/// those who aren't born yet.
/// </summary>
public partial class AvatarManager : SingletonBehaviour<AvatarManager>
{
    private const string initializeInterval = "AvatarManager/InitializeRoutine";

    [Authored("Where the head of the family waits for the player.")]
    private Vector2 waitPointForHead;

    [Authored("Where a guest comes into the town.")]
    private Vector2 enterPointForGuest;

    [Authored("Where the guest waits for the player.")]
    private Vector2 waitPointForGuest;

    [Authored("The face of a newborn child, for the banner that tells of it.")]
    private Prefab birthJoy = null!;

    private readonly AvatarCollection workCollection = [];
    private readonly AvatarCollection unworkCollection = [];
    private readonly AvatarCollection unbornCollection = [];

    private AvatarControlManager avatarControlManager = null!;
    private VisitedAvatarManager visitedAvatarManager = null!;
    private NpcAvatarControlManager npcControlManager = null!;

    /// <summary>Those who walk on the field.</summary>
    public static AvatarControlManager Avatars => Instance.avatarControlManager;

    /// <summary>Neighbours and shoppers in the player's town.</summary>
    public static VisitedAvatarManager VisitedAvatars => Instance.visitedAvatarManager;

    /// <summary>Butler, maid, teachers, and those who act in scenes.</summary>
    public static NpcAvatarControlManager NpcAvatars => Instance.npcControlManager;

    /// <summary>All avatars are in their lists.</summary>
    public bool IsReady { get; private set; }

    public Vector2 WaitPointForHead => waitPointForHead;

    public Vector2 EnterPointForGuest => enterPointForGuest;

    public Vector2 WaitPointForGuest => waitPointForGuest;

    public AvatarCollection Workers => workCollection;

    /// <summary>Born, but too young to work.</summary>
    public AvatarCollection Unworkers => unworkCollection;

    public AvatarCollection Unborns => unbornCollection;

    /// <summary>All who are born, in a list of its own.</summary>
    public AvatarCollection Collection => [.. workCollection, .. unworkCollection];

    public AvatarModel? FamilyHead => workCollection.FamilyHead;

    /// <summary>The pieces of work that the strongest of the family can have in hand. Throws when no avatar can work.</summary>
    public int MaxFamilyWorkload => workCollection.Max(static avatar => avatar.MaxWorkload());

    public bool IsPossibleMarriage => workCollection.Exists(static avatar => avatar.CanMarry);

    /// <summary>Another town is shown: forgets all avatars and takes in its people. They come to the field when they are needed.</summary>
    public void Initialize(AvatarCollection collection)
    {
        IntervalLogger.Instance.Begin(initializeInterval);
        IsReady = false;
        ClearAvatars();
        AtlasManager.Instance.Reserve(collection);
        AtlasManager.Instance.Refresh();
        foreach (var model in collection)
        {
            RegistrateAvatar(model);
        }

        IsReady = true;
        IntervalLogger.Instance.End(initializeInterval);
    }

    public void ClearAvatars()
    {
        workCollection.Clear();
        unworkCollection.Clear();
        unbornCollection.Clear();
        avatarControlManager.DestroyAllControls();
        visitedAvatarManager.Clear();
        npcControlManager.Clear();
    }

    /// <summary>Puts an avatar into the list that suits its age, and takes it out of the others. The player hears of a birth that is due.</summary>
    public void RegistrateAvatar(AvatarModel model)
    {
        workCollection.Remove(model);
        unworkCollection.Remove(model);
        unbornCollection.Remove(model);
        var list = !model.IsBorn ? unbornCollection : model.CanBeginWork ? workCollection : unworkCollection;
        list.Add(model);
        if (list == unbornCollection && SceneContext.IsHome && model.origin != AvatarModel.Origin.Gifted)
        {
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.Birth, Localization.Get("Birth.Notification"), (int)(model.birthday - GameTime.Now).TotalSeconds, model.id!.Value);
        }
    }

    /// <summary>A new avatar belongs to the player's family.</summary>
    public void RegisterNewAvatar(AvatarModel model)
    {
        RegistrateAvatar(model);
        Game.User.Avatars.Add(model);
    }

    /// <summary>The avatar has grown, or looks otherwise now.</summary>
    public void RebuildAvatar(AvatarModel? model, bool withEffect)
    {
        if (model is null or { IsNew: true })
        {
            return;
        }

        RegistrateAvatar(model);
        avatarControlManager.ReloadAvatar(model, withEffect);
    }

    /// <summary>A worker.</summary>
    public AvatarModel? FindModelByID(int avatarID) => workCollection.FindByID(avatarID);

    /// <summary>Finds an avatar that is too young to work.</summary>
    public AvatarModel? FindModelByIDFromUnworkable(int avatarID) => unworkCollection.FindByID(avatarID);

    /// <summary>There is no room for another worker.</summary>
    public bool IsCapacityOver => workCollection.Count >= (IngameController.Instance?.User ?? Game.User).HouseCapacityWithBonus;

    /// <summary>The child that gets other looks. Set before the town is left for that scene.</summary>
    public static int? DNAManipulateAvatarId { get; set; }

    /// <summary>A butler would have to finish what the avatar is at.</summary>
    public bool NeedHandoff(AvatarModel avatar) => avatarControlManager.FindByID(avatar.id) is { NeedHandoff: true };

    /// <summary>The town is rearranged: idle avatars stand aside.</summary>
    public Promise<Unit> SwitchLayoutEdit() => visitedAvatarManager.SwitchLayoutEdit()
        .Then(_ => avatarControlManager.SwitchLayoutEdit())
        .Then(_ => npcControlManager.SwitchLayoutEdit());

    /// <summary>The town is shown again, as the player's data says it is.</summary>
    public Promise<Unit> SwitchUserData(UserModel user)
    {
        CheckSkillUpAvatars();
        return visitedAvatarManager.SwitchUserData(user).Then(_ => avatarControlManager.SwitchUserData(user));
    }

    protected override void SingleAwake()
    {
        avatarControlManager = Object.GetComponentInChildren<AvatarControlManager>(includeInactive: true)!;
        visitedAvatarManager = Object.GetComponentInChildren<VisitedAvatarManager>(includeInactive: true)!;
        npcControlManager = Object.GetComponentInChildren<NpcAvatarControlManager>(includeInactive: true)!;
        AvatarModelPool.FindInTown = static id => Exist ? Instance.Collection.FindByID(id) : null;
    }
}
