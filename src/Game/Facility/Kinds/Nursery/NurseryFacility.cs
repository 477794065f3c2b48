/*
 * Keeps the children who play here in two lists: students holds the records, AvatarControls the
 * figures on the screen. A tap leads through OpenAvatarMenu to a window, and each child chosen
 * there gets a request of its own; when it is answered, PlayNursery adds the record and links the
 * figure. RestoreWorking makes figures from the records, and OnReturnHome takes a record away and
 * lets its figure go. SwitchFacility hands the records to the house that takes over.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Where the family's children play before it, until their time is over.</summary>
public class NurseryFacility : RankUpFacilityBase
{
    /// <summary>
    /// Null until the records are first needed. Then it is a copy of the controller's list, so
    /// adding and removing here does not change that one.
    /// </summary>
    private List<NurseryFacilityStudentModel>? known;
    private AvatarSelectWindow? avatarSelectWindow;

    /// <summary>Everybody who plays here now.</summary>
    public IReadOnlyList<NurseryFacilityStudentModel> Students => students;

    /// <summary>
    /// Counts the figures, not the records.
    /// </summary>
    public bool IsFull => AvatarControls.Count >= Model.Capacity;

    private List<NurseryFacilityStudentModel> students => known ??= [.. IngameController.Instance!.NurseryStudents];

    /// <summary>Play is never dull.</summary>
    public override bool HasStyleOfMannerism() => false;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.Nursery;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (IsFull)
        {
            NoticeFieldMessage(Localization.Get("NurseryFacility.Notice.CapacityFull"));
        }
        else
        {
            OpenAvatarMenu();
        }
    }

    /// <summary>A child comes to play; that is no work, and nobody has to stand in for it.</summary>
    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (avatar is null)
        {
            return null;
        }

        // A child who is already here keeps its figure; restore, animation and delay are then
        // ignored.
        if (AvatarControls.Find(control => control.Id == avatar.id) is { } here)
        {
            return here;
        }

        var control = AppearAvatarControl(avatar, overrideAnime, restore, delaySeconds);
        control.TileObject = this;
        control.Assign(needHandoff: false);
        avatar.Assign(AvatarModel.AssignType.Work, needWorkload: false);
        return control;
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        // The child is told before the base lets the figure go; a figure without a NurseryChild is
        // simply let go.
        control.Object.GetComponent<NurseryChild>()?.Leave();
        base.UnlinkAvatar(control, immediate, delaySeconds);
    }

    /// <summary>Somewhere in the yard, away from the others.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control)
    {
        // A house without a yard to walk in falls back on the usual place.
        if (Object.GetComponent<FreeWalkArea>() is not { } area)
        {
            return base.GetRestoreAvatarParameter(control);
        }

        // The child itself is left out, or it would be kept away from its own place.
        var others = AvatarControls.FindAll(other => other != control).ConvertAll(static other => other.Position);
        return new RestoreAvatarParameter(Object.ToWorld(area.GetRandomTargetPos(others, Object)), 1);
    }

    /// <summary>Brings back those whose time isn't over.</summary>
    public override void RestoreWorking()
    {
        foreach (var student in students)
        {
            // Such a record stays in the list; only the figure is not brought back. A child whose
            // time ends exactly now still counts as playing.
            if (student.facilityId is null || student.returnAt < GameTime.Now)
            {
                continue;
            }

            var people = AvatarManager.Instance;
            if ((people.FindModelByIDFromUnworkable(student.avatarId) ?? people.FindModelByID(student.avatarId)) is { } avatar)
            {
                // LinkAvatar gives null only for a missing avatar, and that is ruled out here.
                ApplyNurseryChild(LinkAvatar(avatar, restore: true)!, student);
            }
            else
            {
                Debug.LogWarning("avatar not found.");
            }
        }
    }

    /// <summary>The children move into the new house as they are.</summary>
    public override void SwitchFacility(RankUpFacilityBase before)
    {
        if (before is not NurseryFacility nursery)
        {
            return;
        }

        // This is the same list, not a copy. Unlinking the figures below does not touch it, so no
        // record is lost.
        known = nursery.students;
        // Goes through a copy, because unlinking may change AvatarControls on the way.
        foreach (var control in nursery.AvatarControls.ToArray())
        {
            nursery.UnlinkAvatar(control, immediate: true);
        }
    }

    private void OpenAvatarMenu()
    {
        var children = AvatarManager.Instance.Collection.FindAll(IsAvailableAvatar);
        // Checked before the window is built, so that it never opens empty.
        if (children.Count == 0)
        {
            NoticeFieldMessage(Localization.Get("NurseryFacility.Notice.NotExistAtMyHouse"));
            return;
        }

        if (avatarSelectWindow.IsAlive())
        {
            return;
        }

        // The eldest first, but before them one whose gift the player looks after.
        var sorted = children.OrderByDescending(static child => Game.User.GiftedAction.IsGiftedAvatar(child)).ThenByDescending(static child => child.Age).ToList();
        avatarSelectWindow = UIManager.Instance.PresentUI<AvatarSelectWindow>(window =>
        {
            // The last number is the places left: with room for five and two children here, it is
            // three.
            window.ReceiveSettings(MstData!.Name, AvatarSelectWindow.DisplayNumType.None, sorted, MstData, Model.Capacity - AvatarControls.Count);
            window.SetMaxAvatar(Model.Capacity);
            window.onDecide = OnAvatarSelectDialogDecide;
        });
    }

    /// <summary>
    /// Besides being a born, available child, the avatar needs a personality other than 0.
    /// </summary>
    private static bool IsAvailableAvatar(AvatarModel avatar) => avatar is { IsBorn: true, IsAdult: false, IsAvailable: true } && avatar.ability.Personality != 0;

    /// <summary>They set off one after the other.</summary>
    private void OnAvatarSelectDialogDecide(List<AvatarModel> chosen)
    {
        for (var i = 0; i < chosen.Count; i++)
        {
            // The first has no delay and the fourth has three. Each delay is used only when that
            // child's own request has been answered.
            PlayNursery(chosen[i], i * defaultAvatarDelaySeconds);
        }
    }

    private void PlayNursery(AvatarModel avatar, float delaySeconds) => NurseryFacilityStudentModel.Play(avatar).WithLock().AddTo(this).Done(student =>
    {
        // Neither list changes before the server has agreed.
        students.Add(student);
        ApplyNurseryChild(LinkAvatar(avatar, restore: false, null, delaySeconds)!, student);
    });

    /// <summary>
    /// The child is given OnReturnHome, and through it the end of its play reaches this house.
    /// </summary>
    private void ApplyNurseryChild(AvatarControl control, NurseryFacilityStudentModel student) =>
        control.Object.NeedComponent<NurseryChild>().Initialize(control, student, OnReturnHome);

    private void OnReturnHome(NurseryChild child)
    {
        // The record goes first, so that neither RestoreWorking nor SwitchFacility can bring the
        // child back. The figure is not removed at once but leaves in the usual way.
        students.Remove(child.Model);
        UnlinkAvatar(child.Control, immediate: false);
    }
}
