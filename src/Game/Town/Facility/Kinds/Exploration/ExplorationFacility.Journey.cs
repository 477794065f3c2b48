using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// The journey: the party goes in, the hour passes, and they come out one after the other.
public partial class ExplorationFacility
{
    private RemainingCounter? counter;

    /// <summary>The player has paid for their return.</summary>
    private bool isChopTime;

    /// <summary>The hour has begun, or goes on after a load.</summary>
    public virtual void ExplorationStarted()
    {
    }

    /// <summary>Once a second while they are away.</summary>
    public virtual void Progress()
    {
    }

    /// <summary>They come out and show what they have found.</summary>
    public virtual void CompleteSlots()
    {
        var delay = 0f;
        foreach (var slot in explorationSlots)
        {
            slot.OnCompleted();
            if (AvatarControls.Find(control => control.Id == slot.Explorer.Avatar?.id) is { } control)
            {
                UnlinkAvatar(control, immediate: false, delay);
            }

            delay += defaultAvatarDelaySeconds;
        }
    }

    private void StartExploring()
    {
        if (Model.explorers.Count == 0 || IsExploring)
        {
            return;
        }

        var first = Model.explorers[0];
        counter = new ExplorationCounter(Model.explorers.Count) { OnProgress = Progress, OnCompleted = Completed };
        counter.Initialize(first.returnAt, first.GoingDuration);
        RemainingTimeExecuter.StartTimer(counter);
        SetNotification(first.returnAt);
        StartWorkingAnimation();
        ExplorationStarted();
    }

    /// <summary>They set out at once; the server tells what they will find. With a way to pay, missing tools cost crystals.</summary>
    private void CreateExplorers(int needCrystal, Action<int, Vector3>? applyMethod)
    {
        if (tempExplorers is not { } party)
        {
            return;
        }

        Model.explorers = party;
        selectWindow.Alive()?.Close();
        var delay = 0f;
        foreach (var explorer in party)
        {
            LinkAvatar(explorer.Avatar, restore: false, ExplorationKind.Of(Category).Animation, delay);
            delay += defaultAvatarDelaySeconds;
        }

        Model.CreateExplorers(party, useCrystal: applyMethod is not null).Done(created =>
        {
            applyMethod?.Invoke(needCrystal, Vector3.Zero);
            foreach (var answer in created)
            {
                if (party.Find(explorer => explorer.avatarId == answer.avatarId) is { } explorer)
                {
                    (explorer.id, explorer.mstFacilityDropId, explorer.ObtainRecipe) = (answer.id, answer.mstFacilityDropId, answer.ObtainRecipe);
                }
            }
        }).AddTo(this);
        BuildSlots();
        StartExploring();
    }

    /// <summary>The hour is over, or was cut short.</summary>
    private void Completed()
    {
        if (!isChopTime)
        {
            NetworkLock = true;
            Model.CompleteExplorers().Done(_ =>
            {
                NetworkLock = false;
                CompleteSlots();
            }).AddTo(this);
        }

        isChopTime = false;
        counter = null;
        questWindow.Alive()?.CloseWhenShown();
    }

    /// <summary>Calls them back for crystals. They come when the server agrees.</summary>
    private void ChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        isChopTime = true;
        Model.ForceReturnExplorers().Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            CompleteSlots();
        }).AddTo(this);
        LocalNotificationManager.CancelNotification(NotificationDecorator.ExplorerId(Category));
    }

    private void SetNotification(GameTime endAt)
    {
        if (SceneContext.IsHome)
        {
            LocalNotificationManager.SetNotification(
                NotificationDecorator.ExplorerType(Category), NotificationDecorator.ExplorerMessage(Category), (int)(endAt - GameTime.Now).TotalSeconds, NotificationDecorator.ExplorerId(Category));
        }
    }

    private void StopCounter()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
    }
}
