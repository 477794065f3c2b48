/*
 * Shows one suitor in the list of offers and passes the player's presses on, together with the
 * proposal, to callbacks that the list sets. Initialize chooses the buttons by whether the
 * proposal is hesitant, and marks a suitor whose player is a friend. In the tutorial a made-up
 * suitor takes the place of the real one, and a hand points at the accept button.
 */
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>A suitor, and the answers that the player can give.</summary>
public class OfferAvatarItem : Component
{
    private static readonly Vector2 handOffset = new(0, -30);

    [Authored]
    private StrangerView stranger = null!;

    [Authored("The answers to a new proposal.")]
    private SceneObject offerButtons = null!;

    [Authored("Shown while the one who is asked hesitates.")]
    private SceneObject agonyButtons = null!;

    [Authored]
    private SceneObject acceptButton = null!;

    [Authored("All that the first lessons leave out.")]
    private List<Button> otherButtons = [];

    [Authored]
    private ExchangedAvatarListButton exchangedButton = null!;

    private ProposalModel proposal = null!;

    public Action<ProposalModel>? onDetail { get; set; }

    public Action<ProposalModel>? onAccept { get; set; }

    public Action<ProposalModel>? onReject { get; set; }

    public Action<ProposalModel>? onBlock { get; set; }

    public void Initialize(ProposalModel proposal, FriendModel? realFriend, FriendModel? gameFriend, NavigationController navigation)
    {
        this.proposal = proposal;
        offerButtons.SetActive(!proposal.Hesitant);
        agonyButtons.SetActive(proposal.Hesitant);
        // Either friend will do for the button, but a real one goes first.
        var friend = realFriend ?? gameFriend;
        exchangedButton.Object.SetActive(friend is not null);
        if (TutorialManager.InTutorial)
        {
            ShowTutorialSuitor();
            return;
        }

        // Without a friend the text is empty. A real friend alone gives "Friend.Real", a game
        // friend alone "Friend.Game", and both together "Friend.Both".
        stranger.Initialize(proposal.fromAvatar, friend is null ? "" : Localization.Get(gameFriend is null ? "Friend.Real" : realFriend is null ? "Friend.Game" : "Friend.Both"));
        if (friend is not null)
        {
            exchangedButton.Initialize(friend, navigation);
        }
    }

    public void OnDetailButton() => onDetail?.Invoke(proposal);

    public void OnAcceptButton() => onAccept?.Invoke(proposal);

    public void OnRefuseButton() => onReject?.Invoke(proposal);

    public void OnBlockButton() => onBlock?.Invoke(proposal);

    private void ShowTutorialSuitor()
    {
        stranger.Initialize(DummyAvatarModelFactory.Ostrel(), "");
        stranger.ShowFamily(Localization.Get("OfferAvatarItem.TutorialAvatar.UserName"), Localization.Get("OfferAvatarItem.TutorialAvatar.FamilyRank"));
        // Switched off so that the lesson can't be left by another answer; nothing in this class
        // switches them on again.
        otherButtons.ForEach(static button => button.Enabled = false);
        IndicatorFactory.GenerateForUI(acceptButton, handOffset, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Tap);
    }
}
