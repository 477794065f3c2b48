using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// A facility that makes something. Each piece of work has a slot; the avatar who began the last one stands there until all of
/// them are done.
/// </summary>
public class UtilityFacilityBase : FacilityBase
{
    /// <summary>So long a new player's baker stands there, although all is done.</summary>
    private const float secondsAtFirstWork = 1.5f;

    [Authored("Where finished goods lie.", Optional = true)]
    private ProductPosition? productPosition;

    [Authored("What each piece of work becomes.")]
    private Prefab facilitySlotPrefab = null!;

    [Authored("Heard when work begins; empty: nothing."), Names(NamesAttribute.Sound)]
    private string slotSe = "";

    [Authored("Heard when something is fetched; empty: nothing."), Names(NamesAttribute.Sound)]
    private string collectionSe = "";

    private readonly List<FacilitySlot> facilitySlots = [];

    private Indicator? utilizeIndicator;

    /// <summary>The screen that it has opened last.</summary>
    protected BaseUI? toolTipUI;

    public List<FacilitySlot> Slots => facilitySlots;

    public int SlotCount => facilitySlots.Count;

    /// <summary>How those who work here move; none: as they always do.</summary>
    public virtual string? OverrideAnimeName => null;

    public Prefab GetSlotPrefab() => facilitySlotPrefab;

    public FacilitySlot InstantiateSlot(FacilitySlotModel? slot)
    {
        var made = facilitySlotPrefab.InstantiateTo<FacilitySlot>(Object);
        made.Initialize(this, slot);
        facilitySlots.Add(made);
        AddChild(made);
        return made;
    }

    /// <summary>Makes room for so many pieces of work.</summary>
    public void PrepareEmptySlots(int max)
    {
        while (facilitySlots.Count < max)
        {
            InstantiateSlot(null);
        }
    }

    /// <summary>Shows what the model says is made here. Slots that know their work already go on with it.</summary>
    public override void RestoreSlots()
    {
        productPosition?.ShowProduction(IsFront);
        foreach (var slot in Model.slots.ToArray())
        {
            if (facilitySlots.Find(known => known.SlotModel == slot) is { } known)
            {
                known.Initialize(this, slot);
            }
            else
            {
                InstantiateSlot(slot);
            }
        }
    }

    /// <summary>Brings back who works here. A butler goes on for those who have left the family.</summary>
    public override void RestoreWorking()
    {
        if (Model.IsExistUtilizingSlotModel && AvatarManager.Exist)
        {
            var worker = Model.assignedAvatarId is { } id ? AvatarManager.Instance.Collection.FindByID(id) : null;
            LinkAvatar(worker ?? GetHandoffButler(), restore: true, OverrideAnimeName);
        }
    }

    public override void RestoreResting()
    {
        foreach (var slot in facilitySlots)
        {
            slot.SuspendLayoutEdit();
        }
    }

    public override void OnModelCreated() => Restore(resting: false);

    /// <summary>An avatar has begun to work in a slot.</summary>
    public virtual void OnUtilized(MstItemRecipe mstRecipe, AvatarModel avatarModel, bool alchemizeFlg)
    {
        if (slotSe.Length > 0 && !alchemizeFlg)
        {
            SoundManager.Instance.PlaySound(slotSe);
        }

        if (avatarModel.id is { } id)
        {
            Model.assignedAvatarId = id;
        }

        LinkAvatar(avatarModel, restore: false, OverrideAnimeName);
    }

    /// <summary>The server knows that a slot is done. The last one sends the worker home.</summary>
    public virtual void OnProduceCompleted()
    {
        if (Model.IsExistUtilizingSlotModel)
        {
            return;
        }

        toolTipUI.Alive()?.CloseWhenShown();

        if (BelongMainAvatar is not { } worker)
        {
            return;
        }

        // A new player's first bread is done at once, but who was sent to bake it is to be seen there.
        if (TutorialManager.InTutorial && worker.IsComingToWork)
        {
            worker.SetArrivedTarget(control => UnlinkAvatar(control, immediate: false, secondsAtFirstWork));
        }
        else
        {
            UnlinkAvatar(worker, immediate: false);
        }
    }

    /// <summary>The player has fetched something.</summary>
    public virtual void OnCollected()
    {
        if (collectionSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(collectionSe);
        }
    }

    public bool IsExistUtilizingSlot() => facilitySlots.Exists(static slot => slot.IsUtilizing);

    public bool IsExistWaitingSlot() => facilitySlots.Exists(static slot => slot.IsWaiting);

    public bool IsExistUpdatingSlot() => facilitySlots.Exists(static slot => slot.IsUpdating);

    public bool IsExistCompletedSlot() => facilitySlots.Exists(static slot => slot.IsCompleted);

    public SceneObject? GetEmptyProductionPoint() => productPosition?.GetEmptyProductionPoint();

    public override void MoveStart()
    {
        productPosition?.HideProduction();
        base.MoveStart();
    }

    public override void MoveEnd()
    {
        productPosition?.ShowProduction(IsFront);
        base.MoveEnd();
    }

    public override void Remove()
    {
        facilitySlots.ForEach(static slot => slot.OnRemove());
        base.Remove();
    }

    // ---- First steps

    /// <summary>The present lesson is about another kind of facility.</summary>
    public bool CheckOnTapTutorialTarget => TutorialManager.InTutorial && TutorialManager.Instance.CurrentStepGroup?.Target.facility != Category;

    /// <summary>Shows where the thing that is pressed belongs.</summary>
    public virtual void ShowTutorialUtilizeIndicator()
    {
        if (TutorialManager.InTutorial)
        {
            utilizeIndicator = IndicatorFactory.GenerateForField(UtilizeTarget, UtilizeDirection, Indicator.LabelType.None);
        }
    }

    public virtual void HideTutorialUtilizeIndicator() => IndicatorFactory.Remove(utilizeIndicator);

    /// <summary>What a new player has to draw the seeds or the feed onto.</summary>
    protected virtual SceneObject UtilizeTarget => Object;

    /// <summary>Where the hand points that shows it.</summary>
    protected virtual Indicator.Direction UtilizeDirection => Indicator.Direction.Down;

    /// <summary>A butler works here, and can't take more.</summary>
    public void ShowButlerHandoffMessage() => ButlerMessagePopup.Generate(Localization.Get("UtilityFacility.ButlerMessage.Handoff"));
}
