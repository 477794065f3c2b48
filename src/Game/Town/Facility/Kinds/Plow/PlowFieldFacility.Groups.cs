using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// One avatar can look after many fields.
public partial class PlowFieldFacility
{
    private static readonly List<PlowFieldGroup> groupList = [];

    /// <summary>Looks after all fields whose worker has left the family.</summary>
    private static AvatarModel? restoreButler;

    /// <summary>Another town is being set up.</summary>
    public static void ClearGroup()
    {
        groupList.Clear();
        endTimes.Forget();
    }

    public static PlowFieldGroup? FindGroup(AvatarControl? control) => groupList.Find(group => group.assignAvatar == control);

    public static PlowFieldGroup? FindGroup(AvatarModel avatar) => avatar.id is { } id ? groupList.Find(group => group.assignAvatar.Id == id) : null;

    /// <summary>The avatar can take a field: it has strength, and does nothing but look after fields.</summary>
    public static bool IsFreeAvatar(AvatarModel? avatar) => avatar is not null && avatar.AvailableWorkload() > 0
        && AvatarManager.Avatars.FindByID(avatar.id)?.Facility is null or PlowFieldFacility;

    public static bool IsPlowFieldAvatar(AvatarControl? control) => control?.Facility is PlowFieldFacility;

    /// <summary>The tiles around a tile at a distance, from the left corner upwards and round.</summary>
    public static List<GridUV> GetClockwiseOrder(GridUV center, int distance)
    {
        if (distance == 0)
        {
            return [center];
        }

        var ring = new List<GridUV>(8 * distance);
        var tile = center - new GridUV(distance, 0);
        foreach (var (way, count) in new[] { (new GridUV(0, 1), 1), (new GridUV(1, 0), 2), (new GridUV(0, -1), 2), (new GridUV(-1, 0), 2), (new GridUV(0, 1), 1) })
        {
            for (var i = 0; i < count * distance; i++, tile += way)
            {
                ring.Add(tile);
            }
        }

        return ring;
    }

    /// <summary>The tiles around a tile at a distance, counterclockwise. Empty for distance 0.</summary>
    public static List<GridUV> GetCounterclockwiseOrder(GridUV center, int distance)
    {
        if (distance == 0)
        {
            return [];
        }

        var ring = GetClockwiseOrder(center, distance);
        ring.Reverse();
        return ring;
    }

    /// <summary>A worker who looks after fields already takes this one, too, which costs strength unless the town is being restored.</summary>
    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        if (avatar is null)
        {
            return null;
        }

        var group = FindGroup(avatar);
        if (group is null)
        {
            if (base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds) is not { } control)
            {
                return null;
            }

            groupList.Add(group = new PlowFieldGroup(control));
        }
        else if (!restore)
        {
            avatar.ConsumeWorkload();
        }

        group.Link(this);
        return group.assignAvatar;
    }

    /// <summary>The worker goes when this was the last field to look after.</summary>
    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        if (!AvatarControls.Contains(control))
        {
            return;
        }

        if (FindGroup(control) is not { } group)
        {
            Debug.LogWarning("this avatar is not assigned to any fields.");
            return;
        }

        group.UnLink(this);
        if (group.IsCompleted())
        {
            base.UnlinkAvatar(control, immediate, delaySeconds);
            groupList.Remove(group);
        }
    }

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.PlowField;

    /// <summary>Always false: a field has no door, so workers stand in the open.</summary>
    public override bool IsInside(AvatarControl control, Vector2 nextPoint) => false;

    public override AvatarModel GetHandoffButler() => restoreButler ??= base.GetHandoffButler();

    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control)
    {
        var top = FarmRoot.Territory.Tiles.TileTop(GetEntranceTile(control));
        return new RestoreAvatarParameter(new Vector2(top.X, top.Y), 1);
    }

    /// <summary>Seeds that the player has open or in hand stay, because the worker can sow them as well on the way home.</summary>
    public override void OnProduceCompleted()
    {
        AnimeNone();
        if (BelongMainAvatar is { } worker)
        {
            UnlinkAvatar(worker, immediate: false);
        }
    }

    /// <summary>The fields that one avatar looks after.</summary>
    public sealed class PlowFieldGroup(AvatarControl assignAvatar)
    {
        private readonly List<PlowFieldFacility> fields = [];

        public AvatarControl assignAvatar { get; } = assignAvatar;

        public void Link(PlowFieldFacility field)
        {
            field.AvatarControls.Clear();
            field.AvatarControls.Add(assignAvatar);
            fields.Add(field);
            assignAvatar.TileObject ??= field;
        }

        /// <summary>The avatar goes on with the first field that is left.</summary>
        public void UnLink(PlowFieldFacility field)
        {
            fields.Remove(field);
            if (fields.Count > 0)
            {
                assignAvatar.TileObject = fields[0];
                field.AvatarControls.Clear();

                // The player may carry the field just now, which hides the avatar.
                assignAvatar.Alive()?.Object.SetActive(true);
            }
        }

        public bool IsCompleted() => fields.Count == 0;

        public bool IsOpenedGiftMessagePopup() => fields.Exists(static field => field.IsOpenedGiftPopup);
    }
}
