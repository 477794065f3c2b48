using Model;

namespace Marrowby;

public static class WorkOrder
{
    /// <summary>
    /// Puts those first who work in the fields already, then others with time, then those without, then those tired of the
    /// facility; among them, who has most time, then the wisest. Only while the town is on the screen.
    /// </summary>
    public static void SortForWork(this AvatarCollection avatars, MstFacility facility) => avatars.Arrange(avatars
        .OrderBy(avatar =>
            avatar.AvailableWorkload() < 1 ? 3
            : AvatarManager.Avatars.FindByID(avatar.id)?.Facility?.MstData is { IsPlowField: true } ? 1
            : avatar.IsStuckInARutAt(facility) ? 4
            : 2)
        .ThenByDescending(static avatar => avatar.AvailableWorkload())
        .ThenByDescending(static avatar => avatar.ability.Intelligence));
}
