/*
 * Runs the small marriage menu of one avatar. Initialize places it over the target, reads the
 * avatar's state into the buttons and, during the tutorial, leads the player to the offers.
 * Turning the search for a partner on and fetching the link both pass RefusesForAge first, then
 * wait for a request with their button disabled. The owner learns of changes through the two
 * callbacks.
 */
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>Unfolds over the marriage button on an avatar's page: whether the avatar looks for a partner, who has proposed, and a link to it.</summary>
public class AvatarMarriageMenuView : WindowUI
{
    private static readonly Vector2 handOffset = new(0, 30);

    [Authored("Stands on the button.")]
    private SceneObject anchor = null!;

    [Authored]
    private Button marriageActivityButton = null!;

    [Authored]
    private SceneObject checkMark = null!;

    [Authored]
    private Button offerButton = null!;

    [Authored]
    private Badge offerBadge = null!;

    [Authored]
    private Button copyUrlButton = null!;

    private AvatarModel avatar = null!;

    public Action? OnToggledMarriageActivity { get; set; }

    public Action? OnMarrigeOfferButton { get; set; }

    public void Initialize(SceneObject target, AvatarModel avatar)
    {
        this.avatar = avatar;
        // The target has another parent, so its position is converted into this window's own space
        // before it is used.
        anchor.LocalPosition = Object.ToLocal(target.Position);
        checkMark.SetActive(avatar.MarriageActivity);
        // Without offers the button is disabled and the badge shows 0. With three, the button
        // works and the badge shows 3.
        var offers = Game.User.Proposals.SelectOfferedModels(avatar).Count;
        (offerButton.Enabled, offerBadge.Count) = (offers > 0, offers);
        if (TutorialManager.InTutorial)
        {
            // Leaves the offers as the only one of the three buttons that can be pressed, matching
            // the hand that points to it once the window has appeared.
            marriageActivityButton.Enabled = copyUrlButton.Enabled = false;
            OnAppeared = () => IndicatorFactory.GenerateForUI(offerButton.Object, handOffset, Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
        }
    }

    /// <summary>An avatar that has grown too old may still give up.</summary>
    public void ToggleMarriageActivity()
    {
        // The order matters, because RefusesForAge also makes the avatar speak. An active avatar
        // skips it, and so can be switched off at any age.
        if (!avatar.MarriageActivity && RefusesForAge())
        {
            return;
        }

        marriageActivityButton.Enabled = false;
        avatar.ToggleMarriageActivity().WithLock().AddTo(this).Done(isActive =>
        {
            marriageActivityButton.Enabled = true;
            // The tick follows the state that the request returns, not a guess made when the
            // button was pressed.
            checkMark.SetActive(isActive);
            OnToggledMarriageActivity?.Invoke();
        });
    }

    public void OnOfferButton()
    {
        // Closes first, so that whatever the owner opens doesn't come up beneath this menu.
        Close();
        OnMarrigeOfferButton?.Invoke();
    }

    public void ShowAvatarCode()
    {
        if (RefusesForAge())
        {
            return;
        }

        copyUrlButton.Enabled = false;
        avatar.MarriageUrl().WithLock(UIManager.LockType.Normal).AddTo(this).Done(url =>
        {
            copyUrlButton.Enabled = true;
            // The link is already on the clipboard when the confirmation with the picture appears.
            Platform.Clipboard.Text = url;
            UIManager.Instance.PresentUI<MarriagePictureConfirmWindow>().Initialize(avatar, url);
        });
    }

    /// <summary>
    /// More than a question: on refusal the avatar also comments. Call it only when the player has
    /// really asked for something that age forbids.
    /// </summary>
    private bool RefusesForAge()
    {
        if (avatar.IsTooOldToHaveFamily)
        {
            Courtship.Comment(avatar, "AvatarDetailView.CanNotMarriageActive.AvatarMessage", "AvatarDetailView.CanNotMarriageActive.Text", AnimationRequest.Idle());
        }

        return avatar.IsTooOldToHaveFamily;
    }
}
