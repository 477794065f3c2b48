using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// The town's people who belong to no family. Butler, maid and teachers go about like the family, and there is one of each;
/// others only do what their scenes tell them.
/// </summary>
public class NpcAvatarControlManager : ControlManagerBase
{
    [Authored("A character that goes about like the family.")]
    private Prefab avatarFieldPrefab = null!;

    [Authored("A character that does what a scene tells.")]
    private Prefab fieldGenericPrefab = null!;

    private readonly Dictionary<DummyType, AvatarControl> npcs = [];
    private readonly List<NpcAvatarControl> controllers = [];

    /// <summary>How a teacher moves.</summary>
    public static string GetTeacherAnimationName(DummyType npc) => npc switch
    {
        DummyType.PhysicalTeacher or DummyType.CharmTeacher or DummyType.BrainTeacher => $"{npc}",
        _ => $"{DummyType.AlmightyTeacher}",
    };

    /// <summary>Shows a guest in a screen. None, and the place stays empty, for one who has no figure.</summary>
    public static WidgetAvatarBase? CallWidgetCollaborationButler(EvtCollaboration.Category category, UIAvatarView place)
    {
        if (DummyAvatarModelFactory.CollaborationButler(category) is not { } guest)
        {
            return null;
        }

        place.Load(guest);
        place.AnimationRequest = AnimationRequest.Avatar.Idle("Wave");
        return place.Control;
    }

    // ---- Those who only do what a scene tells

    /// <summary>Throws for a character without movements of its own.</summary>
    public NpcAvatarControl GenerateControl(DummyAvatarModel avatar)
    {
        var animations = GetAnimations(avatar);
        var control = fieldGenericPrefab.gameObject!.Copy(Object).GetComponent<NpcAvatarControl>()!;
        control.Initialize(avatar, animations);
        control.Object.Name = $"{avatar.type}";
        controllers.Add(control);
        FarmRoot.Instance.Put(control);
        return control;
    }

    public void DestroyControl(NpcAvatarControl? control)
    {
        if (control.IsAlive())
        {
            controllers.Remove(control);
            control.Object.Destroy();
        }
    }

    /// <summary>Anybody, moving as the family does, for as long as a scene lasts.</summary>
    public AvatarControl GenerateActor(AvatarModel avatar)
    {
        var control = Create(avatar);
        FarmRoot.Instance.Put(control);
        return control;
    }

    public void DestroyActor(FieldAvatarBase actor)
    {
        if (actor is NpcAvatarControl scripted)
        {
            DestroyControl(scripted);
        }
        else
        {
            actor.Alive()?.Object.Destroy();
        }
    }

    public void DestroyAllControls()
    {
        foreach (var control in controllers.ToArray())
        {
            DestroyControl(control);
        }
    }

    // ---- Butler, maid and teachers

    public AvatarControl? Find(DummyType npc) => npcs.GetValueOrDefault(npc).Alive();

    /// <summary>Sends a character to a facility, to which it then belongs. It comes from a point, or in at the entrance of the town.</summary>
    public AvatarControl CallAvatar(DummyType npc, FacilityBase target, bool immediate, Vector3? startAt = null)
    {
        var control = Call(npc, startAt, immediate, called => called.PutToTarget(target), called => called.GoToTarget(target, 0));
        control.TileObject = target;
        return control;
    }

    /// <summary>Sends a character to a point.</summary>
    public AvatarControl CallAvatar(DummyType npc, Vector3 target, bool immediate, Vector3? startAt = null) =>
        Call(npc, startAt, immediate, called => called.PutToTarget(target), called => called.GoToTarget(target, 0));

    /// <summary>Gives a character a command.</summary>
    public AvatarControl CallAvatar(DummyType npc, ComStatus comStatus, Vector3? startAt = null, FacilityBase? linkFacility = null)
    {
        var control = FindOrGenerate(npc, startAt);
        control.SetComStatus(comStatus);
        control.TileObject = linkFacility ?? control.TileObject;
        control.SetArrivedTarget(null);
        return control;
    }

    /// <summary>A guest takes the butler's place on the field. None for one who has no figure.</summary>
    public AvatarControl? CallCollaborationButler(EvtCollaboration.Category category)
    {
        if (DummyAvatarModelFactory.CollaborationButler(category) is not { } guest)
        {
            return null;
        }

        DestroyAvatarControl(DummyType.Butler);
        var control = avatarFieldPrefab.gameObject!.Copy(Object).GetComponent<AvatarControl>()!;
        control.InitializeCollaborationButler(guest);
        control.Object.Name = $"{category}";
        FarmRoot.Instance.Put(control);
        return npcs[DummyType.Butler] = control;
    }

    /// <summary>Sends a character to a point where it leaves the field. Nothing happens when it isn't there.</summary>
    public void ReturnAvatar(DummyType npc, Vector3 returnAt, Action<AvatarControl>? onReturned = null) =>
        Return(npc, control => control.GoToTarget(returnAt, 0), onReturned);

    /// <summary>Sends a character off by a command that ends with an arrival.</summary>
    public void ReturnAvatar(DummyType npc, ComStatus comStatus, Action<AvatarControl>? onReturned = null) =>
        Return(npc, control => control.SetComStatus(comStatus), onReturned);

    public void DestroyAvatarControl(DummyType npc)
    {
        if (npcs.Remove(npc, out var control))
        {
            AvatarManager.Avatars.DestroyControl(control);
        }
    }

    /// <summary>A character that only stands there. The caller removes it.</summary>
    public AvatarControl GenerateMockup(DummyType npc)
    {
        var control = Create(npc);
        control.Object.Name = "Mockup" + npc;
        control.SetColliderActive(false);
        control.onReady = () => control.Enabled = false;
        return control;
    }

    /// <summary>The town is rearranged: those who have nothing to do go.</summary>
    public Promise<Unit> SwitchLayoutEdit()
    {
        foreach (var npc in (DummyType[])[.. npcs.Keys])
        {
            if (IsFreeNpc(npc))
            {
                DestroyAvatarControl(npc);
            }
        }

        return Promises.Resolved(Unit.Default);
    }

    /// <summary>Forgets all characters: another town is shown.</summary>
    public void Clear()
    {
        foreach (var npc in (DummyType[])[.. npcs.Keys])
        {
            DestroyAvatarControl(npc);
        }
    }

    private static AvatarAnimation GetAnimations(DummyAvatarModel avatar) =>
        AvatarAnimationDB.Find($"{avatar.type}") ?? throw new ArgumentException("Can't Get NpcAvatarAnimations: " + avatar.name);

    /// <summary>The maid stays with the children, and so does a teacher.</summary>
    private bool IsFreeNpc(DummyType npc) => npc != DummyType.Maid && (!DummyAvatarModel.IsNpcTutor(npc) || Find(npc)?.TileObject is null);

    private AvatarControl Call(DummyType npc, Vector3? startAt, bool immediate, Action<AvatarControl> put, Action<AvatarControl> send)
    {
        var control = FindOrGenerate(npc, startAt);
        (immediate ? put : send)(control);
        control.SetArrivedTarget(null);
        return control;
    }

    private void Return(DummyType npc, Action<AvatarControl> send, Action<AvatarControl>? onReturned)
    {
        if (Find(npc) is not { } control)
        {
            return;
        }

        send(control);
        control.TileObject = null;
        control.SetArrivedTarget(arrived =>
        {
            onReturned?.Invoke(arrived);
            DestroyAvatarControl(npc);
        });
    }

    private AvatarControl FindOrGenerate(DummyType npc, Vector3? startAt)
    {
        if (Find(npc) is { } known)
        {
            return known;
        }

        var control = Create(npc);
        control.Object.Name = $"{npc}";
        FarmRoot.Instance.Put(control);
        var start = startAt ?? FarmRoot.FixedObjects.FarmEntrance;
        control.Position = new Vector2(start.X, start.Y);
        if (DummyAvatarModel.IsNpcTutor(npc))
        {
            control.OverrideAnimation(GetTeacherAnimationName(npc));
            control.Object.AddComponent<TeacherControl>();
        }

        return npcs[npc] = control;
    }

    private AvatarControl Create(DummyType npc) => Create(DummyAvatarModelFactory.Create(npc, 1)!);

    private AvatarControl Create(AvatarModel avatar)
    {
        var control = avatarFieldPrefab.gameObject!.Copy(Object).GetComponent<AvatarControl>()!;
        control.Initialize(avatar);
        return control;
    }
}
