/*
 * Checks once a second for visits that are due, announces them and renews the list of visits at
 * intervals. Activate and Deactivate start and stop the one routine, Run, and do nothing while no
 * instance exists. Run and the static Remove methods work on the same list,
 * Game.User.NpcSpouseSchedules. A renewed list waits in updateSchedules until a pass of Run puts
 * it in place. A failed request stops the routine until Activate is called again.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets friends come with people to marry while the player is free in the own town.</summary>
public class NpcSpouseScheduler : SingletonBehaviour<NpcSpouseScheduler>
{
    private GameTime updateAt;
    private List<NpcSpouseScheduleModel>? updateSchedules;
    private Routine? runRoutine;

    public static void Activate()
    {
        if (Exist)
        {
            Instance.StartSchedule();
        }
    }

    public static void Deactivate()
    {
        if (Exist)
        {
            Instance.StopSchedule();
        }
    }

    /// <summary>Returns false when the avatar can no longer marry; the visit is then forgotten.</summary>
    public static bool ValidateAndRemove(NpcSpouseScheduleModel schedule)
    {
        // An avatar that isn't found gives null, which doesn't match the pattern either, so its
        // visit is removed too.
        if (Game.User.Avatars.Find(avatar => avatar.id == schedule.AvatarId) is { IsMarried: false, retired: false })
        {
            return true;
        }

        Remove(schedule);
        return false;
    }

    public static void Remove(NpcSpouseScheduleModel schedule) => Game.User.NpcSpouseSchedules.Remove(schedule);

    /// <summary>Forgets the visits to an avatar that has married or left.</summary>
    public static void Remove(AvatarModel avatar) => Game.User.NpcSpouseSchedules.RemoveAll(schedule => schedule.AvatarId == avatar.id);

    /// <summary>The list that came with the town serves until the first renewal.</summary>
    private void StartSchedule()
    {
        // A time that has passed, perhaps while the routine was stopped, moves a full interval
        // ahead, so Run doesn't ask for a new list at once.
        if (updateAt < GameTime.Now)
        {
            SetNextUpdate();
        }

        runRoutine ??= StartRoutine(Run());
    }

    private void StopSchedule()
    {
        runRoutine?.Stop();
        runRoutine = null;
    }

    private void SetNextUpdate() => updateAt = GameTime.Now.AddSeconds(Game.Config.NpcSpouseSchedule.renewInterval);

    private IEnumerator Run()
    {
        var pause = new WaitForSeconds(1);
        while (true)
        {
            if (updateSchedules is not null)
            {
                (Game.User.NpcSpouseSchedules, updateSchedules) = (updateSchedules, null);
            }

            if (Game.User.NpcSpouseSchedules.Exists(static schedule => schedule.CanBeVisible))
            {
                // FindAll makes a copy, because ShowNpcSpouse can remove visits from the list
                // while this goes through them.
                Game.User.NpcSpouseSchedules.FindAll(static schedule => schedule.CanBeVisible).ForEach(ShowNpcSpouse);
            }

            if (updateAt < GameTime.Now)
            {
                // Comes before the request, so that later passes don't ask again until another
                // interval is over, even if the answer takes long.
                SetNextUpdate();
                NpcSpouseScheduleModel.CurrentSelections().AddTo(this).Done(schedules => updateSchedules = schedules).Fail(_ => StopSchedule());
            }

            yield return pause;
        }
    }

    private void ShowNpcSpouse(NpcSpouseScheduleModel schedule)
    {
        if (!ValidateAndRemove(schedule))
        {
            return;
        }

        schedule.VisibleAndGetNext().AddTo(this).Fail(_ => StopSchedule()).Done(static next =>
        {
            if (next is not null)
            {
                Game.User.NpcSpouseSchedules.Add(next);
            }
        });
        // ValidateAndRemove has just found this avatar, so the search has a result.
        var name = Game.User.Avatars.Find(avatar => avatar.id == schedule.AvatarId)!.name;
        SimpleMessageNotifier.Instance.AddWithAvatarCategory(
            schedule.AvatarId, string.Format(Localization.Get("SimpleMessage.BringFriend"), name), SimpleMessage.Pattern.BringFriend);
    }
}
