using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Makes, finds and takes away the families' people on the field. Their errands wait here for doors to close, so that they go on
/// while an avatar is out of sight.
/// </summary>
public partial class AvatarControlManager : ControlManagerBase
{
    [Authored("An avatar on the field.")]
    private Prefab avatarFieldPrefab = null!;

    private readonly List<AvatarControl> controllers = [];
    private readonly List<AvatarControl> butlerControllers = [];
    private readonly List<AvatarControl> otherControllers = [];

    /// <summary>Butlers without an avatar to stand in for count downwards from here, below all ids of avatars.</summary>
    private int lastButlerId;

    /// <summary>The player's own people.</summary>
    public List<AvatarControl> Controllers => controllers;

    /// <summary>The avatar on the field, ready for something new. Throws when it is at work.</summary>
    public AvatarControl GenerateControl(AvatarModel model)
    {
        var control = GetFree(model);
        control.Object.Name = GetDefaultName(control);
        return control;
    }

    /// <summary>The head of the family comes out of the house, to its place before it.</summary>
    public AvatarControl? GenerateFamilyHead()
    {
        if (AvatarManager.Instance.FamilyHead is not { } head)
        {
            return null;
        }

        var control = GetFree(head);
        control.Object.Name = "FamilyHead";
        control.GoToTarget(new Vector3(AvatarManager.Instance.WaitPointForHead, 0), 0);
        return control;
    }

    /// <summary>The player's avatar enters another town, with the family's name over it.</summary>
    public AvatarControl GenerateGuest(AvatarModel model)
    {
        var control = GenerateControl(model);
        control.Position = AvatarManager.Instance.EnterPointForGuest;
        control.SetDirection(isFront: false, isLeft: true);
        control.GoToTarget(new Vector3(AvatarManager.Instance.WaitPointForGuest, 0), 0);
        var plate = UIManager.Instance.GenerateUI<AvatarNamePlate>();
        plate.Initialize(control.Object, namePlateOffset, UserDecorator.FamilyName(Game.User));
        plate.Open(false);
        return control;
    }

    /// <summary>An avatar that cheers in a parade: with a flag at home, with flowers as a guest.</summary>
    public AvatarControl GenerateParadeParticipant(AvatarModel model, bool isForeign)
    {
        var control = GenerateControl(model);
        control.OverrideAnimation(ParadeMemberModel.AnimationSetOf(isForeign));
        return control;
    }

    /// <summary>A butler who does an avatar's work: under that avatar's id, or under one of the butlers' own.</summary>
    public AvatarModel GenerateHandoffButlerModel(AvatarModel? model)
    {
        var butler = DummyAvatarModelFactory.Butler();
        butler.id = model?.id ?? --lastButlerId;
        return butler;
    }

    /// <summary>The one figure of the avatar, made when there is none.</summary>
    public AvatarControl GetOrCreate(AvatarModel model)
    {
        var isOwn = model.userId == Game.User.Id;
        var known = model.IsButler ? butlerControllers.Find(control => control.ModelData == model)
            : (isOwn ? null : FindOtherByID(model.id)) ?? FindByID(model.id);
        if (known is not null)
        {
            return known;
        }

        var control = CreateControl(model);
        (model.IsButler ? butlerControllers : isOwn ? controllers : otherControllers).Add(control);
        FarmRoot.Instance.Put(control);
        return control;
    }

    /// <summary>The avatar has grown, or looks otherwise now.</summary>
    public void ReloadAvatar(AvatarModel model, bool withEffect)
    {
        if (FindByID(model.id) is { } control)
        {
            control.Reload(model, withEffect);
            control.Object.Name = GetDefaultName(control);
        }
    }

    public AvatarControl? FindByID(int? avatarID) => Find(controllers, avatarID) ?? FindOtherByID(avatarID);

    public AvatarControl? FindOtherByID(int? avatarID) => Find(otherControllers, avatarID);

    /// <summary>The butler who does the avatar's work.</summary>
    public AvatarControl? FindByHandoffID(int? avatarID) => Find(butlerControllers, avatarID);

    /// <summary>The avatar leaves what it is at, and the field. Nothing happens for none.</summary>
    public void DestroyControl(AvatarControl? control)
    {
        if (!control.IsAlive())
        {
            return;
        }

        // An avatar may look after several fields.
        for (TileObject? left = null; control.TileObject is { } place && place != left; left = place)
        {
            place.UnlinkAvatar(control, immediate: false);
        }

        Remove(control);
        control.Object.Destroy();
    }

    public void DestroyAllControls()
    {
        DestroyControls(controllers);
        DestroyControls(butlerControllers);
        DestroyControls(otherControllers);
        ForgetCouples();
    }

    /// <summary>The avatar leaves the family, and a butler finishes its work. With <paramref name="handoffId"/> the butler is found by its id.</summary>
    public void Handoff(AvatarModel model, bool handoffId)
    {
        if (FindByID(model.id) is not { } control)
        {
            return;
        }

        control.Initialize(GenerateHandoffButlerModel(handoffId ? model : null));
        Remove(control);
        butlerControllers.Add(control);
    }

    /// <summary>Pushes those out who stand where something was just put.</summary>
    public void NoticeTileObjectPut(TileObject? tileObj)
    {
        if (tileObj is null)
        {
            return;
        }

        foreach (var control in controllers)
        {
            if (control.IsPiledUp(tileObj))
            {
                control.PushOutFromTileObject(tileObj);
            }
        }
    }

    /// <summary>Sends those on to the new object who are on the way to the former one.</summary>
    public void NoticeTileObjectRebuilt(TileObject before, TileObject after)
    {
        foreach (var control in (AvatarControl[])[.. controllers, .. butlerControllers, .. otherControllers])
        {
            control.FollowRebuilt(before, after);
        }
    }

    /// <summary>The town is rearranged: those who have nothing to do go, so that they don't stand in the way.</summary>
    public Promise<Unit> SwitchLayoutEdit()
    {
        foreach (var control in (AvatarControl[])[.. controllers, .. butlerControllers, .. otherControllers])
        {
            if (IsFreeAvatar(control))
            {
                DestroyControl(control);
            }
        }

        HideCouples();
        return Promises.Resolved(Unit.Default);
    }

    /// <summary>Those at work have stayed there.</summary>
    public Promise<Unit> SwitchUserData(UserModel user) => Promises.Resolved(Unit.Default);

    private static AvatarControl? Find(List<AvatarControl> list, int? avatarID)
    {
        if (avatarID is null)
        {
            return null;
        }

        foreach (var control in list)
        {
            if (control.Id == avatarID)
            {
                return control;
            }
        }

        return null;
    }

    /// <summary>
    /// An avatar that only plays, or strolls about as a visitor, leaves that for something new. One that hadn't come out of the house yet loses
    /// its figure with that, and gets a new one.
    /// </summary>
    private AvatarControl GetFree(AvatarModel model)
    {
        var control = GetOrCreate(model);
        CleaningTileObject(control);
        CleaningVisitedNeighbor(control);
        return GetOrCreate(model);
    }

    private static void CleaningVisitedNeighbor(AvatarControl control)
    {
        if (control.Object.GetComponent<VisitedAvatar>() is { } visit)
        {
            AvatarManager.VisitedAvatars.Detach(visit, removeModel: true);
            AvatarManager.VisitedAvatars.RecalculateNeighborCoordinates();
        }
    }

    private static void CleaningTileObject(AvatarControl control)
    {
        if (control.TileObject is not { } place)
        {
            return;
        }

        if (!control.ModelData.IsEnjoying)
        {
            throw new InvalidOperationException("[Error]PutToTarget: 作業中のアバターを移動させようとした - " + place.GetType().Name);
        }

        place.UnlinkAvatar(control, immediate: false);
    }

    private static bool IsFreeAvatar(AvatarControl control) =>
        control.ModelData.userId != IngameController.Instance?.User.Id || !control.ModelData.IsBusy;

    private static string GetDefaultName(AvatarControl control)
    {
        var model = control.ModelData;
        return (model.userId == Game.User.Id ? "Home" : "Neighbor") + (model.IsBaby ? "Baby" : model.IsChild ? "Child" : "")
            + (model.IsMale ? "Male" : "Female") + model.id?.ToString("D3");
    }

    private AvatarControl CreateControl(AvatarModel model)
    {
        var control = avatarFieldPrefab.gameObject!.Copy(Object).GetComponent<AvatarControl>()!;
        control.Initialize(model);
        return control;
    }

    private void Remove(AvatarControl control)
    {
        controllers.Remove(control);
        butlerControllers.Remove(control);
        otherControllers.Remove(control);
    }

    private void DestroyControls(List<AvatarControl> list)
    {
        foreach (var control in list.ToArray())
        {
            DestroyControl(control);
        }

        list.Clear();
    }
}
