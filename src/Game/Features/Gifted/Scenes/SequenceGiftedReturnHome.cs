/*
 * Brings the child home and settles its future through a small state machine kept in selection. If
 * the child cannot marry, or nobody suits, the butler announces an adoption without asking.
 * Otherwise Flow repeats the butler's question until a branch leaves selection at something other
 * than None. Adoption and marriage both go to the server first, and the family changes only with
 * the avatar that it sends back.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The gifted child comes home, and stays: adopted, or married to a member of the family.</summary>
public class SequenceGiftedReturnHome : GiftedSequence
{
    private AvatarModel gifted = null!;
    private AvatarControl giftedControl = null!;
    /// <summary>
    /// The butler's buttons set it, and the step that follows confirms it or puts it back to None,
    /// which makes Flow ask again.
    /// </summary>
    private Selection selection;

    private enum Selection
    {
        None = 0,
        Adopt = 1,
        Marry = 2,
    }

    public void Initialize(AvatarModel gifted, AvatarControl giftedControl) => (this.gifted, this.giftedControl) = (gifted, giftedControl);

    protected override IEnumerator Flow()
    {
        // EntryGifted is itself the subscriber that Await expects: it receives the callback that
        // ends the wait.
        yield return Watch(Await(EntryGifted), BreathSeconds);
        yield return ShowGiftedSlideWindow();
        // Worked out once, before the question, so each round offers the same candidates:
        // marriageable, of the other gender and not on a voyage.
        AvatarCollection fiances = [.. Game.User.Avatars.CollectMarriageable(Game.User.Proposals).Where(avatar => avatar.gender != gifted.gender && !avatar.IsVoyaging)];
        if (!gifted.CanMarry || fiances.Count == 0)
        {
            // Being too young comes first: a child that cannot marry gets that message even if
            // candidates exist.
            yield return gifted.CanMarry ? AdoptByNoFiance() : AdoptByTooYoung();
            yield break;
        }

        // A player who steps back from either way is asked again.
        while (selection == Selection.None)
        {
            yield return SelectButler();
            // If the player picks adoption and then cancels, selection goes from Adopt to None and
            // the loop runs again. After a confirmed adoption it stays Adopt and the loop ends.
            yield return selection == Selection.Marry ? SelectFiance(fiances) : AdoptBySelection();
        }
    }

    private static GiftedAvatarConfirmWindow Butler(string key, bool showBranchButton)
    {
        var window = UIManager.Instance.PresentUI<GiftedAvatarConfirmWindow>();
        window.Initialize(Localization.Get("GiftedAvatarConfirmWindow.Message." + key), showBranchButton);
        return window;
    }

    private void EntryGifted(Action arrived)
    {
        giftedControl.RunGifted(FarmRoot.GiftedGuide.MoveEndPos);
        giftedControl.SetArrivedTarget(_ => arrived());
    }

    private IEnumerator ShowGiftedSlideWindow() => Slides(window => window.InitializeForReturn(gifted));

    private IEnumerator AdoptByNoFiance() => AdoptGifted("NoFiance");

    private IEnumerator AdoptByTooYoung() => AdoptGifted("TooYoung");

    private IEnumerator SelectButler()
    {
        // The window calls the handler before it closes, so selection is already set when the wait
        // for its disappearance ends.
        var window = Butler("Selection", showBranchButton: true);
        window.onAdoptButton = () => selection = Selection.Adopt;
        window.onMarryButton = () => selection = Selection.Marry;
        return Gone(window);
    }

    private IEnumerator AdoptBySelection()
    {
        var dialog = ConfirmWindow.Generate(Localization.Get("Gifted.Confirm.Adopt"), Localization.Get("Gifted.Confirm.Title.OK"), Localization.Get("Gifted.Confirm.Title.Cancel"));
        yield return Gone(dialog);
        selection = dialog.IsOK ? Selection.Adopt : Selection.None;
        if (dialog.IsOK)
        {
            yield return AdoptGifted("SelectAdopt");
        }
    }

    private IEnumerator AdoptGifted(string messageKey)
    {
        // Stays null when the server refuses, and then the hand-over to the family is skipped.
        AvatarModel? adopted = null;
        yield return Gone(Butler(messageKey, showBranchButton: false));
        yield return Ask(GiftedAction.Adopt(), avatar => adopted = avatar);
        if (adopted is not null)
        {
            yield return Await(finished => AvatarManager.Instance.AdoptedGifted(adopted, finished));
        }
    }

    private IEnumerator MarryGifted(AvatarModel partner, Action<AvatarModel> onMarried) => Ask(GiftedAction.Marry(partner), onMarried);

    /// <summary>A wedding that the server refuses leaves the choice open.</summary>
    private IEnumerator SelectFiance(AvatarCollection fiances)
    {
        // Partner stays null if the window closes without a choice, spouse if the server refuses
        // the wedding. Both are needed below.
        AvatarModel? partner = null, spouse = null;
        var window = UIManager.Instance.PresentUI<GiftedProposalAvatarSelectWindow>();
        window.Initialize(gifted, fiances);
        window.onSelectAvatar = avatar => partner = avatar;
        yield return Gone(window);
        if (partner is not null)
        {
            yield return MarryGifted(partner, avatar => spouse = avatar);
        }

        if (partner is null || spouse is null)
        {
            selection = Selection.None;
            yield break;
        }

        // Reached only with the server's consent, so the success scene cannot play for a refused
        // wedding. The spouse joins the family after it has gone.
        var cutin = UIManager.Instance.PresentUI<CutinAvatarWindow>("CutinProposeSuccess", null);
        cutin.Initialize(CutinType.ProposeSuccess, partner, gifted);
        yield return Gone(cutin);
        yield return Await(finished => AvatarManager.Instance.ReceiveSpouse(partner, spouse, needSpouseHandoff: false, finished));
    }
}
