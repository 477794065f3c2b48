/*
 * Lists the avatars that can marry or have a proposal out, each in a row whose kind and button
 * follow from the state of that proposal. RefreshView empties the list, reloads the proposals and
 * has the rows rebuilt; SeeAnswers does the same but sends the reload through the event checker
 * first, and UpdateView alone redraws from the data at hand. The row buttons lead to the search
 * list, to withdrawing, retrying or giving up a proposal, to cheering up, or to buying a place. A
 * finished retry, giving up, cheering up or purchase leads back to a reload, because the rows
 * don't follow the data by themselves.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The church, where marriages with other families are arranged.</summary>
public class ChurchWindow : WindowUI
{
    protected override void OnStarted() => this.MakeRoot<ChurchView>();
}

/// <summary>
/// All unmarried avatars of the family, and what can be done for each next. The church arranges only so many marriages at a
/// time.
/// </summary>
public class ChurchView : WindowPage
{
    private const string proposeWindow = "ChurchProposeWindow";

    [Authored("Holds the rows.")]
    private Grid contentsGrid = null!;

    [Authored("How many places are taken.")]
    private Label proposalCountLabel = null!;

    [Authored("Shown at that number when there is a place more.")]
    private Prefab expandEffect = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIcon = null!;

    [Authored("Shown when no avatar can marry.")]
    private SceneObject nobody = null!;

    [Authored]
    private Prefab approachingPrefab = null!;

    [Authored]
    private Prefab arrangedMarriagePrefab = null!;

    [Authored]
    private Prefab extendCapacityPrefab = null!;

    [Authored]
    private Prefab heartBrokenPrefab = null!;

    /// <summary>
    /// The page last pushed for a search, kept so that a second press does nothing while it is
    /// alive. The field below does the same for the detail page.
    /// </summary>
    private ChurchListView? churchListView;
    private AvatarWidgetView? detailView;

    private static FacilityModel Church => Game.User.Facilities.Church!;

    /// <summary>
    /// Null when there is no next expansion or it has no ingredients, otherwise the amount of the
    /// first ingredient. OnExtendInventoryButton takes null to mean that the church can't grow
    /// further.
    /// </summary>
    private static int? ExpansionPrice => Church.NextExpansion?.Ingredients.FirstOrDefault()?.Amount;

    /// <summary>What has come of the proposals is seen first.</summary>
    public override void Open(bool animation)
    {
        base.Open(animation);
        SeeAnswers();
    }

    /// <summary>Returns true, after the avatar has said so, when there is no bed for a spouse.</summary>
    private static bool RefusesForLackOfRoom(AvatarModel avatar)
    {
        if (AvatarManager.Instance.IsCapacityOver)
        {
            Courtship.Comment(avatar, "ChurchView.InventoryMaxAvatarComment", "ChurchView.InventoryMaxTextComment", Courtship.Hate, "ChurchAvatarRejectWindow");
        }

        return AvatarManager.Instance.IsCapacityOver;
    }

    /// <summary>
    /// UpdateView is handed on to the event checker, so here the rows wait for its call and not
    /// just for the reload.
    /// </summary>
    private void SeeAnswers() => RefreshView(() => AvatarEventChecker.Instance.CheckAllEvent(false, true, UpdateView));

    private void RefreshView() => RefreshView(UpdateView);

    /// <summary>
    /// Shows an empty list, a placeholder count and a loading icon until the proposals are there.
    /// The action passed in has to lead to UpdateView, which alone removes the icon and writes the
    /// real count.
    /// </summary>
    private void RefreshView(Action onSuccess)
    {
        // Windows and sequences hold this method as their callback and may end after the page is
        // gone.
        if (AlreadyDestroyed())
        {
            return;
        }

        Util.DeleteAllChildren(contentsGrid.Object);
        proposalCountLabel.Text = Localization.Get("ChurchView.ProposalCount.None");
        LoadingIcon.InstantiateTo(loadingIcon);
        AvatarEventChecker.Instance.ReloadProposal(_ =>
        {
            // The page can also be closed during the reload, so this is asked a second time.
            if (!AlreadyDestroyed())
            {
                onSuccess();
            }
        });
    }

    private void UpdateView()
    {
        Util.DeleteAllChildren(loadingIcon);
        // Needed although RefreshView has emptied the grid, because the search list calls this
        // method directly. Without it the avatars would be listed twice.
        Util.DeleteAllChildren(contentsGrid.Object);
        // Counts by approach alone, whatever the state of the proposal. Proposals made in other
        // ways take no place at the church.
        var pending = Game.User.Proposals.Sent.Count(static proposal => proposal.approach == ProposalModel.Approach.Arranged);
        // An avatar with a proposal out stays listed even when CanMarry is false, or its answer
        // could not be dealt with here. Those on a voyage or given away are left out in either
        // case.
        var people = AvatarManager.Instance.Workers.FindAll(static avatar =>
            !avatar.IsVoyaging && !Game.User.GiftedAction.IsGiftedAvatar(avatar) && (avatar.CanMarry || Game.User.Proposals.SentExists(avatar)));
        people.SortBirthday(true);
        people.HeadToFirst();
        foreach (var avatar in people)
        {
            // The order of the cases matters. A rejection has to be caught before the case that
            // takes any proposal, and the capacity is asked only for an avatar without one. With a
            // capacity of 3, such an avatar gets the search row while 2 are pending and the row
            // that offers another place once 3 are.
            switch (Game.User.Proposals.FindSent(avatar))
            {
                case { Rejected: true }:
                    CreateContent<ChurchNotApproach>(heartBrokenPrefab, OnHeartBrokenButton).Initialize(avatar, null);
                    break;
                case { } proposal:
                    CreateContent<ChurchApproaching>(approachingPrefab, OnApproachingButton).Initialize(avatar, proposal);
                    break;
                case null when pending < Church.Capacity:
                    CreateContent<ChurchNotApproach>(arrangedMarriagePrefab, OnArrangedMarriageButton).Initialize(avatar, null);
                    break;
                default:
                    CreateContent<ChurchNotApproach>(extendCapacityPrefab, OnExtendInventoryButton).Initialize(avatar, ExpansionPrice);
                    break;
            }
        }

        contentsGrid.Reposition();
        nobody.SetActive(people.Count == 0);
        proposalCountLabel.Text = string.Format(Localization.Get("ChurchView.ProposalCount"), pending, Church.Capacity);
    }

    private T CreateContent<T>(Prefab template, Action<ChurchContentBase, AvatarModel> onButton)
        where T : ChurchContentBase
    {
        var row = template.InstantiateTo<T>(contentsGrid.Object);
        row.onButton = onButton;
        return row;
    }

    private void OnArrangedMarriageButton(ChurchContentBase row, AvatarModel avatar)
    {
        // The room is asked for second because asking can make the avatar speak, which must not
        // happen while the list is already open.
        if (churchListView.IsAlive() || RefusesForLackOfRoom(avatar))
        {
            return;
        }

        churchListView = navigation!.Push<ChurchListView>();
        // Redraws rows and count from the local data, without a reload or a loading icon.
        churchListView.changePending = (_, _) => UpdateView();
        churchListView.Initialize(avatar);
    }

    /// <summary>
    /// Looks the proposal up again instead of relying on the row. One that is gone, or is neither
    /// pending nor hesitant, leads to the answers. Invalid is tested before hesitant, so a proposal
    /// that is both only gets the notice and can't be retried.
    /// </summary>
    private void OnApproachingButton(ChurchContentBase row, AvatarModel avatar)
    {
        // An answer may have come while the list was shown.
        if (Game.User.Proposals.FindSent(avatar) is not { } proposal || !(proposal.Pending || proposal.Hesitant))
        {
            SeeAnswers();
        }
        else if (proposal.IsInvalid)
        {
            ConfirmWindow.GenerateOK(Localization.Get("ChurchView.Approaching.Invalid")).OnDisappeared = RefreshView;
        }
        else if (proposal.Hesitant)
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.AvatarAgonied, () => ShowAgony(avatar, proposal), true);
        }
        else
        {
            var place = row.Object.Position;
            Present(avatar, proposal).SetCancelView(proposal).onOK = _ => ProposeCancelWindow.Withdraw("ChurchCancelWindow", avatar, proposal, place, RefreshView, SeeAnswers);
        }
    }

    private ProposeApproachWindow Present(AvatarModel avatar, ProposalModel proposal)
    {
        var window = ProposeApproachWindow.Present(proposeWindow, avatar, proposal.toAvatar);
        window.SetTitle(proposal.approachString);
        window.DetailButtonSetActive(true);
        window.onDetail = () => OnApproachDetail(proposal.toAvatar);
        return window;
    }

    private void OnApproachDetail(AvatarModel toAvatar)
    {
        if (!detailView.IsAlive())
        {
            detailView = navigation!.Push<AvatarWidgetView>().InitializeForChurchTarget(toAvatar, null, null);
        }
    }

    /// <summary>
    /// Agreeing leads on to the choice of a ring, declining to a question whose yes cancels the
    /// proposal.
    /// </summary>
    private void ShowAgony(AvatarModel avatar, ProposalModel proposal)
    {
        var window = Present(avatar, proposal).SetAgonyView();
        window.SetClose();
        (window.onOK, window.onCancel) = (_ => SelectRing(avatar, proposal), _ => ConfirmGiveUp(avatar, proposal));
    }

    private void SelectRing(AvatarModel avatar, ProposalModel proposal)
    {
        // A retry can end in a marriage at once, so there has to be a bed before a ring is
        // offered.
        if (RefusesForLackOfRoom(avatar))
        {
            return;
        }

        var (window, price) = (UIManager.Instance.PresentUI<ChurchSelectRingWindow>(), CrystalCalculator.ProposalRetry(proposal.compatibility));
        window.Initialize(price);
        window.onRing = () => ConfirmRetry(avatar, proposal, null);
        // The payment is only wrapped here. ConfirmRetry tells from its presence which ring was
        // chosen, and calls it only when the retry is won.
        window.onExpensiveRing = apply => ConfirmRetry(avatar, proposal, () => apply(price, Vector3.Zero));
    }

    /// <param name="pay">None for the plain ring.</param>
    private void ConfirmRetry(AvatarModel avatar, ProposalModel proposal, Action? pay) => Present(avatar, proposal).SetRetryView().onOK = _ => proposal.Retry(pay is not null)
        .WithLock(UIManager.LockType.Normal)
        .AddTo(this)
        .Done(isWon =>
        {
            if (isWon)
            {
                pay?.Invoke();
                SequenceManager.Instance.Generate<SequenceProposalMarriageSuccess>().Initialize(avatar, proposal);
            }
            else
            {
                // The sequence that follows shows the rejection, so it is marked as seen.
                proposal.ShowedRejected = true;
                SequenceManager.Instance.Generate<SequenceProposalMarriageFail>().Initialize(avatar, proposal.toAvatar, null);
            }

            SequenceManager.Instance.StartSequence(RefreshView);
        })
        .Conflict(message => ShowError(avatar, message));

    private void ConfirmGiveUp(AvatarModel avatar, ProposalModel proposal) =>
        ConfirmWindow.GenerateYesNo(Localization.Get("ChurchView.ConfirmGiveUp"), "ChurchGiveUpWindow").onOK = _ =>
            proposal.Cancel(false).WithLock(UIManager.LockType.Normal).AddTo(this).Done(_ => RefreshView()).Conflict(message => ShowError(avatar, message));

    private void OnHeartBrokenButton(ChurchContentBase row, AvatarModel avatar)
    {
        // Read before the request, because the list may have been rebuilt and this row destroyed
        // by the time the points arrive.
        var place = row.Object.Position;
        // When the proposal is gone, the null check skips the whole chain: no request, no points
        // and no reload.
        Game.User.Proposals.FindSent(avatar)?.CheerUp().WithLock(UIManager.LockType.Normal).AddTo(this)
            .Done(points =>
            {
                Courtship.Award(points, place);
                RefreshView();
            })
            .Conflict(message => ShowError(avatar, message));
    }

    private void OnExtendInventoryButton(ChurchContentBase row, AvatarModel avatar)
    {
        if (ExpansionPrice is not { } price)
        {
            ButlerMessagePopup.Generate(Localization.Get("ChurchView.ExtendCapacityFullMessage"));
            return;
        }

        const string message = "ChurchView.ExtendCapacityMessage";
        var dialog = UseDiamondWindow.Generate(Localization.Get(message), price, Localization.Get(message + ".OK"), Localization.Get(message + ".Cancel"));
        dialog.Type = UseDiamondWindow.WindowType.Church;
        // The church is expanded first, and the price is applied only when that has succeeded. A
        // conflict goes to the dialog's refusal instead, and the list stays as it is.
        dialog.onUseCrystal = apply => Church.ExpandWithCrystal(Game.User.Items).WithLock().AddTo(this).Conflict(dialog.CloseRefused).Done(_ =>
        {
            apply(price, Vector3.Zero);
            // Does its own rebuilding so that the effect comes after it and plays over a count
            // that already shows the new capacity.
            RefreshView(() =>
            {
                UpdateView();
                expandEffect.InstantiateTo(proposalCountLabel.Object);
                // Starting at time 0 plays the animation from its beginning, even if it has run
                // before.
                proposalCountLabel.GetComponent<Animator>()!.Play("Start", normalizedTime: 0);
            });
        });
    }

    /// <summary>Things stand otherwise than the list says.</summary>
    private void ShowError(AvatarModel avatar, string message) => Courtship.ShowConflict(avatar, message).onClose = SeeAnswers;
}
