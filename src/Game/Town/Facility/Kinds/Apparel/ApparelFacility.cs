/*
 * Opens the tailor's tooltip over the workshop's slots for the chosen avatar, and puts a tutorial
 * step before the base class's own way of opening work.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The tailor's workshop, where costumes are sewn by the patterns that the family has.</summary>
public class ApparelFacility : ManufacturerFacility
{
    private ApparelToolTip? apparelToolTip;

    public override string OverrideAnimeName => "WorkingManufacturer";

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.Apparel;

    protected override void OpenWork() => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.WorkshopTap, base.OpenWork, extraTerm: true);

    public override void OpenProduceDialog(AvatarModel avatarModel) => OpenApparelDialog(avatarModel);

    public void OpenApparelDialog(AvatarModel avatar)
    {
        if (apparelToolTip.IsAlive())
        {
            return;
        }

        // The slots are made ready for this avatar's workload first, because the tooltip is handed
        // Slots when it is initialized.
        PrepareEmptySlots(avatar.MaxWorkload());
        toolTipUI = apparelToolTip = UIManager.Instance.PresentUI<ApparelToolTip>(view => view.Initialize(avatar, Slots));
    }
}
