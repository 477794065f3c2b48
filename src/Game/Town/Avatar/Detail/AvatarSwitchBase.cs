/*
 * Pages through a list of avatars and draws the current one in a panel. Initialize stores the
 * avatar and its list; both buttons lead to Turn, which picks the neighbour, tells OnChangeAvatar
 * and redraws through UpdateWidget, the step that subclasses extend. The effect methods leave this
 * state alone and only hand a text and a number to the panel.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One of several people, with the ways to the one before and the next. After the last comes the first.</summary>
public class AvatarSwitchBase : Component
{
    [Authored]
    protected AvatarPanel avatarPanel = null!;

    [Authored(Optional = true)]
    protected Button? leftButton;

    [Authored(Optional = true)]
    protected Button? rightButton;

    protected AvatarModel avatar = null!;

    private List<AvatarModel> allAvatars = [];
    private List<ProposalModel> proposals = [];

    /// <summary>Called when another avatar is shown, with its index in the list.</summary>
    public Action<int, AvatarModel>? OnChangeAvatar { get; set; }

    /// <summary>Which signs show beside the avatar.</summary>
    public AvatarPanel.IconOption IconOption
    {
        set => avatarPanel.Option = value;
    }

    /// <summary>Signs of proposals that are made later show after the next call.</summary>
    public virtual void Initialize(AvatarModel model, List<AvatarModel> allAvatarModels)
    {
        (avatar, allAvatars) = (model, allAvatarModels);
        proposals = [.. Game.User.Proposals];
        UpdateWidget();
    }

    public virtual void UpdateWidget()
    {
        avatarPanel.Initialize(avatar, proposals, false, null);
        var isOneOfMany = allAvatars.Count > 1;
        foreach (var button in (Button?[])[leftButton, rightButton])
        {
            // Either button may be left out of a layout, hence the test. With a single avatar they
            // are disabled here, not hidden.
            if (button.IsAlive())
            {
                button.Enabled = isOneOfMany;
            }
        }
    }

    /// <summary>
    /// IndexOf gives -1 for an avatar outside the list, as ShowDirectlyAvatar allows. Left then
    /// asks for -2 and lands on the last, right asks for 0 and lands on the first.
    /// </summary>
    public void OnLeftButton() => Turn(allAvatars.IndexOf(avatar) - 1);

    public void OnRightButton() => Turn(allAvatars.IndexOf(avatar) + 1);

    /// <summary>Shows the avatar without calling back.</summary>
    public void ShowDirectlyAvatar(AvatarModel targetAvatar)
    {
        // The list stays as it was, so the next turn starts from this avatar's place in it, if it
        // has one.
        avatar = targetAvatar;
        UpdateWidget();
    }

    public void UpdateLookingPartnerIcon() => avatarPanel.UpdateLookingPartnerIcon();

    public void ShowVitalityUpEffect(int val) => avatarPanel.ShowPowerUpEffect(AvatarDecorator.AbilityVitalityText(), val);

    public void ShowIntelligenceUpEffect(int val) => avatarPanel.ShowPowerUpEffect(AvatarDecorator.AbilityIntelligenceText(), val);

    public void ShowCharmUpEffect(int val) => avatarPanel.ShowPowerUpEffect(AvatarDecorator.AbilityCharmText(), val);

    public void ShowPersonalityUpEffect(int val) => avatarPanel.ShowPowerUpEffect(AvatarDecorator.AbilityPersonalityText(), val);

    public void ShowSkillUpEffect(Skill.Type skill, int val) =>
        avatarPanel.ShowPowerUpEffect(string.Format(Localization.Get("Common.Avatar.Skill.Name"), AvatarDecorator.SkillText(skill)), val);

    /// <summary>Shows what an item has done to the avatar.</summary>
    public void ShowItemEffect(MstItem item, int rise)
    {
        // The first kind that matches wins, and an item of no listed kind shows nothing.
        if (item.IsVitality)
        {
            ShowVitalityUpEffect(rise);
        }
        else if (item.IsIntelligence)
        {
            ShowIntelligenceUpEffect(rise);
        }
        else if (item.IsCharm)
        {
            ShowCharmUpEffect(rise);
        }
        else if (item.IsPersonality)
        {
            ShowPersonalityUpEffect(rise);
        }
        else if (item.IsSkillUp)
        {
            // For a skill the number comes from the item's Power; rise counts only for abilities.
            ShowSkillUpEffect(item.SkillType, item.Power);
        }
    }

    private void Turn(int index)
    {
        // An empty list would make the remainder below divide by zero, and a list of one would
        // call back without a change.
        if (allAvatars.Count <= 1)
        {
            return;
        }

        // With five avatars, left from 0 gives -1 and so 4; right from 4 gives 5, and 5 % 5 is 0.
        index = index < 0 ? allAvatars.Count - 1 : index % allAvatars.Count;
        avatar = allAvatars[index];
        // The field already holds the new avatar when the listener runs; the figure is redrawn
        // only afterwards.
        OnChangeAvatar?.Invoke(index, avatar);
        UpdateWidget();
    }
}
