/*
 * Fills one row of the list from which an avatar is chosen, and reports taps on it. Initialize
 * comes first and puts name, icons, figure and numbers in place. A tap changes nothing here: OnTap
 * hands the row to onTap, and AvatarSelectWindow decides and calls Select back, so IsSelect and
 * the frame follow the window's choice.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody who can be chosen.</summary>
public class AvatarSelectItem : Component
{
    [Authored("Shown with how much he can still take.")]
    private SceneObject CountObj = null!;

    [Authored("How much he can still take.")]
    private Label CountLabel = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("Shown around those who are chosen.")]
    private SceneObject selectSpriteObj = null!;

    [Authored("How well he works.")]
    private AvatarWorkEfficiencySlider workEfficiency = null!;

    [Authored("Marks men.")]
    private SceneObject maleIcon = null!;

    [Authored("Marks women.")]
    private SceneObject femaleIcon = null!;

    public AvatarModel Avatar { get; private set; } = null!;

    public bool IsSelect { get; private set; }

    public Action<AvatarSelectItem>? onTap { get; set; }

    public void Initialize(AvatarModel avatar, AvatarSelectWindow.DisplayNumType numType, AnimationRequest? animRequest)
    {
        Avatar = avatar;
        nameLabel.Text = avatar.name;
        maleIcon.SetActive(avatar.IsMale);
        femaleIcon.SetActive(avatar.IsFemale);
        avatarView.Load(avatar);
        // Without a request the view keeps the animation it has after Load.
        if (animRequest is { } request)
        {
            avatarView.AnimationRequest = request;
        }

        // Only Vitality shows the workload and the slider; with None or Intelligence both are
        // hidden and their texts are left unset.
        var showsWork = numType == AvatarSelectWindow.DisplayNumType.Vitality;
        CountObj.SetActive(showsWork);
        workEfficiency.Object.SetActive(showsWork);
        if (showsWork)
        {
            CountLabel.Text = string.Format(Localization.Get("AvatarSelectItem.Workload"), avatar.AvailableWorkload());
            workEfficiency.SetWorkEfficiency(avatar.ability.WorkEfficiency);
        }
    }

    /// <summary>An inactive one can't be chosen.</summary>
    public void SetActiveItem(bool flag) => Object.GetComponent<Button>()!.Enabled = flag;

    /// <summary>
    /// Sets flag and frame together, so that they can't disagree; it doesn't call onTap.
    /// </summary>
    public void Select(bool onOff)
    {
        IsSelect = onOff;
        selectSpriteObj.SetActive(onOff);
    }

    public void OnTap() => onTap?.Invoke(this);
}
