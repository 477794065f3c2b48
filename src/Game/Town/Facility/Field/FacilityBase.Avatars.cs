namespace Marrowby;

// Those who work at the facility.
public partial class FacilityBase : IWorkplace
{
    /// <summary>Work here counts when an avatar gets tired of doing always the same.</summary>
    public virtual bool HasStyleOfMannerism() => true;

    /// <summary>Makes a butler who works in place of an avatar that has left the family.</summary>
    public virtual AvatarModel GetHandoffButler() => AvatarManager.Avatars.GenerateHandoffButlerModel(null);

    public virtual int GetVertexPropertyCount() => Object.GetComponent<PathWithDirection>()?.Count ?? 0;

    public virtual VertexProperty GetVertexProperty(int index)
    {
        var point = Object.GetComponent<PathWithDirection>()!.GetProperty(index);
        return IsFront ? point : point with
        {
            horizon = point.horizon switch
            {
                VertexProperty.Horizon.Left => VertexProperty.Horizon.Right,
                VertexProperty.Horizon.Right => VertexProperty.Horizon.Left,
                var keep => keep,
            }
        };
    }

    /// <summary>
    /// Gives the avatar work here; it comes as <see cref="TileObject.LinkAvatar"/> tells. What it did before the town was loaded
    /// costs it no strength again.
    /// </summary>
    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds) is not { } control)
        {
            return null;
        }

        control.Assign(needHandoff: true);
        avatar!.Assign(AvatarModel.AssignType.Work, needWorkload: !restore);
        return control;
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        if (!AvatarControls.Contains(control))
        {
            return;
        }

        var avatar = control.ModelData;
        control.Unassign();
        avatar.Unassign();
        UpdateAvatarWorkHistory(avatar);
        base.UnlinkAvatar(control, immediate, delaySeconds);
    }

    /// <summary>Lets an avatar come to play or to learn. It isn't work, so no butler stands in when the avatar leaves.</summary>
    protected AvatarControl? LinkLearner(AvatarModel? avatar, bool restore, string? overrideAnime, float delaySeconds)
    {
        var control = base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds);
        control?.Assign(needHandoff: false);
        avatar?.Assign(AvatarModel.AssignType.Work, needWorkload: false);
        return control;
    }

    /// <summary>Notes the work, unless a layout is edited: that doesn't tire an avatar.</summary>
    public virtual void UpdateAvatarWorkHistory(AvatarModel avatar)
    {
        if (IngameController.Layout?.EditTarget is null)
        {
            avatar.RegisterWorkHistory(HasStyleOfMannerism() ? MstData!.Id : null);
        }
    }
}
