using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Keeps the people at the roadside in step with the members of a parade.</summary>
public class ParadeMembersController(ParadeModel parade)
{
    private readonly ParadeCrowd crowd = new();

    public ParadeModel Parade => parade;

    public int MembersCount => crowd.Controls.Count;

    /// <summary>Where those stand who cheer. Who runs along can't be touched and is soon seen again: no house has to vanish for that.</summary>
    public IEnumerable<Vector2> PlacesOfCheering => crowd.Controls
        .Where(static control => control.ComStatus == ComStatus.ParadeCheer && control.Object.GetComponent<TouchShape>() is { Enabled: true })
        .Select(static control => control.Object.Position.AsVector2());

    public void Update()
    {
        crowd.Follow(parade.Members, AssignAvatar, static (member, control) => UnassignAvatar(member, control, immediate: false));
        PrepareAssignedControls();
    }

    /// <summary>All are gone at once.</summary>
    public void Clear() => crowd.Dismiss(static (member, control) => UnassignAvatar(member, control, immediate: true));

    /// <summary>Starts the members' cheering state. From now on the butler stands in for members who leave the family.</summary>
    public void OnStartParade() => crowd.Controls.ForEach(static control => control.Assign(true));

    public void PrepareCheering(ParadeNobleModel noble) => crowd.Controls.ForEach(control => control.Object.AddComponent<ParadeCheerController>().Initialize(noble));

    public void ResetCheering() => crowd.Controls.ForEach(static control => control.Object.GetComponent<ParadeCheerController>()?.Destroy());

    /// <summary>Those who ran along with the troops run back.</summary>
    public void ResetAvatarPoint() => ForEachPlace(static (control, place) => control.ParadeCheerReset(place));

    public void PrepareAssignedControls() => ForEachPlace(static (control, place) => control.ParadeStatusAssign(place));

    private static void OnAvatarTap(bool isHome, AvatarControl control)
    {
        if (isHome && control.Object.GetComponent<ParadeCheerController>() is null)
        {
            UIManager.Instance.PresentUI<ParadeMenuWindow>().InitializeAsMember();
        }
    }

    private static void UnassignAvatar(ParadeMemberModel member, AvatarControl control, bool immediate)
    {
        control.extraTapTrigger = null;
        control.ParadeStateReturn(!member.IsOfFamily || member.IsButler, immediate);
    }

    private void ForEachPlace(Action<AvatarControl, int> send)
    {
        var controls = crowd.Controls;
        for (var place = 0; place < controls.Count; place++)
        {
            send(controls[place], place);
        }
    }

    /// <summary>Puts a member on the field. In another town the avatar whom the player has come with stays at the player's side.</summary>
    private AvatarControl? AssignAvatar(ParadeMemberModel member, AvatarModel avatar)
    {
        if (SceneContext.visitingAvatar is { } guest && guest.id == avatar.id)
        {
            return null;
        }

        var control = AvatarManager.Avatars.GenerateParadeParticipant(avatar, member.IsForeign);
        control.Assign(parade.IsStarted);
        control.PutToTarget(new Vector3(FarmRoot.ParadeGuide.GetMembersPoint(MembersCount), 0));
        control.ParadeStatusNoisy();
        control.extraTapTrigger = OnAvatarTap;
        return control;
    }
}
