/*
 * Runs one list in two modes, picked by InitializeForNew or InitializeForEdit, which decide the
 * request and the texts. A tap on a row opens the assign page with a controller that shares the
 * row's participation. On return, Resume asks that controller whether the list is outdated, and
 * either reloads the page or just redraws the rows.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The parades of friends that the family can join, or those that it has joined.</summary>
public class ParadeParticipationView : ParadeFriendListView<ParadeParticipationSummaryModel>
{
    [Authored]
    private Label emptyTitle = null!;

    private IndexType indexType;
    /// <summary>
    /// Set from the tap on a row until the next Resume; null while no assign page has been opened.
    /// </summary>
    private FriendParadeAssignViewController? assivnViewController;

    /// <summary>
    /// The names are part of the localization keys, as in "ParadeParticipationView.New.None", so
    /// renaming one breaks its texts.
    /// </summary>
    public enum IndexType
    {
        New = 0,
        Edit = 1,
    }

    public void InitializeForNew() => Initialize(IndexType.New);

    public void InitializeForEdit() => Initialize(IndexType.Edit);

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // Null fails the pattern too, so coming back from the avatar list merely redraws the rows.
        if (assivnViewController is { IsListOutdated: true })
        {
            LoadModels(CurrentPage);
        }
        else
        {
            // Enough after a normal change, because the rows hold the same participation objects
            // that the controller worked on.
            foreach (var item in grid.Object.GetComponentsInChildren<ParadeParticipationItem>())
            {
                item.UpdateView();
            }
        }

        // Forgotten once judged, or a later return from another page would reload because of an
        // old conflict.
        assivnViewController = null;
    }

    public void OnParticipatingAvatarListButtonClicked() => this.PushBeside<ParadeParticipatingAvatarListView>().Initialize();

    protected override Promise<ParadePagerModel<ParadeParticipationSummaryModel>> Index(int page) =>
        (indexType == IndexType.New ? FriendParadeModel.Participables(page) : FriendParadeModel.Participations(page))
        .Select<ParadePagerModel<ParadeParticipationSummaryModel>>(static pager => pager);

    protected override void InitializeItem(SceneObject item, ParadeParticipationSummaryModel entry) =>
        item.GetComponent<ParadeParticipationItem>()!.Initialize(entry, OnParticipateButtonClicked);

    private void Initialize(IndexType type)
    {
        // Has to precede SetupPager, which loads page 1 at once and reads the type in Index.
        indexType = type;
        SetTitle($"ParadeParticipationView.{type}.Navigation");
        emptyTitle.Text = Localization.Get($"ParadeParticipationView.{type}.None");
        SetupPager();
    }

    private void OnParticipateButtonClicked(ParadeParticipationSummaryModel participation) =>
        assivnViewController = new FriendParadeAssignViewController(this.PushBeside<ParadeAssignView>(), participation);
}
