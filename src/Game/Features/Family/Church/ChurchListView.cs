/*
 * Finds partners for one avatar and sends an arranged proposal to the one the player picks.
 * Initialize, the search form and the list of all singles load their results between StartReload
 * and EndReload, which end in UpdateView drawing avatarModels. From a row or the detail page,
 * ConfirmArrangedMarriage asks the player and DoArrangedMarriage checks both avatars before
 * sending. A refusal drops the person from the list, while a success is recorded in the user's
 * proposals and told to the owner through changePending.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// People of other families whom the church can introduce to an avatar: at first its own suggestions, then what the player asks
/// for.
/// </summary>
public class ChurchListView : WindowPage
{
    private const string rejectWindow = "ChurchAvatarRejectWindow";

    [Authored("The avatar that looks for a partner.")]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private ChurchSearchSummary summary = null!;

    [Authored("A person whom the search has found.")]
    private Prefab searchResultPrefab = null!;

    [Authored("Holds them.")]
    private Grid contentsGrid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIcon = null!;

    [Authored]
    private SceneObject searchNotFound = null!;

    [Authored]
    private Button searchButton = null!;

    [Authored("Lists all who look for a partner, whatever the wishes.")]
    private Button clarifiedButton = null!;

    [Authored("Shown while they are listed.")]
    private SceneObject avatarClarifyCheckIcon = null!;

    [Authored]
    private PagerItem pager = null!;

    private AvatarModel avatarModel = null!;
    /// <summary>
    /// The people now on show. A load replaces the whole list and Drop takes single people out of
    /// it, so UpdateView has to follow either change.
    /// </summary>
    private List<AvatarSearchModel> avatarModels = [];
    /// <summary>
    /// The last wishes. They fill the search form when it opens and are used again when the list of
    /// all singles is switched off.
    /// </summary>
    private ChurchSearchParameter searchParameter = new();
    /// <summary>
    /// Remembered while the player is back at the ordinary search, so that switching the list of
    /// singles on again returns to the same page.
    /// </summary>
    private int currentClarifiedPage = 1;
    private AvatarWidgetView? detailView;

    /// <summary>A proposal was sent.</summary>
    public Action<AvatarModel, ProposalModel>? changePending { get; set; }

    public void Initialize(AvatarModel model)
    {
        avatarModel = model;
        avatarPanel.Initialize(model, Game.User.Proposals.Received, true, AnimationRequest.Idle());
        nameView.Initialize(model);
        pager.onPrevPage = pager.onNextPage = AvatarClarifiedSingles;
        // Must come before the suggestions are requested, as that call reads the gender from the
        // stored parameter. The first wishes are the other gender, the player's own rank category
        // and active seekers.
        UpdateParameter(new() { gender = model.IsMale ? AvatarModel.Gender.Female : AvatarModel.Gender.Male, rankCategory = Game.User.Rank.Category, marriageActivity = true });
        StartReload();
        Api.AvatarSearchApi.Suggest(model, searchParameter.gender).AddTo(this).Done(EndReload);
    }

    public void OnSearchButton()
    {
        var form = UIManager.Instance.PresentUI<ChurchSearchWindow>().View;
        form.Initialize(searchParameter);
        form.onStartSearch = wishes =>
        {
            UpdateParameter(wishes);
            AvatarSearch();
        };
    }

    public void OnClarifiedButton()
    {
        // The icon is itself the state of the switch. It is flipped first, so the test below sees
        // the new state: on lists the singles, off repeats the last search.
        avatarClarifyCheckIcon.SetActive(!avatarClarifyCheckIcon.IsActiveSelf);
        if (avatarClarifyCheckIcon.IsActiveSelf)
        {
            AvatarClarifiedSingles(currentClarifiedPage);
        }
        else
        {
            AvatarSearch();
        }
    }

    /// <summary>
    /// Stores the wishes and shows them in one step, so that the summary can't differ from what the
    /// next search uses.
    /// </summary>
    private void UpdateParameter(ChurchSearchParameter parameter) => summary.Show(searchParameter = parameter);

    private void AvatarSearch()
    {
        StartReload();
        Api.AvatarSearchApi.Search(searchParameter).AddTo(this).Done(EndReload);
    }

    private void AvatarClarifiedSingles(int page)
    {
        StartReload();
        Api.AvatarSearchApi.ClarifiedSingles(page, avatarModel).AddTo(this).Done(found =>
        {
            EndReload(found.Entries);
            // Page 3 of 5 is remembered as 3. With one page or none it falls back to 1 and the
            // pager stays hidden.
            currentClarifiedPage = found.TotalPages > 1 ? found.CurrentPage : 1;
            pager.Object.SetActive(found.TotalPages > 1);
            pager.Initialize(currentClarifiedPage, found.TotalPages);
            // Must follow EndReload, which enables both buttons. Searching by wishes stays off
            // while all singles are listed, until the switch is turned off again.
            searchButton.Enabled = false;
        });
    }

    private void StartReload()
    {
        avatarModels = [];
        searchNotFound.SetActive(false);
        // Hidden for each load, and only the list of singles shows it again, so an ordinary search
        // never has a pager.
        pager.Object.SetActive(false);
        Util.DeleteAllChildren(contentsGrid.Object);
        LoadingIcon.InstantiateTo(loadingIcon);
        // With the pager hidden as well, the player can't start a second load from this page
        // before the first has answered.
        searchButton.Enabled = clarifiedButton.Enabled = false;
    }

    private void EndReload(List<AvatarSearchModel> avatars)
    {
        avatarModels = avatars;
        searchButton.Enabled = clarifiedButton.Enabled = true;
        Util.DeleteAllChildren(loadingIcon);
        UpdateView();
    }

    private void UpdateView()
    {
        // StartReload has already emptied the grid after a load, but Drop comes here directly with
        // the old rows still in it.
        Util.DeleteAllChildren(contentsGrid.Object);
        searchNotFound.SetActive(avatarModels.Count == 0);
        for (var i = 0; i < avatarModels.Count; i++)
        {
            var row = searchResultPrefab.InstantiateTo<ChurchSearchResult>(contentsGrid.Object);
            // Each row gets the whole list and its own index, which it needs to open the detail
            // page at the right person.
            row.Initialize(avatarModels, i, navigation!);
            (row.onArrangedMarriage, row.onDetailButton) = (target => ConfirmArrangedMarriage(target, true), OnDetailButton);
        }

        contentsGrid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>
    /// The detail page gets a copy of the list, so removing someone here doesn't change the list
    /// under it. Confirming from that page passes false, which hides the button that would lead to
    /// the details again.
    /// </summary>
    private void OnDetailButton(List<AvatarSearchModel> targets, int selectNum) => detailView = navigation!.Push<AvatarWidgetView>().InitializeForChurchTarget(
        [.. targets], selectNum, Localization.Get("AvatarDetailView.Operation.Arrange"), shown => ConfirmArrangedMarriage((AvatarSearchModel)shown, false));

    private void ConfirmArrangedMarriage(AvatarSearchModel target, bool detailButtonActive)
    {
        if (!target.CanMarry)
        {
            ConfirmWindow.GenerateOK(Localization.Get(target.IsTooYoungToHaveFamily ? "ConfirmArrangedMarriage.UnderAge.Message" : "ConfirmArrangedMarriage.OverAge.Message"));
            return;
        }

        var window = ProposeApproachWindow.Present("ChurchProposeWindow", avatarModel, target).SetArrangeView();
        window.DetailButtonSetActive(detailButtonActive);
        (window.onOK, window.onDetail) = (_ => DoArrangedMarriage(target), () => OnDetailButton(avatarModels, avatarModels.IndexOf(target)));
    }

    private void DoArrangedMarriage(AvatarSearchModel target)
    {
        // Three outcomes in this order: the player's avatar can't marry and the navigation closes,
        // the avatar refuses the match, or the proposal is sent. A refusal needs an affinity below
        // zero, so 0 is still accepted and -1 is not. Nothing is sent in the first two cases.
        if (!avatarModel.CanMarry)
        {
            ConfirmWindow.GenerateOK(string.Format(Localization.Get("ChurchListView.CanNotMarry"), avatarModel.name)).OnDisappeared = CloseNavigationUI;
        }
        else if (ProposalModel.AffinityPoint(avatarModel, target, Game.User.Rank, target.UserProfile.MstRank) < 0)
        {
            Courtship.Comment(avatarModel, "ChurchListView.RefusedComment", "ChurchListView.RefusedDescription", Courtship.Hate, rejectWindow).onClose = () => Drop(target);
        }
        else
        {
            ProposalModel.Create(avatarModel.id!.Value, target.id!.Value, ProposalModel.Approach.Arranged)
                .WithLock(UIManager.LockType.Normal)
                .AddTo(this)
                .Done(NoticeSuccess)
                .Conflict(message => Courtship.ShowConflict(avatarModel, message));
        }
    }

    private void Drop(AvatarSearchModel target)
    {
        // Removed before the redraw, which would otherwise bring the person back. The pop between
        // them returns from the detail page if the proposal was started there.
        avatarModels.Remove(target);
        navigation?.PopToUI(this, true);
        UpdateView();
        Courtship.ExplainRebel();
    }

    private void NoticeSuccess(ProposalModel proposal)
    {
        IngameController.Achieve(MstAchievement.Categories.ArrangeMarriage, 1);
        // Recorded before the success window opens, so the proposal is already known to the rest
        // of the game while the player reads it.
        Game.User.Proposals.Add(proposal);
        ProposeRequestSuccessWindow.Present("ChurchRequestSuccessWindow", avatarModel, proposal.toAvatar).onClose = () =>
        {
            // Goes back to the root page first, so the owner is told of the new proposal when this
            // list is no longer in front.
            navigation?.PopToRoot(true);
            changePending?.Invoke(avatarModel, proposal);
        };
    }
}
