/*
 * Fills one card of the candidate list and passes its button presses on. CandidateListView
 * instantiates the card, calls Initialize and then sets the three callbacks; without a callback a
 * press does nothing. The proposal and costume callbacks get the model itself, but the detail
 * callback gets the position, because the detail page is given the whole list and a place to
 * start.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A person without a family who has been brought to meet an avatar of the player's.</summary>
public class BringFriendItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored]
    private AvatarGiftsView gifts = null!;

    [Authored("The class of the candidate's family.")]
    private Label familyRankLabel = null!;

    [Authored("How the candidate is introduced.")]
    private Label congenialityLabel = null!;

    [Authored("Shown for a newcomer.")]
    private SceneObject campaignView = null!;

    [Authored("Shown behind a rare candidate.")]
    private SceneObject rarityEffect = null!;

    private int index;

    public NpcAvatarModel Avatar { get; private set; } = null!;

    public Action<NpcAvatarModel>? onProposal { get; set; }

    /// <summary>Gets the person's index in the list.</summary>
    public Action<int>? onDetailButton { get; set; }

    public Action<NpcAvatarModel>? onPreviewDefaultCostume { get; set; }

    public void Initialize(NpcAvatarModel model, int num)
    {
        (Avatar, index) = (model, num);
        avatarNameView.Initialize(model);
        gifts.Initialize(model);
        familyRankLabel.Text = MstRankDecorator.CategoryName(model.rankLevel);
        congenialityLabel.Text = BringFriendDecorator.GetRelationshipString(model.relationship);
        // Takes both flags: outside the newcomer event even a newcomer has no campaign mark.
        campaignView.SetActive(model.IsNewComer && Game.Evt.IsNewComer);
        rarityEffect.SetActive(model.IsRare);
        avatarView.Load(model);
        // Set but never reset, so a card reused for a common candidate would keep the rare pose.
        // CandidateListView makes a new card for each candidate.
        if (model.IsRare)
        {
            avatarView.AnimationRequest = AnimationRequest.Avatar.Idle("Rarity");
        }
    }

    public void OnProposalButton() => onProposal?.Invoke(Avatar);

    public void OnDetailButton() => onDetailButton?.Invoke(index);

    public void OnDefaultCostumeButton() => onPreviewDefaultCostume?.Invoke(Avatar);
}
