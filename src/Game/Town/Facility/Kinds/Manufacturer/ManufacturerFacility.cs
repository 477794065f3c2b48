/*
 * Handles taps, worker and windows of a workshop whose slots each hold one piece of work. A tap at
 * home collects from a completed slot first, then turns to one that is updating, and opens the
 * work only when there is neither. From there the present worker leads straight to the recipe
 * window, while an empty workshop first asks for a worker. The working animation follows the
 * linking of the avatar, or the used slots when a saved state is restored.
 */
using Marrowby.Engine;
using Model;
using Tutorial;

namespace Marrowby;

/// <summary>A workshop that turns some things into others. One avatar works there, on as many things at a time as its strength allows.</summary>
public class ManufacturerFacility : UtilityFacilityBase
{
    private ProduceItemChooseView? produceView;

    public override string OverrideAnimeName => Category switch
    {
        FacilityCategory.FeedMill => "WorkingFeedMill",
        FacilityCategory.Blacksmith => "WorkingSmithy",
        _ => "WorkingManufacturer",
    };

    /// <summary>What is ready is fetched without one.</summary>
    protected override bool OpensWindow => !Slots.Exists(static slot => slot.IsCompleted || slot.IsUpdating);

    public override ComStatus GetArrivalCommand(AvatarControl control) => Category == FacilityCategory.FeedMill ? ComStatus.FeedMill : ComStatus.Manufacturer;

    /// <summary>Fetches what is ready, one thing a tap; otherwise opens the bench.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome || CheckOnTapTutorialTarget)
        {
            return;
        }

        if (Slots.Find(static slot => slot.IsCompleted) is { } ready)
        {
            CollectFrom(ready);
        }
        else if (Slots.Exists(static slot => slot.IsUpdating))
        {
            // Each tap means another thing, and one more than there are means nothing.
            if (Slots.Find(static slot => slot is { IsUpdating: true, IsAwaited: false }) is { } shown)
            {
                shown.WhenConfirmed(() => CollectFrom(shown));
            }
        }
        else
        {
            OpenWork();
        }
    }

    /// <summary>Finishes a new player's work when the lesson is about fetching it.</summary>
    public void OnEnterTutorial(Event e)
    {
        if (e.stepGroup.EventTag == "CollectBread" && !CheckOnTapTutorialTarget)
        {
            // Only the first slot in use is shortened; without one, or without its counter,
            // nothing happens.
            Slots.Find(static slot => slot.IsUtilizing)?.Counter?.ExecuteShortenTime();
        }
    }

    private static void CollectFrom(FacilitySlot slot)
    {
        // The lesson moves on only if Collect returns true, so a collection that didn't succeed
        // leaves the player at the same step.
        if (slot.Collect() && TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    /// <summary>Asks the player what the worker makes, or who works here.</summary>
    protected virtual void OpenWork()
    {
        if (BelongMainAvatar is { } worker)
        {
            OpenProduceDialog(worker.ModelData);
        }
        else
        {
            OpenAvatarMenu();
        }
    }

    public void OpenAvatarMenu()
    {
        // A butler who works here is not exchanged through the menu; the player gets a message
        // instead.
        if (BelongMainAvatar is { ModelData.IsButler: true })
        {
            ShowButlerHandoffMessage();
        }
        else if (!produceView.IsAlive())
        {
            WorkerChoice.Choose(this, static avatar => avatar.IsAvailable && !avatar.IsWorking(), OpenProduceDialog, leadsToWindow: true);
        }
    }

    public virtual void OpenProduceDialog(AvatarModel avatarModel)
    {
        // OpenWork can come here without passing the check in OpenAvatarMenu, so a second window
        // has to be prevented here too.
        if (produceView.IsAlive())
        {
            return;
        }

        // Must come before the window is presented, since that is initialized with Slots. The
        // number follows the chosen worker: a MaxWorkload of 3 asks for 3.
        PrepareEmptySlots(avatarModel.MaxWorkload());
        toolTipUI = produceView = UIManager.Instance.PresentUI<ProduceItemChooseView>(
            view => view.Initialize(this, MstItemRecipe.FindAllRecipeByFacilityID(MstData!.Id), avatarModel, Slots));
    }

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        // On a restore the avatar alone doesn't prove that work is going on; RestoreWorking starts
        // the animation if a slot is in use.
        if (!restore)
        {
            StartWorkingAnimation();
        }

        return base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds);
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        base.UnlinkAvatar(control, immediate, delaySeconds);
        // Ends within this call, even when delaySeconds is above zero.
        EndWorkingAnimation();
    }

    public override void RestoreWorking()
    {
        base.RestoreWorking();
        if (Model.IsExistUtilizingSlotModel)
        {
            StartWorkingAnimation();
        }
    }

    public override void OnProduceCompleted()
    {
        // With two pieces in work, the first to finish leaves the open UI alone; it closes once no
        // slot is in use.
        if (!IsExistUtilizingSlot())
        {
            CloseAllRetainUI();
        }

        base.OnProduceCompleted();
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        // Slots hold UI of their own, which the base call on the facility is not relied on to
        // close.
        foreach (var slot in Slots)
        {
            slot.CloseAllRetainUI();
        }
    }
}
