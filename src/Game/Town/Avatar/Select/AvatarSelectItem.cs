/*
 * Fills one card of the row in AvatarSelectWindow with an avatar's name, figure and, if asked,
 * workload. The window calls Initialize first, then sets onTap, Select and IsChoosable, and does
 * so again when the card comes back for another avatar. A tap only passes the card to the window,
 * which decides and answers through Select.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar that can be chosen.</summary>
public class AvatarSelectItem : Component
{
    [Authored("Shown with how much work the avatar can still take.")]
    private SceneObject CountObj = null!;

    [Authored("How much work the avatar can still take.")]
    private Label CountLabel = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored("Shown around those who are chosen.")]
    private SceneObject selectSpriteObj = null!;

    [Authored("How well the avatar works.")]
    private AvatarWorkEfficiencySlider workEfficiency = null!;

    [Authored("Lies over those who can't be chosen now.")]
    private SceneObject veil = null!;

    public AvatarModel Avatar { get; private set; } = null!;

    public bool IsSelect { get; private set; }

    /// <summary>
    /// A plain property, not an event: assigning it again for a reused card replaces the handler,
    /// so handlers don't pile up.
    /// </summary>
    public Action<AvatarSelectItem>? onTap { get; set; }

    public Button ItemButton => Object.GetComponent<Button>()!;

    /// <summary>False shows the avatar pale, and lets the card take no taps.</summary>
    public bool IsChoosable
    {
        set
        {
            ItemButton.Enabled = value;
            veil.SetActive(!value);
        }
    }

    /// <param name="useProposal">Signs tell what goes on in the avatar's life.</param>
    public void Initialize(AvatarModel avatar, AvatarSelectWindow.DisplayNumType numType, bool useProposal, AnimationRequest? animRequest)
    {
        // Set first, because UpdateUIAvatarView and SetWorkSpeedSlider read the avatar from here,
        // not from a parameter.
        Avatar = avatar;
        avatarNameView.Initialize(avatar);
        UpdateUIAvatarView(useProposal, animRequest);
        var showsWork = numType == AvatarSelectWindow.DisplayNumType.Vitality;
        // Only Vitality shows work; with None or Intelligence both parts are hidden and their
        // contents left as they were.
        CountObj.SetActive(showsWork);
        workEfficiency.Object.SetActive(showsWork);
        if (showsWork)
        {
            CountLabel.Text = string.Format(Localization.Get("AvatarSelectItem.Workload"), avatar.AvailableWorkload());
            SetWorkSpeedSlider();
        }
    }

    /// <summary>
    /// Changes only the card: the window keeps its own list of chosen avatars in step, and reads
    /// IsSelect at the next tap to tell choosing from letting go.
    /// </summary>
    public void Select(bool onOff)
    {
        IsSelect = onOff;
        selectSpriteObj.SetActive(onOff);
    }

    public void OnTap() => onTap?.Invoke(this);

    private void UpdateUIAvatarView(bool useProposal, AnimationRequest? animRequest)
    {
        avatarPanel.Option = useProposal ? AvatarPanel.IconOption.Default with { proposalSent = true } : AvatarPanel.IconOption.None;
        avatarPanel.Initialize(Avatar, useProposal ? [.. Game.User.Proposals] : null, false, animRequest);
    }

    private void SetWorkSpeedSlider() => workEfficiency.SetWorkEfficiency(Avatar.ability.WorkEfficiency);
}
