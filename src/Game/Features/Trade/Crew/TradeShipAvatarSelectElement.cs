/*
 * Shows one container in a crew list, and passes taps on to the page through the two callbacks,
 * with itself as the argument. Initialize may be called again on the same element: the signs and
 * callbacks are renewed each time, the figure, name and skills only when the avatar is another.
 * The status widget below writes its labels whenever its Avatar is set.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar who sails or could: figure, clothes and skills at sea.</summary>
public class TradeShipAvatarSelectElement : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private TradeShipAvatarStatusWidget avatarStatusWidget = null!;

    [Authored("He is chosen; he is on board; he is the captain.")]
    private SceneObject chosenLook = null!, joinView = null!, captainIcon = null!;

    private Action<TradeShipAvatarSelectElement>? onSelect;
    private Action<TradeShipAvatarSelectElement>? onDetail;

    public TradeShipAvatarContainerModel Container { get; private set; } = null!;

    /// <summary>
    /// The scene object itself holds the state, so there is no separate flag that could differ from
    /// what is seen. Join works the same way.
    /// </summary>
    public bool Selection
    {
        get => chosenLook.IsActiveSelf;
        set => chosenLook.SetActive(value);
    }

    public bool Join
    {
        get => joinView.IsActiveSelf;
        set => joinView.SetActive(value);
    }

    public void Initialize(
        TradeShipAvatarContainerModel container, bool selected, bool joined, Action<TradeShipAvatarSelectElement> onSelect, Action<TradeShipAvatarSelectElement> onDetail)
    {
        // Has to be compared before the next line overwrites Container. On first use Container is
        // still null, which counts as another avatar. The captain never gets the sign of being on
        // board: joined and captain together give Join false and the captain's icon instead.
        var isAnother = Container?.AvatarId != container.AvatarId;
        (Container, Selection, Join, this.onSelect, this.onDetail) = (container, selected, joined && !container.IsCaptain, onSelect, onDetail);
        captainIcon.SetActive(container.IsCaptain);
        if (isAnother && container.Avatar is { } avatar)
        {
            // Drawing the figure is left out for the same avatar, so a mere change of selection
            // touches only the signs.
            UpdateView(avatar);
        }
    }

    public void OnSelect() => onSelect?.Invoke(this);

    public void OnDetail() => onDetail?.Invoke(this);

    /// <summary>Shows only the signs that can keep an avatar ashore.</summary>
    private void UpdateView(AvatarModel avatar)
    {
        // The options are in place before Initialize draws the avatar.
        avatarPanel.Option = new() { married = true, marriageActivity = true, bringFriend = true, proposalSent = true, proposalReceived = true, proposalHesitant = true };
        avatarPanel.Initialize(avatar, [.. Game.User.Proposals], false, null);
        nameView.Initialize(avatar);
        avatarStatusWidget.Avatar = avatar;
    }
}

/// <summary>An avatar's clothes, and the four skills that count at sea.</summary>
public class TradeShipAvatarStatusWidget : Component
{
    [Authored]
    private Label dressCodeLabel = null!, talkingSkillLabel = null!, voyagingSkillLabel = null!, huntingSkillLabel = null!, fishingSkillLabel = null!;

    /// <summary>
    /// Can only be set. The values are written out once, so a later change of skills or costume
    /// shows only after setting it again.
    /// </summary>
    public AvatarModel Avatar
    {
        set
        {
            dressCodeLabel.Text = $"{value.costume.Mst.Rarity}";
            (talkingSkillLabel.Text, voyagingSkillLabel.Text) = ($"{value.skill.TalkingLevel}", $"{value.skill.VoyagingLevel}");
            (huntingSkillLabel.Text, fishingSkillLabel.Text) = ($"{value.skill.HuntingLevel}", $"{value.skill.FishingLevel}");
        }
    }
}
