/*
 * Shows one guest with name, rank, introduction and glow, and passes presses of its three buttons
 * to callbacks that the owning view sets.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A guest of the party.</summary>
public class CityPartyPartnerItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored]
    private Label familyRankLabel = null!;

    [Authored("How he is introduced.")]
    private Label congenialityLabel = null!;

    [Authored("Shines behind somebody rare.")]
    private SceneObject rareGlow = null!;

    private NpcAvatarModel avatarModel = null!;
    /// <summary>
    /// The guest's place in the list given to CityPartyPartnerView; the detail button reports it
    /// instead of the model, so that the detail view can open at this guest.
    /// </summary>
    private int index;

    /// <summary>
    /// The owner sets the three callbacks after Initialize. One that is left null makes its button
    /// do nothing.
    /// </summary>
    public Action<NpcAvatarModel>? onProposal;
    public Action<int>? onDetailButton;
    public Action<NpcAvatarModel>? onPreviewDefaultCostume;

    public void Initialize(NpcAvatarModel model, int num)
    {
        (avatarModel, index) = (model, num);
        avatarNameView.Initialize(model);
        familyRankLabel.Text = MstRankDecorator.CategoryName(model.rankLevel);
        // A dreamboat is introduced with the name of the city, so this case needs the ship to lie
        // in one; other relationships take their text from BringFriendDecorator.
        congenialityLabel.Text = model.relationship == NpcAvatarModel.Relationship.dreamboat
            ? string.Format(Localization.Get("TreadShip.CityParty.Partner.Dreamboat"), Game.User.TradeShip.CurrentCity!.MstCity.Name)
            : BringFriendDecorator.GetRelationshipString(model.relationship);
        avatarView.Show(model, AnimationRequest.Avatar.Idle("CityParty"));
        rareGlow.SetActive(model.rare);
    }

    public void OnProposalButton() => onProposal?.Invoke(avatarModel);

    public void OnDetailButton() => onDetailButton?.Invoke(index);

    public void OnDefaultCostumeButton() => onPreviewDefaultCostume?.Invoke(avatarModel);
}
