/*
 * Runs the screen on which the player picks parade members, and leaves the requests themselves to
 * subclasses through Assign and AssignOb. The constructor hooks SelectAction into the shared
 * choice; Initialize then fills the member lists, wires the view and fetches the avatars, after
 * which the list can be sorted and shown. Taps in the list and on the detail page both go through
 * SelectAction, which touches only choice.selectedMembers. What gets confirmed is the difference
 * between that list and originalSelectedMembers.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Lets the player choose who cheers, in an own parade or in a friend's. Nothing is sent before the choice is confirmed.</summary>
public abstract class AbstractParadeAssignViewController
{
    protected readonly ParadeAssignView view;
    protected readonly ParadeAssignDetailWindowParameter choice;
    private ParadeAssignAvatarDetailWindow? detail;

    protected AbstractParadeAssignViewController(ParadeAssignView view, ParadeAssignDetailWindowParameter choice)
    {
        (this.view, this.choice) = (view, choice);
        choice.selectAction = SelectAction;
    }

    /// <summary>The server has refused something, so what the screen below shows may be out of date.</summary>
    public bool IsConflicted { get; private set; }

    protected static EvtParade.Setting Setting => EvtParade.Current.setting;

    /// <summary>
    /// With A and B in the parade and B and C chosen, Comers holds C and Leavers holds A. Both are
    /// worked out anew at each read, so they follow the latest taps.
    /// </summary>
    private List<ParadeMemberModel> Comers => [.. choice.selectedMembers.Except(choice.originalSelectedMembers)];

    private List<ParadeMemberModel> Leavers => [.. choice.originalSelectedMembers.Except(choice.selectedMembers)];

    /// <summary>
    /// Adds both counts instead of comparing list sizes, so swapping one member for another is a
    /// difference too.
    /// </summary>
    private bool HasDifferences => Comers.Count + Leavers.Count > 0;

    protected static string Text(string key) => Localization.Get("ParadeAssignView." + key);

    /// <summary>Resolves when the player agrees to lose a supporter who was called for crystals, or when no supporter leaves.</summary>
    protected static Promise<Unit> ConfirmRemoveOb(bool isAnyRemoved) => isAnyRemoved ? ShowRemoveObConfirm() : UnitPromise.Resolved;

    protected void Initialize(ParadeNobleType currentNobleType, List<ParadeMemberModel> currentMembers)
    {
        // Comes first, because the crystal button, the hint about few candidates and the summary
        // all read the lists filled here.
        InitializeMembers(currentMembers);
        view.Initialize(currentNobleType);
        (view.OnDecide, view.OnSort, view.OnOb) = (() => Assign(Comers, Leavers), OnChangeSort, AssignOb);
        UpdateOBButton();
        view.ComparerLabel.Object.Parent!.SetActive(false);
        view.FriendUserLabel.IsActive = false;
        view.ExplainFew(choice.availableMembers.Count, choice.maxAvailableAvatarCount);
        ShowChoice();
        // Without candidates nothing is fetched, so the comparer stays null and the sort button
        // does nothing.
        if (choice.availableMembers.Count == 0)
        {
            return;
        }

        view.Loading = true;
        AvatarModelPool.FetchAll(ParadeMemberModel.AvatarIds(choice.availableMembers)).AddTo(view).Done(avatars =>
        {
            view.Loading = false;
            SortAvailableMembers(CreateParadeMemberComparer(currentNobleType, avatars));
        });
    }

    protected virtual ParadeMemberComparer CreateParadeMemberComparer(ParadeNobleType currentNobleType, List<AvatarModel> avatars) =>
        new(currentNobleType, EvtParade.Current.ReceptionsOf(choice.paradeUserRank), avatars);

    protected virtual void UpdateDecideButton() => view.DecideButton.Enabled = HasDifferences;

    protected abstract void Assign(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers);

    /// <summary>Calls a retired supporter for crystals.</summary>
    protected abstract void AssignOb();

    /// <summary>Asks for the crystals, calls and shows the supporter, and leaves the screen. What was chosen but not confirmed is dropped, and the question says so.</summary>
    protected void HireOb(string questionKey, Func<Promise<ParadeMemberModel?>> request, Action onHired)
    {
        // Hiring leaves the screen without assigning the pending choice, so the question warns of
        // the loss only if there is one.
        var warning = HasDifferences ? "\n" + Text("Ob.ChoiceLost") : "";
        var question = ButlerUseCrystalWindow.GenerateYesNo(Setting.participationObAssignCrystal, Text(questionKey) + warning);
        // The crystals are taken off through apply only once the request has succeeded. On a
        // conflict the question closes here, while Send adds the handling common to all requests.
        question.onUseCrystal = apply => Send(request().Conflict(_ => question.Close())).Done(member =>
        {
            apply(Setting.participationObAssignCrystal, Vector3.Zero);
            onHired();
            ShowObCutin(member!);
        });
    }

    /// <summary>
    /// Locks the screen while the request runs, sends conflicts to OnConflict and ties the request
    /// to the view. Requests that bypass this would not set IsConflicted.
    /// </summary>
    protected Promise<T> Send<T>(Promise<T> request) => request.WithLock().Conflict(OnConflict).AddTo(view);

    private static Promise<Unit> ShowRemoveObConfirm()
    {
        // Resolved only by the OK button. A refusal leaves the promise pending, so steps chained
        // to it don't run.
        var agreed = new Deferred<Unit>();
        AttentionConfirmWindow.GenerateYesNo(Text("RemoveOb.Message"), Text("RemoveOb.SubMessage")).onOK = _ => agreed.Resolve(Unit.Default);
        return agreed;
    }

    private static bool IsAvailableAvatar(AvatarModel avatar) => avatar.IsAvailable && !Game.User.GiftedAction.IsGiftedAvatar(avatar);

    private void InitializeMembers(List<ParadeMemberModel> currentMembers)
    {
        // Only members of the kind this screen edits are taken, mandatory or optional. The others
        // appear in neither list, so they can't turn up among the leavers.
        choice.originalSelectedMembers.AddRange(currentMembers.Where(member => member.IsMandatory == choice.isMandatory));
        choice.selectedMembers.AddRange(choice.originalSelectedMembers);
        choice.availableMembers.AddRange(choice.originalSelectedMembers);
        var ordinality = choice.isMandatory ? ParadeMemberModel.Ordinality.Mandatory : ParadeMemberModel.Ordinality.Optional;
        choice.availableMembers.AddRange(AvatarManager.Instance.Workers.Where(IsAvailableAvatar)
            .Select(avatar => new ParadeMemberModel(new Data.ParadeMember { avatarId = avatar.id, ordinality = ordinality })));
    }

    /// <summary>
    /// Counts the members who stood there at the start, not the pending choice, which hiring drops.
    /// With 5 of 5 places taken, deselecting one doesn't enable the button until the change is
    /// confirmed and the screen opened again.
    /// </summary>
    private void UpdateOBButton() => view.ObButton.Enabled = choice.originalSelectedMembers.Count < choice.maxAvailableAvatarCount;

    private void SortAvailableMembers(ParadeMemberComparer comparer)
    {
        // Stored before the scroll view is set up, because InitForItemAtIndex reads it for each
        // cell. The list is sorted in place, and cells find their member by index in it.
        choice.comparer = comparer;
        comparer.Sort(choice.availableMembers, IsAvatarManneri);
        view.ComparerLabel.Object.Parent!.SetActive(true);
        view.ComparerLabel.Initialize(comparer);
        view.InitializeScrollView(choice.availableMembers.Count, InitForItemAtIndex);
    }

    private void InitForItemAtIndex(int index, ParadeAssignItem item)
    {
        var member = choice.availableMembers[index];
        item.Initialize(member, choice.comparer!, choice.originalSelectedMembers.Contains(member), choice.selectedMembers.Contains(member), OnSelect, OnDetail);
    }

    private bool IsAvatarManneri(ParadeMemberModel member) => ParadeAssignDecorator.IsBored(member, choice.originalSelectedMembers.Contains(member));

    private void ShowChoice()
    {
        view.Summary.Show(choice, showCommonNumber: true);
        UpdateDecideButton();
    }

    private void OnSelect(ParadeAssignItem item)
    {
        item.Selection = SelectAction(item.Member, item.Object.Position);
        ShowChoice();
    }

    private bool SelectAction(ParadeMemberModel member, Vector3 messagePosition)
    {
        // Removal is tried before any check, so a chosen member can be dropped even when the
        // places are full. With a maximum of 5 and 5 chosen, tapping one of them leaves 4, while
        // tapping a sixth candidate only shows the message.
        if (choice.selectedMembers.Remove(member))
        {
            return false;
        }

        if (choice.selectedMembers.Count >= choice.maxAvailableAvatarCount)
        {
            PopupMessageNotifier.Instance.NoticeMessageOnUI(Text("MaxMember"), messagePosition, AwakeSeType.SeType.Normal);
            return false;
        }

        // A bored candidate gets the window against boredom and stays unchosen, so another tap is
        // needed afterwards. Original members don't count as bored and can be dropped and chosen
        // again freely.
        if (IsAvatarManneri(member))
        {
            ShowReduceManneri(member);
            return false;
        }

        choice.selectedMembers.Add(member);
        return true;
    }

    private void ShowReduceManneri(ParadeMemberModel member) =>
        UIManager.Instance.PresentUI<ParadeManneriReduceWindow>().Initialize(member, view.UpdateItems, OnConflict);

    private void OnDetail(ParadeAssignItem item)
    {
        detail = UIManager.Instance.PresentUI<ParadeAssignAvatarDetailWindow>();
        detail.Initialize(choice, item.Member);
        detail.OnDisappeared = () =>
        {
            // The detail page may have changed the shared choice, so cells and summary are drawn
            // again. After a conflict the view may be gone by then.
            if (view.IsAlive())
            {
                view.UpdateItems();
                ShowChoice();
            }
        };
    }

    private void OnChangeSort()
    {
        // Null until the avatars have arrived, and there is no order to change before that.
        if (choice.comparer is { } comparer)
        {
            var window = UIManager.Instance.PresentUI<ParadeAssignSortWindow>();
            window.Initialize(comparer, choice.isPrince2);
            window.OnDecide = SortAvailableMembers;
        }
    }

    /// <summary>Nobody in this town has seen that person yet, so the pictures are fetched first.</summary>
    private void ShowObCutin(ParadeMemberModel member) => member.Figure.Then(static avatar => AtlasManager.Instance.Fetch(avatar, FigurePrint.Card)).WithLock().AddTo(view).Done(avatar =>
    {
        var cutin = UIManager.Instance.PresentUI<CutinAvatarWindow>("CutinOb", null);
        cutin.Initialize(CutinType.AssignOB, avatar, null);
        cutin.onWindowClose = view.Back;
    });

    private void OnConflict(string message)
    {
        // Set before the message appears, but the screen is left only when the message closes. An
        // open detail page goes first; then the view steps back if the parade is still active, or
        // the whole navigation closes if it has ended.
        IsConflicted = true;
        ConfirmWindow.GenerateOK(message).OnDisappeared = () =>
        {
            detail.Alive()?.Close();
            if (EvtParade.Current.IsActive)
            {
                view.Back();
            }
            else
            {
                view.CloseNavigationUI();
            }
        };
    }
}
