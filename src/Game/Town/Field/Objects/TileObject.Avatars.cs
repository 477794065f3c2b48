using System.Numerics;

namespace Marrowby;

// The people who work or rest at an object, and how they come to it.
public partial class TileObject
{
    /// <summary>Several who come to one place start so many seconds one after the other.</summary>
    public const float defaultAvatarDelaySeconds = 2;

    private readonly List<AvatarControl> avatarControls = [];

    /// <summary>In the order in which they came.</summary>
    public List<AvatarControl> AvatarControls => avatarControls;

    public AvatarControl? BelongMainAvatar => avatarControls.Count > 0 ? avatarControls[0] : null;

    /// <summary>The tile on which the avatar enters.</summary>
    public virtual GridUV GetEntranceTile(AvatarControl? control) =>
        Object.GetComponent<AreaEntrance>() is { LocalTiles.Length: > 0 } entrance ? GetGridPoint() + GetLocalUV(entrance.LocalTiles[0]) : GetGridPoint();

    /// <summary>The avatar's way into the object, from the object's place; none when it just stands there.</summary>
    public virtual Path2D? GetEntranceLocalPath(AvatarControl control) =>
        Object.GetComponent<AreaEntrance>() is { LocalPathes: { Count: > 0 } paths } ? new Path2D(paths[0]) : null;

    public virtual void RestoreSlots()
    {
    }

    public virtual void RestoreWorking()
    {
    }

    public virtual void RestoreResting()
    {
    }

    /// <summary>Where an avatar stands that was here before the town was loaded.</summary>
    public virtual RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control)
    {
        if (GetEntranceLocalPath(control) is { Count: > 1 } path)
        {
            return new RestoreAvatarParameter(Object.ToWorld(path[0]), 1);
        }

        var tile = Tiles.UVToWorld(GetEntranceTile(control));
        return new RestoreAvatarParameter(new Vector2(tile.X, tile.Y), 1);
    }

    /// <summary>
    /// Makes the avatar belong to this object. A newcomer walks here after the delay, or stands here at once if the town is
    /// being restored; one that belongs here already stays where it is.
    /// </summary>
    public virtual AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (avatar is null)
        {
            return null;
        }

        var control = AppearAvatarControl(avatar, overrideAnime, restore, delaySeconds);
        control.TileObject = this;
        return control;
    }

    /// <summary>Lets an avatar go back to where it came from. Nothing happens to one that doesn't belong here.</summary>
    public virtual void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        if (!avatarControls.Contains(control))
        {
            return;
        }

        control.TileObject = null;
        control.ResetAnimator();
        control.CleaningTransform();
        LeaveAvatar(control, immediate, delaySeconds);
        avatarControls.Remove(control);
    }

    public virtual void PutToTarget(AvatarControl control) => control.PutToTarget(this);

    public virtual void GoToTarget(AvatarControl control, float delaySeconds) => control.GoToTarget(this, delaySeconds);

    /// <summary>An avatar that works here was tapped. False when that means nothing to the place.</summary>
    public virtual bool OnAvatarTap(bool isHome) => false;

    /// <summary>After a load, or when the town changes between work and rest: shows who belongs here now.</summary>
    public void Restore(bool resting)
    {
        if (!resting)
        {
            RestoreSlots();
            RestoreWorking();
            return;
        }

        foreach (var control in avatarControls.ToArray())
        {
            UnlinkAvatar(control, immediate: true);
            AvatarManager.Avatars.DestroyControl(control);
        }

        RestoreSlots();
        RestoreResting();
    }

    protected AvatarControl AppearAvatarControl(AvatarModel avatar, string? overrideAnime, bool restore, float delaySeconds)
    {
        var control = GetOrCreateAvatarControl(avatar, out var create);
        control.CleaningTransform();
        if (!string.IsNullOrEmpty(overrideAnime))
        {
            control.OverrideAnimation(overrideAnime);
        }

        if (!create)
        {
            return control;
        }

        if (restore)
        {
            PutToTarget(control);
        }
        else
        {
            GoToTarget(control, delaySeconds);
        }

        return control;
    }

    protected AvatarControl GetOrCreateAvatarControl(AvatarModel avatar, out bool create)
    {
        create = false;
        foreach (var known in avatarControls)
        {
            if (avatar.id is not null && known.Id == avatar.id)
            {
                return known;
            }
        }

        create = true;
        var control = AvatarManager.Avatars.GenerateControl(avatar);
        avatarControls.Add(control);
        return control;
    }

    protected void LeaveAvatar(AvatarControl control, bool immediate, float delaySeconds)
    {
        if (avatarControls.Contains(control))
        {
            control.ReturnToStartPoint(this, immediate, delaySeconds);
        }
    }

    /// <summary>How an avatar looks that was here before.</summary>
    public sealed class RestoreAvatarParameter(Vector2 position, Vector2 scale, float alpha)
    {
        /// <summary>As small as those who have gone in at a door, and what glitters about them with them.</summary>
        private static readonly Vector2 insideScale = new(0.01f);

        public RestoreAvatarParameter(Vector2 position, float alpha)
            : this(position, Vector2.One, alpha)
        {
        }

        public Vector2 Position { get; } = position;

        public Vector2 Scale { get; } = scale;

        public float Alpha { get; } = alpha;

        /// <summary>Out of sight.</summary>
        public static RestoreAvatarParameter Inside(Vector2 position) => new(position, insideScale, 0);
    }
}
