using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A bench, a swing, a stage: family members come to play there, each at a place of its own, until they are needed elsewhere.
/// </summary>
public class ActionDecorationFacility : DecorationFacility
{
    private AreaEntrance? entrance;
    private List<SceneObject>? avatarPositions;

    /// <summary>Who holds which place.</summary>
    private int?[]? playingAvatarIDs;

    private DynamicAvatarAnimation? avatarAnimation;
    private bool restored;

    /// <summary>There is a free place.</summary>
    public bool IsPlayable => entrance is not null && AvatarControls.Count < entrance.LocalTiles.Length;

    /// <summary>Those who play move with the decoration.</summary>
    public bool IsAnimationWithAvatar => avatarPositions is not null;

    /// <summary>How they play.</summary>
    public DynamicAvatarAnimation? AvatarAnimation => avatarAnimation;

    public override bool IsStandBy() => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.ActionDecoration;

    /// <summary>It answers taps, as houses do.</summary>
    protected override bool HidesWhatIsBehind => IsUpright;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome && avatarAnimation is not null && IsPlayable)
        {
            AssignFreeAvatar();
        }
    }

    /// <summary>Those who have nothing to do and don't play elsewhere.</summary>
    public AvatarCollection SelectFreeAvatars() => AvatarManager.Instance.Workers.FindAll(static avatar => !avatar.IsEnjoying && avatar.IsAvailable);

    /// <summary>Sends an idle family member to play here, if there is one.</summary>
    public void AssignFreeAvatar()
    {
        if (Choose(SelectFreeAvatars()) is { } avatar)
        {
            LinkAvatar(avatar, restore: false);
        }
    }

    /// <summary>When the town loads, idle family members fill all places at once, but never the head of the family.</summary>
    public override void RestoreWorking()
    {
        base.RestoreWorking();
        if (!IsPlayable || restored)
        {
            return;
        }

        for (var i = 0; i < playingAvatarIDs!.Length; i++)
        {
            if (Choose(SelectFreeAvatars().FindAll(static avatar => !avatar.IsHead)) is { } avatar)
            {
                SetPlayingAvatar(LinkAvatar(avatar, restore: true)!);
            }
        }

        restored = true;
    }

    /// <summary>Gives the avatar the first free place. The decoration decides its movements; playing costs no strength.</summary>
    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (avatar is null)
        {
            return null;
        }

        if (playingAvatarIDs is not null && Array.IndexOf(playingAvatarIDs, null) is >= 0 and var free)
        {
            playingAvatarIDs[free] = avatar.id;
        }

        var control = AppearAvatarControl(avatar, null, restore, delaySeconds);
        control.TileObject = this;
        control.Assign(needHandoff: false);
        avatar.Assign(AvatarModel.AssignType.Deco, needWorkload: false);
        if (avatarAnimation is not null)
        {
            control.OverrideAnimation(avatarAnimation);
        }

        return control;
    }

    /// <summary>The avatar has reached its place: the decoration moves, and the avatar with it.</summary>
    public void SetPlayingAvatar(AvatarControl avatar)
    {
        StartWorkingAnimation();
        if (avatarPositions is not null)
        {
            Util.Reparent(avatarPositions[Math.Clamp(PlaceOf(avatar), 0, avatarPositions.Count - 1)], avatar.Object);
        }
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        if (!AvatarControls.Contains(control))
        {
            return;
        }

        // The avatar walks off from the ground, not from the swing.
        FarmRoot.Instance.Put(control);
        LeaveAvatar(control, immediate, 0);
        AvatarControls.Remove(control);
        if (PlaceOf(control) is >= 0 and var place)
        {
            playingAvatarIDs![place] = null;
        }

        control.Unassign();
        control.ModelData.Unassign();
        control.CleaningTransform();
        control.ResetAnimator();
        control.TileObject = null;
        if (AvatarControls.Count == 0)
        {
            EndWorkingAnimation();
        }
    }

    public override GridUV GetEntranceTile(AvatarControl? control) => entrance is null
        ? GetGridPoint()
        : GetGridPoint() + GetLocalUV(entrance.LocalTiles[Math.Clamp(control is null ? 0 : PlaceOf(control), 0, entrance.LocalTiles.Length - 1)]);

    /// <summary>Where the avatar plays, and where it looks.</summary>
    public VertexProperty GetVertexProperty(AvatarControl avatar) => GetVertexProperty(Math.Max(0, PlaceOf(avatar)));

    protected override void OnCreated()
    {
        base.OnCreated();
        entrance = Object.GetComponent<AreaEntrance>();
        var property = Object.GetComponent<DecoFacilityProperty>()!;
        avatarPositions = property.avatarPositions.Count > 0 ? property.avatarPositions : null;
        playingAvatarIDs = entrance is null ? null : new int?[entrance.LocalTiles.Length];
        if (AvatarAnimationDB.Find(property.avatarAnimation) is { } found)
        {
            avatarAnimation = new DynamicAvatarAnimation(found.Name);
        }
        else
        {
            Debug.LogError("[Action Deco] avatar animation not found : " + Object.Name);
        }
    }

    private int PlaceOf(AvatarControl avatar) => playingAvatarIDs is null ? -1 : Array.IndexOf(playingAvatarIDs, avatar.Id);

    private static AvatarModel? Choose(AvatarCollection avatars) => avatars.Count > 0 ? avatars[Dice.Range(0, avatars.Count)] : null;
}
